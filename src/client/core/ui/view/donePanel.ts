import './donePanel.css';
import { html, nothing } from 'lit-html';

/** Says that something is done, and leads on. */
export function donePanel(text: string, button?: string, onTap?: () => void) {
  return html`<div class="donePanel">
    <img src="images/state/success.svg" width="104" height="104" alt="" />
    <p>${text}</p>
    ${button ? html`<button class="primary" @click=${onTap}>${button}</button>` : nothing}
  </div>`;
}
