import type { Address } from '../../../platform/map';
import { type Failure, type Fix, type Stop, shell } from '../../../platform/shell';
import { MobileConstants_ } from '../../../settings';
import { LinePoint } from '../../../shared/model/LinePoint';
import { EndRoadLineEvent, LoginEvent, TakeOverEvent } from '../../core/events';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { MySession } from '../../core/MySession';
import { MapApi } from '../../core/map/MapApi';
import { type MapFix, MapGeolocation } from '../../core/map/MapGeolocation';
import { LocationPlace, RoadVideoPlace, UserPlace } from '../../places';
import { isExact, isJump, isRecent, linePointOf, longestSilence, pointOf, refused, timedOut } from './fixRules';
import { RoadLineRecording } from './RoadLineRecording';
import type { TrackRun } from './TrackRun';
import { kept, TripSharing } from './TripSharing';

/** The road map, as the position service knows it. */
export interface MapScreen {
  /** The first position of a watch, however rough. */
  onFirstFix(): void;
  onPositionError(failure: Failure): void;
  /** The city is known now: the map can show where the user's vehicle is barred today. */
  requestServerDate(): void;
  onSharingStopped(isPositionLost: boolean): void;
}

const positionScreens = [
  new LocationPlace('SetupRoadSpeedView'),
  new LocationPlace('SetupJlxcExplainView'),
  new RoadVideoPlace('SetupShareRoadView'),
  new UserPlace('SetupLoginView'),
].map(String);

const cityPeriod = 600_000;
const settlingTime = 1500;
const restartDelay = 5000;
/** Between two questions for a better fix. */
const askingPause = 1000;

/**
 * Where the user is now. Nobody else keeps a position: `whereNow` is what is known, `locate` asks the phone, and
 * `locateExactly` waits for a good answer. One watch serves the whole app, and runs only while a screen or a drive
 * needs it.
 */
class PositionService {
  /** 0 while the compass has said nothing. */
  compassHeading = 0;
  city: string | null = null;
  province: string | null = null;
  mapScreen: MapScreen | null = null;

  private roadLine: RoadLineRecording | null = null;
  private sharedTrip: TripSharing | null = null;
  private known: LinePoint | null = null;
  private knownFix: Fix | null = null;
  /** Too far away from `known` to be true, unless the next fix confirms it. */
  private doubted: LinePoint | null = null;
  private asking: Promise<Failure | null> | null = null;
  private stopWatch: Stop | null = null;
  private awaitsFirstFix = false;
  private firstFixMillis: number | null = null;
  private cityTimer: ReturnType<typeof setInterval> | undefined;
  private restartTimer: ReturnType<typeof setTimeout> | undefined;
  private clockLag = 0;
  /** Since when the phone could have told a fix: it says nothing while another app is shown. */
  private awakeSince = 0;

  get isWatching(): boolean {
    return this.stopWatch !== null;
  }

  /** The drive that is being recorded. */
  get recording(): TrackRun | null {
    return this.roadLine?.isRunning ? this.roadLine : null;
  }

  /** The trip that is being shared. */
  get sharing(): TrackRun | null {
    return this.sharedTrip?.isRunning ? this.sharedTrip : null;
  }

  /** The key to the shared trip's page. */
  get shareLineName(): string | null {
    return this.sharing?.drive.line.lineName ?? null;
  }

  /** The recorded drive and then the shared trip, each only while it runs. */
  get runs(): TrackRun[] {
    return [this.recording, this.sharing].filter((run) => run !== null);
  }

  driveTime(): number {
    const now = Date.now();
    const last = Math.max(0, ...this.runs.map(({ drive }) => drive.lastFixMillis));
    this.clockLag = last && Math.max(this.clockLag, last - now);
    return now + this.clockLag;
  }

  /** The last fix that can be believed, with its time, accuracy and heading; none when it is too old. */
  whereNow(): LinePoint | null {
    const { known } = this;
    return known && isRecent(known) ? known : null;
  }

  /** The same as the phone gave it, not shifted for the map. */
  fixNow(): Fix | null {
    return this.whereNow() && this.knownFix;
  }

  /** Where the user was last. During a drive this counts however old it is: in a tunnel he is still there. */
  lastPlace(): LinePoint | null {
    return this.whereNow() ?? this.runs.flatMap(({ track }) => track.slice(-1))[0] ?? null;
  }

  /** Asks the phone, and gives the place that is known then. When none is, it fails with the phone's own failure. */
  async locate(): Promise<LinePoint> {
    const failure = await this.askPhone();
    const where = this.whereNow();
    if (!where) throw failure;
    return where;
  }

  /**
   * Asks on until the place is known to within 100 m; gives none only when nobody `isWaiting` any more. `onMiss` hears of
   * each try in vain: the phone's failure, or null when its answer was too rough.
   */
  async locateExactly(isWaiting: () => boolean, onMiss?: (failure: Failure | null) => void): Promise<LinePoint | null> {
    while (isWaiting()) {
      const failure = await this.askPhone();
      if (!isWaiting()) break;
      const where = this.whereNow();
      if (where && isExact(where)) return where;
      onMiss?.(failure);
      // After a refusal, each try may make the phone ask the user for permission again.
      const pause = failure?.code === refused ? restartDelay : askingPause;
      await new Promise((resolve) => setTimeout(resolve, pause));
    }
    return null;
  }

  /** What the phone has told, also to a screen that asked by itself. */
  note(fix: MapFix): LinePoint {
    const point = linePointOf(fix);
    const last = this.whereNow();
    const isLastExact = last !== null && isExact(last);
    // A rough fix tells something only while nothing better is known.
    if (isLastExact && !isExact(point)) return point;
    const isConfirmed = this.doubted !== null && !isJump(this.doubted, point);
    this.doubted = isLastExact && isJump(last, point) && !isConfirmed ? point : null;
    if (this.doubted) return point;
    // The phone tells no heading while the user stands still: he still faces the way he came.
    this.known = new LinePoint({ ...point, heading: point.heading ?? last?.heading ?? null });
    this.knownFix = fix.own;
    return point;
  }

  /** None when the phone or the map service can't tell. */
  async addressNow(): Promise<Address | null> {
    const where = this.whereNow() ?? (await this.locate().catch(() => null));
    return where && MapApi.geocoderGetLocation(pointOf(where));
  }

  /** Does nothing while a watch runs. */
  startWatch(): void {
    if (this.stopWatch) return;
    this.awaitsFirstFix = true;
    this.awakeSince = this.driveTime();
    this.openWatch();
  }

  /** Ends the watch unless somebody still needs it. */
  releaseWatch(): void {
    clearInterval(this.cityTimer);
    if (!this.stopWatch || this.isNeeded) return;
    clearTimeout(this.restartTimer);
    this.stopWatch();
    this.stopWatch = null;
  }

  private openWatch(): void {
    clearTimeout(this.restartTimer);
    this.stopWatch?.();
    if (!MyNativeProxy.isProductPhone()) this.setCity();
    clearInterval(this.cityTimer);
    this.cityTimer = setInterval(() => this.refreshCity(), cityPeriod);
    const endings = [
      MapGeolocation.watchPosition(
        { enableHighAccuracy: true, maximumAge: 2000, timeout: 5000 },
        (fix) => this.onPosition(fix),
        (failure) => this.onPositionError(failure),
      ),
      shell.listen('pause', () => {
        this.awakeSince = Number.POSITIVE_INFINITY;
      }),
      shell.listen('resume', () => {
        this.awakeSince = this.driveTime();
      }),
    ];
    this.stopWatch = () => {
      for (const end of endings) end();
    };
  }

  isPositionScreenShown(): boolean {
    return positionScreens.includes(String(clientFactory.placeController.where));
  }

  /** Does nothing while a drive is being recorded. The caller sees to the watch. */
  startRoadLineRecording(): void {
    if (!this.recording) this.roadLine = new RoadLineRecording(this);
  }

  stopRoadLineRecording(): void {
    this.roadLine?.stop();
    this.roadLine = null;
  }

  /** Takes the place of an earlier sharing. The new one is 'dropped' if it was ended before the server had a point. */
  async startTripSharing(): Promise<'shared' | 'failed' | 'dropped'> {
    this.resetTripSharing();
    const trip = new TripSharing(this);
    this.sharedTrip = trip;
    const isUploaded = await trip.begin();
    if (!trip.isRunning) return 'dropped';
    if (!isUploaded) trip.reset();
    return isUploaded ? 'shared' : 'failed';
  }

  stopTripSharing(): void {
    this.sharedTrip?.stop();
    this.sharedTrip = null;
  }

  /** A trip that friends follow goes on when the phone has dropped the page. */
  goOnSharing(): void {
    if (!MySession.loginUser || !kept.trip || this.sharing) return;
    this.sharedTrip = new TripSharing(this, kept.trip);
    this.startWatch();
  }

  /** A drive ends with its user's login. */
  endDrivesOfOthers(): void {
    const isOfOther = (run: TrackRun | null) => run !== null && run.userId !== MySession.getUserId();
    if (isOfOther(this.sharing)) this.stopTripSharing();
    if (!isOfOther(this.recording)) return;
    this.stopRoadLineRecording();
    // Whoever stays on the map still needs its road conditions, which are given only for a drive. The new drive begins
    // a moment later: the next user's login may follow at once, and the drive has to be his, not a guest's.
    queueMicrotask(() => {
      if (this.mapScreen && this.isPositionScreenShown()) this.startRoadLineRecording();
    });
  }

  /** The shared trip's link has been sent. */
  keepTripSharing(): void {
    this.sharedTrip?.keep();
  }

  /** Ends it without an upload. */
  resetTripSharing(): void {
    this.sharedTrip?.reset();
    this.sharedTrip = null;
  }

  /** Looks up city and province; false while nobody has ever known them. */
  async resolveCity(): Promise<boolean> {
    const parts = (await this.addressNow())?.addressComponents;
    if (parts?.city) this.setCity(MyNativeProxy.isProductPhone() ? parts : undefined);
    return this.city !== null;
  }

  onPosition(fix: MapFix): void {
    if (!this.isNeeded) {
      this.releaseWatch();
      return;
    }
    const isFirst = this.awaitsFirstFix;
    this.awaitsFirstFix = false;
    const now = performance.now();
    const isSettling = this.firstFixMillis !== null && now - this.firstFixMillis < settlingTime;
    this.firstFixMillis ??= now;
    if (isSettling && !isFirst) return;

    const point = this.note(fix);
    if (isFirst && this.mapScreen) {
      this.mapScreen.onFirstFix();
      this.refreshCity();
    }
    if (!isExact(point) || this.doubted) return;
    this.beginNextDrive();
    point.timestamp = new Date(this.driveTime());
    for (const run of this.runs) run.add(point);
  }

  /** Nobody knows the way through a long tunnel, or while another app was shown: what follows is another drive. */
  private beginNextDrive(): void {
    const { recording, roadLine } = this;
    const isSilent = recording && this.driveTime() - recording.drive.lastFixMillis > longestSilence;
    const hasEnded = this.mapScreen && roadLine && !recording;
    if (!isSilent && !hasEnded) return;
    this.stopRoadLineRecording();
    this.startRoadLineRecording();
    this.startWatch();
  }

  onPositionError(failure: Failure): void {
    for (const run of this.runs) {
      const lastChance = Math.max(run.drive.lastFixMillis, this.awakeSince);
      if (this.driveTime() - lastChance > longestSilence) run.stop(true);
    }
    this.mapScreen?.onPositionError(failure);
    if (failure.code === timedOut) return;
    this.releaseWatch();
    clearTimeout(this.restartTimer);
    // A watch that was refused stays silent, also when the user allows the position later.
    this.restartTimer = setTimeout(() => this.isNeeded && this.openWatch(), restartDelay);
  }

  /** Gives the phone's failure, or null when a fix has come. Whoever asks meanwhile gets the same answer. */
  private askPhone(): Promise<Failure | null> {
    this.asking ??= MapGeolocation.getCurrentPosition({ maximumAge: 0, timeout: 5000 })
      .then(
        (fix) => {
          this.note(fix);
          return null;
        },
        (failure: Failure) => failure,
      )
      .finally(() => {
        this.asking = null;
      });
    return this.asking;
  }

  private get isNeeded(): boolean {
    return this.runs.length > 0 || this.isPositionScreenShown();
  }

  private async refreshCity(): Promise<void> {
    if (await this.resolveCity()) this.mapScreen?.requestServerDate();
  }

  /** A test phone counts as being in the app's own city, wherever it is. */
  private setCity(area?: { readonly city: string; readonly province: string }): void {
    this.city = area?.city ?? MobileConstants_.cityName;
    this.province = area?.province ?? MobileConstants_.provinceName;
  }
}

export const MyLocationInfo = new PositionService();

clientFactory.eventBus.addHandler(EndRoadLineEvent, () => {
  MyLocationInfo.stopRoadLineRecording();
  MyLocationInfo.releaseWatch();
});

clientFactory.eventBus.addHandler(LoginEvent, () => {
  MyLocationInfo.endDrivesOfOthers();
  MyLocationInfo.goOnSharing();
});

// A trip that an earlier page has left may be taken over before this module loads, or after.
MyLocationInfo.goOnSharing();
clientFactory.eventBus.addHandler(TakeOverEvent, () => MyLocationInfo.goOnSharing());
