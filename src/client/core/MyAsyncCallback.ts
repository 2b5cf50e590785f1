import { MyTransCode } from '../../shared/_enum/MyTransCode';
import { IncompatibleServiceFailure, SerializationFailure } from '../../shared/rpc/failures';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { forgetLogin, userInfoStore } from '../../store/LocalUserInfo';
import { HomePlace, UserPlace } from '../places';
import { clientFactory } from './MyFactoryImpl';
import { MySession } from './MySession';
import { MyShellEventManager } from './MyShellEventManager';
import { Dialogs } from './ui/dialog/Dialogs';
import { MessageDialog } from './ui/dialog/MessageDialog';

/* What a failed remote call means for the user. Screens get here through `calls.ts`. */

const defaultText = '你的网络好像有点问题,请重试!';
const loginEnded = [MyTransCode.登录超时, MyTransCode.登录密钥错误];
const loginScreens = [new UserPlace('SetupLoginView'), new HomePlace('SetupPreLoginView')].map(String);

/** Tells the user what went wrong. */
export function handleFailure(failure: unknown): void {
  // The user reads one text for a lost network and for a record that doesn't fit its reply: the console tells which.
  if (!(failure instanceof WebTransException)) console.warn(failure);
  if (!checkLoginEnded(failure)) Dialogs.alert('提示', getFailureText(failure) || defaultText);
}

/** As `handleFailure`, but silent while the phone is offline. */
export function showFailureDialog(failure: unknown): void {
  if (MyShellEventManager.isOnline) handleFailure(failure);
}

/** The code with which the server refused a call; none for any other failure. */
export function refusalCode(failure: unknown): string | null {
  return failure instanceof WebTransException ? failure.code : null;
}

/** None when the server refused a call without a word. */
export function getFailureText(failure: unknown): string | null {
  if (!MyShellEventManager.isOnline) return MyTransCode.NotNetWork.message;
  if (failure instanceof WebTransException) return failure.message;
  if (failure instanceof SerializationFailure || failure instanceof IncompatibleServiceFailure) {
    return MyTransCode.NotBeDeserialized.message;
  }
  return failure instanceof Error ? MyTransCode.Exception.message : MyTransCode.Throwable.message;
}

/** Whether the server has ended the login. If so, logs out and offers to log in again, except on the login screens. */
export function checkLoginEnded(failure: unknown): boolean {
  if (!(failure instanceof WebTransException)) return false;
  const code = failure.code?.toUpperCase();
  const ended = loginEnded.find((row) => row.code === code);
  if (ended && isOutsideLoginScreens()) offerLogin(ended.message);
  return ended !== undefined;
}

export function isOutsideLoginScreens(): boolean {
  return !loginScreens.includes(String(clientFactory.placeController.where));
}

function offerLogin(message: string): void {
  MySession.headImageLoaded = false;
  MySession.setLoginUser(null);
  MessageDialog.show('系统提示', message)
    .setButtons(true, true)
    .setOkText('重新登录')
    .setCancelText('退出')
    .setOkHandler(() => setTimeout(() => clientFactory.placeController.goTo(new HomePlace('SetupPreLoginView'))))
    .setCancelHandler(() => {
      if (userInfoStore.load()?.isRemembered()) forgetLogin('account');
      clientFactory.leaveApp();
    });
}
