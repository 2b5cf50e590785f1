import './AccountFormView.css';
import { slideTime } from '../../platform/screen/AnimatedDisplay';
import { Md5Util } from '../../shared/rpc/Md5Util';
import { MyShellEventManager } from '../core/MyShellEventManager';
import type { Param } from '../core/params';
import { closeKeyboard } from '../core/ui/closeKeyboard';
import { Dialogs } from '../core/ui/Dialogs';
import type { MTextBox } from '../core/ui/MTextBox';
import { PhoneView } from '../core/ui/PhoneView';
import { Toast } from '../core/ui/Toast';
import { StringUtil } from '../core/util/StringUtil';

/** Whether something is wrong, the text that says so, and the box to correct. */
type Check = readonly [isWrong: boolean, text: string, box?: MTextBox];

const noticeTime = 3000;
const keyboardTime = 1000;

/** A form about the account. It says one thing that is wrong at a time, and keeps whatever was typed. */
export abstract class AccountFormView extends PhoneView {
  private isWaiting = false;

  protected isOnline(): boolean {
    return this.passes([!MyShellEventManager.isOnline, '网络不给力']);
  }

  /** False after a notice of the first check that fails. */
  protected passes(...checks: readonly Check[]): boolean {
    const failed = checks.find(([isWrong]) => isWrong);
    if (!failed) return true;
    const [, text, box] = failed;
    const notice = Toast.make(text, noticeTime);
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

  /** Lets the keyboard go before the next step. Further taps until then are the same tap. */
  protected afterKeyboard(action: () => void): void {
    if (this.isWaiting) return;
    this.isWaiting = true;
    closeKeyboard();
    this.after(keyboardTime, () => {
      this.isWaiting = false;
      action();
    });
  }

  /** What the screen before has to hand over. Opened by its address alone, the screen goes back. */
  protected requiredParam<T>(param: Param<T>): T | null {
    const value = this.param(param);
    // While screens slide, no other place is shown.
    if (value === null) this.after(slideTime, () => this.backPanel.goBack());
    return value;
  }
}

/** The name of an account is a number that gets SMS: landline numbers may be longer. */
export function isAccountPhone(text: string): boolean {
  return text.length === 11 && StringUtil.isPhoneNumber(text);
}

/** All that ever leaves the phone of a password. */
export function passwordDigest(password: string): string {
  return Md5Util.md5Hex(password).toUpperCase();
}
