/*
 * Checks the password for the phone number stored on this device, then carries on with what the
 * user came for. Parameters taken at construction choose the way: cancelling the account goes
 * through `cancel`, anything else through `logIn`, which puts the answer into the session before
 * it removes the gesture or opens the drawing screen. Without a stored number there is nothing to
 * check, so `onLoad` hands over to the ordinary login.
 */
import { html } from 'lit-html';
import { findGesturePassword, removeGesturePassword } from '../../../store/GesturePasswordList';
import { rememberLogin, userInfoStore } from '../../../store/LocalUserInfo';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { send } from '../../core/calls';
import { refusalCode } from '../../core/MyAsyncCallback';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { MPasswordTextBox } from '../../core/ui/form/MPasswordTextBox';
import { mButton } from '../../core/ui/form/mButton';
import { widgetListItem } from '../../core/ui/form/widgetListItem';
import { present } from '../../core/util/present';
import { StringUtil } from '../../core/util/StringUtil';
import { HomePlace, UserPlace } from '../../places';
import { AccountFormView, passwordDigest } from '../AccountFormView';
import { fixedField } from '../fixedField';
import { icon } from '../icons';
import { cancelAccount } from '../logout';
import { checkLoginModeParam, gestureFromProfileParam } from '../params';

/** Asks for the password once more: before the gesture lock is changed or switched off, or the account cancelled. */
export class SetupCheckLoginView extends AccountFormView {
  private readonly phoneNo = userInfoStore.load()?.phoneno ?? '';
  private readonly password = new MPasswordTextBox({ title: '登录密码', placeholder: '6-12位' });
  private readonly isCancelling = this.param(checkLoginModeParam) === 1;
  /**
   * Serves two questions. True asks for a new gesture, while `isFromProfile` looks at whether the
   * parameter was there at all, so false counts for it too.
   */
  private readonly wantsNewGesture = this.takeParam(gestureFromProfileParam);
  private readonly isFromProfile = MySession.loginUser !== null || this.wantsNewGesture !== null;

  override getTitle() {
    return '验证登录';
  }

  override init() {
    super.init();
    this.takeBack(() => this.goTo(this.isFromProfile ? new UserPlace('SetupUserSettingView') : new HomePlace()));
  }

  override onLoad() {
    super.onLoad();
    if (StringUtil.isEmpty(this.phoneNo)) this.after(250, () => this.afterSlide(() => this.openLogin()));
  }

  protected override content() {
    return html`<div class="accountForm">
      <div class="card">${widgetListItem(fixedField('手机号码', this.phoneNo))}${widgetListItem(this.password)}</div>
      ${mButton(html`${icon.login}验证`, () => this.check())}
    </div>`;
  }

  /** Back from the login leads home. */
  private openLogin(): void {
    MySession.setLoginUser(null);
    // Has to come before the step to home, which is made so that home lies beneath the login.
    this.clientFactory.skipNextPlaceChange();
    this.goTo(new HomePlace());
    this.goTo(new UserPlace('SetupLoginView'));
  }

  private check(): void {
    const password = this.password.getText();
    // Five characters are asked for again without a call to the server; six go on.
    if (StringUtil.isEmpty(password) || password.length < 6) this.askAgain(this.password, '请输入正确的登录密码！');
    else if (this.isCancelling) this.cancel(password);
    else this.logIn(password);
  }

  private async logIn(password: string): Promise<void> {
    AnalyticsUtil.trackEventChecked('用户修改手势密码验证登录', 'onclick', 'checkLogin');
    const checked = await send(() => MyRPC.user().login(this.phoneNo, passwordDigest(password), null).then(present), {
      wait: '登录校验中...',
      changesUser: true,
      keep: (user) => {
        MySession.logIn(user);
        rememberLogin(user);
      },
    });
    if (!checked) return;
    const { phoneNo } = checked.value;
    // A gesture in use, with no new one wanted, means that the lock is being switched off. With no
    // gesture, one not in use, or a wish for a new one, the user goes on to draw.
    if (findGesturePassword(phoneNo)?.showGesturePassword && !this.wantsNewGesture) {
      removeGesturePassword(phoneNo);
      this.goTo(new UserPlace('SetupUserSettingView'));
    } else {
      // Has to be set before `goTo`: the drawing screen reads it as it is built, and returns to
      // the settings for true, to home otherwise.
      this.putParam(gestureFromProfileParam, this.isFromProfile);
      this.goTo(new UserPlace('SetupModifyGesturePasswordView'));
    }
  }

  private cancel(password: string): void {
    AnalyticsUtil.trackEventChecked('用户注销账户', 'onclick', 'checkLogin');
    if (!this.checkLogin()) return;
    cancelAccount(password, () => this.goTo(new HomePlace()), {
      fail: (failure) => {
        // This code alone is put down to the password and leads back to its box; other failures
        // get the general text.
        if (refusalCode(failure) === 'L-W01') this.askAgain(this.password, '密码错误，请重试。');
        else Dialogs.alert('系统提示', '操作失败，请重试。');
      },
    });
  }
}
