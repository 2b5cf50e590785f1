/*
 * Checks distances in metres and bearings in degrees, clockwise from north, where -1 means that
 * there is no direction. The cases stress rounding, the four quadrants and longitudes beyond 180.
 */
import { expect, it } from 'vitest';
import { GeoUtil } from '../../../src/shared/util/GeoUtil';

/**
 * Metres in a degree of longitude at latitude 30.6, where the circle is shorter by the cosine,
 * about 0.86.
 */
const eastWest = 95712;
const northSouth = 111195;

it.each<[string, [number, number, number, number], number, number]>([
  ['the same point, where rounding leaves the cosine above 1', [110.203, 20.29, 110.203, 20.29], 0, -1],
  ['points too near to be told apart', [114.3, 30.6, 114.3000000001, 30.6000000001], 0, -1],
  ['north', [114.3, 30.6, 114.3, 31.6], northSouth, 0],
  ['east', [114.3, 30.6, 115.3, 30.6], eastWest, 90],
  ['south', [114.3, 30.6, 114.3, 29.6], northSouth, 180],
  ['west, a leg longer than the whole way', [114.3, 30.6, 113.3, 30.601], eastWest, 270],
  ['north-east', [0, 0, 1, 1], 157249, 45],
  ['south-east', [0, 0, 1, -1], 157249, 135],
  ['south-west', [0, 0, -1, -1], 157249, 225],
  ['north-west', [0, 0, -1, 1], 157249, 315],
  ['many times round the earth', [1e20 % 360, 0, 1e20, 0], 0, -1],
  ['across the date line', [179.5, 0, 180.5, 0], northSouth, 90],
])('%s', (_, points, metres, direction) => {
  // The expected values are rounded, hence the tolerances of 5 metres and a tenth of a degree.
  expect(Math.abs(GeoUtil.distance(...points) - metres)).toBeLessThan(5);
  expect(Math.abs(GeoUtil.bearing(...points) - direction)).toBeLessThan(0.1);
});

it('finds no direction from any point to itself, however its cosine is rounded', () => {
  // Rounding differs from one latitude to the next, so a single point would prove little.
  const latitudes = Array.from({ length: 100 }, (_, at) => 30 + at / 100);
  expect(latitudes.filter((lat) => GeoUtil.bearing(114.3, lat, 114.3, lat) !== -1)).toEqual([]);
});
