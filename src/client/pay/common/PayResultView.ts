import './PayResultView.css';
import { html, nothing } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { PanelType } from '../../../shared/_enum/PanelType';
import { type MobilePayRequest, PayType, payWay } from '../../../shared/model/pay/MobilePayRequest';
import type { MobilePayResponse } from '../../../shared/model/pay/MobilePayResponse';
import { MobilePayResultRequest } from '../../../shared/model/pay/MobilePayResultRequest';
import {
  type MobilePayResultResponse,
  OrderStatus,
  unconfirmedText,
} from '../../../shared/model/pay/MobilePayResultResponse';
import { DateUtil } from '../../../shared/util/DateUtil';
import { MoneyUtil } from '../../../shared/util/MoneyUtil';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { ask, quietly } from '../../core/calls';
import { PayDoneEvent } from '../../core/events';
import { MyNativeProxy, type PayListener } from '../../core/MyNativeProxy';
import { MyRPC } from '../../core/MyRPC';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { SharePopPanel } from '../../core/ui/dialog/SharePopPanel';
import { detailCard } from '../../core/ui/list/detailCard';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { present } from '../../core/util/present';
import { HomePlace } from '../../places';
import { panelTypeParam } from '../../violations/params';
import { icon } from '../icons';
import { type PayConfirmRequest, payConfirmParam, payResponseParam } from '../params';
import { HandedOrder } from './HandedOrder';

interface Order extends PayConfirmRequest {
  readonly response: MobilePayResponse;
}

/** The phone says how a payment ended a little before the bank knows. */
const bankDelay = 400;
const shortText = 14;

const { STATUS_INITIAL, STATUS_SUCCEED, STATUS_FAILED, REVERSAL_NEED, STATUS_REFUND } = OrderStatus;
const { appName } = MobileConstants_;

/** Orders that the phone has been asked to pay: a screen that opens again must not ask for the same money. */
const begun = new WeakMap<MobilePayResponse, HandedOrder>();

/**
 * Sees a payment through: gives the order to the phone, waits for its word, asks the server once how the
 * order stands, and shows that. Where the user goes from here is for the feature's own screen to say.
 */
export abstract class PayResultView extends PhoneView implements PayListener {
  protected readonly paidText: string = STATUS_SUCCEED.text;
  protected readonly canShare: boolean = true;
  protected result: MobilePayResultResponse | null = null;
  private order: Order | null = null;
  private handed: HandedOrder | undefined;
  private query: 'running' | 'failed' | null = null;

  override getTitle() {
    return '交易记录';
  }

  override init(): void {
    const confirmation = this.param(payConfirmParam);
    const response = this.param(payResponseParam);
    if (confirmation && response) this.order = { ...confirmation, response };
    super.init();
    this.onBack(() => this.leave());
    // One step back is the form, where the same thing could be paid again.
    this.backPanel.navigationEnabled = false;
    this.backPanel.addTapHandler(() => this.leave());
  }

  override onLoad(): void {
    super.onLoad();
    if (this.order) this.pay(this.order);
    else this.afterSlide(() => this.leaveWithoutOrder());
  }

  /** Where the back key and the header's button lead. */
  protected abstract leave(): void;

  /** The money has been taken and the business is done. This runs also when the user has left the screen. */
  protected keepPaid(): void {}

  /** After `keepPaid`, if the user is still here. */
  protected onPaid(_request: MobilePayRequest): void {}

  protected override content() {
    const { order, result } = this;
    if (!order) return nothing;
    const isSettled = order.request.payType === PayType.手机_全国零元支付.code;
    const text = isSettled ? '解档成功' : this.resultText();
    return html`<div class="payResult" role="status">
        <img src="images/state/${isSettled ? 'success' : pictureOf(result, this.outcome)}.svg" width="104" height="104" alt="" />
        <h2 class=${text.length > shortText ? 'long' : ''}>${text}</h2>
        ${this.query === 'failed' ? html`<button class="secondary" @click=${() => this.askServer()}>重试</button>` : nothing}
      </div>
      ${detailCard(isSettled ? this.settledLines(order) : orderLines(order, result), '支付详情')}`;
  }

  private get outcome(): string | null {
    return this.handed?.outcome ?? null;
  }

  private resultText(): string {
    const { result } = this;
    if (!result && this.query === 'failed' && isSuccess(this.outcome)) return unconfirmedText;
    if (!result) return this.query ? '支付结果查询中...' : '尚未完成交易';
    return result.orderStatus === STATUS_SUCCEED.code ? this.paidText : result.resultText(this.outcome);
  }

  /** Violations name their amount in two ways, and not all have a licence. */
  private settledLines({ lines }: Order): [string, string][] {
    const isStudy = this.param(panelTypeParam) === PanelType.学习减分.code;
    return [
      ['车牌号码', lines.get('车牌号码') ?? '-'],
      ['驾驶证号', lines.get('驾驶证号') ?? '-'],
      ['扣分', isStudy ? '0分' : (lines.get('扣分分值') ?? '-')],
      ['交易金额', lines.get('罚款金额') ?? lines.get('违法金额') ?? '-'],
    ];
  }

  private pay(order: Order): void {
    const channel = PayType.fromCode(order.request.payType);
    if (!channel) {
      Dialogs.alert('系统提示', '暂不支持该支付类型', () => this.clientFactory.goBack());
    } else if (payWay(channel) === PayType.手机_银联) {
      this.handed = begun.get(order.response);
      if (this.handed) this.askServer();
      else if (MyNativeProxy.isKavruPhone()) this.startPayment(order);
      else Dialogs.offerClientApp();
    }
  }

  private startPayment({ purchase, response }: Order): void {
    this.handed = new HandedOrder(purchase);
    begun.set(response, this.handed);
    MyNativeProxy.addPayListener(this);
    MyNativeProxy.pay(response.tradeNo!);
  }

  onPayCallback(outcome: string): void {
    MyNativeProxy.removePayListener(this);
    this.handed!.hearPhone(outcome);
    // Not tied to the screen: the server has to hear of the outcome also when the user has left.
    setTimeout(() => this.askServer(), bankDelay);
  }

  private async askServer(): Promise<void> {
    const { request, response } = this.order!;
    const { orderNo, orderTime } = response;
    const asked = new MobilePayResultRequest({
      callbackResult: this.outcome,
      orderNo,
      orderTime,
      payType: request.payType,
    });
    this.query = 'running';
    this.draw();
    const call = MyRPC.mobilepay().getPayResult(asked).then(present);
    const keep = (result: MobilePayResultResponse) => {
      this.handed!.hearServer(result);
      if (result.orderStatus === STATUS_SUCCEED.code) this.keepPaid();
    };
    // A question that begins after the user has left is none of the screen that is shown now.
    if (!this.isActive) return void quietly(call, keep);
    const result = (await ask(call, { keep }))?.value;
    // The money may be gone: whoever can't ask again would pay again.
    this.query = result ? null : 'failed';
    if (!result) {
      this.draw();
      return;
    }
    // Without a word from the phone an open order may still be under way.
    if (result.orderStatus !== STATUS_INITIAL.code || this.outcome !== null) this.result = result;
    this.draw();
    if (result.orderStatus !== STATUS_SUCCEED.code) return;
    if (this.canShare) {
      this.setHeaderRightWidget(html`<button aria-label="分享" @click=${share}>${icon.share}</button>`);
    }
    this.onPaid(request);
  }

  private leaveWithoutOrder(): void {
    this.putParam(payConfirmParam, null);
    this.putParam(payResponseParam, null);
    if (PayDoneEvent.isRegistered) this.clientFactory.eventBus.fire(new PayDoneEvent());
    else this.goTo(new HomePlace());
  }
}

function orderLines({ request, response }: Order, result: MobilePayResultResponse | null): [string, string][] {
  const { amount = null, tradeTime = null } = result ?? {};
  return [
    ['业务名称', request.bizName || '-'],
    ['支付订单号', (result ? result.orderId : response.orderNo) || '-'],
    ['系统参考号', result?.sysRefNo || '-'],
    ['交易时间', tradeTime ? DateUtil.format('yyyy年MM月dd日 HH:mm:ss', tradeTime) : '-'],
    ['交易金额', amount === null ? '-' : `${MoneyUtil.formatFenAsYuan(amount)}元`],
  ];
}

const isSuccess = (outcome: string | null) => outcome?.toLowerCase() === 'success';

function pictureOf(result: MobilePayResultResponse | null, outcome: string | null) {
  switch (result?.orderStatus) {
    case STATUS_SUCCEED.code:
      return 'success';
    case STATUS_FAILED.code:
    case REVERSAL_NEED.code:
    case STATUS_REFUND.code:
      return 'failed';
    case STATUS_INITIAL.code:
      return isSuccess(outcome) ? 'pending' : 'no-order';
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
