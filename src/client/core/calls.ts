import { checkLoginEnded, handleFailure, isOutsideLoginScreens } from './MyAsyncCallback';
import { MySession } from './MySession';
import { MessageDialog } from './ui/dialog/MessageDialog';
import { Toast } from './ui/dialog/Toast';

/*
 * The one way to make a remote call. The back key closes the waiting dialog, so during any call the user can
 * tap again, change a form, leave, or log in as somebody else. These three answer for all of that, and screens don't:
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
  /**
   * What the call is about, where the last tap doesn't tell: a later question about the same takes the place of
   * this one, and the same thing isn't sent twice. What is sent about different things goes side by side, such as
   * the rows of a list.
   */
  readonly about?: unknown;
  /**
   * For what changes nothing yet, such as an order before its payment: it counts only while its waiting is shown.
   * Whoever closes that has taken it back, until the same tap takes it up again. Nothing else waits for its end.
   */
  readonly canBeTakenBack?: boolean;
}

export interface SendOptions<T> extends CallOptions<T> {
  /** The notice for a user who has left the screen before the answer came. */
  readonly ifLeft?: string | ((value: T) => string);
  /**
   * Logs in or out. The server has one user for a phone, that of the last such call: so each waits for the
   * one before it, and each answer is kept, whoever is the user by then.
   */
  readonly changesUser?: boolean;
}

/** Stands between two calls of a chain: ends it when the user has changed, and may give the waiting a new text. */
type NextStep = (wait?: Wait) => void;

/** What the screen waits for. A later tap on another control, or with another form, takes its place. */
interface Errand {
  readonly about: unknown;
  /** Equal for two taps that ask for the same. */
  readonly tap: readonly unknown[];
  isReplaced: boolean;
  /** Only what is sent has them: how to show the waiting again, and the server's reply. */
  waitAgain?: () => void;
  reply?: Promise<unknown>;
}

/** One stay on a screen. */
interface Visit {
  /** The control that was tapped last, and what the form holds; nothing before the first tap. */
  tap: () => readonly unknown[] | undefined;
  readonly errands: Set<Errand>;
}

const newVisit = (): Visit => ({ tap: () => undefined, errands: new Set() });
let visit = newVisit();
/** Whose call is being made at this moment: the questions in it, up to its first `await`, end with it. */
let current: Errand | undefined;

let lastChangeOfUser: Promise<unknown> = Promise.resolve();

/** A screen opens. It may have asked for something already. */
export function beginVisit(tap: Visit['tap']): void {
  visit.tap = tap;
}

/** The screen is left: what it still waits for is kept, but not handed to it. */
export function endVisit(): void {
  visit = newVisit();
}

/** For a call whose failure isn't worth a word, here or on a later screen: `{ fail: ignore }`. */
export const ignore = (failure: unknown): void => console.warn(failure);

/**
 * Reads. Gives nothing when the call has failed and the user has been told, when the screen has been left, or when a
 * later tap has asked for something else.
 */
export async function ask<T>(call: Promise<T>, options: CallOptions<T> = {}): Promise<Answer<T> | undefined> {
  const { wait, about } = options;
  const { errands } = visit;
  // What a screen asks for as it opens is not outdated by a tap.
  const tap = about !== undefined ? [call] : wait ? visit.tap() : undefined;
  const own = !current && tap ? begin(about, tap) : undefined;
  // Nobody misses what a screen that is gone wanted to show.
  const answer = await follow(call, options, showWaiting(wait), checkLoginEnded, current ?? own);
  if (own) errands.delete(own);
  return answer;
}

/** Changes something, as `ask` reads. While it is on its way, the same tap again only shows the waiting again. */
export async function send<T>(
  call: (nextStep: NextStep) => Promise<T>,
  options: SendOptions<T> = {},
): Promise<Answer<T> | undefined> {
  let { wait, about, changesUser, canBeTakenBack } = options;
  const sending = visit;
  const tap = (about === undefined && sending.tap()) || [];
  const others = [...sending.errands].filter((other) => other.waitAgain && other.about === about);
  const same = others.find((other) => !other.isReplaced && isSame(other.tap, tap));
  if (same) {
    same.waitAgain!();
    return undefined;
  }
  const errand = begin(about, tap);
  let endWaiting: () => unknown = () => {};
  errand.waitAgain = () => {
    endWaiting();
    endWaiting = showWaiting(wait);
  };
  const isOtherUser = watchUser(options);
  const checkUser = () => {
    if (isOtherUser()) throw new Error('The user has changed');
  };
  const nextStep: NextStep = (nextWait) => {
    checkUser();
    if (nextWait === undefined || visit !== sending || errand.isReplaced) return;
    wait = nextWait;
    errand.waitAgain!();
  };
  const start = () => {
    checkUser();
    const outer = current;
    current = errand;
    try {
      return call(nextStep);
    } finally {
      current = outer;
    }
  };
  // One after the other: what was tapped last has to stand in the end.
  const before = changesUser ? lastChangeOfUser : others.findLast((other) => other.reply)?.reply;
  const reply = before && !canBeTakenBack ? before.then(start, start) : start();
  if (!canBeTakenBack) errand.reply = reply;
  if (changesUser) lastChangeOfUser = reply;
  errand.waitAgain();
  const end = () => {
    sending.errands.delete(errand);
    return endWaiting();
  };
  // Whoever has left believes it done, unless told otherwise.
  const isMissed = options.fail !== ignore && !canBeTakenBack;
  return follow(reply, options, end, isMissed ? handleFailure : checkLoginEnded, errand);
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
  endWaiting: () => unknown,
  failWhenLeft: (failure: unknown) => void,
  errand: Errand | undefined,
): Promise<Answer<T> | undefined> {
  const { wait, keep, ifLeft, fail = handleFailure, canBeTakenBack = false } = options;
  const isOtherUser = watchUser(options);
  const ownVisit = visit;
  const [outcome] = await Promise.allSettled([call]);
  const isTakenBack = endWaiting() === false && canBeTakenBack;
  const isLeft = () => isTakenBack || visit !== ownVisit || errand?.isReplaced === true;
  if (isOtherUser()) return undefined;
  if (outcome.status === 'fulfilled') {
    const { value } = outcome;
    keep?.(value, isLeft());
    if (!isLeft()) return { value };
    if (ifLeft) Toast.make(typeof ifLeft === 'string' ? ifLeft : ifLeft(value), 3000).show();
    return undefined;
  }
  const failure: unknown = outcome.reason;
  // A guest hasn't asked for what shows no waiting, and has no login that could have ended.
  if (fail === ignore && !wait && !MySession.loginUser) ignore(failure);
  else if (isLeft()) failWhenLeft(failure);
  else if (!(isOutsideLoginScreens() && checkLoginEnded(failure))) fail(failure);
  return undefined;
}

function begin(about: unknown, tap: readonly unknown[]): Errand {
  const { errands } = visit;
  for (const other of errands) if (other.about === about && !isSame(other.tap, tap)) other.isReplaced = true;
  const errand = { about, tap, isReplaced: false };
  errands.add(errand);
  return errand;
}

const isSame = (one: readonly unknown[], other: readonly unknown[]) =>
  one.length === other.length && one.every((part, at) => part === other[at]);

function watchUser({ changesUser = false } = {}): () => boolean {
  const { term } = MySession;
  return () => !changesUser && term !== MySession.term;
}

/** Gives the function that hides this dialog, and no later one: false from it when the dialog was closed already. */
function showWaiting(wait: Wait = false): () => unknown {
  if (typeof wait === 'function') return wait();
  if (wait === false) return () => {};
  const { showNumber } = wait === true ? MessageDialog.showLoading() : MessageDialog.show('', wait);
  return () => {
    const isShown = MessageDialog.isShowing(showNumber);
    if (isShown) MessageDialog.hide();
    return isShown;
  };
}
