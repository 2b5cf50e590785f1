/*
 * Lists the licence renewal views by class name; the compiler checks them against `JszhzPlace`,
 * which is imported as a type only.
 */
import type { JszhzPlace, ScreensOf } from '../places';
import { SetupJszhzServiceView } from './SetupJszhzServiceView';
import { SetupManagementProcessView } from './SetupManagementProcessView';
import { SetupManagementSiteView } from './SetupManagementSiteView';

export const screens = {
  SetupJszhzServiceView,
  SetupManagementSiteView,
  SetupManagementProcessView,
} satisfies ScreensOf<typeof JszhzPlace>;
