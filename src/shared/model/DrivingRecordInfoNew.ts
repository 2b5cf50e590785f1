import { nullableInt, record, text } from '../rpc/record';

/** A driving recording of the mirror, second form; see `VideoInfo` for the fields. */
export class DrivingRecordInfoNew extends record('com.kavru.mobile.shared.model.DrivingRecordInfoNew/672891993', {
  carNo: text,
  carType: text,
  encryptId: text,
  id: nullableInt,
  imei: text,
  localSourcePath: text,
  ptc: text,
  sourcePath: text,
  sourceType: nullableInt,
  status: nullableInt,
  uploadTime: text,
}) {}
