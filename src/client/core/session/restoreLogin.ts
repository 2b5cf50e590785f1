import type { UUser } from '../../../shared/model/UUser';
import { TimeoutFailure } from '../../../shared/rpc/failures';
import { WebTransException } from '../../../shared/rpc/WebTransException';
import { HomePlace, UserPlace } from '../../places';
import { quietly } from '../calls';
import { LoginEvent } from '../events';
import { clientFactory } from '../MyFactoryImpl';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { MyShellEventManager } from '../MyShellEventManager';
import { MessageDialog } from '../ui/dialog/MessageDialog';
import { Toast } from '../ui/dialog/Toast';
import { offlineUserId } from './offlineUserId';

/*
 * After a start the server has to say who is logged in. Until it has, a remembered login must not pass for none: what
 * depends on the user waits for the answer. A question that got lost is asked again when the user does something that
 * needs it, and when the network is back. Only the server's "nobody" leads to the login.
 */

const { eventBus, placeController } = clientFactory;

const longestAnswer = 15_000;
const pauseBeforeSecondTry = 1000;

let restoring: Promise<UUser | null> | null = null;
/** What waits for the answer; null when nobody has asked, or nobody waits any longer. */
let waiting: Set<() => void> | null = null;
let isUnknown = false;
eventBus.addHandler(LoginEvent, () => {
  isUnknown = false;
});

/** Whether the server was asked who is logged in, and hasn't said so. */
export const isLoginUnknown = (): boolean => isUnknown;
export const isLoginOnItsWay = (): boolean => waiting !== null;

export function fetchCurrentUser(): Promise<UUser | null> {
  MySession.headImageLoaded = false;
  return MyRPC.user().current();
}

/** Logs in whom the server knows. Whoever asks meanwhile gets the same answer. */
export function restoreLogin(): Promise<UUser | null> {
  // Another try may begin before those who waited for the last one have gone on: they wait for this one, too.
  waiting ??= new Set();
  restoring ??= askForLogin().finally(() => {
    restoring = null;
    // The screen that has asked says first where it leads.
    setTimeout(() => restoring || stopWaitingForLogin());
  });
  return restoring;
}

async function askForLogin(): Promise<UUser | null> {
  const isFirstTry = !isUnknown;
  isUnknown = true;
  try {
    return await answerInTime();
  } catch (failure) {
    const isLost = isUnknown && MyShellEventManager.isOnline && !(failure instanceof TimeoutFailure);
    if (!isFirstTry || !isLost) throw failure;
    await new Promise((resolve) => setTimeout(resolve, pauseBeforeSecondTry));
    return answerInTime();
  }
}

/** Some connections die without a word. An answer that still comes after this time counts. */
function answerInTime(): Promise<UUser | null> {
  let timer: ReturnType<typeof setTimeout>;
  const silence = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new TimeoutFailure(longestAnswer)), longestAnswer);
  });
  return Promise.race([takeOverLogin(), silence]).finally(() => clearTimeout(timer));
}

async function takeOverLogin(): Promise<UUser | null> {
  const { term } = MySession;
  const user = await fetchCurrentUser().catch((failure: unknown) => {
    if (failure instanceof WebTransException) isUnknown = false;
    throw failure;
  });
  // Somebody has logged in or out by hand meanwhile.
  if (term !== MySession.term || MySession.loginUser) return MySession.loginUser;
  isUnknown = false;
  if (user) MySession.logIn(user);
  // Nobody is logged in or remembered: what an earlier page has left belongs to somebody who is gone.
  else if (MySession.getUserId(true) === null) MySession.logOut();
  // A screen that didn't wait for the answer was made for somebody else: the remembered user, or a guest.
  if (user && term !== MySession.term && !placeController.isArriving()) placeController.goTo(new HomePlace());
  return user;
}

/** Goes on without the login. One that still comes counts. */
export function stopWaitingForLogin(): void {
  const held = waiting ?? [];
  waiting = null;
  for (const goOn of held) goOn();
}

/**
 * Does what depends on the user: at once, or as soon as a login that is on its way has come or failed. Until then a
 * waiting shows that the tap counts, and the back key takes the tap back.
 */
export function whenUserKnown(action: () => void, onTakenBack = () => {}): void {
  if (isUnknown && !restoring) askAgain();
  if (!waiting || offlineUserId() !== null) {
    action();
    return;
  }
  const { where } = placeController;
  const goOn = () => {
    if (MessageDialog.isShowing(showNumber)) MessageDialog.hide();
    if (placeController.where === where) action();
  };
  const { showNumber } = MessageDialog.showLoading().setBackHandler(() => {
    waiting?.delete(goOn);
    onTakenBack();
  });
  waiting.add(goOn);
}

function askAgain(): void {
  if (MyShellEventManager.isOnline) quietly(restoreLogin());
}

/** A tap that would lead to the login without a user. */
export function tapWhenUserKnown(action: () => void): void {
  const isEarly = isLoginOnItsWay();
  if (isUnknown) askAgain();
  whenUserKnown(() => {
    if (MySession.loginUser || offlineUserId() !== null) action();
    else if (isUnknown) tellUnknownLogin(() => tapWhenUserKnown(action));
    // Home, which has asked, leads on by itself.
    else if (!isEarly) action();
  });
}

/** What is for guests alone, such as the way to the login. A user who may well be logged in is told so, and stays. */
export function asGuest(leadOn: () => void, { stay = () => {}, tryAgain = () => asGuest(leadOn) } = {}): void {
  if (isUnknown) askAgain();
  const onAnswer = () => {
    if (!isUnknown && !MySession.loginUser) return leadOn();
    stay();
    if (isUnknown) tellUnknownLogin(tryAgain);
  };
  whenUserKnown(onAnswer, stay);
}

function tellUnknownLogin(tryAgain: () => void): void {
  if (!MyShellEventManager.isOnline) {
    Toast.make('网络不给力', 3000).show();
    return;
  }
  MessageDialog.show('系统提示', '网络不给力，暂时无法确认您的登录。')
    .setButtons(true, true)
    .setOkText('重试')
    .setOkHandler(tryAgain)
    .setCancelText('重新登录')
    .setCancelHandler(() => {
      isUnknown = false;
      placeController.goTo(new UserPlace('SetupLoginView'));
    });
}
