/*
 * Takes one violation and leads from it to payment or to the written decision. The flag beside the
 * record picks the mode: when set, the screen shows the decision's number and goes on to place the
 * order; when not, it shows the licence's points and goes on to the decision. next drives both: it
 * checks the login, lets acceptedCard settle the card when money is due, and then calls pay,
 * checkCard or openDecision. The card may be missing at first; offerCard adds it once the bank
 * cards are loaded.
 */
import './SetupQueryDriverlicenseView.css';
import { html, nothing } from 'lit-html';
import { isPenalised, type TraffRecord, WflxEnum } from '../../shared/model/TraffRecords';
import { BankCardUtil } from '../../shared/util/BankCardUtil';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, type CallOptions, ignore } from '../core/calls';
import { LoginEvent, PaidEvent } from '../core/events';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { isRealNameVerified } from '../core/session/isRealNameVerified';
import { loadBankCards } from '../core/session/ownLists';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { formNote } from '../core/ui/form/formNote';
import { mButton } from '../core/ui/form/mButton';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { detailCard } from '../core/ui/list/detailCard';
import { FormView } from '../core/ui/view/FormView';
import { StringUtil } from '../core/util/StringUtil';
import { Purchase } from '../pay/common/Purchase';
import { payMethod } from '../pay/common/payMethod';
import { placeFineOrder } from '../pay/common/placeOrder';
import { payConfirmParam } from '../pay/params';
import { PayPlace, TraffPlace } from '../places';
import { maskedLicenceNo } from '../user/common/masked';
import { cardHeading } from './cardHeading';
import { TraffUtil } from './common/TraffUtil';
import { figureHead } from './figureHead';
import { countAction, openServiceGuide } from './handleViolation';
import { icon } from './icons';
import { PayingCard } from './PayingCard';
import {
  type LicenceStatus,
  licenceRequestParam,
  licenceStatusParam,
  punishBookCardParam,
  punishBookLicenceParam,
  punishBookRecordParam,
  surveilDetailParam,
} from './params';

/** What handling a violation costs the licence and its holder, and the card that pays. */
export class SetupQueryDriverlicenseView extends FormView {
  private readonly detail = this.requiredParam(surveilDetailParam);
  private readonly isLicence = this.detail?.[0] ?? false;
  /**
   * The licence's status is required just in the mode that shows its points. In the other it may
   * be missing, hence the optional access further down.
   */
  private readonly status = this.isLicence ? this.param(licenceStatusParam) : this.requiredParam(licenceStatusParam);
  /** None until the user's cards are known. */
  private card = MySession.loginUser?.bankCards ? new PayingCard() : null;

  override getTitle() {
    return this.isLicence ? '输入银行卡信息' : '驾驶证状态查询';
  }

  override onLoad(): void {
    super.onLoad();
    // A failure stays silent here, as the user hasn't asked for anything yet. If the card is still
    // missing at the tap on the button, acceptedCard asks again and waits.
    if (MySession.loginUser && this.detail) this.findCard({ fail: ignore });
    this.on(PaidEvent, () => this.draw());
    // This calls offerCard and not findCard, which would return the card at hand without asking
    // for the new user's cards.
    this.on(LoginEvent, ({ user }) => user && this.offerCard({ fail: ignore }));
  }

  protected override content() {
    if (!this.detail) return nothing;
    const [isLicence, record] = this.detail;
    const amount = record.payAmount();
    const cardRows = html`<section class="card">
        ${cardHeading('BankCard', '支付银行卡')} ${this.card ? widgetListItem(this.card.field) : nothing}
        ${note(html`办理该笔违法需缴纳 <b class="owed">${MoneyUtil.formatFenAsYuan(amount)}</b>元`)}
      </section>
      ${payMethod}`;
    return html`<div class="queryDriverlicense">
      ${isLicence ? detailCard(decisionLines(record)) : nothing}
      ${!isLicence && this.status ? licenceRows(this.status, record) : nothing}
      ${amount ? cardRows : nothing} ${mButton('下一步', () => this.next(record))}
      ${amount && !isLicence ? formNote('提示：缴纳罚款需是驾驶证本人的银行卡\n\u3000\u3000\u3000无需开通网银也能支付') : nothing}
    </div>`;
  }

  /**
   * Gives the card at hand without a request and loads the bank cards when there is none. Null
   * means that this question brought no answer, and next then stops.
   */
  private async findCard(options: CallOptions<unknown>): Promise<PayingCard | null> {
    if (!this.card && !(await this.offerCard(options))) return null;
    return this.card;
  }

  /**
   * Once more when the account has changed: a card may have been deleted. What is typed stays. False when this question
   * has no answer, or was taken back: another one may have brought a card meanwhile.
   */
  private async offerCard(options: CallOptions<unknown>): Promise<boolean> {
    if (!(await ask(loadBankCards(), options))) return false;
    // A card without an input box is replaced, since the list behind it may have changed. One with
    // a box is left alone, so its text survives.
    if (!this.card?.box) {
      this.card = new PayingCard();
      this.draw();
    }
    return true;
  }

  private async next(record: TraffRecord): Promise<void> {
    countAction(this.isLicence, 'Next');
    if (!this.checkLogin()) return;
    // No card is needed when nothing is owed or when the record is of the kind whose fine is zero.
    const needsCard = record.payAmount() > 0 && record.wflx !== WflxEnum.非现场违法事实_罚金为零.code;
    const cardNo = needsCard ? await this.acceptedCard() : '';
    // Null and the empty string differ: null means that the user has to do something first, the
    // empty string that no card is needed and the way goes on.
    if (cardNo === null) return;
    if (cardNo) TraffUtil.saveBankCardNo(cardNo);
    // The order is placed straight away when the decision already exists. Otherwise a card is
    // checked by the server before the decision opens, and without a card the decision opens at
    // once.
    if (this.isLicence && record.wflx !== WflxEnum.非现场违法事实_罚金为零.code) this.pay(record, cardNo);
    else if (cardNo) this.checkCard(record, cardNo);
    else this.openDecision(record, cardNo);
  }

  /** None after the user has been told why the card can't pay. */
  private async acceptedCard(): Promise<string | null> {
    const card = await this.findCard({ wait: true, canBeTakenBack: true });
    if (!card) return null;
    const { box, number } = card;
    // The number is checked for validity when it comes from an input box; without a box it is
    // taken as it is.
    if (box && !BankCardUtil.isValidCardNumber(number)) {
      this.askAgain(box, number ? '请输入正确的银行卡号!' : '请输入银行卡号');
      return null;
    }
    // The registered cards come as one text joined by ~, so 111~222 accepts 222 and turns 333 away
    // to the service guide. The comparison is skipped for an existing decision, for a verified
    // user and when no cards are listed.
    const registered = this.isLicence || isRealNameVerified() ? null : this.status?.registeredCards;
    if (!registered || registered.split('~').includes(number)) return number;
    openServiceGuide();
    return null;
  }

  private async checkCard(record: TraffRecord, cardNo: string): Promise<void> {
    const { jszh = null, dabh = null } = this.param(licenceRequestParam) ?? {};
    const check = MyRPC.traff().doBankCheck(jszh, dabh, cardNo);
    // The next screen doesn't show the card: it has to be the one that stands here.
    const isValid = await ask(check, { wait: '银行卡状态验证中...', canBeTakenBack: true });
    // Three outcomes: an answer of false brings the alert, another answer opens the decision, and
    // no answer at all leaves the user on this screen.
    if (isValid?.value === false) Dialogs.alert('系统提示', '请确认驾驶证是否有效');
    else if (isValid) this.openDecision(record, cardNo);
  }

  private openDecision(record: TraffRecord, cardNo: string): void {
    // The decision screen reads these parameters while it is being built, so they have to be set
    // before goTo.
    this.putParam(punishBookRecordParam, record);
    this.putParam(punishBookLicenceParam, this.status?.licence ?? null);
    this.putParam(punishBookCardParam, cardNo);
    this.goTo(new TraffPlace('SetupPunishBookView'));
  }

  private pay(record: TraffRecord, cardNo: string): void {
    // The order was prepared on an earlier screen, so its purchase is compared with this record by
    // name. A missing order compares as the text undefined and is turned away too.
    const order = this.param(payConfirmParam);
    // Another payment may have taken its place since, and the history has led back here.
    if (String(order?.purchase.names) !== String(Purchase.fine(record).names)) {
      Dialogs.alert('系统提示', '请重新选择要办理的违法记录', () => this.backPanel.goBack());
      return;
    }
    const label = '驾驶证业务_驾驶证信息_违法列表_违法详情_驾驶证状态_支付确认_下一步';
    AnalyticsUtil.trackEventChecked('驾驶证业务', 'onclick', label);
    // The card number travels in the extra parameters of the order's request and is left out when
    // no card was needed.
    if (cardNo) order!.request.extParams?.set('Cardno', cardNo);
    placeFineOrder(order!, new PayPlace('SetupTraffPaySucceedView'));
  }
}

const decisionLines = ({ hphm, jdsbh, wfsj }: TraffRecord): [string, string | null][] => [
  ['车牌号码', hphm],
  ['决定书编号', jdsbh],
  ['违法日期', StringUtil.truncateTo16(wfsj)],
];

function licenceRows({ licence, isOutdated }: LicenceStatus, record: TraffRecord) {
  const { sfzmhm, xm, ljjf, cclzrq } = licence;
  // 2024-03-05 gives 03 and 05, shown as 3月5日 because Number drops the leading zero. A missing
  // date or another format leaves day undefined, and a dash is shown.
  const [, month, day] = /^\d{4}-(\d\d)-(\d\d)/.exec(cclzrq ?? '') ?? [];
  return html`<section class="card">
    ${figureHead('licence', maskedLicenceNo(sfzmhm), StringUtil.maskFirstChar(xm))}
    <p class="line">累计已扣分：<b>${isOutdated ? '-' : `${ljjf}分`}</b><small>(不含当前该笔)</small></p>
    <p class="line">周期清分日：<b>${day ? `${Number(month)}月${Number(day)}日` : '-'}</b></p>
    ${note(isPenalised(record) ? '该笔违法已记分' : html`办理该笔违法需扣除驾驶证<b>${record.wfjfs || 0}</b>分`)}
  </section>`;
}

const note = (text: unknown) => html`<p class="note">${icon.alertCircle}<span>${text}</span></p>`;
