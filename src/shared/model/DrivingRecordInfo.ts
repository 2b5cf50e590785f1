import { nullableInt, record, text } from '../rpc/record';

/** A driving recording of the mirror, first form; see `VideoInfo` for the fields. */
export class DrivingRecordInfo extends record('com.kavru.mobile.shared.model.DrivingRecordInfo/2623584174', {
  carNo: text,
  carType: text,
  id: nullableInt,
  imei: text,
  localSourcePath: text,
  ptc: text,
  sourcePath: text,
  sourceType: nullableInt,
  status: nullableInt,
  uploadTime: text,
}) {}
