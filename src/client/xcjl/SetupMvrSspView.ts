import { html } from 'lit-html';
import type { GeoMap } from '../../platform/map';
import { MvrEventType } from '../../shared/_enum/MvrEventType';
import { MapApi } from '../core/map/MapApi';
import { MapView } from '../core/map/MapView';
import { OverlayLayer } from '../core/map/OverlayLayer';
import { LastMapCenter } from '../location/common/LastMapCenter';
import { XcjlPlace } from '../places';
import { countTap } from './basics';
import { icon } from './icons';
import { markerIcon, openSnapshot, pointOf, SnapshotDeletedEvent, Snapshots } from './snapshots';

/** The mirror's stored photos on the map. */
export class SetupMvrSspView extends MapView {
  override getTitle() {
    return '随手拍';
  }

  override init(): void {
    this.setBackText('行车记录');
    super.init();
    this.takeBack(() => this.clientFactory.goBackTo(new XcjlPlace('SetupXcjlServiceView')));
    const openList = () => {
      countTap('随手拍-切换到列表模式');
      this.goTo(new XcjlPlace('SetupMvrSspListDetailView'));
    };
    this.setHeaderRightWidget(html`<button aria-label="列表" @click=${openList}>${icon.list}</button>`);
  }

  protected override onMap(map: GeoMap): void {
    map.setMinZoom(5);
    map.addEventListener('tilesloaded', () => this.isActive && this.showPhotos(map), { once: true });
    map.centerAndZoom(LastMapCenter.loadOrCity(), 16);
    this.atEnd(() => LastMapCenter.save(map.getCenter()));
  }

  private showPhotos(map: GeoMap): void {
    const layer = new OverlayLayer(map);
    this.atEnd(() => layer.clear());
    const draw = () => {
      layer.clear();
      const markers = this.markers();
      for (const marker of markers) layer.add(12, marker);
      return markers;
    };
    const [newest] = draw();
    if (newest) map.panTo(newest.getPosition());
    this.on(SnapshotDeletedEvent, draw);
  }

  private markers() {
    return new Snapshots().load().flatMap((photo) => {
      const [point, kind] = [pointOf(photo), MvrEventType.fromCode(photo.type)];
      if (!point || !kind) return [];
      const marker = MapApi.newMarker(point, markerIcon(kind.marker), 3);
      marker.addEventListener('click', () => {
        countTap('随手拍-点击图标');
        openSnapshot(photo);
      });
      return [marker];
    });
  }
}
