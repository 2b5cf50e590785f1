/*
 * Shows one order's result and keeps it current while the payment runs. The confirmation and the
 * response are joined into an order at init; on load the pay type decides whether there is a
 * payment to follow. A followed Payment calls back at every change, which copies its result here
 * and redraws. Subclasses say where back leads and may add work for a paid order.
 */
import './PayResultView.css';
import { html, nothing } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { type MobilePayRequest, PayType, payWay } from '../../../shared/model/pay/MobilePayRequest';
import type { MobilePayResponse } from '../../../shared/model/pay/MobilePayResponse';
import {
  cancelledText,
  MobilePayResultResponse,
  OrderStatus,
  unconfirmedText,
} from '../../../shared/model/pay/MobilePayResultResponse';
import { DateUtil } from '../../../shared/util/DateUtil';
import { MoneyUtil } from '../../../shared/util/MoneyUtil';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { PayDoneEvent } from '../../core/events';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { SettingView } from '../../core/ui/dialog/SettingView';
import { SharePopPanel } from '../../core/ui/dialog/SharePopPanel';
import { detailCard } from '../../core/ui/list/detailCard';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { HomePlace } from '../../places';
import { icon } from '../icons';
import { type PayConfirmRequest, payConfirmParam, payResponseParam } from '../params';
import { Payment } from './Payment';

/**
 * Exists only when both halves were among the parameters; otherwise the view stays empty and
 * leaves.
 */
interface Order extends PayConfirmRequest {
  readonly response: MobilePayResponse;
}

/**
 * In characters. The text for a full phone has 15 and so gets the class "long"; "尚未完成交易" has 6 and
 * doesn't.
 */
const shortText = 14;

const { STATUS_INITIAL, STATUS_SUCCEED, STATUS_FAILED, REVERSAL_NEED, STATUS_REFUND } = OrderStatus;
const { appName, mianfenPayCode } = MobileConstants_;

/** Shows how a payment goes. Where the user goes from here is for the feature's own screen to say. */
export abstract class PayResultView extends PhoneView {
  protected override swipeBack = false;
  protected readonly paidText: string = STATUS_SUCCEED.text;
  protected readonly canShare: boolean = true;
  /**
   * Null until there is an answer. For an order that the phone never got, showUnpaid makes one up.
   */
  protected result: MobilePayResultResponse | null = null;
  private order: Order | null = null;
  private payment: Payment | undefined;

  override getTitle() {
    return '交易记录';
  }

  override init(): void {
    const confirmation = this.param(payConfirmParam);
    const response = this.param(payResponseParam);
    if (confirmation && response) this.order = { ...confirmation, response };
    super.init();
    // One step back is the form, where the same thing could be paid again.
    this.takeBack(() => this.leave());
  }

  override onLoad(): void {
    super.onLoad();
    if (this.order) this.showPayment(this.order);
    else this.afterSlide(() => this.leaveWithoutOrder());
  }

  /** Where back leads. */
  protected abstract leave(): void;

  /** The money has been taken, the business is done, and the user is still here. */
  protected onPaid(_request: MobilePayRequest): void {}

  protected override content() {
    const { order, result } = this;
    if (!order) return nothing;
    // Nothing is paid for such an order, so its title, picture and lines don't wait for a result.
    const isSettled = order.request.payType === PayType.手机_全国零元支付.code;
    const text = isSettled ? '解档成功' : this.resultText();
    // The retry button goes away by itself: askServer sets the query to running and redraws, so a
    // second tap can't send the question twice.
    return html`<div class="payResult" role="status">
        <img src="images/state/${isSettled ? 'success' : pictureOf(result, this.outcome)}.svg" width="104" height="104" alt="" />
        <h2 class=${text.length > shortText ? 'long' : ''}>${text}</h2>
        ${this.payment?.query === 'failed' ? secondary('重试', () => this.payment?.askServer()) : nothing}
        ${order.isPhoneFull ? secondary('清空缓存', () => SettingView.offerToClear()) : nothing}
      </div>
      ${detailCard(isSettled ? this.settledLines(order) : orderLines(order, result), '支付详情')}`;
  }

  /**
   * Null both without a payment and while the phone has said nothing.
   */
  private get outcome(): string | null {
    return this.payment?.outcome ?? null;
  }

  private resultText(): string {
    const { result, payment } = this;
    // Has to come before the result: showUnpaid may have set one, whose text wouldn't give the
    // reason.
    if (this.order?.isPhoneFull) return '手机存储空间已满，未发起支付。';
    if (!result && payment?.query === 'failed') return isCancelled(this.outcome) ? cancelledText : unconfirmedText;
    // A new payment starts without a query and reads "尚未完成交易". After the phone's word the server
    // is asked, and the text changes to the running query until a result is there.
    if (!result) return payment?.query ? '支付结果查询中...' : '尚未完成交易';
    return result.orderStatus === STATUS_SUCCEED.code ? this.paidText : result.resultText(this.outcome);
  }

  /** Violations name their amount in two ways, and not all have a licence. */
  private settledLines({ lines, request }: Order): [string, string][] {
    // With this product code the points read 0, whatever the confirmation says.
    const isStudy = request.productCode === mianfenPayCode;
    return [
      ['车牌号码', lines.get('车牌号码') ?? '-'],
      ['驾驶证号', lines.get('驾驶证号') ?? '-'],
      ['扣分', isStudy ? '0分' : (lines.get('扣分分值') ?? '-')],
      ['交易金额', lines.get('罚款金额') ?? lines.get('违法金额') ?? '-'],
    ];
  }

  private showPayment(order: Order): void {
    const channel = PayType.fromCode(order.request.payType);
    if (!channel) {
      Dialogs.alert('系统提示', '暂不支持该支付类型', () => this.clientFactory.goBack());
    } else if (payWay(channel) === PayType.手机_银联) {
      // Looks among the orders stored on the phone, so a payment is found again after a reload,
      // too.
      const payment = Payment.find(order.response);
      if (payment) this.follow(payment, order.request);
      else if (MyNativeProxy.isKavruPhone()) this.showUnpaid(order);
      else Dialogs.offerClientApp();
    }
  }

  /** The phone didn't get the order: for the user that is the same as having paid nothing. */
  private showUnpaid({ response }: Order): void {
    // The order number is passed on because orderLines reads it from the result as soon as there
    // is one.
    this.result = new MobilePayResultResponse({ orderStatus: STATUS_INITIAL.code, orderId: response.orderNo });
    this.draw();
  }

  private follow(payment: Payment, request: MobilePayRequest): void {
    // Set before showOn, which may call show at once: drawing reads the query and the outcome from
    // here.
    this.payment = payment;
    const show = () => {
      const { result, query } = payment;
      // Compared before the next line overwrites the old result. A redraw with the same result
      // must not run showPaid again, and a result from before counts as new only when no query is
      // running: reopening a paid order shows the old success first, and showPaid waits for the
      // fresh answer.
      const isNew = !query && result !== this.result;
      this.result = result;
      this.draw();
      if (isNew && result?.orderStatus === STATUS_SUCCEED.code) this.showPaid(request);
    };
    // Without this the payment would go on calling a closed screen, and would mark its end as told
    // instead of showing a notice.
    this.atEnd(payment.showOn(show));
  }

  private showPaid(request: MobilePayRequest): void {
    if (this.canShare) {
      this.setHeaderRightWidget(html`<button aria-label="分享" @click=${share}>${icon.share}</button>`);
    }
    this.onPaid(request);
  }

  private leaveWithoutOrder(): void {
    // One may be there without the other. Clearing both keeps a leftover from being joined to half
    // of a later order.
    this.putParam(payConfirmParam, null);
    this.putParam(payResponseParam, null);
    // With nobody registered for the event nothing would move the user on, hence the home screen.
    if (PayDoneEvent.isRegistered) this.clientFactory.eventBus.fire(new PayDoneEvent());
    else this.goTo(new HomePlace());
  }
}

const secondary = (text: string, onTap: () => void) => html`<button class="secondary" @click=${onTap}>${text}</button>`;

function orderLines({ request, response }: Order, result: MobilePayResultResponse | null): [string, string][] {
  // Amount and time are known only from the result. The amount is compared with null, so that 0
  // fen still shows as an amount and not as a dash.
  const { amount = null, tradeTime = null } = result ?? {};
  return [
    ['业务名称', request.bizName || '-'],
    ['支付订单号', (result ? result.orderId : response.orderNo) || '-'],
    ['系统参考号', result?.sysRefNo || '-'],
    ['交易时间', tradeTime ? DateUtil.format('yyyy年MM月dd日 HH:mm:ss', tradeTime) : '-'],
    ['交易金额', amount === null ? '-' : `${MoneyUtil.formatFenAsYuan(amount)}元`],
  ];
}

/**
 * The phone's word counts in any case, "Cancel" like "cancel"; null is no cancellation.
 */
const isCancelled = (outcome: string | null) => outcome?.toLowerCase() === 'cancel';

function pictureOf(result: MobilePayResultResponse | null, outcome: string | null) {
  switch (result?.orderStatus) {
    case STATUS_SUCCEED.code:
      return 'success';
    case STATUS_FAILED.code:
    case REVERSAL_NEED.code:
    case STATUS_REFUND.code:
      return 'failed';
    case STATUS_INITIAL.code:
      // An order still open at the server is judged by the phone's word: a denial shows
      // "no-order", anything that may mean money stays "pending". The result can't be null here,
      // since without one no case matches.
      return result!.isUnpaid(outcome) ? 'no-order' : 'pending';
    default:
      return 'pending';
  }
}

function share(): void {
  AnalyticsUtil.trackEventChecked('车辆违章', '点击', '车辆违法-办理成功后的交易结果页面-分享-(23)');
  const linkUrl = SharePopPanel.appAddress();
  const text = `我用${appName}APP办理了一笔交通罚款，即时解档还不收手续费，妈妈再也不用担心我去交管大厅排队了。${linkUrl}`;
  SharePopPanel.show({ text, linkUrl });
}
