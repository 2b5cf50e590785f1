import { record, text } from '../../rpc/record';

/** Asks how a payment ended. */
export class MobilePayResultRequest extends record(
  'com.kavru.mobile.shared.model.pay.MobilePayResultRequest/408087653',
  {
    /** What the phone said about its part of the payment. */
    callbackResult: text,
    orderNo: text,
    orderTime: text,
    payType: text,
  },
) {}
