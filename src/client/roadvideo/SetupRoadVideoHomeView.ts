/*
 * Lists the saved roads and the city's cameras, and opens either. Roads, districts, the open
 * district and the slots sit in one `browsing` object that goes along as a parameter, so a later
 * visit finds them again. The guide comes first, and its end starts loading what `browsing` lacks.
 * A tap on a tag needs the names of the free roads: a free one opens at once, another goes through
 * `payToWatch`. Cameras come from the device's store where it has them, else from the server.
 */
import './SetupRoadVideoHomeView.css';
import { html, nothing } from 'lit-html';
import type { AddressAndDeviceInfoV2 } from '../../shared/model/AddressAndDeviceInfoV2';
import type { URoadLineInfo } from '../../shared/model/URoadLineInfo';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { DeviceInfo, deviceInfoStore } from '../../store/mapServiceStores';
import { ask, send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { RoadVideoPlace } from '../places';
import { type District, groupCameras, type Tag } from './districts';
import { GuideOverlay } from './GuideOverlay';
import { GuideView } from './GuideView';
import { icon } from './icons';
import {
  type Browsing,
  browsingParam,
  prefersVideoParam,
  savedRoadParam,
  tagCamerasParam,
  videoCameraParam,
} from './params';
import { networkTrouble, payToWatch } from './payToWatch';
import { countTap, mostSavedRoads } from './rules';

const guideName = 'SetupRoadVideoHomeView';

type FreeRoads = readonly (string | null)[];

/** The user's saved roads, and beside them the city's cameras by district and tag. */
export class SetupRoadVideoHomeView extends PhoneView {
  /**
   * Changed in place by this screen; `openCameras` puts the same object back as the parameter,
   * with all that was loaded or chosen so far.
   */
  private readonly browsing: Browsing = this.param(browsingParam) ?? {
    savedRoads: [],
    districts: null,
    selection: new Map(),
  };
  /**
   * Districts grouped on an earlier visit are handed in as known, and `onLoad` loads only when
   * `isHere` is false.
   */
  private readonly cameras = new Fetched(
    () => this.loadDistricts(),
    () => this.draw(),
    { known: this.browsing.districts },
  );
  /** Nothing is fetched before the guide has been read. */
  private isGuideRead = GuideView.isShown(guideName);
  /** None until the server has named them. */
  private freeRoads: FreeRoads | null = null;

  override getTitle() {
    return '路况视频';
  }

  override onLoad() {
    super.onLoad();
    const guide = new GuideOverlay();
    this.atEnd(() => guide.hide());
    guide.showOnce(guideName, 'zhiying02', () => {
      this.isGuideRead = true;
      // Only a logged-in user has roads to ask for. An empty list counts as not loaded and is
      // asked for again.
      if (MySession.loginUser && !this.browsing.savedRoads.length) this.loadSavedRoads();
      if (!this.cameras.isHere) this.cameras.load();
    });
    // Stands outside the guide's callback: the free roads may then be known by the first tap on a
    // tag.
    this.loadFreeRoads();
  }

  protected override content() {
    // Without a login the roads stay hidden, even if `browsing` still holds some.
    const savedRoads = MySession.loginUser ? this.browsing.savedRoads : [];
    return html`<div class="roadVideoHome">
      ${savedRoads.length >= mostSavedRoads ? html`<p class="full">我的路况保存已满，目前只能浏览不能保存</p>` : nothing}
      ${savedRoads.length ? html`<ul class="saved">${savedRoads.map((road) => this.savedRoad(road))}</ul>` : nothing}
      <div class="districts">${this.isGuideRead ? this.cameras.show((districts) => this.districts(districts)) : nothing}</div>
    </div>`;
  }

  private savedRoad(road: URoadLineInfo) {
    const remove = () => Dialogs.confirm('系统提示', '是否需要删除路况信息？', () => this.remove(road));
    return html`<li class="roadVideoHome_road">
      <b class="ellipsis">${road.name}</b>
      <button aria-label="删除${road.name}" @click=${remove}>${icon.close}</button>
      <button class="open" aria-label=${road.name ?? ''} @click=${() => this.openSaved(road)}>
        <img src="images/route/roadvideo/myroute.png" width="120" height="90" alt="" />
      </button>
    </li>`;
  }

  private districts(districts: readonly District[]) {
    if (!districts.length) return noDataWidget('暂无相关视频！', 'no-video');
    // The default applies to undefined only: at first the first district is open, while the null
    // that `toggle` sets keeps them all closed.
    const { openDistrict = districts[0].name } = this.browsing;
    return html`${districts.map((district) => this.district(district, district.name === openDistrict))}`;
  }

  private district({ name, tags }: District, isOpen: boolean) {
    const toggle = () => {
      this.browsing.openDistrict = isOpen ? null : name;
      this.draw();
    };
    const line = (tag: Tag) => html`<button @click=${() => this.onTagTap(tag)}>${tag.text}${icon.camera}</button>`;
    return html`<section class="roadVideoHome_district">
      <button aria-expanded=${isOpen} @click=${toggle}>${name}${isOpen ? icon.chevronUp : icon.chevronDown}</button>
      ${isOpen ? tags.map(line) : nothing}
    </section>`;
  }

  /** Null also when this question was taken back: another one may have brought the roads meanwhile. */
  private async loadFreeRoads(wait = false): Promise<FreeRoads | null> {
    // Holds the outcome of this question alone, apart from the field, which may have a list from
    // another one.
    let roads: FreeRoads | null = null;
    // With `wait` false the question runs in the background; a tap passes true, so the user sees
    // the wait and can take it back.
    const free = await ask(MyRPC.route().getFreeVideoRoad(), {
      wait,
      canBeTakenBack: wait,
      fail: (failure) => {
        // A `WebTransException` counts as an answer: the known list, or an empty one, lets the tap
        // go on to `payToWatch`. Any other failure leaves null, which stops the tap.
        if (failure instanceof WebTransException) roads = this.freeRoads ?? [];
        else Dialogs.alert('系统提示', networkTrouble);
      },
    });
    if (free) roads = free.value ?? [];
    // A question without a result doesn't erase names that are already known.
    this.freeRoads = roads ?? this.freeRoads;
    return roads;
  }

  private async onTagTap({ text, cameras }: Tag): Promise<void> {
    countTap('jtlkList');
    const open = () => this.openCameras(cameras);
    // Nobody pays for a road that may be free.
    const freeRoads = this.freeRoads ?? (await this.loadFreeRoads(true));
    if (!freeRoads) return;
    // The free road's name must contain the tag's text, not the reverse: a free 滨海大道东 frees the
    // tag 滨海大道, but a free 滨海 doesn't. Null names match nothing.
    if (freeRoads.some((road) => road?.includes(text))) open();
    else payToWatch(open);
  }

  private openCameras(cameras: readonly AddressAndDeviceInfoV2[]): void {
    // Needs at least one camera. Its district is the one found open on return.
    this.browsing.openDistrict = cameras[0].district;
    this.putParam(browsingParam, this.browsing);
    this.putParam(tagCamerasParam, cameras);
    // Both parameters are put whichever screen follows: the picture screen reads the whole list,
    // and this one holds the first camera alone.
    this.putParam(videoCameraParam, cameras[0]);
    this.goTo(new RoadVideoPlace(this.param(prefersVideoParam) ? 'SetupRoadVideoView' : 'SetupRoadPicInfoView'));
  }

  private openSaved(road: URoadLineInfo): void {
    countTap('jtlkMapClick');
    this.putParam(savedRoadParam, road);
    this.goTo(new RoadVideoPlace('SetupMyRoadVideoView'));
  }

  private async remove(road: URoadLineInfo): Promise<void> {
    const { browsing } = this;
    const removed = await send(() => MyRPC.route().delMyRoadLineInfo(String(road.id)), {
      wait: '删除路线中...',
      about: road,
      keep() {
        countTap('jtlkDelete');
        // Compares by identity, so `road` must be the very object from the list. A new array
        // replaces the old one.
        browsing.savedRoads = browsing.savedRoads.filter((other) => other !== road);
      },
    });
    if (removed) this.draw();
  }

  private async loadSavedRoads(): Promise<void> {
    const found = await ask(MyRPC.route().getMyRoadLineInfo(), { wait: true });
    // A failed call ends as an empty list, so the next `onLoad` asks again.
    this.browsing.savedRoads = found?.value?.filter((road) => road !== null) ?? [];
    this.draw();
  }

  /** A list of an earlier day is shown as it is, so that nothing moves under the finger: the new one is for next time. */
  private async loadDistricts() {
    const { addressAndDeviceInfo: kept = [], lastModified } = deviceInfoStore.load() ?? {};
    const isOfToday = lastModified && DateTimeUtil.isSameDay(lastModified, new Date());
    // A list of today needs no call. With an older one the call runs on unawaited and its answer
    // goes to the store; with an empty one the screen waits for the call.
    const found = kept.length && isOfToday ? undefined : this.fetchCameras();
    const cameras = kept.length ? kept : await found;
    // Nothing was kept and the call failed: returning no value leaves `browsing.districts` as it
    // was.
    if (!cameras) return;
    this.browsing.districts = groupCameras(cameras);
    return { value: this.browsing.districts };
  }

  private async fetchCameras(): Promise<readonly AddressAndDeviceInfoV2[] | undefined> {
    const call = MyRPC.route().getAddressLablesV3();
    // Null cameras are removed before the list is stored, so both the store and `groupCameras` get
    // real entries only.
    const found = await ask(
      call.then((cameras) => cameras?.filter((camera) => camera !== null)),
      { keep: (cameras) => cameras && deviceInfoStore.save(new DeviceInfo({ addressAndDeviceInfo: cameras })) },
    );
    // Keeps two cases apart: a failed call gives undefined, while an answer without a list gives
    // an empty one, which is shown as no videos.
    return found && (found.value ?? []);
  }
}
