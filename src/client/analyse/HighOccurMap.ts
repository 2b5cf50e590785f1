import './HighOccurMap.css';
import { html, nothing } from 'lit-html';
import type { GeoMap, Point } from '../../platform/map';
import { MobileConstants_ } from '../../settings';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MapApi } from '../core/map/MapApi';
import { MapView } from '../core/map/MapView';
import { AnalysePlace } from '../places';
import { TraffPopupPanel } from './common/TraffPopupPanel';
import { countTap } from './countTap';
import { highOccurMapParam, type Row } from './params';
import { violationMarker } from './violationMarker';

const { cityName, centerLng, centerLat } = MobileConstants_;

/** Where in the city one kind of violation is frequent. */
export class HighOccurMap extends MapView {
  private readonly category = this.requiredParam(highOccurMapParam, () =>
    this.clientFactory.goBackTo(new AnalysePlace('HighOccurViolation')),
  );
  private readonly points: Point[] = [];

  override getTitle() {
    return '高发违法分析';
  }

  protected override async onMap(map: GeoMap): Promise<void> {
    map.centerAndZoom({ lng: Number(centerLng), lat: Number(centerLat) }, 17);
    if (this.category === null) return;
    const found = await ask(MyRPC.analyse().queryHighOccurAddress(this.category), { wait: true });
    const popup = new TraffPopupPanel(map);
    for (const row of found?.value ?? []) this.mark(map, popup, row);
  }

  protected override overMap() {
    return this.category ? html`<h2 class="HighOccurMap_category ellipsis">${this.category}</h2>` : nothing;
  }

  private async mark(map: GeoMap, popup: TraffPopupPanel, row: Row): Promise<void> {
    const wfdz = row.get('wfdz') ?? '';
    const point = await MapApi.geocoderGetPoint(wfdz, cityName);
    if (!point || !this.isActive) return;
    const marker = MapApi.newMarker(point, violationMarker);
    this.listen(marker, 'click', () => {
      map.setCenter(point);
      countTap('历史违法分析_违法多发点地图_地图标注');
      popup.showOverMarker(marker, { wfxwmc: this.category, wfdz, wfjfs: row.get('counts') ?? null });
    });
    map.addOverlay(marker);
    this.points.push(point);
    map.setViewport(this.points);
  }
}
