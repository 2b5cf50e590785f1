/*
 * Runs the road map screen. `onLoad` registers it as the map screen of `MyLocationInfo`, which
 * keeps the position watch, the recording and the shared trip beyond the life of this view.
 * `onMap` then builds the parts that need a map, and `start`, at once or after the first tiles,
 * begins the watch, the recording and the timers. Parts reach the screen through a `MapHost`, so
 * what they begin ends with it. Whether recording and sharing go on after the user leaves is
 * decided in `leave`, not in `stop` or `release`.
 */
import './SetupRoadSpeedView.css';
import { html, nothing } from 'lit-html';
import type { GeoMap } from '../../platform/map';
import { type Failure, shell } from '../../platform/shell';
import { LoginEvent } from '../core/events';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { tellPositionFailure } from '../core/map/GeolocationControl';
import { MapView } from '../core/map/MapView';
import { countNewServices } from '../core/session/badges';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { Toast } from '../core/ui/dialog/Toast';
import { tabBar } from '../core/ui/view/tabBar';
import { HomePlace } from '../places';
import { checkGps } from './checkGps';
import { refused } from './common/fixRules';
import { LastMapCenter } from './common/LastMapCenter';
import { type MapScreen, MyLocationInfo } from './common/MyLocationInfo';
import { shareTrip, tellSharingStopped } from './drives/shareTrip';
import { EventMarkers } from './events/EventMarkers';
import { VoicePlayer } from './events/VoicePlayer';
import type { MapHost } from './MapHost';
import { asksForGpsParam } from './params';
import { RestrictionBanner } from './road/RestrictionBanner';
import { RoadDrawing } from './road/RoadDrawing';
import { RoadSpeedLayerUtil } from './road/RoadSpeedLayerUtil';
import { LocationRightGroupPanel } from './side/LocationRightGroupPanel';
import { sideButton } from './side/sideButton';
import { OwnPosition } from './track/OwnPosition';
import { OwnTrack } from './track/OwnTrack';

const shareMinutes = 120;

/** The second tab: the roads around the user, the own drive, and what others have reported. Being here means recording. */
export class SetupRoadSpeedView extends MapView implements MapScreen {
  private readonly banner = new RestrictionBanner();
  private readonly voice = new VoicePlayer();
  /**
   * Taken once, when the screen is made: every redraw of the tab bar reuses it.
   */
  private readonly newServices = countNewServices();
  /** These come with the map. */
  private position: OwnPosition | undefined;
  private sidePanel: LocationRightGroupPanel | undefined;
  private isStarted = false;
  private isPositionErrorTold = false;

  constructor() {
    super();
    this.showHeader = false;
  }

  override getTitle() {
    return '行车路况';
  }

  override init(): void {
    super.init();
    // The voice player is asked first; if it takes the key, the user stays on the map.
    this.onBack(() => this.voice.takeBackKey() || this.leave());
    // What is barred depends on the plate.
    this.on(LoginEvent, ({ user }) => user && this.requestServerDate());
  }

  override onLoad(): void {
    super.onLoad();
    MyLocationInfo.mapScreen = this;
    if (MyLocationInfo.isWatching) this.requestServerDate();
    this.every(10_000, () => this.banner.askUntilKnown());
  }

  protected onMap(map: GeoMap): void {
    const host = this.hostOf(map);
    MyNativeProxy.keepScreenOn(true);
    // `listen` hands back the function that ends the listening, and `atEnd` runs it with the
    // screen.
    this.atEnd(shell.listen('pause', () => this.voice.stopVoicePlayback()));
    map.setMinZoom(5);
    this.warn(map);

    const position = new OwnPosition(map);
    const events = new EventMarkers(host, this.voice);
    // The callback names `roads` while `roads` is still being made. That works because it is read
    // at a tap; a call from within the constructor would throw.
    const roads = new RoadDrawing(host, (event, marker) => events.onRoadEventTap(event, marker, roads.markers));
    this.position = position;
    map.centerAndZoom(LastMapCenter.loadOrCity(), 16);
    new RoadSpeedLayerUtil(host, roads).start();
    this.sidePanel = new LocationRightGroupPanel({
      ...host,
      stopVoicePlayback: () => this.voice.stopVoicePlayback(),
      // The panel may call this after an answer that comes late, so the markers are reloaded only
      // while the screen is active.
      reloadOwnEventMarkers: () => this.isActive && events.reloadOwnEventMarkers(),
    });

    // A map that opens for the first time has the phone to itself until its tiles stand.
    const start = () => this.start(map, position, events);
    // A saved centre means that a map was open before, and everything starts at once. Otherwise
    // `start` waits for the first `tilesloaded` and 2 seconds more; `once` matters, because a
    // second run would double its timers.
    if (LastMapCenter.load()) start();
    else map.addEventListener('tilesloaded', () => this.after(2000, start), { once: true });
  }

  override stop(): void {
    super.stop();
    this.voice.stopVoicePlayback();
    MyNativeProxy.keepScreenOn(false);
  }

  override release(): void {
    // Another map screen may have registered itself by now, and its entry must stay.
    if (MyLocationInfo.mapScreen === this) MyLocationInfo.mapScreen = null;
    // The next fix would end the watch, but indoors or after a refusal none comes.
    if (!MyLocationInfo.runs.length) MyLocationInfo.releaseWatch();
    // The next map opens at this centre, and having one also spares it the wait for the tiles.
    if (this.map) LastMapCenter.save(this.map.getCenter());
    this.putParam(asksForGpsParam, null);
  }

  /**
   * Banner, side panel and voice player show as soon as there is a map; the position control and
   * the sharing corner wait for `start`. In that corner the minutes left take the place of the
   * share button while a trip is shared.
   */
  protected override overMap() {
    if (!this.map) return nothing;
    return html`${this.banner.element}${this.sidePanel?.element}${this.voice.element}
    ${this.isStarted ? [this.position?.control.element, sharingIndicator() ?? this.shareButton()] : nothing}`;
  }

  protected override footer() {
    return tabBar('路上', this.newServices);
  }

  private shareButton() {
    const share = () => this.checkLogin() && shareTrip();
    return html`<div class="roadSpeed_share">${sideButton('分享行程', share, { at: 'top: 143px' })}</div>`;
  }

  /**
   * `position` is missing until the map has come; a fix before that changes nothing here.
   */
  onFirstFix(): void {
    this.position?.followKnown();
  }

  /** Whoever had a position before is in a tunnel, or stands still: that needs no word. */
  onPositionError(failure: Failure): void {
    // A failure is told once per screen. With a position on the map only a refusal is told;
    // without one, the first failure of any kind.
    if (this.isPositionErrorTold || (this.position?.isShown && failure.code !== refused)) return;
    this.isPositionErrorTold = true;
    tellPositionFailure(failure);
  }

  requestServerDate(): void {
    this.banner.requestServerDate();
  }

  onSharingStopped(isPositionLost: boolean): void {
    tellSharingStopped(isPositionLost);
    this.draw();
  }

  private warn(map: GeoMap): void {
    // Tiles also fail when the phone is offline, and then this message is left out. The listener
    // goes after the first failed tile, so a row of failures can't bring a row of toasts.
    const tellTiles = () => MyShellEventManager.isOnline && Toast.make('地图加载失败，请检查您的网络', 3500).show();
    map.addEventListener('tileerror', () => this.isActive && tellTiles(), { once: true });
    const asks = this.param(asksForGpsParam) !== null && MyShellEventManager.isOnline;
    if (asks) checkGps('请您打开GPS，以便精确获取周边信息');
  }

  /**
   * Runs once per map. The known position is shown before the watch begins, so the user needn't
   * wait for the first fix to see it. The track is drawn once by hand, since its timer first fires
   * after 5 seconds.
   */
  private start(map: GeoMap, position: OwnPosition, events: EventMarkers): void {
    this.isStarted = true;
    this.every(2000, () => position.refresh());
    position.showKnown();
    MyLocationInfo.startWatch();
    MyLocationInfo.startRoadLineRecording();
    events.reloadOwnEventMarkers();

    const ownTrack = new OwnTrack(map);
    const drawOwnTrack = () => ownTrack.drawOwnTrack(MyLocationInfo.recording?.track ?? []);
    drawOwnTrack();
    this.every(5000, drawOwnTrack);
    this.every(60_000, () => {
      events.reloadOwnEventMarkers();
      // A shared trip has a minute less.
      this.draw();
    });
    this.draw();
  }

  /**
   * Without a map the user just goes home, and nothing is ended. With a map but no shared trip,
   * the recording ends first. With a shared trip the user chooses: 继续 goes home and leaves
   * recording and sharing on, 结束 ends both.
   */
  private leave(): void {
    const { sharing } = MyLocationInfo;
    const goHome = () => this.goTo(new HomePlace());
    const endAndGoHome = () => {
      MyLocationInfo.stopRoadLineRecording();
      MyLocationInfo.stopTripSharing();
      goHome();
    };
    if (!this.map) goHome();
    else if (!sharing) endAndGoHome();
    else {
      Dialogs.confirm('系统提示', '是否还继续分享行程？', goHome, { ok: '继续', cancel: '结束' });
      // `confirm` was given only the action for 继续; the one for 结束 is set here, once the dialog is
      // there.
      MessageDialog.setCancelHandler(endAndGoHome);
    }
  }

  /**
   * `isActive` becomes a function, so that a part asks for the state of the moment; a copied
   * boolean would go stale. Arrow functions keep `this` on the view, which also lets `onMap`
   * spread the host into the panel's options.
   */
  private hostOf(map: GeoMap): MapHost {
    return {
      map,
      isActive: () => this.isActive,
      after: (ms, action) => this.after(ms, action),
      atEnd: (end) => this.atEnd(end),
    };
  }
}

/**
 * Null without a shared trip, which makes `overMap` show the button instead. A drive begun 45.5
 * minutes ago counts as 45 and leaves 120 - 45 = 75; after 130 minutes it shows 0. Reaching 0 ends
 * nothing here.
 */
function sharingIndicator() {
  const { sharing } = MyLocationInfo;
  if (!sharing) return null;
  // While the map is open, a trip may be shared for longer than that: the minutes stop at 0.
  const minutesLeft = Math.max(0, shareMinutes - Math.trunc((Date.now() - sharing.drive.startMillis) / 60_000));
  return html`<p class="roadSpeed_sharing">
    <img src="images/xclk/sudu.png" width="21" height="15" alt="分享剩余分钟" />
    ${minutesLeft}
  </p>`;
}
