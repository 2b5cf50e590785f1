/*
 * Draws the rows of a payment's form as lit templates: a general row of label and value, and on
 * top of it the row of the bank card, which shows the card that pays or an invitation to add one.
 */
import './payRow.css';
import { html } from 'lit-html';
import type { UCardInfo } from '../../../shared/model/UCardInfo';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MySession } from '../../core/MySession';
import type { Content } from '../../core/ui/content';
import { icon } from '../../core/ui/icons';
import { StringUtil } from '../../core/util/StringUtil';
import { UserPlace } from '../../places';
import { requireCard } from '../../user/common/bankCards';

/** A line in the card of a payment's form. */
export function payRow(label: string, value: Content, onTap?: () => void) {
  const content = html`<span>${label}</span><span class="value">${value}</span>`;
  return onTap
    ? html`<button class="payRow" @click=${onTap}>${content}${icon.chevronRight}</button>`
    : html`<div class="payRow">${content}</div>`;
}

/** The bank card that pays. A tap lets the user `choose` another, or opens the form for a first one. */
export function cardRow(payingCard: () => UCardInfo | undefined, choose: (card: UCardInfo) => void) {
  const addCard = () => clientFactory.placeController.goTo(new UserPlace('SetupAddCardView'));
  const onTap = async () => {
    const card = await requireCard(payingCard, addCard);
    if (card) choose(card);
  };
  // Read anew at each drawing. The tap hands on the getter instead, so that it doesn't act on a
  // card drawn earlier.
  const card = payingCard();
  if (!card) {
    // Strictly `null`: with nobody logged in the comparison sees `undefined`, and the row offers
    // to add a card.
    const isLoading = MySession.loginUser?.bankCards === null;
    return payRow('银行卡', html`<em>${isLoading ? '加载' : '添加'}银行卡</em>`, onTap);
  }
  const name = html`<span class="words">${card.bankName}<wbr />${card.cardKind}</span>`;
  return payRow('银行卡', html`${name}<small>${StringUtil.maskMiddle(card.digits, 6, 4)}</small>`, onTap);
}
