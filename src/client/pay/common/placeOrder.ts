import type { SimplePlace } from '../../../sdk/SimplePlace';
import { PayType } from '../../../shared/model/pay/MobilePayRequest';
import { DateUtil } from '../../../shared/util/DateUtil';
import { send } from '../../core/calls';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { Toast } from '../../core/ui/dialog/Toast';
import { present } from '../../core/util/present';
import { PayPlace, TraffPlace } from '../../places';
import { TraffUtil } from '../../traff/common/TraffUtil';
import { type PayConfirmRequest, paidFromParam, payConfirmParam, payLicenceParam, payResponseParam } from '../params';
import { earlierPayment } from './HandedOrder';
import { Payment } from './Payment';
import { forgetFineLists, tellPaid } from './tellPaid';

const questions = {
  paid: '这笔款项已经支付。\n还要再支付一次吗？',
  open: '这笔款项可能已经支付，结果还在确认中。\n还要再支付一次吗？',
};

/** Places an order and opens the screen that sees its payment through. For what may be paid already it asks first. */
export async function placeOrder(
  confirmation: PayConfirmRequest,
  resultPlace: SimplePlace,
  isFree = false,
  answered: keyof typeof questions | null = null,
): Promise<void> {
  const { request, purchase } = confirmation;
  if (purchase.day && purchase.day !== DateUtil.today()) {
    Toast.make('滞纳金每天更新，请重新办理', 3000).show();
    clientFactory.goBackTo(clientFactory.getParam(paidFromParam) ?? new TraffPlace('SetupQueryViolationsView'));
    return;
  }
  // The earlier payment may end while the question stands, or while the order is on its way: then the user has said yes
  // to another question, and is asked again.
  const isAsked = () => {
    const earlier = earlierPayment(purchase);
    if (!earlier || earlier === answered) return false;
    const goOn = () => placeOrder(confirmation, resultPlace, isFree, earlier);
    Dialogs.warn(questions[earlier], '仍要支付', '暂不支付', goOn);
    return true;
  };
  if (isAsked()) return;
  const wait = isFree ? '交易办理中...' : '手机支付订单请求中...';
  const placed = await send(() => MyRPC.mobilepay().doPay(request).then(present), { wait, canBeTakenBack: true });
  if (!placed || isAsked()) return;
  const response = placed.value;
  if (isFree) {
    // Before the call and after it: the page or the answer may get lost, and the fine be settled all the same.
    forgetFineLists();
    const settle = () => MyRPC.mobilepay().withoutPayAnddoBusiness(request, response).finally(forgetFineLists);
    if (!(await send(settle, { wait, keep: tellPaid, ifLeft: '解档成功' }))) return;
  }
  // Before the result screen opens: this takes the token out of the response. The screen's code may have to come by a
  // reload, and what is written down for that must not hold the token.
  const isPhoneFull = !Payment.start(confirmation, response);
  clientFactory.putParam(payConfirmParam, { ...confirmation, isPhoneFull });
  clientFactory.putParam(payResponseParam, response);
  clientFactory.placeController.goTo(resultPlace);
}

/** As `placeOrder`, for violations: one that costs nothing is settled without a payment. */
export function placeFineOrder(confirmation: PayConfirmRequest, resultPlace: SimplePlace): Promise<void> {
  const { request } = confirmation;
  const licence = clientFactory.getParam(payLicenceParam);
  if (licence) TraffUtil.saveJszSummary(licence);
  if (request.cashAmount !== 0) return placeOrder(confirmation, resultPlace);
  request.payType = PayType.手机_全国零元支付.code;
  return placeOrder(confirmation, new PayPlace('SetupTraffPaySucceedView'), true);
}
