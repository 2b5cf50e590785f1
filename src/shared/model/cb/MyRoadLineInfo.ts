import { date, list, record, text } from '../../rpc/record';
import { LinePoint } from '../LinePoint';
import { MyEventPointInfo } from './MyEventPointInfo';

/**
 * A line that the user drove and recorded. The server keeps its marks and points only as the two
 * packed texts: a line is sent with both lists set and then emptied to null.
 */
export class MyRoadLineInfo extends record('com.kavru.mobile.shared.model.cb.MyRoadLineInfo/789254771', {
  allEventPoints: list(() => MyEventPointInfo),
  appName: text,
  /** Metres. */
  distance: text,
  endAddress: text,
  endTime: date,
  lastModified: date,
  /** User, day and number within the day, as in "17_20240501_0001". That of a shared trip goes on: it is the key to it. */
  lineName: text,
  linePoints: list(() => LinePoint),
  packedEvents: text,
  packedPoints: text,
  startAddress: text,
  startTime: date,
  /** Seconds. */
  timeLength: text,
}) {
  constructor(values?: Partial<MyRoadLineInfo>) {
    super({ allEventPoints: [], linePoints: [], ...values });
  }

  setEventPoints(marks: MyEventPointInfo[] | null) {
    this.allEventPoints = marks;
    if (marks?.length) this.packedEvents = pack(marks, markItems);
  }

  setLinePoints(points: LinePoint[] | null) {
    this.linePoints = points;
    if (points?.length) this.packedPoints = pack(points, pointItems);
  }

  /** Fills both lists of a received line. */
  parseTextForms() {
    this.allEventPoints = unpack(this.packedEvents, MyEventPointInfo, markItems);
    this.linePoints = unpack(this.packedPoints, LinePoint, pointItems);
  }
}

const markItems = ['lastModified', 'type', 'lat', 'lng'] as const;
const pointItems = [
  'lastModified',
  'timestamp',
  'latitude',
  'longitude',
  'speed',
  'accuracy',
  'heading',
  'altitude',
] as const;
const times: readonly string[] = ['lastModified', 'timestamp'];

/** Gives "lastModified:1000,type:2,lat:30.6,lng:114.3#…"; what is missing is "null". */
function pack<N extends string>(entries: readonly Record<N, Date | number | null>[], items: readonly N[]) {
  const itemText = (value: Date | number | null) => (value instanceof Date ? value.getTime() : value);
  return entries.map((entry) => items.map((item) => `${item}:${itemText(entry[item])}`).join(',')).join('#');
}

function unpack<T>(packed: string | null, Entry: new (values: Partial<T>) => T, items: readonly (string & keyof T)[]) {
  if (packed === null) return null;
  const entries = packed.split('#').filter(Boolean);
  return entries.map((entry) => {
    const texts = Object.fromEntries(entry.split(',').map((item) => item.split(':')));
    const values = items.map((item) => {
      const value = Number.parseFloat(texts[item]);
      if (Number.isNaN(value)) return [item, null];
      return [item, times.includes(item) ? new Date(value) : value];
    });
    return new Entry(Object.fromEntries(values));
  });
}
