import { expect, test, vi } from 'vitest';
import { beginPlace, current, forgetSent, isPlaceLost, placeAt } from '../../../src/client/ssp/report';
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
  report.photos[0] = { jpeg: 'photo' };
  placeAt(report, home!, now() - 500);
  expect(report.fix).toBe(cafe);
  placeAt(report, street!, now());
  placeAt(report, home!, now());
  expect(report.fix).toBe(street);
  placeAt(report, corner!, now());
  expect(report.fix).toBe(corner);

  vi.advanceTimersByTime(130_000);
  beginPlace(report);
  vi.advanceTimersByTime(300_001);
  placeAt(report, home!, now());
  expect([report.fix, isPlaceLost(report)]).toEqual([null, true]);
});

test("the next vehicle's form stays in use when the report before it has been accepted", () => {
  const { report } = current;
  const sent = { photos: [{ jpeg: 'photo' }], plate: '奥A7Z123' };
  const road = { name: '中山路', id: '1', code: 'LD1' };
  Object.assign(report, { photos: [...sent.photos, null, null], plate: '奥A7Z999', road });
  forgetSent(sent);
  expect(current.report).toBe(report);
  expect(report).toMatchObject({ photos: [null, null, null], fix: null, plate: '奥A7Z999', road });
});
