import type { AddressAndDeviceInfoV2 } from '../../shared/model/AddressAndDeviceInfoV2';
import type { URoadLineInfo } from '../../shared/model/URoadLineInfo';
import { param } from '../core/params';
import { RoadVideoPlace } from '../places';
import type { District } from './districts';

/** The cameras that are to become a saved road, by the number of their slot. */
export type Selection = Map<number, { readonly camera: AddressAndDeviceInfoV2; readonly picture: string }>;

/** What the home screen shows. It finds all of it again after a look at some cameras. */
export interface Browsing {
  savedRoads: readonly URoadLineInfo[];
  districts: readonly District[] | null;
  /** The one whose tags are unfolded: the first unless said, none for null. */
  openDistrict?: string | null;
  readonly selection: Selection;
}

export const browsingParam = param<Browsing>(RoadVideoPlace.key, 'SetupRoadVideoHomeView');
/** The cameras of the tag that was tapped, and the first of them. */
export const tagCamerasParam = param<readonly AddressAndDeviceInfoV2[]>(RoadVideoPlace.key, 'SetupRoadPicInfoView');
export const videoCameraParam = param<AddressAndDeviceInfoV2>(RoadVideoPlace.key, 'SetupRoadVideoView');
export const selectionParam = param<Selection>(RoadVideoPlace.key, 'SetupSaveRoadInfoView');
export const savedRoadParam = param<URoadLineInfo>(RoadVideoPlace.key, 'SetupMyRoadVideoView');
/** The user has been on the video screen: from now on every tag opens there. */
export const prefersVideoParam = param<boolean>('SetupRoadVideoView', 'SetupRoadVideoView', { outlivesUser: true });
