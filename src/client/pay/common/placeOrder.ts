import type { SimplePlace } from '../../../sdk/SimplePlace';
import { type MobilePayRequest, PayType } from '../../../shared/model/pay/MobilePayRequest';
import type { MobilePayResponse } from '../../../shared/model/pay/MobilePayResponse';
import { handleFailure } from '../../core/MyAsyncCallback';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { MessageDialog } from '../../core/ui/dialog/MessageDialog';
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

/** The back key closes the dialog while an order is on its way: another tap on that screen must not order again. */
let orderingAt: SimplePlace | undefined;

/** Places an order and opens the screen that sees its payment through. */
export async function placeOrder(
  confirmation: PayConfirmRequest,
  resultPlace: SimplePlace,
  isFree = false,
): Promise<void> {
  const { placeController } = clientFactory;
  const { request } = confirmation;
  MessageDialog.show(request.bizName, isFree ? '交易办理中...' : '手机支付订单请求中...');
  const place = placeController.where;
  if (orderingAt === place) return;
  orderingAt = place;
  // Who has left the screen doesn't want to pay any more.
  const isLeft = () => placeController.where !== place;
  const tell = (failure: unknown) => (isLeft() ? undefined : handleFailure(failure));
  try {
    const response = await MyRPC.mobilepay().doPay(request).then(present).catch(tell);
    if (!response || isLeft()) return;
    if (isFree && !(await settle(request, response).then(() => true, tell))) return;
    if (isLeft()) return;
    clientFactory.putParam(payConfirmParam, confirmation);
    clientFactory.putParam(payResponseParam, response);
    placeController.goTo(resultPlace);
  } finally {
    if (orderingAt === place) orderingAt = undefined;
  }
}

/** As `placeOrder`, for violations: one that costs nothing is settled without a payment. */
export function placeFineOrder(confirmation: PayConfirmRequest, resultPlace: SimplePlace): Promise<void> {
  const { request } = confirmation;
  keepLicence(request);
  if (request.cashAmount !== 0) return placeOrder(confirmation, resultPlace);
  request.payType = PayType.手机_全国零元支付.code;
  return placeOrder(confirmation, new PayPlace('SetupTraffPaySucceedView'), true);
}

/** A licence that was filed for an earlier order may belong to the phone's last user. */
function keepLicence({ extParams }: MobilePayRequest): void {
  const licence = clientFactory.getParam(payLicenceParam);
  const licenceNo = extParams?.get('Jszh') ?? extParams?.get('Zjhm');
  if (licence && licence.sfzmhm === licenceNo) TraffUtil.saveJszSummary(licence);
}

function settle(request: MobilePayRequest, response: MobilePayResponse): Promise<void> {
  forgetFineLists();
  return MyRPC.mobilepay().withoutPayAnddoBusiness(request, response);
}

/** Something has been paid: the lists of violations ask the server again. */
export function forgetFineLists(): void {
  clientFactory.putParam(surveilListParam, null);
  clientFactory.putParam(violationListParam, null);
  // Another vehicle's violations, and the lists as they were left.
  clientFactory.removeParams(violationDetailParam, savedListParam, surveilListScreenParam, violationListScreenParam);
}
