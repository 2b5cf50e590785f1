/*
 * Shows phone number and status of the account, with links to the password and number plate
 * screens. The user is read from the session once, when the view is created, and rows, badge,
 * password link and logout button all follow that one value.
 */
import { html, nothing } from 'lit-html';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { MySession } from '../../core/MySession';
import { mButton } from '../../core/ui/form/mButton';
import { cellList } from '../../core/ui/list/cellList';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { tabBar } from '../../core/ui/view/tabBar';
import { HomePlace, UserPlace } from '../../places';
import { logOut } from '../logout';
import { menuCard } from '../menuCard';
import { modifyPasswordParam } from '../params';

/** The account in short. It opens by its address only. */
export class SetupSignInUserView extends PhoneView {
  /**
   * A login that changes while the view exists isn't seen here, as nothing reads the session
   * again.
   */
  private readonly user = MySession.loginUser;

  override getTitle() {
    return '我的账号';
  }

  protected override content() {
    const { user } = this;
    return html`${menuCard([
      { text: '账号', tip: user?.phoneNo },
      { text: '身份', tip: user && '注册用户' },
    ])}
    ${cellList([
      ['修改密码', () => this.openPassword()],
      ['车牌号码信息提醒', () => this.goTo(new UserPlace('SetupCarPlateListView'))],
    ])}
    ${user ? mButton('退出登录', () => this.logOut(), 'delete') : nothing}`;
  }

  protected override footer() {
    return tabBar('我', this.user?.unreadMessages?.length);
  }

  private openPassword(): void {
    // A guest files null and is sent to the login; a user files the phone number for the password
    // screen.
    this.putParam(modifyPasswordParam, this.user?.phoneNo ?? null);
    this.goTo(new UserPlace(this.user ? 'SetupModifyPasswordView' : 'SetupLoginView'));
  }

  private logOut(): void {
    AnalyticsUtil.trackEventChecked('设置', 'onclick', '设置_退出登录');
    logOut(null, () => this.goTo(new HomePlace()));
  }
}
