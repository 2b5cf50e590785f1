/*
 * Lets the user choose a day from a short run of rows, an hour and a quarter of an hour, all in
 * China's time. Rows become dates by their distance from today's row, both for the labels and for
 * the result. The present moment is taken once per picker, so a row keeps its day even if midnight
 * passes while the sheet is open.
 */
import type { TemplateResult } from 'lit-html';
import { CalWeekEnum } from '../../../../shared/_enum/CalWeekEnum';
import { chinaFields, dayLength, dayNumber, fromChinaFields } from '../../../../shared/util/chinaTime';
import type { DatePickerOptions } from './DatePicker';
import { pickerSheet, twoDigits } from './pickerSheet';
import { Wheel } from './Wheel';

/** The rows of the day wheel: 48 days back, today, tomorrow. */
const lastRow = 50;
const todayRow = 49;
const quarter = 15;

/** A day of the last weeks, the hour and its quarter. */
export class DateTimePicker {
  readonly sheet: TemplateResult;
  private readonly now = new Date();
  private readonly day = new Wheel({
    label: '日期',
    min: 1,
    max: lastRow,
    isWide: true,
    // Labels are worked out from the field above, which therefore has to be set before this wheel.
    text: (row) => this.dayLabel(row),
  });
  private readonly hour = new Wheel({ label: '时', unit: '时', min: 0, max: 23, text: twoDigits });
  private readonly quarter = new Wheel({
    label: '分',
    unit: '分',
    min: 0,
    max: 3,
    // The constant, not the wheel of the same name: values 0 to 3 read 00, 15, 30 and 45.
    text: (value) => twoDigits(value * quarter),
  });

  constructor({ title, date, onDatePicked }: DatePickerOptions) {
    const start = chinaFields(date ?? this.now);
    // A date three days ago lies three rows above today's, on row 46.
    this.day.value = todayRow - dayNumber(this.now) + dayNumber(date ?? this.now);
    this.hour.value = start.getUTCHours();
    // Rounds down to a quarter that has begun: minute 44 gives 2, shown as 30.
    this.quarter.value = Math.floor(start.getUTCMinutes() / quarter);
    const buttons = {
      onCancel: () => onDatePicked(date),
      onDone: () => onDatePicked(this.chosen()),
      doneText: '确定',
    };
    this.sheet = pickerSheet(title, buttons, this.day, this.hour, this.quarter);
  }

  private chosen(): Date {
    const minute = this.quarter.value * quarter;
    return fromChinaFields(this.fieldsOf(this.day.value).setUTCHours(this.hour.value, minute, 0));
  }

  /** "今天", else such as "3月5日周四"; the year stands before it where it isn't this one. */
  private dayLabel(row: number): string {
    if (row === todayRow) return '今天';
    const fields = this.fieldsOf(row);
    const year = fields.getUTCFullYear();
    const yearText = year === this.fieldsOf(todayRow).getUTCFullYear() ? '' : `${year}年`;
    const weekday = CalWeekEnum.shortNameByDay(fields.getUTCDay());
    return `${yearText}${fields.getUTCMonth() + 1}月${fields.getUTCDate()}日${weekday}`;
  }

  private fieldsOf(row: number): Date {
    // Row 48 is one day length before the present moment, row 50 one after it.
    return chinaFields(new Date(this.now.getTime() + (row - todayRow) * dayLength));
  }
}
