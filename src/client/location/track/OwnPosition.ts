import type { GeoMap, Overlay, Point } from '../../../platform/map';
import { GeolocationControl, tellPositionFailure } from '../../core/map/GeolocationControl';
import { LocationUtil } from '../../core/map/LocationUtil';
import { MapApi } from '../../core/map/MapApi';
import { pointOf } from '../common/fixRules';
import { MyLocationInfo } from '../common/MyLocationInfo';

/** Metres. */
const smallestMove = 5;

/** The user's own mark. The map follows it until it is dragged; then a key leads back. */
export class OwnPosition {
  readonly control: GeolocationControl;
  private readonly map: GeoMap;
  private mark: Overlay | undefined;
  /** Where the mark stands and points: a car that waits costs no drawing. */
  private stance: { readonly point: Point; readonly degrees: number } | undefined;
  private isFollowing = false;

  constructor(map: GeoMap) {
    this.map = map;
    this.control = new GeolocationControl(map, {
      bottom: 25,
      timeout: 5000,
      onFix: (fix) => {
        MyLocationInfo.note(fix);
        this.followKnown();
      },
      onFailure: (failure) => this.followKnown() || tellPositionFailure(failure),
    });
    map.addEventListener('dragend', () => {
      this.isFollowing = false;
    });
  }

  /** The mark stays where the user was last, also in a tunnel. */
  get isShown(): boolean {
    return this.mark !== undefined;
  }

  /** False when nobody knows where the user is. */
  followKnown(): boolean {
    if (!MyLocationInfo.lastPlace()) return false;
    this.isFollowing = true;
    this.control.hide();
    this.stance = undefined;
    this.refresh();
    return true;
  }

  /** Goes to where the user is known to be, without following. */
  showKnown(): void {
    const where = MyLocationInfo.lastPlace();
    if (!where) return;
    this.map.panTo(pointOf(where));
    this.refresh();
  }

  refresh(): void {
    const { runs, compassHeading } = MyLocationInfo;
    const where = MyLocationInfo.lastPlace();
    if (!where) return;
    // On a drive the mark points the way the car goes, not the way the phone is held.
    const direction = runs.length ? runs[0].track.at(-1)?.heading : compassHeading;
    this.show(pointOf(where), direction || (where.heading ?? 0));
  }

  private show(point: Point, heading: number): void {
    const { map, stance, mark } = this;
    const degrees = Math.trunc(heading);
    if (stance?.degrees === degrees && MapApi.getDistance(stance.point, point) < smallestMove) return;
    this.stance = { point, degrees };
    if (mark) map.removeOverlay(mark);
    this.mark = LocationUtil.createOwnPositionMark(map, point, degrees, true);
    if (this.isFollowing) map.panTo(point);
  }
}
