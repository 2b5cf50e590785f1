import { fromGps, type Point, toGps } from '../src/platform/map/datum';
import { MobileConstants_ } from '../src/settings';

/**
 * The sample city: a warped grid of streets on both banks of a river. Everything is computed from
 * a place in metres, x to the east and y to the south of the city's centre, so that no map data is
 * needed and every tile, address and position agrees with the others.
 */
export interface Place {
  readonly x: number;
  readonly y: number;
}

/** Metres between two streets that have names; every third of them is a main street. */
export const block = 420;
/** So many blocks the city reaches from its centre. */
export const reach = 22;

const center = toGps({ lng: Number(MobileConstants_.centerLng), lat: Number(MobileConstants_.centerLat) });
const metresRound = 40_075_017 * Math.cos((center.lat * Math.PI) / 180);

/** Mercator: 0 to 1 from the map's upper left corner. */
const across = (lng: number) => lng / 360 + 0.5;
const down = (lat: number) => 0.5 - Math.asinh(Math.tan((lat * Math.PI) / 180)) / (2 * Math.PI);

/** How many pixels a metre has. */
export const scaleAt = (zoom: number) => (256 * 2 ** zoom) / metresRound;

/** The place at a pixel of the whole world's map. */
export const placeAtPixel = (x: number, y: number, zoom: number): Place => ({
  x: (x / (256 * 2 ** zoom) - across(center.lng)) * metresRound,
  y: (y / (256 * 2 ** zoom) - down(center.lat)) * metresRound,
});

export function placeOf(point: Point): Place {
  const { lng, lat } = toGps(point);
  return { x: (across(lng) - across(center.lng)) * metresRound, y: (down(lat) - down(center.lat)) * metresRound };
}

export function pointOf({ x, y }: Place): Point {
  const lng = (x / metresRound + across(center.lng) - 0.5) * 360;
  const lat = (Math.atan(Math.sinh((0.5 - y / metresRound - down(center.lat)) * 2 * Math.PI)) * 180) / Math.PI;
  return fromGps({ lng, lat });
}

const turn = (-11 * Math.PI) / 180;

/** From the straight grid (metres along the streets) to the place. */
export function fromGrid(u: number, v: number): Place {
  const x = u + 170 * Math.sin(v / 1700);
  const y = v + 150 * Math.sin(u / 2100 + 1);
  return { x: x * Math.cos(turn) - y * Math.sin(turn), y: x * Math.sin(turn) + y * Math.cos(turn) };
}

export function toGrid({ x, y }: Place): [u: number, v: number] {
  const straightX = x * Math.cos(turn) + y * Math.sin(turn);
  const straightY = y * Math.cos(turn) - x * Math.sin(turn);
  let [u, v] = [straightX, straightY];
  for (let step = 0; step < 6; step++) {
    u = straightX - 170 * Math.sin(v / 1700);
    v = straightY - 150 * Math.sin(u / 2100 + 1);
  }
  return [u, v];
}

/** The same number between 0 and 1 for the same things, so that neighbouring tiles agree. */
export function chance(...things: number[]): number {
  const mixed = 43758.5453 * Math.sin(things.reduce((sum, thing) => sum * 1.731 + thing * 12.9898, 0.5));
  return mixed - Math.floor(mixed);
}

export const riverWidth = 820;
export const riverAt = (y: number) => 2100 + 700 * Math.sin(y / 3800) + 220 * Math.sin(y / 1500 + 2);
export const creekWidth = 130;
export const creekAt = (x: number) => 3150 + 320 * Math.sin(x / 1900);

interface Blob extends Place {
  readonly name: string;
  readonly size: number;
  readonly isWater?: boolean;
}

export const blobs: readonly Blob[] = [
  { name: '北湖', x: -3300, y: -4300, size: 900, isWater: true },
  { name: '南湖', x: -2500, y: 5700, size: 1050, isWater: true },
  { name: '青石湖', x: -6100, y: -1700, size: 480, isWater: true },
  { name: '东山', x: 7300, y: -1900, size: 1300 },
  { name: '西山', x: -7600, y: 1700, size: 1250 },
  { name: '人民公园', x: -760, y: -620, size: 250 },
  { name: '古渡公园', x: 460, y: -2700, size: 260 },
  { name: '柳林公园', x: 4600, y: 3700, size: 420 },
  { name: '云台公园', x: -4300, y: 2300, size: 330 },
];

export const blobEdge = ({ size, x }: Blob, angle: number) =>
  size * (1 + 0.16 * Math.sin(2 * angle + x) + 0.08 * Math.sin(3 * angle));

const isIn = (blob: Blob, { x, y }: Place) =>
  Math.hypot(x - blob.x, y - blob.y) < blobEdge(blob, Math.atan2(y - blob.y, x - blob.x));

/** Roads follow the river on both banks. */
export const banks = [
  { name: '沿江路', at: (y: number) => riverAt(y) - riverWidth / 2 - 60 },
  { name: '滨河路', at: (y: number) => riverAt(y) + riverWidth / 2 + 60 },
];

export function groundAt(place: Place): 'river' | 'creek' | 'area' | 'open' {
  if (place.x > banks[0]!.at(place.y) && place.x < banks[1]!.at(place.y)) return 'river';
  if (place.x < riverAt(place.y) && Math.abs(place.y - creekAt(place.x)) < creekWidth / 2 + 20) return 'creek';
  return blobs.some((blob) => isIn(blob, place)) ? 'area' : 'open';
}

export type Direction = 'across' | 'down';

/** The streets whose names everybody knows; the others get one from the two rows below. */
const knownStreets: Record<Direction, Readonly<Record<number, string>>> = {
  across: { '-6': '新华大道', '-3': '建设大道', 0: '中山路', 1: '解放路', 3: '和平大道', 6: '南湖大道' },
  down: { '-6': '西山大道', '-3': '长滩大道', '-1': '青年路', 0: '人民路', 3: '滨江大道', 9: '东山大道' },
};
const firsts = '青云白金长新永安德文明春';
const seconds = '石湖山林桥塘港泉松杨台沙';

/** The name of the nth street from the centre. */
export function streetName(direction: Direction, index: number): string {
  const known = knownStreets[direction][index];
  if (known) return known;
  const number = (index + reach) * 2 + (direction === 'down' ? 1 : 0);
  const first = firsts[number % 12]!;
  const second = seconds[(number * 5 + Math.floor(number / 12)) % 12]!;
  return first + second + (index % 3 ? (direction === 'down' ? '街' : '路') : '大道');
}

const lines = Array.from({ length: 2 * reach + 1 }, (_, at) => at - reach);
export const streets = (['across', 'down'] as const).flatMap((direction) =>
  lines.map((index) => ({ direction, index, name: streetName(direction, index) })),
);

/** In the order in which the settings name them. */
const districtPlaces = [
  [-1300, -300],
  [4300, 600],
  [600, 3900],
  [-3200, -5300],
  [-3300, 6600],
  [8600, -1500],
  [-8300, 300],
  [-5200, -2300],
  [3300, -8200],
  [6300, -5000],
  [-800, -3300],
  [-6200, 3600],
  [-200, 7800],
  [5000, 5200],
  [-8500, 6500],
  [9000, 5500],
  [-7500, -7500],
  [9000, -8500],
] as const;

export const districts = MobileConstants_.districts.split(',').flatMap((name, at) => {
  const [x, y] = districtPlaces[at] ?? [];
  return x === undefined ? [] : [{ name, x, y: y! }];
});

/** Where 中山路 crosses the river. */
export const bridge = { name: '滨江大桥', ...fromGrid(riverAt(0), 0) };

const distance = (a: Place, b: Place) => Math.hypot(a.x - b.x, a.y - b.y);

/** House numbers grow by one every ten metres, away from the centre. */
const metresPerHouse = 10;

export function addressOf(place: Place) {
  if (distance(place, { x: 0, y: 0 }) > 30_000) return null;
  const [u, v] = toGrid(place);
  const [across, down] = [Math.round(v / block), Math.round(u / block)];
  const isAcross = Math.abs(v - across * block) < Math.abs(u - down * block);
  const street = isAcross ? streetName('across', across) : streetName('down', down);
  const streetNumber = `${Math.round(Math.abs(isAcross ? u : v) / metresPerHouse) + 1}号`;
  const nearest = districts.reduce((best, each) => (distance(each, place) < distance(best, place) ? each : best));
  const { provinceName: province, cityName: city } = MobileConstants_;
  const addressComponents = { province, city, district: nearest.name, street, streetNumber };
  return { address: Object.values(addressComponents).join(''), addressComponents };
}

/** A house whose number falls on the river stands on the far bank. */
function house(u: number, v: number): Place {
  const place = fromGrid(u, v);
  return groundAt(place) === 'river' ? house(u + 100, v) : place;
}

/** Finds a crossing, a house, a street, a park or lake, a district or the city itself, whatever is named most exactly. */
export function findPlace(address: string): Place | null {
  const named = streets.filter(({ name }) => address.includes(name));
  const across = named.find(({ direction }) => direction === 'across');
  const down = named.find(({ direction }) => direction === 'down');
  const along = (Number(/(\d+) *号/.exec(address)?.[1] ?? 9) - 1) * metresPerHouse;
  if (across) return down ? fromGrid(down.index * block, across.index * block) : house(along, across.index * block);
  if (down) return fromGrid(down.index * block, along);
  const bank = banks.find(({ name }) => address.includes(name));
  if (bank) return { x: bank.at(along), y: along };
  const area = [bridge, ...districts, ...blobs].find(({ name }) => address.includes(name));
  if (area) return area;
  if (address === MobileConstants_.cityName) return { x: 0, y: 0 };
  // Whoever writes sample data may name any street: it lies where its name happens to fall.
  if (!/[路街道桥口村站场]/.test(address)) return null;
  const codes = [...address].map((letter) => letter.charCodeAt(0));
  return fromGrid((chance(...codes) - 0.5) * 6000, (chance(...codes, 1) - 0.5) * 6000);
}
