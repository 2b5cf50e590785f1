import type { Overlay } from '../../../platform/map';
import { OverlayLayer } from '../../core/map/OverlayLayer';
import type { MapHost } from '../MapHost';

/** What a cheap phone does in one frame, counted in lines. */
const frameWork = 96;
/** A marker is an element of the page; a line is only painted. */
const workOf = ({ points }: Overlay) => (points.length > 1 ? 1 : 16);

/** A layer of hundreds of overlays. They come and go a few in each frame, so that the map stays under the finger. */
export class PacedLayer extends OverlayLayer {
  private readonly waiting = new Map<Overlay, boolean>();
  private frame = 0;

  constructor(host: Pick<MapHost, 'map' | 'atEnd'>) {
    super(host.map);
    host.atEnd(() => {
      this.clear();
      this.waiting.clear();
    });
  }

  protected override place(overlay: Overlay, isShown: boolean): void {
    if (isShown === overlay.isVisible()) this.waiting.delete(overlay);
    else {
      this.waiting.set(overlay, isShown);
      this.frame ||= requestAnimationFrame(() => this.placeSome());
    }
  }

  protected override isShown(overlay: Overlay): boolean {
    return this.waiting.get(overlay) ?? overlay.isVisible();
  }

  private placeSome(): void {
    let work = 0;
    for (const [overlay, isShown] of this.waiting) {
      if (work >= frameWork) break;
      work += workOf(overlay);
      this.waiting.delete(overlay);
      super.place(overlay, isShown);
    }
    this.frame = this.waiting.size && requestAnimationFrame(() => this.placeSome());
  }
}
