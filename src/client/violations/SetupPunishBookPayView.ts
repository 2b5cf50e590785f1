import { html, nothing } from 'lit-html';
import { type TraffRecord, WflxEnum } from '../../shared/model/TraffRecords';
import { MySession } from '../core/MySession';
import { loadBankCards } from '../core/session/ownLists';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { mButton } from '../core/ui/form/mButton';
import { PhoneView } from '../core/ui/view/PhoneView';
import { payRow } from '../pay/common/payRow';
import { TraffTools } from '../pay/common/TraffTools';
import { paidFromParam } from '../pay/params';
import { TraffPlace, UserPlace } from '../places';
import { bankCards } from '../user/common/bankCards';
import { countDecisionTap } from './countTap';
import { decisionParam, punishBookPanelParam } from './params';
import { knownCardNo, payCard, payingCardRow, requireCardNo } from './payCard';
import { wholeYuan } from './violationTexts';

const lookup = () => new TraffPlace('SetupQueryPunishBookView');

/** A decision that was found by its number, and the card that pays it. */
export class SetupPunishBookPayView extends PhoneView {
  private readonly record = this.requiredParam(decisionParam, () => this.goTo(lookup()));

  override getTitle() {
    return '决定书缴款';
  }

  override init(): void {
    super.init();
    this.takeBack(() => this.clientFactory.goBackTo(lookup()));
    if (this.record && !MySession.loginUser) this.goToAfterLoading(new UserPlace('SetupLoginView'));
  }

  override onLoad(): void {
    super.onLoad();
    this.drawAfter(loadBankCards);
  }

  protected override content() {
    const { record } = this;
    if (!record) return nothing;
    return html`${payCard(record, [
      payRow('决定书编号:', record.jdsbh ?? '-'),
      payRow('驾驶证:', record.jszh ?? '-'),
      payRow('缴款金额:', `${wholeYuan(record.fkje || '0')}元`),
      payRow('滞纳金:', `${wholeYuan(record.znj || '0')}元`),
      record.payAmount() ? payingCardRow(bankCards) : nothing,
    ])}
    ${mButton('下一步', () => this.pay(record))}`;
  }

  private async pay(record: TraffRecord): Promise<void> {
    countDecisionTap('车辆违法-处罚决定书缴款-查询办理-缴款支付-(26)', '驾驶证-处罚决定书缴款-查询办理-缴款支付-(34)');
    // This is about a paper in the user's hand, so the words aren't those of `isRefused`.
    if (record.wflx === WflxEnum.本系统不支持确认解档.code)
      return Dialogs.alert('系统提示', '本系统不支持该笔违法的解档');
    if (record.wflx === WflxEnum.正在处理中.code) return Dialogs.alert('系统提示', '该笔违法正在处理中');
    // A decision may be paid by anybody's card.
    const cardNo = record.payAmount() ? await requireCardNo(bankCards, 3000) : knownCardNo(bankCards());
    if (cardNo === undefined || !this.checkOnline() || !this.checkLogin()) return;
    const panelKind = this.param(punishBookPanelParam);
    this.putParam(paidFromParam, panelKind ? lookup() : null);
    new TraffTools(record, null, cardNo, null, panelKind).preparePenalisedPayment();
  }
}
