/** The side of the head picture, and of the frame in which the user chooses it. */
export const frameSize = 160;

interface Size {
  readonly width: number;
  readonly height: number;
}

/** Toward zero; a product that misses a whole number by a hair is that number. */
const whole = (value: number) => Math.trunc(value + Math.sign(value) * 1e-9) || 0;

/** Where a photo lies under the frame in the middle of the screen, in px. It always covers the frame. */
export class Crop {
  left: number;
  top: number;
  readonly frameLeft: number;
  readonly frameTop: number;
  private scale: number;
  /** With less the photo wouldn't cover the frame. */
  private readonly leastScale: number;
  private readonly photo: Size;

  constructor(photo: Size, screen: Size) {
    this.photo = photo;
    this.leastScale = frameSize / Math.min(photo.width, photo.height);
    this.scale = Math.max(this.leastScale, Math.min(1, screen.width / photo.width, screen.height / photo.height));
    this.frameLeft = whole((screen.width - frameSize) / 2);
    this.frameTop = whole((screen.height - frameSize) / 2);
    this.left = whole((screen.width - photo.width * this.scale) / 2);
    this.top = whole((screen.height - photo.height * this.scale) / 2);
  }

  get width(): number {
    return whole(this.photo.width * this.scale);
  }

  get height(): number {
    return whole(this.photo.height * this.scale);
  }

  move(dx: number, dy: number): void {
    const covering = (at: number, length: number, frame: number) =>
      Math.max(frame + frameSize - length, Math.min(frame, at));
    this.left = covering(this.left + dx, this.width, this.frameLeft);
    this.top = covering(this.top + dy, this.height, this.frameTop);
  }

  /** Two fingers have moved apart by so much: the photo grows around its centre. */
  pinch(distance: number): void {
    const { width, height } = this;
    this.scale = Math.max(this.leastScale, this.scale + 0.005 * distance);
    this.move(whole((width - this.width) / 2), whole((height - this.height) / 2));
  }
}
