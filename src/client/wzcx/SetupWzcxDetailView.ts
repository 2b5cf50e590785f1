import type { GeoMap } from '../../platform/map';
import { MapApi } from '../core/map/MapApi';
import { MapView } from '../core/map/MapView';
import { WzcxPlace } from '../places';
import { wzcxDetailParam } from './params';

const pin = { image: 'images/2.0/core/dingwei.png', width: 28, height: 28, anchor: { x: 12, y: 25 } };

/** One position of the car on the map. */
export class SetupWzcxDetailView extends MapView {
  override getTitle() {
    return '位置查询';
  }

  override init(): void {
    super.init();
    const openChat = () => this.goTo(new WzcxPlace('SetupWzcxServiceView'));
    this.onBack(openChat);
    this.requiredParam(wzcxDetailParam, openChat);
  }

  protected override onMap(map: GeoMap): void {
    const position = this.param(wzcxDetailParam);
    if (!position) return;
    const point = { lng: position.maplng, lat: position.maplat };
    map.setMinZoom(15);
    map.centerAndZoom(point, 17);
    map.addOverlay(MapApi.newMarker(point, pin, 4));
  }
}
