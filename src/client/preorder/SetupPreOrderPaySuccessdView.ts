/*
 * Decides where the user goes from a payment's result: to the confirmation after a success,
 * otherwise, also without a result, to the news detail with `fromPaySuccessParam` set.
 */
import { OrderStatus } from '../../shared/model/pay/MobilePayResultResponse';
import { fromPaySuccessParam } from '../home/params';
import { PayResultView } from '../pay/common/PayResultView';
import { HomePlace, PreOrderPlace } from '../places';

/** How the payment of a deposit ended. */
export class SetupPreOrderPaySuccessdView extends PayResultView {
  protected override leave(): void {
    if (this.result?.orderStatus === OrderStatus.STATUS_SUCCEED.code) {
      this.goTo(new PreOrderPlace('SetupPreOrderConfirmView'));
    } else {
      this.putParam(fromPaySuccessParam, true);
      this.goTo(new HomePlace('SetupNewsDetailView'));
    }
  }
}
