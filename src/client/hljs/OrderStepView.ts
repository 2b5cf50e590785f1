import './OrderStepView.css';
import { html, type nothing, type TemplateResult } from 'lit-html';
import type { OrderDetail } from '../../shared/model/hljs/OrderDetail';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import type { Param } from '../core/params';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HljsPlace } from '../places';
import { orderStepBar } from './common/orderStepBar';

export const countTap = (label: string) =>
  AnalyticsUtil.trackEventChecked('互联驾驶', '点击', `互联驾驶-订单-${label}`);

/** A screen on the way from a bought mirror to an activated one. Its foot shows how much of the way is done. */
export abstract class OrderStepView extends PhoneView {
  protected abstract readonly stepsDone: number;

  protected abstract step(): TemplateResult | typeof nothing;

  protected override content() {
    return html`<div class="OrderStep">
      <div>${this.step()}</div>
      ${orderStepBar(this.stepsDone)}
    </div>`;
  }

  protected requiredOrder(param: Param<OrderDetail>): OrderDetail | null {
    return this.requiredParam(param, () => this.toOrders());
  }

  protected toOrders(): void {
    this.clientFactory.goBackTo(new HljsPlace('OrderListView'));
  }
}
