import { bool, int, long, record, text } from '../rpc/record';

/** The account of a toll card. All amounts are fen. */
export class EtcSummary extends record('com.kavru.mobile.shared.model.EtcSummary/1576782739', {
  /** A code of `EtcCarType`. */
  cardType: text,
  ownerName: text,
  unread3: text,
  unread4: text,
  unread5: int,
  unread6: long,
  plateNo: text,
  unread8: text,
  unread9: long,
  unread10: text,
  userNo: text,
  /** The yearly ticket. */
  amountA: long,
  obu: text,
  /** Arrears. */
  amountB: long,
  unread15: text,
  unread16: text,
  unread17: text,
  perUseAllowed: bool,
  yearlyTicketAllowed: bool,
  unread20: bool,
  /** The balance. */
  amountC: long,
  unread22: text,
  unread23: text,
  /** The late fee. */
  amountD: long,
}) {
  /** What is owed when the yearly ticket is bought. */
  amountToPay(): number {
    return this.amountA - this.amountC + this.amountD + this.amountB;
  }
}
