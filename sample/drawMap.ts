/*
 * Turns a rectangle of the sample city into one SVG string. The constructor works out the scale
 * and, for both street directions, the stretch of the city grid that the sheet covers; the other
 * methods read these and change nothing. The drawing is stacked from the ground up to the pins,
 * and the zoom decides which layers appear. Shapes start as places in city coordinates, often made
 * from grid positions by `fromGrid`, and become pixels late, in `pixel` and `trace`. Streets pass
 * from `each`, which numbers them, through `pieces`, which cuts them at water and at the edge of
 * the city.
 */
import { MobileConstants_ } from '../src/settings';
import {
  banks,
  blobEdge,
  blobs,
  block,
  bridge,
  chance,
  creekAt,
  creekWidth,
  type Direction,
  districts,
  fromGrid,
  groundAt,
  type Place,
  reach,
  riverAt,
  riverWidth,
  scaleAt,
  streetName,
  toGrid,
} from './city';

/** A part of the map: its upper left corner, and its size in pixels. */
interface Sheet {
  readonly corner: Place;
  readonly width: number;
  readonly height: number;
  readonly zoom: number;
  /** "hybrid" is the map by night, "traffic" its main streets alone. */
  readonly layer?: string | undefined;
}

type Path = readonly Place[];

const colors = {
  land: '#eef3ee',
  town: '#f3f5f7',
  building: '#e7ebef',
  park: '#d9eedd',
  water: '#c3e2f4',
  street: '#ffffff',
  streetEdge: '#d9e0e6',
  main: '#fff1cc',
  mainEdge: '#e8d29c',
  text: '#55626e',
  parkText: '#2f7d55',
  waterText: '#3c7fa6',
};

const cityRadius = reach * block;
const directions = ['across', 'down'] as const;
/**
 * Works on both sides of the centre: -3 % 3 is -0, which also equals 0.
 */
const isMain = (index: number) => index % 3 === 0;

/**
 * The last value may pass `to` by less than a step: 0 to 10 by 4 gives 0, 4, 8, 12. With whole
 * numbers and a step of 1 it ends exactly on `to`, and 3 to 2 gives an empty list.
 */
function steps(from: number, to: number, step: number): number[] {
  return Array.from({ length: Math.max(0, Math.ceil((to - from) / step) + 1) }, (_, at) => from + at * step);
}

/** The place `along` a street that runs `aside` of the centre. */
function spot(direction: Direction, along: number, aside: number): Place {
  return direction === 'across' ? fromGrid(along, aside) : fromGrid(aside, along);
}

/** Draws the sample city as SVG, with a pin on each marker. */
export function drawMap(sheet: Sheet, markers: Path = []): string {
  return new MapDrawing(sheet).draw(markers);
}

class MapDrawing {
  private readonly sheet: Sheet;
  private readonly scale: number;
  /** What reaches in from outside has to be drawn too: half a name, the bend of a street. */
  private readonly margin: number;
  /** From where to where the sheet shows each kind of street. */
  private readonly along: Record<Direction, readonly [from: number, to: number]>;

  constructor(sheet: Sheet) {
    this.sheet = sheet;
    this.scale = scaleAt(sheet.zoom);
    // A hundred pixels, turned into city units.
    this.margin = 100 / this.scale;
    const { corner, width, height } = sheet;
    // The grid may lie at an angle to the sheet, so all four corners are converted and the lowest
    // and highest value of each axis count.
    const corners = [0, width].flatMap((x) =>
      [0, height].map((y) => toGrid({ x: corner.x + x / this.scale, y: corner.y + y / this.scale })),
    );
    const range = (ends: number[]) => {
      // Holding both ends inside the city keeps the loops short at low zoom. For a sheet far
      // outside, both ends fall on the same edge.
      const limit = (end: number) => Math.max(-cityRadius, Math.min(cityRadius, end));
      return [limit(Math.min(...ends) - this.margin), limit(Math.max(...ends) + this.margin)] as const;
    };
    this.along = { across: range(corners.map(([u]) => u)), down: range(corners.map(([, v]) => v)) };
  }

  draw(markers: Path): string {
    const { width, height, zoom, layer } = this.sheet;
    const roads = this.roads();
    const thick = (metres: number) => Math.max(1, metres * this.scale);
    // An empty path stays an empty string, so no element is written for it.
    const stroke = (path: string, color: string, size: number) =>
      path && `<path d="${path}" stroke="${color}" stroke-width="${size.toFixed(1)}"/>`;
    const filter = layer === 'hybrid' ? 'invert(0.88) hue-rotate(180deg)' : 'none';
    const start = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" style="filter: ${filter}"
  viewBox="0 0 ${width} ${height}" font-family="system-ui,'Noto Sans CJK SC',sans-serif">`;
    // This layer has no ground, names or pins, so it can lie over another picture. It also skips
    // the zoom limits of `roads`.
    if (layer === 'traffic')
      return `${start}<g fill="none">${stroke(this.streets(true), '#2fb872', thick(8))}</g></svg>`;
    // All street edges come before all street fillings. Drawn street by street, the edge of one
    // would cut across the filling of another at each crossing. An edge is 1.6 pixels wider in
    // all, so 0.8 shows on either side.
    return `${start}
<rect width="100%" height="100%" fill="${colors.land}"/>
${this.ground()}
${zoom >= 16 ? this.buildings() : ''}
<g fill="none" stroke-linejoin="round" stroke-linecap="round">
${roads.map(({ path, metres, edge }) => stroke(path, edge, thick(metres) + 1.6)).join('\n')}
${roads.map(({ path, metres, color }) => stroke(path, color, thick(metres))).join('\n')}
</g>
<g stroke="#fff" stroke-width="3" stroke-linejoin="round" paint-order="stroke">
${this.names()}
</g>
${markers.map((place) => this.pin(place)).join('')}
</svg>`;
  }

  private pixel({ x, y }: Place): [x: number, y: number] {
    return [(x - this.sheet.corner.x) * this.scale, (y - this.sheet.corner.y) * this.scale];
  }

  /**
   * An empty path would give a bare "M". The creek and the bank roads are therefore checked for
   * length first, and `pieces` drops what has fewer than two places.
   */
  private trace(path: Path): string {
    return `M${path.map((place) => this.pixel(place).map((at) => at.toFixed(1))).join('L')}`;
  }

  private ground(): string {
    const { corner, width, height } = this.sheet;
    const area = (path: Path, color: string) => `<path d="${this.trace(path)}Z" fill="${color}"/>`;
    const around = steps(0, 2 * Math.PI, Math.PI / 30);
    // Walks round a centre in steps of six degrees; `edge` gives the distance from it at each
    // angle, so an outline needn't be a circle.
    const round = (x: number, y: number, edge: (angle: number) => number) =>
      around.map((angle) => ({ x: x + edge(angle) * Math.cos(angle), y: y + edge(angle) * Math.sin(angle) }));
    // Water is sampled every 100 units, or every 8 pixels if that is longer: at a scale of 0.01
    // this makes 800 units, which spares points nobody could see.
    const bend = Math.max(100, 8 / this.scale);
    const ys = steps(corner.y - 2 * bend, corner.y + height / this.scale + bend, bend);
    const xs = steps(corner.x - 2 * bend, corner.x + width / this.scale + bend, bend);
    // Goes along one bank and back along the other. Without `reverse` the outline would cross
    // itself instead of enclosing the water.
    const band = (side: (width: number) => Place[]) => area([...side(-0.5), ...side(0.5).reverse()], colors.water);
    // The creek is kept only left of the river's middle line, so it ends inside the river. On a
    // sheet wholly to the right nothing remains.
    const creek = xs.filter((x) => x < riverAt(creekAt(x)));
    return [
      area(
        round(0, 0, (angle) => cityRadius * (1 + 0.05 * Math.sin(3 * angle))),
        colors.town,
      ),
      ...blobs.map((blob) =>
        area(
          round(blob.x, blob.y, (angle) => blobEdge(blob, angle)),
          blob.isWater ? colors.water : colors.park,
        ),
      ),
      band((side) => ys.map((y) => ({ x: riverAt(y) + side * riverWidth, y }))),
      creek.length ? band((side) => creek.map((x) => ({ x, y: creekAt(x) + side * creekWidth }))) : '',
    ].join('\n');
  }

  /** Three by three lots in a block, each with a house or two. */
  private buildings(): string {
    const lot = block / 3;
    const [fromU, toU] = this.along.across;
    const [fromV, toV] = this.along.down;
    // Lots are numbered from the city's centre, not from the sheet. A house cut by the edge of one
    // tile is thus the same house on the next.
    const houses = steps(Math.floor(fromU / lot), toU / lot, 1).flatMap((column) =>
      steps(Math.floor(fromV / lot), toV / lot, 1).flatMap((row) => {
        // Pairs of left and right walls, as shares of the lot. Four numbers make two houses with a
        // gap from 0.46 to 0.54.
        const parts = chance(column, row) < 0.4 ? [0.16, 0.84] : [0.16, 0.46, 0.54, 0.84];
        const deep = 0.5 + 0.34 * chance(column, row, 7);
        return Array.from({ length: parts.length / 2 }, (_, at) => {
          const [left, right] = [parts[2 * at]!, parts[2 * at + 1]!];
          return [
            [left, 0.16],
            [right, 0.16],
            [right, deep],
            [left, deep],
          ].map(([x, y]) => fromGrid((column + x!) * lot, (row + y!) * lot));
        });
      }),
    );
    // One corner in water, a park or anything else that isn't open ground drops the whole house.
    const path = houses
      .filter((house) => house.every((place) => groundAt(place) === 'open'))
      .map((house) => `${this.trace(house)}Z`);
    return `<path d="${path.join('')}" fill="${colors.building}"/>`;
  }

  /** From below: lanes, streets, main streets. */
  private roads() {
    const { zoom } = this.sheet;
    const white = { color: colors.street, edge: colors.streetEdge };
    const yellow = { color: colors.main, edge: colors.mainEdge };
    // Zoom 15, for example, gives streets and main streets without lanes. The empty lists for
    // kinds left out vanish in `flat`.
    return [
      zoom >= 16 ? { ...white, metres: 7, path: this.lanes() } : [],
      zoom >= 14 ? { ...white, metres: 13, path: this.streets(false) } : [],
      zoom >= 11 ? { ...yellow, metres: 20, path: this.streets(true) + this.bankRoads() } : [],
    ].flat();
  }

  private streets(main: boolean): string {
    return this.each(block, (direction, index) => {
      // `streets` is called once for each kind, and a street belongs to exactly one of the two
      // calls.
      if (isMain(index) !== main) return [];
      return this.pieces(direction, index * block, (place) => {
        const ground = groundAt(place);
        // Of the streets that run across, every second main one bridges the river; the others
        // break off there. The creek stops the smaller streets alone.
        if (ground === 'river') return direction === 'across' && index % 6 === 0;
        return ground === 'open' || (ground === 'creek' && main);
      });
    });
  }

  private lanes(): string {
    const lot = block / 3;
    return this.each(lot, (direction, index) => {
      // Every third lot line is already a street.
      if (index % 3 === 0) return [];
      // The draw depends on the lane and the whole block, so a lane is there or missing for a
      // block at a time. The 0.01 keeps a place at a block's start, which rounding may put at
      // 2.9999 blocks, in block 3.
      return this.pieces(
        direction,
        index * lot,
        (place, along) => groundAt(place) === 'open' && chance(index, Math.floor(along / block + 0.01)) < 0.7,
      );
    });
  }

  private bankRoads(): string {
    const { corner, height } = this.sheet;
    const ys = steps(corner.y - this.margin, corner.y + height / this.scale + this.margin, 100);
    const inTown = ys.filter((y) => Math.abs(y) < cityRadius);
    return inTown.length ? banks.map(({ at }) => this.trace(inTown.map((y) => ({ x: at(y), y })))).join('') : '';
  }

  private each(gap: number, path: (direction: Direction, index: number) => Path[]): string {
    return directions
      .flatMap((direction) => {
        // Streets that run across lie side by side down the map, so their numbers come from the
        // other direction's range. With a gap of 100, a range from 250 to 620 gives streets 3 to
        // 6.
        const [from, to] = this.along[direction === 'across' ? 'down' : 'across'];
        return steps(Math.ceil(from / gap), Math.floor(to / gap), 1).flatMap((index) => path(direction, index));
      })
      .map((piece) => this.trace(piece))
      .join('');
  }

  /** The pieces of a street that lie on the sheet and where it may go. */
  private pieces(direction: Direction, aside: number, mayPass: (place: Place, along: number) => boolean): Path[] {
    // Half the length of the street inside the city circle: with a radius of 5 and a street 3
    // aside, 4. Beyond the circle it is 0.
    const end = Math.sqrt(Math.max(0, cityRadius ** 2 - aside ** 2));
    const [from, to] = this.along[direction];
    const step = block / (this.sheet.zoom < 14 ? 2 : 6);
    const found: Place[][] = [[]];
    // Starting on a multiple of the step makes neighbouring sheets test the same places, so a
    // street breaks off at the same point on both.
    for (const along of steps(Math.floor(Math.max(from, -end) / step) * step, Math.min(to, end), step)) {
      const place = spot(direction, along, aside);
      // The piece being built stands first in `found`. A forbidden place closes it, and a row of
      // them opens only one new piece.
      if (mayPass(place, along)) found[0]!.push(place);
      else if (found[0]!.length) found.unshift([]);
    }
    return found.filter((piece) => piece.length > 1);
  }

  private names(): string {
    const { zoom } = this.sheet;
    const areas = blobs.map((blob) =>
      this.name(blob.name, blob, blob.isWater ? colors.waterText : colors.parkText, 12),
    );
    // Below zoom 11 the city's name stands alone. Zoom 13 is the one level with both districts and
    // the names of parks, water and bridge.
    if (zoom < 11) return this.name(MobileConstants_.cityName, { x: 0, y: 0 }, colors.text, 14);
    return [
      ...(zoom >= 14 ? directions.flatMap((direction) => this.streetNames(direction)) : []),
      ...(zoom >= 13 ? [...areas, this.name(bridge.name, bridge, colors.text, 12)] : []),
      ...(zoom >= 11 && zoom < 14
        ? districts.map(({ name, ...place }) => this.name(name, place, colors.text, 13))
        : []),
    ].join('');
  }

  /** Each name again and again along its street, in the middle between two crossings. */
  private streetNames(direction: Direction): string[] {
    const gap = this.sheet.zoom === 14 ? 3 * block : block;
    // Aims at a name about every 280 pixels: where a gap takes 100 pixels, each third one gets it.
    // Adding the street's number below shifts the names from street to street, so they don't line
    // up.
    const every = Math.max(1, Math.round(280 / (gap * this.scale)));
    const [from, to] = this.along[direction];
    const [first, last] = this.along[direction === 'across' ? 'down' : 'across'];
    return steps(Math.ceil(first / gap), Math.floor(last / gap), 1).flatMap((number) =>
      steps(Math.floor(from / gap), Math.floor(to / gap), 1)
        .filter((at) => (at + number) % every === 0)
        .map((at) => {
          const middle = spot(direction, (at + 0.5) * gap, number * gap);
          // A second place a little further on gives the street's angle on the map.
          const ahead = spot(direction, (at + 0.6) * gap, number * gap);
          const angle = Math.atan2(ahead.y - middle.y, ahead.x - middle.x);
          const name = streetName(direction, (number * gap) / block);
          return groundAt(middle) === 'open' ? this.name(name, middle, colors.text, 11, angle) : '';
        }),
    );
  }

  /** Letters stand upright one after the other, also in a street that runs down the map. */
  private name(text: string, place: Place, color: string, size: number, angle = 0): string {
    const [x, y] = this.pixel(place);
    // Takes off the nearest quarter turn, so letters never lean more than 45 degrees: a street at
    // 80 degrees has letters at -10.
    const lean = angle - (Math.PI / 2) * Math.round(angle / (Math.PI / 2));
    // A letter turns around the left end of its ground line.
    const [left, up] = [-size / 2, size * 0.37];
    const starts = [...text].map((_, at) => {
      // Centres the row on the place: three letters of size 10 stand at -11.2, 0 and 11.2 along
      // the street.
      const along = (at - (text.length - 1) / 2) * size * 1.12;
      return [
        x + along * Math.cos(angle) + left * Math.cos(lean) - up * Math.sin(lean),
        y + along * Math.sin(angle) + left * Math.sin(lean) + up * Math.cos(lean),
      ] as const;
    });
    // SVG takes one x and one y for each letter from these lists, while the single `rotate` value
    // holds for all of them.
    const list = (axis: 0 | 1) => starts.map((start) => start[axis].toFixed(1)).join(' ');
    const turned = ((lean * 180) / Math.PI).toFixed(1);
    return `<text x="${list(0)}" y="${list(1)}" rotate="${turned}" fill="${color}" font-size="${size}">${text}</text>\n`;
  }

  /**
   * The tip of the pin is the path's origin, so it touches the place; its size is in pixels and
   * doesn't follow the zoom.
   */
  private pin(place: Place): string {
    const [x, y] = this.pixel(place);
    return `<path transform="translate(${x.toFixed(1)} ${y.toFixed(1)})" fill="#008ad7" stroke="#fff" stroke-width="2"
  d="M0 0C-6 -10 -15 -17 -15 -27a15 15 0 0 1 30 0C15 -17 6 -10 0 0zM-5 -27a5 5 0 1 0 10 0a5 5 0 1 0 -10 0z"/>`;
  }
}
