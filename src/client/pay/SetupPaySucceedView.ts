import { PanelType } from '../../shared/_enum/PanelType';
import type { MobilePayRequest } from '../../shared/model/pay/MobilePayRequest';
import { panelTypeParam, punishBookPanelParam } from '../core/params';
import { PayResultView } from '../core/ui/PayResultView';
import { forgetFineLists } from '../core/util/placeOrder';
import { TraffPlace, XxmfPlace } from '../places';
import { isOtherCarParam, transCodeTypeParam, violationsFromHomeParam, violationsPayParam } from '../violations/params';

/** How the payment of a violation ended. */
export class SetupPaySucceedView extends PayResultView {
  override init(): void {
    super.init();
    // Whatever comes of it: an order that is still open today may be paid tomorrow.
    forgetFineLists();
  }

  override stop(): void {
    super.stop();
    for (const { key } of [transCodeTypeParam, isOtherCarParam, violationsFromHomeParam]) {
      this.clientFactory.removeParams(key);
    }
  }

  protected override onPaid(_request: MobilePayRequest): void {
    forgetFineLists();
    // The browser's history may lead to the form again: it has nothing to pay any more.
    if (this.isActive) this.putParam(violationsPayParam, null);
  }

  protected override leave(): void {
    if (this.param(panelTypeParam) === PanelType.学习减分.code) this.goTo(new XxmfPlace('SetupXxmfView'));
    else this.goToFines();
  }

  /** Back to where the violation was found. */
  protected goToFines(): void {
    const isDecision = this.param(punishBookPanelParam);
    this.goTo(new TraffPlace(isDecision ? 'SetupQueryPunishBookView' : 'SetupQueryViolationsView'));
  }
}
