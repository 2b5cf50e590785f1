import './cardTitleView.css';
import { html, nothing } from 'lit-html';
import type { UCardInfo } from '../../../shared/model/UCardInfo';
import { StringUtil } from '../../core/util/StringUtil';
import { icon } from '../icons';
import { selectionMark } from '../selectionMark';

/** A bank card as a row to tap. Where rows can be chosen, `isSelected` says whether this one is. */
export function cardTitleView({ bankName, cardKind, digits }: UCardInfo, onTap: () => void, isSelected?: boolean) {
  const title = `${StringUtil.trimToEmpty(bankName)} ${StringUtil.trimToEmpty(cardKind)}`;
  return html`<button class="card cardTitleView" aria-pressed=${isSelected ?? nothing} @click=${onTap}>
    ${icon.creditCard}
    <span>
      <b class="ellipsis">${title}</b>
      <small class="ellipsis">${StringUtil.spaceEveryFour(StringUtil.maskMiddle(digits, 6, 4))}</small>
    </span>
    ${selectionMark(isSelected)}
  </button>`;
}
