import { MapPoint } from './model/cb/MapPoint';
import { MyRoadLineInfo } from './model/cb/MyRoadLineInfo';
import { Address } from './model/map/Address';
import { UploadAccidentRequest } from './model/UploadAccidentRequest';
import { int, list, text } from './rpc/record';
import { method, nothing, service } from './rpc/service';

export const RoadRemoteService = service('RoadRemoteService', 'road', 'CA9DDC15A89B2F982F88D9C7D1E27C73', {
  /** (line name, user id) */
  DelRoadLineInfo: method([text, text], nothing),
  /** Answers the areas that hold the points. */
  getLocation: method(
    [list(() => MapPoint)],
    list(() => Address),
  ),
  getMyAllRoadLineInfo: method(
    [text],
    list(() => MyRoadLineInfo),
  ),
  /** Answers the user's first lines only. */
  getMyRoadLineInfo: method(
    [text],
    list(() => MyRoadLineInfo),
  ),
  /** (line key: `CBType` name, user and day "yyyyMMdd" joined by "_") Answers the number of its last line. */
  getRoadLineNum: method([text], int),
  getRoadRescuePhoneNo: method([], text),
  /** (line name, start street or null, end street or null) */
  modifyMyRoadLine: method([text, text, text], nothing),
  shareMyRoadLine: method([() => MyRoadLineInfo], nothing),
  uploadAccident: method([() => UploadAccidentRequest], nothing),
  uploadMyRoadLine: method([() => MyRoadLineInfo], nothing),
  uploadRoadRescue: method([() => UploadAccidentRequest], nothing),
});
