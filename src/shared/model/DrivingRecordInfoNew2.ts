import { nullableInt, record, text } from '../rpc/record';

/** A driving recording of the mirror, third form; see `VideoInfo` for the fields. */
export class DrivingRecordInfoNew2 extends record('com.kavru.mobile.shared.model.DrivingRecordInfoNew2/2959000533', {
  carNo: text,
  carType: text,
  downloadStatus: text,
  encryptId: text,
  id: nullableInt,
  imei: text,
  localSourcePath: text,
  /** The server's path of the preview picture. */
  picture: text,
  ptc: text,
  sourcePath: text,
  sourceType: nullableInt,
  status: nullableInt,
  uploadTime: text,
}) {}
