import './PicturePanel.css';
import { html } from 'lit-html';
import { Overlay } from '../core/ui/dialog/Overlay';

/** A wide photo, turned to fill the page's width. On a short page it scrolls; a tap closes it. */
export class PicturePanel extends Overlay {
  constructor() {
    super('PicturePanel');
    this.element.addEventListener('click', () => this.hide());
  }

  show(address: string): void {
    this.showContent(html`<div><img src=${address} alt="照片" /></div>`).takeFocus();
  }
}
