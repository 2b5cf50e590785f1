import type { Point } from '../../../platform/map';
import type { Fix } from '../../../platform/shell';
import { LinePoint } from '../../../shared/model/LinePoint';
import { GeoUtil } from '../../../shared/util/GeoUtil';

/* Which of the phone's fixes can be believed. Lengths are metres, speeds metres per second. */

/** Codes of a failure. */
export const [refused, timedOut] = [1, 3];

/** Milliseconds; an older fix says nothing about where the user is now. */
export const longestAge = 120_000;

/** A fix that may be further off than this says little about the road. */
export const worstAccuracy = 100;
const topSpeed = 40;
const shortestStep = 10;
const longestStep = 10_000;
/** A car that stands still gets a point this often, in ms. */
const standingGap = 30_000;
/** After so many ms without a fix, nobody knows which way the car took meanwhile. */
export const longestSilence = 300_000;

/** A fix from the future isn't recent either: the phone's clock has been set back since. */
export const isRecent = ({ timestamp }: LinePoint) => Math.abs(Date.now() - Number(timestamp)) <= longestAge;

/** Phones say less than 0 when they don't know how far off they are. */
export const isExact = ({ accuracy }: LinePoint) => accuracy! >= 0 && accuracy! <= worstAccuracy;

export const pointOf = ({ longitude, latitude }: Fix | LinePoint): Point => ({ lng: longitude!, lat: latitude! });

export const metresBetween = (a: LinePoint, b: LinePoint) =>
  GeoUtil.distance(a.longitude!, a.latitude!, b.longitude!, b.latitude!);

type Moment = Pick<LinePoint, 'timestamp'>;

const millisBetween = (a: Moment, b: Moment) => Math.abs(Number(b.timestamp) - Number(a.timestamp));

export const secondsBetween = (a: Moment, b: Moment) => Math.trunc(millisBetween(a, b) / 1000);

/** What the car has driven from one to the other, as far as anybody knows. */
export const legBetween = (a: LinePoint, b: LinePoint) =>
  millisBetween(a, b) > longestSilence ? 0 : metresBetween(a, b);

/** Phones say 0 for what they don't know, and their own clock counts, not the satellites'. */
export function linePointOf(fix: Fix, now = new Date()): LinePoint {
  return new LinePoint({
    longitude: fix.longitude,
    latitude: fix.latitude,
    accuracy: fix.accuracy,
    altitude: fix.altitude || null,
    altitudeAccuracy: fix.altitudeAccuracy || null,
    heading: fix.heading || null,
    speed: fix.speed || null,
    timestamp: now,
    lastModified: now,
  });
}

/** No car gets from one place to the other so fast, even if both fixes are as far off as the phone admits. */
export function isJump(from: LinePoint, to: LinePoint): boolean {
  const seconds = secondsBetween(from, to);
  return seconds > 0 && metresBetween(from, to) > topSpeed * seconds + (from.accuracy ?? 0) + (to.accuracy ?? 0);
}

/** Whether the point continues a track that has begun. */
export function continuesTrack(track: readonly LinePoint[], point: LinePoint): boolean {
  const last = track.at(-1)!;
  const [step, gap] = [metresBetween(last, point), millisBetween(last, point)];
  if (gap < 2000) return false;
  // The first fixes may be the wrong ones: a young track gets away from them after a while.
  const isYoung = track.length <= 3 && gap >= 10_000 && step < longestStep;
  if (!isYoung && step / secondsBetween(last, point) > topSpeed) return false;
  return step > shortestStep || gap > standingGap;
}

/** What the fix at the end of a drive adds to its distance. */
export function closingLeg(track: readonly LinePoint[], fix: LinePoint): number {
  const last = track.at(-1);
  if (!last || track.length < 2 || fix.accuracy! > worstAccuracy) return 0;
  const step = metresBetween(last, fix);
  const isStanding = step < shortestStep && millisBetween(last, fix) < standingGap;
  return isJump(last, fix) || isStanding || step > longestStep ? 0 : legBetween(last, fix);
}

/** Heading and speed from the way since the last point, where the phone gave none. */
export function fillMotion(last: LinePoint, point: LinePoint): void {
  if ((point.heading ?? -1) < 0) {
    point.heading = GeoUtil.bearing(last.longitude!, last.latitude!, point.longitude!, point.latitude!);
  }
  if ((point.speed ?? -1) < 0) point.speed = metresBetween(last, point) / secondsBetween(last, point);
}
