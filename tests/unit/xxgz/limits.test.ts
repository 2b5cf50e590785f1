/*
 * Checks how JSON strings keyed by number or name become the passages, crossings and road works
 * put before the reader. Small helpers wrap plain objects into the string arrays that the readers
 * take, and the results are compared as finished Chinese text. The last test freezes the clock.
 */
import { expect, test, vi } from 'vitest';
import { readCrossings } from '../../../src/client/xxgz/crossings';
import { readPassage } from '../../../src/client/xxgz/passage';
import { detailsOf, districtOf, hoursOf, isNew, periodOf, readRoadWorks } from '../../../src/client/xxgz/roadWorks';

const table = (entries: object) => JSON.stringify(entries);
/**
 * Road works sit in the third string, and key 0 comes out first.
 */
const work = (fields: object) => readRoadWorks(['', '', table({ 0: fields })])[0];

test('a passage is read without the "null"s and line breaks that the city leaves in it', () => {
  const passages = table({
    1: {
      permits: ['甲路', '乙路'],
      prohibits: '甲桥$7:00<br/>-9:00,乙桥$null,$全天',
      detouradvice: 'null,走丙路,走丁路',
    },
    2: table({ permits: 'null', prohibits: null }),
  });
  expect(readPassage([passages], '1')).toEqual({
    permits: '甲路、乙路',
    prohibits: [
      { road: '甲桥', rule: '7:00-9:00' },
      { road: '乙桥', rule: '' },
      { road: '', rule: '全天' },
    ],
    detours: ['走丙路', '走丁路'],
  });
  // Entry 2 is JSON inside JSON, so it takes a second parse.
  expect(readPassage([passages], '2')).toEqual({ permits: '', prohibits: [], detours: [] });
  expect(readPassage([passages], '3')).toBeUndefined();
});

// "Last" is not the order of the keys: in the third row 和平大桥 comes first, yet its 1 outweighs the
// 2 of 滨江大桥.
test.each([
  [{}, '无须限行'],
  [{ 滨江大桥: '1、3$全天', 南湖隧道: '2、4' }, '双号限行'],
  [{ 和平大桥: '1', 滨江大桥: '2', 南湖隧道: '' }, '单号限行'],
  [{ 别处大桥: '1' }, undefined],
])('the last crossing with digits names the day: %o', (crossings, rule) => {
  expect(readCrossings(['', table(crossings)], '2015-03-05')?.label).toBe(rule && `今天是05号,${rule}`);
});

test('road works end at the first missing number', () => {
  // Key 2 is missing, so the work under 3 is dropped.
  const works = readRoadWorks(['', '', table({ 1: { area: '江右区' }, 0: { area: 'Vessa市市中区' }, 3: {} })]);
  expect(works.map(districtOf)).toEqual(['市中区', '江右区']);
});

test('a notice says only what it has', () => {
  const dates = { startdate: '2015-03-01', starttime: '08:00' };
  const whole = work({
    ...dates,
    enddate: '2015-04-01',
    endtime: '06:00',
    startpos: '甲',
    endpos: '乙',
    jeeves: '5',
    limitdesc: '封闭;绕\n行。慢行',
  });
  // 06:00 is earlier than 08:00, hence 次日.
  expect([periodOf(whole), hoursOf(whole)]).toEqual(['2015-03-01至2015-04-01', '08:00-次日06:00']);
  expect(detailsOf(whole)).toEqual([
    ['路段', '甲至乙'],
    ['占道', '半幅封闭'],
    ['管制', '封闭；\n绕行。\n慢行'],
  ]);
  const bare = work({ ...dates, enddate: 'null', endtime: '18:00', startpos: '甲', endpos: ' ', jeeves: 'null' });
  expect([periodOf(bare), hoursOf(bare), detailsOf(bare)]).toEqual(['2015-03-01起', '08:00-18:00', [['路段', '甲']]]);
});

test('road works are new for less than a week', () => {
  vi.useFakeTimers({ now: new Date('2015-03-08T00:00:00+08:00') });
  // Seven full days is already too old, six is not; a future start counts as new, an empty one
  // does not.
  const marks = ['2015-03-01', '2015-03-02', '2015-04-01', ''].map((startdate) => isNew(work({ startdate })));
  // Restored before the assertion, so a failure cannot leave the clock frozen.
  vi.useRealTimers();
  expect(marks).toEqual([false, true, true, false]);
});
