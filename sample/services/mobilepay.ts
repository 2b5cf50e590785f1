/*
 * Takes payments in two steps: doPay checks the request and stores an order under a new number,
 * and getPayResult turns what the phone reports into a final status. On success the paid-for
 * business is done at that moment. Orders that cost nothing are stored the same way but completed
 * by withoutPayAnddoBusiness. The product code decides whether an order is a pre-order, a toll
 * payment or a fine. The orders kept in the world link the steps, and a finished one leaves a
 * record with its payer.
 */
import { MobileConstants_ } from '../../src/settings';
import type { MobilePayRemoteService } from '../../src/shared/MobilePayRemoteService';
import type { MobilePayRequest } from '../../src/shared/model/pay/MobilePayRequest';
import { MobilePayResponse } from '../../src/shared/model/pay/MobilePayResponse';
import { MobilePayResultResponse, OrderStatus } from '../../src/shared/model/pay/MobilePayResultResponse';
import { VOlinePay } from '../../src/shared/VOlinePay';
import type { Desk } from '../calls';
import { paymentStatus } from '../data/payments';
import { payToll } from '../data/toll';
import { refuse } from '../refuse';
import { timeText } from '../time';
import type { Order, World } from '../world';

const { mianfenPayCode, etcPayCode, preorderPayCode } = MobileConstants_;
const { STATUS_INITIAL, STATUS_SUCCEED, STATUS_FAILED, REVERSAL_NEED } = OrderStatus;

const parameter = ({ extParams }: MobilePayRequest, name: string) => (extParams?.get(name) ?? '') as string;
/**
 * Whatever isn't a toll payment or a pre-order counts as a fine, so another kind of product needs
 * a case here and in settle.
 */
const isForFine = ({ productCode }: MobilePayRequest) => productCode !== etcPayCode && productCode !== preorderPayCode;
/**
 * The fine's number comes from Xh, or from Jdsbh when Xh is missing. Settled fines are skipped, so
 * the same fine can't be found again.
 */
const fineOf = (world: World, request: MobilePayRequest) => {
  const number = parameter(request, 'Xh') || parameter(request, 'Jdsbh');
  return world.fines.find((fine) => fine.number === number && !fine.isSettled);
};

/** Does what was paid for; false when it can't be done any more. */
function settle(world: World, request: MobilePayRequest): boolean {
  if (request.productCode === preorderPayCode) {
    return world.bookMirror(parameter(request, 'PhoneNo'), parameter(request, 'Hphm'));
  }
  if (request.productCode === etcPayCode) {
    const account = world.tollAccounts.find(({ summary }) => summary!.userNo === parameter(request, 'UserNo'));
    return account !== undefined && payToll(account, Number(parameter(request, 'Jflx')), request.cashAmount!);
  }
  const fine = fineOf(world, request);
  // The fine is looked up again because two orders may have been opened for it before either was
  // finished.
  if (!fine) return false;
  const licenceNo = parameter(request, 'Jszh') || parameter(request, 'Zjhm');
  const isStudied = request.productCode === mianfenPayCode;
  world.settleFine(fine, licenceNo, isStudied);
  return true;
}

export const mobilepayDesk: Desk<typeof MobilePayRemoteService> = (session) => {
  const { world } = session;

  const finish = ({ request, payer, time }: Order, orderNo: string, status: string) => {
    // Amount comes last so that it overrides an extra parameter of the same name.
    const detail = { ...Object.fromEntries(request.extParams ?? []), Amount: String(request.cashAmount) };
    payer?.payments.unshift(
      new VOlinePay({
        businessName: request.bizName,
        orderNo,
        tradeTime: time,
        status,
        detail: JSON.stringify(detail),
      }),
    );
  };

  return {
    doPay(request) {
      if (isForFine(request!)) {
        const fine = fineOf(world, request!) ?? refuse({ code: 'L-P01', message: '该笔违法已经办理，请勿重复缴款。' });
        // The penalty is multiplied by 100 to get fen, while the late fee is added as it stands:
        // 200 and 600 make 20600.
        const amount = fine.offence.fkje * 100 + fine.lateFee;
        const { cashAmount } = request!;
        if (amount !== cashAmount) throw new Error(`The fine ${fine.number} is ${amount} fen, not ${cashAmount}`);
      }
      // The payer is stored with the order, so the record reaches that account even if the visitor
      // changes before the result comes in.
      const payer = session.visitor;
      const time = new Date();
      // The first order gets LNVK20270001 and the next ends in 2. Numbers stay unique only as long
      // as no order is removed from the map.
      const orderNo = `LNVK${20270001 + world.orders.size}`;
      world.orders.set(orderNo, { request: request!, payer, time, status: STATUS_INITIAL.code });
      return new MobilePayResponse({
        orderNo,
        orderTime: timeText(time),
        tradeNo: `${time.getTime()}${orderNo.slice(-5)}`,
      });
    },

    /** No bank stands behind the sample phone: what it says is what happened. */
    getPayResult(asked) {
      const { orderNo, callbackResult } = asked!;
      const order = world.orders.get(orderNo ?? '') ?? refuse({ code: 'L-P02', message: '没有找到该订单。' });
      // An order leaves its initial status once. Asking again repeats the stored answer and
      // doesn't settle a second time.
      if (order.status === STATUS_INITIAL.code) {
        const outcome = callbackResult?.toLowerCase();
        if (outcome === 'fail') order.status = STATUS_FAILED.code;
        // Money that came in for something that can't be done any more ends as a reversal, which
        // the payer's record shows as failed.
        if (outcome === 'success') order.status = (settle(world, order.request) ? STATUS_SUCCEED : REVERSAL_NEED).code;
        if (order.status !== STATUS_INITIAL.code) {
          finish(order, orderNo!, order.status === STATUS_SUCCEED.code ? paymentStatus.paid : paymentStatus.failed);
        }
      }
      return new MobilePayResultResponse({
        amount: order.request.cashAmount,
        orderId: orderNo,
        orderStatus: order.status,
        resultMsg: order.status === REVERSAL_NEED.code ? '该笔业务已经办理' : null,
        sysRefNo: order.status === STATUS_SUCCEED.code ? `7${orderNo!.slice(-8)}` : null,
        tradeTime: order.time,
      });
    },

    withoutPayAnddoBusiness(_request, response) {
      const order = world.orders.get(response!.orderNo!)!;
      // Settling is tried only for a fine with an amount of 0, so a refused order that costs
      // something changes nothing.
      const isFree = isForFine(order.request) && order.request.cashAmount === 0;
      if (!isFree || !settle(world, order.request)) refuse({ code: 'L-P01', message: '该笔业务已经办理。' });
      order.status = STATUS_SUCCEED.code;
      finish(order, response!.orderNo!, paymentStatus.paid);
    },
  };
};
