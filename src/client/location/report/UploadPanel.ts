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

/**
 * The card of a report from the road. Its owner finds the position, takes the photo and sends the
 * report; nothing can be sent before the position is known. Once hidden, a panel has done its work.
 */
export class UploadPanel extends Overlay {
  open = true;
  positionRecorded = false;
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

  showPositionRecorded(): void {
    this.positionRecorded = true;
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
    const { photo, positionRecorded, options } = this;
    const { title, onTakePhoto, onSubmit } = options;
    return html`<section role="dialog" aria-modal="true">
      ${panelHead(title, () => this.hide())}
      <p class="UploadPanel_status" role="status">
        ${
          positionRecorded
            ? html`<img src="images/2.0/lsh/dw01.png" width="12" height="16" alt="" />已记录当前位置`
            : html`<i class="spinner"></i>正在获取当前位置`
        }
      </p>
      ${photo && html`<div class="UploadPanel_photo" @click=${onTakePhoto}>${photo}</div>`}
      <footer>
        ${
          photo
            ? html`<button ?disabled=${!positionRecorded} @click=${onSubmit}>立即发布</button>`
            : html`<button ?disabled=${!positionRecorded} @click=${onTakePhoto}>${icon.camera}拍照报料</button>
                <button ?disabled=${!positionRecorded} @click=${onSubmit}>直接报料</button>`
        }
      </footer>
    </section>`;
  }
}
