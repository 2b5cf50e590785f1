/*
 * Simulates drives through the sample city and keeps the users' road lines in memory. A route of
 * street corners becomes timed points, from which the constructor builds the first user's past
 * rides. Those rides and later pieces alike go through add, which joins pieces by line name and
 * keeps the points only as packed text, so shareText has to unpack them first. Line names must
 * read user_day_number, because add and lastNumber split them at the underscores.
 */
import { MobileConstants_ } from '../src/settings';
import { MyRoadLineInfo } from '../src/shared/model/cb/MyRoadLineInfo';
import { LinePoint } from '../src/shared/model/LinePoint';
import { DateUtil } from '../src/shared/util/DateUtil';
import { GeoUtil } from '../src/shared/util/GeoUtil';
import { SpeedUtil } from '../src/shared/util/SpeedUtil';
import { block, chance, fromGrid, pointOf, streetName } from './city';
import { daysAgo } from './time';

/** Corners of the street grid: so many streets across and down from the city's centre. */
type Route = readonly (readonly [across: number, down: number])[];

const toWork: Route = [
  [3, -6],
  [0, -6],
  [0, 0],
  [-3, 0],
  [-3, 3],
];
/**
 * reverse works in place, so the spread copy keeps toWork, the default route of drive, in its own
 * direction.
 */
const home: Route = [...toWork].reverse();
const toLake: Route = [
  [0, -3],
  [6, -3],
  [6, 1],
];

/** A position every ten seconds, from corner to corner. */
export function drive(start: Date, route: Route = toWork): LinePoint[] {
  const points: LinePoint[] = [];
  let time = start.getTime();
  // slice drops the first corner, so at counts the legs and route[at] is the corner where a leg
  // starts.
  for (const [at, [toAcross, toDown]] of route.slice(1).entries()) {
    const [across, down] = route[at]!;
    const length = Math.abs(toAcross - across) + Math.abs(toDown - down);
    // Each leg starts exactly on its corner and stops short of the next one, so the route's final
    // corner gets no point. Two equal corners in a row give length 0 and no points.
    for (let done = 0; done < length; ) {
      const share = done / length;
      // Corners are [across, down], but fromGrid takes the distance along the across streets
      // first, which comes from the down number.
      const spot = fromGrid((down + (toDown - down) * share) * block, (across + (toAcross - across) * share) * block);
      // From 3 up to 15 metres a second. The start time is part of the seed, so driving the same
      // route from the same start repeats the same ride.
      const speed = 3 + 12 * chance(at, done, start.getTime() / 1e9);
      const { lng, lat } = pointOf(spot);
      const timestamp = new Date(time);
      const last = points.at(-1);
      const heading = last ? GeoUtil.bearing(last.longitude!, last.latitude!, lng, lat) : 0;
      const position = { longitude: lng, latitude: lat, speed, heading, accuracy: 10, timestamp };
      points.push(new LinePoint({ ...position, lastModified: timestamp }));
      // done counts blocks: at 8.4 metres a second, ten seconds cover 84 / 420 = 0.2 of a block.
      done += (speed * 10) / block;
      time += 10_000;
    }
  }
  return points;
}

const lengthOf = (points: readonly LinePoint[]) =>
  points.reduce((sum, { longitude, latitude }, at) => {
    const last = points[at - 1];
    return last ? sum + GeoUtil.distance(last.longitude!, last.latitude!, longitude!, latitude!) : sum;
  }, 0);

const textOf = ({ longitude, latitude }: LinePoint) => `${longitude}|${latitude}`;
/**
 * The filter renumbers the points, so at * step leads back to the original index: with step 12 the
 * second kept point is 12 and its neighbour 13. The last point starts no stretch, hence fewer than
 * two points give 'null'.
 */
const partsOf = (points: readonly LinePoint[], write: (point: LinePoint, next: LinePoint) => string, step = 1) =>
  points
    .slice(0, -1)
    .filter((_, at) => at % step === 0)
    .map((point, at) => write(point, points[at * step + 1]!))
    .join('~') || 'null';

/** The lines that users recorded or are sharing. They come in pieces: each brings the points since the last one. */
export class Trips {
  private lines: { readonly userId: string; readonly line: MyRoadLineInfo }[] = [];

  constructor(firstUserId: string) {
    const rides = [
      [1, '08:05', toWork],
      [1, '18:20', home],
      [5, '09:40', toLake],
      [6, '18:05', home],
      [7, '07:50', toWork],
      [12, '15:30', toLake],
      [13, '08:15', toWork],
    ] as const;
    for (const [at, [days, clock, route]] of rides.entries()) {
      const startTime = daysAgo(days, clock);
      const points = drive(startTime, route);
      // The alternating last digit keeps apart the two rides that share a day: they end in 0001
      // and 0002.
      const lineName = `${firstUserId}_${DateUtil.format('yyyyMMdd', startTime)}_000${(at % 2) + 1}`;
      const line = new MyRoadLineInfo({
        lineName,
        startTime,
        endTime: points.at(-1)!.timestamp,
        lastModified: points.at(-1)!.timestamp,
        appName: MobileConstants_.appName,
        distance: lengthOf(points).toFixed(1),
        timeLength: String(points.length * 10),
        startAddress: streetName('across', route[0]![0]),
        endAddress: streetName('down', route.at(-1)![1]),
      });
      line.setLinePoints(points);
      this.add(line);
    }
  }

  add(piece: MyRoadLineInfo) {
    const known = this.find(piece.lineName);
    // Pieces are joined in order of arrival: 'a', then 'b', gives 'a#b'. A missing side leaves no
    // stray separator, and two missing sides give null.
    const packedPoints = [known?.packedPoints, piece.packedPoints].filter(Boolean).join('#') || null;
    const packedEvents = [known?.packedEvents, piece.packedEvents].filter(Boolean).join('#') || null;
    // What a later piece leaves out was said before.
    const said = Object.fromEntries(Object.entries(piece).filter(([, value]) => value !== null));
    const texts = { packedPoints, packedEvents, linePoints: null, allEventPoints: null };
    // A known line is changed in place, so its entry in lines stays valid. texts comes last, or
    // the piece's own packed points would replace the joined ones.
    const line = Object.assign(known ?? new MyRoadLineInfo(), said, texts);
    if (!known) this.lines.push({ userId: piece.lineName!.split('_')[0]!, line });
  }

  of(userId: string | null) {
    // filter makes a new array, so sorting newest first leaves the stored order alone; the lines
    // themselves are the stored objects.
    return this.lines
      .filter((entry) => entry.userId === userId)
      .map(({ line }) => line)
      .sort((a, b) => Number(b.startTime) - Number(a.startTime));
  }

  find(lineName: string | null) {
    return this.lines.find(({ line }) => line.lineName === lineName)?.line;
  }

  remove(lineName: string | null) {
    this.lines = this.lines.filter(({ line }) => line.lineName !== lineName);
  }

  /** The number of the last line of a user and day. */
  lastNumber(userId: string, day: string) {
    const numbers = this.of(userId).filter(({ lineName }) => lineName!.split('_')[1] === day);
    // '0002' counts as 2, and the leading 0 is the answer for a day without lines.
    return Math.max(0, ...numbers.map(({ lineName }) => Number(lineName!.split('_')[2])));
  }

  /** What the page for friends draws: nine fields, of which an empty one reads "null". */
  shareText(lineName: string | null): string {
    const line = this.find(lineName);
    if (!line) return Array(9).fill('null').join('@');
    // Unpacking happens on a copy, so the stored line keeps the null linePoints that add gave it.
    const shown = new MyRoadLineInfo(line);
    shown.parseTextForms();
    const points = shown.linePoints ?? [];
    const [first, last] = [points[0], points.at(-1)];
    // The first point of a shared trip has no speed: a stretch has that of its end.
    const speedOf = ({ speed }: LinePoint) => Math.round((speed ?? 0) * 3.6);
    const colourOf = (point: LinePoint) => SpeedUtil.getSpeedColor(speedOf(point));
    // The order of the fields is fixed. With points ten seconds apart, the steps 12, 8 and 30 give
    // a speed every two minutes, a heading every 80 seconds and a time every five minutes.
    return [
      partsOf(points, (point, next) => [textOf(point), textOf(next), colourOf(next)].join()),
      partsOf(points, (point, next) => [textOf(point), speedOf(next), colourOf(next)].join(), 12),
      first && last ? `${textOf(first)},${textOf(last)}` : 'null',
      shown.allEventPoints?.map(({ lng, lat, type }) => `${lng}|${lat},${type}`).join('~') || 'null',
      last ? textOf(last) : 'null',
      String(line.endTime !== null),
      partsOf(points, (point) => [textOf(point), Math.round(point.heading ?? 0)].join(), 8),
      partsOf(points, (point) => [textOf(point), DateUtil.format('HH:mm', point.timestamp!)].join(), 30),
      'false',
    ].join('@');
  }
}
