/*
 * A pattern is drawn through nine circles. They are named "0" to "8", row by row, and a stroke holds
 * their names in the order in which it took them.
 */

/** A shorter stroke is no pattern. */
export const leastCircles = 4;

/** Who draws from one end of a line to the other passes its middle. */
const lines = ['012', '345', '678', '036', '147', '258', '048', '246'];

function middleOf(from: string, to: string): string | undefined {
  return lines.find((line) => line.startsWith(from) && line.endsWith(to))?.[1];
}

/** The stroke with one more circle, and with the one that it crossed on the way. It takes none twice. */
export function addPoint(stroke: readonly string[], circle: string): readonly string[] {
  if (stroke.includes(circle)) return stroke;
  const last = stroke.at(-1);
  const crossed = last && (middleOf(last, circle) ?? middleOf(circle, last));
  return crossed && !stroke.includes(crossed) ? [...stroke, crossed, circle] : [...stroke, circle];
}

export function isSamePattern(one: readonly string[], other: readonly string[]): boolean {
  return one.join() === other.join();
}

/** A circle's upper left corner on the page. */
export interface Corner {
  readonly left: number;
  readonly top: number;
}

/** The circle under a finger; the corners stand in the circles' order. */
export function circleAt(corners: readonly Corner[], x: number, y: number): string | undefined {
  const isHit = ({ left, top }: Corner) => Math.abs(x - left - 31) < 30 && Math.abs(y - top - 31) < 30;
  const at = corners.findIndex(isHit);
  return at < 0 ? undefined : String(at);
}
