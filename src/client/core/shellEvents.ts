import { cancelConfirm, shell } from '../../platform/shell';
import { userInfoStore } from '../../store/LocalUserInfo';
import { HomePlace, UserPlace } from '../places';
import { AnalyticsUtil } from './AnalyticsUtil';
import { ask, ignore } from './calls';
import { clientFactory } from './MyFactoryImpl';
import { MyNativeProxy } from './MyNativeProxy';
import { MyRPC } from './MyRPC';
import { MySession } from './MySession';
import { MyShellEventManager } from './MyShellEventManager';
import { Dialogs } from './ui/dialog/Dialogs';
import { Toast } from './ui/dialog/Toast';

const shortestPress = 500;
const exitTime = 2000;
const longPause = 15 * 60 * 1000;
const pauseBeforeSecondTry = 5000;
/** After a resume some phones show the keyboard again, now or a little later. */
const keyboardCloses = [500, 1000];

const exitQuestion = String(new UserPlace('SetupGesturePasswordView'));
const exitScreens = [new HomePlace('SetupHomeView'), new HomePlace('SetupPreLoginView')].map(String);

let lastPress = 0;
let isBusy = false;
let isLeaving = false;
let pauseTime = 0;
/** The server has to say anew who is logged in, until it has. */
let isUserDue = false;
let keyboardTimers: ReturnType<typeof setTimeout>[] = [];

// Until the phone is ready there is only the splash, and no way back from it.
const stopLeaving = shell.listen('back', shell.exitApp);

/** What needs the session and the server is no part of the first script. */
const callbacks = () => import('./shellCallbacks');

/** What the phone's shell calls about the user, from now on at any moment. */
const sessionCalls = {
  kavruPush: {
    /**
     * Has home ask for its services anew, with `show` once the user has read the message. The first argument may be
     * anything.
     */
    pushMsg: async (_first: unknown, title: string, message: string, show: boolean) =>
      (await callbacks()).onPushMessage(title, message, show),
    /**
     * The user has tapped a pushed message outside the app: opens the service of this code, such as `clwz`. Before
     * `ready` nobody is logged in yet: a tap that starts the app is told by `getStartView`.
     */
    goToView: async (code: string) => (await callbacks()).openService(code),
  },
  /**
   * Gets the chat app's code for the user, and the type that `loginWithWeixin` got. Called only as the answer to the
   * page's own `loginWithWeixin`, and not at all when the user has given up.
   */
  weiXinLogin: async (code: string, type: number | string) => (await callbacks()).loginByChatApp(code, Number(type)),
};
export type SessionCalls = typeof sessionCalls;
Object.assign(globalThis, sessionCalls);

export function listenToShell(): void {
  // No event tells what was so before the page came.
  MyShellEventManager.isOnline = shell.connectionType() !== 'none';
  MyShellEventManager.isPaused = document.hidden;
  stopLeaving();
  shell.listen('back', onBackButtonPressed);
  shell.listen('menu', onMenuButtonPressed);
  shell.listen('offline', onOffline);
  shell.listen('online', onOnline);
  shell.listen('pause', () => {
    MyShellEventManager.isPaused = true;
    pauseTime = Date.now();
  });
  shell.listen('resume', onResume);
  // Another page of this browser has logged in or out, and for the server that holds for this page, too. After 清空缓存
  // only the note of `endLogin` tells of the logout; a storage that is emptied names no key.
  addEventListener('storage', ({ key }) => {
    if (key && !/^(LocalUserInfo\.|endsLogin$)/.test(key)) return;
    isUserDue = true;
    refreshCurrentUser();
  });
}

/** The key of the phone, and the browser's own back button. */
export function onBackButtonPressed(): void {
  const now = Date.now();
  // The phone's clock may have been put back.
  if (Math.abs(now - lastPress) < shortestPress) return;
  lastPress = now;
  if (isBusy) return;
  AnalyticsUtil.trackEventChecked('首页', 'onclick', 'navBack');
  isBusy = true;
  try {
    // The press has closed the keyboard already.
    if (MyNativeProxy.getKeyboardStatus()) return;
    // The browser's own question lies over every dialog.
    if (cancelConfirm()) return;
    const handler = MyShellEventManager.takeBackHandler();
    if (handler) handler.onBackButtonPressed();
    else leaveScreen();
  } catch (error) {
    console.error(error);
  } finally {
    isBusy = false;
  }
}

function leaveScreen(): void {
  const place = String(clientFactory.placeController.where);
  if (place === exitQuestion) {
    Dialogs.confirm('退出应用', '是否安全退出应用?', () => clientFactory.leaveApp());
  } else if (!exitScreens.includes(place)) {
    setTimeout(() => clientFactory.goBack() || clientFactory.placeController.goTo(new HomePlace()));
  } else if (isLeaving) {
    clientFactory.leaveApp();
  } else {
    isLeaving = true;
    Toast.make('再按一次退出应用', exitTime).show();
    setTimeout(() => {
      isLeaving = false;
    }, exitTime);
  }
}

async function onMenuButtonPressed(): Promise<void> {
  const { SettingView } = await import('./ui/dialog/SettingView');
  SettingView.show();
  AnalyticsUtil.trackEventChecked('首页', 'onclick', 'navBack');
}

function onOffline(): void {
  Toast.make('您的网络未连接!', 2000).show();
  MyShellEventManager.setOnline(false);
}

function onOnline(): void {
  if (!MyShellEventManager.isOnline) Toast.make('您的网络恢复正常!', 2000).show();
  MyShellEventManager.setOnline(true);
  requestMissingPictures();
  refreshCurrentUser();
}

/** The browser asks only once: a map that was opened in a garage would stay blank, and its keys without icons. */
function requestMissingPictures(): void {
  for (const image of document.images) {
    const address = image.getAttribute('src');
    if (address && image.complete && !image.naturalWidth) image.setAttribute('src', address);
  }
}

function onResume(): void {
  MyShellEventManager.isPaused = false;
  for (const timer of keyboardTimers) clearTimeout(timer);
  keyboardTimers = keyboardCloses.map((ms) => setTimeout(MyNativeProxy.closeKeyboard, ms));
  if (Date.now() - pauseTime >= longPause) {
    isUserDue = true;
    // Another phone may have changed the picture, too.
    MySession.headImageLoaded = false;
  }
  // A user without a vehicle isn't remembered: no change of the storage tells that another page has ended the login.
  if (!userInfoStore.load()?.isRemembered()) isUserDue = true;
  refreshCurrentUser();
}

/** Nobody has asked for it: only a login that has ended is worth a word. */
async function refreshCurrentUser(isSecondTry = false): Promise<void> {
  if (!isUserDue || !MySession.loginUser) return;
  const { term } = MySession;
  await ask(MyRPC.user().current(), {
    fail: ignore,
    keep(user) {
      isUserDue = false;
      MySession.setLoginUser(user);
      if (!user) clientFactory.placeController.goTo(new HomePlace('SetupPreLoginView'));
      // Somebody else has logged in on another page of this browser: the screen is still the last user's.
      else if (term !== MySession.term) clientFactory.placeController.goTo(new HomePlace());
    },
  });
  // A phone that has just been unlocked may still be looking for its network.
  if (isUserDue && !isSecondTry) setTimeout(refreshCurrentUser, pauseBeforeSecondTry, true);
}
