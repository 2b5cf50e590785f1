import { expect, test, vi } from 'vitest';
import { Report } from '../../../src/client/ssp/report';
import type { Fix } from '../../../src/platform/shell';

vi.useFakeTimers();

test('the place is where the photos were taken, not where the form was opened before or is sent from', () => {
  const report = new Report();
  const [cafe, street, home] = [1, 2, 3].map((latitude) => ({ latitude }) as Fix);
  report.placeAt(cafe!);
  report.beginPlace();
  expect(report.fix).toBe(cafe);
  vi.advanceTimersByTime(130_000);
  report.beginPlace();
  expect(report.fix).toBeNull();

  report.photos[0] = { jpeg: 'photo' };
  report.placeAt(cafe!);
  report.placeAt(street!);
  vi.advanceTimersByTime(130_000);
  report.placeAt(home!);
  expect(report.fix).toBe(street);
});
