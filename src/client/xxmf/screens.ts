/*
 * Gathers the screens of XxmfPlace into one object, keyed by the view names that a place carries.
 * The satisfies clause has the compiler hold the object against ScreensOf, while each entry keeps
 * the type of its own class.
 */
import type { ScreensOf, XxmfPlace } from '../places';
import { SetupCheckPhoneView } from './SetupCheckPhoneView';
import { SetupConfirmLicenseView } from './SetupConfirmLicenseView';
import { SetupHowTobeRealNameView } from './SetupHowTobeRealNameView';
import { SetupXxmfKckpxx1View } from './SetupXxmfKckpxx1View';
import { SetupXxmfKckpxx2View } from './SetupXxmfKckpxx2View';
import { SetupXxmfKckpxx3View } from './SetupXxmfKckpxx3View';
import { SetupXxmfKckpxx4View } from './SetupXxmfKckpxx4View';
import { SetupXxmfKckpxx5View } from './SetupXxmfKckpxx5View';
import { SetupXxmfOtherCarView } from './SetupXxmfOtherCarView';
import { SetupXxmfQuestionsView } from './SetupXxmfQuestionsView';
import { SetupXxmfSelectCarView } from './SetupXxmfSelectCarView';
import { SetupXxmfServiceView } from './SetupXxmfServiceView';
import { SetupXxmfVideoView } from './SetupXxmfVideoView';
import { SetupXxmfView } from './SetupXxmfView';

/**
 * Each key is the class's name by shorthand, so renaming a class renames its key, and the strings
 * given to new XxmfPlace must follow. The fifth Kckpxx view stands before the fourth, as in the
 * order of the lessons.
 */
export const screens = {
  SetupXxmfServiceView,
  SetupXxmfView,
  SetupConfirmLicenseView,
  SetupHowTobeRealNameView,
  SetupXxmfSelectCarView,
  SetupXxmfOtherCarView,
  SetupCheckPhoneView,
  SetupXxmfVideoView,
  SetupXxmfKckpxx1View,
  SetupXxmfKckpxx2View,
  SetupXxmfKckpxx3View,
  SetupXxmfKckpxx5View,
  SetupXxmfKckpxx4View,
  SetupXxmfQuestionsView,
} satisfies ScreensOf<typeof XxmfPlace>;
