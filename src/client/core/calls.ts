import { checkLoginEnded, handleFailure, isOutsideLoginScreens } from './MyAsyncCallback';
import { MySession } from './MySession';
import { MessageDialog } from './ui/dialog/MessageDialog';
import { Toast } from './ui/dialog/Toast';

/*
 * The one way to make a remote call. The back key closes the waiting dialog, so during any call the user can
 * tap again, leave, or log in as somebody else. These three answer for all of that, and screens don't:
 *
 *   const deleted = await send(() => MyRPC.user().userdelcardinfolist(ids).then(present), {
 *     wait: '删除中...',
 *     keep: (user) => MySession.setLoginUser(user),
 *   });
 *   if (deleted) this.clientFactory.goBack();
 */

/** Wrapped, so that null, '' and false are answers like any other. */
export interface Answer<T> {
  readonly value: T;
}

/** The loading panel, a text beside a spinner, or a function that shows something else and gives its end. */
type Wait = boolean | string | (() => () => void);

/** What must be remembered. It runs also when the screen has been left, and never for another user. */
type Keep<T> = (value: T, isLeft: boolean) => void;

export interface CallOptions<T> {
  readonly wait?: Wait;
  readonly keep?: Keep<T>;
  /**
   * Tells a failure in the screen's own words, while the screen is there. It doesn't hear of a login that has
   * ended: a screen that has to stop a spinner does so after the `await`.
   */
  readonly fail?: (failure: unknown) => void;
}

export interface SendOptions<T> extends CallOptions<T> {
  /** The notice for a user who has left the screen before the answer came. */
  readonly ifLeft?: string | ((value: T) => string);
  /** Tells apart what one screen may send side by side, such as the rows of a list. */
  readonly about?: unknown;
  /**
   * Logs in or out. The server has one user for a phone, that of the last such call: so each waits for the
   * one before it, and each answer is kept, whoever is the user by then.
   */
  readonly changesUser?: boolean;
}

/** Stands between two calls of a chain: ends it when the user has changed, and may give the waiting a new text. */
type NextStep = (wait?: Wait) => void;

/** One stay on a screen: for each thing that it is sending, how to show the waiting again. */
let visit = new Map<unknown, () => void>();

let lastChangeOfUser: Promise<unknown> = Promise.resolve();

/** The screen is left: what it still waits for is kept, but not handed to it. */
export function endVisit(): void {
  visit = new Map();
}

/** For a call whose failure isn't worth a word, here or on a later screen: `{ fail: ignore }`. */
export const ignore = (failure: unknown): void => console.warn(failure);

/** Reads. Gives nothing when the call has failed and the user has been told, or when the screen has been left. */
export function ask<T>(call: Promise<T>, options: CallOptions<T> = {}): Promise<Answer<T> | undefined> {
  // Nobody misses what a screen that is gone wanted to show.
  return follow(call, options, showWaiting(options.wait), checkLoginEnded);
}

/** Changes something, as `ask` reads. While it is on its way another tap only shows the waiting again. */
export async function send<T>(
  call: (nextStep: NextStep) => Promise<T>,
  options: SendOptions<T> = {},
): Promise<Answer<T> | undefined> {
  let { wait, about, changesUser } = options;
  const sending = visit;
  if (sending.has(about)) {
    sending.get(about)?.();
    return undefined;
  }
  let endWaiting = () => {};
  const waitAgain = () => {
    endWaiting();
    endWaiting = showWaiting(wait);
  };
  const isOtherUser = watchUser(options);
  const start = () =>
    call((nextWait) => {
      if (isOtherUser()) throw new Error('The user has changed');
      if (nextWait === undefined || visit !== sending) return;
      wait = nextWait;
      waitAgain();
    });
  const reply = changesUser ? lastChangeOfUser.then(start, start) : start();
  if (changesUser) lastChangeOfUser = reply;
  waitAgain();
  sending.set(about, waitAgain);
  const end = () => {
    sending.delete(about);
    endWaiting();
  };
  // Whoever has left believes it done, unless told otherwise.
  return follow(reply, options, end, options.fail === ignore ? checkLoginEnded : handleFailure);
}

/** Works in the background: no dialog, no word of a failure, and no matter which screen is shown. */
export async function quietly<T>(call: Promise<T>, keep?: (value: T) => void): Promise<Answer<T> | undefined> {
  const isOtherUser = watchUser();
  const answer = await call.then((value) => ({ value }), ignore);
  if (!answer || isOtherUser()) return undefined;
  keep?.(answer.value);
  return answer;
}

async function follow<T>(
  call: Promise<T>,
  options: SendOptions<T>,
  endWaiting: () => void,
  failWhenLeft: (failure: unknown) => void,
): Promise<Answer<T> | undefined> {
  const { keep, ifLeft, fail = handleFailure } = options;
  const isOtherUser = watchUser(options);
  const ownVisit = visit;
  const isLeft = () => visit !== ownVisit;
  const [outcome] = await Promise.allSettled([call]);
  endWaiting();
  if (isOtherUser()) return undefined;
  if (outcome.status === 'fulfilled') {
    const { value } = outcome;
    keep?.(value, isLeft());
    if (!isLeft()) return { value };
    if (ifLeft) Toast.make(typeof ifLeft === 'string' ? ifLeft : ifLeft(value), 3000).show();
    return undefined;
  }
  const failure: unknown = outcome.reason;
  if (isLeft()) failWhenLeft(failure);
  else if (!(isOutsideLoginScreens() && checkLoginEnded(failure))) fail(failure);
  return undefined;
}

function watchUser({ changesUser = false } = {}): () => boolean {
  const { term } = MySession;
  return () => !changesUser && term !== MySession.term;
}

/** Gives the function that hides this dialog, and no later one. */
function showWaiting(wait: Wait = false): () => void {
  if (typeof wait === 'function') return wait();
  if (wait === false) return () => {};
  const { showNumber } = wait === true ? MessageDialog.showLoading() : MessageDialog.show('', wait);
  return () => {
    if (MessageDialog.isShowing(showNumber)) MessageDialog.hide();
  };
}
