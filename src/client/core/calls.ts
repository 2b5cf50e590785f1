import { checkLoginEnded, handleFailure, isOutsideLoginScreens } from './MyAsyncCallback';
import { MySession } from './MySession';
import { Dialog } from './ui/dialog/MessageDialog';
import { Toast } from './ui/dialog/Toast';

/*
 * The one way to make a remote call. The back key closes the waiting dialog, so during any call the user can
 * tap again, change a form, leave, or log in as somebody else. `ask`, `send` and `quietly` answer for all of that, and
 * screens don't:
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
   * For what changes nothing yet, such as an order before its payment: the back key takes it back, until the same tap
   * takes it up again. Nothing else waits for its end.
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

/** A question within a chain: it shares the chain's waiting, and ends with it. */
export type AskWithin = <T>(call: Promise<T>, options?: Pick<CallOptions<T>, 'fail'>) => Promise<Answer<T> | undefined>;

/** What a screen waits for. */
interface Errand {
  readonly visit: Visit;
  readonly about: unknown;
  /** Equal for two taps that ask for the same; none for what no tap has asked for. */
  readonly tap: readonly unknown[] | undefined;
  readonly canBeTakenBack: boolean;
  /** By a later tap on another control, or with another form. */
  isReplaced: boolean;
  /** By the back key, until the same tap takes it up again. */
  isTakenBack: boolean;
  endWaiting: () => unknown;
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

let lastChangeOfUser: Promise<unknown> = Promise.resolve();

/** A screen opens. What it has asked for before belongs to the same visit. */
export function beginVisit(tap: Visit['tap']): void {
  visit.tap = tap;
}

/** The screen is left: what it still waits for is kept, but not handed to it. */
export function endVisit(): void {
  stopWaiting();
  visit = newVisit();
}

/** The user no longer waits for anything. Calls that have begun go on, but for those that can be taken back. */
export function stopWaiting(): void {
  for (const errand of visit.errands) {
    errand.endWaiting();
    errand.isTakenBack = errand.canBeTakenBack;
  }
}

/** For a call whose failure isn't worth a word, here or on a later screen: `{ fail: ignore }`. */
export const ignore = (failure: unknown): void => console.warn(failure);

/**
 * Reads. Gives nothing when the call has failed and the user has been told, when the screen has been left, or when a
 * later tap has asked for something else.
 */
export async function ask<T>(call: Promise<T>, options: CallOptions<T> = {}): Promise<Answer<T> | undefined> {
  const { wait, about } = options;
  // What a screen asks for as it opens is not outdated by a tap.
  const errand = begin(options, about !== undefined ? [call] : wait ? visit.tap() : undefined);
  errand.endWaiting = showWaiting(wait);
  // A user who has left the screen isn't told of a failure: nobody misses what that screen wanted to show.
  return follow(ending(errand, call), options, errand, checkLoginEnded);
}

/** Changes something, as `ask` reads. While it is on its way, the same tap again only shows the waiting again. */
export async function send<T>(
  call: (nextStep: NextStep, ask: AskWithin) => Promise<T>,
  options: SendOptions<T> = {},
): Promise<Answer<T> | undefined> {
  let { wait, about, changesUser, canBeTakenBack } = options;
  const tap = (about === undefined && visit.tap()) || [];
  const others = [...visit.errands].filter((other) => other.waitAgain && other.about === about);
  const same = others.find((other) => !other.isReplaced && isSame(other.tap, tap));
  if (same) {
    same.waitAgain!();
    return undefined;
  }
  const errand = begin(options, tap);
  errand.waitAgain = () => {
    errand.endWaiting();
    errand.endWaiting = showWaiting(wait);
    errand.isTakenBack = false;
  };
  const isOtherUser = watchUser(options);
  const checkUser = () => {
    if (isOtherUser()) throw new Error('The user has changed');
  };
  const nextStep: NextStep = (nextWait) => {
    checkUser();
    if (nextWait === undefined) return;
    wait = nextWait;
    if (!isOver(errand)) errand.waitAgain!();
  };
  const askWithin: AskWithin = (question, within = {}) => follow(question, within, errand, checkLoginEnded);
  const start = () => {
    checkUser();
    return call(nextStep, askWithin);
  };
  // One after the other: what was tapped last has to stand in the end.
  const before = changesUser ? lastChangeOfUser : others.findLast((other) => other.reply)?.reply;
  const reply = before && !canBeTakenBack ? before.then(start, start) : start();
  if (!canBeTakenBack) errand.reply = reply;
  if (changesUser) lastChangeOfUser = reply;
  errand.waitAgain();
  // A user who has left the screen believes that the change was made, unless told of its failure.
  const isMissed = options.fail !== ignore && !canBeTakenBack;
  return follow(ending(errand, reply), options, errand, isMissed ? handleFailure : checkLoginEnded);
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
  errand: Errand,
  failWhenLeft: (failure: unknown) => void,
): Promise<Answer<T> | undefined> {
  const { wait, keep, ifLeft, fail = handleFailure } = options;
  const isOtherUser = watchUser(options);
  const [outcome] = await Promise.allSettled([call]);
  const isLeft = () => isOver(errand);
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

function begin({ about, canBeTakenBack = false }: CallOptions<never>, tap: Errand['tap']): Errand {
  const { errands } = visit;
  for (const other of errands) {
    if (!tap || !other.tap || other.about !== about) continue;
    // Two equal questions would both lead on to the next screen: only the later one may.
    if (isSame(other.tap, tap) && (other.waitAgain || !other.canBeTakenBack)) continue;
    other.isReplaced = true;
    // It would lie over the answer to this one.
    other.endWaiting();
  }
  const errand = { visit, about, tap, canBeTakenBack, isReplaced: false, isTakenBack: false, endWaiting() {} };
  errands.add(errand);
  return errand;
}

/** The waiting goes before anything is told of the outcome. */
function ending<T>(errand: Errand, call: Promise<T>): Promise<T> {
  return call.finally(() => {
    errand.visit.errands.delete(errand);
    errand.endWaiting();
  });
}

/** The screen no longer waits for the outcome. */
const isOver = ({ visit: own, isReplaced, isTakenBack }: Errand) => own !== visit || isReplaced || isTakenBack;

const isSame = (one: Errand['tap'], other: readonly unknown[]) =>
  one?.length === other.length && one.every((part, at) => part === other[at]);

function watchUser({ changesUser = false } = {}): () => boolean {
  const { term } = MySession;
  return () => !changesUser && term !== MySession.term;
}

/**
 * Gives the function that ends the waiting. Each waiting is an overlay of its own: a message lies above it, and leaves
 * it there. The back key closes all waitings at once.
 */
function showWaiting(wait: Wait = false): () => unknown {
  if (typeof wait === 'function') return wait();
  if (wait === false) return () => {};
  const waiting = new Dialog();
  if (wait === true) waiting.showLoading();
  else waiting.show('', wait);
  waiting.setBackHandler(stopWaiting);
  return () => waiting.hide();
}
