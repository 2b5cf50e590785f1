/*
 * Builds a header with title and close button above the given body; closing itself is left to the
 * caller's `onClose`.
 */
import './markerCard.css';
import { html } from 'lit-html';
import { type Content, shown } from '../core/ui/content';
import { icon } from './icons';

/** What an `InfoWindow` of the road map holds. */
export function markerCard(title: string, body: Content, onClose: () => void) {
  return html`<header class="markerCard">
      <h2>${title}</h2>
      <button aria-label="关闭" @click=${onClose}>${icon.close}</button>
    </header>
    ${shown(body)}`;
}
