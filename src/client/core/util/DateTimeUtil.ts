import { chinaFields, dayLength, dayNumber, fromChinaFields } from '../../../shared/util/chinaTime';
import { DateUtil } from '../../../shared/util/DateUtil';

const halfYear = 180 * dayLength;

type MaybeDate = Date | null | undefined;
type MaybeText = string | null | undefined;

const readers = new Map<string, RegExp>();

/** Made once: a long chat reads hundreds of times of one pattern. */
function readerOf(pattern: string): RegExp {
  if (!readers.has(pattern)) {
    const source = pattern.replace(/(yyyy|MM|dd|HH|mm|ss)|\W/g, (part, letters?: string) =>
      letters ? `(?<${letters}>\\d{${letters === 'yyyy' ? 4 : '1,2'}})` : `\\${part}`,
    );
    readers.set(pattern, new RegExp(`^${source}$`));
  }
  return readers.get(pattern)!;
}

/** Times as texts, written and read in China's time wherever the phone is. */
export const DateTimeUtil = {
  format(pattern: string, date: MaybeDate) {
    if (!pattern || !date) throw new Error('格式或日期参数不可为空!');
    return DateUtil.format(pattern, date);
  },

  formatMonthDayTime(date: MaybeDate) {
    if (!date) throw new Error('日期参数不可为空!');
    return DateTimeUtil.format('MM-dd HH:mm', date);
  },

  /** "HH:mm" today, "昨天 HH:mm" yesterday, else with month and day. */
  formatRelative(date: MaybeDate) {
    if (!date) throw new Error('日期参数不可为空!');
    const daysAgo = dayNumber(new Date()) - dayNumber(date);
    const pattern = daysAgo === 0 ? 'HH:mm' : daysAgo === 1 ? '昨天 HH:mm' : 'MM-dd HH:mm';
    return DateTimeUtil.format(pattern, date);
  },

  parse(pattern: string, text: MaybeText) {
    if (!pattern || !text) throw new Error('格式或日期参数不可为空!');
    const found = readerOf(pattern).exec(text)?.groups;
    if (!found) throw new Error(text);
    const { yyyy = 1970, MM = 1, dd = 1, HH = 0, mm = 0, ss = 0 } = found;
    return fromChinaFields(Date.UTC(+yyyy, +MM - 1, +dd, +HH, +mm, +ss));
  },

  parseDateTime(text: MaybeText) {
    return DateTimeUtil.parse('yyyy-MM-dd HH:mm:ss', text);
  },

  /** For the times of records: one that is missing or can't be read is none. */
  tryParseDateTime(text: MaybeText): Date | null {
    try {
      return DateTimeUtil.parseDateTime(text);
    } catch {
      return null;
    }
  },

  isSameDay(a: MaybeDate, b: MaybeDate) {
    return DateTimeUtil.format('yyyy-MM-dd', a) === DateTimeUtil.format('yyyy-MM-dd', b);
  },

  /** Whole minutes from `a` to `b`, negative when `b` is earlier. */
  minutesBetween(a: MaybeDate, b: MaybeDate) {
    if (!a || !b) throw new Error('参数不能为空!');
    return Math.trunc((b.getTime() - a.getTime()) / 60_000);
  },

  isOlderThanHalfYear(text: MaybeText) {
    return Date.now() - DateTimeUtil.parseDateTime(text).getTime() >= halfYear;
  },

  /** Whether `a` lies half a year or more after `b`. */
  isHalfYearApart(a: MaybeText, b: MaybeText) {
    return DateTimeUtil.parseDateTime(a).getTime() - DateTimeUtil.parseDateTime(b).getTime() >= halfYear;
  },

  /** 29 February becomes 1 March. */
  yearAfter(date: Date) {
    const fields = chinaFields(date);
    return fromChinaFields(fields.setUTCFullYear(fields.getUTCFullYear() + 1));
  },

  /** The weekday (0 Monday … 6 Sunday) of the week before the date's, at the same time of day. */
  weekdayOfLastWeek(date: Date, weekday: number) {
    const fields = chinaFields(date);
    const today = (fields.getUTCDay() + 6) % 7;
    return fromChinaFields(fields.setUTCDate(fields.getUTCDate() - today - 7 + weekday));
  },
};
