import { byteArray, date, nullableInt, record, text } from '../../rpc/record';

/** A discount activity of an account manager. */
export class Activityinfo extends record('com.kavru.mobile.shared.model.insurance.Activityinfo/746461054', {
  content: byteArray,
  contents: text,
  createTime: date,
  endDay: text,
  id: nullableInt,
  insureUid: nullableInt,
  isValid: text,
  lastModified: date,
  lastOpenAppTime: date,
  mediaInfo: text,
  name: text,
  orgAddress: text,
  orgName: text,
  startDay: text,
  title: text,
  type: text,
  updateTime: date,
}) {}
