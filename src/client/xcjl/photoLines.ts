import { DateUtil } from '../../shared/util/DateUtil';
import type { MvrEventPoint } from '../../store/MvrEventPointInfo';

/** Up to four photos side by side. The first line of a day and of a place names it. */
export interface PhotoLine {
  readonly day?: string;
  readonly place?: string;
  readonly photos: readonly MvrEventPoint[];
}

const perLine = 4;

/** By day, then by place, each in the order in which it first occurs. */
export function photoLines(photos: readonly MvrEventPoint[]): PhotoLine[] {
  const dayOf = ({ eventtime }: MvrEventPoint) => (eventtime ? DateUtil.format('yyyy年MM月dd日', eventtime) : '');
  const placeOf = ({ province, city, district }: MvrEventPoint) => [province, city, district].join('');
  const linesOf = ([place, all]: [string, MvrEventPoint[]]): PhotoLine[] =>
    Array.from({ length: Math.ceil(all.length / perLine) }, (_, at) => ({
      place: at ? undefined : place,
      photos: all.slice(at * perLine, (at + 1) * perLine),
    }));
  const withKind = photos.filter(({ type }) => type !== null);
  return groupBy(withKind, dayOf).flatMap(([day, ofDay]) =>
    groupBy(ofDay, placeOf)
      .flatMap(linesOf)
      .map((line, at) => (at ? line : { ...line, day })),
  );
}

function groupBy<T>(items: readonly T[], keyOf: (item: T) => string): [string, T[]][] {
  const groups = new Map<string, T[]>();
  for (const item of items) {
    const key = keyOf(item);
    if (!groups.get(key)?.push(item)) groups.set(key, [item]);
  }
  return [...groups];
}

/** The address without its province, and the way that the car was going. */
export function addressLine(address: string, heading: number | null): string {
  return address.slice(address.indexOf('省') + 1) + directionText(heading);
}

function directionText(heading: number | null): string {
  if (heading === null) return '';
  if (heading <= 45 || heading > 315) return '由南向北';
  return heading <= 135 ? '由西向东' : heading <= 225 ? '由北向南' : '由东向西';
}
