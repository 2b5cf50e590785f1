export interface Point {
  readonly lng: number;
  readonly lat: number;
}

const { PI, abs, atan2, cos, hypot, sin, sqrt } = Math;
const degree = PI / 180;
const equatorRadius = 6378245;
const eccentricity = 0.006693421622965943;

/** Public maps of China are shifted by some hundred metres, a little differently at each place. */
function shift({ lng, lat }: Point): Point {
  const x = lng - 105;
  const y = lat - 35;
  const common = 20 * sin(6 * PI * x) + 20 * sin(2 * PI * x);
  const northWaves = 20 * sin(PI * y) + 40 * sin((PI * y) / 3) + 160 * sin((PI * y) / 12) + 320 * sin((PI * y) / 30);
  const eastWaves = 20 * sin(PI * x) + 40 * sin((PI * x) / 3) + 150 * sin((PI * x) / 12) + 300 * sin((PI * x) / 30);
  const north = -100 + 2 * x + 3 * y + 0.2 * y * y + 0.1 * x * y + 0.2 * sqrt(abs(x)) + ((common + northWaves) * 2) / 3;
  const east = 300 + x + 2 * y + 0.1 * x * x + 0.1 * x * y + 0.1 * sqrt(abs(x)) + ((common + eastWaves) * 2) / 3;

  const flattening = 1 - eccentricity * sin(lat * degree) ** 2;
  const northRadius = (equatorRadius * (1 - eccentricity)) / (flattening * sqrt(flattening));
  const eastRadius = (equatorRadius / sqrt(flattening)) * cos(lat * degree);
  return { lng: lng + east / (eastRadius * degree), lat: lat + north / (northRadius * degree) };
}

/** From a GPS position to the map service's coordinates. */
export function fromGps(position: Point): Point {
  const { lng, lat } = shift(position);
  const ripple = degree * 3000;
  const length = hypot(lng, lat) + 0.00002 * sin(lat * ripple);
  const angle = atan2(lat, lng) + 0.000003 * cos(lng * ripple);
  return { lng: length * cos(angle) + 0.0065, lat: length * sin(angle) + 0.006 };
}

/** The way back has no formula, but the two lie so close that each step leaves a hundredth of the error. */
export function toGps(point: Point): Point {
  let { lng, lat } = point;
  for (let step = 0; step < 4; step++) {
    const there = fromGps({ lng, lat });
    lng += point.lng - there.lng;
    lat += point.lat - there.lat;
  }
  return { lng, lat };
}
