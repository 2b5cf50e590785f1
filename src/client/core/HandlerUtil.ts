import type { SimplePlace } from '../../sdk/SimplePlace';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { UserStatus } from '../../shared/_enum/UserStatus';
import type { UPushMessage } from '../../shared/model/UPushMessage';
import type { UUser } from '../../shared/model/UUser';
import { adviseStore, LocalUserAdviseInfo } from '../../store/LocalUserAdviseInfo';
import { rememberLogin } from '../../store/LocalUserInfo';
import {
  CameraPlace,
  EtcPlace,
  HljsPlace,
  HomePlace,
  JtzxPlace,
  TraffPlace,
  UserPlace,
  XcjlPlace,
  XxgzPlace,
  XxmfPlace,
  YcdzPlace,
} from '../places';
import { loginChannelParam, weixinAccessTokenParam } from '../user/params';
import { limitListParam } from '../xxgz/params';
import { LateLoginEvent } from './events';
import { clientFactory } from './MyFactoryImpl';
import { MySession } from './MySession';
import { keptListsKey } from './params';
import { addReplyNotices, unreadReplyNotices } from './session/readMessages';
import { Dialogs } from './ui/dialog/Dialogs';

/** The screens of the services that open from outside: by a pushed message or by the phone's shell. */
const serviceScreens = new Map<string, () => SimplePlace>([
  ['clwz', () => new TraffPlace('SetupClwzServiceView')],
  ['jszxx', () => new TraffPlace('SetupJszServiceView')],
  ['xxmf', () => new XxmfPlace('SetupXxmfServiceView')],
  ['xxgz', placeForXxgz],
  ['xcjl', () => new XcjlPlace('SetupXcjlServiceView')],
  ['ycdz', () => new YcdzPlace('SetupYcdzServiceView')],
  ['pwt', () => new CameraPlace('SetupPwtServiceView')],
  [ServiceInfo.互联驾驶.code, () => new HljsPlace('SetupHljsServiceView')],
  [ServiceInfo.ETC查询缴纳.code, () => new EtcPlace('SetupEtcServiceView')],
  ['jtzx', () => new JtzxPlace('SetupJtzxServiceView')],
]);

function placeForXxgz(): SimplePlace {
  clientFactory.removeParams(limitListParam);
  return new XxgzPlace('SetupXxgzServiceView');
}

export const HandlerUtil = {
  /** Every login of a user begins so, whatever screen comes next. The phone remembers who has a vehicle. */
  startSession(user: UUser, isLeft = false): void {
    // A chat account that waited for a phone number has been bound by now, or is somebody else's.
    clientFactory.removeParams(weixinAccessTokenParam, loginChannelParam);
    MySession.limitRemindStored = false;
    MySession.headImageLoaded = false;
    // Another phone with the same account may have unbound the manager.
    MySession.accountManager = null;
    MySession.accountManagerLoaded = false;
    MySession.logIn(user);
    if (user.status === UserStatus.未激活.code) {
      Dialogs.alertUntilRead('系统提示', '登录成功，您可以通过点击“账号”-“修改密码”进行密码修改。');
    }
    MySession.homeServicesStale = true;
    adviseStore.save(adviseStore.load() ?? new LocalUserAdviseInfo());
    if (user.currentVehicle) rememberLogin(user);
    if (isLeft) clientFactory.eventBus.fire(new LateLoginEvent());
  },

  /** A login that no other screen waits for ends on the home screen, once the user has a vehicle. */
  onLoginSuccess(user: UUser, isLeft = false): void {
    HandlerUtil.startSession(user, isLeft);
    if (isLeft) return;
    clientFactory.placeController.goTo(
      user.currentVehicle ? new HomePlace() : HandlerUtil.placeForMissingVehicle(user),
    );
  },

  /** Where a user binds a vehicle: one of those on the account, or a new one. */
  placeForMissingVehicle: (user: UUser): SimplePlace =>
    new UserPlace(user.vehicles?.length ? 'SetupSelectRegisterCarView' : 'SetupRegisterCarView'),

  /** Gives the service's screen and makes it begin anew; none for a service that doesn't open from outside. */
  placeForServiceCode(code: string): SimplePlace | null {
    const placeOf = serviceScreens.get(code);
    if (!placeOf) return null;
    HandlerUtil.enterService();
    return placeOf();
  },

  /** The chat that opens next begins anew: nothing of the last visit counts. */
  enterService(): void {
    clientFactory.removeParams(keptListsKey);
  },

  /** Takes the notices of replies to advices out of the list, and gives all that are unread. */
  extractYjhfMessages(messages: UPushMessage[]): readonly UPushMessage[] {
    addReplyNotices(messages.filter((message) => message.isReplyNotice()));
    messages.splice(0, messages.length, ...messages.filter((message) => !message.isReplyNotice()));
    return unreadReplyNotices();
  },
};
