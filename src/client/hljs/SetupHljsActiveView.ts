/*
 * Explains why personal data is needed and leads on to the form for it. An order must be present,
 * although the page shows nothing of it.
 */
import './SetupHljsActiveView.css';
import { html } from 'lit-html';
import { mButton } from '../core/ui/form/mButton';
import { HljsPlace } from '../places';
import { countTap, OrderStepView } from './OrderStepView';
import { activeOrderParam, ownerFormParam } from './params';

/** Says why the owner's data is asked for before the mirror is activated. */
export class SetupHljsActiveView extends OrderStepView {
  protected readonly stepsDone = 2;

  override getTitle() {
    return '激活';
  }

  override init() {
    this.setBackText('订单');
    super.init();
    // The result is not used; the call matters for its way back to the list when no order is
    // there.
    this.requiredOrder(activeOrderParam);
  }

  protected step() {
    return html`<p class="OrderStep_text">您已购买并安装了Movra后视镜,在激活之前,为了更好的为您服务,您还需要补全个人资料。</p>
      <div class="card hljsActive_services">
        <p>登记个人资料并激活Movra后视镜,您可以享受以下服务:</p>
        <ol>
          ${['语音导航', '事故报案', '道路救援'].map((name, at) => html`<li><i>${at + 1}</i>${name}</li>`)}
        </ol>
      </div>
      ${mButton('立即登记', () => this.register())}`;
  }

  private register(): void {
    // Drops data typed earlier, since the form would restore it instead of loading the owner's
    // data afresh.
    this.clientFactory.removeParams(ownerFormParam);
    countTap('激活-立即登记-(68)');
    this.goTo(new HljsPlace('SetupHljsRegisterInfoView'));
  }
}
