/*
 * Compares a drawn stroke with the gesture stored for the user's number and either lets the user
 * on or ends the login. The pad reports a finished stroke to `finishStroke`, which blocks it and
 * then refuses, unlocks or logs out. Unlocking returns at once if the session has a user;
 * otherwise it fetches one first, and goes on as a guest if there is none. The ways out to another
 * screen run through `leaveFor`, the logouts through `logOut` before that.
 */
import './gestureScreen.css';
import { html } from 'lit-html';
import type { SimplePlace } from '../../../sdk/SimplePlace';
import { findGesturePassword, removeGesturePassword } from '../../../store/GesturePasswordList';
import { forgetLogin, userInfoStore } from '../../../store/LocalUserInfo';
import { send } from '../../core/calls';
import { getFailureText } from '../../core/MyAsyncCallback';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { endLogin } from '../../core/session/endLogin';
import { fetchCurrentUser } from '../../core/session/restoreLogin';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { Toast } from '../../core/ui/dialog/Toast';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { leaveUploads } from '../../core/uploads';
import { HomePlace, UserPlace } from '../../places';
import { afterLoginParam, otherIdPageParam } from '../params';
import { PatternPad } from './PatternPad';
import { isSamePattern, leastCircles } from './patternStroke';

const feedbackTime = 700;
const backTime = 250;

const storedPhoneNo = () => userInfoStore.load()?.phoneno ?? null;

/** The lock: it opens to the user's gesture, and ends the login after five wrong ones. It is shown by its address only. */
export class SetupGesturePasswordView extends PhoneView {
  private readonly pad = new PatternPad(() => this.finishStroke());
  /**
   * Looked up by the session's number or, before there is a session, by the stored one. If no
   * gesture is found the list is empty, and `onLoad` leaves the lock after a short wait.
   */
  private readonly pattern =
    findGesturePassword(MySession.loginUser?.phoneNo ?? storedPhoneNo())?.gesturePassword ?? [];
  /**
   * Counted down before it is tested: the first wrong pattern leaves 4 and says so, the fifth
   * leaves 0 and logs out. A stroke of fewer than four circles costs no attempt.
   */
  private attemptsLeft = 5;

  constructor() {
    super();
    this.showBackButton = false;
    this.swipeBack = false;
  }

  override getTitle() {
    return '用户登录';
  }

  override onLoad() {
    super.onLoad();
    if (!this.pattern.length) this.after(backTime, () => this.afterSlide(() => this.goBack()));
  }

  protected override content() {
    return this.pad.ground(html`<div class="gestureScreen">
      <img src="images/user/gesturepassword/touxiang.png" width="52" height="49" alt="" />
      <p>${MySession.loginUser?.phoneNo}</p>
      ${this.pad.element}
      <div class="gestureScreen_links">
        <button @click=${() => this.forgetGesture()}>忘记手势密码</button><i></i>
        <button @click=${() => leaveUploads(() => this.changeUser('退出登录中...'))}>用其他用户登录</button>
      </div>
    </div>`);
  }

  private finishStroke(): void {
    const { pad } = this;
    // Blocked before the verdict. A refusal lifts this through `reset` after 700 ms; unlocking and
    // logging out don't, so no further stroke begins while they run.
    pad.isBlocked = true;
    if (pad.stroke.length < leastCircles) this.refuse('应至少连接4个点，请重试。');
    else if (isSamePattern(pad.stroke, this.pattern)) this.unlock();
    else if (--this.attemptsLeft) this.refuse(`密码错误，还可以输入${this.attemptsLeft}次。`);
    else this.changeUser('手势密码错误，退出登录中...');
  }

  private refuse(mistake: string): void {
    this.pad.show('wrong');
    Toast.make(mistake, feedbackTime).show();
    this.after(feedbackTime, () => this.pad.reset());
  }

  private async unlock(): Promise<void> {
    if (!userInfoStore.load()) return this.goOnAsGuest();
    if (MySession.loginUser) return this.goBack();
    // Whatever keeps the user out isn't worth a word here: home tells it.
    const found = await send(() => fetchCurrentUser().catch(() => null), {
      wait: '用户登录中...',
      // A failed fetch arrives here as null, which must not be logged in; below, the same null
      // leads on as a guest.
      keep: (user) => user && MySession.logIn(user),
    });
    if (!found) return;
    if (!found.value) return this.goOnAsGuest();
    const goOn = this.param(afterLoginParam);
    if (!goOn) return this.goBack();
    // Taken out before it runs, so that a later unlocking doesn't repeat the same step.
    this.putParam(afterLoginParam, null);
    this.clientFactory.skipNextPlaceChange();
    this.clientFactory.goBack();
    // Waits 250 ms after the step back, so that what was interrupted by the lock goes on once the
    // lock has been left.
    this.after(backTime, goOn);
  }

  private goBack(): void {
    if (!this.clientFactory.goBack()) this.leaveFor(new HomePlace());
  }

  private goOnAsGuest(): void {
    MySession.setLoginUser(null);
    this.leaveFor(new HomePlace());
  }

  private forgetGesture(): void {
    const leave = () => {
      // Removed before the logout, so the old gesture is gone even if the server then fails to
      // answer.
      removeGesturePassword(storedPhoneNo());
      this.logOut('退出登录中...', () => this.leaveFor(new UserPlace('SetupCheckLoginView')));
    };
    Dialogs.confirm('系统提示', '忘记手势密码，需重新登录', () => leaveUploads(leave));
  }

  private changeUser(wait: string): void {
    this.logOut(wait, () => {
      this.putParam(otherIdPageParam, true);
      this.leaveFor(new UserPlace('SetupLoginView'));
    });
  }

  /** The phone's login ends whatever the server says. */
  private logOut(wait: string, leadOn: () => void): void {
    this.pad.isBlocked = true;
    // Gets null after a good logout and a text after a failed one. The phone's own login is
    // dropped in both cases, and the text is shown after `leadOn`, so that it follows the change
    // of screen.
    const finish = (failureText: string | null) => {
      forgetLogin('loginKey');
      MySession.logOut();
      leadOn();
      if (failureText) Dialogs.alertUntilRead('提示', failureText);
    };
    // Turns a failure into its text, so `send` sees a result either way and `finish` runs as its
    // `keep`.
    const unLogin = () => endLogin(() => MyRPC.user().unLogin()).then(() => null, getFailureText);
    if (MySession.loginUser) send(unLogin, { wait, about: this, changesUser: true, keep: finish });
    else finish(null);
  }

  /** Nobody comes back to the lock. */
  private leaveFor(place: SimplePlace): void {
    this.clientFactory.passOver(() => this.goTo(place));
  }
}
