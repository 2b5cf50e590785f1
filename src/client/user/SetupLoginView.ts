/*
 * Signs a user in and then decides where the app goes on. The password path runs from login over
 * the server call to leadOn; a login that happens elsewhere, such as by the chat app, arrives as a
 * LoginEvent or as a user already in the session, and goes through goBackAfterLoading. The params
 * tell who asked for the login and what should follow it. They are shared with other screens, so
 * stop clears two of them when this one ends.
 */
import { html } from 'lit-html';
import { isMovraEdition } from '../../settings';
import { MyTransCode } from '../../shared/_enum/MyTransCode';
import { WeiXinLoginType } from '../../shared/_enum/WeiXinLoginType';
import type { UUser } from '../../shared/model/UUser';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { userInfoStore } from '../../store/LocalUserInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { LoginEvent } from '../core/events';
import { HandlerUtil } from '../core/HandlerUtil';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MNumberTextBox } from '../core/ui/form/MNumberTextBox';
import { MPasswordTextBox } from '../core/ui/form/MPasswordTextBox';
import { enterKeyButton } from '../core/ui/form/mButton';
import { phoneNumber } from '../core/ui/form/plainNumber';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { StringUtil } from '../core/util/StringUtil';
import { HomePlace, UserPlace } from '../places';
import { AccountFormView, isAccountPhone, passwordDigest } from './AccountFormView';
import { chatAppLogin } from './chatAppLogin';
import { showLoginProgress } from './JdtMessageDialog';
import { afterLoginParam, backPageParam, otherIdPageParam, preLoginParam, registeredPhoneParam } from './params';

/** The history is back at the screen that asked for the login before that screen goes on. */
const backTime = 250;
const noAnswer = MyTransCode.NotNetWork.message;

/** Logs in by phone number and password, or by the chat app. */
export class SetupLoginView extends AccountFormView {
  private readonly phone = new MNumberTextBox({
    title: '手机号码',
    placeholder: '请输入手机号',
    maxLength: 11,
    format: phoneNumber,
  });
  private readonly password = new MPasswordTextBox({ title: '登录密码', placeholder: '请输入密码' });
  /** No screen waits for the user: the login leads home, the way back to the app's first screen. */
  private isEntry = false;
  /** A login was sent from here: its answer leads on. */
  private hasSent = false;

  override getTitle() {
    return '用户登录';
  }

  override init() {
    super.init();
    // Either param marks an entry, whatever its value, as only null counts as missing. The result
    // is kept in a field because stop clears otherIdPageParam.
    this.isEntry = [backPageParam, otherIdPageParam].some((param) => this.param(param) !== null);
    if (this.isEntry) this.takeBack(() => this.goTo(new HomePlace('SetupPreLoginView')));
  }

  override onLoad() {
    super.onLoad();
    // With a user in the session there is nothing to type, so neither the phone box is filled nor
    // the event handler registered.
    if (MySession.loginUser) {
      this.goBackAfterLoading(this.isEntry);
      return;
    }
    // A number that was just registered wins over the one stored on the phone.
    const phoneNo = this.takeParam(registeredPhoneParam) ?? userInfoStore.load()?.phoneno;
    if (StringUtil.isNotEmpty(phoneNo)) this.phone.setText(phoneNo!);
    this.on(LoginEvent, ({ user }) => {
      // After a login sent from here, leadOn chooses the way. Reacting to the event as well would
      // navigate twice.
      if (user && !this.hasSent) this.goBackAfterLoading(this.isEntry);
    });
  }

  override stop() {
    super.stop();
    // A param left behind would steer the next login: its user would be led on to a screen that
    // nobody asked for any more.
    this.putParam(afterLoginParam, null);
    this.putParam(otherIdPageParam, null);
  }

  protected override content() {
    return html`<div class="accountForm">
      <div class="card">
        ${widgetListItem(this.phone)}${widgetListItem(this.password)}
        <button class="link" @click=${() => this.recoverPassword()}>忘记密码</button>
      </div>
      ${enterKeyButton('登录', () => this.login())} ${chatAppLogin('社交账号登录', WeiXinLoginType.登录)}
    </div>`;
  }

  private recoverPassword(): void {
    AnalyticsUtil.trackEventChecked('登陆', '点击', '登陆-忘记密码-(171)');
    this.afterKeyboard(() => {
      // Marks the login as an entry for the time when the user returns to it from the password
      // screens.
      this.putParam(backPageParam, true);
      this.goTo(new UserPlace('SetupRetrievePasswordView'));
    });
  }

  private async login(): Promise<void> {
    const phone = this.phone.getText();
    const password = this.password.getText();
    const isComplete = this.passes(
      [StringUtil.isEmpty(phone), '请输入手机号', this.phone],
      [StringUtil.isEmpty(password), '请输入密码', this.password],
    );
    if (!isComplete || !this.checkOnline()) return;
    // Counted after the checks for empty boxes and the connection but before the one for the
    // number's form: a tap with a malformed number counts, one with an empty box doesn't.
    AnalyticsUtil.trackEventChecked('登陆', '点击', '登陆-登陆-(170)');
    if (!this.passes([!isAccountPhone(phone), '请输入正确的手机号码', this.phone])) return;
    // Set before the call, so that a LoginEvent raised while the answer is handled already finds
    // it true.
    this.hasSent = true;
    const answer = await send(() => MyRPC.user().login(phone, passwordDigest(password), null), {
      wait: isMovraEdition ? showLoginProgress : '登录中...',
      changesUser: true,
      // The session starts here and not after the await, as this callback also serves a user who
      // has left the screen. An answer without a user starts none.
      keep: (user, isLeft) => {
        if (user) HandlerUtil.startSession(user, isLeft);
      },
      // Only the server knows what was wrong with a login.
      fail: (failure) =>
        Dialogs.alert('系统提示', (failure instanceof WebTransException && failure.message) || noAnswer),
    });
    // No answer means that the failure has been dealt with by fail. An answer with an empty value
    // is a different case and gets its own message below.
    if (!answer) return;
    if (answer.value) this.leadOn(answer.value);
    else Dialogs.alert('系统提示', noAnswer);
  }

  private leadOn(user: UUser): void {
    // Read before any navigation, because stop sets this param to null.
    const goOn = this.param(afterLoginParam);
    // The order of the branches matters. A missing vehicle comes before everything else, even
    // before the action that waited for the login.
    if (!user.currentVehicle) {
      this.goTo(HandlerUtil.placeForMissingVehicle(user));
    } else if (this.isEntry) {
      this.goTo(new HomePlace());
    } else if (goOn && this.clientFactory.goBack()) {
      // goBack has already moved in the condition above. The waiting action brings its own place
      // change, so it runs 250 ms later, when the history has settled.
      this.clientFactory.skipNextPlaceChange();
      this.after(backTime, goOn);
    } else if (goOn) {
      // Reached when goBack returned false: there is no earlier screen to return to, so the action
      // starts from here.
      this.clientFactory.passOver(goOn);
    } else if (this.param(preLoginParam) !== null || !this.clientFactory.goBack()) {
      // Without preLoginParam the condition itself calls goBack, and when that succeeds nothing is
      // left to do. Home is for the other two cases.
      this.goTo(new HomePlace());
    }
  }
}
