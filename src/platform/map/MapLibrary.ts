import type { Bounds } from './Bounds';
import type { Point } from './datum';

export type { Bounds, Point };

/** Screen pixels, to the right and down. */
export interface Pixel {
  readonly x: number;
  readonly y: number;
}

export interface Icon {
  readonly image: string;
  readonly width: number;
  readonly height: number;
  /** The spot of the picture that lies on the marked point: its middle, if not given. */
  readonly anchor?: Pixel;
}

export interface Overlay {
  /** A marker has one, a line all its corners. */
  readonly points: readonly Point[];
  isVisible(): boolean;
}

/** Tells "click", which the map then doesn't tell. */
export interface Marker extends Overlay, EventTarget {
  getPosition(): Point;
  getIcon(): Required<Icon>;
  setIcon(icon: Icon): void;
}

/** What can lie over the plain map: the satellite's picture with the streets, and how the traffic flows. */
export type MapLayer = 'hybrid' | 'traffic';

export interface LineStyle {
  readonly color: string;
  readonly opacity?: number;
  /** Lies below the other lines, also when it comes later. */
  readonly isBelowOthers?: boolean;
}

export interface ElementPlace {
  /** From the marked point to the element's upper left corner. */
  readonly offset: Pixel;
  readonly zIndex: number;
  readonly isBelowMarkers?: boolean;
}

/**
 * A map on an element of its own, which belongs in a positioned box that gives it its size. Buttons
 * go beside the element, not into it: a tap on them is no tap on the map.
 *
 * Tells "tilesloaded" (each time a view has come to rest and is drawn, as well as it can be),
 * "tileerror" (for each tile that doesn't come), "click", "dragend" and "zoomend".
 *
 * Until it is centred it shows nothing and its bounds hold no area. One that no screen centres shows
 * the city after a second.
 */
export interface GeoMap extends EventTarget {
  readonly element: HTMLElement;

  centerAndZoom(center: Point, zoom: number): void;
  setCenter(center: Point): void;
  /** Moves smoothly, but never from under a finger that drags it. */
  panTo(center: Point): void;
  /** Shows all the points. */
  setViewport(points: readonly Point[]): void;
  /** Shows the city, unless the screen soon shows a place of its own choice. */
  setCurrentCity(city: string | null): void;
  getCenter(): Point;
  getZoom(): number;
  getBounds(): Bounds;
  zoomIn(): void;
  zoomOut(): void;
  setMinZoom(zoom: number): void;
  enableScrollWheelZoom(): void;
  disableDragging(): void;

  addOverlay(overlay: Overlay): void;
  removeOverlay(overlay: Overlay): void;
  clearOverlays(): void;
  /** A map's first line costs it several frames, unless it is told beforehand, while nothing moves. */
  prepareLines(): void;
  /** Counts from the upper left corner of the map element's first child. */
  pointToOverlayPixel(point: Point): Pixel;

  /** In the lower left corner, `offset` away from it. */
  addScaleControl(offset: Pixel): void;
  /** Zoom buttons, in the lower right corner unless said. */
  addNavigationControl(corner?: 'topleft' | 'bottomright'): void;
  showLayer(layer: MapLayer, isShown: boolean): void;
  /** The map service's logo in the lower left corner, `y` above it. */
  addCopyrightLogo(y: number): void;
}

/** Parts that aren't known are empty. */
export interface Address {
  /** The whole of it. */
  readonly address: string;
  readonly addressComponents: {
    readonly province: string;
    readonly city: string;
    readonly district: string;
    readonly street: string;
    readonly streetNumber: string;
  };
}

export interface MapDrawing {
  newMap(): GeoMap;
  /** A higher `zIndex` lies on top. Without an icon it is a pin. Screen readers read the `name`. */
  newMarker(point: Point, icon?: Icon, zIndex?: number, name?: string): Marker;
  newPolyline(points: readonly Point[], style: LineStyle): Overlay;
  /** Lays the page's own element on the map; taps go through it. */
  newElementOverlay(point: Point, element: HTMLElement, place: ElementPlace): Overlay;
}

/** Each question has one answer: none after a failure, and none after five seconds. */
export interface MapAnswers {
  geocoderGetLocation(point: Point): Promise<Address | null>;
  geocoderGetPoint(address: string, city: string): Promise<Point | null>;
  /** From a GPS position to the map's coordinates. */
  convertorTranslate(position: Point): Promise<Point | null>;
}

/**
 * Points are in the map service's coordinates throughout. A phone's own map has all of `MapDrawing` or none of it, and
 * any of `MapAnswers`.
 */
export type MapLibrary = MapDrawing & MapAnswers;
