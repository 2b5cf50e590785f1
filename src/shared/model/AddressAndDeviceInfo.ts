import { date, double, nullableInt, record, text } from '../rpc/record';

/** The earlier form of a road camera; the app only sends it, with the title alone, to save a road. */
export class AddressAndDeviceInfo extends record('com.kavru.mobile.shared.model.AddressAndDeviceInfo/271474968', {
  address: text,
  addressid: nullableInt,
  maplatitude: double,
  maplongitude: double,
  city: text,
  district: text,
  gpslatitude: double,
  gpslongitude: double,
  ipaddress: text,
  lastModified: date,
  province: text,
  sourcepath: text,
  tag: text,
  title: text,
  type: text,
}) {}
