/*
 * Builds a street scene as one SVG string, laid down from back to front: sky and ground, houses,
 * road, lane lines, other cars, the car in front and the caption. What varies comes from `chance`,
 * fed with the seed and a number for each decision, so no state is kept between calls. `car` draws
 * both the small cars and the near one, scaled by the width it is given.
 */
import { chance } from './city';

interface Scene {
  /** The same number draws the same street. */
  readonly seed: number;
  readonly isNight?: boolean;
  /** What the camera writes over the picture, a line each. */
  readonly lines?: readonly string[];
  /** The plate of the car in front. */
  readonly plate?: string;
  /** What is left of the picture's width; all of it unless said. */
  readonly shape?: string;
}

const [width, height, horizon, vanishing] = [1280, 720, 300, 660];
const widths: Readonly<Record<string, number>> = { square: height, upright: 480 };
const paints = ['#c8ccd2', '#2f3a46', '#f4f5f6', '#8d1f24', '#24507e', '#b9a37e'];

const rect = (x: number, y: number, w: number, h: number, fill: string, rest = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${fill}" ${rest}/>`;
const shape = (points: string, fill: string) => `<polygon points="${points}" fill="${fill}"/>`;
const text = (x: number, y: number, size: number, fill: string, words: string, rest = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" ${rest}>${words}</text>`;

/** A car seen from behind; `size` is its width. */
function car(x: number, y: number, size: number, paint: string, isNight: boolean, plate = '') {
  const part = (share: number) => Math.round(size * share);
  const light = isNight ? '#ff5a4d' : '#b3261e';
  return [
    `<ellipse cx="${x}" cy="${y}" rx="${part(0.54)}" ry="${part(0.05)}" fill="#000" opacity="0.35"/>`,
    rect(x - part(0.42), y - part(0.16), part(0.14), part(0.16), '#15181c'),
    rect(x + part(0.28), y - part(0.16), part(0.14), part(0.16), '#15181c'),
    shape(
      [
        [x - part(0.36), y - part(0.46)],
        [x - part(0.27), y - part(0.74)],
        [x + part(0.27), y - part(0.74)],
        [x + part(0.36), y - part(0.46)],
      ].join(' '),
      paint,
    ),
    shape(
      [
        [x - part(0.3), y - part(0.48)],
        [x - part(0.23), y - part(0.69)],
        [x + part(0.23), y - part(0.69)],
        [x + part(0.3), y - part(0.48)],
      ].join(' '),
      isNight ? '#1b2733' : '#51687c',
    ),
    rect(x - part(0.46), y - part(0.48), part(0.92), part(0.39), paint, `rx="${part(0.07)}"`),
    rect(x - part(0.44), y - part(0.4), part(0.14), part(0.09), light, 'rx="3"'),
    rect(x + part(0.3), y - part(0.4), part(0.14), part(0.09), light, 'rx="3"'),
    plate && rect(x - part(0.24), y - part(0.3), part(0.48), part(0.11), '#1d5fc4', 'rx="3"'),
    plate && text(x, y - part(0.215), part(0.085), '#fff', plate, 'text-anchor="middle" font-weight="700"'),
  ].join('');
}

/** A street as a camera over it sees it. */
export function drawRoad({ seed, isNight = false, lines = [], plate, shape: form = '' }: Scene): string {
  // An unknown form gets the full width. The scene is still drawn 1280 wide and the view cuts out
  // its middle: a square one shows 720, starting at 280.
  const shown = widths[form] ?? width;
  const luck = (nth: number) => chance(seed, nth);
  const [sky, ground, road, wall] = isNight
    ? ['#101b2a', '#1c2833', '#2b3138', '#202d3a']
    : ['#bcd6ea', '#a9b89c', '#6d747b', '#cfd4d8'];
  // Twelve houses, 100 wide and 110 apart, reach from -20 to 1290 and so fill the width.
  const houses = Array.from({ length: 12 }, (_, at) => {
    const [x, tall] = [at * 110 - 20, 70 + Math.round(luck(at) * 150)];
    // Two rows of three: window 4 sits 41 from the left wall and 46 below the roof. The lower row
    // ends 63 below the roof, inside even a house of the least height, 70.
    const windows = Array.from({ length: 6 }, (_, nth) => {
      const isLit = isNight && luck(at * 10 + nth) > 0.45;
      return rect(
        x + 14 + (nth % 3) * 27,
        horizon - tall + 16 + Math.floor(nth / 3) * 30,
        15,
        17,
        isLit ? '#ffd98a' : '#8fa1b0',
      );
    });
    return rect(x, horizon - tall, 100, tall, wall) + windows.join('');
  });
  // The lines are 16 apart near the horizon and 300 at the bottom, which gives the depth: the
  // right one runs from 676 to 960.
  const lanes = [-1, 0, 1].map((lane) => {
    const end = vanishing + lane * 300;
    return `<path d="M${vanishing + lane * 16} ${horizon + 20}L${end} ${height}" stroke="#f2f3f4" stroke-width="7" stroke-dasharray="46 38"/>`;
  });
  const others = [0, 1, 2].map((at) => {
    // Nearness sets place and size together: 0.54 gives a car 135 wide, 243 beside the middle. The
    // step of 0.17 outweighs the random 0.08, so later cars are nearer and rightly cover earlier
    // ones.
    const far = 0.16 + 0.17 * at + 0.08 * luck(40 + at);
    // Cars change sides in turn; an even seed puts the first on the left.
    const side = (at + seed) % 2 ? 1 : -1;
    const paint = paints[Math.floor(luck(50 + at) * paints.length)]!;
    return car(vanishing + side * 450 * far, horizon + 420 * far, 250 * far, paint, isNight);
  });
  // Only a given plate brings this car, painted in one of the first three colours.
  const front = plate ? car(vanishing - 150, 670, 290, paints[Math.floor(luck(60) * 3)]!, isNight, plate) : '';
  const caption = lines.map((line, at) => text(24, 40 + at * 32, 24, '#fff', line));
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="${shown}" height="${height}" viewBox="${(width - shown) / 2} 0 ${shown} ${height}" font-family="sans-serif">`,
    rect(0, 0, width, horizon, sky),
    rect(0, horizon, width, height - horizon, ground),
    ...houses,
    shape(`${vanishing - 40},${horizon} ${vanishing + 40},${horizon} ${width + 60},${height} -60,${height}`, road),
    ...lanes,
    ...others,
    front,
    lines.length ? rect(0, 0, width, 20 + lines.length * 32, '#000', 'opacity="0.62"') : '',
    ...caption,
    '</svg>',
  ].join('');
}
