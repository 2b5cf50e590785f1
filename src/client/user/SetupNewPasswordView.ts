/*
 * Sets a new password for a phone number that was proved on the screen before. init unpacks the
 * number and the code from passwordResetParam, and resetPassword sends both again with the digest
 * of the new password. Success leads to the shared success screen.
 */
import { html } from 'lit-html';
import { send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MPasswordTextBox } from '../core/ui/form/MPasswordTextBox';
import { enterKeyButton } from '../core/ui/form/mButton';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { StringUtil } from '../core/util/StringUtil';
import { UserPlace } from '../places';
import { AccountFormView, passwordDigest } from './AccountFormView';
import { passwordSteps } from './accountSteps';
import { modifyPwSuccessParam, passwordResetParam } from './params';

/** A new password in place of the forgotten one. */
export class SetupNewPasswordView extends AccountFormView {
  private readonly password = new MPasswordTextBox({
    title: '新密码',
    placeholder: '请输入6-12位新密码',
  });
  private phoneNo = '';
  private code = '';

  override getTitle() {
    return '忘记密码';
  }

  override init() {
    super.init();
    // The param has the form phone_code: P_1234 becomes P and 1234. Neither part may contain an
    // underscore, as a third piece would be dropped. A missing param yields an empty list, and the
    // defaults apply.
    [this.phoneNo = '', this.code = ''] = this.requiredParam(passwordResetParam)?.split('_') ?? [];
  }

  protected override content() {
    return html`<div class="accountForm">
      <div class="card">${widgetListItem(this.password)}</div>
      ${enterKeyButton('重置密码', () => this.resetPassword())} ${passwordSteps(2)}
    </div>`;
  }

  private async resetPassword(): Promise<void> {
    const password = this.password.getText();
    if (StringUtil.isEmpty(password) || password.length < 6) {
      this.askAgain(this.password, '密码长度最少为6位！');
      return;
    }
    // The code goes along with the password, so this request carries the proof itself and doesn't
    // rely on the earlier check.
    const reset = await send(() => MyRPC.user().resetpw(this.phoneNo, passwordDigest(password), this.code), {
      wait: '会员重设密码...',
      ifLeft: '密码修改完成！',
    });
    if (!reset) return;
    // The success screen takes its title from this param and so keeps the heading of this flow.
    this.putParam(modifyPwSuccessParam, this.getTitle());
    this.goTo(new UserPlace('SetupModifyPwSuccessView'));
  }
}
