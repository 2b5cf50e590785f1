import './UploadPanel.css';
import { html, render } from 'lit-html';
import { Overlay } from '../../core/ui/dialog/Overlay';
import { panelHead } from '../../core/ui/dialog/panelHead';
import { jpegAddress } from '../../core/ui/photo/photoTile';
import { icon } from '../icons';

interface UploadPanelOptions {
  readonly title: string;
  /** Also for another photo, when there is one. */
  readonly onTakePhoto: () => void;
  readonly onSubmit: () => void;
}

/** What the card says of its position. */
const statuses = {
  searched: html`<i class="spinner"></i>正在获取当前位置
    <small class="UploadPanel_late">信号较弱，到开阔处会自动定位</small>`,
  refused: html`您不允许地理定位<small>允许后会自动定位</small>`,
  recorded: html`<img src="images/2.0/lsh/dw01.png" width="12" height="16" alt="" />已记录当前位置`,
};

/**
 * The card of a report from the road. Its owner finds the position, takes the photo and sends the
 * report; nothing can be sent before the position is known. Once hidden, a panel has done its work.
 */
export class UploadPanel extends Overlay {
  open = true;
  private position: keyof typeof statuses = 'searched';
  private readonly options: UploadPanelOptions;
  private photo: HTMLImageElement | undefined;

  constructor(options: UploadPanelOptions) {
    super('UploadPanel');
    this.options = options;
  }

  show(): this {
    return this.showContent(this.card());
  }

  override hide(): this {
    this.open = false;
    return super.hide();
  }

  showPosition(position: keyof typeof statuses): void {
    this.position = position;
    this.draw();
  }

  /** A photo that is wider than high is turned. */
  async showPhoto(base64Jpeg: string): Promise<void> {
    const photo = new Image();
    photo.alt = '照片';
    photo.src = jpegAddress(base64Jpeg);
    // Its size isn't known before.
    await photo.decode().catch(() => {});
    photo.classList.toggle('turned', photo.naturalWidth > photo.naturalHeight);
    this.photo = photo;
    this.draw();
  }

  private draw(): void {
    render(this.card(), this.element);
  }

  private card() {
    const { photo, options } = this;
    const isPlaced = this.position === 'recorded';
    const { title, onTakePhoto, onSubmit } = options;
    return html`<section role="dialog" aria-modal="true">
      ${panelHead(title, () => this.hide())}
      <p class="UploadPanel_status" role="status">${statuses[this.position]}</p>
      ${photo && html`<div class="UploadPanel_photo" @click=${onTakePhoto}>${photo}</div>`}
      <footer>
        ${
          photo
            ? html`<button ?disabled=${!isPlaced} @click=${onSubmit}>立即发布</button>`
            : html`<button ?disabled=${!isPlaced} @click=${onTakePhoto}>${icon.camera}拍照报料</button>
                <button ?disabled=${!isPlaced} @click=${onSubmit}>直接报料</button>`
        }
      </footer>
    </section>`;
  }
}
