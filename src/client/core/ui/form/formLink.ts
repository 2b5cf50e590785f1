import './formLink.css';
import { html, nothing, type TemplateResult } from 'lit-html';

/** A small way aside at the right: to help, to a sample, to more rows. */
export function formLink(content: TemplateResult, onTap: () => void, isExpanded?: boolean) {
  return html`<button class="formLink" aria-expanded=${isExpanded ?? nothing} @click=${onTap}>${content}</button>`;
}
