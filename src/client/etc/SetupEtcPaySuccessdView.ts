import { MobileConstants_ } from '../../settings';
import { PayResultView } from '../pay/common/PayResultView';
import { EtcPlace } from '../places';
import { etcPaymentParam } from './params';

/** How a payment into a toll account ended. */
export class SetupEtcPaySuccessdView extends PayResultView {
  protected override readonly paidText =
    `业务办理成功！如需非税票据，可凭机动车行驶证原件前往${MobileConstants_.cityName}城市路桥收费管理中心服务网点换取。`;
  protected override readonly canShare = false;

  override init(): void {
    super.init();
    // Whatever comes of it: only the balance screen knows what is left to pay.
    this.clientFactory.removeParams(etcPaymentParam);
  }

  protected override leave(): void {
    this.clientFactory.goBackTo(new EtcPlace('SetupQueryContributeView'));
  }
}
