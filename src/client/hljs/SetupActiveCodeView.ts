/*
 * Shows the activation code of an order, or the panel to unbind an activated mirror; a parameter
 * decides which. A code that the order already carries is used at once, otherwise the server is
 * asked and the answer is written into the order. Unbinding then reads the code from that same
 * order.
 */
import './SetupActiveCodeView.css';
import { html, nothing } from 'lit-html';
import type { OrderDetail } from '../../shared/model/hljs/OrderDetail';
import { send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { mButton } from '../core/ui/form/mButton';
import { donePanel } from '../core/ui/view/donePanel';
import { Fetched } from '../core/ui/view/Fetched';
import { present } from '../core/util/present';
import { HljsPlace } from '../places';
import { unbindMirror } from './common/unbindMirror';
import { icon } from './icons';
import { countTap, OrderStepView } from './OrderStepView';
import { activeOrderParam, showActiveCodeParam } from './params';

/** The code to type into the mirror; for one that is activated, the way to unbind it. */
export class SetupActiveCodeView extends OrderStepView {
  protected readonly stepsDone = 3;
  /**
   * Only an explicit false hides the code card; a missing parameter shows it.
   */
  private readonly showsCode = this.param(showActiveCodeParam) !== false;
  private readonly userId = String(MySession.getUserId());
  /**
   * Must stay above the field code, whose initialiser reads the order for its known value.
   */
  private readonly order = this.requiredOrder(activeOrderParam);
  /**
   * A deviceKey that is empty or all blanks counts as unknown: it becomes null here and init loads
   * the code.
   */
  private readonly code = new Fetched(
    () => this.fetchCode(this.order!),
    () => this.draw(),
    { known: this.order?.deviceKey?.trim() ? this.order.deviceKey : null },
  );

  override getTitle() {
    return '激活';
  }

  override init() {
    this.setBackText('订单');
    super.init();
    this.takeBack(() => this.toOrders());
    // The fields allow for a missing order, so this is the point where the view stops; step draws
    // nothing then.
    if (!this.order) return;
    if (!this.code.isHere) {
      this.code.load();
      // Offline with no code at hand, the button for rating is not offered either.
      if (!MyShellEventManager.isOnline) return;
    }
    // Only a shop that has installed the mirror can be rated.
    if (!this.order.orderFlag) this.setRightButtonText('评价', () => this.goTo(new HljsPlace('SetupHljsCommentView')));
  }

  protected step() {
    if (!this.order) return nothing;
    return this.code.show((code) => (this.showsCode ? codeCard(code) : this.activatedPanel(code)));
  }

  private activatedPanel(code: string) {
    return html`${donePanel(`已激活(${code})`)}
      ${mButton(html`${icon.unlink}解除绑定`, () => this.unbind(), 'delete')}`;
  }

  /**
   * Counts two separate events: the tap on the button, and the confirmation, which also starts the
   * request.
   */
  private unbind(): void {
    countTap('已激活-解除绑定-(71)');
    const question =
      '解除绑定会释放您的激活码，允许重新用于后视镜的激活。但是原后视镜会回到未激活状态，需要重新激活才能使用。';
    unbindMirror(question, () => {
      countTap('已激活-解除绑定-确定解绑-(72)');
      return MyRPC.hljs().HljsUnbunding(this.userId, this.order!.deviceKey);
    });
  }

  private async fetchCode(order: OrderDetail) {
    // Offline the loader ends with undefined, without a request.
    if (!this.checkOnline()) return;
    return send(() => MyRPC.hljs().getActiveCode(this.userId, order.orderRef).then(present), {
      wait: true,
      // unbind needs the code in the order, not just on the screen.
      keep: (deviceKey) => Object.assign(order, { deviceKey }),
    });
  }
}

const codeCard = (code: string) =>
  html`<div class="card activeCode">
    <p>在Movra后视镜上输入以下激活码,以完成激活</p>
    <b class="selectable">${code}</b>
    <img src="images/sample/mirror-code.svg" width="319" height="215" alt="" />
  </div>`;
