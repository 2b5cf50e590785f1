import type { GeoMap, Overlay, Point } from '../../../platform/map';
import type { Failure, Fix } from '../../../platform/shell';
import type { LinePoint } from '../../../shared/model/LinePoint';
import { GeolocationControl, tellPositionFailure } from '../../core/map/GeolocationControl';
import { LocationUtil } from '../../core/map/LocationUtil';
import { pointOf, worstAccuracy } from '../common/fixRules';
import { MyLocationInfo } from '../common/MyLocationInfo';

/** The user's own mark. The map follows it until it is dragged; then a key leads back. */
export class OwnPosition {
  readonly control: GeolocationControl;
  accurateFix: Point | null = null;
  private readonly map: GeoMap;
  private mark: Overlay | undefined;
  /** Where the mark stands and points: a car that waits costs no drawing. */
  private stance = '';
  private isFollowing = false;

  constructor(map: GeoMap) {
    this.map = map;
    this.control = new GeolocationControl(map, {
      bottom: 25,
      timeout: 5000,
      onFix: (fix) => this.onLocated(fix),
      onFailure: (failure) => this.onNotLocated(failure),
    });
    map.addEventListener('dragend', () => {
      this.isFollowing = false;
    });
  }

  followOwnPosition(point: Point, heading = MyLocationInfo.lastHeading): void {
    this.isFollowing = true;
    this.control.hide();
    this.stance = '';
    this.show(point, heading);
  }

  /** Goes to where the user is known to be, without following. */
  showKnown(): void {
    const point = this.known;
    if (!point) return;
    this.map.panTo(point);
    this.show(point, MyLocationInfo.lastHeading);
  }

  /** While a drive is being recorded, the mark moves with its track instead. */
  refresh(): void {
    const { recording, sharing, compassHeading, lastHeading } = MyLocationInfo;
    if (recording?.track.length) return;
    const shared = sharing?.track.at(-1);
    if (shared) this.showAtEnd(shared);
    else if (this.known) this.show(this.known, (!sharing && compassHeading) || lastHeading);
  }

  showAtEnd(last: LinePoint): void {
    this.show(pointOf(last), last.heading ?? MyLocationInfo.lastHeading);
  }

  private get known(): Point | null {
    return this.accurateFix ?? MyLocationInfo.lastPoint;
  }

  private onLocated(fix: Fix): void {
    const [last] = MyLocationInfo.runs.flatMap(({ track }) => track.slice(-1));
    if (last) {
      this.followOwnPosition(pointOf(last));
      return;
    }
    if (fix.accuracy < worstAccuracy) this.accurateFix = pointOf(fix);
    this.followOwnPosition(pointOf(fix), fix.heading || MyLocationInfo.lastHeading);
  }

  private onNotLocated(failure: Failure): void {
    if (this.known) this.followOwnPosition(this.known);
    else tellPositionFailure(failure);
  }

  private show(point: Point, heading: number | null): void {
    const degrees = Math.trunc(heading ?? 0);
    const stance = `${point.lng} ${point.lat} ${degrees}`;
    if (stance === this.stance) return;
    this.stance = stance;
    if (this.mark) this.map.removeOverlay(this.mark);
    this.mark = LocationUtil.createOwnPositionMark(this.map, point, degrees, true);
    if (this.isFollowing) this.map.panTo(point);
  }
}
