import { date, nullableBool, nullableInt, record, text } from '../../rpc/record';

/** A car that the insurance service knows. */
export class CarInfo extends record('com.kavru.mobile.shared.model.insurance.CarInfo/2084162232', {
  carFrameNo: text,
  carNo: text,
  carOwner: text,
  carType: text,
  createTime: date,
  importInsureUid: nullableInt,
  /** yyyy-MM-dd */
  insureExpireDay: text,
  isValid: nullableBool,
  lastModified: date,
  lastOpenAppTime: date,
  updateTime: date,
}) {}
