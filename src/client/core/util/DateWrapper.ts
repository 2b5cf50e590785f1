import { chinaFields, dayLength, fromChinaFields } from '../../../shared/util/chinaTime';

export const DateUnit = { days: 0, hours: 1, milliseconds: 2, minutes: 3, months: 4, seconds: 5, years: 6 } as const;
export type DateUnit = (typeof DateUnit)[keyof typeof DateUnit];

/** The units that always last the same, in milliseconds. */
const lengths: Partial<Record<DateUnit, number>> = {
  [DateUnit.days]: dayLength,
  [DateUnit.hours]: 3_600_000,
  [DateUnit.minutes]: 60_000,
  [DateUnit.seconds]: 1000,
  [DateUnit.milliseconds]: 1,
};

/** A date with calendar arithmetic in China's time. */
export class DateWrapper {
  readonly date: Date;

  /** A time, or year, month (0 to 11) and day. */
  constructor(date: Date | number);
  constructor(year: number, month: number, day: number);
  constructor(first: Date | number, month?: number, day?: number) {
    if (first instanceof Date) this.date = first;
    else if (month === undefined) this.date = new Date(first);
    else this.date = fromChinaFields(Date.UTC(first, month, day));
  }

  add(unit: DateUnit, amount: number) {
    const length = lengths[unit];
    if (length) return new DateWrapper(this.date.getTime() + amount * length);
    const fields = chinaFields(this.date);
    if (unit === DateUnit.years) {
      fields.setUTCFullYear(fields.getUTCFullYear() + amount);
    } else {
      const month = fields.getUTCMonth() + amount;
      fields.setUTCMonth(month, Math.min(fields.getUTCDate(), daysIn(fields.getUTCFullYear(), month)));
    }
    return new DateWrapper(fromChinaFields(fields.getTime()));
  }

  daysInMonth() {
    const fields = chinaFields(this.date);
    return daysIn(fields.getUTCFullYear(), fields.getUTCMonth());
  }

  lastDayOfMonth() {
    const fields = chinaFields(this.date);
    return new DateWrapper(fields.getUTCFullYear(), fields.getUTCMonth(), this.daysInMonth());
  }

  /** Begins with the weekday's three English letters. */
  toString() {
    return chinaFields(this.date).toUTCString().replace('GMT', 'GMT+0800');
  }
}

function daysIn(year: number, month: number) {
  return new Date(Date.UTC(year, month + 1, 0)).getUTCDate();
}
