import type { MyRoadLineInfo } from '../../../shared/model/cb/MyRoadLineInfo';

/** What tells a line's time, the best first. */
const times: ((line: MyRoadLineInfo) => Date | null | undefined)[] = [
  (line) => line.startTime,
  (line) => line.endTime,
  (line) => line.linePoints?.[0]?.timestamp,
];

const minuteOf = (time: Date) => Math.floor(time.getTime() / 60_000);

export const ComparatorTimer = {
  /** Sorts recorded lines, the newest first; lines of the same minute keep their order. */
  compare(a: MyRoadLineInfo, b: MyRoadLineInfo): number {
    for (const timeOf of times) {
      const [first, second] = [timeOf(a), timeOf(b)];
      if (first && second) return minuteOf(second) - minuteOf(first);
    }
    return 0;
  },
};
