/*
 * Centres a map on the user or on the set city, then marks the shops and moves to the nearest.
 * `onMap` builds the layer and the locating button before `start` runs, because `moveTo` draws on
 * that layer. `reference` is the shared state: `moveTo` and `centerOnCity` set it, and
 * `showPoints` measures every distance from it, so locating has to finish before the shops are
 * shown.
 */
import { html, nothing } from 'lit-html';
import type { GeoMap, Point } from '../../platform/map';
import type { Fix } from '../../platform/shell';
import type { MvrInstallPoint } from '../../shared/model/hljs/MvrInstallPoint';
import type { LinePoint } from '../../shared/model/LinePoint';
import { loadInstallPoints, saveInstallPoints } from '../../store/LocalMvrInstallPointInfo';
import { ask } from '../core/calls';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { GeolocationControl } from '../core/map/GeolocationControl';
import { LocationUtil } from '../core/map/LocationUtil';
import { MapApi } from '../core/map/MapApi';
import { MapView } from '../core/map/MapView';
import { OverlayLayer } from '../core/map/OverlayLayer';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { isExact, pointOf } from '../location/common/fixRules';
import { LastMapCenter } from '../location/common/LastMapCenter';
import { MyLocationInfo } from '../location/common/MyLocationInfo';
import { HljsPlace } from '../places';
import { HljsPlaceDetail } from './HljsPlaceDetail';

const zoom = 16;
const everyZoom = -1;
const pin = { image: 'images/2.0/core/dingwei01.png', width: 38, height: 38 };

/** The shops of the city that install mirrors. The map opens at the nearest one. */
export class SetupMountPointView extends MapView {
  private readonly detail = new HljsPlaceDetail();
  /**
   * Unset until `onMap` has run; `overMap` draws nothing for it until then.
   */
  private locateKey: GeolocationControl | undefined;
  private ownLayer!: OverlayLayer;
  /** Where the user is, as well as that is known. */
  private reference = LastMapCenter.loadOrCity();

  override getTitle() {
    return '安装点';
  }

  override init() {
    this.setBackText('安装');
    super.init();
    this.takeBack(() => this.clientFactory.goBackTo(new HljsPlace('OrderDetailAZView')));
  }

  protected onMap(map: GeoMap) {
    map.setMinZoom(5);
    map.centerAndZoom(this.reference, zoom);
    this.ownLayer = new OverlayLayer(map);
    // A fix from this button moves the map and the user's mark, but doesn't load the shops again.
    this.locateKey = new GeolocationControl(map, { bottom: 50, timeout: 5000, onFix: (fix) => this.moveTo(map, fix) });
    this.atEnd(() => LastMapCenter.save(map.getCenter()));
    this.start(map);
  }

  protected override overMap() {
    return this.locateKey ? html`${this.locateKey.element}` : nothing;
  }

  private async start(map: GeoMap): Promise<void> {
    const hasGps = MyNativeProxy.isGpsEnabled();
    if (!hasGps && MyShellEventManager.isOnline) this.askForGps(map);
    // Without GPS the city stays null, so the map is only centred and no shops are loaded. The
    // settings button of the dialog runs `start` again, which then reads the GPS state afresh.
    const city = hasGps ? await this.locate(map) : null;
    if (!hasGps) await this.centerOnCity(map);
    // The user may have left the screen during the waits above.
    if (city && this.isActive) await this.loadPoints(map, city);
  }

  private askForGps(map: GeoMap): void {
    const openSettings = () => {
      MyNativeProxy.openGps();
      this.start(map);
    };
    Dialogs.confirm('系统提示', '请您打开GPS，以便精确获取周边信息', openSettings, { ok: '设置' });
  }

  /** Gives the city in which the user is, or else the one that the app is set to. */
  private async locate(map: GeoMap): Promise<string | null> {
    let where = await MyLocationInfo.locate().catch(() => null);
    // A rough one might name the wrong city.
    if (where && !isExact(where)) where = await MyLocationInfo.locateExactly(() => this.isActive);
    // Null here means that the screen was left, and `start` then loads nothing. A missing position
    // is a different case and falls back to the set city.
    if (!this.isActive) return null;
    if (!where) {
      await this.centerOnCity(map);
      return MySession.getCurrentCity();
    }
    this.moveTo(map, where);
    // Uses the `reference` that `moveTo` has just set. With `||`, an empty city name also falls
    // back to the set city, as a failed lookup does.
    return (await MapApi.geocoderGetLocation(this.reference))?.addressComponents.city || MySession.getCurrentCity();
  }

  private async centerOnCity(map: GeoMap): Promise<void> {
    const city = MySession.getCurrentCity() ?? '';
    const center = await MapApi.geocoderGetPoint(city, city);
    // Without a result the old `reference` stays, so distances are still measured from a valid
    // point.
    if (!center || !this.isActive) return;
    this.reference = center;
    map.setCenter(center);
  }

  private moveTo(map: GeoMap, where: Fix | LinePoint): void {
    this.reference = pointOf(where);
    map.panTo(this.reference);
    // Clearing first keeps a single mark for the user, however often a new fix arrives.
    this.ownLayer.clear();
    this.ownLayer.add(everyZoom, LocationUtil.createOwnPositionMark(map, this.reference, 0, false));
  }

  private async loadPoints(map: GeoMap, city: string): Promise<void> {
    let shops = loadInstallPoints(city);
    // Stored shops spare the call, even when the stored list is empty, since an empty array is
    // truthy. The connection is checked only when nothing is stored.
    if (!shops && this.checkOnline('网络不给力', 2000)) {
      const keep = (found: MvrInstallPoint[] | null) => saveInstallPoints(found ?? [], city);
      shops = (await ask(MyRPC.hljs().getMvrInstallPoints(city), { keep }))?.value ?? null;
    }
    this.showPoints(map, shops ?? []);
  }

  private showPoints(map: GeoMap, shops: readonly MvrInstallPoint[]): void {
    const layer = new OverlayLayer(map);
    let nearest: Point | undefined;
    for (const shop of shops) {
      const point = { lng: Number.parseFloat(shop.longitude ?? ''), lat: Number.parseFloat(shop.latitude ?? '') };
      // A missing or unreadable coordinate parses to NaN, and NaN plus a number is NaN, so one
      // test of the sum covers both. A shop with longitude "121.4" and no latitude is skipped and
      // gets no marker.
      if (!Number.isFinite(point.lng + point.lat)) continue;
      const marker = MapApi.newMarker(point, pin, 0, shop.name ?? '');
      this.listen(marker, 'click', () => {
        map.panTo(point);
        this.detail.show(shop);
      });
      layer.add(everyZoom, marker);
      // The strict comparison keeps the earlier shop when two are equally far.
      if (!nearest || this.distanceTo(point) < this.distanceTo(nearest)) nearest = point;
    }
    // With no usable shop the map stays where locating has left it.
    if (nearest) map.centerAndZoom(nearest, zoom);
  }

  private distanceTo(point: Point): number {
    return MapApi.getDistance(this.reference, point);
  }
}
