import { MTextBox, type TextBoxOptions } from './MTextBox';

/** A number: the phone offers its number keys, and blanks are left out. */
export class MNumberTextBox extends MTextBox {
  constructor(options?: TextBoxOptions) {
    super({ format: (text) => text.replace(/\s/g, ''), ...options }, 'tel');
  }
}
