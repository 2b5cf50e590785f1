/*
 * Finds the position that belongs to one pushed message and draws it on a map. The message's
 * parameter holds an id and a text of parts joined by "&". A stored position with that id sets the
 * first centre of the map and makes a request needless. Without one, the first loaded tiles set
 * off the request, and the answer is converted to map coordinates, stored under the id and marked.
 * An answer without a position turns into a label in the middle of the map.
 */
import './SetupMvrStartUpLocationView.css';
import type { GeoMap, Point } from '../../platform/map';
import { fromGps } from '../../platform/map/datum';
import { MvrStartUpLocationInfos, StartUpLocationInfo, startUpStore } from '../../store/MvrStartUpLocationInfos';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MapApi } from '../core/map/MapApi';
import { MapView } from '../core/map/MapView';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { LastMapCenter } from '../location/common/LastMapCenter';
import { startUpParam } from './params';

/** Where the car was started, as a pushed message has told. The server is asked once for each message. */
export class SetupMvrStartUpLocationView extends MapView {
  private readonly pushId = this.param(startUpParam)?.[0] ?? null;
  private readonly userId = MySession.getUserId();
  /**
   * Without a message id or a user there is no store: nothing is read or kept, but the server is
   * still asked.
   */
  private readonly store = this.pushId === null || this.userId === null ? null : startUpStore(this.userId);

  override getTitle() {
    return '启动位置';
  }

  protected override onMap(map: GeoMap): void {
    const { showNumber } = MessageDialog.show('', '努力查找位置中');
    const known = this.store?.load()?.list.find(({ pushId }) => pushId === this.pushId);
    const stored = known && { lng: known.lng ?? 0, lat: known.lat ?? 0 };
    const onFirstTiles = async () => {
      if (!this.isActive) return;
      // Three outcomes are possible: a point is drawn, a null value shows the label, and an
      // undefined result draws nothing.
      const found = stored ? { value: stored } : await ask(this.fetchPosition(), { keep: (at) => this.keep(at) });
      // The number ties the hiding to the dialog opened above, so a dialog that has replaced it
      // stays open.
      if (MessageDialog.isShowing(showNumber)) MessageDialog.hide();
      if (found?.value) showPosition(map, found.value);
      else if (found) {
        showNotLocated(map);
        // The label sits at the centre of the map, so it is drawn again there whenever tiles have
        // loaded after a move.
        this.listen(map, 'tilesloaded', () => showNotLocated(map));
      }
    };
    map.setMinZoom(5);
    // Registered before centerAndZoom sets off the loading of tiles. With `once`, later moves of
    // the map don't ask the server again.
    map.addEventListener('tilesloaded', onFirstTiles, { once: true });
    map.centerAndZoom(stored ?? LastMapCenter.loadOrCity(), 16);
  }

  private async fetchPosition(): Promise<Point | null> {
    const parts = this.param(startUpParam)?.[1]?.split('&') ?? [];
    // The last part that contains the name wins: from "imei=12&datetime=34", "imei" gives "12".
    // With no such part the result is null.
    const valueIn = (some: string[], name: string) =>
      some
        .filter((part) => part.includes(name))
        .at(-1)
        ?.replaceAll(`${name}=`, '') ?? null;
    // Names are matched anywhere in a part, so a part with both names counts for "imei" and not
    // for "datetime".
    const others = parts.filter((part) => !part.includes('imei'));
    const found = await MyRPC.xcjl().getUserMvrStartUpLocation(valueIn(parts, 'imei'), valueIn(others, 'datetime'));
    // A mirror without a fix reports zeros, which the conversion would make a place in the ocean.
    if (!found?.lng && !found?.lat) return null;
    const position = { lng: found.lng, lat: found.lat };
    // The local conversion steps in when the map service returns no point, so the raw position is
    // not drawn as it came.
    return (await MapApi.convertorTranslate(position)) ?? fromGps(position);
  }

  private keep(position: Point | null): void {
    // A null position, or one with a zero coordinate, is not stored, so the next visit asks again.
    if (!this.store || !position?.lat || !position.lng) return;
    const { lat, lng } = position;
    const record = this.store.load() ?? new MvrStartUpLocationInfos();
    record.list.push(new StartUpLocationInfo({ lat, lng, pushId: this.pushId, lastModified: new Date() }));
    this.store.save(record);
  }
}

function showPosition(map: GeoMap, position: Point): void {
  map.addOverlay(MapApi.newMarker(position, { image: 'images/2.0/core/dingwei02.png', width: 38, height: 38 }, 3));
  map.panTo(position);
  showLabel(map, position, '主人，我在这里');
}

function showNotLocated(map: GeoMap): void {
  // Clearing first keeps the labels of earlier centres from piling up.
  map.clearOverlays();
  showLabel(map, map.getCenter(), '爱车暂未定位成功，请稍候再查看哦');
}

function showLabel(map: GeoMap, point: Point, textContent: string): void {
  const label = Object.assign(document.createElement('p'), { className: 'mvrStartUpLocation_label', textContent });
  map.addOverlay(MapApi.newElementOverlay(point, label, { offset: { x: 0, y: -24 }, zIndex: 99 }));
}
