import { AddressAndDeviceInfoV2 } from '../shared/model/AddressAndDeviceInfoV2';
import { codec, date, int, list, plainDouble, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/* What the road map can show of a city. Each list holds for the day on which it was fetched. */

const Lksp = codec(AddressAndDeviceInfoV2, {
  maplatitude: plainDouble,
  maplongitude: plainDouble,
  gpslatitude: plainDouble,
  gpslongitude: plainDouble,
  addressid: int,
  address: string,
  city: string,
  district: string,
  districtPinYin: string,
  ipaddress: string,
  province: string,
  sourcepath: string,
  tag: string,
  tagPinYin: string,
  title: string,
  type: string,
  lastModified: date,
});

/** The cameras at the crossings. */
export class LkspInfo extends JSONSerializableBean({ lastModified: date, list: list(Lksp) }) {}

/** All cameras, for the list by districts. */
export class DeviceInfo extends JSONSerializableBean({ lastModified: date, addressAndDeviceInfo: list(Lksp) }) {}

/** A place where many were fined for parking in the last month. */
export class GfwtAddress extends JSONSerializableBean({
  city: string,
  counts: string,
  wfdz: string,
  lastModified: date,
}) {}

export class GfwtAddressInfo extends JSONSerializableBean({ lastModified: date, list: list(GfwtAddress) }) {}

export const lkspStore = (city: string) => store(LkspInfo, 'LkspInfo').of({ city });
export const deviceInfoStore = store(DeviceInfo, 'DeviceInfo');
export const gfwtStore = (city: string) => store(GfwtAddressInfo, 'GfwtAddressInfo').of({ city });
