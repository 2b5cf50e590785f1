import { shell } from '../../../platform/shell';
import { PayType, payWay } from '../../../shared/model/pay/MobilePayRequest';
import type { MobilePayResponse } from '../../../shared/model/pay/MobilePayResponse';
import { MobilePayResultRequest } from '../../../shared/model/pay/MobilePayResultRequest';
import { type MobilePayResultResponse, OrderStatus } from '../../../shared/model/pay/MobilePayResultResponse';
import type { UUser } from '../../../shared/model/UUser';
import { MoneyUtil } from '../../../shared/util/MoneyUtil';
import { ask, quietly } from '../../core/calls';
import { LoginEvent } from '../../core/events';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyNativeProxy, type PayListener } from '../../core/MyNativeProxy';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { MyShellEventManager } from '../../core/MyShellEventManager';
import { Dialog } from '../../core/ui/dialog/MessageDialog';
import { present } from '../../core/util/present';
import type { PayConfirmRequest } from '../params';
import { HandedOrder, handedOrders } from './HandedOrder';
import { tellPaid } from './tellPaid';

/** The phone says how a payment ended a little before the bank knows. */
const bankDelay = 400;
const retryTime = 30_000;
/** What is open now will hardly be settled sooner. */
const restTime = 5 * 60_000;
/** So long after a resume the phone has said how a payment ended, if it says so at all. */
const wordTime = 1000;

/**
 * One order from the phone's hands to its end: hears the phone, asks the server, and has the user told. The end is told
 * by the result screen while that is shown, else by a notice on whichever screen. An order that a former page has left
 * open goes on as soon as its user is logged in.
 */
export class Payment implements PayListener {
  /** What the server says of the end. */
  result: MobilePayResultResponse | null = null;
  query: 'running' | 'failed' | null = null;
  private lastAnswer = 0;
  private readonly order: HandedOrder;
  private lastAsked: MobilePayResultRequest | null = null;
  /** Since the server's last answer. So the user waits for the next one, whatever it says. */
  private hasHeardPhone = false;
  /** No screen has shown it yet: there is nothing to ask the server before the phone has said something. */
  private isNew = false;
  private showOnScreen: (() => void) | null = null;

  private constructor(order: HandedOrder) {
    this.order = order;
    payments.set(order, this);
  }

  /**
   * Asks the phone to pay. When the phone can't be reached there is no payment, and nothing was paid. Gives false when
   * the phone has no room to remember the order, and so isn't even asked.
   */
  static start({ purchase, request }: PayConfirmRequest, response: MobilePayResponse): boolean {
    const { orderNo, orderTime, tradeNo } = response;
    // The token starts one payment. It must not be written down with the response, which may outlast the page.
    response.tradeNo = null;
    const { bizName, payType } = request;
    const channel = PayType.fromCode(payType);
    if (!tradeNo || !channel || payWay(channel) !== PayType.手机_银联 || !MyNativeProxy.isKavruPhone()) return true;
    const userId = MySession.getUserId(true);
    const order = HandedOrder.begin(purchase, { userId, bizName, orderNo, orderTime, payType });
    if (!order) return false;
    if (MyNativeProxy.pay(tradeNo)) new Payment(order).isNew = true;
    else order.forget();
    listenToPhone();
    return true;
  }

  /** The phone has been asked to pay this already, in this page or an earlier one. */
  static find({ orderNo, orderTime }: MobilePayResponse): Payment | undefined {
    const order = handedOrders().find(({ info }) => info.orderNo === orderNo && info.orderTime === orderTime);
    return order && Payment.of(order);
  }

  static of(order: HandedOrder): Payment {
    return payments.get(order) ?? new Payment(order);
  }

  get outcome(): string | null {
    return this.order.info.outcome;
  }

  /** A screen shows the payment from now on, at every change. Gives what ends that. */
  showOn(show: () => void): () => void {
    this.showOnScreen = show;
    // What this page knows already is on the screen at once: it needs no notice when the user leaves before the answer.
    if (this.result) this.order.markTold();
    if (untold.delete(this)) showNotice();
    if (this.isNew) show();
    else this.askServer();
    this.isNew = false;
    return () => {
      if (this.showOnScreen === show) this.showOnScreen = null;
    };
  }

  onPayCallback(outcome: string): void {
    if (!this.order.hearPhone(outcome)) return;
    this.hasHeardPhone = true;
    // Whatever the server has said before, or is saying, is old now, also for a user who is back only later.
    this.lastAnswer = 0;
    this.lastAsked = this.query = null;
    // The open notice still tells the phone's earlier word, which may have been the opposite.
    if (untold.has(this)) showNotice();
    setTimeout(() => {
      // The end may be known by now: a screen that opens asks at once.
      if (this.result?.orderStatus !== OrderStatus.STATUS_SUCCEED.code) this.askServer();
    }, bankDelay);
  }

  async askServer(): Promise<void> {
    const { outcome, orderNo, orderTime, payType, userId } = this.order.info;
    // Another user of the phone must not hear of this payment. It goes on when its own user is back.
    if (userId !== MySession.getUserId(true)) return;
    const asked = new MobilePayResultRequest({ callbackResult: outcome, orderNo, orderTime, payType });
    this.lastAsked = asked;
    // Only the last question knows all that the phone has said.
    const isLast = () => this.lastAsked === asked;
    this.query = 'running';
    this.showOnScreen?.();
    const keep = (result: MobilePayResultResponse) => isLast() && this.hearServer(result);
    const call = MyRPC.mobilepay().getPayResult(asked).then(present);
    // Only the result screen tells of a failure.
    await (this.showOnScreen ? ask(call, { keep }) : quietly(call, keep));
    // `hearServer` has ended the query when there was an answer.
    if (!isLast() || !this.query) return;
    // The result screen offers another try: the money may be gone, and a user who can't ask would pay again.
    this.query = 'failed';
    this.lastAnswer = 0;
    this.showOnScreen?.();
    if (outcome !== null) this.askLater();
  }

  /** On the result screen the user can ask again. For a user who has left it, the app does. */
  private askLater(): void {
    setTimeout(() => {
      if (this.query !== 'failed') return;
      if (this.showOnScreen) this.askLater();
      else this.askServer();
    }, retryTime);
  }

  private hearServer(result: MobilePayResultResponse): void {
    this.query = null;
    this.lastAnswer = Date.now();
    if (this.order.hearServer(result)) {
      this.result = result;
      if (result.orderStatus === OrderStatus.STATUS_SUCCEED.code) tellPaid();
    }
    if (this.showOnScreen) {
      this.showOnScreen();
      this.order.markTold();
    } else if (this.isNews) {
      untold.add(this);
      showNotice();
    } else {
      this.order.markTold();
    }
    this.hasHeardPhone = false;
  }

  /**
   * Whether the result is news to the user. Right after the phone's word any result is; later on nobody needs to hear
   * that nothing has happened, or that the end isn't known yet.
   */
  private get isNews(): boolean {
    const { result, order, hasHeardPhone } = this;
    if (!result || order.info.isTold) return false;
    return hasHeardPhone || (result.orderStatus !== OrderStatus.STATUS_INITIAL.code && order.state !== 'open');
  }

  /** Asks again if there may be something new, as there is when the user `isBack` and the phone has said nothing. */
  goOn(isBack: boolean): void {
    const isRested = Date.now() - this.lastAnswer > restTime;
    if (this.query !== 'running' && (isRested || (isBack && this.outcome === null))) this.askServer();
  }

  /** How it ended, for whoever doesn't see its screen. */
  get notice(): string {
    const { amount = null } = this.result ?? {};
    const money = amount === null ? '' : ` ${MoneyUtil.formatFenAsYuan(amount)}元`;
    return `${this.order.info.bizName}${money}\n${this.result?.resultText(this.outcome)}`;
  }

  markTold(): void {
    this.order.markTold();
  }

  /** When another user has logged in, the payment's own user hears of the end later, when back. */
  tellLater({ userId }: UUser): void {
    if (this.order.info.userId === userId) return;
    untold.delete(this);
    this.lastAnswer = 0;
  }
}

const payments = new WeakMap<HandedOrder, Payment>();
const untold = new Set<Payment>();
/** Not the app's usual dialog: a new screen closes that one, and this has to be read. */
let noticeDialog: Dialog | undefined;

/** Tells of what is untold, if there is any left. */
function showNotice(): void {
  noticeDialog ??= new Dialog().setHideListener(() => {
    for (const payment of untold) payment.markTold();
    untold.clear();
  });
  if (!untold.size) noticeDialog.hide();
  else noticeDialog.show('', [...untold].map(({ notice }) => notice).join('\n\n')).setButtons(true, false);
}

/** Asks for what the user hasn't been told yet: after a reload, and when the phone is back from a pause or offline. */
function goOn(isBack = false): void {
  const { loginUser } = MySession;
  if (!loginUser) return;
  for (const order of handedOrders()) {
    const { userId, isTold } = order.info;
    if (userId === loginUser.userId && !isTold) Payment.of(order).goOn(isBack);
  }
}

/** All that the phone says is about the last order that it got, also when a former page has handed it over. */
function listenToPhone(): void {
  const last = handedOrders().at(-1);
  if (last) MyNativeProxy.setPayListener(Payment.of(last));
}

listenToPhone();
clientFactory.eventBus.addHandler(LoginEvent, ({ user }) => {
  if (user) for (const payment of [...untold]) payment.tellLater(user);
  if (noticeDialog?.isShown && !untold.size) noticeDialog.hide();
  goOn();
});
MyShellEventManager.addNetworkListener({ onOnline: goOn });
shell.listen('resume', () => setTimeout(goOn, wordTime, true));
goOn();
