import './RegisterButton.css';
import { shell } from '../../../platform/shell';
import { MobileConstants_ } from '../../../settings';
import { WebTransException } from '../../../shared/rpc/WebTransException';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { type Answer, ask, send } from '../../core/calls';
import { handleFailure } from '../../core/MyAsyncCallback';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { Toast } from '../../core/ui/dialog/Toast';
import { UserPlace } from '../../places';
import { passwordResetParam, verifiedPhoneParam } from '../params';

/** What is offered once the server refuses to send another code. */
const helps = {
  REGISTER: { text: '没收到短信？', refusal: /SMS-0[35]/, give: verifyRegistration },
  RETRIEVE: { text: '没收到短信？', refusal: /SMS-0[35]/, give: verifyPasswordReset },
  advise: { text: '我要反馈', refusal: /SMS-05/, give: advise },
};

interface RegisterButtonOptions {
  readonly onTap: () => void;
  /** An SMS of the user's own, to register or to get a new password; or a word to the desk. */
  readonly help?: keyof typeof helps;
}

/**
 * Asks for an SMS code. Its screen checks the phone number and knows the request:
 *
 *   codeButton = new RegisterButton({ help: 'REGISTER', onTap: () => this.requestCode() });
 *
 *   if (!this.codeButton.shouldRequestCode(phone)) return;
 *   const answer = await this.codeButton.request(() => MyRPC.traff().getVerificationCode(phone, 'REGISTER'));
 *   if (!answer) return; // the user has been told, or has left
 */
export class RegisterButton {
  readonly element = document.createElement('button');
  private readonly help: (typeof helps)[keyof typeof helps] | undefined;
  private state: 'idle' | 'counting' | 'help' = 'idle';
  private seconds = 0;
  /** Stays set: the server's limit holds for the whole day. */
  private codeRequestFailed = false;
  private timer: ReturnType<typeof setInterval> | undefined;

  constructor({ onTap, help }: RegisterButtonOptions) {
    this.help = help && helps[help];
    this.element.className = 'RegisterButton';
    this.element.addEventListener('click', onTap);
    this.show('idle');
  }

  /** False while the button counts, and while it offers help: then the tap was for that. */
  shouldRequestCode(phone: string): boolean {
    if (this.state === 'help' && phone) this.help?.give(phone, this);
    return this.state === 'idle';
  }

  /** Counts down, and sends the request a little later, wherever the user is by then. */
  request<T>(call: () => Promise<T>, tell: (failure: unknown) => void = handleFailure): Promise<Answer<T> | undefined> {
    this.startCountdown();
    return send(() => pause(3000).then(call), {
      about: this,
      fail: (failure) => {
        const text = failure instanceof WebTransException ? (failure.message ?? '') : '';
        if (this.help?.refusal.test(text)) this.markRefused();
        // No code is on its way: the countdown ends with its next tick.
        if (!(failure instanceof WebTransException)) this.seconds = 0;
        tell(failure);
      },
    });
  }

  startCountdown(): void {
    this.seconds = 59;
    this.show('counting');
    clearInterval(this.timer);
    this.timer = setInterval(() => this.tick(), 1000);
  }

  /** The server sends no more codes today: the countdown gives way to the help. */
  markRefused(): void {
    this.codeRequestFailed = true;
  }

  /** The phone number has changed, and the new one may still get a code. */
  resetToIdle(): void {
    if (this.state === 'help') this.show('idle');
  }

  private tick(): void {
    this.seconds--;
    const isOver = this.seconds < 0 || !this.element.isConnected;
    if (isOver || this.codeRequestFailed) clearInterval(this.timer);
    this.show(this.codeRequestFailed ? 'help' : isOver ? 'idle' : 'counting');
  }

  private show(state: typeof this.state): void {
    this.state = state;
    this.element.dataset.state = state;
    const texts = { idle: '获取验证码', counting: `${this.seconds}`, help: this.help?.text ?? '' };
    this.element.textContent = texts[state];
  }
}

function pause(ms: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms));
}

async function verifyRegistration(phone: string, button: RegisterButton): Promise<void> {
  if (!(await verifyBySms(phone, 'REGISTER', button))) return;
  clientFactory.putParam(verifiedPhoneParam, phone);
  clientFactory.placeController.goTo(new UserPlace('SetupUserRegisterPasswordView'));
}

async function verifyPasswordReset(phone: string, button: RegisterButton): Promise<void> {
  if (!(await verifyBySms(phone, 'RETRIEVE', button))) return;
  // The server takes the word in place of a code, once it has the SMS.
  clientFactory.putParam(passwordResetParam, `${phone}_YZSJ`);
  clientFactory.placeController.goTo(new UserPlace('SetupNewPasswordView'));
}

/** The user proves the number by an SMS from it. False, too, for whoever has left the screen meanwhile. */
async function verifyBySms(phone: string, purpose: string, button: RegisterButton): Promise<boolean> {
  const { smsNumber, appName } = MobileConstants_;
  try {
    await shell.sendSms(smsNumber, `YZSJ直接发送此短信以验证手机号，1小时内发送有效，【${appName}】`);
  } catch {
    Toast.make('短信发送失败，请稍后重试！', 3000).show();
    return false;
  }
  // The messaging app may have been open for long.
  if (!button.element.isConnected) return false;
  const fail = () => Toast.make('验证失败，请重新发送短信！', 3000).show();
  const arrival = pause(20_000).then(() => MyRPC.traff().getYMSmsUplinkByPhoneNo(phone, purpose));
  const answer = await ask(arrival, { wait: '正在验证中...', fail });
  if (answer && answer.value !== '0000') fail();
  return answer?.value === '0000';
}

async function advise(phone: string): Promise<void> {
  AnalyticsUtil.trackEventChecked('用户注册', 'onclick', '用户注册_收不到验证码_意见反馈');
  const sent = await send(() => pause(3000).then(() => MyRPC.user().advise(`${phone}收不到验证码`, '短信接收')), {
    wait: '意见反馈中...',
    about: advise,
  });
  if (sent) Dialogs.alert('系统提示', '谢谢您的反馈！');
}
