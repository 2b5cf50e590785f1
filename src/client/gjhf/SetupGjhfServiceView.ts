/*
 * Fetches the points where the car was between two chosen times and has them drawn step by step on
 * a map. The menu calls `start`, which checks the times and hands them to `playTrack`; that
 * fetches the track, keeps its last point for the next visit and starts the playback. What lies
 * over the map follows from `hasTrack` and the playback's `isPaused`, so a change of either needs
 * a `draw`.
 */
import './SetupGjhfServiceView.css';
import { html, nothing } from 'lit-html';
import type { GeoMap } from '../../platform/map';
import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import type { HsjLastPointInfo } from '../../shared/model/wzcx/HsjLastPointInfo';
import { DateUtil } from '../../shared/util/DateUtil';
import { gjhfStore, LocalUserGjhfInfo } from '../../store/LocalUserGjhfInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, quietly } from '../core/calls';
import { handleFailure, refusalCode } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MapApi } from '../core/map/MapApi';
import { MapView } from '../core/map/MapView';
import { Toast } from '../core/ui/dialog/Toast';
import { HomePlace, UserPlace } from '../places';
import { isWithoutMirror } from '../xcjl/common/mirrorOffer';
import { mirrorTimePattern } from '../xcjl/common/parseMirrorTime';
import { withMirror } from '../xcjl/common/withMirror';
import { icon } from './icons';
import { MessagePanel } from './MessagePanel';
import { TimeMenuPanel } from './TimeMenuPanel';
import { TrackPlayback } from './TrackPlayback';

const tell = (text: string) => Toast.make(text, 2000).show();
const tellNoTrack = () => Toast.make('没有可以回放的轨迹', 5000).show();
const pointOf = ({ maplng, maplat }: HsjLastPointInfo) => ({ lng: maplng, lat: maplat });

/** Plays back where the car has been in a chosen time. A tap on the map pauses. */
export class SetupGjhfServiceView extends MapView {
  private readonly vehicle = MySession.loginUser?.currentVehicle;
  private readonly menu = new TimeMenuPanel(
    () => this.start(),
    () => this.onDimTap(),
  );
  private readonly notice = new MessagePanel();
  /** None until the map has shown its first tiles. */
  private playback: TrackPlayback | undefined;
  /**
   * Once true it stays true: a later search without a result doesn't bring back the hint to choose
   * a time.
   */
  private hasTrack = false;

  override getTitle() {
    return '轨迹回放';
  }

  override init(): void {
    super.init();
    // Without a login the buttons aren't set up, and `overMap` draws nothing while the login
    // screen is on its way.
    if (!MySession.loginUser) {
      this.goToAfterLoading(new UserPlace('SetupLoginView'));
      return;
    }
    this.setRightButtonText('回放选项', () => this.menu.show());
    this.onBack(() => this.goTo(new HomePlace()));
  }

  override stop(): void {
    // The playback runs on an interval, which would go on drawing after the screen is left.
    this.playback?.stop();
    this.menu.hide();
    this.notice.hide();
    super.stop();
  }

  protected override onMap(map: GeoMap): void {
    map.setMinZoom(13);
    this.listen(map, 'tilesloaded', () => {
      // Should the event come again, the first playback stays. A second one would know nothing of
      // the running track and couldn't pause it.
      this.playback ??= new TrackPlayback(map);
    });
    this.listen(map, 'click', () => {
      // Before a track is played this changes nothing, as `pause` returns early when there are no
      // points left to draw.
      this.playback?.pause();
      this.draw();
    });
    // The end of the last track, if one was kept, spares the two lookups for the plate's city.
    const last = gjhfStore(MySession.getUserId(true)).load()?.hsjLastPointInfo;
    if (last) map.centerAndZoom(pointOf(last), 17);
    else this.showCityOfPlate(map);
  }

  protected override overMap() {
    if (!MySession.loginUser) return nothing;
    if (!this.hasTrack) return html`<p class="gjhfService_hint">请在“回放选项”中选择时间</p>`;
    if (!this.playback?.isPaused) return nothing;
    return html`<button class="gjhfService_paused" aria-label="继续回放" @click=${() => this.onDimTap()}>${icon.play}</button>`;
  }

  /**
   * Serves both the tap beside the menu and the play button on the map. Only a paused playback is
   * resumed, because `resume` sets a new timer without clearing a running one.
   */
  private onDimTap(): void {
    this.menu.hide();
    if (this.playback?.isPaused) this.playback.resume();
    this.draw();
  }

  private start(): void {
    AnalyticsUtil.trackEventChecked('', '', '');
    if (!this.checkOnline('网络不给力', 2000)) return;
    if (!this.playback) tell('地图还未加载完成，请取消后再试');
    else {
      this.menu.setDimmed(false);
      // A mistake in the times leaves the menu open, so that they can be corrected. `playTrack`
      // hides it.
      const [from, to] = [this.menu.start.getValue(), this.menu.end.getValue()];
      if (!from || !to) tell('时间段有误，请重新选择');
      else if (minuteOf(to) < minuteOf(from)) tell('结束时间不能小于开始时间');
      else this.playTrack(this.playback, minuteOf(from), minuteOf(to));
    }
  }

  private async playTrack(playback: TrackPlayback, from: string, to: string): Promise<void> {
    this.menu.hide();
    if (!this.vehicle) return tell('请先绑定车辆');
    const found = await ask(fetchTrack(this.vehicle, from, to), {
      wait: '正在获取回放的轨迹',
      keep: (track) => keepEnd(track?.at(-1)),
      fail: (failure) => this.tellFailure(failure),
    });
    this.hasTrack ||= Boolean(found?.value?.length);
    // `found` is missing after a failure, which `tellFailure` has already reported. An answer
    // without points gets its message here.
    if (found?.value?.length) playback.play(found.value.map(pointOf));
    else if (found) tellNoTrack();
    this.draw();
  }

  /** Only the server can say that there is nothing to play. */
  private tellFailure(failure: unknown): void {
    if (isWithoutMirror(failure)) this.notice.show();
    else if (refusalCode(failure) !== null) tellNoTrack();
    else handleFailure(failure);
  }

  private async showCityOfPlate(map: GeoMap): Promise<void> {
    // A plate such as 京A12345 gives 京A. If the prefix, the city or its position can't be had, the
    // map stays where it is.
    const prefix = this.vehicle?.hphm?.slice(0, 2);
    const city = prefix && (await quietly(MyRPC.compt().loadCarBrandCity(prefix)))?.value?.name;
    const centre = city && (await MapApi.geocoderGetPoint(city, city));
    // Two requests have passed by now: the user may have left, or a track may be playing that the
    // map must not be moved away from. A paused track counts as playing.
    if (centre && this.isActive && !this.playback?.isPlaying) map.centerAndZoom(centre, 13);
  }
}

/**
 * Both steps run inside the one promise that `ask` waits for, so a failure to find the mirror
 * reaches `tellFailure` just like a failure to get the points.
 */
async function fetchTrack(vehicle: UUserVehicleInfo, from: string, to: string): Promise<HsjLastPointInfo[] | null> {
  const { mirrorKey, hphm, hpzl } = await withMirror(vehicle);
  return MyRPC.hljs().hsjGetPoints(String(mirrorKey), hphm, hpzl, from, to);
}

/**
 * The fields run from year to minute with fixed widths, so comparing the texts compares the times:
 * 202405010959 comes before 202405011000. Seconds are dropped, and a track may start and end in
 * the same minute.
 */
const minuteOf = (time: Date) => DateUtil.format('yyyyMMddHHmm', time);

/** Home shows when the track was fetched, and the next visit opens at its end. */
function keepEnd(last: HsjLastPointInfo | undefined): void {
  // A track without points leaves the end of the earlier one in the store.
  if (!last) return;
  last.collecttime = DateUtil.format(mirrorTimePattern, new Date());
  gjhfStore(MySession.getUserId(true)).save(new LocalUserGjhfInfo({ hsjLastPointInfo: last }));
}
