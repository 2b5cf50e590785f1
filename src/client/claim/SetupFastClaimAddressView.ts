/*
 * Puts the claim sites on a map and shows the current one in the footer. `init` takes the position
 * and the site that the list handed over, `onMap` places markers for that site and the saved ones,
 * and a tap on a marker makes its site `shown`, which the footer then draws. `position` serves the
 * distance alone; `onLoad` may replace it by a better one.
 */
import './SetupFastClaimAddressView.css';
import { html, nothing } from 'lit-html';
import type { GeoMap, Icon, Marker, Point } from '../../platform/map';
import { MobileConstants_ } from '../../settings';
import type { FastClaimAddress } from '../../store/FastClaimAddressInfos';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ignore } from '../core/calls';
import { MapApi } from '../core/map/MapApi';
import { MapView } from '../core/map/MapView';
import { dial } from '../core/ui/dial';
import { mButton } from '../core/ui/form/mButton';
import { siteRow } from '../core/ui/list/siteRow';
import { footBar } from '../core/ui/view/footBar';
import { isExact } from '../location/common/fixRules';
import { MyLocationInfo } from '../location/common/MyLocationInfo';
import { icon } from './icons';
import { chosenSiteParam } from './params';
import { distanceText, metresTo, pointOf, savedSites } from './sites';

const pin = (name: string): Icon => ({
  image: `images/2.0/core/${name}.png`,
  width: 38,
  height: 38,
  anchor: { x: 16, y: 34 },
});
const [shownPin, otherPin] = [pin('dingwei'), pin('dingwei01')];
const cityCentre = { lng: Number(MobileConstants_.centerLng), lat: Number(MobileConstants_.centerLat) };

/** The claim sites on the map. Below it stands the one that was tapped last, with the button that calls it. */
export class SetupFastClaimAddressView extends MapView {
  private position: Point | null = null;
  private shown: FastClaimAddress | undefined;
  private readonly markers: Marker[] = [];

  override getTitle() {
    return '快撤理赔点地址';
  }

  override init(): void {
    // Whoever has no map can still read the address and call.
    [this.position, this.shown] = this.param(chosenSiteParam) ?? [null, undefined];
    super.init();
  }

  override onLoad(): void {
    super.onLoad();
    // The list knew about where the phone was: a rough answer or none is worth no second question.
    MyLocationInfo.locate().then((where) => {
      // A rough or failed fix leaves the position that the list handed over. A new one enters the
      // footer's distance at the next draw.
      if (isExact(where)) this.position = pointOf(where);
    }, ignore);
  }

  override stop(): void {
    super.stop();
    // Cleared on leaving, so that a later visit without a tapped site doesn't begin with this one.
    this.putParam(chosenSiteParam, null);
  }

  protected override onMap(map: GeoMap): void {
    const chosen = this.shown;
    map.setMinZoom(5);
    // Without a chosen site, or with one that lacks coordinates, the map starts at the city's
    // centre.
    map.centerAndZoom((chosen && pointOf(chosen)) ?? cityCentre, 16);
    if (chosen) {
      AnalyticsUtil.trackEventChecked('快撤快赔', '点击', '快撤快赔-理赔点列表-理赔点详情-拨号-(60)');
      this.addMarker(map, chosen, shownPin);
    }
    for (const site of savedSites()) {
      // The chosen site already has its marker and is recognised by its coordinates. With none
      // chosen the first comparison holds, so the saved sites get the plain pin.
      if (site.longitude !== chosen?.longitude || site.latitude !== chosen.latitude)
        this.addMarker(map, site, otherPin);
    }
  }

  protected override footer() {
    if (!this.shown) return nothing;
    const { name, placeName: address, telNo } = this.shown;
    return footBar(html`<div class="fastClaimAddress">
      ${siteRow({ name, address, distance: distanceText(metresTo(this.shown, this.position)) })}
      ${telNo ? mButton(html`${icon.phone}${telNo}`, () => dial(telNo)) : nothing}
    </div>`);
  }

  private addMarker(map: GeoMap, site: FastClaimAddress, look: Icon): void {
    const point = pointOf(site);
    // A site without coordinates gets no marker.
    if (!point) return;
    const marker = MapApi.newMarker(point, look, 0, site.name ?? '');
    map.addOverlay(marker);
    this.markers.push(marker);
    this.listen(marker, 'click', () => {
      // At most one marker carries the highlighted pin, so the tapped one gets it and the others
      // are set back.
      for (const other of this.markers) other.setIcon(other === marker ? shownPin : otherPin);
      this.shown = site;
      this.draw();
      map.panTo(point);
    });
  }
}
