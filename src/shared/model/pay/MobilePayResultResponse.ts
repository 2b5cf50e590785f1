import { codeTable } from '../../_enum/codeTable';
import { date, nullableInt, record, text } from '../../rpc/record';

/** The states of an order. */
export const OrderStatus = codeTable(
  (code: number, text: string) => ({ code, text }),
  {
    STATUS_INITIAL: [-1, '初始交易'],
    STATUS_SUCCEED: [0, '交易成功'],
    STATUS_FAILED: [1, '扣款失败'],
    REVERSAL_NEED: [2, '业务失败'],
    STATUS_REFUND: [11, '业务办理失败，支付款已经返回交易银行卡！'],
  },
  (by) => ({ fromCode: by('code') }),
);

/** For as long as nobody can say whether the money is gone. */
export const unconfirmedText =
  '该笔交易状态确认中，请勿重复缴纳。请20分钟后查询结果。如办理成功系统将自动进行处理。如办理失败，支付款当天自动返回银行卡。';

export const cancelledText = '您取消了交易，交易取消成功!';

/** Of all the phone's words only these deny a payment: a shell may have one of its own for money that was taken. */
export const deniesPayment = (outcome: string) => /^(cancel|fail)$/i.test(outcome);

function unfinishedText(outcome: string | null): string {
  if (outcome !== null && !deniesPayment(outcome)) return unconfirmedText;
  return outcome?.toLowerCase() === 'cancel' ? cancelledText : '您未进行银联支付!';
}

/** How a payment ended. */
export class MobilePayResultResponse extends record(
  'com.kavru.mobile.shared.model.pay.MobilePayResultResponse/2482492437',
  {
    /** Fen. */
    amount: nullableInt,
    unread2: text,
    unread3: text,
    orderId: text,
    /** A code of `OrderStatus`. */
    orderStatus: nullableInt,
    unread6: text,
    unread7: text,
    /** Why the business failed. */
    resultMsg: text,
    sysRefNo: text,
    tradeTime: date,
  },
) {
  /** Whether it is known that no money was taken, or that it comes back. `outcome` is the phone's word, if any. */
  isUnpaid(outcome: string | null): boolean {
    const status = OrderStatus.fromCode(this.orderStatus);
    if (status === OrderStatus.STATUS_INITIAL) return outcome === null || deniesPayment(outcome);
    return !!status && status !== OrderStatus.STATUS_SUCCEED;
  }

  /** What the user is told; `outcome` is what the phone said about its part of the payment. */
  resultText(outcome: string | null): string {
    const status = OrderStatus.fromCode(this.orderStatus);
    if (status === OrderStatus.STATUS_INITIAL) return unfinishedText(outcome);
    if (status === OrderStatus.REVERSAL_NEED) {
      return `${this.resultMsg || status.text}(抱歉！您的交易失败，本次交易失败的费用将在当天内返还到当前银行账户，请留意查看！)`;
    }
    // With a state that this app doesn't know, the money may be gone: the user must not pay twice.
    return status?.text ?? unconfirmedText;
  }
}
