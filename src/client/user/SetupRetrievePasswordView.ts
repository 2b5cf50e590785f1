/*
 * Checks a phone number with a code before a forgotten password may be replaced. The base view
 * supplies the phone and code boxes; checkCode validates them, asks the server and passes both
 * values on to SetupNewPasswordView in a param. Nothing is changed on the server's side of the
 * password until that next screen sends its request.
 */
import { html } from 'lit-html';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { handleFailure } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { enterKeyButton } from '../core/ui/form/mButton';
import { StringUtil } from '../core/util/StringUtil';
import { UserPlace } from '../places';
import { passwordSteps } from './accountSteps';
import { PhoneCodeView } from './PhoneCodeView';
import { passwordResetParam } from './params';

/** Who has forgotten the password proves the phone number instead. */
export class SetupRetrievePasswordView extends PhoneCodeView {
  constructor() {
    super('RETRIEVE');
  }

  override getTitle() {
    return '忘记密码';
  }

  protected override content() {
    return html`<div class="accountForm">
      ${this.rows()} ${enterKeyButton('下一步', () => this.checkCode())} ${passwordSteps(1)}
    </div>`;
  }

  protected override onCodeAnswer(answer: string | null): void {
    if (answer === '') Dialogs.alert('系统提示', '手机号码未注册');
  }

  private async checkCode(): Promise<void> {
    AnalyticsUtil.trackEventChecked('登陆', '点击', '登陆-忘记密码-下一步-(172)');
    // Both values are read once, before the call. The param below thus holds exactly what the
    // server has checked, even if a box is edited meanwhile.
    const phone = this.phone.getText();
    const code = this.code.getText();
    if (!this.checkOnline() || !this.passesPhone()) return;
    if (!this.passes([StringUtil.isEmpty(code), '请输入正确的验证码', this.code])) return;
    const checked = await send(() => MyRPC.user().checkCode(phone, code), {
      wait: '验证手机号码...',
      fail: tellFailure,
    });
    if (!checked) return;
    // One string joined by an underscore, which the next screen splits again: P and 1234 travel as
    // P_1234. Change both sides together.
    this.putParam(passwordResetParam, `${phone}_${code}`);
    this.goTo(new UserPlace('SetupNewPasswordView'));
  }
}

/**
 * An exception of this type is taken as the server's refusal of the code. Other failures, such as
 * a lost connection, go to the general handler.
 */
function tellFailure(failure: unknown): void {
  if (failure instanceof WebTransException) Dialogs.alert('系统提示', '验证码输入有误');
  else handleFailure(failure);
}
