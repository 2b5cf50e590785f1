import { record, text } from '../rpc/record';

/** The answer to a toll-card payment: that it comes is all that the app needs to know. */
export class EtcPaymentResp extends record('com.kavru.mobile.shared.model.EtcPaymentResp/2558599535', {
  unread1: text,
  unread2: text,
  unread3: text,
  unread4: text,
  unread5: text,
  unread6: text,
  unread7: text,
  unread8: text,
}) {}
