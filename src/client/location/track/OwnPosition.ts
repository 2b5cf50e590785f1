import type { GeoMap, Overlay, Point } from '../../../platform/map';
import type { LinePoint } from '../../../shared/model/LinePoint';
import { GeolocationControl, tellPositionFailure } from '../../core/map/GeolocationControl';
import { LocationUtil } from '../../core/map/LocationUtil';
import { pointOf } from '../common/fixRules';
import { MyLocationInfo } from '../common/MyLocationInfo';

/** The user's own mark. The map follows it until it is dragged; then a key leads back. */
export class OwnPosition {
  readonly control: GeolocationControl;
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
    const [last] = MyLocationInfo.runs.flatMap(({ track }) => track.slice(-1));
    const where = last ?? MyLocationInfo.whereNow();
    if (!where) return false;
    this.isFollowing = true;
    this.control.hide();
    this.stance = '';
    this.showAt(where);
    return true;
  }

  /** Goes to where the user is known to be, without following. */
  showKnown(): void {
    const where = MyLocationInfo.whereNow();
    if (!where) return;
    this.map.panTo(pointOf(where));
    this.showAt(where);
  }

  /** While a drive is being recorded, the mark moves with its track instead. */
  refresh(): void {
    const { recording, sharing, compassHeading } = MyLocationInfo;
    if (recording?.track.length) return;
    const shared = sharing?.track.at(-1);
    const where = MyLocationInfo.whereNow();
    if (shared) this.showAt(shared);
    else if (where) this.show(pointOf(where), (!sharing && compassHeading) || where.heading);
  }

  showAt(where: LinePoint): void {
    this.show(pointOf(where), where.heading ?? MyLocationInfo.whereNow()?.heading ?? null);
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
