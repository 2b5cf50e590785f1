import { MyEventPointReleaseInfo } from '../shared/model/cb/MyEventPointReleaseInfo';
import { codec, date, double, int, leftOut, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

const event = codec(MyEventPointReleaseInfo, {
  lat: double,
  lng: double,
  eType: int,
  type: int,
  city: string,
  district: string,
  eventContent: string,
  eventId: string,
  eventName: string,
  name: string,
  picture: string,
  province: string,
  userId: string,
  endTime: date,
  lastModified: date,
  startTime: date,
  // The server's words for what stands here as `picture`, `lat` and `lng`.
  picBaseUrl: leftOut,
  picids: leftOut,
  point: leftOut,
});

/** What was reported from this phone in the last hour, by whichever user; the oldest first. */
export class MyUploadList extends JSONSerializableBean({ lastModified: date, list: list(event) }) {}

/** Here an event's `picture` is a photo in Base64. */
export const uploadStore = store(MyUploadList, 'MyUploadList');
/** Here it is the path of a recording. */
export const uploadSoundStore = store(MyUploadList, 'MyUploadSoundRecord');
