/*
 * Declares the payment calls: one sends a payment request, one asks for a payment's result, and
 * one completes an order that costs nothing. That last call takes a `MobilePayResponse`, the type
 * that `doPay` answers, beside the request, and itself answers nothing.
 */
import { MobilePayRequest } from './model/pay/MobilePayRequest';
import { MobilePayResponse } from './model/pay/MobilePayResponse';
import { MobilePayResultRequest } from './model/pay/MobilePayResultRequest';
import { MobilePayResultResponse } from './model/pay/MobilePayResultResponse';
import { method, nothing, service } from './rpc/service';

export const MobilePayRemoteService = service(
  'MobilePayRemoteService',
  'mobilepay',
  '01A0BAD4BF5EF52DE5B279807881E82C',
  {
    doPay: method([() => MobilePayRequest], () => MobilePayResponse),
    getPayResult: method([() => MobilePayResultRequest], () => MobilePayResultResponse),
    /** For an order of amount 0. */
    withoutPayAnddoBusiness: method([() => MobilePayRequest, () => MobilePayResponse], nothing),
  },
);
