import type { VideoInfo } from '../../shared/model/VideoInfo';
import type { MvrEventPoint } from '../../store/MvrEventPointInfo';
import type { ChatList } from '../core/chat/ChatList';
import { keptListsKey, param } from '../core/params';
import { XcjlPlace } from '../places';

/** The hub's rows as they were left. An entry from home removes them with the other chats'. */
export const hubChatParam = param<ChatList>(keptListsKey, 'SetupXcjlServingMainView');
/** The photos of the mirror have to be fetched anew. */
export const getNewParam = param<boolean>('getNew', 'SetupMvrSspListDetailView');
/** The pushed message that says where the car was started. */
export const startUpParam = param<readonly [pushId: number | null, pushParms: string | null]>(
  XcjlPlace.key,
  'SetupMvrStartUpLocationView',
);
export const sharedVideoParam = param<VideoInfo>('SetupShareVideoView', 'SetupShareVideoView');
/** The mirror's photo that is looked at. */
export const snapshotParam = param<MvrEventPoint>(XcjlPlace.key, 'SetupMvrSspPictureView');

/** The three photos of an accident, as the Base64 texts of JPEGs. */
export const evidenceParams = [1, 2, 3].map((slot) => param<string>(`XcjlPic${slot}`, 'SetupXcjlPicView'));
/** Which of them is looked at, from 1. */
export const evidenceSlotParam = param<number>('XcjlPicType', 'SetupXcjlPicView');
export const uploadStatusParam = param<number>('setupSczpMainView', 'SetupSczpMainView');
