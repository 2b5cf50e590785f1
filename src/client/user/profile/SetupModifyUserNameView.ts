/*
 * Edits the nickname in a single text field that starts with the one from the session. Saving
 * checks the connection, the text and the login in that order, then sends the name. The outcome
 * travels as a boolean: true updates the session's user and returns to the profile, false leaves
 * the user on this screen with the text still in the field.
 */
import { html } from 'lit-html';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { send } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { Toast } from '../../core/ui/dialog/Toast';
import { MTextBox } from '../../core/ui/form/MTextBox';
import { widgetListItem } from '../../core/ui/form/widgetListItem';
import { StringUtil } from '../../core/util/StringUtil';
import { UserPlace } from '../../places';
import { icon } from '../icons';
import { MemberView } from '../MemberView';
import { updateUser } from '../updateUser';

/** A new nickname. */
export class SetupModifyUserNameView extends MemberView {
  private readonly name = new MTextBox({ title: '昵称', maxLength: 7 });

  override getTitle() {
    return '昵称';
  }

  override init() {
    this.setBackText('个人信息');
    super.init();
    this.name.setText(MySession.loginUser?.nickname ?? '');
    this.setRightButtonText('保存', () => this.save());
  }

  protected override content() {
    const clear = html`<button class="hint" aria-label="清除" @click=${() => this.clear()}>${icon.circleX}</button>`;
    return html`<div class="card">${widgetListItem(this.name, clear)}</div>`;
  }

  private clear(): void {
    this.name.setText('');
    this.name.setFocus();
  }

  private async save(): Promise<void> {
    if (!this.checkOnline()) return;
    AnalyticsUtil.trackEventChecked('我', '点击', '我-个人信息-昵称-保存-(121)');
    const nickname = this.name.getText();
    // The nickname was read once above, so the text that is checked is also the text that is sent
    // and stored, even if the field changes during the request.
    if (!this.passes([StringUtil.isEmpty(nickname), '昵称不能为空！', this.name]) || !this.checkLogin()) return;
    // Every failure reads the same here, an ended login too.
    const save = () =>
      MyRPC.user()
        .modifyUserName(String(MySession.getUserId()), nickname)
        .then(
          () => true,
          () => false,
        );
    const saved = await send(save, {
      wait: '正在修改昵称，请稍候',
      // The save promise turns a rejection into false, so a failed call arrives here as well and
      // gets its own toast. Only true touches the stored user.
      keep: (isDone) => {
        if (isDone) updateUser({ nickname });
        Toast.make(isDone ? '修改昵称成功' : '修改昵称失败,请重试', 3000).show();
      },
    });
    // Both a missing result and a value of false keep the screen open.
    if (saved?.value) this.goTo(new UserPlace('SetupUserSettingView'));
  }
}
