/*
 * Takes the driving licence and its archive number, or lets the user skip them; a skip and a
 * confirmed success both end at home. submit checks one box after the other, then the login, and
 * sends the numbers through registerLicence. The answer is a yes or no apart from failures: a yes
 * also updates the user on the phone, a no leaves the form open. Two params read at creation set
 * the texts and the events counted.
 */
import { html, nothing } from 'lit-html';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MTextBox } from '../core/ui/form/MTextBox';
import { mButton } from '../core/ui/form/mButton';
import { plainNumber } from '../core/ui/form/plainNumber';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { StringUtil } from '../core/util/StringUtil';
import { HomePlace } from '../places';
import { paperHint } from '../traff/common/paperHint';
import { TraffUtil } from '../traff/common/TraffUtil';
import { AccountFormView } from './AccountFormView';
import { registerSteps } from './accountSteps';
import { registerLicence } from './licence/LicenceFormView';
import { licenceNote } from './licenceNote';
import { fromChatAppParam, licenceFlowParam } from './params';
import { updateUser } from './updateUser';

const registeredText = '登记驾驶证成功！';
const refusedText = '登记驾驶证号失败！';

/** The last step of the registration: the user's driving licence. */
export class SetupRegisterJszView extends AccountFormView {
  private readonly licence = new MTextBox({ title: '驾驶证号', maxLength: 18, upperCase: true, format: plainNumber });
  private readonly archive = new MTextBox({ title: '档案编号', maxLength: 12, format: plainNumber });
  /**
   * SetupRegisterCarView sets this param, SetupSelectRegisterCarView doesn't. Coming from the
   * latter alone, the form shows no steps and a plain submit button.
   */
  private readonly isRegistration = this.param(licenceFlowParam) !== null;
  private readonly isFromChatApp = this.param(fromChatAppParam) === true;

  constructor() {
    super();
    this.showBackButton = false;
    this.swipeBack = false;
  }

  override getTitle() {
    return '登记驾驶证';
  }

  override init() {
    super.init();
    this.setRightButtonText('跳过', () => this.skip());
    this.onBack(() => {});
  }

  protected override content() {
    return html`<div class="accountForm">
      <div class="card">${widgetListItem(this.licence)} ${widgetListItem(this.archive, paperHint('archiveNo'))}</div>
      ${licenceNote()} ${mButton(this.isRegistration ? '完成' : '提交', () => this.submit())}
      ${this.isRegistration ? registerSteps(4) : nothing}
    </div>`;
  }

  private skip(): void {
    if (this.isFromChatApp) AnalyticsUtil.trackEventChecked('微信登陆', '点击', '微信登陆-登记驾驶证-跳过-(187)');
    this.goTo(new HomePlace());
  }

  private async submit(): Promise<void> {
    if (!this.checkOnline()) return;
    // Counted before the input is checked, so taps on an incomplete form are included.
    if (this.isFromChatApp) AnalyticsUtil.trackEventChecked('微信登陆', '点击', '微信登陆-登记驾驶证-完成-(186)');
    else AnalyticsUtil.trackEventChecked('用户注册', '完成', '注册-登记驾驶证');

    const licenceNo = this.licence.getText();
    const archiveNo = this.archive.getText();
    // The licence is settled completely before the archive number is looked at: with both boxes
    // empty, the user is asked for the licence first.
    if (StringUtil.isEmpty(licenceNo)) return this.askAgain(this.licence, '请输入驾驶证号');
    if (!this.passes([TraffUtil.isInvalidLicenceNo(licenceNo), '请输入正确的驾驶证号', this.licence])) return;
    if (StringUtil.isEmpty(archiveNo)) return this.askAgain(this.archive, '请输入档案编号');
    // The number must have exactly 12 characters. The box takes no more than that, so in practice
    // this catches short ones, such as 11.
    if (!this.passes([archiveNo.length !== 12, '请输入正确的档案编号', this.archive])) return;
    // Comes last, so a user who must log in has valid numbers in the form by then.
    if (!this.checkLogin()) return;

    const numbers = { licenceNo, archiveNo };
    const registered = await send((nextStep) => registerLicence(numbers, nextStep), {
      wait: '登记驾驶证中...',
      // A refused registration gives false, and the stored user keeps the old numbers.
      keep: (done) => done && updateUser(numbers),
      // Uses the same two texts as the alerts below, for a user who is no longer on this screen.
      ifLeft: (done) => (done ? registeredText : refusedText),
    });
    if (!registered) return;
    // Home opens when the alert is closed, not before, so the user has read the result by then.
    if (registered.value) Dialogs.alert('登记驾驶证', registeredText, () => this.goTo(new HomePlace()));
    else Dialogs.alert('登记驾驶证', refusedText);
  }
}
