/*
 * Shows an overlay with the text and the picture of `mirrorOffer`, and a button that closes it.
 */
import './MessagePanel.css';
import { html } from 'lit-html';
import { Overlay } from '../core/ui/dialog/Overlay';
import { icon } from '../core/ui/icons';
import { mirrorOffer } from '../xcjl/common/mirrorOffer';

/** Tells a user without a mirror where to get one. */
export class MessagePanel extends Overlay {
  constructor() {
    super('MessagePanel');
  }

  /**
   * The content is handed over anew on each call, so the panel can be shown again after it was
   * hidden.
   */
  show(): void {
    this.showContent(html`<div role="alertdialog" aria-modal="true">
      <h2>提示</h2>
      <button aria-label="关闭" @click=${() => this.hide()}>${icon.close}</button>
      <p>${mirrorOffer.text}</p>
      <img src=${mirrorOffer.picture} width="200" height="200" alt="二维码" />
    </div>`).takeFocus();
  }
}
