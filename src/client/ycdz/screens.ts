import type { ScreensOf, YcdzPlace } from '../places';
import { RemoteResponsibilityPhotoView } from './RemoteResponsibilityPhotoView';
import { RemoteResponsibilityQueryView } from './RemoteResponsibilityQueryView';
import { RemoteResponsibilityView } from './RemoteResponsibilityView';
import { SetupAccidentSuccessView } from './SetupAccidentSuccessView';
import { SetupYcdzServiceView } from './SetupYcdzServiceView';

export const screens = {
  SetupYcdzServiceView,
  RemoteResponsibilityQueryView,
  RemoteResponsibilityView,
  SetupAccidentSuccessView,
  RemoteResponsibilityPhotoView,
} satisfies ScreensOf<typeof YcdzPlace>;
