/*
 * Converts known GPS positions to map positions and back. The forward way must agree to six
 * decimals; the way back is held tighter, to eight, so that a round trip doesn't shift a point.
 */
import { expect, it } from 'vitest';
import { fromGps, toGps } from '../../../src/platform/map/datum';

it.each([
  [116.4, 39.9, 116.412628, 39.907734],
  [114.3, 30.6, 114.312024, 30.603254],
  [87.6, 43.8, 87.60921, 43.807473],
  [109.5, 18.25, 109.51068, 18.254012],
])('a GPS position at %d, %d lies on the map at %d, %d', (gpsLng, gpsLat, lng, lat) => {
  const point = fromGps({ lng: gpsLng, lat: gpsLat });
  expect(point.lng).toBeCloseTo(lng, 6);
  expect(point.lat).toBeCloseTo(lat, 6);
  const back = toGps(point);
  expect(back.lng).toBeCloseTo(gpsLng, 8);
  expect(back.lat).toBeCloseTo(gpsLat, 8);
});
