/*
 * Fetches the toll account of the user's current vehicle and offers the ways to pay into it.
 * `query` runs on loading and again when a payment has ended; it ends with an account or with a
 * panel in `noAccount` that gives the reason. `content` and `footer` draw from that state: a taxi
 * gets its yearly bills, another vehicle its balance and two buttons. Every way of paying goes
 * through `pay`, which leaves the account, the kind and the bills in a parameter for the next
 * view.
 */
import './SetupQueryContributeView.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { EtcCarType } from '../../shared/_enum/EtcCarType';
import { EtcPayType } from '../../shared/_enum/EtcPayType';
import type { EtcBill } from '../../shared/model/EtcBill';
import type { EtcSummary } from '../../shared/model/EtcSummary';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { PaidEvent } from '../core/events';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { footBar } from '../core/ui/view/footBar';
import { PhoneView } from '../core/ui/view/PhoneView';
import { waitingPanel } from '../core/ui/view/waitingPanel';
import { EtcPlace, UserPlace } from '../places';
import { noBillsText, totalOf, yuan } from './amounts';
import { etcInfoPanel } from './etcInfoPanel';
import { etcPayPanel } from './etcPayPanel';
import { etcPaymentParam } from './params';
import { topInfoPanel } from './topInfoPanel';

const { 定额票缴纳, 按次缴纳预存, 购买年优惠票 } = EtcPayType;
const failedText = '查询失败，请重试。';

const isTaxi = ({ cardType }: EtcSummary) => cardType === EtcCarType.T类车.code;

/** The toll account of the user's vehicle, and the ways to pay into it. */
export class SetupQueryContributeView extends PhoneView {
  private account: EtcSummary | null = null;
  /** A taxi's, the oldest first. */
  private bills: readonly EtcBill[] = [];
  /**
   * The newest request; `query` compares its own with it to drop an answer that has been
   * overtaken.
   */
  private latest: Promise<unknown> | undefined;
  /** Says why there is no account. */
  private noAccount: TemplateResult | null = null;

  override getTitle() {
    return '查询缴纳';
  }

  override init(): void {
    this.setBackText('ETC');
    super.init();
    this.takeBack(() => this.clientFactory.goBackTo(new EtcPlace('SetupEtcServiceView')));
  }

  override onLoad(): void {
    super.onLoad();
    this.on(PaidEvent, () => this.query());
    if (MySession.loginUser) this.query();
    else this.goToAfterLoading(new UserPlace('SetupLoginView'));
  }

  protected override content() {
    const { account } = this;
    // With neither an account nor a reason, the answer is still awaited.
    if (!account) return this.noAccount ?? waitingPanel;
    if (isTaxi(account) && !this.bills.length) return noDataWidget(noBillsText, 'good-news');
    return html`${topInfoPanel(account.plateNo, account.ownerName, MySession.getCurrentCity())}
      ${isTaxi(account) ? this.bills.map((bill) => this.billCard(bill)) : etcInfoPanel(account, account.cardType)}`;
  }

  protected override footer() {
    const { account } = this;
    // Nothing can be paid without an account, so the bar is also gone while a query runs.
    if (!account) return nothing;
    return footBar(
      html`<div class="queryContribute_bar">${isTaxi(account) ? this.taxiBar() : this.carBar(account)}</div>`,
    );
  }

  /** Years are paid in their order. */
  private billCard(bill: EtcBill) {
    const pay = () => this.pay(定额票缴纳.code, [bill]);
    // Only the first bill can be paid, which is the oldest after the sorting in `query`. With 2021
    // and 2022 owed, the button for 2022 stays disabled until 2021 is off the list.
    const button = html`<button class="secondary" ?disabled=${bill !== this.bills[0]} @click=${pay}>缴纳</button>`;
    return html`<div class="card">${etcPayPanel(bill, button)}</div>`;
  }

  private taxiBar() {
    const { bills } = this;
    // Without bills the button only looks idle and still takes the tap, so that the alert can say
    // why nothing happens.
    const payAll = () => {
      countTap('一次性缴纳-(13)');
      if (bills.length) this.pay(定额票缴纳.code, bills);
      else Dialogs.alert('系统提示', noBillsText);
    };
    return html`<p>合计：<b>${bills.length ? yuan(totalOf(bills)) : ''}</b></p>
      <button class="primary all ${bills.length ? '' : 'idle'}" @click=${payAll}>一次性缴纳</button>`;
  }

  private carBar({ perUseAllowed, yearlyTicketAllowed }: EtcSummary) {
    const topUp = () => {
      countTap('按次缴纳(预存)-(36)');
      this.pay(按次缴纳预存.code);
    };
    const buyTicket = () => {
      countTap('购买年优惠票-(38)');
      this.pay(购买年优惠票.code);
    };
    return html`<button class="primary" ?disabled=${!perUseAllowed} @click=${topUp}>按次缴纳(预存)</button>
      <button class="secondary" ?disabled=${!yearlyTicketAllowed} @click=${buyTicket}>购买年优惠票</button>`;
  }

  private pay(kind: number, bills: readonly EtcBill[] = []): void {
    // The account is there, as the buttons that lead here are drawn only with one.
    this.putParam(etcPaymentParam, { account: this.account!, kind, bills });
    this.goTo(new EtcPlace('SetupEtcPayView'));
  }

  private async query(): Promise<void> {
    if (!this.checkLogin()) return;
    const vehicle = MySession.loginUser!.currentVehicle;
    if (!vehicle) return this.showNoAccount(noDataWidget('您还没登记车辆！'));
    const { hphm, hpzl, clsbdh } = vehicle;
    // After a payment nothing is sold by the old balance, also when the new one doesn't come.
    this.account = this.noAccount = null;
    this.draw();
    const query = MyRPC.etc().queryVsEtcInfo(hphm, hpzl, clsbdh);
    this.latest = query;
    const found = await ask(query, { wait: true, about: this, fail: (failure) => this.onFailure(failure) });
    // Another query was started during the wait. Its answer decides, and this older one must not
    // overwrite it.
    if (this.latest !== query) return;
    // An ended login doesn't come to `onFailure`.
    if (!found) return this.showNoAccount(this.noAccount ?? this.retryPanel());
    // An answer without an account isn't a failure; it ends in the panel that names the plate.
    this.account = found.value?.summary ?? null;
    // Sorted in a copy, because `sort` changes its array. The order matters beyond the display, as
    // `billCard` lets only the first bill be paid.
    this.bills = [...(found.value?.detail?.bills ?? [])].sort((a, b) => Number(a.year) - Number(b.year));
    const city = MySession.getCurrentCity() ?? '';
    if (this.account) this.draw();
    else this.showNoAccount(noDataWidget(`${city}ETC系统未查询到车辆${hphm}的信息`, 'not-found'));
  }

  /**
   * Sets the reason that `query` then finds in `noAccount` and keeps. A `WebTransException` shows
   * its own message, or the general text if that is empty; other failures get an alert and a panel
   * for another try.
   */
  private onFailure(failure: unknown): void {
    if (failure instanceof WebTransException) {
      this.showNoAccount(noDataWidget(failure.message || failedText, 'not-found'));
    } else {
      this.showNoAccount(this.retryPanel());
      Dialogs.alert('系统提示', failedText);
    }
  }

  private retryPanel(): TemplateResult {
    return noDataWidget('查询失败', 'error', () => this.query());
  }

  private showNoAccount(reason: TemplateResult): void {
    this.noAccount = reason;
    this.draw();
  }
}

/**
 * Callers give only the last part of the label, such as "一次性缴纳-(13)"; the part they share is put
 * in front here.
 */
const countTap = (label: string) =>
  AnalyticsUtil.trackEventChecked('ETC查询缴纳', '点击', `ETC查询缴纳-查询缴纳-${label}`);
