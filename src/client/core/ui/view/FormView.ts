import { Dialogs } from '../dialog/Dialogs';
import { Toast } from '../dialog/Toast';
import type { MTextBox } from '../form/MTextBox';
import { PhoneView } from './PhoneView';

/** Whether something is wrong, the text that says so, and the box to correct. */
type Check = readonly [isWrong: boolean, text: string, box?: MTextBox];

/** A form. It says one thing that is wrong at a time, and keeps whatever was typed. */
export abstract class FormView extends PhoneView {
  protected readonly noticeTime: number = 3000;
  private notice: Toast | undefined;

  /** False after a notice of the first check that fails. */
  protected passes(...checks: readonly Check[]): boolean {
    // The user may have put it right within the notice's time.
    this.notice?.hide();
    const failed = checks.find(([isWrong]) => isWrong);
    if (!failed) return true;
    const [, text, box] = failed;
    this.notice = Toast.make(text, this.noticeTime);
    this.notice.show();
    box?.setError(text);
    return false;
  }

  override stop(): void {
    super.stop();
    // What was wrong here must not be read as a mistake on the next screen.
    this.notice?.hide();
  }

  /** Says in a dialog what is wrong with a box, and leads there. */
  protected askAgain(box: MTextBox, text: string): void {
    Dialogs.alert('系统提示', text, () => box.setFocus());
  }
}
