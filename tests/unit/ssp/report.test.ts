import { expect, test, vi } from 'vitest';
import { beginPlace, current, placeAt } from '../../../src/client/ssp/report';
import type { Fix } from '../../../src/platform/shell';

vi.useFakeTimers();

test('the place is where the photos were taken, not where the form was opened before or is sent from', () => {
  const { report } = current;
  const [cafe, street, home] = [1, 2, 3].map((latitude) => ({ latitude }) as Fix);
  placeAt(report, cafe!);
  beginPlace(report);
  expect(report.fix).toBe(cafe);
  vi.advanceTimersByTime(130_000);
  beginPlace(report);
  expect(report.fix).toBeNull();

  report.photos[0] = { jpeg: 'photo' };
  placeAt(report, cafe!);
  placeAt(report, street!);
  vi.advanceTimersByTime(130_000);
  placeAt(report, home!);
  expect(report.fix).toBe(street);
});
