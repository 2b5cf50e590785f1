import './FittedPhoto.css';
import { html, render } from 'lit-html';
import { rootPanel } from '../root';

const doubleTapTime = 800;

/** A photo on black, as high as what it stands in. A double tap shows a large one in its own size, and fitted again. */
export class FittedPhoto {
  readonly element = document.createElement('div');
  /** What makes the photo as large as the page: above 1 for a small one. None until it has loaded. */
  fitScale: number | null = null;
  isNaturalSize = false;
  private readonly onResize: () => void;
  private taps = 0;

  constructor(onResize = () => {}) {
    this.onResize = onResize;
    this.element.className = 'FittedPhoto';
  }

  async load(address: string, description: string): Promise<void> {
    this.show(await readPhoto(address), description);
  }

  /** Without a photo it shows `noPhoto` (177 × 41). */
  show(photo: HTMLImageElement | null, description: string, noPhoto = 'images/2.0/core/nophoto.png'): void {
    if (!photo) {
      render(html`<img src=${noPhoto} width="177" height="41" alt="暂无照片" />`, this.element);
      return;
    }
    this.fitScale = Math.min(rootPanel.clientWidth / photo.naturalWidth, rootPanel.clientHeight / photo.naturalHeight);
    photo.alt = description;
    if (this.fitScale < 1) photo.addEventListener('click', () => this.countTap());
    render(photo, this.element);
  }

  private countTap(): void {
    if (++this.taps > 1) return;
    setTimeout(() => {
      if (this.taps > 1) this.toggleSize();
      this.taps = 0;
    }, doubleTapTime);
  }

  private toggleSize(): void {
    const { element } = this;
    this.isNaturalSize = element.classList.toggle('natural');
    element.scrollLeft = (element.scrollWidth - element.clientWidth) / 2;
    this.onResize();
  }
}

/** Gives nothing for what isn't a picture, and for one that can't be had. */
export const readPhoto = (address: string) =>
  new Promise<HTMLImageElement | null>((resolve) => {
    const photo = new Image();
    Object.assign(photo, { onload: () => resolve(photo), onerror: () => resolve(null), src: address });
  });
