/*
 * Holds a date or null, shows it as text by a pattern, and opens a picker to change it. Code sets
 * it through setValue, which only redraws; a picker's answer and a refilled value go through take,
 * which also tells the form.
 */
import { DateUtil } from '../../../../shared/util/DateUtil';
import { DatePicker } from './DatePicker';
import type { DateTimePicker } from './DateTimePicker';
import { PickerBox } from './PickerBox';

export interface DateBoxOptions {
  readonly title: string;
  /** Off where the form needs a date: its picker can't empty the box. */
  readonly isClearable?: boolean;
  /** After each closing of the picker by a button, cancelling included, unless the box is empty then. */
  readonly onChange?: () => void;
}

export class MDateBox extends PickerBox {
  private readonly options: DateBoxOptions;
  private readonly pattern: string;
  private readonly Picker: typeof DatePicker | typeof DateTimePicker;
  private date: Date | null = null;

  constructor(
    options: DateBoxOptions,
    pattern = 'yyyy-MM-dd',
    Picker: typeof DatePicker | typeof DateTimePicker = DatePicker,
  ) {
    super(options.title, '选择日期');
    this.options = options;
    this.pattern = pattern;
    this.Picker = Picker;
    // Drawn only now, since the text depends on the pattern, which isn't set while the parent's
    // constructor runs.
    this.draw();
  }

  getValue(): Date | null {
    return this.date;
  }

  setValue(date: Date | null): void {
    this.date = date;
    this.draw();
  }

  protected override createSheet() {
    const { title, isClearable = true } = this.options;
    const onDatePicked = (picked: Date | null) => {
      this.hidePicker();
      this.take(picked);
    };
    // A new picker each time, so its wheels start from the date that the box holds now.
    return new this.Picker({ title, date: this.date, isClearable, onDatePicked }).sheet;
  }

  protected override keptValue() {
    // Milliseconds as text, with the empty text for no date. The moment 0 becomes "0", which is
    // not empty, so refill still reads it as a date.
    return this.date ? String(this.date.getTime()) : '';
  }

  protected override refill(kept: string) {
    this.take(kept ? new Date(Number(kept)) : null);
  }

  protected override shownText() {
    return this.date ? DateUtil.format(this.pattern, this.date) : '';
  }

  /**
   * Redraws before telling the form, so onChange already finds the new date in getValue.
   */
  private take(date: Date | null): void {
    this.setValue(date);
    if (date) this.options.onChange?.();
  }
}
