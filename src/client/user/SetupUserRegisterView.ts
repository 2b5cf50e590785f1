/*
 * First step of registration: it takes a phone number with its SMS code, lets the server check
 * them and hands the number on as verified. Opening the screen drops leftovers of a chat login and
 * restores earlier input. A tap then passes the connection check, the field checks and the
 * server's check in turn, and each of them can end it.
 */
import { html } from 'lit-html';
import { WeiXinLoginType } from '../../shared/_enum/WeiXinLoginType';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { enterKeyButton } from '../core/ui/form/mButton';
import { StringUtil } from '../core/util/StringUtil';
import { UserPlace } from '../places';
import { registerSteps } from './accountSteps';
import { chatAppLogin } from './chatAppLogin';
import { PhoneCodeView, tellCheckFailure } from './PhoneCodeView';
import { loginChannelParam, registerInputParam, verifiedPhoneParam, weixinAccessTokenParam } from './params';

/** Registration begins with a phone number and the consent to the agreement. */
export class SetupUserRegisterView extends PhoneCodeView {
  constructor() {
    super('REGISTER');
  }

  override getTitle() {
    return '注册';
  }

  override init() {
    super.init();
    // Left by somebody who gave up binding a chat account: it must not end up on the new account.
    this.clientFactory.removeParams(weixinAccessTokenParam, loginChannelParam);
    this.restoreInput();
  }

  protected override content() {
    return html`<div class="accountForm">
      ${this.rows()} ${this.agreement()} ${enterKeyButton('下一步', () => this.next())}
      ${chatAppLogin('社交账号注册', WeiXinLoginType.注册)} ${registerSteps(1)}
    </div>`;
  }

  protected override onCodeAnswer(answer: string | null, phone: string): void {
    if (answer === '') this.offerLogin(phone);
  }

  private next(): void {
    if (this.checkOnline()) this.afterKeyboard(() => this.checkCode());
  }

  private async checkCode(): Promise<void> {
    AnalyticsUtil.trackEventChecked('注册', '点击', '注册-验证手机号-下一步-(165)');
    const phone = this.phone.getText();
    const code = this.code.getText();
    // The code and the consent are looked at only once the phone number has passed, so a bad
    // number is dealt with first.
    const isComplete =
      this.passesPhone() &&
      this.passes(
        [StringUtil.isEmpty(code), '请输入短信验证码', this.code],
        [code.length !== 4, '请输入正确的短信验证码', this.code],
        [!this.isAgreed, '请勾选同意服务协议'],
      );
    if (!isComplete) return;
    // Dropped before the server answers, so the stored input is gone even when the code is then
    // turned down.
    this.putParam(registerInputParam, null);
    const checked = await send(() => MyRPC.user().checkCode(phone, code), {
      wait: '手机号码验证中...',
      fail: tellCheckFailure,
    });
    if (!checked) return;
    // Must be set before the move, since the password screen requires it in its `init`. It is the
    // number that was sent for checking, even if the field has changed during the wait.
    this.putParam(verifiedPhoneParam, phone);
    this.goTo(new UserPlace('SetupUserRegisterPasswordView'));
  }
}
