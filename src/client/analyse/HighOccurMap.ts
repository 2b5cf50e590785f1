/*
 * Puts a marker on the city map for each address of the chosen category that the geocoder can
 * find. The usual order is turned round: openMap first loads the rows, and the real opening of the
 * map follows from query once they are here. onMap then looks up all addresses at once, and mark
 * adds each point to the shared list that sets the viewport. A tap on a marker centres the map
 * there and fills the one popup they share.
 */
import './HighOccurMap.css';
import { html, nothing } from 'lit-html';
import type { GeoMap, Point } from '../../platform/map';
import { MobileConstants_ } from '../../settings';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MapApi } from '../core/map/MapApi';
import { MapView } from '../core/map/MapView';
import { Fetched } from '../core/ui/view/Fetched';
import { StringUtil } from '../core/util/StringUtil';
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
  private readonly rows = new Fetched(
    () => this.query(),
    () => this.draw(),
  );
  private readonly points: Point[] = [];
  /**
   * True once every lookup has ended without a point although at least one row had an address. Two
   * addresses and no point give the notice; one point found is enough to leave it out.
   */
  private isUnknown = false;

  override getTitle() {
    return '高发违法分析';
  }

  protected override content() {
    return this.rows.show(() => super.content());
  }

  /**
   * Doesn't call super: content shows the map's box only when the rows are here, so opening the
   * map now would find no box.
   */
  protected override async openMap(): Promise<void> {
    if (this.category !== null) this.rows.load();
  }

  protected override async onMap(map: GeoMap): Promise<void> {
    map.centerAndZoom({ lng: Number(centerLng), lat: Number(centerLat) }, 17);
    const popup = new TraffPopupPanel(map);
    const rows = this.rows.value ?? [];
    await Promise.all(rows.map((row) => this.mark(map, popup, row)));
    // Where the server has named no place, none is missing.
    this.isUnknown = !this.points.length && rows.some((row) => StringUtil.isNotEmpty(row.get('wfdz')));
    this.draw();
  }

  protected override overMap() {
    return html`<h2 class="HighOccurMap_category ellipsis">${this.category}</h2>
      ${this.isUnknown ? html`<p class="HighOccurMap_unknown" role="status">地图上未能找到该地点</p>` : nothing}`;
  }

  private async query() {
    const found = await ask(MyRPC.analyse().queryHighOccurAddress(this.category), { wait: true });
    // The map needs its box on the screen.
    if (found) this.after(0, () => super.openMap());
    return found;
  }

  private async mark(map: GeoMap, popup: TraffPopupPanel, row: Row): Promise<void> {
    const wfdz = row.get('wfdz') ?? '';
    const point = await MapApi.geocoderGetPoint(wfdz, cityName);
    // The lookup takes time, and the user may have left the screen meanwhile; then nothing more is
    // put on the map.
    if (!point || !this.isActive) return;
    const marker = MapApi.newMarker(point, violationMarker);
    this.listen(marker, 'click', () => {
      map.setCenter(point);
      countTap('历史违法分析_违法多发点地图_地图标注');
      popup.showOverMarker(marker, { wfxwmc: this.category, wfdz, wfjfs: row.get('counts') ?? null });
    });
    map.addOverlay(marker);
    this.points.push(point);
    // Called again for each point found, with all points so far, so the view widens as answers
    // come in, in whatever order.
    map.setViewport(this.points);
  }
}
