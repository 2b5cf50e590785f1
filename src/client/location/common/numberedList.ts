import './numberedList.css';
import { html, nothing } from 'lit-html';

/** Conditions or steps, each behind its number. What calls for the police has the tone of a warning. */
export function numberedList(heading: string | null, items: readonly string[], tone: 'plain' | 'warning' = 'plain') {
  return html`<section class="numberedList" data-tone=${tone}>
    ${heading ? html`<h2>${heading}</h2>` : nothing}
    <ol>${items.map((item, at) => html`<li><b>${at + 1}</b><span>${item}</span></li>`)}</ol>
  </section>`;
}
