/*
 * Checks how a report gets its place and its photo times. Both depend on the clock, which is fake
 * and moves only when a test moves it; the first test works step by step on the shared current
 * report.
 */
import { expect, test, vi } from 'vitest';
import { beginPlace, current, isPlaceLost, placeAt, type Report, stampPhotos } from '../../../src/client/ssp/report';
import type { Fix } from '../../../src/platform/shell';

vi.useFakeTimers();

test('the place is where the photos were taken, not where the user came from or sends them from', () => {
  const { report } = current;
  const [cafe, street, corner, home] = [30, 30.01, 30.011, 30.1].map((latitude, at) => {
    return { longitude: 114, latitude, accuracy: [10, 500, 20, 5][at] } as Fix;
  });
  const now = () => Date.now();
  placeAt(report, cafe!, now());
  vi.advanceTimersByTime(1000);
  beginPlace(report);
  report.photos[0] = { jpeg: 'photo', millis: 0 };
  // This fix dates from 500 ms before the place was begun, so it is ignored in spite of its
  // accuracy.
  placeAt(report, home!, now() - 500);
  expect(report.fix).toBe(cafe);
  placeAt(report, street!, now());
  // Home is about 10 km from the street, far outside that fix's 500 m, so it is another place. The
  // corner is about 111 m away and more accurate, so it refines the street.
  placeAt(report, home!, now());
  expect(report.fix).toBe(street);
  placeAt(report, corner!, now());
  expect(report.fix).toBe(corner);

  vi.advanceTimersByTime(130_000);
  beginPlace(report);
  vi.advanceTimersByTime(300_001);
  placeAt(report, home!, now());
  expect([report.fix, isPlaceLost(report)]).toEqual([null, true]);

  beginPlace(report);
  placeAt(report, home!, now());
  // With the clock an hour back, a new beginning must still accept fixes.
  vi.setSystemTime(now() - 3_600_000);
  beginPlace(report);
  placeAt(report, street!, now());
  expect(report.fix).toBe(street);
});

test('a photo whose time comes late keeps the moment at which it was taken', () => {
  const photos = [60_000, 500_000, null].map((millis) => millis && { jpeg: 'photo', millis });
  const report = { ...current.report, photos } as Report;
  // At 600,000 the first photo is 540 s old and is dropped, its name being returned. The second is
  // 100 s old, so its time is 10:10:00 less 100 s, which is 10:08:20.
  expect(stampPhotos(report, '2026-03-02 10:10:00', 600_000)).toEqual(['车前全景']);
  expect(report.photos).toEqual([null, { jpeg: 'photo', millis: 500_000, time: '2026-03-02 10:08:20' }, null]);
});
