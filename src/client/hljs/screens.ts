/*
 * Gathers the screen classes of this area in one table, keyed by class name. The keys are the
 * names that an `HljsPlace` is made with, such as 'SetupMountPointView'.
 */
import type { HljsPlace, ScreensOf } from '../places';
import { OrderDetailAZView } from './OrderDetailAZView';
import { OrderListView } from './OrderListView';
import { SetupActiveCodeView } from './SetupActiveCodeView';
import { SetupHljsActiveView } from './SetupHljsActiveView';
import { SetupHljsBugMessageView } from './SetupHljsBugMessageView';
import { SetupHljsCardMessage } from './SetupHljsCardMessage';
import { SetupHljsCommentView } from './SetupHljsCommentView';
import { SetupHljsInsuranceView } from './SetupHljsInsuranceView';
import { SetupHljsPicView } from './SetupHljsPicView';
import { SetupHljsRegisterInfoView } from './SetupHljsRegisterInfoView';
import { SetupHljsSampleView } from './SetupHljsSampleView';
import { SetupHljsServiceView } from './SetupHljsServiceView';
import { SetupHljsTakePicView } from './SetupHljsTakePicView';
import { SetupMountPointView } from './SetupMountPointView';

/**
 * The shorthand entries make each key follow its class name, so renaming a class renames its key
 * too. `satisfies` checks the table against the places but keeps the exact type of each class.
 */
export const screens = {
  SetupHljsServiceView,
  SetupHljsCardMessage,
  OrderListView,
  OrderDetailAZView,
  SetupMountPointView,
  SetupHljsSampleView,
  SetupHljsBugMessageView,
  SetupHljsActiveView,
  SetupHljsRegisterInfoView,
  SetupHljsInsuranceView,
  SetupHljsTakePicView,
  SetupHljsPicView,
  SetupActiveCodeView,
  SetupHljsCommentView,
} satisfies ScreensOf<typeof HljsPlace>;
