import './panelHead.css';
import { html, nothing } from 'lit-html';
import { icon } from '../icons';

/** The top of a panel that lies over a screen: its title, and the cross that closes it. */
export function panelHead(title: string | null, onClose: () => void, picture?: string) {
  return html`<header class="panelHead">
    ${picture ? html`<img src=${picture} width="26" height="26" alt="" />` : nothing}
    <h2>${title}</h2>
    <button aria-label="关闭" @click=${onClose}>${icon.close}</button>
  </header>`;
}
