import type { MyRoadLineInfo } from '../../../shared/model/cb/MyRoadLineInfo';
import { listed } from '../listed';
import { ComparatorTimer } from './ComparatorTimer';

/** Metres. */
const shortestLine = 100;
/** A line without an end whose last point is older than this is no longer being driven. */
const silentMinutes = 10;

/** Unpacks the lines of a reply; a point without a place is left out. */
export function readLines(reply: readonly (MyRoadLineInfo | null)[] | null): MyRoadLineInfo[] {
  const lines = listed(reply);
  for (const line of lines) {
    if (line.packedPoints) line.parseTextForms();
    line.linePoints = listed(line.linePoints).filter((point) => point.longitude !== null && point.latitude !== null);
  }
  return lines;
}

/** The drives that are over and long enough to be shown, the newest first. Each gets the times that it lacks. */
export function finishedLines(lines: readonly MyRoadLineInfo[]): MyRoadLineInfo[] {
  return [...lines].sort(ComparatorTimer.compare).filter((line) => {
    const points = line.linePoints ?? [];
    if (!(Number(line.distance) > shortestLine) || points.length < 2) return false;
    const last = points.at(-1)!.timestamp;
    if (last && Math.trunc((Date.now() - last.getTime()) / 60_000) > silentMinutes) line.endTime ??= last;
    line.startTime ??= points[0].timestamp;
    return line.endTime !== null;
  });
}

/** Cut after the first decimal, not rounded. */
export const kilometresOf = ({ distance }: MyRoadLineInfo) => (Math.trunc(Number(distance) / 100) / 10).toFixed(1);
