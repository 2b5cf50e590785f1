import { param } from '../core/params';
import { XcjlPlace } from '../places';

/** The photos of the mirror have to be fetched anew. */
export const getNewParam = param<boolean>('getNew', 'SetupMvrSspListDetailView');
/** The pushed message that says where the car was started. */
export const startUpParam = param<readonly [pushId: number | null, pushParms: string | null]>(
  XcjlPlace.key,
  'SetupMvrStartUpLocationView',
);
