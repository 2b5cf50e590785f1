/*
 * Lets the user choose a calendar day in China's time with three wheels, and reports the result
 * through one callback. The constructor sets the wheels from the given date or the present one and
 * builds the sheet; the buttons then read the wheels or hand back the old date. Whenever the year
 * or month comes to rest, the day wheel gets a new maximum.
 */
import type { TemplateResult } from 'lit-html';
import { chinaFields, fromChinaFields } from '../../../../shared/util/chinaTime';
import { pickerSheet, twoDigits } from './pickerSheet';
import { Wheel } from './Wheel';

export interface DatePickerOptions {
  readonly title: string;
  /** Null opens today. */
  readonly date: Date | null;
  readonly isClearable?: boolean;
  /** Hears of each button: cancelling gives the date back. */
  readonly onDatePicked: (date: Date | null) => void;
}

function daysInMonth(year: number, month: number): number {
  // Day 0 of a month is the last day of the one before, and Date.UTC counts months from 0: for
  // 2024 and 2 it means day 0 of March, so 29.
  return new Date(Date.UTC(year, month, 0)).getUTCDate();
}

export class DatePicker {
  readonly sheet: TemplateResult;
  /**
   * Stands above the month and year wheels, since their options read it while the fields are being
   * set up.
   */
  private readonly fitDays = () => this.day.setMax(daysInMonth(this.year.value, this.month.value));
  private readonly day = new Wheel({ label: '日', unit: '日', min: 1, max: 31, text: twoDigits });
  private readonly month = new Wheel({
    label: '月',
    unit: '月',
    min: 1,
    max: 12,
    text: twoDigits,
    onRest: this.fitDays,
  });
  private readonly year = new Wheel({ label: '年', unit: '年', min: 1900, max: 2099, onRest: this.fitDays });

  constructor({ title, date, isClearable, onDatePicked }: DatePickerOptions) {
    const start = chinaFields(date ?? new Date());
    this.year.value = start.getUTCFullYear();
    this.month.value = start.getUTCMonth() + 1;
    this.day.value = start.getUTCDate();
    const buttons = {
      onCancel: () => onDatePicked(date),
      onClear: isClearable && (() => onDatePicked(null)),
      onDone: () => onDatePicked(this.chosen()),
    };
    this.sheet = pickerSheet(title, buttons, this.year, this.month, this.day);
  }

  /** The chosen day at the present time of day. */
  private chosen(): Date {
    const [year, month] = [this.year.value, this.month.value];
    // The month's wheel may still turn while the day's shows a day that it lacks.
    const day = Math.min(this.day.value, daysInMonth(year, month));
    // The three parts are set in one call: one by one, a 31 could spill over into the next month
    // on the way.
    return fromChinaFields(chinaFields(new Date()).setUTCFullYear(year, month - 1, day));
  }
}
