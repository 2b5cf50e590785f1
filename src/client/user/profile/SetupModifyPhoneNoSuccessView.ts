/*
 * Confirms a changed phone number with a short account summary and one button back to the profile.
 */
import { html } from 'lit-html';
import { MySession } from '../../core/MySession';
import { mButton } from '../../core/ui/form/mButton';
import { detailCard } from '../../core/ui/list/detailCard';
import { donePanel } from '../../core/ui/view/donePanel';
import { HomePlace, UserPlace } from '../../places';
import { MemberView } from '../MemberView';

/** The account has its new phone number. */
export class SetupModifyPhoneNoSuccessView extends MemberView {
  protected override readonly guestWay = [new HomePlace(), 500] as const;

  override getTitle() {
    return '号码更换成功';
  }

  override init() {
    this.setBackText('更换号码');
    super.init();
  }

  protected override content() {
    // The number comes from the session, so it is the new one because SetupUserModifyPhoneNoView
    // stores the server's user before it opens this screen. The other two rows are fixed texts and
    // read nothing from the account.
    return html`${donePanel('更换成功，最新账户信息如下')}
      ${detailCard([
        ['用户号码：', MySession.loginUser?.phoneNo ?? ''],
        ['用户密码：', '与原账户一致'],
        ['驾驶证号：', '与原账户一致'],
      ])}
      ${mButton('更换完成', () => this.goTo(new UserPlace('SetupUserSettingView')))}`;
  }
}
