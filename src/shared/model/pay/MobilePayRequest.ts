import { codeTable } from '../../_enum/codeTable';
import { any, hashMap, nullableInt, record, text } from '../../rpc/record';

/** The channels through which an order is paid. */
export const PayType = codeTable(
  (code: string) => ({ code }),
  {
    手机_银联: ['MGNET'],
    手机_Orvel银联: ['10'],
    手机_Belmar银联: ['11'],
    手机_Cassen银联: ['12'],
    手机_Dorvik银联: ['13'],
    手机_Elstra银联: ['14'],
    手机_Fennor银联: ['15'],
    手机_Movra银联: ['50'],
    手机_全国零元支付: ['52'],
  },
  (by) => ({ fromCode: by('code') }),
);

/** How a channel is paid: all are the same bank-card payment but the one for orders that cost nothing. */
export function payWay(channel: (typeof PayType.values)[number]) {
  return channel === PayType.手机_全国零元支付 ? channel : PayType.手机_银联;
}

/** Where an order was placed. */
export const PaymentMsgType = codeTable((code: string) => ({ code }), {
  手机业务: ['M'],
  网站业务: ['W'],
  终端业务: ['T'],
  支付机构: ['P'],
});

/** An order to pay for one business. */
export class MobilePayRequest extends record('com.kavru.mobile.shared.model.pay.MobilePayRequest/3475043010', {
  bizName: text,
  /** A code of `PaymentMsgType`. */
  bizType: text,
  bizTypeNo: text,
  /** Fen. */
  cashAmount: nullableInt,
  /** What the business needs besides: texts, and numbers under `Amount`. */
  extParams: hashMap(any),
  unset6: text,
  institueId: text,
  /** A code of `PayType`. */
  payType: text,
  /** Which business is paid for. */
  productCode: text,
}) {}
