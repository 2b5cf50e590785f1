import { DateTimePicker } from './DateTimePicker';
import { type DateBoxOptions, MDateBox } from './MDateBox';

/** A moment of the last weeks, to the quarter of an hour. */
export class MDateTimerBox extends MDateBox {
  constructor(options: DateBoxOptions) {
    super(options, 'yy-MM-dd HH:mm', DateTimePicker);
  }
}
