/*
 * Holds what the forms with an SMS code share: the two boxes, the key that requests a code, the
 * line for the agreement and the trip to its text and back. A subclass names its purpose, arranges
 * the parts and decides what the answer to a request means. Checking the typed code is left to the
 * subclass, with `tellCheckFailure` for its errors.
 */
import { html } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { LateLoginEvent } from '../core/events';
import { handleFailure } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MNumberTextBox } from '../core/ui/form/MNumberTextBox';
import { phoneNumber } from '../core/ui/form/plainNumber';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { StringUtil } from '../core/util/StringUtil';
import { HomePlace, UserPlace } from '../places';
import { AccountFormView, isAccountPhone } from './AccountFormView';
import { agreementLine } from './agreementLine';
import { RegisterButton } from './common/RegisterButton';
import { registerInputParam, serveProtocolParam } from './params';

/** The user proves a phone number by the code that an SMS brings there. */
export abstract class PhoneCodeView extends AccountFormView {
  protected readonly phone = new MNumberTextBox({
    title: '手机号码',
    placeholder: '请填写注册手机号',
    maxLength: 11,
    format: phoneNumber,
    // Another number makes the state of the key for the former one void. The field `codeButton` is
    // filled only in the constructor, which works because this function reads it on input, not
    // when the box is made.
    onInput: () => this.codeButton.resetToIdle(),
  });
  protected readonly code = new MNumberTextBox({ title: '验证码', maxLength: 4 });
  /**
   * Ticked from the start. Nothing in this class refuses an unticked agreement; the subclass has
   * to check it before it goes on.
   */
  protected isAgreed = true;
  private readonly purpose: 'REGISTER' | 'RETRIEVE' | 'CHECKPHONE';
  private readonly codeButton: RegisterButton;

  constructor(purpose: 'REGISTER' | 'RETRIEVE' | 'CHECKPHONE') {
    super();
    this.purpose = purpose;
    const help = purpose === 'CHECKPHONE' ? 'advise' : purpose;
    this.codeButton = new RegisterButton({ help, onTap: () => this.requestCode() });
  }

  override init(): void {
    super.init();
    // The way back from a registration that is still on its way leads here.
    this.on(LateLoginEvent, () => this.goToAfterSlide(new HomePlace()));
  }

  /** The server has been asked for a code; an empty answer means that it sent none. */
  protected abstract onCodeAnswer(answer: string | null, phone: string): void;

  protected rows() {
    return html`<div class="card">
      ${widgetListItem(this.phone)}${widgetListItem(this.code, this.codeButton.element)}
    </div>`;
  }

  protected agreement() {
    const toggle = () => {
      this.isAgreed = !this.isAgreed;
      this.draw();
    };
    return agreementLine(`${MobileConstants_.appName}用户服务协议`, this.isAgreed, toggle, () => this.openAgreement());
  }

  /**
   * Also guards the request for a code, so a subclass that overrides it changes the messages there
   * too.
   */
  protected passesPhone(): boolean {
    const phone = this.phone.getText();
    return this.passes(
      [StringUtil.isEmpty(phone), '请输入手机号码', this.phone],
      [!isAccountPhone(phone), '请输入正确的手机号码', this.phone],
    );
  }

  /** What was typed before the user read the agreement. */
  protected restoreInput(): void {
    // Two empty boxes were stored as "_", which splits into two empty strings; without a stored
    // text the defaults give the same. The split relies on neither box containing "_".
    const [phone = '', code = ''] = this.param(registerInputParam)?.split('_') ?? [];
    this.phone.setText(phone);
    this.code.setText(code);
  }

  private openAgreement(): void {
    this.putParam(serveProtocolParam, `${this.phone.getText()}_${this.code.getText()}`);
    this.goTo(new UserPlace('SetupServeProtocolView'));
  }

  private async requestCode(): Promise<void> {
    if (!this.checkOnline() || !this.passesPhone()) return;
    // Read once before the wait, so that the answer is reported with the number it was requested
    // for, even if the box has changed since.
    const phone = this.phone.getText();
    this.code.setFocus();
    if (!this.codeButton.shouldRequestCode(phone)) return;
    const answer = await this.codeButton.request(() => MyRPC.traff().getVerificationCode(phone, this.purpose));
    // No answer object at all ends here silently. An object whose `value` is empty still goes to
    // `onCodeAnswer`, because that is how the server says that it sent no code.
    if (answer) this.onCodeAnswer(answer.value, phone);
  }
}

/** The server says itself what is wrong with a code. */
export function tellCheckFailure(failure: unknown): void {
  if (failure instanceof WebTransException) handleFailure(failure);
  else Dialogs.alert('系统提示', '未知错误，请重试。');
}
