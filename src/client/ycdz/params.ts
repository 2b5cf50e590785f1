import type { RemoterespyResponseData } from '../../shared/model/remoterespy/RemoterespyResponseData';
import { param } from '../core/params';
import { YcdzPlace } from '../places';

/** The case that a screen shows: each of the three has an entry of its own. */
export const accidentIdParam = (
  view: 'RemoteResponsibilityView' | 'SetupAccidentSuccessView' | 'RemoteResponsibilityPhotoView',
) => param<string>(YcdzPlace.key, view);
/** The case whose refused photos are being taken again: it holds only those, each with its new image or none. */
export const retakeParam = param<RemoterespyResponseData>('detail', 'RemoteResponsibilityPhotoView');
/** The case id of the message that it was loaded for; its own number may be another. */
export const retakenCaseParam = param<string>('retakenCase', 'RemoteResponsibilityPhotoView');
