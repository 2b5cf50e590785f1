import { MTextBox, type TextBoxOptions } from './MTextBox';

/** A text box that hides what is typed. All take the same length, or a user could set a password that the login cuts. */
export class MPasswordTextBox extends MTextBox {
  constructor(options: Omit<TextBoxOptions, 'maxLength'>) {
    super({ ...options, maxLength: 12 }, 'password');
  }
}
