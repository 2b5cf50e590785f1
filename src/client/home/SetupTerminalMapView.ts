/*
 * Puts a marker on the map for each self-service terminal of the user's city, or of the configured
 * city if the user has none. `onMap` starts three things that don't wait for one another: loading
 * the terminals, finding the phone's position and centring the map. Whichever ends last decides
 * what the map shows. The terminals come as one text, from the phone's store if it is of today,
 * otherwise from the server.
 */
import { html } from 'lit-html';
import type { GeoMap, Point } from '../../platform/map';
import type { Fix } from '../../platform/shell';
import { MobileConstants_ } from '../../settings';
import { MapPoint } from '../../shared/model/cb/MapPoint';
import type { LinePoint } from '../../shared/model/LinePoint';
import { TerminalInfo, terminalStore } from '../../store/TerminalInfo';
import { ask, ignore } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { GeolocationControl } from '../core/map/GeolocationControl';
import { InfoWindow } from '../core/map/InfoWindow';
import { MapApi } from '../core/map/MapApi';
import { MapView } from '../core/map/MapView';
import { OverlayLayer } from '../core/map/OverlayLayer';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { pointOf } from '../location/common/fixRules';
import { MyLocationInfo } from '../location/common/MyLocationInfo';

const { cityName, centerLng, centerLat } = MobileConstants_;
const timeout = 3000;

/** The city's self-service terminals on the map; a tap on one tells its name and address. */
export class SetupTerminalMapView extends MapView {
  protected override hasZoomKeys = true;
  private readonly userCity = MySession.loginUser?.city;
  /**
   * Unset until `onMap` has run, so `overMap` has nothing to show before that.
   */
  private locateKey: GeolocationControl | undefined;

  override getTitle() {
    return 'Tresko终端网点';
  }

  protected override onMap(map: GeoMap) {
    // Shared by the locating button and the first look for the position, so both move the map by
    // the same rule.
    const onFix = (fix: Fix | LinePoint) => this.panTo(map, pointOf(fix));
    map.setMinZoom(13);
    map.addScaleControl({ x: 5, y: 35 });
    this.locateKey = new GeolocationControl(map, { bottom: 200, timeout, onFix });
    this.showTerminals(map);
    // A position already known is used at once. Otherwise the phone is asked, and a failure is
    // passed over silently, since the map is useful without it.
    const known = MyLocationInfo.whereNow();
    if (known) onFix(known);
    else MyLocationInfo.locate().then(onFix, ignore);
    this.centre(map);
  }

  protected override overMap() {
    return html`${this.locateKey?.element}`;
  }

  private async centre(map: GeoMap): Promise<void> {
    const point = this.userCity && (await MapApi.geocoderGetPoint(this.userCity, this.userCity));
    // The geocoder takes time, and the user may have left the view meanwhile.
    if (!this.isActive) return;
    // The city found by name is shown at zoom 13. Without a city, or if the geocoder doesn't find
    // it, the configured centre is shown closer, at 15.
    if (point) map.centerAndZoom(point, 13);
    else map.centerAndZoom({ lng: Number(centerLng), lat: Number(centerLat) }, 15);
  }

  /** Not to a point that has no address: there would be nothing to see. */
  private async panTo(map: GeoMap, point: Point): Promise<void> {
    if ((await MapApi.geocoderGetLocation(point)) && this.isActive) map.panTo(point);
  }

  private async showTerminals(map: GeoMap): Promise<void> {
    const layer = new OverlayLayer(map);
    // One window serves all the markers, so it is made outside the loop.
    const info = new InfoWindow(map);
    // Records are parted by `@`, their fields by `~`, and the first field is skipped. For example,
    // `7~Road 5~Hall~116.3,39.9` gives the address `Road 5`, the name `Hall` and the position
    // `116.3,39.9`.
    for (const record of (await loadTerminals(this.userCity || cityName)).split('@')) {
      const [, address, name, position = ''] = record.split('~');
      const point = MapPoint.parse(position, ',');
      // A record whose position can't be read is left out without stopping the others.
      if (!point) continue;
      const marker = MapApi.newMarker(point, undefined, 0, name);
      this.listen(marker, 'click', () =>
        this.after(600, () => {
          map.setCenter(point);
          info.show(marker, `网点：${name}\n地址：${address}`);
        }),
      );
      layer.add(-1, marker);
    }
  }
}

/** The server is asked once a day. Empty after a failure. */
async function loadTerminals(city: string): Promise<string> {
  const store = terminalStore(city);
  const kept = store.load();
  // A kept text must be non-empty, dated and of today. An empty one is therefore asked for again,
  // even on the same day.
  if (kept?.infos && kept.lastModified && DateTimeUtil.isSameDay(kept.lastModified, new Date())) return kept.infos;
  const keep = (infos: string | null) => store.save(new TerminalInfo({ infos }));
  return (await ask(MyRPC.traff().getAddrssInfoOfCity(city), { keep }))?.value ?? '';
}
