import type { AdviseComment } from '../../../shared/model/AdviseComment';
import { UadviseComment } from '../../../shared/model/UadviseComment';
import { dayLength } from '../../../shared/util/chinaTime';
import { LocalUserAdviseInfo, loadUserAdviseInfo, saveUserAdviseInfo } from '../../../store/LocalUserAdviseInfo';
import { ask, type CallOptions, ignore } from '../calls';
import { MessagesEvent } from '../events';
import { handleFailure, refusalCode } from '../MyAsyncCallback';
import { clientFactory } from '../MyFactoryImpl';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';

/* What the user asks the desk of a service, and what it replies. */

/** Older advices are not taken over from the server any more. */
const longestAge = 180 * dayLength;
/** How far the phone's clock may be ahead of the server's. */
const clockSlack = 5 * 60_000;

export interface Talk {
  readonly advices: readonly UadviseComment[];
  /** Those that the server hasn't numbered yet. */
  readonly onTheirWay: readonly UadviseComment[];
  readonly replies: readonly AdviseComment[];
}

const load = (serviceCode: string) =>
  loadUserAdviseInfo(serviceCode, MySession.getUserId(true)) ?? new LocalUserAdviseInfo();

function change(serviceCode: string, apply: (record: LocalUserAdviseInfo) => void): void {
  const record = load(serviceCode);
  apply(record);
  saveUserAdviseInfo(record, serviceCode, MySession.getUserId(true));
  clientFactory.eventBus.fire(new MessagesEvent(serviceCode));
}

export function loadTalk(serviceCode: string): Talk {
  const { sendAdviseComments, localUadviseComments, replyAdviseComments } = load(serviceCode);
  return {
    advices: sendAdviseComments.filter(
      ({ serviceType, showStatus }) => serviceType === serviceCode && showStatus === 1,
    ),
    onTheirWay: localUadviseComments.filter(isOnItsWay),
    replies: sendAdviseComments.length ? replyAdviseComments : [],
  };
}

/** Takes over the user's advices to a service's desk; one that comes again replaces the old one. */
export function storeUadviseComments(serviceCode: string, advices: readonly UadviseComment[]): void {
  const fresh = advices.filter(
    ({ serviceType, adviseTime }) =>
      serviceType === serviceCode && adviseTime !== null && Date.now() - adviseTime.getTime() < longestAge,
  );
  if (fresh.length) change(serviceCode, (record) => merge(record, fresh));
}

function merge(record: LocalUserAdviseInfo, fresh: readonly UadviseComment[]): void {
  const sent = record.sendAdviseComments;
  for (const advice of fresh.filter((one) => !sent.some((other) => one.equals(other)))) {
    const isSame = ({ adviseText, adviseTime }: UadviseComment) =>
      adviseText === advice.adviseText &&
      // What stands above it, and so its own time, may have come from a clock that was ahead.
      Number(advice.adviseTime) >= Math.min(Number(adviseTime), Date.now()) - clockSlack;
    // It has arrived, although its answer hasn't come.
    const at = record.localUadviseComments.findIndex(isSame);
    if (at < 0) continue;
    const [arrived] = record.localUadviseComments.splice(at, 1);
    record.adviseText = without(record.adviseText ?? '', arrived?.adviseText ?? '') || null;
  }
  record.sendAdviseComments = [...sent.filter((other) => !fresh.some((one) => one.equals(other))), ...fresh];
}

/**
 * Adds the desk's replies. A reply also says how its advice stands now. Before the user's first advice there is
 * nothing to add to.
 */
export function storeAdviseComments(serviceCode: string, replies: readonly AdviseComment[]): void {
  const record = loadUserAdviseInfo(serviceCode, MySession.getUserId(true));
  const known = new Set(record?.replyAdviseComments.map(({ commentId }) => commentId));
  const fresh = replies.filter(({ commentId }) => !known.has(commentId));
  const answered = (advice: UadviseComment) => {
    const reply = replies.find(({ adviseId }) => adviseId === advice.adviseId);
    if (!reply) return advice;
    const { status, operatTime } = reply;
    // Until the server names the advice's time, the phone's clock gives it, and may be ahead of the reply's time.
    const isLate = operatTime !== null && Number(advice.adviseTime) > operatTime.getTime();
    if (status === advice.status && !isLate) return advice;
    return new UadviseComment({ ...advice, status, adviseTime: isLate ? operatTime : advice.adviseTime });
  };
  const sent = record?.sendAdviseComments.map(answered) ?? [];
  if (!record || !(fresh.length || sent.some((advice, at) => advice !== record.sendAdviseComments[at]))) return;
  change(serviceCode, (talk) => {
    talk.replyAdviseComments.push(...fresh);
    talk.sendAdviseComments = sent;
  });
}

/**
 * The server is asked for the user's advices after this time: that of the last one that it has named itself, with a
 * `source`. One that was sent from here doesn't count: an earlier one, whose answer was cut off, would never be found.
 */
export function lastNamedAdviceTime(serviceCode: string): Date | null {
  const { sendAdviseComments, localUadviseComments } = load(serviceCode);
  const times = sendAdviseComments
    .filter(({ serviceType, source }) => serviceType === serviceCode && source !== null)
    .map(({ adviseTime }) => Number(adviseTime));
  // What may have arrived has to be in the answer, also where the server has named another one of the same second.
  const unsure = localUadviseComments.map(({ adviseTime }) => Number(adviseTime) - clockSlack);
  return times.length ? new Date(Math.min(Math.max(...times), ...unsure)) : null;
}

/**
 * Asks for the advices that the phone doesn't hold: sent from another one, or cut off before their answer came.
 * False after a failure, and when the screen has been left.
 */
export async function fetchAdvices(
  serviceCode: string,
  options: CallOptions<unknown>,
  since = lastNamedAdviceTime(serviceCode),
): Promise<boolean> {
  const found = await ask(MyRPC.user().getUadviseComments(serviceCode, since), {
    ...options,
    keep: (advices) => storeUadviseComments(serviceCode, advices ?? []),
  });
  return found !== undefined;
}

/** Asks for the replies to what may get one, or has got one that the phone doesn't hold. False as `fetchAdvices`. */
async function fetchReplies(serviceCode: string, options: CallOptions<unknown>): Promise<boolean> {
  const record = load(serviceCode);
  const answered = new Set(record.replyAdviseComments.map(({ adviseId }) => adviseId));
  const pending = new Set(record.getPendingSentAdvices());
  const wanted = record.sendAdviseComments.filter((advice) => pending.has(advice) || !answered.has(advice.adviseId));
  if (!wanted.length) return true;
  const found = await ask(MyRPC.user().getComments1(wanted), {
    ...options,
    keep: (replies) => storeAdviseComments(serviceCode, replies ?? []),
  });
  return found !== undefined;
}

/** Asks for the advices, then for the replies, also after a failure, which is told once. False as `fetchAdvices`. */
export async function fetchTalk(
  serviceCode: string,
  options: CallOptions<unknown> = {},
  since?: Date | null,
): Promise<boolean> {
  let hasFailed = false;
  const fail = (failure: unknown) => {
    hasFailed = true;
    (options.fail ?? handleFailure)(failure);
  };
  if (await fetchAdvices(serviceCode, { ...options, fail }, since)) return fetchReplies(serviceCode, options);
  if (hasFailed) await fetchReplies(serviceCode, { ...options, fail: ignore });
  return false;
}

/** The advices that are on their way, by time and text. Other unsent ones have failed, or were cut off. */
const onTheirWay = new Set<string>();
const nameOf = ({ adviseTime, adviseText }: UadviseComment) => `${adviseTime?.getTime()} ${adviseText}`;
const isOnItsWay = (advice: UadviseComment) => onTheirWay.has(nameOf(advice));

/** The phone keeps an advice before the server has answered: the app may be killed before that. */
export class OutgoingAdvice {
  private readonly serviceCode: string;
  private readonly advice: UadviseComment;

  /** `above` are the times of what stands above it: a phone's clock may be behind those. */
  constructor(serviceCode: string, adviseText: string, above: readonly (Date | null)[]) {
    const about = { serviceType: serviceCode, userId: MySession.getUserId(true) };
    const adviseTime = new Date(Math.max(Date.now(), ...above.map((time) => Number(time) + 1)));
    this.serviceCode = serviceCode;
    this.advice = new UadviseComment({ ...about, adviseText, adviseTime, showStatus: 1, status: 0 });
    onTheirWay.add(nameOf(this.advice));
    change(serviceCode, (record) => record.localUadviseComments.push(this.advice));
  }

  /** Gives nothing when only the answer was lost. After a failure the chat hears of it, and may take the text back. */
  async follow<T>(call: Promise<T>): Promise<T | undefined> {
    const answer = call.catch(async (failure) => {
      if (refusalCode(failure) === null) await fetchAdvices(this.serviceCode, { fail: ignore });
      if (this.isKept()) throw failure;
      return undefined;
    });
    try {
      return await answer.finally(() => onTheirWay.delete(nameOf(this.advice)));
    } catch (failure) {
      clientFactory.eventBus.fire(new MessagesEvent(this.serviceCode));
      throw failure;
    }
  }

  private isKept(): boolean {
    return load(this.serviceCode).localUadviseComments.some((advice) => nameOf(advice) === nameOf(this.advice));
  }

  /** Under the number that the server gave it. Without one it stays unsent, and its chat hears of that. */
  keep(adviseId: number | null): void {
    const isOther = (advice: UadviseComment) => nameOf(advice) !== nameOf(this.advice);
    change(this.serviceCode, (record) => {
      if (adviseId === null) return;
      record.localUadviseComments = record.localUadviseComments.filter(isOther);
      merge(record, [new UadviseComment({ ...this.advice, adviseId })]);
    });
  }
}

/** What was sent from this phone and hasn't arrived, as far as it knows. */
export const unsentTexts = (serviceCode: string): string[] =>
  load(serviceCode)
    .localUadviseComments.filter((advice) => !isOnItsWay(advice))
    .map(({ adviseText }) => adviseText ?? '');

/* Several texts stand side by side in a line. */

export const holds = (line: string, text: string) => ` ${line} `.includes(` ${text} `);
export const without = (line: string, text: string) =>
  holds(line, text) ? ` ${line} `.replace(` ${text} `, () => ' ').trim() : line;

/** What stood in the line of a chat when its screen, the page or the app ended. */
export const loadLine = (chat: string, userId: number | null): string =>
  loadUserAdviseInfo(chat, userId)?.adviseText ?? '';

/** `unwanted` are unsent texts that the user has changed or taken out of the line. */
export function keepLine(chat: string, userId: number | null, text: string, unwanted: readonly string[] = []): void {
  if (userId === null || (text === loadLine(chat, userId) && !unwanted.length)) return;
  const record = loadUserAdviseInfo(chat, userId) ?? new LocalUserAdviseInfo();
  record.adviseText = text || null;
  record.localUadviseComments = record.localUadviseComments.filter(
    (advice) => isOnItsWay(advice) || !unwanted.includes(advice.adviseText ?? ''),
  );
  saveUserAdviseInfo(record, chat, userId);
}
