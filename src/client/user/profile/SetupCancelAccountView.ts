/*
 * Takes the account password, has the user confirm, and sends the cancellation. The button runs
 * confirm, whose dialog leads to cancel after 250 ms; cancel then checks the password and the
 * login itself. Success leads to the pre-login screen with an alert, while a refusal is sorted by
 * its code in tellFailure.
 */
import { html } from 'lit-html';
import { refusalCode } from '../../core/MyAsyncCallback';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { MPasswordTextBox } from '../../core/ui/form/MPasswordTextBox';
import { mButton } from '../../core/ui/form/mButton';
import { widgetListItem } from '../../core/ui/form/widgetListItem';
import { StringUtil } from '../../core/util/StringUtil';
import { HomePlace } from '../../places';
import { cancelAccount } from '../logout';
import { MemberView } from '../MemberView';

/** Deletes the account for good. It opens by its address only. */
export class SetupCancelAccountView extends MemberView {
  protected override readonly guestWay = [new HomePlace(), 500] as const;
  private readonly password = new MPasswordTextBox({ title: '账户密码', placeholder: '6-12位' });

  override getTitle() {
    return '我的账户';
  }

  override init() {
    this.setBackText('个人信息');
    super.init();
  }

  protected override content() {
    return html`<div class="accountForm">
      <div class="card">${widgetListItem(this.password)}</div>
      ${mButton('注销', () => this.confirm(), 'delete')}
    </div>`;
  }

  private confirm(): void {
    if (!this.hasPassword()) return;
    Dialogs.confirm('系统提示', '账号注销之后，信息将被全部删除，确认要注销吗？', () =>
      this.after(250, () => this.cancel()),
    );
  }

  private cancel(): void {
    // The password is read from the field when the request goes, not when the dialog opened, so
    // the check from confirm is made again here.
    if (!this.hasPassword() || !this.checkLogin()) return;
    const leadOn = () => {
      this.goTo(new HomePlace('SetupPreLoginView'));
      Dialogs.alert('系统提示', '账户注销成功！');
    };
    cancelAccount(this.password.getText(), leadOn, {
      wait: '账号注销中',
      fail: (failure) => this.tellFailure(failure),
    });
  }

  /**
   * Answers whether the field holds text, and on an empty one also asks for it, so callers just
   * return on false.
   */
  private hasPassword(): boolean {
    const isEmpty = StringUtil.isEmpty(this.password.getText());
    if (isEmpty) this.askAgain(this.password, '请填写密码');
    return !isEmpty;
  }

  private tellFailure(failure: unknown): void {
    // L-W01 leads back to the password field, L-W09 tells of open transactions, and any other
    // failure gets the busy text.
    const code = refusalCode(failure);
    if (code === 'L-W01') this.askAgain(this.password, '密码错误，请重试。');
    else Dialogs.alert('系统提示', code === 'L-W09' ? '您有未处理完的交易业务，无法注销！' : '系统繁忙，请稍后重试。');
  }
}
