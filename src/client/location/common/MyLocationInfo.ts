import type { Point } from '../../../platform/map';
import type { Failure, Fix, Stop } from '../../../platform/shell';
import { MobileConstants_ } from '../../../settings';
import type { LinePoint } from '../../../shared/model/LinePoint';
import { EndRoadLineEvent, EndTripsEvent } from '../../core/events';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { MapApi } from '../../core/map/MapApi';
import { MapGeolocation } from '../../core/map/MapGeolocation';
import { LocationPlace, RoadVideoPlace, UserPlace } from '../../places';
import { isJump, linePointOf, pointOf, secondsBetween, timedOut, worstAccuracy } from './fixRules';
import { RoadLineRecording } from './RoadLineRecording';
import type { TrackRun } from './TrackRun';
import { TripSharing } from './TripSharing';

/** The road map, as the position service knows it. */
export interface MapScreen {
  /** The first position of a watch, however rough. */
  onFirstFix(point: Point): void;
  setAccurateFix(point: Point): void;
  onPositionError(failure: Failure): void;
  /** The city is known: what may not drive there today? */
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
/** A drive without a fix for this long is over. */
const longestSilence = 300_000;

/** Where the phone is. One watch serves the whole app, and runs only while a screen or a drive needs it. */
class PositionService {
  /** In the map's coordinates. A screen that asks the phone itself may leave its answer here. */
  lastPoint: Point | null = null;
  lastPointTime: Date | null = null;
  lastHeading: number | null = null;
  /** 0 while the compass has said nothing. */
  compassHeading = 0;
  /** The last fix that was no jump from the one before. */
  referenceFix: LinePoint | null = null;
  city: string | null = null;
  province: string | null = null;
  mapScreen: MapScreen | null = null;

  private roadLine: RoadLineRecording | null = null;
  private sharedTrip: TripSharing | null = null;
  private stopWatch: Stop | null = null;
  /** `lastPoint` doesn't tell: another screen may have left it there long ago. */
  private awaitsFirstFix = false;
  private firstFixMillis: number | null = null;
  private cityTimer: ReturnType<typeof setInterval> | undefined;
  private restartTimer: ReturnType<typeof setTimeout> | undefined;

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
    return this.sharing?.line.lineName ?? null;
  }

  /** Those of the two that run, the recording first. */
  get runs(): TrackRun[] {
    return [this.recording, this.sharing].filter((run) => run !== null);
  }

  /** Does nothing while a watch runs. */
  startWatch(): void {
    if (this.stopWatch) return;
    this.awaitsFirstFix = true;
    if (!MyNativeProxy.isProductPhone()) this.setCity();
    clearInterval(this.cityTimer);
    this.cityTimer = setInterval(() => this.refreshCity(), cityPeriod);
    this.stopWatch = MapGeolocation.watchPosition(
      { enableHighAccuracy: true, maximumAge: 2000, timeout: 5000 },
      (fix) => this.onPosition(fix),
      (failure) => this.onPositionError(failure),
    );
  }

  /** Ends the watch unless somebody still needs it. */
  releaseWatch(): void {
    clearInterval(this.cityTimer);
    if (!this.stopWatch || this.isNeeded) return;
    clearTimeout(this.restartTimer);
    this.stopWatch();
    this.stopWatch = this.lastPoint = this.lastHeading = this.referenceFix = null;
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

  /** Takes the place of an earlier sharing. It is dropped when it was ended before the server had its first point. */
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

  /** Ends it without an upload. */
  resetTripSharing(): void {
    this.sharedTrip?.reset();
    this.sharedTrip = null;
  }

  /** Asks the phone for `lastPoint`, for a drive that begins before the watch has a fix; false when it has none. */
  async locateOnce(): Promise<boolean> {
    const fix = await MapGeolocation.getCurrentPosition({ timeout: 5000 }).catch(() => null);
    if (!fix) return false;
    this.lastPoint = pointOf(fix);
    this.lastPointTime = new Date();
    return true;
  }

  /** Looks up city and province of the last position; false when nobody can tell. */
  async resolveCity(): Promise<boolean> {
    const address = this.lastPoint && (await MapApi.geocoderGetLocation(this.lastPoint));
    if (!address?.addressComponents.city) return false;
    this.setCity(MyNativeProxy.isProductPhone() ? address.addressComponents : undefined);
    return true;
  }

  onPosition(fix: Fix): void {
    if (!this.isNeeded) {
      this.releaseWatch();
      return;
    }
    const now = new Date();
    const isFirst = this.awaitsFirstFix;
    this.awaitsFirstFix = false;
    if (isFirst) this.mapScreen?.onFirstFix(pointOf(fix));
    if (fix.accuracy < worstAccuracy) this.mapScreen?.setAccurateFix(pointOf(fix));

    const isSettling = this.firstFixMillis !== null && now.getTime() - this.firstFixMillis < settlingTime;
    this.firstFixMillis ??= now.getTime();
    const isUsable = fix.accuracy >= 0 && fix.accuracy <= worstAccuracy;
    // Any position is better than none.
    if (!isFirst && (isSettling || !isUsable)) return;

    const point = linePointOf(fix, now);
    this.lastPoint = pointOf(fix);
    this.lastPointTime = now;
    this.lastHeading = point.heading ?? this.lastHeading;
    if (isFirst && this.mapScreen) this.refreshCity();
    if (!isUsable) return;

    const reference = this.referenceFix;
    const follows = !reference || (secondsBetween(reference, point) > 0 && !isJump(reference, point));
    if (!isFirst && follows) this.referenceFix = point;
    for (const run of this.runs) {
      run.lastFixMillis = now.getTime();
      run.add(point);
    }
  }

  onPositionError(failure: Failure): void {
    for (const run of this.runs) if (Date.now() - run.lastFixMillis > longestSilence) run.stop(true);
    this.mapScreen?.onPositionError(failure);
    if (failure.code === timedOut) return;
    this.releaseWatch();
    clearTimeout(this.restartTimer);
    this.restartTimer = setTimeout(() => this.isNeeded && this.startWatch(), restartDelay);
  }

  private get isNeeded(): boolean {
    return this.runs.length > 0 || this.isPositionScreenShown();
  }

  private async refreshCity(): Promise<void> {
    if (await this.resolveCity()) this.mapScreen?.requestServerDate();
  }

  /** A test phone is at home wherever it is. */
  private setCity(area?: { readonly city: string; readonly province: string }): void {
    this.city = area?.city ?? MobileConstants_.cityName;
    this.province = area?.province ?? MobileConstants_.provinceName;
  }
}

export const MyLocationInfo = new PositionService();

clientFactory.eventBus.addHandler(EndRoadLineEvent, () => {
  MyLocationInfo.stopRoadLineRecording();
  MyLocationInfo.releaseWatch();
  if (MyLocationInfo.sharing) MyLocationInfo.startWatch();
});

clientFactory.eventBus.addHandler(EndTripsEvent, () => {
  MyLocationInfo.stopRoadLineRecording();
  MyLocationInfo.stopTripSharing();
});
