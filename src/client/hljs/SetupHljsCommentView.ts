/*
 * Lets the buyer rate the outlet of the current order with stars and a remark. The query first
 * fetches an earlier rating and then the outlet; the form is drawn when the outlet is there. Stars
 * and remark live in two fields that the form writes and submit sends.
 */
import './SetupHljsCommentView.css';
import { html } from 'lit-html';
import type { MvrInstallPoint } from '../../shared/model/hljs/MvrInstallPoint';
import type { OrderDetail } from '../../shared/model/hljs/OrderDetail';
import { ask, send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { Toast } from '../core/ui/dialog/Toast';
import { mButton } from '../core/ui/form/mButton';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { present } from '../core/util/present';
import { HljsPlaceDetail } from './HljsPlaceDetail';
import { icon } from './icons';
import { countTap } from './OrderStepView';
import { activeOrderParam } from './params';

const thanks = '提交成功，感谢您的热情参与！';

/** One to five stars and a remark for the shop that installed the mirror. */
export class SetupHljsCommentView extends PhoneView {
  private readonly detail = new HljsPlaceDetail();
  private order: OrderDetail | null = null;
  private readonly outlet = new Fetched(
    () => this.query(),
    () => this.draw(),
  );
  /**
   * 0 means not yet rated: the button looks not ready and submit does nothing.
   */
  private score = 0;
  private remark = '';

  override getTitle() {
    return '评价';
  }

  override init() {
    this.setBackText('激活');
    super.init();
    // Without an order nothing is loaded; the methods below rely on one being there.
    this.order = this.requiredParam(activeOrderParam);
    if (this.order) this.outlet.load();
  }

  protected override content() {
    return this.outlet.show((outlet) => this.form(outlet));
  }

  private form(outlet: MvrInstallPoint) {
    // Typing does not redraw. The text is kept in the field so that a redraw, such as after
    // choosing a star, puts the same text back.
    const onInput = ({ target }: Event) => {
      this.remark = (target as HTMLTextAreaElement).value;
    };
    return html`<div class="card hljsComment">
        <h2>为你提供服务的安装网点：</h2>
        <div class="outlet">
          <b class="ellipsis">${outlet.name || 'XXXX网点'}</b>
          <button @click=${() => this.detail.show(outlet)}>详情</button>
        </div>
        <h2>评分：</h2>
        <div class="stars" role="radiogroup">${[1, 2, 3, 4, 5].map((score) => this.star(score))}</div>
        <h2>补充说明：</h2>
        <textarea aria-label="补充说明" .value=${this.remark} @input=${onInput}></textarea>
      </div>
      ${mButton('提交', () => this.submit(), this.score ? 'ready' : 'notReady')}`;
  }

  /**
   * Fills the stars up to the score but marks one as checked: with a score of 3, stars 1 to 3 are
   * filled and the third alone is the checked radio.
   */
  private star(score: number) {
    const choose = () => {
      this.score = score;
      this.draw();
    };
    return html`<button
      class=${score <= this.score ? 'filled' : ''}
      role="radio"
      aria-label=${`${score}星`}
      aria-checked=${score === this.score}
      value=${score === this.score}
      @click=${choose}
      @refill=${choose}
    >${icon.star}</button>`;
  }

  private async submit(): Promise<void> {
    if (!this.score) return;
    countTap('评价-保存-(70)');
    // Sends the remark even when it is empty; the score is 1 to 5 when the user has chosen a star.
    const sent = await send(() => MyRPC.hljs().UploadHljsComment(this.order!.orderRef, this.score, this.remark), {
      wait: '正在提交信息...',
      fail: () => Toast.make('提交异常，请稍候再试！', 1500).show(),
      ifLeft: thanks,
    });
    // The view stays open after sending, with the rating still in the form.
    if (sent) Toast.make(thanks, 3000).show();
  }

  /**
   * The rating is stored before the outlet is asked for, so the first drawing of the form already
   * shows it. An order without a rating starts with 0 stars and no text. If the first request
   * brings no answer, the second is not made.
   */
  private async query() {
    const { orderRef, outletCode } = this.order!;
    const rating = await ask(MyRPC.hljs().getHljsComment(orderRef));
    if (!rating) return;
    this.score = rating.value?.score ?? 0;
    this.remark = rating.value?.comment ?? '';
    return ask(MyRPC.hljs().getAInstallPoint(outletCode).then(present));
  }
}
