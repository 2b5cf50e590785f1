/*
 * Checks how touched circles, numbered 0 to 8 in three rows, become a stroke, and when a finger
 * hits one.
 */
import { expect, test } from 'vitest';
import { addPoint, circleAt } from '../../../src/client/user/gesture/patternStroke';

test.each([
  ['02', '012'],
  ['20', '210'],
  ['28', '258'],
  ['60', '630'],
  ['17', '147'],
  ['26', '246'],
  ['80', '840'],
  // The circle between is taken already.
  ['102', '102'],
  ['3417', '3417'],
  // Not on one line, or side by side.
  ['05', '05'],
  ['46', '46'],
  ['010', '01'],
])('a finger over %s draws %s', (touched, stroke) => {
  // Points are added one at a time: 2 after 0 first brings in the 1 between them.
  expect([...touched].reduce<readonly string[]>(addPoint, []).join('')).toBe(stroke);
});

test('a finger hits a circle less than 30 pixels from its middle, each way', () => {
  const corners = [0, 99].map((left) => ({ left: left + 10, top: 100 }));
  // The middles lie 31 pixels from the corners, at 41 and 140, so 70 hits and 71 misses.
  const hits = [41, 70, 71, 111, 140].map((x) => circleAt(corners, x, 131));
  expect(hits).toEqual(['0', '0', undefined, '1', '1']);
  expect([102, 101, 161].map((y) => circleAt(corners, 41, y))).toEqual(['0', undefined, undefined]);
});
