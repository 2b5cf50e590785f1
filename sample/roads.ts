/*
 * Makes up the road life of the sample city: crossings, hot spots, traffic, events and cameras on
 * the street grid of `./city`. Grid places become longitude and latitude through `pointOf`, and
 * `areaOf` gives the district by which traffic and events are picked. Traffic isn't stored:
 * `snapshotOf` works it out on each call from street, block and time slot. Crossings and cameras
 * are built once on loading, while `createEvents` makes new events on each call, for the caller to
 * keep and hand to `snapshotOf`.
 */
import { MobileConstants_ } from '../src/settings';
import { AddressAndDeviceInfoV2 } from '../src/shared/model/AddressAndDeviceInfoV2';
import { AllRoadInfo, RoadEventInfo, RoadLineInfo } from '../src/shared/model/AllRoadInfo';
import { MapPoint } from '../src/shared/model/cb/MapPoint';
import { Address } from '../src/shared/model/map/Address';
import { GeoUtil } from '../src/shared/util/GeoUtil';
import { SpeedUtil } from '../src/shared/util/SpeedUtil';
import {
  addressOf,
  block,
  chance,
  type Direction,
  findPlace,
  fromGrid,
  groundAt,
  type Place,
  placeOf,
  pointOf,
  reach,
  streetName,
  streets,
} from './city';
import { eventRows } from './data/events';
import { pinyinOf } from './data/pinyin';

const { cityName, provinceName } = MobileConstants_;
const minute = 60_000;
/** Speeds change this often; the app asks again after it, too. */
const refreshMinutes = 5;

/**
 * A place without an address gives an `Address` with undefined fields instead of an error, so a
 * caller that needs a district has to check for it, as `areasAt` does.
 */
export function areaOf(place: Place): Address {
  const { city, province, district } = addressOf(place)?.addressComponents ?? {};
  return new Address({ city, province, district });
}

/** Where main streets cross, from the city's centre outwards. */
const crossings = Array.from({ length: 49 }, (_, at) => [(at % 7) - 3, Math.floor(at / 7) - 3])
  .map(([across, down]) => ({
    name: `${streetName('across', across * 3)}与${streetName('down', down * 3)}交叉口`,
    place: fromGrid(down * 3 * block, across * 3 * block),
  }))
  .filter(({ place }) => groundAt(place) === 'open')
  .sort((a, b) => Math.hypot(a.place.x, a.place.y) - Math.hypot(b.place.x, b.place.y));

/** Where something happens most often, with how often it did in the last month. */
export function hotSpots(topic: string): { name: string; count: number }[] {
  // The seed comes from the topic's characters alone, so it is the same on each call for the same
  // topic.
  const seed = [...topic].reduce((sum, letter) => sum + letter.charCodeAt(0), 0);
  const most = 25 + 90 * chance(seed);
  // `crossings` run outwards from the centre, so the nearest ones that pass the draw are kept,
  // nine at most. Counts fall along the list: with `most` at 60, the first gets 60, the fourth 30
  // and the seventh 20.
  return crossings
    .filter((_, at) => chance(seed, at) > 0.55)
    .slice(0, 9)
    .map(({ name }, at) => ({ name, count: Math.ceil(most / (1 + at / 3)) }));
}

/**
 * A bar parts the two numbers because commas already part the fields in `lineOf`.
 */
const textOf = ({ x, y }: Place) => {
  const { lng, lat } = pointOf({ x, y });
  return `${lng.toFixed(6)}|${lat.toFixed(6)}`;
};

/** The traffic on the main streets of one district. */
export function snapshotOf(area: Address, events: readonly RoadEventInfo[]): AllRoadInfo {
  // Counts whole five-minute spans. `lineOf` turns the number back into `updateDate`, which is
  // therefore the start of the span and not the time of the call.
  const slot = Math.floor(Date.now() / (refreshMinutes * minute));
  const lines = (['across', 'down'] as const).flatMap((direction) =>
    mainStreets.map((street) => lineOf(direction, street, area, slot)),
  );
  const { city, district, province } = area;
  return new AllRoadInfo({
    city,
    district,
    province,
    clientRoadLineTime: refreshMinutes,
    roadlineinfos: lines.filter((line) => line.roadLinePart),
    events: events.filter((event) => event.district === district),
  });
}

/**
 * Every third street on both sides of the centre: a `reach` of 10 would give -9, -6, -3, 0, 3, 6
 * and 9.
 */
const mainStreets = Array.from({ length: 2 * Math.floor(reach / 3) + 1 }, (_, at) => (at - Math.floor(reach / 3)) * 3);

function lineOf(direction: Direction, street: number, area: Address, slot: number): RoadLineInfo {
  const parts: string[] = [];
  const speeds: string[] = [];
  const arrows: string[] = [];
  const spot = (along: number) =>
    direction === 'across' ? fromGrid(along * block, street * block) : fromGrid(street * block, along * block);
  // Each step is one block, from `along` to `along + 1`, so the last one starts at `reach - 1`.
  for (let along = -reach; along < reach; along++) {
    const [from, middle, to] = [spot(along), spot(along + 0.5), spot(along + 1)];
    // The middle decides for the whole block, so a block across a border belongs to one district
    // only. A line with no block left has an empty `roadLinePart`, and `snapshotOf` drops it.
    if (groundAt(middle) !== 'open' || areaOf(middle).district !== area.district) continue;
    const speed = 4 + Math.round(40 * chance(street, along, slot));
    const colour = SpeedUtil.getSpeedColor(speed);
    parts.push([textOf(from), textOf(middle), textOf(to), colour].join());
    if (along % 3 === 0) speeds.push([textOf(middle), speed, colour].join());
    const [start, end] = [pointOf(from), pointOf(to)];
    arrows.push([textOf(middle), Math.round(GeoUtil.bearing(start.lng, start.lat, end.lng, end.lat))].join());
  }
  return new RoadLineInfo({
    ...area,
    linename: streetName(direction, street),
    center: new MapPoint(pointOf(spot(0))),
    roadLinePart: parts.join('~'),
    speed: speeds.join('~'),
    arrow: arrows.join('~'),
    updateDate: new Date(slot * refreshMinutes * minute),
  });
}

export const roadNames = [...new Set(streets.map(({ name }) => name))];

export function createEvents(): RoadEventInfo[] {
  return eventRows.map(([{ code }, eventName, eventContent, since, length, pictures], at) => {
    // Each `eventName` has to be a place that `findPlace` knows, as the result is used unchecked.
    const place = findPlace(eventName)!;
    const { lng, lat } = pointOf(place);
    // Times count from the call: with `since` 30 and `length` 120, an event began half an hour ago
    // and ends in an hour and a half.
    const start = Date.now() - since * minute;
    return new RoadEventInfo({
      eventId: `E${3001 + at}`,
      type: code,
      eventName,
      eventContent,
      district: areaOf(place).district,
      point: `${lng},${lat}`,
      startTime: new Date(start),
      endTime: new Date(start + length * minute),
      picBaseUrl: '/road',
      picids: Array.from({ length: pictures }, (_, nth) => `${3001 + at}${nth}`),
    });
  });
}

/** Two or three cameras at every crossing of main streets. */
export const cameras: readonly AddressAndDeviceInfoV2[] = crossings.flatMap(({ name, place }, at) =>
  ['东口', '西口', '北口'].slice(0, 2 + (at % 2)).map((side, nth) => {
    // The cameras of one crossing share its position, `addressid` and `tag`; the side in `title`,
    // `sourcepath` and the end of `ipaddress` tell them apart. Crossing 0 gets two cameras,
    // crossing 1 three.
    const { lng, lat } = pointOf(place);
    const { district } = areaOf(place);
    const tag = name.replace('交叉口', '');
    return new AddressAndDeviceInfoV2({
      address: name,
      addressid: 600 + at,
      title: tag + side,
      tag,
      tagPinYin: pinyinOf(tag),
      district,
      districtPinYin: pinyinOf(district!),
      city: cityName,
      province: provinceName,
      ipaddress: `10.73.${at}.${10 + nth}`,
      sourcepath: String(nth + 1),
      maplongitude: lng,
      maplatitude: lat,
      type: 'video',
    });
  }),
);

/** Whoever is near a place hears of what happens within two kilometres. */
export const isNear = (event: RoadEventInfo, lng: number, lat: number) => {
  // An event without a point is near nobody.
  const point = event.getMapPoint();
  return point !== null && GeoUtil.distance(point.lng, point.lat, lng, lat) < 2000;
};

export const areasAt = (points: readonly MapPoint[]): Address[] => {
  const areas = points.map((point) => areaOf(placeOf(point))).filter(({ district }) => district);
  // The map keeps one area for each text, in the order in which the areas first came up.
  return [...new Map(areas.map((area) => [String(area), area])).values()];
};
