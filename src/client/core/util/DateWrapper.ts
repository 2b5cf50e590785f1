/*
 * Adds an amount of one unit to an instant and gives a new wrapper: plain milliseconds for units
 * of fixed length, China's calendar fields for months and years.
 */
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

  constructor(date: Date | number) {
    this.date = new Date(date);
  }

  add(unit: DateUnit, amount: number) {
    const length = lengths[unit];
    if (length) return new DateWrapper(this.date.getTime() + amount * length);
    const fields = chinaFields(this.date);
    if (unit === DateUnit.years) {
      // 29 February rolls over to 1 March when the new year has no such day.
      fields.setUTCFullYear(fields.getUTCFullYear() + amount);
    } else {
      const month = fields.getUTCMonth() + amount;
      // The day is held to the new month's length, so 31 January plus one month is the end of
      // February.
      fields.setUTCMonth(month, Math.min(fields.getUTCDate(), daysIn(fields.getUTCFullYear(), month)));
    }
    return new DateWrapper(fromChinaFields(fields.getTime()));
  }
}

function daysIn(year: number, month: number) {
  // Day 0 of the next month is this month's last; month 12 carries into next January.
  return new Date(Date.UTC(year, month + 1, 0)).getUTCDate();
}
