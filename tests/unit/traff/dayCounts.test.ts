/*
 * Checks two counts of days against a given present moment: until a licence's points start anew,
 * and until or since an inspection's due date.
 */
import { expect, test } from 'vitest';
import { daysToClearing, inspectionDays } from '../../../src/client/traff/dayCounts';

/**
 * The fixed offset keeps the results independent of the time zone of the machine.
 */
const at = (time: string) => new Date(`${time}+08:00`);

test.each([
  ['2010-05-20 00:00:00', '2015-03-08T00:00', 73],
  ['2010-05-20', '2015-05-20T00:00', 0],
  ['2016-05-20', '2015-05-20T00:00', 366],
  ['2019-03-10', '2024-03-01T12:00', 9],
  ['2019-03-10', '2024-03-10T12:00', 0],
  ['1960-03-10', '2024-03-01T12:00', 9],
  ['2020-02-29', '2024-02-28T00:00', 2],
  ['unknown', '2024-02-28T00:00', null],
  [null, '2024-02-28T00:00', null],
])('the points of a licence from %s start anew, seen at %s, in %s days', (start, now, days) => {
  // From 8 March to 20 May are 23 + 30 + 20 = 73 days. A start on 29 February counts to 1 March.
  expect(daysToClearing(start, at(now))).toBe(days);
});

test.each([
  ['2024-03-20 15:00:00', { days: 11, isOverdue: false }],
  ['2024-03-10 09:00:00.0', { days: 1, isOverdue: false }],
  ['2024-03-08 11:00:00', { days: 2, isOverdue: true }],
  ['', null],
])('an inspection that is due at %s counts %o', (due, count) => {
  // Today counts as a day, so 10 to 20 March gives 11, and the due day itself isn't overdue even
  // after its hour.
  expect(inspectionDays(due, at('2024-03-10T12:00'))).toEqual(count);
});
