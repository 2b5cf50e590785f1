import './mButton.css';
import { html } from 'lit-html';
import type { Content } from '../content';

type Look = 'ready' | 'notReady' | 'delete';

/**
 * The button below a form. One that isn't ready only looks so: its tap still reaches the screen,
 * which may say what is missing.
 */
export const mButton = (label: Content, onTap: () => void, look: Look = 'ready') => button(label, onTap, look, false);

/**
 * The same, and Enter in the form's last text box presses it, too. For logins, passwords and look-ups: never for money,
 * a report, or what can't be changed back.
 */
export const enterKeyButton = (label: Content, onTap: () => void, look: Look = 'ready') =>
  button(label, onTap, look, true);

function button(label: Content, onTap: () => void, look: Look, isOnEnter: boolean) {
  return html`<button class="primary MButton" data-look=${look} ?data-on-enter=${isOnEnter} @click=${onTap}>${label}</button>`;
}
