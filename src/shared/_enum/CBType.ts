import { codeTable } from './codeTable';

/** What the road service counts for each user and day. A name begins the key of a count. */
export const CBType = codeTable(() => ({}), {
  MonitorUser: [],
  User: [],
  Exp: [],
  VideoExp: [],
  RoadLine: [],
  MobileUploadDataNum: [],
  UploadDataToShow: [],
  MyRoadLine: [],
  EventPointComment: [],
  EventPointZan: [],
  EventPointZanRecord: [],
  EventPointShare: [],
  ShareMyRoadLineInfo: [],
  SensitiveWords: [],
});
