import type { HljsRegisterData } from '../../shared/model/HljsRegisterData';
import type { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import type { VOlinePay } from '../../shared/VOlinePay';
import { param } from '../core/params';
import { UserPlace } from '../places';
import type { BusinessRecords } from './business/BusinessRecords';

/** The login screen is opened again after the way to a new password: it belongs to the app's start, not to a screen. */
export const backPageParam = param<boolean>('backPage', 'SetupLoginView', { outlivesUser: true });
/** Another user wants to log in, or the same one anew: nobody goes back to what was done before. */
export const otherIdPageParam = param<boolean>('otherIdPage', 'SetupLoginView', { outlivesUser: true });
/** Phone number and SMS code as they were typed, joined by "_", on their way to the agreement … */
export const serveProtocolParam = param<string>(UserPlace.key, 'SetupServeProtocolView', { isSecret: true });
/** … and back to the boxes. */
export const registerInputParam = param<string>(UserPlace.key, 'SetupUserRegisterView', { isSecret: true });
/** The user has just registered: the vehicle and the licence follow. */
export const registerFlowParam = param<boolean>('registerFlow', 'SetupRegisterCarView');
/** The licence form belongs to a registration, too. */
export const licenceFlowParam = param<boolean>('registerFlow', 'SetupRegisterJszView');
/** Whose password is changed. */
export const modifyPasswordParam = param<string>(UserPlace.key, 'SetupModifyPasswordView');
/** The title of the screen that says that the password is new. */
export const modifyPwSuccessParam = param<string>(UserPlace.key, 'SetupModifyPwSuccessView');
/** Whose reminders are set: a vehicle with nothing but its id and plate number. */
export const carPlateDetailParam = param<UUserVehicleInfo>(UserPlace.key, 'SetupCarPlateDetailView');
/** The login was opened from the login-or-register screen: afterwards the user goes home, not back. */
export const preLoginParam = param<boolean>('preLogin', 'SetupPreLoginView', { outlivesUser: true });
/** The chat app's answer for a user whose phone number is still unknown. Every login ends it. */
export const weixinAccessTokenParam = param<string>('WeixinAccessToken', 'SetupCheckUserPhoneNoView', {
  isSecret: true,
});
export const loginChannelParam = param<string>('LoginChannel', 'SetupCheckUserPhoneNoView');
/** The user has just registered by way of the chat app: the next steps are counted apart. */
export const fromChatAppParam = param<boolean>(UserPlace.key, 'fromChatApp');
/** A phone number that is proven to be the user's: registration goes on with it. */
export const verifiedPhoneParam = param<string>(UserPlace.key, 'SetupUserRegisterPasswordView');
/** A phone number that turned out to have an account already: its login begins with it. */
export const registeredPhoneParam = param<string>('registeredPhone', 'SetupLoginView');
/** Phone number and SMS code, joined by "_": what allows the user to set a new password. */
export const passwordResetParam = param<string>(UserPlace.key, 'SetupNewPasswordView', { isSecret: true });
/** Goes on with what needed a login. The login screen calls it once it has gone back. */
export const afterLoginParam = param<() => void>(UserPlace.key, 'SetupLoginView', { outlivesUser: true });

/** The serial number of the mirror to register. */
export const mirrorSerialParam = param<string>(UserPlace.key, 'SetupRuwRecordView');
export interface MirrorRegistration {
  readonly serialNo: string;
  /** None for a mirror that isn't registered yet. */
  readonly registrationId: number | null;
  readonly owner: HljsRegisterData;
}
/** The registration while the user chooses an insurer. */
export const mirrorRegistrationParam = param<MirrorRegistration>(UserPlace.key, 'SetupRuwRecordDetailView');

/** 1 makes the password check cancel the account. No screen asks for that: `SetupCancelAccountView` has its own box. */
export const checkLoginModeParam = param<number>(UserPlace.key, 'SetupCheckLoginView');
/** A new gesture was asked for from the profile, and ends there; else at home. */
export const gestureFromProfileParam = param<boolean>(UserPlace.key, 'SetupModifyGesturePasswordView');
/** The photo from which the head picture is cut. */
export const headPhotoParam = param<readonly [isFromCamera: boolean, address: string]>(
  UserPlace.key,
  'SetupUserPicView',
);
/** The old phone number has been proven: the change goes on with the new one. */
export const newPhoneStepParam = param<boolean>(UserPlace.key, 'SetupUserModifyPhoneNoView');
/** The form for a followed vehicle, as it was when the user opened the legal notice. */
export const addCarParam = param<QuerySurveilRequest>(UserPlace.key, 'SetupAddCarView');
/** The transactions open with all states, whichever tab was chosen last. */
export const businessResetParam = param<boolean>(UserPlace.key, 'SetupMybusinessView');
/** The transaction that was opened, and the list to come back to. */
export const businessDetailParam = param<{ record: VOlinePay; list: BusinessRecords }>(
  UserPlace.key,
  'SetupMybusinessDetailView',
);
