import { WeiXinLoginType } from '../../shared/_enum/WeiXinLoginType';
import { userInfoStore } from '../../store/LocalUserInfo';
import { HomePlace, UserPlace } from '../places';
import { loginChannelParam, weixinAccessTokenParam } from '../user/params';
import { send } from './calls';
import { HandlerUtil } from './HandlerUtil';
import { clientFactory } from './MyFactoryImpl';
import { MyRPC } from './MyRPC';
import { MySession } from './MySession';
import { isLoginUnknown, tapWhenUserKnown } from './session/restoreLogin';
import { Dialogs } from './ui/dialog/Dialogs';

const { placeController } = clientFactory;

const tell = (message: string) => Dialogs.alert('系统提示', message);

/** The chat app has answered: `code` stands for the user's account there. */
export async function loginByChatApp(code: string, type: number): Promise<void> {
  const action = WeiXinLoginType.fromCode(type)?.name ?? '登录';
  const sent = await send(() => MyRPC.user().getWeiXinAccessToken(code, type), {
    wait: `${action}中`,
    about: code,
    changesUser: true,
    keep: (answer, isLeft) => answer?.user && HandlerUtil.onLoginSuccess(answer.user, isLeft),
  });
  if (!sent || sent.value?.user) return;
  const answer = sent.value;
  if (answer?.accessToken && answer.loginChannel) {
    clientFactory.putParam(weixinAccessTokenParam, answer.accessToken);
    clientFactory.putParam(loginChannelParam, answer.loginChannel);
    const phoneCheck = new UserPlace('SetupCheckUserPhoneNoView');
    if (String(placeController.where) === String(phoneCheck)) tell('请输入手机号验证');
    else placeController.goTo(phoneCheck);
  } else {
    tell(`${action}失败`);
  }
}

/** What is pushed may change the city's services. */
export function onPushMessage(title: string, message: string, show: boolean): void {
  if (show) Dialogs.alertUntilRead(title, message, onRead);
  else reloadServices();
}

/** While the server hasn't said who is logged in, the user must not be taken for a guest. */
function onRead(): void {
  if (MySession.loginUser || isLoginUnknown()) {
    reloadServices();
  } else {
    MySession.homeServicesStale = true;
    // While the guide of a new version is shown, the server hasn't been asked who is logged in: home asks.
    placeController.goTo(new HomePlace(userInfoStore.load()?.isRemembered() ? 'SetupHomeView' : 'SetupPreLoginView'));
  }
}

function reloadServices(): void {
  MySession.homeServicesStale = true;
  MySession.homeView?.reloadServiceCities();
}

/** The user has tapped a pushed message outside the app. */
export function openService(code: string): void {
  tapWhenUserKnown(() => {
    const place = MySession.loginUser && HandlerUtil.placeForServiceCode(code);
    if (!place) return;
    MySession.openedFromPush = true;
    placeController.goTo(place);
  });
}
