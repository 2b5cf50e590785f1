import { date, int, list, nullableInt, record, text } from '../rpc/record';
import { MapPoint } from './cb/MapPoint';

/** The road conditions of one area at one time. */
export class AllRoadInfo extends record('com.kavru.mobile.shared.model.AllRoadInfo/4047745761', {
  city: text,
  /** Minutes after which to ask again; 0 keeps the interval as it is. */
  clientRoadLineTime: int,
  district: text,
  events: list(() => RoadEventInfo),
  /** When it was received, set by the app. */
  lastModified: date,
  linecount: int,
  province: text,
  roadlineinfos: list(() => RoadLineInfo),
}) {}

/** One road: its shape, speeds and directions come as texts that are made for drawing. */
export class RoadLineInfo extends record('com.kavru.mobile.shared.model.AllRoadInfo$RoadLineInfo/2793862066', {
  arrow: text,
  center: () => MapPoint,
  city: text,
  district: text,
  lastModified: date,
  linename: text,
  province: text,
  roadLinePart: text,
  speed: text,
  type: text,
  updateDate: date,
}) {
  /** The line in parts of one colour each. */
  getColouredParts() {
    return entriesOf(this.roadLinePart).flatMap((items) => {
      const points = items
        .slice(0, -1)
        .map(pointOf)
        .filter((point) => point !== null);
      return points.length === items.length - 1 ? [{ points, colour: items[points.length] }] : [];
    });
  }

  /** Speeds in km/h, each at its place and on its colour. */
  getSpeedLabels() {
    return entriesOf(this.speed).flatMap(([place, speed, colour]) => {
      const point = pointOf(place);
      return point ? [{ point, speed, colour }] : [];
    });
  }

  /** Directions of travel in degrees. */
  getArrows() {
    return entriesOf(this.arrow).flatMap(([place, angle]) => {
      const point = pointOf(place);
      const heading = Number.parseFloat(angle);
      return point && Number.isFinite(heading) ? [{ point, heading }] : [];
    });
  }
}

const entriesOf = (drawing: string | null) => (drawing ? drawing.split('~').map((entry) => entry.split(',')) : []);
const pointOf = (place: string) => MapPoint.parse(place, '|');

/** Something that happens on a road: works, an accident, a jam. */
export class RoadEventInfo extends record(
  'com.kavru.mobile.shared.model.AllRoadInfo$EventPointReleaseInfo/2192345074',
  {
    district: text,
    endTime: date,
    eventContent: text,
    eventId: text,
    /** The name of the place. */
    eventName: text,
    picBaseUrl: text,
    picids: list(text),
    /** "114.3,30.6", longitude first; empty for an event without a place. */
    point: text,
    startTime: date,
    type: nullableInt,
  },
) {
  getMapPoint() {
    return this.point ? MapPoint.parse(this.point, ',') : null;
  }
}
