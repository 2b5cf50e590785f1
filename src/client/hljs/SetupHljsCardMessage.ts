import { html } from 'lit-html';
import type { OrderDetail } from '../../shared/model/hljs/OrderDetail';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PhoneView } from '../core/ui/view/PhoneView';
import { waitingPanel } from '../core/ui/view/waitingPanel';
import { HljsPlace, UserPlace } from '../places';
import { hljsCardsWidget } from './hljsCardsWidget';
import { needsInstallation } from './orders';

/** A voucher for each mirror that waits at a shop. */
export class SetupHljsCardMessage extends PhoneView {
  private vouchers: readonly OrderDetail[] | undefined;

  override getTitle() {
    return '提货安装凭证';
  }

  override init() {
    this.setBackText('互联驾驶');
    super.init();
    this.loadVouchers();
  }

  protected override content() {
    if (!this.vouchers) return waitingPanel;
    if (!this.vouchers.length) return noDataWidget('您没有尚未提货的订单', 'no-order');
    return html`${this.vouchers.map(hljsCardsWidget)}`;
  }

  private async loadVouchers(): Promise<void> {
    const user = MySession.loginUser;
    if (!this.checkOnline()) return this.goToAfterLoading(new HljsPlace('SetupHljsServiceView'));
    if (!user) return this.goToAfterLoading(new UserPlace('SetupLoginView'));
    const orders = await ask(MyRPC.hljs().listHljsOrder(user.userId, user.phoneNo));
    this.vouchers = (orders?.value ?? []).filter((order) => order.phone === user.phoneNo && needsInstallation(order));
    this.draw();
  }
}
