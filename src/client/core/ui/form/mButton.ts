import './mButton.css';
import { html } from 'lit-html';
import type { Content } from '../content';

/**
 * The button below a form. One that isn't ready only looks so: its tap still reaches the screen,
 * which may say what is missing.
 */
export function mButton(label: Content, onTap: () => void, look: 'ready' | 'notReady' | 'delete' = 'ready') {
  return html`<button class="primary MButton" data-look=${look} @click=${onTap}>${label}</button>`;
}
