import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import { param } from '../core/params';
import { UserPlace } from '../places';

/** The login screen is opened again after the way to a new password: it belongs to the app's start, not to a screen. */
export const backPageParam = param<boolean>('backPage', 'SetupLoginView');
/** Another user wants to log in, or the same one anew: nobody goes back to what was done before. */
export const otherIdPageParam = param<boolean>('otherIdPage', 'SetupLoginView');
/** Phone number and SMS code as they were typed, joined by "_", on their way to the agreement … */
export const serveProtocolParam = param<string>(UserPlace.key, 'SetupServeProtocolView');
/** … and back to the boxes. */
export const registerInputParam = param<string>(UserPlace.key, 'SetupUserRegisterView');
/** The user has just registered: the vehicle and the licence follow. */
export const registerFlowParam = param<boolean>('registerFlow', 'SetupRegisterCarView');
/** The licence form belongs to a registration, too. */
export const licenceFlowParam = param<boolean>('registerFlow', 'SetupRegisterJszView');
/** Whose password is changed. */
export const modifyPasswordParam = param<string>(UserPlace.key, 'SetupModifyPasswordView');
/** The title of the screen that says that the password is new. */
export const modifyPwSuccessParam = param<string>(UserPlace.key, 'SetupModifyPwSuccessView');
/** Whether the logged-in user has a gesture lock, and its pattern; none for a user without. */
export const gestureSwitchParam = param<boolean>(UserPlace.key, 'SetupUserSettingView');
export const gesturePatternParam = param<readonly string[]>(UserPlace.key, 'SetupGesturePasswordView');
/** Whose reminders are set: a vehicle with nothing but its id and plate number. */
export const carPlateDetailParam = param<UUserVehicleInfo>(UserPlace.key, 'SetupCarPlateDetailView');
