import './specialDialogs.css';
import { html } from 'lit-html';
import { type Content, shown } from '../content';
import { Overlay } from './Overlay';

/** Progress of a login in the mirror's own edition of the app. */
class JdtDialog extends Overlay {
  private static readonly fullWidth = 120;
  private percent = 0;

  constructor() {
    super('specialDialogs_shade');
  }

  show(percent: number): this {
    this.percent = percent;
    return this.showContent(this.content());
  }

  setProgress(percent: number): this {
    return this.isShown ? this.show(percent) : this;
  }

  private content() {
    const width = Math.trunc((this.percent * JdtDialog.fullWidth) / 100);
    return html`<div class="MessageDialog_progress specialDialogs_login">
      <div class="specialDialogs_track"><div class="specialDialogs_bar" style="width: ${width}px"></div></div>
      <span>Movra正在努力登录...${this.percent}%</span>
    </div>`;
  }
}

/** A notice in a box that is closed by its cross. */
class JszDialog extends Overlay {
  constructor() {
    super('specialDialogs_shade');
  }

  show(text: Content): this {
    return this.showContent(html`<div class="specialDialogs_notice" role="dialog">
      <button class="close" aria-label="关闭" @click=${() => this.hide()}></button>${shown(text)}
    </div>`);
  }
}

/** A photo on black over the whole page; a tap anywhere closes it. */
class PhotoDialog extends Overlay {
  constructor() {
    super('specialDialogs_photo');
    this.element.addEventListener('click', () => this.hide());
  }

  show(address: string): this {
    return this.showContent(html`<img src=${address} alt="" @load=${PhotoDialog.turn} />`);
  }

  /** A wide photo is turned to fill the tall screen. */
  private static turn({ target }: Event): void {
    const photo = target as HTMLImageElement;
    photo.classList.toggle('pictureRotate', photo.naturalWidth > photo.naturalHeight);
  }
}

/** A short work that needs no answer, such as sending a message. */
class MiniDialog extends Overlay {
  constructor() {
    super('specialDialogs_shade');
  }

  show(text: Content): this {
    return this.showContent(
      html`<div class="MessageDialog_progress" role="status"><i class="spinner"></i><span>${shown(text)}</span></div>`,
    );
  }
}

export const JdtMessageDialog = new JdtDialog();
export const JszMessageDialog = new JszDialog();
export const PhotoMessageDialog = new PhotoDialog();
export const MiniMessageDialog = new MiniDialog();
