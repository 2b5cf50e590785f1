import L from 'leaflet';
import { toGps } from './datum';
import type { ElementPlace, Icon, LineStyle, Marker, Overlay, Point } from './MapLibrary';

/** Leaflet puts markers further south on top; whole layers have to lie further apart than that. */
const layerHeight = 10_000;

const pin = {
  image: `data:image/svg+xml,${encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="-4 0 36 36"><path d="M14 35C9 27 2 21 2 13.5a12 12 0 0 1 24 0C26 21 19 27 14 35z" fill="#008ad7" stroke="#fff" stroke-width="2"/><circle cx="14" cy="13.5" r="4.5" fill="#fff"/></svg>',
  )}`,
  // Wider than it is drawn, so that a finger meets it.
  width: 36,
  height: 36,
  anchor: { x: 18, y: 35 },
};

export const onGround = (point: Point) => {
  const { lng, lat } = toGps(point);
  return L.latLng(lat, lng);
};

/**
 * Leaflet places a marker in three dimensions, which gives each a surface of its own: two hundred of them make a
 * cheap phone stutter. Placed flat, they are painted on one.
 */
class FlatMarker extends L.Marker {
  /** Leaflet's own class changes the cursor during a drag, for which every marker would be styled anew. */
  _initInteraction(): void {
    Reflect.get(L.Marker.prototype, '_initInteraction').call(this);
    this.getElement()?.classList.replace('leaflet-interactive', 'LeafletMap_marker');
  }

  _setPos(position: L.Point): void {
    Reflect.get(L.Marker.prototype, '_setPos').call(this, position);
    this.getElement()?.style.setProperty('transform', `translate(${position.x}px, ${position.y}px)`);
  }
}

/**
 * Keeps the points as they were given, since the way to the ground and back is not exact. Most of a city's lines
 * never come into view: Leaflet hears of one when it is first shown.
 */
export class LeafletOverlay<Layer extends L.Layer = L.Layer> extends EventTarget implements Overlay {
  readonly points: readonly Point[];
  private readonly makeLayer: () => Layer;
  private madeLayer: Layer | undefined;
  private isOnMap = false;

  constructor(points: readonly Point[], makeLayer: () => Layer) {
    super();
    this.points = points;
    this.makeLayer = makeLayer;
  }

  get layer(): Layer {
    this.madeLayer ??= this.makeLayer().on('add remove', ({ type }) => {
      this.isOnMap = type === 'add';
    });
    return this.madeLayer;
  }

  removeFrom(group: L.LayerGroup): void {
    if (this.madeLayer) group.removeLayer(this.madeLayer);
  }

  isVisible(): boolean {
    return this.isOnMap;
  }
}

export class LeafletMarker extends LeafletOverlay<L.Marker> implements Marker {
  private icon!: Required<Icon>;

  constructor(point: Point, icon: Icon = pin, zIndex = 0, alt = '') {
    super([point], () => new FlatMarker(onGround(point), { zIndexOffset: zIndex * layerHeight, alt }));
    this.setIcon(icon);
    // Also without a listener of the screen: only who listens keeps the tap from the map.
    this.layer.on('click', () => this.dispatchEvent(new Event('click')));
  }

  getPosition(): Point {
    return this.points[0]!;
  }

  getIcon(): Required<Icon> {
    return this.icon;
  }

  setIcon(icon: Icon): void {
    const { image, width, height, anchor = { x: width / 2, y: height / 2 } } = icon;
    this.icon = { ...icon, anchor };
    // A small picture takes taps in a rim around it; see `.LeafletMap_small`.
    const rim = Math.min(width, height) < 32 ? 4 : 0;
    this.layer.setIcon(
      L.icon({
        iconUrl: image,
        iconSize: [width + 2 * rim, height + 2 * rim],
        iconAnchor: [anchor.x + rim, anchor.y + rim],
        className: rim ? 'LeafletMap_small' : '',
      }),
    );
  }
}

export function newPolyline(points: readonly Point[], { color, opacity = 0.8, isBelowOthers }: LineStyle): Overlay {
  return new LeafletOverlay(points, () => {
    const line = L.polyline(points.map(onGround), { color, opacity, weight: 5, interactive: false });
    return isBelowOthers ? line.on('add', () => line.bringToBack()) : line;
  });
}

export function newElementOverlay(point: Point, element: HTMLElement, place: ElementPlace): Overlay {
  const { offset, zIndex, isBelowMarkers } = place;
  const marker = () =>
    new FlatMarker(onGround(point), {
      icon: L.divIcon({ html: element, className: '', iconSize: undefined, iconAnchor: [-offset.x, -offset.y] }),
      pane: isBelowMarkers ? 'overlayPane' : 'markerPane',
      zIndexOffset: zIndex * layerHeight,
      interactive: false,
      keyboard: false,
    });
  return new LeafletOverlay([point], marker);
}
