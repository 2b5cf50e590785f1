import { html } from 'lit-html';
import { detailCard } from '../core/ui/list/detailCard';
import { buyerNameOf } from './hljsCardsWidget';
import { OrderStepView } from './OrderStepView';
import { foreignOrderParam } from './params';

/** An order that was bought under another account: only that one can go on with it. */
export class SetupHljsBugMessageView extends OrderStepView {
  protected readonly stepsDone = 1;
  private readonly order = this.param(foreignOrderParam);

  override getTitle() {
    return '购买';
  }

  protected step() {
    const { order } = this;
    return html`<p class="OrderStep_text">您已完成购买，请使用购买时的手机号码登录，以继续安装和激活。</p>
      ${detailCard([
        ['用户姓名', (order && buyerNameOf(order)) ?? '-'],
        ['手机号码', order?.phone ?? '-'],
        ['车牌号码', order?.orderText ?? '-'],
      ])}`;
  }
}
