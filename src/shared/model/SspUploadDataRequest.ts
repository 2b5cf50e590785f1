import { nullableDouble, record, text } from '../rpc/record';

/** Reports a vehicle that is parked illegally. It travels only as a form, so the fields stand in posting order. */
export class SspUploadDataRequest extends record('com.kavru.mobile.shared.model.SspUploadDataRequest/1074', {
  hphm: text,
  hpzl: text,
  area: text,
  regionid: text,
  road: text,
  roadid: text,
  gpslongitude: nullableDouble,
  gpslatitude: nullableDouble,
  maplongitude: nullableDouble,
  maplatitude: nullableDouble,
  pic: text,
  pic2: text,
  pic3: text,
  video: text,
  /** When each photo was taken. */
  time1: text,
  time2: text,
  time3: text,
  accuracy: nullableDouble,
  /** The id of the user who reports. */
  policecode: text,
  /** The earliest of the three times. */
  starttime: text,
  deviceid: text,
  /** The user's mobile number. */
  usernum: text,
  roadcode: text,
  /** The region code of the user's city. */
  cityvalue: text,
}) {
  static readonly formFields = Object.keys(SspUploadDataRequest.fields);
}
