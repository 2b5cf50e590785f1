import './InfoWindow.css';
import { render } from 'lit-html';
import { type GeoMap, type Marker, mapLibrary, type Overlay } from '../../../platform/map';
import { type Content, shown } from '../ui/content';

const aboveMarker = 15;

/**
 * Tells about one of the map's markers, until the user taps elsewhere on the map. The map's
 * `clearOverlays` takes it away, too: markers that are drawn anew stand in an `OverlayLayer`.
 */
export class InfoWindow {
  private readonly map: GeoMap;
  private readonly element = document.createElement('div');
  private overlay: Overlay | undefined;

  constructor(map: GeoMap) {
    this.map = map;
    this.element.className = 'InfoWindow';
    this.element.addEventListener('click', (event) => event.stopPropagation());
    map.addEventListener('click', () => this.hide());
  }

  /** Moves there from the marker that it told about before. */
  show(marker: Marker, content: Content): void {
    this.hide();
    render(shown(content), this.element);
    const offset = { x: 0, y: -marker.getIcon().anchor.y - aboveMarker };
    this.overlay = mapLibrary.newElementOverlay(marker.getPosition(), this.element, { offset, zIndex: 10 });
    this.map.addOverlay(this.overlay);
  }

  hide(): void {
    if (this.overlay) this.map.removeOverlay(this.overlay);
    this.overlay = undefined;
  }
}
