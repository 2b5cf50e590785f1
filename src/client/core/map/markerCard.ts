import './markerCard.css';
import { html } from 'lit-html';
import { type Content, shown } from '../ui/content';
import { icon } from '../ui/icons';

/** What an `InfoWindow` holds that has a title and can be closed. */
export function markerCard(title: string | null, body: Content, onClose: () => void) {
  return html`<header class="markerCard">
      <h2>${title}</h2>
      <button aria-label="关闭" @click=${onClose}>${icon.close}</button>
    </header>
    ${shown(body)}`;
}
