/*
 * Offers a sheet with three choices: going back, emptying the cache and leaving the app. Emptying
 * runs as a chain of callbacks: the user confirms, leaveUploads receives the clearing as its next
 * step, and a successful clearPhone leads on to the logout. The logout first goes through the
 * server call and then ends the session on the phone.
 */
import { forgetLogin } from '../../../../store/LocalUserInfo';
import { HomePlace } from '../../../places';
import { ignore, send } from '../../calls';
import { clientFactory } from '../../MyFactoryImpl';
import { MyRPC } from '../../MyRPC';
import { MySession } from '../../MySession';
import { clearPhone } from '../../session/clearPhone';
import { endLogin } from '../../session/endLogin';
import { leaveUploads } from '../../uploads';
import { actionSheet } from './actionSheet';
import { Dialogs } from './Dialogs';
import { MessageDialog } from './MessageDialog';
import { MPopinDialog } from './MPopinDialog';

/** What the phone's menu key opens on every screen. */
class Menu {
  private readonly popin = new MPopinDialog();

  show(): void {
    const leave = () => Dialogs.confirm('退出应用', '是否安全退出应用?', () => clientFactory.leaveApp());
    const actions = [
      { text: '返回应用', onTap() {} },
      { text: '清空缓存', onTap: () => this.offerToClear() },
    ];
    // The sheet gets the popin as well, because a tapped row hides it before running its own
    // action; a confirmation thus opens after the sheet has gone.
    this.popin.show(actionSheet(this.popin, actions, { text: '退出应用', onTap: leave }));
  }

  offerToClear(): void {
    Dialogs.confirm('系统提示', '是否清空本应用的所有缓存?', () => leaveUploads(() => this.clearCache()));
  }

  private clearCache(): void {
    if (clearPhone()) this.logout();
    else Dialogs.alert('系统提示', '当前应用不支持清空应用缓存.');
  }

  private logout(): void {
    const tell = () => MessageDialog.show('系统提示', '清空应用缓存成功.').setButtons(true, false);
    // This number stands for this one showing of the notice, by which onLogout later asks whether
    // it is still open.
    const { showNumber } = tell();
    const onLogout = () => {
      // Has to be asked before finishLogout, whose change of screen closes the notice and would
      // make the answer false.
      const isUnread = MessageDialog.isShowing(showNumber);
      this.finishLogout();
      // The new screen has closed the notice.
      if (isUnread) tell();
    };
    send(() => endLogin(() => MyRPC.user().unLogin()), {
      about: this,
      changesUser: true,
      keep: onLogout,
      fail: ignore,
    });
  }

  private finishLogout(): void {
    MySession.logOut();
    forgetLogin('everything');
    clientFactory.placeController.goTo(new HomePlace('SetupPreLoginView'));
  }
}

export const SettingView = new Menu();
