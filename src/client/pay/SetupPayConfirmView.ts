/*
 * Shows the lines of a prepared payment and, on the button, places its order and names the result
 * screen to follow. The request comes in as a parameter; without it the view goes to the home
 * place and renders nothing.
 */
import './SetupPayConfirmView.css';
import { html, nothing } from 'lit-html';
import { mButton } from '../core/ui/form/mButton';
import { detailCard } from '../core/ui/list/detailCard';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HomePlace, PayPlace } from '../places';
import { payMethod } from './common/payMethod';
import { placeFineOrder } from './common/placeOrder';
import { type PayConfirmRequest, payConfirmParam } from './params';

/** Shows once more what is paid for; then the order is placed. */
export class SetupPayConfirmView extends PhoneView {
  protected readonly confirmation = this.requiredParam(payConfirmParam, () => this.goTo(new HomePlace()));

  override getTitle() {
    return '支付确认';
  }

  protected override content() {
    const { confirmation } = this;
    if (!confirmation) return nothing;
    // Only an amount of exactly 0 is free: a missing one still shows the payment method and the
    // hint.
    const isFree = isZeroAmount(confirmation);
    return html`${detailCard(confirmation.lines, '支付详情')}
      ${isFree ? nothing : payMethod}
      ${mButton('下一步', () => this.submit(confirmation))}
      ${isFree ? nothing : html`<p class="payConfirm_hint">提示：无需开通网银也能支付</p>`}`;
  }

  protected submit(confirmation: PayConfirmRequest): void {
    // Without a product code the ordinary result screen is chosen.
    const isTraffic = confirmation.request.productCode?.startsWith('TRAFF_');
    placeFineOrder(confirmation, new PayPlace(isTraffic ? 'SetupTraffPaySucceedView' : 'SetupPaySucceedView'));
  }
}

export function isZeroAmount({ request }: PayConfirmRequest): boolean {
  return request.cashAmount === 0;
}
