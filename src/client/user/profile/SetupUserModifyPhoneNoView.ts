/*
 * Changes the account's phone number in two passes through the same view, told apart by
 * newPhoneStepParam. The first pass has an SMS code for the old number checked, then opens the
 * same place again with the parameter set. The second takes a new number with its own code and
 * submits both. A successful change updates the session, the stored login and the gesture password
 * before the success screen opens. Failures are matched against a small table, and what is told
 * also depends on whether an earlier attempt went unanswered.
 */
import { html } from 'lit-html';
import { WebTransException } from '../../../shared/rpc/WebTransException';
import { moveGesturePassword } from '../../../store/GesturePasswordList';
import { updateLogin } from '../../../store/LocalUserInfo';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { send } from '../../core/calls';
import { handleFailure, refusalCode } from '../../core/MyAsyncCallback';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { MNumberTextBox } from '../../core/ui/form/MNumberTextBox';
import { mButton } from '../../core/ui/form/mButton';
import { phoneNumber } from '../../core/ui/form/plainNumber';
import { stepBar } from '../../core/ui/form/stepBar';
import { widgetListItem } from '../../core/ui/form/widgetListItem';
import { present } from '../../core/util/present';
import { StringUtil } from '../../core/util/StringUtil';
import { HomePlace, UserPlace } from '../../places';
import { isAccountPhone } from '../AccountFormView';
import { RegisterButton } from '../common/RegisterButton';
import { fixedField } from '../fixedField';
import { MemberView } from '../MemberView';
import { newPhoneStepParam } from '../params';

/**
 * tellFailure looks for these codes within the server's code, and the first match gives the text.
 */
const refusals = [
  ['L-W12', '系统繁忙，请稍后再试！'],
  ['L-W02', '新手机号码已经注册，无法更换！'],
  ['L-W10', '号码更换已经超过次数限制,30天内最多一次,365天内最多3次'],
] as const;

/**
 * This replaces the texts of L-W02 and L-W10 once an earlier attempt has gone unanswered, because
 * that attempt itself may have caused the refusal.
 */
const mayBeChanged = '上次的更换可能已经成功，请重新打开应用查看手机号码！';

const stepPause = 400;
const profile = () => new UserPlace('SetupUserSettingView');

/** A new phone number for the account: an SMS proves the old one, then, on a screen of its own, the new one. */
export class SetupUserModifyPhoneNoView extends MemberView {
  protected override readonly guestWay = [new HomePlace(), 500] as const;
  /**
   * This keeps the number from when the view was created. After a change the session holds the new
   * one, and requestCode compares the two to notice it.
   */
  private readonly oldPhone = MySession.loginUser?.phoneNo ?? '';
  /**
   * The parameter is read while the view is being built; null means the first step.
   */
  private readonly isSecondStep = this.takeParam(newPhoneStepParam) !== null;
  /** The server may have changed the number, and refuses the next try for that. */
  private isUnanswered = false;
  /**
   * The latest attempt to change the number, which requestCode awaits before it asks for another
   * code. It is undefined until the first submit.
   */
  private change: Promise<unknown> | undefined;
  private readonly phone = new MNumberTextBox({
    title: '手机号码',
    placeholder: '请填写注册手机号',
    maxLength: 11,
    format: phoneNumber,
    // The button's field is set further down, which works because this runs on input and not while
    // the fields are being set up. An edited number resets the button, as its state belonged to
    // the former number.
    onInput: () => this.codeButton.resetToIdle(),
  });
  private readonly code = new MNumberTextBox({ title: '验证码', maxLength: 4 });
  private readonly codeButton = new RegisterButton({ help: 'advise', onTap: () => this.requestCode() });

  override getTitle() {
    return '更换号码';
  }

  override init() {
    this.setBackText('个人信息');
    super.init();
    // The first step shows the old number as a fixed field, but requestCode reads this.phone in
    // both steps, so it has to be filled here although it isn't drawn.
    if (!this.isSecondStep) this.phone.setText(this.oldPhone);
    // A logged-in account without a phone number has nothing to verify, so it leaves the same way
    // as a guest.
    if (MySession.loginUser && !this.oldPhone) this.leadOnAfter(...this.guestWay);
  }

  protected override content() {
    const { isSecondStep } = this;
    return html`<div class="accountForm">
      <div class="card">
        ${widgetListItem(isSecondStep ? this.phone : fixedField('手机号码', this.oldPhone))}
        ${widgetListItem(this.code, this.codeButton.element)}
      </div>
      ${isSecondStep ? mButton('提交', () => this.submit()) : mButton('下一步', () => this.checkOldPhone())}
      ${stepBar(['验证原手机号', '验证新手机号'], isSecondStep ? 2 : 1)}
    </div>`;
  }

  private requestCode(): void {
    const phone = this.phone.getText();
    const isFit = this.passes(
      [StringUtil.isEmpty(phone), '请输入手机号码', this.phone],
      [phone.length !== 11, '请输入正确的手机号码', this.phone],
    );
    if (!isFit) return;
    this.code.setFocus();
    // The button decides first whether a code is to be requested at all. The stricter account
    // check follows for the second step only, so an old number that no longer fits that rule can
    // still receive its code.
    if (!this.codeButton.shouldRequestCode(phone)) return;
    if (!this.passes([this.isSecondStep && !isAccountPhone(phone), '请输入正确的手机号码', this.phone])) return;
    const getCode = () => MyRPC.traff().getVerificationCode(phone, this.isSecondStep ? 'MODIFYNEW' : 'MODIFYOLD');
    this.codeButton.request(
      // An earlier code may change the number meanwhile: then the server would refuse to send this one.
      async () => {
        await this.change;
        const { phoneNo } = MySession.loginUser ?? {};
        // If the session already holds another number, this gives false and no code is requested.
        // While it holds the old number, or none, the request goes out.
        return (!phoneNo || phoneNo === this.oldPhone) && getCode();
      },
      (failure) => this.tellCodeFailure(failure),
    );
  }

  private async checkOldPhone(): Promise<void> {
    if (this.isDone) return;
    AnalyticsUtil.trackEventChecked('我', '点击', '我-个人信息-更换手机号-下一步-(124)');
    const code = this.code.getText();
    const isFit = this.passes(
      [StringUtil.isEmpty(code), '请输入验证码!', this.code],
      [code.length < 4, '请输入正确的验证码', this.code],
    );
    if (!isFit || !(await send(() => MyRPC.user().checkCode(this.oldPhone, code), { wait: '原号码验证中...' }))) return;
    // The parameter is put right before the move, so that the view opened by it starts with the
    // second step.
    this.openAbove(profile(), stepPause, () => {
      this.putParam(newPhoneStepParam, true);
      this.goTo(new UserPlace('SetupUserModifyPhoneNoView'));
    });
  }

  private async submit(): Promise<void> {
    if (this.isDone) return;
    AnalyticsUtil.trackEventChecked('我', '点击', '我-个人信息-更换手机号-提交-(125)');
    const phone = this.phone.getText();
    const code = this.code.getText();
    const isFit = this.passes(
      [StringUtil.isEmpty(phone), '请输入手机号', this.phone],
      [!isAccountPhone(phone), '请输入正确的手机号', this.phone],
      [phone === this.oldPhone, '输入的新号码与旧号码一样，请重新输入', this.phone],
      [StringUtil.isEmpty(code), '请输入验证码', this.code],
      [code.length < 4, '请输入正确的验证码', this.code],
    );
    if (!isFit || !this.checkLogin()) return;
    const userId = String(MySession.getUserId());
    // The promise is stored before it is awaited, so a code requested in the meantime can wait for
    // it. The user id was read beforehand and stays the same for this request.
    this.change = send(() => MyRPC.user().modifyPhoneNo(userId, this.oldPhone, phone, code).then(present), {
      wait: '新号码验证中...',
      // The gesture password is moved along with the login, from the old number to the new one.
      keep: (user) => {
        MySession.setLoginUser(user);
        updateLogin(user);
        moveGesturePassword(this.oldPhone, phone);
      },
      ifLeft: '号码更换成功',
      fail: (failure) => {
        // A null code means that the failure was no refusal by the server, so the change may have
        // gone through. The flag is never reset in this view: a later refusal doesn't settle what
        // became of the earlier attempt.
        this.isUnanswered ||= refusalCode(failure) === null;
        this.tellFailure(failure);
      },
    });
    if (await this.change)
      this.openAbove(profile(), stepPause, () => this.goTo(new UserPlace('SetupModifyPhoneNoSuccessView')));
  }

  /** The server names the day's limit in the code or in the text. */
  private tellCodeFailure(failure: unknown): void {
    if (failure instanceof WebTransException && `${failure.code} ${failure.message}`.includes('SMS-05')) {
      // The button is marked as refused for the daily limit only; other failures take the common
      // path and leave its state alone.
      this.codeButton.markRefused();
      Dialogs.alert('系统提示', '当天发送短信次数已达到两次');
    } else {
      this.tellFailure(failure);
    }
  }

  private tellFailure(failure: unknown): void {
    // Without a match both names are undefined, and the failure goes to handleFailure. Take L-W10:
    // after an unanswered attempt the user reads mayBeChanged, otherwise the limit text, and
    // closing that leads to the profile. L-W12 keeps its own text in both cases, since being busy
    // says nothing about the number.
    const [code, text] = refusals.find(([code]) => refusalCode(failure)?.includes(code)) ?? [];
    if (text && code !== 'L-W12' && this.isUnanswered) Dialogs.alert('系统提示', mayBeChanged);
    else if (text) Dialogs.alert('系统提示', text, code === 'L-W10' ? () => this.goTo(profile()) : undefined);
    else handleFailure(failure);
  }
}
