import type { Bounds, GeoMap, Overlay } from '../../../platform/map';

/**
 * A group of overlays of one map. Each is on the map only while one of its points is in view and
 * the map is zoomed in far enough, so that the map draws no more than can be seen.
 */
export class OverlayLayer {
  private readonly map: GeoMap;
  private readonly minZooms = new Map<Overlay, number>();

  constructor(map: GeoMap) {
    this.map = map;
    map.addEventListener('tilesloaded', () => this.check());
  }

  /** A `minZoom` of -1 means every zoom. */
  add(minZoom: number, overlay: Overlay): void {
    this.addAll(minZoom, [overlay]);
  }

  addAll(minZoom: number, overlays: readonly Overlay[]): void {
    const [zoom, bounds] = [this.map.getZoom(), this.map.getBounds()];
    for (const overlay of overlays) {
      this.minZooms.set(overlay, minZoom);
      if (isDue(overlay, minZoom, zoom, bounds)) this.place(overlay, true);
    }
  }

  remove(overlay: Overlay): void {
    this.place(overlay, false);
    this.minZooms.delete(overlay);
  }

  clear(): void {
    for (const overlay of this.minZooms.keys()) this.remove(overlay);
  }

  protected place(overlay: Overlay, isShown: boolean): void {
    if (isShown) this.map.addOverlay(overlay);
    else this.map.removeOverlay(overlay);
  }

  /** Whether it is on the map, or on its way there. */
  protected isShown(overlay: Overlay): boolean {
    return overlay.isVisible();
  }

  private check(): void {
    const [zoom, bounds] = [this.map.getZoom(), this.map.getBounds()];
    for (const [overlay, minZoom] of this.minZooms) {
      const due = isDue(overlay, minZoom, zoom, bounds);
      if (due !== this.isShown(overlay)) this.place(overlay, due);
    }
  }
}

function isDue(overlay: Overlay, minZoom: number, zoom: number, bounds: Bounds): boolean {
  return zoom >= minZoom && overlay.points.some((point) => bounds.containsPoint(point));
}
