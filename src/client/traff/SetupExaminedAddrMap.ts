/*
 * Shows the station that the list screen has passed on: the map is centred on its coordinates and
 * marked, and a card over it gives the name and address.
 */
import './SetupExaminedAddrMap.css';
import { html, nothing } from 'lit-html';
import type { GeoMap } from '../../platform/map';
import { MapApi } from '../core/map/MapApi';
import { MapView } from '../core/map/MapView';
import { siteRow } from '../core/ui/list/siteRow';
import { stationParam } from './params';
import { stationName } from './recordTexts';

const marker = { image: 'images/traff/jdc/jingcha.png', width: 33, height: 35 };

/** One inspection station on the map. */
export class SetupExaminedAddrMap extends MapView {
  private readonly station = this.requiredParam(stationParam);

  override getTitle() {
    return '年检检测站';
  }

  protected onMap(map: GeoMap): void {
    // The required parameter can still be empty here, so both methods check it before they use it.
    if (!this.station) return;
    // The same point serves as centre and marker, so the station stands in the middle at first.
    const point = { lng: this.station.maplongitude, lat: this.station.maplatitude };
    map.centerAndZoom(point, 17);
    map.addOverlay(MapApi.newMarker(point, marker));
  }

  protected override overMap() {
    const { station } = this;
    if (!station) return nothing;
    return html`<div class="card examinedAddrMap">
      ${siteRow({ name: stationName(station), address: `地址：${station.address ?? ''}` })}
    </div>`;
  }
}
