/*
 * Has the user draw a gesture twice and stores it under the number of the session's user. A good
 * first stroke becomes `pattern`; later strokes are compared with it, and a match enables the save
 * button. `state` picks the prompt and the buttons, while `mistake` takes the prompt's place until
 * the pad is cleared. Strokes that are kept or refused stay visible for a moment with the pad
 * blocked, then `clearPad` makes room for the next.
 */
import './gestureScreen.css';
import { html } from 'lit-html';
import { saveGesturePassword } from '../../../store/GesturePasswordList';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { MySession } from '../../core/MySession';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { HomePlace, UserPlace } from '../../places';
import { gestureFromProfileParam, otherIdPageParam } from '../params';
import { PatternPad } from './PatternPad';
import { isSamePattern, leastCircles } from './patternStroke';

const prompts = { first: '绘制解锁方案', confirming: '请再次绘制图案进行确认', confirmed: '新的解锁图案' };
const feedbackTime = 900;

/** A new gesture: drawn, drawn again, saved. */
export class SetupModifyGesturePasswordView extends PhoneView {
  private readonly pad = new PatternPad(() => this.finishStroke());
  /**
   * Read at construction, because `stop` clears the parameter. A missing value counts as false and
   * leads home at the end.
   */
  private readonly isFromProfile = this.param(gestureFromProfileParam) === true;
  private state: keyof typeof prompts = 'first';
  private pattern: readonly string[] = [];
  private mistake: string | null = null;

  constructor() {
    super();
    this.swipeBack = false;
  }

  override getTitle() {
    return '设置手势密码';
  }

  override init() {
    super.init();
    this.takeBack(() => this.leave());
  }

  override stop() {
    super.stop();
    this.putParam(gestureFromProfileParam, null);
  }

  protected override content() {
    return this.pad.ground(html`<div class="gestureScreen">
      <p class=${this.mistake ? 'wrong' : ''} aria-live="polite">${this.mistake ?? prompts[this.state]}</p>
      ${this.pad.element}
      <div class="gestureScreen_buttons" ?hidden=${this.state === 'first'}>
        <button class="secondary" @click=${() => this.resetPad()}>重绘</button>
        <button class="primary" ?disabled=${this.state !== 'confirmed'} @click=${() => this.save()}>确定</button>
      </div>
    </div>`);
  }

  private finishStroke(): void {
    const { stroke } = this.pad;
    if (stroke.length < leastCircles) {
      this.refuse('应至少连接4个点，请重试');
    } else if (this.state === 'first') {
      // `state` is still 'first' here. `clearPad` moves it to 'confirming' 900 ms later, because
      // `pattern` is no longer empty.
      this.pattern = stroke;
      this.awaitNextStroke();
    } else if (isSamePattern(stroke, this.pattern)) {
      // The stroke stays on the pad, and a further touch goes on with it.
      this.state = 'confirmed';
    } else {
      // Also takes back an earlier match: after 0-1-2-5 was confirmed, a touch that adds 8 makes
      // the stroke differ, and the save button is disabled again.
      this.state = 'confirming';
      this.refuse('与上一次绘制不一致，请重新绘制');
    }
    this.draw();
  }

  private refuse(mistake: string): void {
    this.mistake = mistake;
    this.pad.show('wrong');
    this.awaitNextStroke();
  }

  private awaitNextStroke(): void {
    const { stroke } = this.pad;
    this.pad.isBlocked = true;
    // "重绘" may have cleared the pad meanwhile.
    this.after(feedbackTime, () => this.pad.stroke === stroke && this.clearPad());
  }

  private resetPad(): void {
    // Emptied first, since `clearPad` derives the state from it; this way drawing starts over from
    // the first stroke.
    this.pattern = [];
    this.clearPad();
  }

  private clearPad(): void {
    // After a refused repetition the first pattern still stands, so the user is asked for the
    // repetition only. With no pattern yet it is the first stroke again.
    this.state = this.pattern.length ? 'confirming' : 'first';
    this.mistake = null;
    this.pad.reset();
    this.draw();
  }

  private save(): void {
    const user = MySession.loginUser;
    // The gesture is stored by phone number, so without a user nothing is saved and the login
    // opens instead.
    if (!user) {
      this.putParam(otherIdPageParam, true);
      this.goTo(new UserPlace('SetupLoginView'));
      return;
    }
    saveGesturePassword(user.phoneNo, this.pattern);
    AnalyticsUtil.trackEventChecked('设置手势密码', 'onclick', 'modifySuccess');
    this.leave();
  }

  private leave(): void {
    this.goTo(this.isFromProfile ? new UserPlace('SetupUserSettingView') : new HomePlace());
  }
}
