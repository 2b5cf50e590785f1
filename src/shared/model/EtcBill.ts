import { long, record, text } from '../rpc/record';

/** What a taxi owes for one year. All amounts are fen. */
export class EtcBill extends record('com.kavru.mobile.shared.model.EtcBill/1070', {
  amountDue: long,
  lateFee: long,
  year: text,
  yearlyTicket: long,
}) {}
