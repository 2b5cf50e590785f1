import './core/ui/tokens.css';
import './core/ui/base.css';
import '../platform/screen/missingPictures';
import { AnimatedDisplay } from '../platform/screen/AnimatedDisplay';
import { shell } from '../platform/shell';
import { PlaceHistoryHandler } from '../sdk/PlaceHistoryHandler';
import { type ActivityMapper, SimpleActivityManager } from '../sdk/SimpleActivityManager';
import type { SimplePlace } from '../sdk/SimplePlace';
import { shortenPushMsgStores } from '../store/LocalPushMsgInfoStore';
import { userInfoStore } from '../store/LocalUserInfo';
import { webVersionStore } from '../store/WebVersion';
import { AnalyticsUtil } from './core/AnalyticsUtil';
import { idle, loadAllFeatures, mapActivity, setFirstScreens } from './core/AppSimpleActivityMapperImpl';
import { dropBag, findBag, interruptedWay, left } from './core/bag/left';
import { quietly } from './core/calls';
import { HandlerUtil } from './core/HandlerUtil';
import { MyAnimationMapper } from './core/MyAnimationMapper';
import { clientFactory } from './core/MyFactoryImpl';
import { MyNativeProxy } from './core/MyNativeProxy';
import { MyRPC } from './core/MyRPC';
import { MySession } from './core/MySession';
import { MyShellEventManager } from './core/MyShellEventManager';
import { MyVersionUpdate } from './core/MyVersionUpdate';
import { finishLogout } from './core/session/endLogin';
import {
  asGuest,
  isLoginOnItsWay,
  isLoginUnknown,
  restoreLogin,
  stopWaitingForLogin,
  whenUserKnown,
} from './core/session/restoreLogin';
import { listenToShell, onBackButtonPressed } from './core/shellEvents';
import { MessageDialog } from './core/ui/dialog/MessageDialog';
import { Toast } from './core/ui/dialog/Toast';
import { rootPanel } from './core/ui/root';
import { SetupHomeView } from './home/SetupHomeView';
import { SetupPreLoginView } from './home/SetupPreLoginView';
import { HomePlace, placeFromToken, VersionPlace } from './places';
import { afterLoginParam } from './user/params';
import { changeSizeParam } from './version/params';

const shellTimeout = 10_000;
const longestRestore = 10_000;
/** By then a start has made all its requests. */
const restingTime = 7000;
const preLogin = () => new HomePlace('SetupPreLoginView');
/** They say themselves that a login is still on its way, or are there for those who have none. */
const firstScreens = { SetupHomeView, SetupPreLoginView };
const isRemembered = () => userInfoStore.load()?.isRemembered();
const firstPlace = () => (isRemembered() ? new HomePlace() : preLogin());

/** Takes the app from the host page's splash to its first screen, once per page. */
export const Mobile = {
  shellReady: false,

  start(): void {
    if (window.isFileLost) return;
    // The host page's own, for a web view that can't come as far as this. A script of the phone's may have set it off.
    window.onerror = null;
    removeEventListener('error', window.onLostFile, true);
    document.querySelector('.load_text')!.textContent = '';
    // A phone whose device record can't be read yet sends no trailer.
    const { platform } = shell.device;
    if (platform) MyRPC.requestTrailer = `${platform} ${MyNativeProxy.getVersionName()}`;
    // Without an error it is only a notice of the browser.
    addEventListener('error', ({ error }) => error && onUncaught(error));
    addEventListener('unhandledrejection', ({ reason }) => onUncaught(reason));

    const timer = setTimeout(onShellTimeout, shellTimeout);
    shell.listen('ready', () => {
      clearTimeout(timer);
      if (!timedOut) Mobile.onShellReady();
    });
  },

  onShellReady(): void {
    if (Mobile.shellReady) return;
    Mobile.shellReady = true;
    listenToShell();
    const history = showPlaces();
    if (finishLogout()) dropBag();
    findBag();
    chooseFirstPlace((place, way) => startHistory(history, place, way));
  },
};

declare global {
  /** The host page's own: whether the page lacks a first file, and what listens for that. */
  var isFileLost: boolean | undefined;
  var onLostFile: (event: Event) => void;
}

let timedOut = false;

function onShellTimeout(): void {
  if (Mobile.shellReady) return;
  timedOut = true;
  showOverSplash('手机没有响应，请关闭应用后重新打开。').setButtons(true, false);
}

/** The splash is all that there is to see: it stays, below the dialog. */
function showOverSplash(message: string) {
  document.getElementById('loading')?.remove();
  const splash = document.getElementById('welcome') as HTMLElement;
  splash.style.zIndex = '0';
  rootPanel.append(splash);
  return MessageDialog.show('系统提示', message);
}

function showPlaces(): PlaceHistoryHandler {
  const { eventBus, placeController } = clientFactory;
  setFirstScreens(firstScreens);
  const display = new AnimatedDisplay();
  rootPanel.append(display.element);
  const animations = new MyAnimationMapper(shell.device.systemVersion);
  const history = new PlaceHistoryHandler(
    eventBus,
    placeController,
    placeFromToken,
    onBackButtonPressed,
    ({ view }) => view in firstScreens,
  );
  const manager = new SimpleActivityManager({
    eventBus,
    controller: placeController,
    history,
    display,
    mapper: openScreen,
    animationMapper: (from, to) => animations.getAnimation(from, to),
    onMissing: onFeatureMissing,
    onFault: report,
  });
  clientFactory.navigation = {
    back() {
      if (history.back()) return true;
      // The skip was meant for this step, not for the place that follows.
      manager.skipNextPlaceChange = false;
      return false;
    },
    backTo: (place) => history.backTo(place),
    openAnew: (prepare) => manager.openAnew(prepare),
    passOver: (leadOn) => history.passOver(leadOn),
    skipNext() {
      manager.skipNextPlaceChange = true;
    },
    leave() {
      if (!shell.exitApp()) history.leave();
    },
  };
  return history;
}

/** The splash stays until the first screen stands: its code may have to be loaded. */
const openScreen: ActivityMapper = (place, start, fail) => {
  const show: typeof start = (createView) => {
    start(createView);
    hideSplash();
  };
  const open = () => mapActivity(place, show, fail);
  const stay = () => fail(true);
  if (place.view in firstScreens) open();
  else if (place.view === 'SetupLoginView' && isLoginUnknown() && !isSplashShown()) openLoginForm(place, open, stay);
  else whenUserKnown(open, stay);
};

/** Who may well be logged in stays, and goes on as after a login. */
function openLoginForm(place: SimplePlace, open: () => void, stay: () => void): void {
  const goOn = clientFactory.getParam(afterLoginParam);
  asGuest(open, {
    stay() {
      stay();
      clientFactory.putParam(afterLoginParam, null);
      if (MySession.loginUser) goOn?.();
    },
    tryAgain() {
      clientFactory.putParam(afterLoginParam, goOn);
      clientFactory.placeController.goTo(place);
    },
  });
}

/** The user stays where they are and may try again. A start goes on at a screen that came with the first script. */
function onFeatureMissing(hasScreen: boolean): void {
  const { placeController } = clientFactory;
  if (!hasScreen) clientFactory.passOver(() => placeController.goTo(firstPlace()));
  MessageDialog.hide();
  Toast.make('网络不给力', 3000).show();
}

/** Whoever was interrupted goes on above home, and sees the guide of a new version next time. */
function chooseFirstPlace(start: (place: SimplePlace, way?: readonly SimplePlace[]) => void): void {
  const startView = MyNativeProxy.getStartView();
  const seenVersion = webVersionStore.load()?.version;
  const places = startView ? [] : interruptedWay().flatMap((token) => placeFromToken(token) ?? []);
  const way = places.slice(places.findLastIndex(({ view }) => view in firstScreens) + 1);
  if (way.length) {
    start(firstPlace(), way);
  } else if (MyNativeProxy.isMiDevice() || !seenVersion || MyNativeProxy.getVersionCode() > seenVersion) {
    clientFactory.putParam(changeSizeParam, true);
    start(new VersionPlace());
  } else if (!isRemembered()) {
    start(preLogin());
  } else if (startView) {
    placeOfCurrentUser(startView).then(start);
  } else {
    start(new HomePlace());
  }
}

/** The phone was asked for a service: it opens once the server knows the user and the user has a vehicle. */
async function placeOfCurrentUser(serviceCode: string): Promise<SimplePlace> {
  restoreBehindSplash();
  await new Promise<void>((goOn) => whenUserKnown(goOn));
  MessageDialog.hide();
  const { loginUser } = MySession;
  if (!loginUser) {
    // Home shows what the phone keeps while a login can't come, or hasn't yet.
    return isLoginUnknown() ? new HomePlace() : preLogin();
  }
  if (!loginUser.currentVehicle) return HandlerUtil.placeForMissingVehicle(loginUser);
  const place = HandlerUtil.placeForServiceCode(serviceCode);
  MySession.openedFromPush = place !== null;
  return place ?? new HomePlace();
}

function startHistory(history: PlaceHistoryHandler, place: SimplePlace, way: readonly SimplePlace[] = []): void {
  const { addressed } = history;
  const { view = 'SetupHomeView' } = addressed ?? way.at(-1) ?? {};
  const goesOn = view !== 'SetupHomeView';
  // A user without a vehicle isn't remembered, but may have been in the middle of registering one.
  const isExpected = isRemembered() || typeof left.bag?.user === 'number';
  // Home logs a remembered user in by itself; any other screen that a reload reopens relies on it.
  if (goesOn && isExpected && !MySession.loginUser) restoreBehindSplash();
  history.start(place, addressed ? [] : way);
  MyShellEventManager.addNetworkListener({ onOnline });
  if (MyShellEventManager.isOnline) setTimeout(() => AnalyticsUtil.createRelayFrame(), 3000);
  // Where a phone ends the app behind its camera, the question would come after each photo.
  if (!goesOn) setTimeout(() => MyVersionUpdate.check(false), 5000);
  idle().then(keepCopy);
  loadAllFeatures().then(() => {
    // Not before: an iPhone tells of no idle time, and home would be drawn later.
    shortenPushMsgStores(idle);
    setTimeout(hurryNewCopy, restingTime);
  });
}

/** The screens that need the login wait for it; who has waited long enough may go on without. */
function restoreBehindSplash() {
  const restored = quietly(restoreLogin());
  const timer = setTimeout(askToWait, longestRestore);
  restored.then(() => clearTimeout(timer));
  return restored;
}

function askToWait(): void {
  if (!isLoginOnItsWay()) return;
  const waitOn = () => MessageDialog.show('', '登录中...').setBackHandler(stopWaitingForLogin);
  showOverSplash('网络较慢，登录还没有完成。')
    .setButtons(true, true)
    .setOkText('继续等待')
    .setCancelText('先进入应用')
    .setOkHandler(waitOn)
    .setCancelHandler(stopWaitingForLogin)
    .setBackHandler(stopWaitingForLogin);
}

/** A start without a network has logged nobody in, and what was opened since then shows that it couldn't load. */
async function onOnline(): Promise<void> {
  if (isLoginUnknown() && !(await quietly(restoreLogin()))) return;
  for (const retry of document.querySelectorAll<HTMLElement>('[data-retry=offline]')) retry.click();
}

/** From the next start on the app opens without a network. */
function keepCopy(): void {
  if (!import.meta.env.PROD) return;
  // By itself the browser looks for a new build only when the page has come to rest.
  navigator.serviceWorker
    ?.register('sw.js')
    .then((copy) => copy?.update())
    .catch(() => {});
}

/** A new copy that became ready while the page was loading is left waiting for minutes, unless it asks once more. */
function hurryNewCopy(): void {
  navigator.serviceWorker?.ready.then(({ waiting }) => waiting?.postMessage('take over'));
}

const isSplashShown = () => document.getElementById('welcome') !== null;

function hideSplash(): void {
  for (const id of ['welcome', 'loading', 'version']) document.getElementById(id)?.remove();
}

const reported = new Set<string>();

/** Tells the server, once per page: a fault in a timer comes again and again. */
function report(error: unknown): void {
  const text = stackText(error);
  if (reported.has(text)) return;
  reported.add(text);
  const { model: mode, shellVersion: gapVersion, platform, uuid, systemVersion: version } = shell.device;
  const view = String(clientFactory.placeController.where ?? '');
  const device = { mode, gapVersion, platform, uuid, version, view };
  quietly(MyRPC.version().logError(JSON.stringify(device), text));
}

/** What nobody caught: the server hears of it, and the user is offered a way on. */
async function onUncaught(error: unknown): Promise<void> {
  report(error);
  const place = clientFactory.placeController.where;

  // What a page has left must not make every start fail.
  if (left.bag && isSplashShown()) dropBag();
  if (!Mobile.shellReady) return Mobile.onShellReady();
  const isFirstScreen = String(place) === String(preLogin());
  if (!isFirstScreen && !MyNativeProxy.isProductPhone()) Toast.make('加载异常，上报错误信息！', 2000).show();
  if (!MySession.loginUser && !isLoginUnknown() && !isFirstScreen)
    clientFactory.placeController.goTo(place ? preLogin() : firstPlace());
  if (isFirstScreen && (await shell.confirm('温馨提示', '运行异常，是否重新加载！', '确定', '取消'))) location.reload();
}

function stackText(error: unknown): string {
  const lines = (cause: unknown): string => {
    if (!(cause instanceof Error)) return `${cause}\n`;
    const frames = (cause.stack ?? '').split('\n').filter((line) => /^\s*at |@/.test(line));
    const text = [`${cause.name}${cause.message && `: ${cause.message}`}`, ...frames.map(frameLine)].join('\n');
    const next = [cause.cause ?? []].flat();
    return `${text}\n${next.map((inner) => `Caused by: ${lines(inner)}`).join('')}`;
  };
  return `Uncaught exception: ${lines(error)}`;
}

const frameLine = (line: string) => `    at ${line.replace(/^\s*at /, '')}`;
