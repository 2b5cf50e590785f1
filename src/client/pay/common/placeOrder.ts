import type { SimplePlace } from '../../../sdk/SimplePlace';
import { PayType } from '../../../shared/model/pay/MobilePayRequest';
import { unconfirmedText } from '../../../shared/model/pay/MobilePayResultResponse';
import { ask, send } from '../../core/calls';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { present } from '../../core/util/present';
import { PayPlace } from '../../places';
import { TraffUtil } from '../../traff/common/TraffUtil';
import {
  surveilListParam,
  surveilListScreenParam,
  violationListParam,
  violationListScreenParam,
} from '../../traff/params';
import { savedListParam, violationDetailParam } from '../../violations/params';
import { type PayConfirmRequest, payConfirmParam, payLicenceParam, payResponseParam } from '../params';
import { mayBePaid } from './HandedOrder';

/** Places an order and opens the screen that sees its payment through. For what may be paid already it asks first. */
export async function placeOrder(
  confirmation: PayConfirmRequest,
  resultPlace: SimplePlace,
  isFree = false,
): Promise<void> {
  const goOn = () => order(confirmation, resultPlace, isFree);
  if (mayBePaid(confirmation.purchase)) Dialogs.confirm('系统提示', unconfirmedText, goOn);
  else await goOn();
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

async function order(confirmation: PayConfirmRequest, resultPlace: SimplePlace, isFree: boolean): Promise<void> {
  const { request } = confirmation;
  const wait = isFree ? '交易办理中...' : '手机支付订单请求中...';
  // Who has left pays nothing, and needn't hear of a failure: it would pass for one of the next payment.
  const placed = await send(() => ask(MyRPC.mobilepay().doPay(request).then(present)), { wait });
  const response = placed?.value?.value;
  if (!response) return;
  if (isFree) {
    forgetFineLists();
    if (!(await send(() => MyRPC.mobilepay().withoutPayAnddoBusiness(request, response), { wait }))) return;
  }
  clientFactory.putParam(payConfirmParam, confirmation);
  clientFactory.putParam(payResponseParam, response);
  clientFactory.placeController.goTo(resultPlace);
}

/** Something has been paid: the lists of violations, and the card on the home screen, ask the server again. */
export function forgetFineLists(): void {
  clientFactory.putParam(surveilListParam, null);
  clientFactory.putParam(violationListParam, null);
  // Another vehicle's violations, and the lists as they were left.
  clientFactory.removeParams(violationDetailParam, savedListParam, surveilListScreenParam, violationListScreenParam);
  TraffUtil.saveCarAndJszInfo(Object.assign(TraffUtil.loadCarAndJszInfo(), { queryHphmDate: null }));
}
