import './chatBox.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { type Content, shown } from '../ui/content';
import { timeText } from './chatTime';
import { headImage, userHeadImage } from './headImage';

/**
 * What others said stands on the left beside their picture, what the user said on the right.
 * `mark` stands beside the user's own.
 */
export function chatBox(
  side: 'left' | 'right',
  head: TemplateResult,
  content: Content | null,
  mark: TemplateResult | typeof nothing = nothing,
) {
  const box = html`<div class="content selectable">${shown(content)}</div>`;
  return html`<div class="chatBox" data-side=${side}>
    ${side === 'left' ? html`${head}${box}` : html`${mark}${box}${head}`}
  </div>`;
}

/** A reply of the service's desk. */
export const replyMsgPanel = (text: string | null, time = '') =>
  html`${timeText(time)}${chatBox('left', headImage(), text)}`;

/** What the user wrote. */
export const sendMsgPanel = (text: string | null, time = '') =>
  html`${timeText(time)}${chatBox('right', userHeadImage(), text)}`;
