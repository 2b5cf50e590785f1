import { Dialogs } from '../dialog/Dialogs';
import { Toast } from '../dialog/Toast';
import type { MTextBox } from '../form/MTextBox';
import { PhoneView } from './PhoneView';

/** Whether something is wrong, the text that says so, and the box to correct. */
type Check = readonly [isWrong: boolean, text: string, box?: MTextBox];

/** A form. It says one thing that is wrong at a time, and keeps whatever was typed. */
export abstract class FormView extends PhoneView {
  protected readonly noticeTime: number = 3000;

  /** False after a notice of the first check that fails. */
  protected passes(...checks: readonly Check[]): boolean {
    const failed = checks.find(([isWrong]) => isWrong);
    if (!failed) return true;
    const [, text, box] = failed;
    const notice = Toast.make(text, this.noticeTime);
    notice.show();
    // What was wrong here must not be read as a mistake on the next screen.
    this.atEnd(() => notice.hide());
    box?.setError(text);
    return false;
  }

  /** Says in a dialog what is wrong with a box, and leads there. */
  protected askAgain(box: MTextBox, text: string): void {
    Dialogs.alert('系统提示', text, () => box.setFocus());
  }
}
