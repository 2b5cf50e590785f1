import { MobileConstants_ } from '../settings';
import { AddressAndDeviceInfo } from './model/AddressAndDeviceInfo';
import { AddressAndDeviceInfoV2 } from './model/AddressAndDeviceInfoV2';
import { URoadDeviceDetail } from './model/URoadDeviceDetail';
import { URoadLineInfo } from './model/URoadLineInfo';
import { hashMap, list, nullableInt, text, treeMap } from './rpc/record';
import { always, method, nothing, service } from './rpc/service';

export const RouteRemoteService = service('RouteRemoteService', 'route', '60EC3825702D16E8B0A2336EFBAE7CAE', {
  delMyRoadLineInfo: method([text], nothing),
  getAddressLablesV3: method(
    [],
    list(() => AddressAndDeviceInfoV2),
  ),
  /** (city name) */
  getAddressLablesV3OfCity: method(
    [always(text, MobileConstants_.provinceName), text],
    list(() => AddressAndDeviceInfoV2),
    'getAddressLablesV3',
  ),
  getFreeVideoRoad: method([], list(text)),
  getMyRoadLineInfo: method(
    [],
    list(() => URoadLineInfo),
  ),
  /** (the saved route's device key) */
  getRoadDeviceDetail: method(
    [text],
    list(() => URoadDeviceDetail),
  ),
  /** (addresses joined by ",", their channels likewise, "pic" or "video") Answers links by address, "&" and channel. */
  getRoadPicAndVideoV2: method([text, text, text], hashMap(text)),
  /** (name, cameras by their place in the route, of which only the title is filled) */
  saveMyRoadLineInfo: method([text, treeMap(() => AddressAndDeviceInfo, nullableInt)], nothing),
});
