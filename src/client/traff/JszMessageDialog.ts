import './JszMessageDialog.css';
import { html } from 'lit-html';
import { type Content, shown } from '../core/ui/content';
import { Overlay } from '../core/ui/dialog/Overlay';

/** A notice in a box that is closed by its cross. */
class JszDialog extends Overlay {
  constructor() {
    super('JszMessageDialog');
  }

  show(text: Content): this {
    return this.showContent(html`<div class="JszMessageDialog_notice" role="dialog">
      <button class="close" aria-label="关闭" @click=${() => this.hide()}></button>${shown(text)}
    </div>`);
  }
}

export const JszMessageDialog = new JszDialog();
