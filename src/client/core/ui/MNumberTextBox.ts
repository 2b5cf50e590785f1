import { MTextBox, type TextBoxOptions } from './MTextBox';

/** A text box for which the phone offers its number keys. */
export class MNumberTextBox extends MTextBox {
  constructor(options?: TextBoxOptions) {
    super(options, 'tel');
  }
}
