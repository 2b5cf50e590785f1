import './zoomControls.css';
import { html } from 'lit-html';
import type { GeoMap } from '../../../platform/map';

/** The keys at the map's right edge. They stand beside the map's element, not in it. */
export function zoomControls(map: GeoMap) {
  return html`<div class="zoomControls">
    <button aria-label="放大" @click=${() => map.zoomIn()}>
      <img src="images/mapcontrol/zoomIn.png" width="18" height="17" alt="" />
    </button>
    <button aria-label="缩小" @click=${() => map.zoomOut()}>
      <img src="images/mapcontrol/zoomOut.png" width="18" height="6" alt="" />
    </button>
  </div>`;
}
