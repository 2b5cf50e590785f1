import './numberedList.css';
import { html, nothing } from 'lit-html';
import { numberedItems } from '../../core/ui/list/numberedItems';

/** Conditions or steps, each behind its number. What calls for the police has the tone of a warning. */
export function numberedList(heading: string | null, items: readonly string[], tone: 'plain' | 'warning' = 'plain') {
  return html`<section class="numberedList" data-tone=${tone}>
    ${heading ? html`<h2>${heading}</h2>` : nothing}
    ${numberedItems(items)}
  </section>`;
}
