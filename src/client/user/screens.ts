/*
 * Gathers the user screens in one object that maps a name to its view class. The values are the
 * classes themselves; nothing is constructed here. Elsewhere a screen is named by a string, as in
 * new UserPlace('SetupAddCarView'), and the keys here are spelled the same way. The place types
 * are imported for types alone and vanish at run time, so this module doesn't load '../places'
 * itself, though views it imports do. The views are imported statically, so loading this module
 * loads every one of them along with the styles they import.
 */
import type { ScreensOf, UserPlace } from '../places';
import { SetupMybusinessDetailView } from './business/SetupMybusinessDetailView';
import { SetupMybusinessView } from './business/SetupMybusinessView';
import { SetupCheckLoginView } from './gesture/SetupCheckLoginView';
import { SetupGesturePasswordView } from './gesture/SetupGesturePasswordView';
import { SetupModifyGesturePasswordView } from './gesture/SetupModifyGesturePasswordView';
import { SetupModifyDabmView } from './licence/SetupModifyDabmView';
import { SetupModifyLicenseAndArchivesView } from './licence/SetupModifyLicenseAndArchivesView';
import { SetupMyLicenseView } from './licence/SetupMyLicenseView';
import { InsuranceSelectComponentView } from './mirror/InsuranceSelectComponentView';
import { SetupMvrhsjView } from './mirror/SetupMvrhsjView';
import { SetupRuwRecordDetailView } from './mirror/SetupRuwRecordDetailView';
import { SetupRuwRecordView } from './mirror/SetupRuwRecordView';
import { SetupCancelAccountView } from './profile/SetupCancelAccountView';
import { SetupModifyPhoneNoSuccessView } from './profile/SetupModifyPhoneNoSuccessView';
import { SetupModifyUserNameView } from './profile/SetupModifyUserNameView';
import { SetupRealNameMessageView } from './profile/SetupRealNameMessageView';
import { SetupRealNameUserView } from './profile/SetupRealNameUserView';
import { SetupSignInUserView } from './profile/SetupSignInUserView';
import { SetupUserModifyPhoneNoView } from './profile/SetupUserModifyPhoneNoView';
import { SetupUserPicView } from './profile/SetupUserPicView';
import { SetupUserSettingView } from './profile/SetupUserSettingView';
import { SetupCarPlateDetailView } from './reminders/SetupCarPlateDetailView';
import { SetupClbxRemindView } from './reminders/SetupClbxRemindView';
import { SetupClwzRemindView } from './reminders/SetupClwzRemindView';
import { SetupDriveLicenseView } from './reminders/SetupDriveLicenseView';
import { SetupJszRemindView } from './reminders/SetupJszRemindView';
import { SetupReminderSettingView } from './reminders/SetupReminderSettingView';
import { SetupAddCardView } from './SetupAddCardView';
import { SetupCardListView } from './SetupCardListView';
import { SetupCarPlateListView } from './SetupCarPlateListView';
import { SetupCheckUserPhoneNoView } from './SetupCheckUserPhoneNoView';
import { SetupEditRegisterCarView } from './SetupEditRegisterCarView';
import { SetupJszExistView } from './SetupJszExistView';
import { SetupLoginView } from './SetupLoginView';
import { SetupModifyPasswordView } from './SetupModifyPasswordView';
import { SetupModifyPwSuccessView } from './SetupModifyPwSuccessView';
import { SetupNewPasswordView } from './SetupNewPasswordView';
import { SetupRegisterCarView } from './SetupRegisterCarView';
import { SetupRegisterJszView } from './SetupRegisterJszView';
import { SetupRegisterSuccessView } from './SetupRegisterSuccessView';
import { SetupRetrievePasswordView } from './SetupRetrievePasswordView';
import { SetupSelectRegisterCarView } from './SetupSelectRegisterCarView';
import { SetupServeProtocolView } from './SetupServeProtocolView';
import { SetupUserRegisterPasswordView } from './SetupUserRegisterPasswordView';
import { SetupUserRegisterView } from './SetupUserRegisterView';
import { SetupAddCarView } from './vehicles/SetupAddCarView';
import { SetupCollectionVehListView } from './vehicles/SetupCollectionVehListView';

/**
 * Shorthand properties make each key the imported class name, so renaming a class here also
 * renames its key, and strings such as the one SetupCollectionVehListView passes to UserPlace have
 * to follow. The satisfies clause checks the entries against ScreensOf at compile time and still
 * keeps the exact class type of each entry, which an annotation would widen. A new screen needs
 * both its import and its entry. ReminderSwitchView and VehicleReminderView are abstract and can't
 * be constructed, so only views derived from them stand here. The order of the entries carries no
 * meaning for a lookup by name.
 */
export const screens = {
  InsuranceSelectComponentView,
  SetupMvrhsjView,
  SetupRuwRecordDetailView,
  SetupRuwRecordView,
  SetupCheckLoginView,
  SetupGesturePasswordView,
  SetupModifyGesturePasswordView,
  SetupModifyDabmView,
  SetupModifyLicenseAndArchivesView,
  SetupMyLicenseView,
  SetupCancelAccountView,
  SetupModifyPhoneNoSuccessView,
  SetupModifyUserNameView,
  SetupRealNameMessageView,
  SetupRealNameUserView,
  SetupSignInUserView,
  SetupUserModifyPhoneNoView,
  SetupUserPicView,
  SetupUserSettingView,
  SetupCarPlateDetailView,
  SetupClbxRemindView,
  SetupClwzRemindView,
  SetupDriveLicenseView,
  SetupJszRemindView,
  SetupReminderSettingView,
  SetupAddCarView,
  SetupCollectionVehListView,
  SetupMybusinessView,
  SetupMybusinessDetailView,
  SetupLoginView,
  SetupUserRegisterView,
  SetupCheckUserPhoneNoView,
  SetupServeProtocolView,
  SetupUserRegisterPasswordView,
  SetupRetrievePasswordView,
  SetupNewPasswordView,
  SetupRegisterSuccessView,
  SetupModifyPasswordView,
  SetupModifyPwSuccessView,
  SetupCardListView,
  SetupAddCardView,
  SetupRegisterCarView,
  SetupSelectRegisterCarView,
  SetupEditRegisterCarView,
  SetupCarPlateListView,
  SetupRegisterJszView,
  SetupJszExistView,
} satisfies ScreensOf<typeof UserPlace>;
