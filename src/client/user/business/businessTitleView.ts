/*
 * Draws one transaction as a button with picture, name, amount, time and outcome, all derived from
 * the record by the helpers in `transaction`.
 */
import './businessTitleView.css';
import { html, nothing } from 'lit-html';
import { BusinessPicType } from '../../../shared/_enum/BusinessPicType';
import type { VOlinePay } from '../../../shared/VOlinePay';
import { selectionMark } from '../selectionMark';
import { amountOf, outcomeOf, timeOf } from './transaction';

const outcomeTexts = { paid: '交易成功', confirming: '交易确认中', failed: '交易失败' };

/** A transaction as a row to tap. Where rows can be chosen, `isSelected` says whether this one is. */
export function businessTitleView(record: VOlinePay, onTap: () => void, isSelected?: boolean) {
  // A business name without a known kind gets no picture, but the span around it stays.
  const kind = BusinessPicType.fromTitle(record.businessName);
  const outcome = outcomeOf(record);
  // `aria-pressed` is left out when `isSelected` is undefined, yet written as "false" for a row
  // that could be chosen and isn't.
  return html`<button class="businessTitleView" aria-pressed=${isSelected ?? nothing} @click=${onTap}>
    <span>${kind ? html`<img src="images/tile/${kind.style}.png" width="40" height="37" alt="" />` : nothing}</span>
    <span class="texts">
      <span><b class="ellipsis">${record.businessName}</b><strong>￥${amountOf(record)}</strong></span>
      <span><time class="ellipsis">${timeOf(record)}</time><small class=${outcome ?? ''}>${outcome && outcomeTexts[outcome]}</small></span>
    </span>
    ${selectionMark(isSelected)}
  </button>`;
}
