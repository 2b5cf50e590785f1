import { MTextBox, type TextBoxOptions } from './MTextBox';

/** A text box that hides what is typed. */
export class MPasswordTextBox extends MTextBox {
  constructor(options?: TextBoxOptions) {
    super(options, 'password');
  }
}
