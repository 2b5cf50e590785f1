import { chinaFields, fromChinaFields } from './chinaTime';

/** Dates as texts, in China's time wherever the phone is. */
export const DateUtil = {
  /** Patterns know yyyy, yy, MM, dd, HH, mm and ss; all else is copied. */
  format(pattern: string, date: Date) {
    const iso = chinaFields(date).toISOString();
    return pattern.replace(/yyyy|yy|MM|dd|HH|mm|ss/g, (letters) => {
      const start = 'yyyy-MM-ddTHH:mm:ss'.lastIndexOf(letters);
      return iso.slice(start, start + letters.length);
    });
  },

  formatDate(date: Date) {
    return DateUtil.format('yyyy-MM-dd', date);
  },

  today: () => DateUtil.formatDate(new Date()),

  /** As the server writes times. */
  formatDateTime(date: Date) {
    return DateUtil.format('yyyy-MM-dd HH:mm:ss', date);
  },

  /** Orders what `formatDateTime` writes, the earliest first and no time before all. Comparing by locale is slow. */
  compareTexts(a: string | null | undefined, b: string | null | undefined) {
    const [first, second] = [a ?? '', b ?? ''];
    return first < second ? -1 : Number(first > second);
  },

  /** Reads what `formatDate` writes: the day's midnight. */
  parseDate(text: string) {
    const [, year, month, day] = /^(\d{4})-(\d\d?)-(\d\d?)$/.exec(text) ?? [];
    if (!day) throw new Error(`Not a date: ${text}`);
    return fromChinaFields(Date.UTC(Number(year), Number(month) - 1, Number(day)));
  },
};
