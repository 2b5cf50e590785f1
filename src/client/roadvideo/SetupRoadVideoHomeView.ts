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
import { PhoneView } from '../core/ui/view/PhoneView';
import { waitingPanel } from '../core/ui/view/waitingPanel';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { RoadVideoPlace } from '../places';
import { type District, groupCameras, type Tag } from './districts';
import { GuideOverlay } from './GuideOverlay';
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

/** The user's saved roads, and beside them the city's cameras by district and tag. */
export class SetupRoadVideoHomeView extends PhoneView {
  private readonly browsing: Browsing = this.param(browsingParam) ?? {
    savedRoads: [],
    districts: null,
    selection: new Map(),
  };
  private freeRoads: readonly (string | null)[] = [];
  private hasFailed = false;
  /** Nothing is asked for while the guide stands. */
  private hasAsked = false;

  override getTitle() {
    return '路况视频';
  }

  override async onLoad() {
    super.onLoad();
    const guide = new GuideOverlay();
    this.atEnd(() => guide.hide());
    guide.showOnce('SetupRoadVideoHomeView', 'zhiying02', () => {
      if (MySession.loginUser && !this.browsing.savedRoads.length) this.loadSavedRoads();
      if (!this.browsing.districts) this.loadCameras();
    });
    const free = await ask(MyRPC.route().getFreeVideoRoad(), {
      fail: (failure) => failure instanceof WebTransException || Dialogs.alert('系统提示', networkTrouble),
    });
    this.freeRoads = free?.value ?? [];
  }

  protected override content() {
    const savedRoads = MySession.loginUser ? this.browsing.savedRoads : [];
    return html`<div class="roadVideoHome">
      ${savedRoads.length >= mostSavedRoads ? html`<p class="full">我的路况保存已满，目前只能浏览不能保存</p>` : nothing}
      ${savedRoads.length ? html`<ul class="saved">${savedRoads.map((road) => this.savedRoad(road))}</ul>` : nothing}
      <div class="districts">${this.districts()}</div>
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

  private districts() {
    const { districts } = this.browsing;
    if (this.hasFailed) return noDataWidget('加载失败', 'error', () => this.loadCameras());
    if (!districts) return this.hasAsked ? waitingPanel : nothing;
    if (!districts.length) return noDataWidget('暂无相关视频！', 'no-video');
    const { openDistrict = districts[0].name } = this.browsing;
    return districts.map((district) => this.district(district, district.name === openDistrict));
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

  private onTagTap({ text, cameras }: Tag): void {
    countTap('jtlkList');
    const open = () => this.openCameras(cameras);
    if (this.freeRoads.some((road) => road?.includes(text))) open();
    else payToWatch(open);
  }

  private openCameras(cameras: readonly AddressAndDeviceInfoV2[]): void {
    this.browsing.openDistrict = cameras[0].district;
    this.putParam(browsingParam, this.browsing);
    this.putParam(tagCamerasParam, cameras);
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
        browsing.savedRoads = browsing.savedRoads.filter((other) => other !== road);
      },
    });
    if (removed) this.draw();
  }

  private async loadSavedRoads(): Promise<void> {
    const found = await ask(MyRPC.route().getMyRoadLineInfo(), { wait: true });
    this.browsing.savedRoads = found?.value?.filter((road) => road !== null) ?? [];
    this.draw();
  }

  /** A list of an earlier day is shown as it is, so that nothing moves under the finger: the new one is for next time. */
  private async loadCameras(): Promise<void> {
    const { addressAndDeviceInfo: kept = [], lastModified } = deviceInfoStore.load() ?? {};
    this.hasAsked = true;
    this.show(kept.length ? kept : null);
    if (kept.length && lastModified && DateTimeUtil.isSameDay(lastModified, new Date())) return;
    const call = MyRPC.route().getAddressLablesV3();
    const found = await ask(
      call.then((cameras) => cameras?.filter((camera) => camera !== null)),
      { keep: (cameras) => cameras && deviceInfoStore.save(new DeviceInfo({ addressAndDeviceInfo: cameras })) },
    );
    if (!kept.length) this.show(found ? (found.value ?? []) : null, !found);
  }

  private show(cameras: readonly AddressAndDeviceInfoV2[] | null, hasFailed = false): void {
    this.browsing.districts = cameras && groupCameras(cameras);
    this.hasFailed = hasFailed;
    this.draw();
  }
}
