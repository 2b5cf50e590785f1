import './simpleInfoView.css';
import { html } from 'lit-html';
import { type Content, shown } from '../core/ui/content';

/** A text under its title, on a card. `note` stands at the title's end. */
export function simpleInfoView(title: string, body: Content, note = '') {
  return html`<section class="card simpleInfo_card">
    <h2>${title}<small>${note}</small></h2>
    <div class="body">${shown(body)}</div>
  </section>`;
}
