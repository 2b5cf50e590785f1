/*
 * Gathers the screens under their class names, the same names that `new CameraPlace(...)` is given
 * in the views. `satisfies` has the compiler check the object against `CameraPlace` and still
 * keeps the exact type of each class.
 */
import type { CameraPlace, ScreensOf } from '../places';
import { SetupChooseLkldView } from './SetupChooseLkldView';
import { SetupJBListView } from './SetupJBListView';
import { SetupPicturesView } from './SetupPicturesView';
import { SetupPwtServiceView } from './SetupPwtServiceView';
import { SetupPwtView } from './SetupPwtView';
import { SetupSampleView } from './SetupSampleView';
import { SetupSspHomeView } from './SetupSspHomeView';
import { SetupSspSubmitSuccessView } from './SetupSspSubmitSuccessView';

export const screens = {
  SetupPwtServiceView,
  SetupSspHomeView,
  SetupPwtView,
  SetupJBListView,
  SetupChooseLkldView,
  SetupPicturesView,
  SetupSspSubmitSuccessView,
  SetupSampleView,
} satisfies ScreensOf<typeof CameraPlace>;
