import type { UUser } from '../../../shared/model/UUser';
import { HomePlace } from '../../places';
import { clientFactory } from '../MyFactoryImpl';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { MessageDialog } from '../ui/dialog/MessageDialog';
import { offlineUserId } from './offlineUserId';

/*
 * After a start the server has to say who is logged in. Until it has, a remembered login must not pass for none: what
 * depends on the user waits for the answer.
 */

let restoring: Promise<UUser | null> | null = null;
/** What waits for the answer; none once somebody didn't want to wait any longer. */
let waiting: Set<() => void> | null = null;

/** Asks the server who is logged in there. */
export function fetchCurrentUser(): Promise<UUser | null> {
  MySession.headImageLoaded = false;
  return MyRPC.user().current();
}

/** Logs in whom the server knows. Whoever asks meanwhile gets the same answer. */
export function restoreLogin(): Promise<UUser | null> {
  if (restoring) return restoring;
  // Another try may begin before those who waited for the last one have gone on: they wait for this one, too.
  waiting ??= new Set();
  restoring = askForLogin().finally(() => {
    restoring = null;
    // The screen that has asked says first where it leads.
    setTimeout(() => restoring || stopWaitingForLogin());
  });
  return restoring;
}

async function askForLogin(): Promise<UUser | null> {
  const { term } = MySession;
  const user = await fetchCurrentUser();
  // Somebody has logged in or out by hand meanwhile.
  if (term !== MySession.term || MySession.loginUser) return MySession.loginUser;
  if (user) MySession.logIn(user);
  // What an earlier page has left is nobody's who is here.
  else if (MySession.getUserId(true) === null) MySession.logOut();
  // A screen that didn't wait stands for the remembered user.
  const { placeController } = clientFactory;
  if (user && term !== MySession.term && !placeController.isArriving()) placeController.goTo(new HomePlace());
  return user;
}

export const isLoginOnItsWay = (): boolean => waiting !== null;

/** Goes on without the login. One that still comes counts. */
export function stopWaitingForLogin(): void {
  const held = waiting ?? [];
  waiting = null;
  for (const goOn of held) goOn();
}

/**
 * Does what depends on the user: at once, or as soon as a login that is on its way has come or failed. The user sees
 * that it counts, and the back key takes it back.
 */
export function whenUserKnown(action: () => void, onTakenBack = () => {}): void {
  if (!waiting || offlineUserId() !== null) {
    action();
    return;
  }
  const { placeController } = clientFactory;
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

/** A tap that would lead to the login without a user. When no login comes, the user has been told why, and stays. */
export function tapWhenUserKnown(action: () => void): void {
  const isEarly = isLoginOnItsWay();
  whenUserKnown(() => {
    if (!isEarly || MySession.loginUser || offlineUserId() !== null) action();
  });
}
