import { date, nullableInt, nullableLong, record, text } from './rpc/record';

/** A payment that the user made. */
export class VOlinePay extends record('com.kavru.mobile.shared.VOlinePay/1068', {
  unread1: text,
  /** "00" paid; "90" and "92" being confirmed; "10" and "13" failed. */
  status: text,
  unread3: nullableLong,
  /** Tells the kind of payment: a title of `BusinessPicType`. */
  businessName: text,
  orderNo: text,
  unread6: nullableInt,
  tradeTime: date,
  unread8: text,
  unread9: text,
  unread10: text,
  unread11: text,
  /** What was paid for, as the text of a JSON object. */
  detail: text,
  unread13: text,
  unread14: text,
  unread15: text,
  unread16: text,
  unread17: text,
  unread18: text,
  unread19: text,
  unread20: text,
  unread21: nullableInt,
}) {}
