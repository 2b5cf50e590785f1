/*
 * Shows the licence of the session's user with badges for registered and verified, and offers to
 * change or remove it. Being verified decides the way: a verified user corrects the archive number
 * and unbinds, any other opens the full form and deletes. Both removals start from
 * `confirmRemoval`, put the server's answer into the session and lead away, because `user` here
 * still holds the old licence. Closing a dialog is timed, so that the link to the terminals can
 * ignore the tap that closed it.
 */
import './SetupMyLicenseView.css';
import { html } from 'lit-html';
import type { UUser } from '../../../shared/model/UUser';
import { WebTransException } from '../../../shared/rpc/WebTransException';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { send } from '../../core/calls';
import { handleFailure } from '../../core/MyAsyncCallback';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { isRealNameVerified } from '../../core/session/isRealNameVerified';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { MessageDialog } from '../../core/ui/dialog/MessageDialog';
import { noDataWidget } from '../../core/ui/list/noDataWidget';
import { present } from '../../core/util/present';
import { HomePlace, UserPlace } from '../../places';
import { maskedLicenceNo, maskedPhoneNo } from '../common/masked';
import { helpCard } from '../helpCard';
import { icon } from '../icons';
import { MemberView } from '../MemberView';

/**
 * The refusals of an unbinding that have a text of their own. Other codes, null among them, get
 * the general one in `tellUnbindFailure`.
 */
const unbindRefusals = new Map<string | null, string>([
  ['L-W11', '用户未绑定，无须解绑！'],
  ['L-W10', '超过解绑次数，30天内最多一次，365天内最多3次！'],
  ['L-W09', '您的账号还有未确认的交易，无法解绑驾驶证'],
]);

/**
 * Lies between the confirmation and the call, and again before the form opens after a deletion.
 */
const stepPause = 250;
/** The tap that closes a dialog must not reach the link below it. */
const deadLinkTime = 800;

const count = (label: string) => AnalyticsUtil.trackEventChecked('我', 'onclick', `我_我的驾照_${label}`);
const licenceForm = () => new UserPlace('SetupModifyLicenseAndArchivesView');
const badge = (text: string, isReached: boolean) =>
  html`<span><img src="images/2.0/core/chose${isReached ? 'A' : 'B'}.png" width="16" height="16" alt=${isReached ? '是' : '否'} />${text}</span>`;

/** The account's licence and how far it is verified. It opens by its address only. */
export class SetupMyLicenseView extends MemberView {
  protected override readonly guestWay = [new HomePlace(), 500] as const;
  private readonly user = MySession.loginUser;
  private readonly isVerified = isRealNameVerified();
  /**
   * Zero stands for no dialog closed yet; the time since then is far beyond 800 ms, so the link
   * works from the start.
   */
  private dialogClosed = 0;

  override getTitle() {
    return '我';
  }

  override init() {
    super.init();
    this.takeBack(() => this.goTo(new UserPlace()));
    MessageDialog.setHideListener(() => {
      this.dialogClosed = Date.now();
    });
    // The listener is set on `MessageDialog` itself, not on one dialog, so it has to be taken off
    // when this screen ends.
    this.atEnd(() => MessageDialog.setHideListener(null));
    // A user without a licence sees the empty notice for half a second and is then led to the
    // user's page.
    if (this.user && !this.user.licenceNo) this.leadOnAfter(new UserPlace(), 500);
  }

  protected override content() {
    const { user, isVerified } = this;
    if (!user?.licenceNo) return noDataWidget('无登记驾驶证号', 'no-licence');
    return html`<section class="card myLicense">
        <header>
          <img src="images/user/04.png" width="24" height="24" alt="" />
          <h2>我的驾照</h2>
          ${badge('已验证', isVerified)}${icon.chevronsLeft}${badge('登记', true)}
        </header>
        <div>
          <button @click=${() => this.edit()}><b class="ellipsis">${maskedLicenceNo(user.licenceNo)}</b>${icon.pencil}</button>
          <button aria-label=${isVerified ? '解绑' : '删除'} @click=${() => this.confirmRemoval(user)}>${icon.trash}</button>
        </div>
      </section>
      ${helpCard('什么是登记与验证？', '登记：表示核实了驾驶证资料。\n已验证：表示驾驶人身份已确认。')}
      ${helpCard(
        '如何由登记变为已验证？',
        html`通过“ Tresko ”自助终端进行身份核实（需携带本人身份证，银行卡）
          <button @click=${() => this.findTerminals()}>点击查找附近的终端&gt;&gt;</button>`,
      )}`;
  }

  private edit(): void {
    count('驾驶证收藏');
    this.goTo(this.isVerified ? new UserPlace('SetupModifyDabmView') : licenceForm());
  }

  private findTerminals(): void {
    // With a dialog closed at 10,000 ms, a tap at 10,500 is ignored and one at 10,800 goes
    // through.
    if (Date.now() - this.dialogClosed >= deadLinkTime) this.goTo(new HomePlace('SetupSearchTermialMapView'));
  }

  private confirmRemoval(user: UUser): void {
    const verb = this.isVerified ? '解绑' : '删除';
    count(`驾驶证${verb}`);
    // The question and the call both follow `isVerified`, so the word that the user confirms is
    // the action that runs.
    Dialogs.confirm('系统提示', `您确认${verb}${maskedLicenceNo(user.licenceNo)}驾驶证？`, () =>
      this.after(stepPause, () => (this.isVerified ? this.unbind(user) : this.delete(user))),
    );
  }

  private async delete({ phoneNo }: UUser): Promise<void> {
    const deleted = await send(() => MyRPC.user().delJSZ(phoneNo).then(present), {
      wait: '正在删除驾驶证',
      keep: (user) => MySession.setLoginUser(user),
    });
    // Opens the empty form together with the user's page, so that a new licence can be entered at
    // once.
    if (deleted) this.openAbove(new UserPlace(), stepPause, () => this.goTo(licenceForm()));
  }

  private async unbind({ userId, licenceNo }: UUser): Promise<void> {
    // Unlike in `delete`, the answer doesn't pass through `present`, so it may be null. `keep`
    // then clears the session's user, and the login opens below.
    const unbound = await send(() => MyRPC.user().unbundlingJszhm(String(userId), licenceNo), {
      wait: '正在解绑驾驶证',
      keep: (user) => MySession.setLoginUser(user),
      fail: tellUnbindFailure,
    });
    if (!unbound) return;
    if (!unbound.value) return this.goTo(new UserPlace('SetupLoginView'));
    // The form for a new licence is tied to the closing of this message, so the user can read it
    // first.
    MessageDialog.show('系统提示', `${maskedPhoneNo(unbound.value.phoneNo)}号码驾驶证解绑成功`)
      .setButtons(true, false)
      .setPlaceAfterHide(licenceForm());
  }
}

function tellUnbindFailure(failure: unknown): void {
  // Failures that don't come as this exception carry no code to look up and go to the common
  // handler.
  if (!(failure instanceof WebTransException)) handleFailure(failure);
  else Dialogs.alert('系统提示', unbindRefusals.get(failure.code) ?? '系统繁忙，请稍后再试！');
}
