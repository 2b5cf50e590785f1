import './AccountFormView.css';
import { Md5Util } from '../../shared/rpc/Md5Util';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { closeKeyboard } from '../core/ui/view/closeKeyboard';
import { FormView } from '../core/ui/view/FormView';
import { StringUtil } from '../core/util/StringUtil';
import { UserPlace } from '../places';
import { preLoginParam, registeredPhoneParam } from './params';

const keyboardTime = 1000;

/** A form about the account. */
export abstract class AccountFormView extends FormView {
  private isWaiting = false;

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

  /** Whoever wants to register this number has an account already. */
  protected offerLogin(phone: string): void {
    Dialogs.alert('系统提示', '手机号码已经注册了，请登录', () => {
      this.putParam(registeredPhoneParam, phone);
      // The login would lead back to the registration.
      this.putParam(preLoginParam, true);
      this.goTo(new UserPlace('SetupLoginView'));
    });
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
