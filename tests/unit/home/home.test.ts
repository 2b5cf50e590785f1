/*
 * Covers the texts of the home screen that depend on today's date: the days until an inspection or
 * until the licence's points start anew, and the driving restrictions for a plate. Clock and city
 * are fixed before each test, because both decide what is counted and which stored answer is
 * found.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MySession } from '../../../src/client/core/MySession';
import { dayCount } from '../../../src/client/home/dayCount';
import { findLimits, keepLimits, readLimitRecords, readLimitTexts } from '../../../src/client/xxgz/common/limits';
import { CarAndJszInfo } from '../../../src/store/CarAndJszInfo';
import { stubStorage } from '../../support/memoryStorage';

vi.mock('../../../src/client/core/calls', () => ({}));
const { limitText } = await import('../../../src/client/xxgz/common/limitReminder');

const storage = stubStorage();

beforeEach(() => {
  storage.clear();
  vi.useFakeTimers({ now: new Date('2016-05-01T10:00:00+08:00') });
  MySession.setCurrentCity('Vessa市');
});

const inspected = (yxqz: string | null) => ({ yxqz });
// The licence's points start anew on 20 May; its validity began on an odd day, as today's is.
const licence = { jszcclzrq: '2010-05-20 00:00:00', jszyxqs: '2012-06-03' };

// An inspection's own day is counted: 30 July is 90 days away and gives 91, while the points on 20
// May give a plain 19. The points take the place of the inspection at 91 days, but not at 92, nor
// when the validity began on an even day.
test.each<[values: Partial<CarAndJszInfo>, days: number | null, label: string]>([
  [inspected('2016-05-01 20:00:00.0'), 1, '距车辆年检'],
  [inspected('2016-05-01 00:00:00'), 1, '距车辆年检'],
  [inspected('2016-04-28 08:00:00'), 3, '车辆年检逾期'],
  [inspected(null), null, '距车辆年检'],
  [inspected('无'), null, '距车辆年检'],
  [{ ...inspected('2016-07-30 10:00:00'), ...licence }, 19, '距清分日期'],
  [{ ...inspected('2016-07-30 10:00:00'), ...licence, jszyxqs: '2012-06-04' }, 91, '距车辆年检'],
  [{ ...inspected('2016-07-31 10:00:00'), ...licence }, 92, '距车辆年检'],
  [{ ...inspected('2016-07-30 10:00:00'), ...licence, jszcclzrq: '2010-06-01' }, 91, '距车辆年检'],
  [{ ...inspected('2016-07-30 10:00:00'), ...licence, jszcclzrq: null }, 91, '距车辆年检'],
])('%j: %s %s', (values, days, label) => {
  const info = new CarAndJszInfo(values);
  expect(dayCount(info, info)).toMatchObject({ days, label });
});

/**
 * The digits before the $ are compared with the plate, the hours after it are not: the 5:00 of
 * 和平大桥 doesn't concern a plate that ends in 5. The last table holds remarks, shown for the bridges
 * that apply and without their brackets.
 */
const answer = [
  '{}',
  '{"滨江大桥":"1、3、5$7:00-9:00","和平大桥":"2、4$5:00","南湖隧道":["5","7"],"新华大桥":""}',
  '{}',
  '{"和平大桥":"慢行","滨江大桥":"周六[检修]","南湖隧道":null}',
];

// The last digit counts, even with a character behind it. When just two of the tables have come,
// the text stops after the digit and claims neither a restriction nor its absence.
test.each<[plate: string | null, answer: string[], text: string | null]>([
  ['奥A12345', answer, '您的车辆尾号是5,今日限行：滨江大桥、南湖隧道。滨江大桥: 周六检修。'],
  ['奥A1237学', answer, '您的车辆尾号是7,今日限行：南湖隧道。'],
  ['奥A12340', answer, '您的车辆尾号是0,今日无须限行。'],
  ['奥A12345', ['{}', '', '{}', ''], '您的车辆尾号是5,今日无须限行。'],
  ['奥A12345', answer.slice(0, 2), '您的车辆尾号是5,'],
  ['奥AABCDE', answer, null],
  [null, answer, null],
])('the restriction of %s', (plate, tables, text) => {
  expect(limitText(tables, plate)).toBe(text);
});

test('an answer about restrictions holds for its city and for the day on which it was asked for', () => {
  keepLimits('2016-05-03', ['a']);
  // Another date is filed beside the first and doesn't replace it.
  keepLimits('2016-05-01', ['b']);
  expect(findLimits('2016-05-03')).toEqual(['a']);
  MySession.setCurrentCity('Tarno市');
  expect(findLimits('2016-05-03')).toBeNull();
  MySession.setCurrentCity('Vessa市');
  // Midnight ends the validity even for a date still to come, and the search removes the outdated
  // entry from the storage.
  vi.setSystemTime(new Date('2016-05-02T00:00:00+08:00'));
  expect(findLimits('2016-05-03')).toBeNull();
  expect(storage.getItem('LimitInfos.{"city":"Vessa市"}')).toBeNull();
});

test('tables are read with or without quotes around their entries; a broken one is empty', () => {
  const entry = new Map([['title', '检修']]);
  expect(readLimitRecords('{"0":{"title":"检修"},"1":"{\\"title\\":\\"检修\\"}"}')).toEqual(
    new Map([
      ['0', entry],
      ['1', entry],
    ]),
  );
  // 'null' is valid JSON but no table, so it needs the same care as a text that was cut off.
  for (const broken of ['', '{"a"', 'null', undefined]) expect(readLimitTexts(broken).size).toBe(0);
});
