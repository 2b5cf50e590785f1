/*
 * Shows what is about to be paid into a toll account and places the order. The payment comes from
 * a parameter; a top-up lets the user type the amount, while the other kinds have theirs worked
 * out from the account or the bills. When another payment ends, `refresh` fetches the account
 * again, keeps what is still owed and stores the new state in the parameter. `pay` wants a login
 * and a card before it looks at the amount. Leaving drops the parameter and returns to the balance
 * screen.
 */
import './SetupEtcPayView.css';
import { html, nothing } from 'lit-html';
import { EtcPayType } from '../../shared/_enum/EtcPayType';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, stopWaiting } from '../core/calls';
import { PaidEvent } from '../core/events';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { loadBankCards } from '../core/session/ownLists';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { formNote } from '../core/ui/form/formNote';
import { MNumberTextBox } from '../core/ui/form/MNumberTextBox';
import { mButton } from '../core/ui/form/mButton';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { icon } from '../core/ui/icons';
import { detailCard } from '../core/ui/list/detailCard';
import { PhoneView } from '../core/ui/view/PhoneView';
import { payRow } from '../pay/common/payRow';
import { placeOrder } from '../pay/common/placeOrder';
import { EtcPlace } from '../places';
import { balanceLines, readTopUp, totalOf, yuan } from './amounts';
import { payingCardRow, requireCardNo } from './common/payingCard';
import { etcOrder } from './etcOrder';
import { etcPayPanel } from './etcPayPanel';
import { type EtcPayment, etcPaymentParam } from './params';
import { topInfoPanel } from './topInfoPanel';

const { 定额票缴纳, 按次缴纳预存, 购买年优惠票 } = EtcPayType;
/**
 * A taxi's bills have no label here, so `pay` counts no tap for them.
 */
const nextLabels = new Map([
  [按次缴纳预存.code, 'ETC查询缴纳-查询缴纳-按次缴纳(预存)-下一步-(37)'],
  [购买年优惠票.code, 'ETC查询缴纳-查询缴纳-购买年优惠票-下一步-(39)'],
]);

/** A top-up, the yearly ticket or a taxi's bills before their payment. */
export class SetupEtcPayView extends PhoneView {
  /**
   * When the parameter is missing, the callback leaves the screen; the other methods still have to
   * cope with having no payment.
   */
  private payment = this.requiredParam(etcPaymentParam, () => this.leave());
  /**
   * Needs setting only once, as `refresh` replaces the payment but keeps its kind.
   */
  private readonly isTopUp = this.payment?.kind === 按次缴纳预存.code;
  private readonly amountBox = new MNumberTextBox({ title: '预存金额', placeholder: '预存金额不能少于200元' });

  override getTitle() {
    return this.isTopUp ? '按次缴纳(预存)' : (EtcPayType.fromCode(this.payment?.kind)?.name ?? '');
  }

  override init(): void {
    this.setBackText('查询缴纳');
    this.amountBox.setText(this.payment?.typedAmount ?? '');
    super.init();
    this.takeBack(() => this.leave());
  }

  override onLoad(): void {
    super.onLoad();
    this.drawAfter(loadBankCards);
    this.on(PaidEvent, () => this.refresh());
    // The mark is part of the stored payment, so a view that is opened later refreshes too,
    // without having heard the event.
    if (this.payment?.isOutdated) this.refresh();
  }

  protected override fileInput(): void {
    // Kept in the payment itself, from which `init` fills the box; the copy made in `refresh`
    // carries it along.
    if (this.payment) this.payment.typedAmount = this.amountBox.getText();
  }

  protected override content() {
    const { payment, isTopUp } = this;
    if (!payment) return nothing;
    const { account } = payment;
    return html`${topInfoPanel(account.plateNo, account.ownerName, MySession.getCurrentCity())}
      ${isTopUp ? detailCard(balanceLines(account)) : nothing}
      <div class="card etcPay_form">
        ${isTopUp ? widgetListItem(this.amountBox) : amountDue(payment)} ${payingCardRow()}
      </div>
      ${formNote('提示:如果未安装银联手机支付时系统将自动安装')}
      ${mButton('下一步', () => this.pay(payment.kind))}`;
  }

  /** An earlier payment has ended: the balance has changed, and with it what is owed. */
  private async refresh(): Promise<void> {
    const { payment, isTopUp } = this;
    const { currentVehicle } = MySession.loginUser ?? {};
    if (!payment || !currentVehicle) return;
    if (!isTopUp) {
      // An order on its way, or the question before it, still has the old price.
      stopWaiting();
      MessageDialog.hide();
    }
    const { hphm, hpzl, clsbdh } = currentVehicle;
    // A top-up doesn't depend on the old balance, so it is refreshed without a wait and without a
    // failure handler of its own. The other kinds have no valid price until the answer comes, and
    // a failure leaves the screen.
    const fail = isTopUp ? undefined : () => this.leave();
    const query = MyRPC.etc().queryVsEtcInfo(hphm, hpzl, clsbdh);
    const found = await ask(query, { wait: !isTopUp, about: this, fail });
    const { summary: account = null, detail = null } = found?.value ?? {};
    // Also ends here when no account came back. A different account must not take the place of the
    // one being paid into.
    if (account?.userNo !== payment.account.userNo) return;
    // The earlier payment was one for the ticket itself.
    if (payment.kind === 购买年优惠票.code && !account.yearlyTicketAllowed) return this.leave();
    const owed = detail?.bills ?? [];
    // Keeps the chosen years in their order but takes the bills as they are now. With 2021 and
    // 2022 chosen and only 2022 still owed, one bill remains.
    const bills = payment.bills.flatMap(({ year }) => owed.filter((bill) => bill.year === year));
    this.payment = { ...payment, account, bills, isOutdated: false };
    this.putParam(etcPaymentParam, this.payment);
    this.draw();
  }

  private async pay(kind: number): Promise<void> {
    const label = nextLabels.get(kind);
    if (label) AnalyticsUtil.trackEventChecked('ETC查询缴纳', '点击', label);
    const cardNo = this.checkLogin() && (await requireCardNo());
    // Read only after the wait for the card, since a refresh may have replaced the payment in the
    // meantime.
    const { payment } = this;
    if (!cardNo || !payment) return;
    // What a ticket or a bill costs isn't known.
    if (payment.isOutdated && !this.isTopUp) return this.leave();
    // A text is the reason why the typed amount is refused, a number is the amount to pay; the
    // type tells them apart below.
    const amount = this.isTopUp ? readTopUp(this.amountBox.getText()) : fenDue(payment);
    if (typeof amount === 'string') {
      this.amountBox.setText('');
      Dialogs.alert('', amount);
    } else if (amount < 1) {
      Dialogs.alert('系统提示', '没有需要缴纳的金额');
    } else {
      placeOrder(etcOrder(payment, amount, cardNo), new EtcPlace('SetupEtcPaySuccessdView'));
    }
  }

  private leave(): void {
    this.clientFactory.removeParams(etcPaymentParam);
    this.clientFactory.goBackTo(new EtcPlace('SetupQueryContributeView'));
  }
}

/** A balance may be larger than the yearly ticket. */
const fenDue = ({ account, kind, bills }: EtcPayment) =>
  Math.max(0, kind === 定额票缴纳.code ? totalOf(bills) : account.amountToPay());

/** The amount, which unfolds to what it is made of. */
function amountDue(payment: EtcPayment) {
  const { account, kind, bills } = payment;
  // A taxi's amount unfolds to its bills, the yearly ticket's to the balance lines and the price
  // of the ticket.
  const parts =
    kind === 定额票缴纳.code
      ? bills.map((bill) => etcPayPanel(bill))
      : [...balanceLines(account), ['年优惠票', yuan(account.amountA)]].map(([label, value]) => payRow(label, value));
  return html`<details class="etcPay_amount">
    <summary><span>缴费金额</span><output>${yuan(fenDue(payment))}</output>${icon.chevronDown}</summary>
    <div>${parts}</div>
  </details>`;
}
