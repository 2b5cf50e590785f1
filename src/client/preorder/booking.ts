/*
 * Turns a booking into what the purchase screens show and pay: the buyer's lines, the due day as
 * text, and the payment request. The functions hold no state and only read the booking they are
 * given.
 */
import { MobileConstants_ } from '../../settings';
import { BusinessPicType } from '../../shared/_enum/BusinessPicType';
import { MobilePayRequest, PaymentMsgType, PayType } from '../../shared/model/pay/MobilePayRequest';
import type { PreordersQueryResponse } from '../../shared/model/preorders/PreordersQueryResponse';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { Purchase } from '../pay/common/Purchase';
import type { PayConfirmRequest } from '../pay/params';

/** The app does the first of them; the mirror's own app does the others. */
export const purchaseSteps = ['申请预购', '支付余额', '提货安装', '激活'];

export const buyerLines = ({ name, phone, hphm }: PreordersQueryResponse) =>
  new Map([
    ['姓名', name ?? ''],
    ['手机号码', phone ?? ''],
    ['车牌号码', hphm ?? ''],
  ]);

/** When the mirror is expected; empty when nobody has said. */
export function dueDay({ ScheduleDueTime }: PreordersQueryResponse, pattern: string): string {
  // When no date can be parsed, the result is an empty string, which a caller can test like a
  // boolean.
  const due = DateTimeUtil.tryParseDateTime(ScheduleDueTime);
  return due ? DateTimeUtil.format(pattern, due) : '';
}

export function depositOrder(booking: PreordersQueryResponse, cardNo: string): PayConfirmRequest {
  const { Preordermoney, phone, city, hphm, name, province } = booking;
  // `cashAmount` and the extra field `Amount` both take `Preordermoney` unchanged, in fen and not
  // in the yuan that the payment screen shows.
  const request = new MobilePayRequest({
    cashAmount: Preordermoney,
    productCode: MobileConstants_.preorderPayCode,
    bizName: BusinessPicType.预购Movra后视镜.name,
    bizType: PaymentMsgType.手机业务.code,
    bizTypeNo: '00',
    payType: PayType.手机_Movra银联.code,
    extParams: new Map<string, unknown>([
      ['PhoneNo', phone],
      ['City', city],
      ['Hphm', hphm],
      ['Amount', Preordermoney],
      ['Xm', name],
      ['Province', province],
      ['Cardno', cardNo],
    ]),
  });
  // The payment shows the same buyer's lines as the confirmation.
  return { lines: buyerLines(booking), request, purchase: Purchase.preorder(booking) };
}
