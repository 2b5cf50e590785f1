import './MapPanel.css';
import { html, nothing, render } from 'lit-html';
import type { GeoMap } from '../../../platform/map';
import { notSupportedPanel } from '../ui/view/notSupportedPanel';
import { MapApi } from './MapApi';
import { zoomControls } from './zoomControls';

/** The box of a map, as high as what it stands in. A screen that a map fills is a `MapView`. */
export class MapPanel {
  readonly element = document.createElement('div');

  constructor() {
    this.element.className = 'MapPanel';
  }

  /** Loads the library and makes the map, with the service's logo. Where that fails it says so and gives none. */
  async open({ hasZoomKeys = false } = {}): Promise<GeoMap | null> {
    if (!(await MapApi.load())) {
      render(notSupportedPanel(), this.element);
      return null;
    }
    const map = MapApi.newMap();
    render(html`${map.element}${hasZoomKeys ? zoomControls(map) : nothing}`, this.element);
    map.addCopyrightLogo(0);
    map.enableScrollWheelZoom();
    return map;
  }
}
