import { record, text } from '../../rpc/record';

/** The payment server's answer to an order. */
export class MobilePayResponse extends record('com.kavru.mobile.shared.model.pay.MobilePayResponse/2425795918', {
  orderNo: text,
  orderTime: text,
  /** What the phone's payment is started with. */
  tradeNo: text,
}) {}
