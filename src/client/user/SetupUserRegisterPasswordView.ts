/*
 * Turns the verified phone number and a typed password into an account, and logs its user in. A
 * tap on the button checks the connection and the password, then `send` runs `register`, which
 * creates the account and logs in as one sequence. The resulting user is put into the session
 * before the screen for the car opens. The view remembers when the account has been created, so a
 * further tap goes on from the login.
 */
import { html } from 'lit-html';
import type { UUser } from '../../shared/model/UUser';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { LateLoginEvent } from '../core/events';
import { handleFailure, refusalCode } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MPasswordTextBox } from '../core/ui/form/MPasswordTextBox';
import { enterKeyButton } from '../core/ui/form/mButton';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { UserPlace } from '../places';
import { AccountFormView, passwordDigest } from './AccountFormView';
import { registerSteps } from './accountSteps';
import {
  fromChatAppParam,
  loginChannelParam,
  registerFlowParam,
  verifiedPhoneParam,
  weixinAccessTokenParam,
} from './params';

/** The password makes the account; its user is logged in at once. */
export class SetupUserRegisterPasswordView extends AccountFormView {
  private readonly password = new MPasswordTextBox({
    title: '登录密码',
    placeholder: '请输入6-12位的密码',
  });
  private phoneNo: string | null = null;
  /** The password of the account, which stands already when only its first login has failed. */
  private registeredDigest: string | null = null;

  override getTitle() {
    return '设置密码';
  }

  override init() {
    super.init();
    this.phoneNo = this.requiredParam(verifiedPhoneParam);
  }

  protected override content() {
    return html`<div class="accountForm">
      <div class="card">${widgetListItem(this.password)}</div>
      ${enterKeyButton('下一步', () => this.next())} ${registerSteps(2)}
    </div>`;
  }

  private async next(): Promise<void> {
    if (!this.checkOnline()) return;
    // Both values are needed for the chat app's way in. With only one of them, the tap counts as a
    // plain registration here and in `fromChatAppParam` below.
    const token = this.param(weixinAccessTokenParam);
    const channel = this.param(loginChannelParam);
    if (token && channel) AnalyticsUtil.trackEventChecked('微信登陆', '点击', '微信登陆-设置密码-下一步-(184)');
    else AnalyticsUtil.trackEventChecked('注册', '点击', '注册-设置密码-下一步-(166)');

    const password = this.password.getText();
    // Each condition names a fault, not a success: lengths 5 and 13 give true and are refused, 6
    // and 12 pass. Empty text meets both conditions, so its own message stands first.
    const isFit = this.passes(
      [StringUtil.isEmpty(password), '请输入密码', this.password],
      [password.length < 6 || password.length > 12, '请输入符合条件的密码', this.password],
    );
    if (!isFit) return;
    const registered = await send(() => this.register(passwordDigest(password), token, channel).then(present), {
      wait: '用户注册中...',
      changesUser: true,
      keep: (user, isLeft) => {
        MySession.logIn(user);
        // The account has taken these over, so they must not serve another one. `token` and
        // `channel` were read before the call, which is why the next line can still use them.
        this.clientFactory.removeParams(weixinAccessTokenParam, loginChannelParam);
        this.putParam(fromChatAppParam, Boolean(token && channel));
        this.putParam(registerFlowParam, true);
        if (isLeft) this.clientFactory.eventBus.fire(new LateLoginEvent());
      },
      // An earlier try has made the account, and its answer was lost.
      fail: (failure) => (refusalCode(failure) === 'L-W02' ? this.offerLogin(this.phoneNo!) : handleFailure(failure)),
    });
    if (registered) this.goTo(new UserPlace('SetupRegisterCarView'));
  }

  private async register(digest: string, token: string | null, channel: string | null): Promise<UUser | null> {
    const { phoneNo, registeredDigest } = this;
    // Say registering with digest A succeeds and the login fails. The next tap comes here with A
    // remembered: it logs in with A and, if B was typed meanwhile, changes the password from A to
    // B.
    if (registeredDigest === null) {
      const account = await MyRPC.user().register(phoneNo, digest, token, channel);
      // Set between the two calls: were it set after the login, a failed login would leave it null
      // and the next tap would try to register the same number again.
      this.registeredDigest = digest;
      return MyRPC.user().login(phoneNo, digest, account?.loginKey ?? null);
    }
    // Without the key: a login whose answer was lost has used it up.
    const user = await MyRPC.user().login(phoneNo, registeredDigest, null);
    // The user remembers the password that was typed last.
    if (user && digest !== registeredDigest) await MyRPC.user().modifyPw(phoneNo, registeredDigest, digest);
    return user;
  }
}
