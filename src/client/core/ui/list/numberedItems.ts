import './numberedItems.css';
import { html, type TemplateResult } from 'lit-html';

/** Steps or conditions, each behind its number. They are written in the size and colour of the text around them. */
export function numberedItems(items: readonly (string | TemplateResult)[]) {
  return html`<ol class="numberedItems">${items.map((item, at) => html`<li><b>${at + 1}</b><span>${item}</span></li>`)}</ol>`;
}
