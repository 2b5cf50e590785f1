import type { ScreensOf, UserPlace } from '../places';
import { InsuranceSelectComponentView } from './mirror/InsuranceSelectComponentView';
import { SetupMvrhsjView } from './mirror/SetupMvrhsjView';
import { SetupRuwRecordDetailView } from './mirror/SetupRuwRecordDetailView';
import { SetupRuwRecordView } from './mirror/SetupRuwRecordView';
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

export const screens = {
  InsuranceSelectComponentView,
  SetupMvrhsjView,
  SetupRuwRecordDetailView,
  SetupRuwRecordView,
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
