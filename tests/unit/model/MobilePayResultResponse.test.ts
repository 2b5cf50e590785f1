/*
 * Checks which text a payment result shows. The server's state decides first: 0 means success even
 * if the phone said cancel. At -1 the phone's word chooses the text, and at 2 the server's own
 * message is used, with the refund note behind it.
 */
import { expect, it } from 'vitest';
import { MobilePayResultResponse } from '../../../src/shared/model/pay/MobilePayResultResponse';

const refund = '(抱歉！您的交易失败，本次交易失败的费用将在当天内返还到当前银行账户，请留意查看！)';

it.each([
  [-1, 'SUCCESS', null, /^该笔交易状态确认中，请勿重复缴纳。.*支付款当天自动返回银行卡。$/],
  [-1, 'paid', null, /^该笔交易状态确认中，请勿重复缴纳。/],
  [-1, 'cancel', null, '您取消了交易，交易取消成功!'],
  [-1, 'fail', null, '您未进行银联支付!'],
  [-1, null, null, '您未进行银联支付!'],
  [0, 'cancel', '', '交易成功'],
  [1, 'success', '余额不足', '扣款失败'],
  [2, 'success', '车辆已解档', `车辆已解档${refund}`],
  [2, 'success', '', `业务失败${refund}`],
  [11, 'success', null, '业务办理失败，支付款已经返回交易银行卡！'],
  // A state unknown to the app must not invite the user to pay again.
  [7, 'fail', null, /^该笔交易状态确认中，请勿重复缴纳。/],
  [null, 'fail', null, /^该笔交易状态确认中，请勿重复缴纳。/],
])('state %s, phone says %s, server says %s', (orderStatus, outcome, resultMsg, text) => {
  const told = new MobilePayResultResponse({ orderStatus, resultMsg }).resultText(outcome);
  // Fixed texts must match in full; a pattern checks just the wording that matters.
  if (typeof text === 'string') expect(told).toBe(text);
  else expect(told).toMatch(text);
});
