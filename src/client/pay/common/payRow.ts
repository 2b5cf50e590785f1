import './payRow.css';
import { html } from 'lit-html';
import type { UCardInfo } from '../../../shared/model/UCardInfo';
import type { Content } from '../../core/ui/content';
import { icon } from '../../core/ui/icons';
import { StringUtil } from '../../core/util/StringUtil';

/** A line in the card of a payment's form. */
export function payRow(label: string, value: Content, onTap?: () => void) {
  const content = html`<span>${label}</span><span class="value">${value}</span>`;
  return onTap
    ? html`<button class="payRow" @click=${onTap}>${content}${icon.chevronRight}</button>`
    : html`<div class="payRow">${content}</div>`;
}

/** The bank card that pays, or the offer to add one. */
export function cardRow(card: UCardInfo | undefined, onTap: () => void) {
  if (!card) return payRow('银行卡', html`<em>添加银行卡</em>`, onTap);
  const number = StringUtil.maskMiddle(card.cardNo, 6, 4);
  const name = html`<span class="words">${card.bankName}<wbr />${card.cardKind}</span>`;
  return payRow('银行卡', html`${name}<small>${number}</small>`, onTap);
}
