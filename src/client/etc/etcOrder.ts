/*
 * Builds what the payment confirmation takes from a toll payment, an amount in fen and a card
 * number. The account's data come from the payment, while two fields of the vehicle come from the
 * session. The payment's kind goes into the request as text and also decides which purchase is
 * described beside it.
 */
import { MobileConstants_ } from '../../settings';
import { BusinessPicType } from '../../shared/_enum/BusinessPicType';
import { EtcPayType } from '../../shared/_enum/EtcPayType';
import { MobilePayRequest, PaymentMsgType, PayType } from '../../shared/model/pay/MobilePayRequest';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { MySession } from '../core/MySession';
import { Purchase } from '../pay/common/Purchase';
import type { PayConfirmRequest } from '../pay/params';
import type { EtcPayment } from './params';

/** The order for so many fen into the toll account of the user's vehicle. */
export function etcOrder(payment: EtcPayment, cashAmount: number, cardNo: string): PayConfirmRequest {
  const { account, kind } = payment;
  // Without a login or a current vehicle both become null, and the order is still built, with null
  // under `Hpzl` and `Clsbdh`.
  const { hpzl = null, clsbdh = null } = MySession.loginUser?.currentVehicle ?? {};
  const request = new MobilePayRequest({
    cashAmount,
    productCode: MobileConstants_.etcPayCode,
    bizName: BusinessPicType.ETC.name,
    bizType: PaymentMsgType.手机业务.code,
    bizTypeNo: '00',
    payType: PayType.手机_Orvel银联.code,
    extParams: new Map([
      ['UserNo', account.userNo],
      ['Obu', account.obu],
      ['Hphm', account.plateNo],
      ['Hpzl', hpzl],
      ['Czxm', account.ownerName],
      ['Jkzl', '1'],
      ['Jflx', String(kind)],
      ['Zffs', '6'],
      ['Cx', account.cardType],
      ['Clsbdh', clsbdh],
      ['Cardno', cardNo],
      ['ClientVersion', `${MyNativeProxy.getVersionName()}~${MyNativeProxy.getVersionCode()}`],
    ]),
  });
  return { lines: new Map(), request, purchase: purchaseOf(payment) };
}

function purchaseOf({ account, kind, bills }: EtcPayment): Purchase {
  // The two yearly kinds are told by their codes, and whatever else comes in counts as a top-up.
  // The bills go along only with the first kind.
  if (kind === EtcPayType.定额票缴纳.code) return Purchase.yearlyBills(account, bills);
  return kind === EtcPayType.购买年优惠票.code ? Purchase.yearlyTicket(account) : Purchase.topUp(account);
}
