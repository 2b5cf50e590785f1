import { html } from 'lit-html';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { handleFailure, refusalCode } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { perUser } from '../core/session/perUser';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MPasswordTextBox } from '../core/ui/form/MPasswordTextBox';
import { mButton } from '../core/ui/form/mButton';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { StringUtil } from '../core/util/StringUtil';
import { UserPlace } from '../places';
import { AccountFormView, passwordDigest } from './AccountFormView';
import { modifyPasswordParam, modifyPwSuccessParam, otherIdPageParam } from './params';

/** The user's changes, until the last one has succeeded: that logs out. */
const changes = perUser(() => ({
  latest: undefined as Promise<void> | undefined,
  /** What the server has accepted last, and in place of which password: the form may still name that one. */
  accepted: null as { readonly old: string; readonly password: string } | null,
  /** One had no answer: it may have arrived, and the old password is the new one then. */
  isLost: false,
}));

const passwordBox = (title: string, placeholder = title) => new MPasswordTextBox({ title, placeholder, maxLength: 12 });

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
      ${mButton('保存', () => this.savePassword())}
    </div>`;
  }

  private async savePassword(): Promise<void> {
    if (!this.checkOnline()) return;
    AnalyticsUtil.trackEventChecked('我', '点击', '我-个人信息-修改密码-保存-(123)');
    const [old, password, again] = [this.oldPassword, this.newPassword, this.confirmation].map((box) => box.getText());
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
    let change: Promise<void> | undefined;
    const begin = (nextStep: () => void) => {
      change = this.change(passwordDigest(old), passwordDigest(password), nextStep);
      changes.latest = change;
      return change;
    };
    const changed = await send(begin, {
      wait: '修改密码中，请稍后...',
      keep: (_, isLeft) => {
        // Another one has begun since: the user hears how that ends.
        if (changes.latest !== change) return;
        MySession.logOut();
        if (isLeft) Dialogs.alert('系统提示', '密码修改完成！', () => this.openLogin());
      },
      fail: (failure) => this.tellFailure(failure),
    });
    if (!changed) return;
    this.putParam(modifyPwSuccessParam, this.getTitle());
    this.goTo(new UserPlace('SetupModifyPwSuccessView'));
  }

  /** Takes digests. Waits for the change before it, which may have made another password the old one. */
  private async change(old: string, password: string, nextStep: () => void): Promise<void> {
    await changes.latest?.catch(() => {});
    nextStep();
    const { accepted } = changes;
    const current = accepted?.old === old ? accepted.password : old;
    const [answer] = await Promise.allSettled([MyRPC.user().modifyPw(this.phoneNo, current, password)]);
    // The next user has changed nothing.
    nextStep();
    if (answer.status === 'fulfilled') {
      changes.accepted = { old, password };
    } else {
      changes.isLost ||= refusalCode(answer.reason) === null;
      throw answer.reason;
    }
  }

  private openLogin(): void {
    this.putParam(otherIdPageParam, true);
    this.goTo(new UserPlace('SetupLoginView'));
  }

  private tellFailure(failure: unknown): void {
    const text = changes.isLost
      ? '旧密码输入有误。上次的修改可能已经成功，请试试用新密码登录!'
      : '旧密码输入有误，请重新输入!';
    if (changes.accepted) Dialogs.alert('系统提示', '上次的新密码已经生效，这次的修改可能没有成功!');
    else if (refusalCode(failure) === 'L-W01') this.askAgain(this.oldPassword, text);
    else handleFailure(failure);
  }
}
