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
    this.minZooms.set(overlay, minZoom);
    if (isDue(overlay, minZoom, this.map.getZoom(), this.map.getBounds())) this.map.addOverlay(overlay);
  }

  remove(overlay: Overlay): void {
    this.map.removeOverlay(overlay);
    this.minZooms.delete(overlay);
  }

  clear(): void {
    for (const overlay of this.minZooms.keys()) this.map.removeOverlay(overlay);
    this.minZooms.clear();
  }

  private check(): void {
    const [zoom, bounds] = [this.map.getZoom(), this.map.getBounds()];
    for (const [overlay, minZoom] of this.minZooms) {
      const due = isDue(overlay, minZoom, zoom, bounds);
      if (due && !overlay.isVisible()) this.map.addOverlay(overlay);
      if (!due && overlay.isVisible()) this.map.removeOverlay(overlay);
    }
  }
}

function isDue(overlay: Overlay, minZoom: number, zoom: number, bounds: Bounds): boolean {
  return zoom >= minZoom && overlay.points.some((point) => bounds.containsPoint(point));
}
