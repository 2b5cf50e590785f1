/*
 * Shows the deposit of the booking in `preorderParam` and hands it to the payment. A tap on the
 * pay button passes login, card number and amount in this order before `depositOrder` builds the
 * order. The payment gets the place of the result screen along with the order.
 */
import './preOrder.css';
import { html, nothing } from 'lit-html';
import type { PreordersQueryResponse } from '../../shared/model/preorders/PreordersQueryResponse';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import { loadBankCards } from '../core/session/ownLists';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { mButton } from '../core/ui/form/mButton';
import { stepBar } from '../core/ui/form/stepBar';
import { PhoneView } from '../core/ui/view/PhoneView';
import { payingCardRow, requireCardNo } from '../etc/common/payingCard';
import { payRow } from '../pay/common/payRow';
import { placeOrder } from '../pay/common/placeOrder';
import { HomePlace, PreOrderPlace } from '../places';
import { depositOrder, dueDay, purchaseSteps } from './booking';
import { preorderParam } from './params';

/** The deposit for a mirror before its payment. */
export class SetupPreOrderPayView extends PhoneView {
  private readonly booking = this.requiredParam(preorderParam, () => this.goTo(new HomePlace()));

  override getTitle() {
    return '预购';
  }

  override init(): void {
    this.setBackText('预约信息');
    super.init();
    this.onBack(() => this.clientFactory.goBackTo(new PreOrderPlace('SetupPreOrderQueryView')));
  }

  override onLoad(): void {
    super.onLoad();
    this.drawAfter(loadBankCards);
  }

  protected override content() {
    const { booking } = this;
    if (!booking) return nothing;
    // The deposit is kept in fen and shown in yuan. `Number` drops trailing zeros, so a text such
    // as 50.00 is shown as 50.
    const deposit = Number(MoneyUtil.formatFenAsYuan(booking.Preordermoney ?? 0));
    return html`<p class="preOrder_note">您需要先申请预购，本次预购到货时间是<b>${dueDay(booking, 'MM月dd日')}</b></p>
      <div class="card">
        ${payRow('车牌号码', booking.hphm ?? '-')}
        ${payRow('订金', html`<b class="preOrder_deposit">￥${deposit}</b>`)}
        ${payRow('支付方式', '手机银联支付')}
        ${payingCardRow()}
      </div>
      ${mButton('支付', () => this.pay(booking))}`;
  }

  protected override footer() {
    return this.booking ? stepBar(purchaseSteps, 1) : nothing;
  }

  private async pay(booking: PreordersQueryResponse): Promise<void> {
    // The login comes first, so that nobody is asked for a card without one. A failed login or an
    // empty card number ends the payment here.
    const cardNo = this.checkLogin() && (await requireCardNo());
    if (!cardNo) return;
    // A missing deposit counts as 0 fen, and for less than 1 fen no order is placed.
    if ((booking.Preordermoney ?? 0) < 1) Dialogs.alert('系统提示', '没有需要缴纳的金额');
    else placeOrder(depositOrder(booking, cardNo), new PreOrderPlace('SetupPreOrderPaySuccessdView'));
  }
}
