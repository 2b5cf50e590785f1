/*
 * Looks up the owner's phone number for a vehicle, has a code sent to it and checks that code
 * before the study goes on. The lookup sets the number and the problem together, and both buttons
 * refuse to act until there is a number. Once the code is accepted, the study state decides which
 * parameters the next view finds.
 */
import './SetupCheckPhoneView.css';
import { html, nothing } from 'lit-html';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { ask, send } from '../core/calls';
import { handleFailure, refusalCode } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { formNote } from '../core/ui/form/formNote';
import { MNumberTextBox } from '../core/ui/form/MNumberTextBox';
import { mButton } from '../core/ui/form/mButton';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { icon } from '../core/ui/icons';
import { XxmfPlace } from '../places';
import { RegisterButton } from '../user/common/RegisterButton';
import { countTap, phoneCheck } from './countTap';
import type { Vehicle } from './eligibility';
import { carDataParam, nextStepParam, studyGoesOnParam } from './params';
import { StudyStepView } from './StudyStepView';
import { ownerPhoneAdvice, stepHead } from './studyParts';
import { hasWatched, watched } from './studyState';

const noPhone = '查不到车主手机';
const lookupFailed = '查询失败请刷新';
const lookingUp = '正在获取中...';
const codeLength = 4;

/** The vehicle's owner agrees to the study: with a code sent to the number that the vehicle administration has. */
export class SetupCheckPhoneView extends StudyStepView {
  private readonly code = new MNumberTextBox({ title: '验证码', maxLength: codeLength });
  private readonly codeButton = new RegisterButton({ onTap: () => this.requestCode() });
  /** As the server gives it, perhaps partly hidden; it goes back unchanged. */
  private phone = '';
  /**
   * Null while the first lookup runs as well as after a good one; the empty number tells the two
   * apart.
   */
  private problem: typeof noPhone | typeof lookupFailed | null = null;

  override getTitle() {
    return '验证手机号';
  }

  override init(): void {
    super.init();
    if (!this.user) return;
    // A vehicle handed over as a parameter goes before the bound one. With neither, the user is
    // sent to select one.
    const vehicle = this.param(carDataParam) ?? this.boundVehicle;
    if (vehicle) this.lookUp(vehicle, true);
    else this.goToAfterLoading(new XxmfPlace('SetupXxmfSelectCarView'));
  }

  protected override content() {
    const { problem, phone } = this;
    const owner = html`<output class="checkPhone_owner" ?data-problem=${problem !== null}>${problem ?? phone}</output>`;
    return html`${stepHead('手机号', '参与减分活动，需要验证您在车管所预留的手机号：')}
      <div class="card">
        ${widgetListItem({ title: '手机号码', element: owner })}${widgetListItem(this.code, this.codeButton.element)}
      </div>
      ${mButton('下一步', () => this.goOn())}${formNote(`提示：\n${'\u00a0'.repeat(7)}${ownerPhoneAdvice}`)}`;
  }

  /**
   * Runs on entry and again from the refresh button, which passes a text to show while waiting
   * instead of `true`.
   */
  private async lookUp(vehicle: Vehicle, wait: true | string): Promise<void> {
    let isUnknown = false;
    const found = await ask(MyRPC.traff().getJGJPhoneno(...vehicle), {
      wait,
      fail: (failure) => {
        // A refusal with this code counts as an answer without a number, so it ends in `noPhone`
        // and offers no refresh.
        isUnknown = refusalCode(failure)?.includes('B-TV01') ?? false;
        if (failure instanceof WebTransException) handleFailure(failure);
        else Dialogs.alert('系统提示', '查询失败，请刷新重试。');
      },
    });
    // A failed refresh also clears the number, so no code can be requested for an old one.
    this.phone = found?.value ?? '';
    if (found || isUnknown) this.problem = this.phone ? null : noPhone;
    else this.problem = lookupFailed;
    const again = () => this.lookUp(vehicle, lookingUp);
    const refresh = html`<button class="header_rightButton" aria-label="刷新" @click=${again}>${icon.refresh}</button>`;
    // Refreshing is offered only after a failed lookup; `nothing` takes the button away again once
    // a later one succeeds.
    this.setHeaderRightWidget(this.problem === lookupFailed ? refresh : nothing);
  }

  private passesPhone(): boolean {
    // With no number and no problem the lookup is still under way, and the message says so.
    return this.passes([!this.phone, this.problem ?? lookingUp]);
  }

  private requestCode(): void {
    const { phone } = this;
    if (!this.passesPhone()) return;
    this.code.setFocus();
    if (!this.codeButton.shouldRequestCode(phone)) return;
    // The server wants the user's own plate here, whichever vehicle takes part.
    this.codeButton.request(() => MyRPC.traff().getCheckPhoneNoCode(phone, this.boundVehicle?.[0] ?? null));
  }

  private goOn(): void {
    countTap(`${phoneCheck}-(83)`);
    if (!this.passesPhone()) return;
    const code = this.code.getText();
    // Checked in this order: the number, the code's length, the network. Three digits fail here
    // and put the focus back; four go on to the dialog, and the code is sent only when that is
    // confirmed.
    if (!this.passes([code.length < codeLength, `请输入正确的${this.code.title}！`])) this.code.setFocus();
    else if (this.checkOnline()) {
      const notice = '即将进入模拟“快撤快赔”操作流程，完成操作并答题正确后即可获得减分资格！';
      Dialogs.confirm('', notice, () => this.verify(code));
    }
  }

  private async verify(code: string): Promise<void> {
    const userId = String(this.user?.userId);
    const state = await send(
      async (nextStep) => {
        // This has to succeed first: if it throws, neither the next step nor the study state is
        // reached.
        await MyRPC.user().checkCode(this.phone, code);
        nextStep();
        // When the video is known here to have been watched, the server isn't asked for the state.
        return hasWatched(userId) ? watched : MyRPC.user().queryXxmfStudyState(userId);
      },
      { wait: '手机号码验证中...', keep: (known) => known && MySession.xxmfStudyStates.set(userId, known) },
    );
    // After a failure the user stays here and can try again.
    if (!state) return;
    // Set only for someone who has watched already, while the parameter below is set for everyone.
    // Both are put before the change of place, so that the next view can find them.
    if (state.value === watched) this.putParam(nextStepParam, true);
    this.putParam(studyGoesOnParam, true);
    this.goTo(new XxmfPlace('SetupXxmfKckpxx1View'));
  }
}
