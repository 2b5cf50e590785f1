import './fields.css';
import './PickerBox.css';
import { html } from 'lit-html';
import { StringUtil } from '../../util/StringUtil';
import { icon } from '../icons';
import type { FormField } from './widgetListItem';

/** A row's value that another screen changes: a tap leads there. */
export function mSelectBox(title: string, text: string, onTap: () => void, hint = ''): FormField {
  const element = html`<div class="PickerBox select">
    <button aria-label=${`${title} ${text}`} @click=${onTap}>
      <span>${text || html`<span class="fields_placeholder">${hint}</span>`}</span>${icon.chevronRight}
    </button>
  </div>`;
  return { title, element };
}

/** "1234 56** **** 3456": how a card's or a person's number is shown. */
export function maskedNumber(number: string): string {
  return StringUtil.groupByFour(StringUtil.maskMiddle(number.replaceAll(' ', ''), 6, 4));
}
