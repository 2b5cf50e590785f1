/*
 * Changes the password of a logged-in user and ends the session afterwards, so that the user logs
 * in with the new one. savePassword checks the three boxes and hands digests to changePassword,
 * which talks to the server and records the outcome in changes. That record lives outside the
 * view, so a second change started from a reopened form still knows how the first one ended. The
 * callbacks read it to choose what the user is told.
 */
import { html } from 'lit-html';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { handleFailure, refusalCode } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { perUser } from '../core/session/perUser';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MPasswordTextBox } from '../core/ui/form/MPasswordTextBox';
import { enterKeyButton } from '../core/ui/form/mButton';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { StringUtil } from '../core/util/StringUtil';
import { UserPlace } from '../places';
import { AccountFormView, passwordDigest } from './AccountFormView';
import { modifyPasswordParam, modifyPwSuccessParam, otherIdPageParam } from './params';

const changes = perUser(() => ({
  /** The last success, until a later change takes it over: its form may still name the password from before. */
  accepted: null as { readonly old: string; readonly password: string } | null,
  /** One had no answer: it may have arrived, and the old password is the new one then. */
  isLost: false,
}));

const passwordBox = (title: string, placeholder = title) => new MPasswordTextBox({ title, placeholder });

/** A new password for a user who knows the old one. */
export class SetupModifyPasswordView extends AccountFormView {
  private readonly oldPassword = passwordBox('原始密码');
  private readonly newPassword = passwordBox('新密码', '新的6到12位密码');
  private readonly confirmation = passwordBox('确认密码');
  private phoneNo: string | null = null;

  override getTitle() {
    return '修改密码';
  }

  override init() {
    this.setBackText('个人信息');
    super.init();
    this.phoneNo = this.requiredParam(modifyPasswordParam);
  }

  protected override content() {
    const boxes = [this.oldPassword, this.newPassword, this.confirmation];
    return html`<div class="accountForm">
      <div class="card">${boxes.map((box) => widgetListItem(box))}</div>
      ${enterKeyButton('保存', () => this.savePassword())}
    </div>`;
  }

  private async savePassword(): Promise<void> {
    if (!this.checkOnline()) return;
    AnalyticsUtil.trackEventChecked('我', '点击', '我-个人信息-修改密码-保存-(123)');
    const [old, password, again] = [this.oldPassword, this.newPassword, this.confirmation].map((box) => box.getText());
    // Each condition is true when the input is bad. Emptiness stands before length so that an
    // empty box gets its own text; five characters fail the length rows, six pass.
    const isFit = this.passes(
      [StringUtil.isEmpty(old), '旧密码不可为空!', this.oldPassword],
      [StringUtil.isEmpty(password), '新密码不可为空!', this.newPassword],
      [StringUtil.isEmpty(again), '确认密码不可为空!', this.confirmation],
      [password.length < 6, '请输入至少六位密码!', this.newPassword],
      [again.length < 6, '请输入至少六位密码!', this.confirmation],
      [password !== again, '新密码与确认密码必须相同!', this.confirmation],
      [password === old, '新密码不可与旧密码相同!', this.newPassword],
    );
    if (!isFit) return;
    const changed = await send(() => changePassword(this.phoneNo, passwordDigest(old), passwordDigest(password)), {
      wait: '修改密码中，请稍后...',
      changesUser: true,
      // isLast is the result of changePassword: true for this change, false when only the one
      // before it holds. Either way the password on the server is new, hence the logout.
      keep: (isLast, isLeft) => {
        // A later change has begun with it: the user hears how that ends.
        if (!changes.accepted) return;
        // Runs before the dialog and before the success screen, since both lead on to the login.
        MySession.logOut();
        const text = isLast ? '密码修改完成！' : '上次的新密码已经生效，这次的修改可能没有成功!';
        // No dialog when the user is still here and this change succeeded: savePassword opens the
        // success screen then.
        if (isLeft || !isLast) Dialogs.alert('系统提示', text, () => this.openLogin());
      },
      fail: (failure) => this.tellFailure(failure),
    });
    // Stops both without an answer and with false. In the second case the dialog above has told
    // the user already.
    if (!changed?.value) return;
    this.putParam(modifyPwSuccessParam, this.getTitle());
    this.goTo(new UserPlace('SetupModifyPwSuccessView'));
  }

  private openLogin(): void {
    this.putParam(otherIdPageParam, true);
    this.goTo(new UserPlace('SetupLoginView'));
  }

  private tellFailure(failure: unknown): void {
    // After an unanswered change the old password may be refused because the new one is in force,
    // so the text suggests trying that.
    const text = changes.isLost
      ? '旧密码输入有误。上次的修改可能已经成功，请试试用新密码登录!'
      : '旧密码输入有误，请重新输入!';
    if (refusalCode(failure) === 'L-W01') this.askAgain(this.oldPassword, text);
    else handleFailure(failure);
  }
}

/** Takes digests. False when only the change before it has succeeded. */
async function changePassword(phoneNo: string | null, old: string, password: string): Promise<boolean> {
  // Taken out for the time of the call: null tells the keep callback of the earlier change that
  // another is on its way.
  const { accepted } = changes;
  changes.accepted = null;
  // Example: A was changed to B, and the form still says A when the user asks for C. accepted.old
  // equals A, so B is sent as the current password. With any other old password the typed one is
  // sent.
  const current = accepted?.old === old ? accepted.password : old;
  try {
    await MyRPC.user().modifyPw(phoneNo, current, password);
    // Stores the old password as typed, not the one sent. In the example that is A with C, so a
    // third try from the same form works too.
    changes.accepted = { old, password };
    return true;
  } catch (failure) {
    // A failure without a refusal code leaves open whether the change arrived. Once set, the mark
    // survives later refusals.
    changes.isLost ||= refusalCode(failure) === null;
    // With no earlier success this is a plain failure for tellFailure. Otherwise the earlier
    // success is put back and reported as false, since its logout is still due.
    if (!accepted) throw failure;
    changes.accepted = accepted;
    return false;
  }
}
