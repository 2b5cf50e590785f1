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
}) {
  /** The number as it is typed, compared and sent: the server may write it in groups. */
  get digits(): string {
    return digitsOf(this.cardNo);
  }
}

export const digitsOf = (cardNo: string | null) => cardNo?.replace(/\s/g, '') ?? '';
