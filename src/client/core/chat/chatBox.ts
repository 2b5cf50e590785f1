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

/** Beside what the user has just written. */
export const leavingMark = html`<i class="chatBox_leaving spinner" role="status" aria-label="发送中"></i>`;

/** What the user wrote. It `leaves` until the server has it, and then `waits` for its reply. */
export const sendMsgPanel = (text: string | null, time = '', state?: 'leaves' | 'waits') =>
  html`${timeText(time)}${chatBox('right', userHeadImage(), text, state === 'leaves' ? leavingMark : nothing)}
  ${state === 'waits' ? html`<small class="chatBox_hint">客服回复后，上拉即可查看</small>` : nothing}`;
