/*
 * Gathers the view classes of this folder under the names of their places. A new screen has to be
 * entered here, and the satisfies clause lets the type checker compare the entries with YcdzPlace.
 */
import type { ScreensOf, YcdzPlace } from '../places';
import { RemoteResponsibilityPhotoView } from './RemoteResponsibilityPhotoView';
import { RemoteResponsibilityQueryView } from './RemoteResponsibilityQueryView';
import { RemoteResponsibilityView } from './RemoteResponsibilityView';
import { SetupAccidentSuccessView } from './SetupAccidentSuccessView';
import { SetupYcdzServiceView } from './SetupYcdzServiceView';
import { SetupYcdzServingMainView } from './SetupYcdzServingMainView';

export const screens = {
  SetupYcdzServiceView,
  SetupYcdzServingMainView,
  RemoteResponsibilityQueryView,
  RemoteResponsibilityView,
  SetupAccidentSuccessView,
  RemoteResponsibilityPhotoView,
} satisfies ScreensOf<typeof YcdzPlace>;
