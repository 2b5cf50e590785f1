import { nullableInt, record, text } from '../rpc/record';

/** A bank card of the user. */
export class UCardInfo extends record('com.kavru.mobile.shared.model.UCardInfo/2067457764', {
  bankName: text,
  cardNo: text,
  /** Shown right after the bank's name. */
  cardKind: text,
  id: nullableInt,
  unread5: text,
  /** The holder's identity number. */
  sfzmhm: text,
  unread7: nullableInt,
  unread8: text,
}) {}
