import { html } from 'lit-html';
import { icon } from '../../core/ui/icons';

/** For the header's right side, on a screen without a back button. */
export const closeButton = (onTap: () => void) =>
  html`<button class="header_rightButton" aria-label="关闭" @click=${onTap}>${icon.close}</button>`;
