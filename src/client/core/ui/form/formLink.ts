import './formLink.css';
import { html, nothing, type TemplateResult } from 'lit-html';

/** A small way aside at the right: to help, to a sample, to more rows. */
export function formLink(content: TemplateResult, onTap: () => void, isExpanded?: boolean) {
  const state = isExpanded ?? nothing;
  return html`<button class="formLink" aria-expanded=${state} value=${state} @click=${onTap} @refill=${onTap}
    >${content}</button
  >`;
}
