/*
 * Lists the profile's entries and leads to the screens that change them. The rows read the session
 * at each drawing, and a LoginEvent draws them again. Entries that need an account go through
 * asUser, which counts the tap and then either opens the target or sends a guest to the login. The
 * picture row takes another path: an action sheet, then takeHeadPhoto, then the editor.
 */
import { html, nothing } from 'lit-html';
import type { SimplePlace } from '../../../sdk/SimplePlace';
import type { UUser } from '../../../shared/model/UUser';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { userHeadImage } from '../../core/chat/headImage';
import { LoginEvent } from '../../core/events';
import { MySession } from '../../core/MySession';
import { isRealNameVerified } from '../../core/session/isRealNameVerified';
import { loadHeadImage } from '../../core/session/loadHeadImage';
import { showActionSheet } from '../../core/ui/dialog/actionSheet';
import { mButton } from '../../core/ui/form/mButton';
import { HomePlace, UserPlace } from '../../places';
import { logOut } from '../logout';
import { MemberView } from '../MemberView';
import { menuCard } from '../menuCard';
import { modifyPasswordParam } from '../params';
import { offlineText, takeHeadPhoto } from './takeHeadPhoto';

const count = (label: string) => AnalyticsUtil.trackEventChecked('我', '点击', `我-个人信息-${label}`);

/** The profile: picture, nickname and account, and the way out. */
export class SetupUserSettingView extends MemberView {
  protected override readonly guestWay = [new UserPlace(), 250] as const;

  override getTitle() {
    return '个人信息';
  }

  override init() {
    this.setBackText('我');
    super.init();
    this.takeBack(() => this.goTo(new UserPlace()));
    // The screen is drawn at once and again when the picture has been loaded, so the other rows
    // don't wait for it.
    loadHeadImage(() => this.draw());
    // A change may be answered late. After a long pause the account comes anew, without its picture.
    this.on(LoginEvent, () => {
      this.draw();
      loadHeadImage(() => this.draw());
    });
  }

  protected override content() {
    const user = MySession.loginUser;
    // The helper covers the rows that just lead to a place. The password row calls asUser itself,
    // because it needs the user's phone number.
    const open = (label: string, place: SimplePlace) => () => this.asUser(label, () => this.goTo(place));
    return html`${menuCard([
      { text: '头像', tip: userHeadImage(56), onTap: () => this.chooseSource() },
      { text: '昵称', tip: user?.nickname, onTap: open('昵称-(116)', new UserPlace('SetupModifyUserNameView')) },
      { text: '账户', tip: user?.phoneNo },
      {
        text: '状态',
        tip: user && (isRealNameVerified() ? '已实名' : '未实名'),
        onTap: open('状态-(117)', new UserPlace('SetupRealNameMessageView')),
      },
    ])}
    ${menuCard([
      { text: '修改密码', onTap: () => this.asUser('修改密码-(118)', (user) => this.openPassword(user)) },
      { text: '更换号码', onTap: open('更换号码-(119)', new UserPlace('SetupUserModifyPhoneNoView')) },
    ])}
    ${user ? mButton('退出登录', () => this.logOut(), 'delete') : nothing}`;
  }

  /**
   * The tap is counted before the login is checked, so guests are counted too. The session is read
   * at the tap, so a login that ended since the last drawing is noticed. A guest's target isn't
   * kept for after the login.
   */
  private asUser(label: string, open: (user: UUser) => void): void {
    count(label);
    if (MySession.loginUser) open(MySession.loginUser);
    else this.goTo(new UserPlace('SetupLoginView'));
  }

  private openPassword({ phoneNo }: UUser): void {
    // The password screen gets the phone number by parameter, so it has to be put before the move.
    this.putParam(modifyPasswordParam, phoneNo);
    this.goTo(new UserPlace('SetupModifyPasswordView'));
  }

  private chooseSource(): void {
    count('头像-(115)');
    showActionSheet([
      { text: '拍照', onTap: () => this.takePhoto(true) },
      { text: '从手机相册中选择', onTap: () => this.takePhoto(false) },
    ]);
  }

  /**
   * The connection is checked before the camera or library opens, as the picture would have to be
   * uploaded afterwards. When takeHeadPhoto answers true, the photo is already filed for the
   * editor; on false the user simply stays here, so no failure step is passed.
   */
  private async takePhoto(isFromCamera: boolean): Promise<void> {
    if (!this.checkOnline(offlineText)) return;
    if (await takeHeadPhoto(isFromCamera)) this.goTo(new UserPlace('SetupUserPicView'));
  }

  private logOut(): void {
    count('退出登录-(120)');
    // Logging out here passes 'account' and ends at the pre-login screen, whereas
    // SetupSignInUserView passes null and ends at the plain home screen.
    logOut('account', () => this.goTo(new HomePlace('SetupPreLoginView')));
  }
}
