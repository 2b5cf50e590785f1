/*
 * Checks a card number and an identity number, has the server save them and puts the saved card
 * into the logged-in user. `save` runs the checks from the login to the form of the identity
 * number and sends only when they all pass. The session is updated in `keepCard`, apart from the
 * message and the way back, which belong to the screen.
 */
import { html } from 'lit-html';
import type { UCardInfo } from '../../shared/model/UCardInfo';
import { BankCardUtil } from '../../shared/util/BankCardUtil';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { forgetBankCards } from '../core/session/ownLists';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MNumberTextBox } from '../core/ui/form/MNumberTextBox';
import { MTextBox } from '../core/ui/form/MTextBox';
import { mButton } from '../core/ui/form/mButton';
import { plainNumber } from '../core/ui/form/plainNumber';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { FormView } from '../core/ui/view/FormView';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { TraffUtil } from '../traff/common/TraffUtil';
import { surveilListParam } from '../traff/params';
import { bankCards } from './common/bankCards';

const savedText = '收藏银行卡成功！';

/** Adds a bank card to the account. */
export class SetupAddCardView extends FormView {
  private readonly cardNo = new MNumberTextBox({ title: '银行卡号', maxLength: 19, format: plainNumber });
  private readonly idNo = new MTextBox({
    title: '身份证号',
    placeholder: '请输入开户身份证号',
    maxLength: 18,
    upperCase: true,
    format: plainNumber,
  });

  override getTitle() {
    return '添加银行卡';
  }

  override init(): void {
    super.init();
    // The list of violations may wait for the card: it asks the server again.
    this.putParam(surveilListParam, null);
  }

  protected override content() {
    return html`<div class="card">${widgetListItem(this.cardNo)}${widgetListItem(this.idNo)}</div>
      ${mButton('保存', () => this.save())}`;
  }

  private async save(): Promise<void> {
    AnalyticsUtil.trackEventChecked('我', '点击', '我-银行卡-添加-保存-(132)');
    if (!this.checkLogin()) return;
    const cardNo = this.cardNo.getText();
    const idNo = this.idNo.getText();
    // Compared by the full digits, before the check of the number's form, so a card that is
    // already there gets its own message.
    const isKnown = bankCards().some(({ digits }) => digits === cardNo);
    const isFit = this.passes(
      [!cardNo, '请输入银行卡号', this.cardNo],
      [isKnown, '该银行卡已存在!', this.cardNo],
      [!BankCardUtil.isValidCardNumber(cardNo), '请输入正确的银行卡号!', this.cardNo],
      [StringUtil.isEmpty(idNo), '请输入身份证号码', this.idNo],
    );
    if (!isFit) return;
    // The identity number is held to the same rule as a licence number. This comes after `passes`,
    // so it never sees an empty box.
    if (TraffUtil.isInvalidLicenceNo(idNo.trim())) return this.askAgain(this.idNo, '请输入正确的身份证号码');

    // `catch` stands behind `present`, so a rejection from the call and one from `present` both
    // reach `forgetBankCards`.
    const saved = await send(() => MyRPC.user().saveUesrCardInfo(idNo, cardNo).then(present).catch(forgetBankCards), {
      wait: '银行卡收藏中...',
      keep: keepCard,
      ifLeft: savedText,
    });
    // Without a saved card the form stays as it is, for another try. After a success the way back
    // waits for the alert to be closed.
    if (saved) Dialogs.alert('收藏银行卡', savedText, () => this.clientFactory.goBack());
  }
}

/**
 * Runs with the card as the server returned it. If nobody is logged in by then, the card is
 * dropped here.
 */
function keepCard(card: UCardInfo): void {
  const user = MySession.loginUser;
  // The filter keeps a card from appearing twice: with ids 3 and 7 in the list, saving 7 leaves 3
  // and the new 7. An unfetched list stays unfetched, since a list with just this card would pass
  // for the complete one.
  if (!user) return;
  // An account that was fetched meanwhile has the card already, and so will cards that are still to be fetched.
  if (user.bankCards) user.bankCards = [...user.bankCards.filter(({ id }) => id !== card.id), card];
  MySession.setLoginUser(user);
}
