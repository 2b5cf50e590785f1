/*
 * Draws a check box from the caller's state; a tap only calls `toggle`, so the caller must redraw.
 */
import { html } from 'lit-html';

export function tickBox(label: string, isTicked: boolean, toggle: () => void) {
  return html`<button role="checkbox" aria-checked=${isTicked} value=${isTicked} @click=${toggle} @refill=${toggle}>
    <img src="images/core/${isTicked ? 'agreeA' : 'agreeB'}.png" width="18" height="18" alt="" />${label}
  </button>`;
}
