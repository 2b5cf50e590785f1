/*
 * Draws the end of a booking from `preorderParam`: the buyer's lines, the expected day and the
 * step bar. Without that parameter the content and the footer stay empty. `leave`, which goes back
 * to the form, serves both the back key and the missing parameter.
 */
import './preOrder.css';
import { html, nothing } from 'lit-html';
import { stepBar } from '../core/ui/form/stepBar';
import { detailCard } from '../core/ui/list/detailCard';
import { PhoneView } from '../core/ui/view/PhoneView';
import { PreOrderPlace } from '../places';
import { buyerLines, dueDay, purchaseSteps } from './booking';
import { preorderParam } from './params';

/** A mirror is booked: for whom, and what comes next. */
export class SetupPreOrderConfirmView extends PhoneView {
  private readonly booking = this.requiredParam(preorderParam, () => this.leave());

  override getTitle() {
    return '预购完成';
  }

  override init(): void {
    this.setBackText('预约信息');
    super.init();
    this.takeBack(() => this.leave());
  }

  protected override content() {
    const { booking } = this;
    if (!booking) return nothing;
    const day = dueDay(booking, 'MM月dd号');
    // An unknown day arrives as an empty string, which makes `due` empty too: the note then simply
    // lacks its clause about the arrival.
    const due = day && html`预期<b>${day}</b>到货，`;
    return html`<img class="preOrder_done" src="images/state/success.svg" width="88" height="88" alt="" />
      ${detailCard(buyerLines(booking), '预购资料')}
      <p class="preOrder_note">
        您已完成预购，${due}届时将推送通知您！请您下载MovraApp,以完成购买等后续操作，并更好的享受后续服务。
      </p>`;
  }

  protected override footer() {
    return this.booking ? stepBar(purchaseSteps, 1) : nothing;
  }

  private leave(): void {
    this.clientFactory.goBackTo(new PreOrderPlace('SetupPreOrderQueryView'));
  }
}
