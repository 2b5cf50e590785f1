import type { Point } from '../../../platform/map';
import type { LinePoint } from '../../../shared/model/LinePoint';
import { GeoUtil } from '../../../shared/util/GeoUtil';
import { SpeedUtil } from '../../../shared/util/SpeedUtil';
import { metresBetween, pointOf, secondsBetween } from '../common/fixRules';

/** A stretch of a track in one colour. It shares its ends with its neighbours. */
export interface Piece {
  readonly points: readonly Point[];
  /** km/h, not rounded. */
  readonly speed: number;
}

/** Metres. Only a single step makes a piece that is longer. */
const pieceLength = 200;
/** km/h; faster traffic gets no bubble. */
const slow = 22;

/** Cutting from the start of any piece gives the same pieces from there on. */
export function cutTrack(track: readonly LinePoint[]): Piece[] {
  const pieces: Piece[] = [];
  let first = 0;
  /** Standing still at a piece's start doesn't count against its speed. */
  let moving = 0;
  let length = 0;
  const closeAt = (last: number) => {
    const seconds = secondsBetween(track[moving], track[last]);
    pieces.push({ points: track.slice(first, last + 1).map(pointOf), speed: seconds && (length / seconds) * 3.6 });
    [first, length] = [last, 0];
  };
  for (let at = 0; at < track.length - 1; at++) {
    const step = metresBetween(track[at], track[at + 1]);
    if (at > first && length + step >= pieceLength) closeAt(at);
    if (!length) moving = at;
    length += step;
    if (step >= pieceLength || at === track.length - 2) closeAt(at + 1);
  }
  return pieces;
}

export const colourOf = ({ speed }: Piece) => SpeedUtil.getSpeedColor(Math.round(speed));

/** On the piece's last step. */
export function arrowOf({ points }: Piece) {
  const [from, to] = points.slice(-2);
  return { point: middle(from, to), heading: GeoUtil.bearing(from.lng, from.lat, to.lng, to.lat) };
}

/** Runs of pieces of one colour, judged by their exact speeds. */
export function groupPieces(pieces: readonly Piece[]): Piece[][] {
  const groups: Piece[][] = [];
  for (const piece of pieces) {
    const group = groups.at(-1);
    if (group && SpeedUtil.getSpeedColor(group[0].speed) === SpeedUtil.getSpeedColor(piece.speed)) group.push(piece);
    else groups.push([piece]);
  }
  return groups;
}

/** Tells how slow it went, halfway along the group; none where it went fast or not at all. */
export function bubbleOf(group: readonly Piece[]) {
  const mean = group.reduce((sum, { speed }) => sum + speed, 0) / group.length;
  const speed = Math.round(mean);
  if (mean > slow || !speed) return null;
  const points = group.flatMap((piece) => piece.points);
  const half = (points.length - 1) / 2;
  const point = middle(points[Math.floor(half)], points[Math.ceil(half)]);
  return { point, speed: String(speed), colour: SpeedUtil.getSpeedColor(speed) };
}

const middle = (a: Point, b: Point): Point => ({ lng: (a.lng + b.lng) / 2, lat: (a.lat + b.lat) / 2 });
