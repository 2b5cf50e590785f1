/*
 * Lists vouchers for the orders that still need an installation and were placed with the user's
 * own phone number. init turns away visitors without a connection or a login; the others start the
 * query, whose filtered result is drawn as cards or as a notice that there are none.
 */
import { html } from 'lit-html';
import type { OrderDetail } from '../../shared/model/hljs/OrderDetail';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HljsPlace, UserPlace } from '../places';
import { hljsCardsWidget } from './hljsCardsWidget';
import { needsInstallation } from './orders';

/** A voucher for each mirror that waits at a shop. */
export class SetupHljsCardMessage extends PhoneView {
  private readonly vouchers = new Fetched(
    () => this.query(),
    () => this.draw(),
  );

  override getTitle() {
    return '提货安装凭证';
  }

  override init() {
    this.setBackText('互联驾驶');
    super.init();
    // The connection is tested first: offline leads back to the hub, even for somebody who is not
    // logged in.
    if (!this.checkOnline()) this.goToAfterLoading(new HljsPlace('SetupHljsServiceView'));
    else if (!MySession.loginUser) this.goToAfterLoading(new UserPlace('SetupLoginView'));
    else this.vouchers.load();
  }

  protected override content() {
    return this.vouchers.show((vouchers) =>
      vouchers.length ? html`${vouchers.map(hljsCardsWidget)}` : noDataWidget('您没有尚未提货的订单', 'no-order'),
    );
  }

  private async query() {
    // Guards the assertion on loginUser below.
    if (!this.checkLogin()) return;
    const { userId, phoneNo } = MySession.loginUser!;
    const isOpen = (order: OrderDetail) => order.phone === phoneNo && needsInstallation(order);
    // A null list from the server is treated as empty, so it ends in the notice and not in an
    // error.
    return ask(
      MyRPC.hljs()
        .listHljsOrder(userId, phoneNo)
        .then((orders) => (orders ?? []).filter(isOpen)),
    );
  }
}
