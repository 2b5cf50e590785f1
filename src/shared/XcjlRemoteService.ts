import { MapPoint } from './model/cb/MapPoint';
import { DrivingRecordInfoNew } from './model/DrivingRecordInfoNew';
import { MvrAppRequestData } from './model/mvrssp/MvrAppRequestData';
import { SspImageV3 } from './model/mvrssp/SspImageV3';
import { UserVideoComment } from './model/UserVideoComment';
import { VideoInfo } from './model/VideoInfo';
import { bool, list, nullableInt, text } from './rpc/record';
import { method, nothing, service } from './rpc/service';

export const XcjlRemoteService = service('XcjlRemoteService', 'xcjl', '2F346500F69E5F1AA7F057F2B31E5F40', {
  /** With the request kind 503. */
  delUserMvrSspImage: method([() => MvrAppRequestData], nothing),
  /** (video id) Answers 0 when it is deleted. */
  delVideo: method([nullableInt], nullableInt),
  /** (user id, phone, plate) */
  fetchRecordInfo1: method(
    [nullableInt, text, text],
    list(() => DrivingRecordInfoNew),
  ),
  /** With the request kind 505. */
  getUserMvrSspImageV3: method(
    [() => MvrAppRequestData],
    list(() => SspImageV3),
  ),
  /** (the mirror's IMEI, its start-up time) Answers the point in device coordinates. */
  getUserMvrStartUpLocation: method([text, text], () => MapPoint),
  /** (user id, the video's encrypted id) */
  getVideoComment: method([text, text], () => UserVideoComment),
  /** (source type, video id) */
  getVideoDownUrl: method([nullableInt, nullableInt], text),
  /** (user id, phone, plate, upload time of a video held or null, whether newer ones are wanted) */
  getVideoInfos: method(
    [nullableInt, text, text, text, bool],
    list(() => VideoInfo),
  ),
  getVideoPicUrl: method([], text),
  /** (video id, its encrypted id, user id, description) */
  saveVideoComment: method([nullableInt, text, text, text], nothing),
});
