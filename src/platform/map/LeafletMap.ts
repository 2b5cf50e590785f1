import L from 'leaflet';
import 'leaflet/dist/leaflet.css';
import './LeafletMap.css';
import { Bounds } from './Bounds';
import { fromGps } from './datum';
import { type LeafletOverlay, onGround } from './LeafletOverlay';
import type { GeoMap, MapLayer, Pixel, Point } from './MapLibrary';
import { mapAnswers } from './mapAnswers';
import { mapSettings } from './mapSettings';
import { PacedTiles } from './PacedTiles';

const maxZoom = 19;
/** How long a view waits for tiles that don't come. */
const tilePatience = 5000;
/** How long a screen has to find a better place than the whole city. */
const cityDelay = 1000;

const fromGround = ({ lng, lat }: L.LatLng) => fromGps({ lng, lat });

export class LeafletMap extends EventTarget implements GeoMap {
  readonly element = document.createElement('div');
  private readonly map: L.Map;
  private readonly tiles = new PacedTiles(mapSettings.tileUrl, { maxZoom });
  /** Lines are many, and none is tapped. */
  private readonly lines = L.canvas();
  private readonly overlays = L.layerGroup();
  private readonly layers: Partial<Record<MapLayer, L.TileLayer>> = {};
  private hasView = false;
  private isDragged = false;
  private isCityAsked = false;
  /** What a map without a size is to show once it has one. */
  private viewport: readonly Point[] | null = null;
  /** Runs while "tilesloaded" is due. */
  private timer = 0;

  constructor() {
    super();
    this.element.className = 'LeafletMap';
    this.map = L.map(this.element, {
      zoom: 15,
      maxZoom,
      zoomControl: false,
      attributionControl: false,
      scrollWheelZoom: false,
      renderer: this.lines,
      // Would listen on the window for good; the element's own size is what matters.
      trackResize: false,
      layers: mapSettings.tileUrl ? [this.tiles, this.overlays] : [this.overlays],
    });
    this.map
      .on('load', () => {
        this.hasView = true;
      })
      .on('dragstart dragend', ({ type }) => {
        this.isDragged = type === 'dragstart';
      })
      .on('movestart', () => this.stopWaiting())
      .on('moveend', () => this.onRest())
      .on('click dragend zoomend', ({ type }) => this.dispatchEvent(new Event(type)));
    this.tiles.on('load', () => {
      if (this.timer) this.tellTiles();
    });
    this.tiles.on('tileerror', () => this.dispatchEvent(new Event('tileerror')));
    new ResizeObserver(() => this.onResize()).observe(this.element);
  }

  centerAndZoom(center: Point, zoom: number): void {
    this.viewport = null;
    this.map.setView(onGround(center), zoom, { animate: false });
  }

  setCenter(center: Point): void {
    this.centerAndZoom(center, this.getZoom());
  }

  panTo(center: Point): void {
    if (this.isDragged) return;
    this.viewport = null;
    this.map.panTo(onGround(center));
  }

  setViewport(points: readonly Point[]): void {
    // Without a view the map doesn't look at its size.
    if (!this.hasView) this.setCenter(points[0]!);
    if (!this.element.clientWidth) {
      this.viewport = points;
      return;
    }
    this.map.invalidateSize();
    this.viewport = null;
    // Markers stand above their points.
    const space = { paddingTopLeft: L.point(30, 60), paddingBottomRight: L.point(30, 30) };
    this.map.fitBounds(L.latLngBounds(points.map(onGround)), { ...space, maxZoom: 17, animate: false });
  }

  async setCurrentCity(city: string | null): Promise<void> {
    this.isCityAsked = true;
    const found = city ? mapAnswers.geocoderGetPoint(city, city) : null;
    await new Promise((resolve) => setTimeout(resolve, cityDelay));
    const center = (await found) ?? mapSettings.center;
    if (!this.hasView) this.centerAndZoom(center, 12);
  }

  getCenter(): Point {
    return this.hasView ? fromGround(this.map.getCenter()) : mapSettings.center;
  }

  getZoom(): number {
    return this.map.getZoom();
  }

  getBounds(): Bounds {
    if (!this.hasView) return new Bounds(mapSettings.center, mapSettings.center);
    const bounds = this.map.getBounds();
    return new Bounds(fromGround(bounds.getSouthWest()), fromGround(bounds.getNorthEast()));
  }

  zoomIn(): void {
    this.map.zoomIn();
  }

  zoomOut(): void {
    this.map.zoomOut();
  }

  setMinZoom(zoom: number): void {
    this.map.setMinZoom(zoom);
  }

  enableScrollWheelZoom(): void {
    this.map.scrollWheelZoom.enable();
  }

  disableDragging(): void {
    this.map.dragging.disable();
  }

  addOverlay(overlay: LeafletOverlay): void {
    this.overlays.addLayer(overlay.layer);
  }

  prepareLines(): void {
    this.lines.addTo(this.map);
  }

  removeOverlay(overlay: LeafletOverlay): void {
    overlay.removeFrom(this.overlays);
  }

  clearOverlays(): void {
    this.overlays.clearLayers();
  }

  pointToOverlayPixel(point: Point): Pixel {
    return this.hasView ? this.map.latLngToLayerPoint(onGround(point)) : { x: 0, y: 0 };
  }

  addScaleControl({ x, y }: Pixel): void {
    const scale = L.control.scale({ position: 'bottomleft', maxWidth: 80, imperial: false }).addTo(this.map);
    scale.getContainer()!.style.margin = `0 0 ${y}px ${x}px`;
  }

  addNavigationControl(position: L.ControlPosition = 'bottomright'): void {
    L.control.zoom({ position, zoomInTitle: '放大', zoomOutTitle: '缩小' }).addTo(this.map);
  }

  showLayer(layer: MapLayer, isShown: boolean): void {
    const address = mapSettings.layerUrls[layer];
    if (!address) return;
    this.layers[layer] ??= new PacedTiles(address, { maxZoom, zIndex: layer === 'hybrid' ? 2 : 3 });
    if (isShown) this.layers[layer].addTo(this.map);
    else this.layers[layer].remove();
  }

  addCopyrightLogo(y: number): void {
    if (!mapSettings.logoUrl) return;
    const logo = new Image(68, 25);
    logo.className = 'LeafletMap_logo';
    logo.src = mapSettings.logoUrl;
    logo.alt = '';
    logo.style.bottom = `${y}px`;
    this.element.append(logo);
  }

  private onResize(): void {
    // From a touch until the next key the library listens on the window, and so holds the map that has left the page.
    if (!this.element.isConnected) L.DomUtil.restoreOutline();
    // A hidden map keeps the size that it had, and so its place.
    if (!this.element.clientWidth) return;
    this.map.invalidateSize();
    if (this.viewport) this.setViewport(this.viewport);
    // Some screens wait for the first tiles before they choose a place.
    if (!this.hasView && !this.isCityAsked) this.setCurrentCity(null);
  }

  /** Which tiles are missing shows only at the end of this turn. */
  private onRest(): void {
    this.wait(() => {
      if (this.tiles.isLoading()) this.wait(() => this.tellTiles(), tilePatience);
      else this.tellTiles();
    });
  }

  private wait(action: () => void, ms = 0): void {
    clearTimeout(this.timer);
    this.timer = window.setTimeout(action, ms);
  }

  private stopWaiting(): void {
    clearTimeout(this.timer);
    this.timer = 0;
  }

  private tellTiles(): void {
    this.stopWaiting();
    // Nothing can be placed on a map that has no size yet; it tells when it is shown.
    if (this.map.getSize().x) this.dispatchEvent(new Event('tilesloaded'));
  }
}
