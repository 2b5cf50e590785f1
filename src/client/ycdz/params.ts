import { param } from '../core/params';
import { YcdzPlace } from '../places';

/** The case that a screen shows: each of the three has an entry of its own. */
export const accidentIdParam = (
  view: 'RemoteResponsibilityView' | 'SetupAccidentSuccessView' | 'RemoteResponsibilityPhotoView',
) => param<string>(YcdzPlace.key, view);
