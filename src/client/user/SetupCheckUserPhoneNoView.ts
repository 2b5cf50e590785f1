/*
 * Takes the token and channel of a chat login, has the user prove a phone number and then goes one
 * of two ways. A number that the server knows is logged in at once through the channel; another
 * one goes on to the choice of a password. Both values must have been put as params before the
 * screen opens, or it leads back to the choice of logins.
 */
import { html } from 'lit-html';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ignore, send } from '../core/calls';
import { HandlerUtil } from '../core/HandlerUtil';
import { MyRPC } from '../core/MyRPC';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import type { MTextBox } from '../core/ui/form/MTextBox';
import { enterKeyButton } from '../core/ui/form/mButton';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { HomePlace, UserPlace } from '../places';
import { isAccountPhone } from './AccountFormView';
import { PhoneCodeView, tellCheckFailure } from './PhoneCodeView';
import { loginChannelParam, registerInputParam, verifiedPhoneParam, weixinAccessTokenParam } from './params';

/** Binds an account of the chat app, which the server didn't know, to a phone number. */
export class SetupCheckUserPhoneNoView extends PhoneCodeView {
  private accessToken: string | null = null;
  private channel: string | null = null;

  constructor() {
    super('CHECKPHONE');
  }

  override getTitle() {
    return '验证手机号码';
  }

  override init() {
    super.init();
    this.restoreInput();
  }

  override onLoad() {
    super.onLoad();
    this.accessToken = this.param(weixinAccessTokenParam);
    this.channel = this.param(loginChannelParam);
    // A reload forgets who wanted to log in.
    if (!this.accessToken || !this.channel) this.goToAfterSlide(new HomePlace('SetupPreLoginView'));
  }

  protected override content() {
    return html`<div class="accountForm">
      ${this.rows()} ${this.agreement()} ${enterKeyButton('下一步', () => this.next())}
    </div>`;
  }

  /**
   * One message serves an empty and a malformed number alike, since an empty text fails the length
   * of 11 as well. The request for a code uses this check too.
   */
  protected override passesPhone(): boolean {
    return this.isRight(isAccountPhone(this.phone.getText()), this.phone);
  }

  protected override onCodeAnswer(answer: string | null): void {
    if (!answer) Dialogs.alert('系统提示', '发送失败，请重试');
  }

  /**
   * Builds the message from the box's title, so for the phone box it reads 请输入正确的手机号码！
   */
  private isRight(isRight: boolean, box: MTextBox): boolean {
    if (!isRight) this.askAgain(box, `请输入正确的${box.title}！`);
    return isRight;
  }

  private next(): void {
    // The connection is checked at once, the boxes only after the keyboard's delay, so `checkCode`
    // sees what they hold then.
    if (this.checkOnline()) this.afterKeyboard(() => this.checkCode());
  }

  private async checkCode(): Promise<void> {
    AnalyticsUtil.trackEventChecked('微信登陆', '点击', '微信登陆-验证手机号-下一步(183)');
    const phone = this.phone.getText();
    const code = this.code.getText();
    // The number is checked first, and a wrong one ends the check, so the user is asked about one
    // box at a time.
    if (!this.passesPhone() || !this.isRight(StringUtil.isNotEmpty(code) && code.length === 4, this.code)) return;
    if (!this.isAgreed) {
      Dialogs.alert('系统提示', '请勾选同意服务协议');
      return;
    }
    const known = await send(() => MyRPC.user().checkCodeOfAccount(phone, code), {
      wait: '手机号码验证中...',
      fail: tellCheckFailure,
    });
    if (!known) return;
    // The server repeats the number if it has an account. Any other value, an empty one included,
    // means that the number is proven but still needs registering.
    if (known.value === phone) {
      this.login(phone);
    } else {
      this.putParam(verifiedPhoneParam, phone);
      this.goTo(new UserPlace('SetupUserRegisterPasswordView'));
    }
  }

  private login(phone: string): void {
    const { accessToken, channel } = this;
    // Two calls under one wait: the login must succeed, while the upload that follows may fail
    // without undoing it.
    send(
      async (nextStep) => {
        const user = await MyRPC.user().loginByChannel(phone, channel).then(present);
        // The user from the upload is preferred as the later one. If that call fails or brings
        // none, the user from the login is kept.
        nextStep('正在同步微信数据...');
        // After a failure the next login by the chat app asks for the number again; this one is good.
        return (await MyRPC.user().uploadUserLoginExtendInfo(accessToken, channel, user.userId).catch(ignore)) ?? user;
      },
      {
        wait: '登录中...',
        changesUser: true,
        // The typed number and code are forgotten only after a success, so a failed login leaves
        // them to be restored.
        keep: (user, isLeft) => {
          this.putParam(registerInputParam, null);
          HandlerUtil.onLoginSuccess(user, isLeft);
        },
      },
    );
  }
}
