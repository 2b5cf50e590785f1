import './hotSpot.css';
import { html } from 'lit-html';
import type { GeoMap, Marker } from '../../../platform/map';
import type { TraffRecord } from '../../../shared/model/TraffRecords';
import { InfoWindow } from '../../core/map/InfoWindow';
import { markerCard } from '../../core/map/markerCard';

/** A title, a count and a place, under the names that a violation has for them. */
type HotSpot = Pick<TraffRecord, 'wfxwmc' | 'wfjfs' | 'wfdz'>;

/** Says how often something was done at a place in the last month. A map needs one: it moves from marker to marker. */
export class TraffPopupPanel {
  private readonly window: InfoWindow;

  constructor(map: GeoMap) {
    this.window = new InfoWindow(map);
  }

  showOverMarker(marker: Marker, { wfxwmc, wfjfs, wfdz }: HotSpot): void {
    const lines = html`<p class="hotSpot_line">最近一个月：<em>${wfjfs}</em>次</p>
      <p class="hotSpot_line">违法地点：<b>${wfdz}</b></p>`;
    this.window.show(
      marker,
      markerCard(wfxwmc, lines, () => this.hide()),
    );
  }

  hide(): void {
    this.window.hide();
  }
}
