/*
 * Lists this feature's screens by view name, from which `mapActivity` constructs them; `satisfies`
 * has the compiler check the names against `ClnjPlace`.
 */
import type { ClnjPlace, ScreensOf } from '../places';
import { SetupClnjCityView } from './SetupClnjCityView';
import { SetupClnjServiceView } from './SetupClnjServiceView';
import { SetupNoteMatterView } from './SetupNoteMatterView';
import { SetupVehicleInspectionSiteView } from './SetupVehicleInspectionSiteView';

export const screens = {
  SetupClnjServiceView,
  SetupVehicleInspectionSiteView,
  SetupNoteMatterView,
  SetupClnjCityView,
} satisfies ScreensOf<typeof ClnjPlace>;
