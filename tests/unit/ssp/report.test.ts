import { expect, test, vi } from 'vitest';
import { beginPlace, current, forgetSent, placeAt } from '../../../src/client/ssp/report';
import type { Fix } from '../../../src/platform/shell';

vi.useFakeTimers();

test('the place is where the photos were taken, not where the form was opened before or is sent from', () => {
  const { report } = current;
  const [cafe, street, corner, home] = [30, 30.01, 30.011, 30.1].map((latitude, at) => {
    return { longitude: 114, latitude, accuracy: [10, 500, 20, 5][at] } as Fix;
  });
  placeAt(report, cafe!);
  beginPlace(report);
  expect(report.fix).toBe(cafe);

  report.photos[0] = { jpeg: 'photo' };
  placeAt(report, street!, true);
  placeAt(report, home!);
  expect(report.fix).toBe(street);
  placeAt(report, corner!);
  expect(report.fix).toBe(corner);
  vi.advanceTimersByTime(130_000);
  beginPlace(report);
  expect(report.fix).toBeNull();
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
