/*
 * Feeds rows of counts and violation records to the analysing functions and compares the bars,
 * costs, guides and shortened explanations that come back.
 */
import { expect, test, vi } from 'vitest';
import { lastWeekBars } from '../../../src/client/analyse/barGraphPanel';
import { costOf, guideOf, shortExplanation } from '../../../src/client/analyse/texts';
import { WfxwDetailInfo } from '../../../src/shared/model/WfxwDetailInfo';

vi.mock('lit-html', () => ({}));

/**
 * A Sunday still belongs to the week that began on Monday 03-02, so last week runs from 02-23 to
 * 03-01.
 */
const sunday = new Date('2015-03-08T23:30:00+08:00');

// Heights are scaled so that the highest count gets 140: beside 12, a count of 3 gets 3 / 12 * 140
// = 35. In the last case the 10 of 03-02 has no bar of its own, yet it halves the 5 to 70.
test.each<[string, Record<string, string>, string]>([
  [
    'the highest is 140',
    { '02-23': '3', '02-24': '0', '02-25': '6', '03-01': '12' },
    '3:35 0:0 6:70 0:0 0:0 0:0 12:140',
  ],
  ['all are 0', { '02-23': '0', '02-24': '' }, '0:0 0:0 0:0 0:0 0:0 0:0 0:0'],
  ['another week sets the scale too', { '03-02': '10', '02-23': '5' }, '5:70 0:0 0:0 0:0 0:0 0:0 0:0'],
])('bars of last week: %s', (_, days, expected) => {
  const rows = Object.entries(days).map(([dates, counts]) => new Map(Object.entries({ dates, counts })));
  const bars = lastWeekBars(rows, sunday);
  expect(bars.map(({ day }) => day).join(' ')).toBe('23 24 25 26 27 28 01');
  expect(bars.map(({ count, height }) => `${count}:${height}`).join(' ')).toBe(expected);
});

test.each([
  [' 2 ', '200', '11', '扣11分,罚款200元', '简易处理程序'],
  ['5', '0', '12', '罚款0元', '一般处理程序'],
  ['1', '200.5', '0', '罚款200.5元', '一般处理程序'],
  ['2', '待定', '3', '扣3分,罚款待定元', '简易处理程序'],
])('kind %j with a fine of %s and %s points reads %s and takes %s', (recordKind, fine, points, cost, guide) => {
  const violation = new WfxwDetailInfo({ recordKind, fine, points });
  expect([costOf(violation), guideOf(violation)[0]]).toEqual([cost, guide]);
});

test('an explanation is cut from 56 characters on, line feeds not counted', () => {
  expect(shortExplanation(`\n${'法'.repeat(55)}`)).toBe('法'.repeat(55));
  expect(shortExplanation('法'.repeat(56))).toBe(`${'法'.repeat(56)}...`);
});
