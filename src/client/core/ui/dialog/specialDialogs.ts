import './specialDialogs.css';
import { html, nothing } from 'lit-html';
import { type Content, shown } from '../content';
import { Overlay } from './Overlay';

/** A photo on black over the whole page; a tap anywhere closes it. */
class PhotoDialog extends Overlay {
  constructor() {
    super('specialDialogs_photo');
    this.element.addEventListener('click', () => this.hide());
  }

  /** A wide photo is turned to fill the tall screen, unless there is something to read in it. */
  show(address: string, { turnsWide = true } = {}): this {
    return this.showContent(html`<img src=${address} alt="" @load=${turnsWide ? PhotoDialog.turn : nothing} />`);
  }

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

export const PhotoMessageDialog = new PhotoDialog();
const MiniMessageDialog = new MiniDialog();

/** What a call that sends a chat's message gives as its `wait`. */
export function waitForSending(): () => void {
  MiniMessageDialog.show('发送中....');
  return () => MiniMessageDialog.hide();
}
