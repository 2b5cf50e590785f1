/*
 * Checks the order in which recorded drives are listed: by start, else by end, else by the first
 * fix, using the first of these that both drives have, with the later one in front.
 */
import { expect, it } from 'vitest';
import { ComparatorTimer } from '../../../src/client/location/drives/ComparatorTimer';
import { MyRoadLineInfo } from '../../../src/shared/model/cb/MyRoadLineInfo';
import { LinePoint } from '../../../src/shared/model/LinePoint';

const at = (time: string) => new Date(`2015-03-08T${time}`);
const line = (startTime: string | null, endTime: string | null, fix?: string) =>
  new MyRoadLineInfo({
    startTime: startTime ? at(startTime) : null,
    endTime: endTime ? at(endTime) : null,
    linePoints: fix ? [new LinePoint({ timestamp: at(fix) })] : [],
  });

it.each([
  ['the later start first', line('08:00', '09:00'), line('08:01', '08:30'), 1],
  ['equal within a minute', line('08:00:05', null), line('08:00:55', null), 0],
  ['by the end when one start is missing', line('08:00', '09:00'), line(null, '08:30'), -1],
  ['by the first fix when nothing else is common', line('08:00', null, '08:00'), line(null, '09:00', '08:10'), 1],
  ['equal when nothing is common', line('08:00', null), line(null, '09:00'), 0],
])('%s', (_, a, b, sign) => {
  // A positive sign puts b before a. Just the sign is compared, as the size of the result carries
  // no promise.
  expect(Math.sign(ComparatorTimer.compare(a, b))).toBe(sign);
});
