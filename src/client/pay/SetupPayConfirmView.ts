import './SetupPayConfirmView.css';
import { html, nothing } from 'lit-html';
import { icon } from '../core/ui/icons';
import { mButton } from '../core/ui/mButton';
import { PhoneView } from '../core/ui/PhoneView';
import { payLines } from '../core/ui/payLines';
import { type PayConfirmRequest, payConfirmParam, placeFineOrder } from '../core/util/placeOrder';
import { HomePlace, PayPlace } from '../places';

/** Shows once more what is paid for; then the order is placed. */
export class SetupPayConfirmView extends PhoneView {
  override getTitle() {
    return '支付确认';
  }

  override onLoad(): void {
    super.onLoad();
    // A reload forgets what was to be paid.
    if (!this.param(payConfirmParam)) this.goToAfterSlide(new HomePlace());
  }

  protected override content() {
    const confirmation = this.param(payConfirmParam);
    if (!confirmation) return nothing;
    const isFree = isZeroAmount(confirmation);
    return html`${payLines(confirmation.lines)}
      ${isFree ? nothing : payMethod}
      ${mButton('下一步', () => this.submit(confirmation))}
      ${isFree ? nothing : html`<p class="pay_hint">提示：无需开通网银也能支付</p>`}`;
  }

  protected submit(confirmation: PayConfirmRequest): void {
    const isTraffic = confirmation.request.productCode?.startsWith('TRAFF_');
    placeFineOrder(confirmation, new PayPlace(isTraffic ? 'SetupTraffPaySucceedView' : 'SetupPaySucceedView'));
  }
}

export function isZeroAmount({ request }: PayConfirmRequest): boolean {
  return request.cashAmount === 0;
}

const payMethod = html`<h2 class="payCaption">请选择支付方式</h2>
  <div class="card pay_method">
    <img src="images/traff/violation/unionPay.png" width="36" height="24" alt="" />银联手机支付${icon.circleCheck}
  </div>`;
