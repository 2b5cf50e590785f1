import './optionPanel.css';
import { html, nothing } from 'lit-html';
import { richText } from '../core/ui/richText';

export type Mark = 'right' | 'wrong' | null;

const marks = {
  right: html`<img src="images/2.0/core/gou07.png" width="22" height="22" alt="正确" />`,
  wrong: html`<img src="images/2.0/core/cha01.png" width="22" height="22" alt="错误" />`,
};

/** One of a question's answers. It gets its mark once the question is judged. */
export function optionPanel(text: string | null, isSelected: boolean, mark: Mark, onTap: () => void) {
  return html`<button class="optionPanel" role="radio" aria-checked=${isSelected} data-mark=${mark ?? nothing} @click=${onTap}>
    <span>${richText(text)}</span>${mark && marks[mark]}
  </button>`;
}
