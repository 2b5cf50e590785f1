import { date, double, nullableInt, record, text } from '../rpc/record';

/** A road camera and its place. */
export class AddressAndDeviceInfoV2 extends record('com.kavru.mobile.shared.model.AddressAndDeviceInfoV2/2587259021', {
  address: text,
  addressid: nullableInt,
  maplatitude: double,
  maplongitude: double,
  city: text,
  district: text,
  districtPinYin: text,
  gpslatitude: double,
  gpslongitude: double,
  ipaddress: text,
  lastModified: date,
  province: text,
  /** The camera's channel, counted from 1; requests count from 0. */
  sourcepath: text,
  /** The road or crossing under which cameras are grouped. */
  tag: text,
  tagPinYin: text,
  title: text,
  type: text,
}) {}
