/*
 * Checks `DateTimeUtil` against times written in UTC, so the results don't depend on the zone of
 * the machine that runs the tests. The tables go from text to time and back, and further tests
 * cover relative times, differences and steps of a week or a year.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { DateTimeUtil } from '../../../src/client/core/util/DateTimeUtil';

const utc = (text: string) => new Date(`${text}Z`);
const { format, parse, parseDateTime } = DateTimeUtil;

afterEach(() => {
  vi.useRealTimers();
});

describe('dates in China, whatever the zone of the phone', () => {
  // China is 8 hours ahead of UTC, but 9 in the summer of 1988, so midnight of 07-01 is 15:00 UTC
  // the day before. On 09-11 the hour before 02:00 came twice: 01:59:59 is read as the first time,
  // still with 9 hours, and 02:00:00 with 8.
  it.each([
    ['yyyy-MM-dd HH:mm:ss', '2015-03-08 00:05:09', '2015-03-07T16:05:09'],
    ['yyyy-MM-dd', '2015-03-08', '2015-03-07T16:00:00'],
    ['yyyyMMddHHmm', '201503081425', '2015-03-08T06:25:00'],
    ['yyyy年MM月dd日', '2016年02月29日', '2016-02-28T16:00:00'],
    // Summer time of the old days: birthdays must not slip to the day before.
    ['yyyy-MM-dd HH:mm:ss', '1988-07-01 00:00:00', '1988-06-30T15:00:00'],
    ['yyyy-MM-dd HH:mm:ss', '1988-09-11 01:59:59', '1988-09-10T16:59:59'],
    ['yyyy-MM-dd HH:mm:ss', '1988-09-11 02:00:00', '1988-09-10T18:00:00'],
    ['yyyy-MM-dd HH:mm:ss', '1965-07-01 00:00:00', '1965-06-30T16:00:00'],
  ])('%s: %s', (pattern, text, time) => {
    expect(parse(pattern, text)).toEqual(utc(time));
    expect(format(pattern, utc(time))).toBe(text);
  });

  it('reads only what the whole text says', () => {
    expect(parse('yyyy-MM-dd HH:mm', '2015-3-8 9:05')).toEqual(utc('2015-03-08T01:05:00'));
    for (const text of ['2015-03-08 14:25', '2015-03-08 14:25:00.0', ' 2015-03-08 14:25:00', 'null']) {
      expect(() => parseDateTime(text)).toThrow(text);
    }
    expect(() => parse('yyyy-MM-dd', '')).toThrow('格式或日期参数不可为空!');
    expect(() => format('', new Date())).toThrow('格式或日期参数不可为空!');
    expect(() => DateTimeUtil.formatRelative(null)).toThrow('日期参数不可为空!');
    expect(() => DateTimeUtil.minutesBetween(null, new Date())).toThrow('参数不能为空!');
  });

  it('tells today, yesterday and older times apart by the calendar', () => {
    // Ten past midnight: 02-28 00:00 is more than 24 hours ago and is still yesterday.
    vi.useFakeTimers({ now: parseDateTime('2015-03-01 00:10:00') });
    const relative = (text: string) => DateTimeUtil.formatRelative(parseDateTime(text));
    expect(relative('2015-03-01 00:00:00')).toBe('00:00');
    expect(relative('2015-02-28 23:59:00')).toBe('昨天 23:59');
    expect(relative('2015-02-28 00:00:00')).toBe('昨天 00:00');
    expect(relative('2015-02-27 23:59:00')).toBe('02-27 23:59');
    // Half a year is 180 days to the second, and exactly 180 days already count as older.
    expect(DateTimeUtil.isOlderThanHalfYear('2014-09-02 00:10:00')).toBe(true);
    expect(DateTimeUtil.isOlderThanHalfYear('2014-09-02 00:10:01')).toBe(false);
  });

  it('measures between two times', () => {
    const [early, late] = [parseDateTime('2015-03-08 10:00:59'), parseDateTime('2015-03-08 10:02:00')];
    // These are 61 seconds, so whole minutes are counted: the clock itself has moved on by two.
    expect(DateTimeUtil.minutesBetween(early, late)).toBe(1);
    expect(DateTimeUtil.minutesBetween(late, early)).toBe(-1);
  });

  // Weekday 0 is Monday and 6 is Sunday. Sunday 03-15 ends the week of 03-09, so its last week
  // begins on 03-02. The time of day is kept.
  it.each([
    ['2015-03-09 00:30:00', 0, '2015-03-02 00:30:00'],
    ['2015-03-15 23:30:00', 0, '2015-03-02 23:30:00'],
    ['2015-03-11 12:00:00', 6, '2015-03-08 12:00:00'],
  ])('last week of %s, weekday %i: %s', (date, weekday, expected) => {
    expect(DateTimeUtil.weekdayOfLastWeek(parseDateTime(date), weekday)).toEqual(parseDateTime(expected));
  });

  // The calendar year counts, not 365 days, and a 29 February without a counterpart moves on to 1
  // March.
  it.each([
    ['2015-12-31 23:00:00', '2016-12-31 23:00:00'],
    ['2015-03-01 00:00:00', '2016-03-01 00:00:00'],
    ['2016-02-29 00:00:00', '2017-03-01 00:00:00'],
  ])('a year after %s: %s', (date, expected) => {
    expect(DateTimeUtil.yearAfter(parseDateTime(date))).toEqual(parseDateTime(expected));
  });
});
