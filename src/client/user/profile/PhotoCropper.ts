/*
 * Lets the user place a photo under a frame and cuts out the part inside it. show starts loading,
 * fit builds a Crop once the size is known, and moving fingers change that Crop, from which place
 * positions the picture. cut draws with the same numbers, so the result matches the screen.
 */
import './PhotoCropper.css';
import { rootPanel } from '../../core/ui/root';
import { Crop, frameSize } from './Crop';

type Point = readonly [x: number, y: number];

/**
 * Both ends of a step are cut to whole pixels, so positions in Crop stay whole and small steps add
 * up without drift.
 */
const pointOf = ({ pageX, pageY }: PointerEvent): Point => [Math.trunc(pageX), Math.trunc(pageY)];
const distance = ([x1, y1]: Point, [x2, y2]: Point) => Math.hypot(x1 - x2, y1 - y2);

/** A photo over the whole page that one finger moves and two zoom, under a round frame. */
export class PhotoCropper {
  readonly element = document.createElement('div');
  private readonly photo = new Image();
  private readonly frame = document.createElement('i');
  /** Where each finger was last. */
  private readonly fingers = new Map<number, Point>();
  /**
   * Null until a photo with a size has loaded; until then moves only update fingers.
   */
  private crop: Crop | null = null;

  constructor() {
    const { element, photo } = this;
    element.className = 'PhotoCropper';
    photo.alt = '照片';
    photo.addEventListener('load', () => this.fit());
    element.addEventListener('pointerdown', (event) => {
      element.setPointerCapture(event.pointerId);
      if (this.fingers.size < 2) this.fingers.set(event.pointerId, pointOf(event));
    });
    element.addEventListener('pointermove', (event) => this.follow(event));
    // Capture ends for lifted and cancelled pointers alike, so no finger stays behind to turn a
    // later move into a zoom.
    element.addEventListener('lostpointercapture', ({ pointerId }) => this.fingers.delete(pointerId));
  }

  show(address: string, onFailure: () => void): void {
    this.photo.addEventListener('error', onFailure);
    this.photo.src = address;
  }

  /** The square around the frame, as a PNG in Base64; none without a photo that the page may read. */
  cut(): string | null {
    const { crop } = this;
    if (!crop) return null;
    const canvas = Object.assign(document.createElement('canvas'), { width: frameSize, height: frameSize });
    const context = canvas.getContext('2d')!;
    context.imageSmoothingQuality = 'high';
    // With frameLeft 100 and left -20 the photo is drawn from x = -120, which puts the frame's
    // corner at the canvas's origin.
    context.drawImage(this.photo, crop.left - crop.frameLeft, crop.top - crop.frameTop, crop.width, crop.height);
    try {
      return canvas.toDataURL().split(',')[1] || null;
    } catch {
      return null;
    }
  }

  private fit(): void {
    const { naturalWidth: width, naturalHeight: height } = this.photo;
    if (!width || !height) return;
    this.crop = new Crop({ width, height }, { width: rootPanel.clientWidth, height: rootPanel.clientHeight });
    const { frameLeft, frameTop } = this.crop;
    this.frame.style.cssText = `left: ${frameLeft}px; top: ${frameTop}px; width: ${frameSize}px; height: ${frameSize}px`;
    this.place(this.crop);
    this.element.append(this.photo, this.frame);
  }

  private follow(event: PointerEvent): void {
    const { crop, fingers } = this;
    const last = fingers.get(event.pointerId);
    if (!last) return;
    const now = pointOf(event);
    // Compares references, so two fingers on the same spot still differ. It must run before set,
    // or this finger's new point could be taken for the other.
    const other = [...fingers.values()].find((point) => point !== last);
    fingers.set(event.pointerId, now);
    if (!crop) return;
    // With the other finger at 100, 100 and this one going from 200, 100 to 220, 100, pinch gets
    // 120 - 100 = 20.
    if (other) crop.pinch(distance(now, other) - distance(last, other));
    else crop.move(now[0] - last[0], now[1] - last[1]);
    this.place(crop);
  }

  private place({ left, top, width }: Crop): void {
    // The scale applies to the natural size, and the offsets fit only with the transform origin at
    // the top left.
    this.photo.style.transform = `translate(${left}px, ${top}px) scale(${width / this.photo.naturalWidth})`;
  }
}
