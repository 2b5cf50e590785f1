import type { AdviseComment } from '../../../shared/model/AdviseComment';
import { UadviseComment } from '../../../shared/model/UadviseComment';
import { dayLength } from '../../../shared/util/chinaTime';
import { LocalUserAdviseInfo, loadUserAdviseInfo, saveUserAdviseInfo } from '../../../store/LocalUserAdviseInfo';
import { MySession } from '../MySession';

/** Older advices are not taken over from the server any more. */
const longestAge = 180 * dayLength;

/** Takes over the user's advices to a service's desk; one that comes again replaces the old one. */
export function storeUadviseComments(serviceCode: string, advices: readonly UadviseComment[]): void {
  const userId = MySession.getUserId(true);
  const record = loadUserAdviseInfo(serviceCode, userId) ?? new LocalUserAdviseInfo();
  const fresh = advices.filter(
    ({ serviceType, adviseTime }) =>
      serviceType === serviceCode && adviseTime !== null && Date.now() - adviseTime.getTime() < longestAge,
  );
  const others = record.sendAdviseComments.filter((sent) => !fresh.some((advice) => advice.equals(sent)));
  record.sendAdviseComments = [...others, ...fresh];
  saveUserAdviseInfo(record, serviceCode, userId);
}

/** Keeps what the user has just written, under the number that the server gave it. */
export function storeSentAdvice(serviceCode: string, adviseId: number, adviseText: string): UadviseComment {
  const sent = { adviseId, adviseText, adviseTime: new Date(), serviceType: serviceCode };
  const advice = new UadviseComment({ ...sent, userId: MySession.getUserId(true), showStatus: 1, status: 0 });
  storeUadviseComments(serviceCode, [advice]);
  return advice;
}

/** Adds the desk's replies, and gives those that are new. Before the user's first advice there is nothing to add to. */
export function storeAdviseComments(serviceCode: string, replies: readonly AdviseComment[]): AdviseComment[] {
  const userId = MySession.getUserId(true);
  const record = loadUserAdviseInfo(serviceCode, userId);
  const known = new Set(record?.replyAdviseComments.map(({ commentId }) => commentId));
  const fresh = replies.filter(({ commentId }) => !known.has(commentId));
  if (record && fresh.length) {
    record.replyAdviseComments.push(...fresh);
    saveUserAdviseInfo(record, serviceCode, userId);
  }
  return fresh;
}

/** A reply also says how its advice stands now. */
export function mergeAdviseReplies(serviceCode: string, replies: readonly AdviseComment[]): void {
  const userId = MySession.getUserId(true);
  const record = loadUserAdviseInfo(serviceCode, userId);
  if (!record || !replies.length) return;
  record.sendAdviseComments = record.sendAdviseComments.map((sent) => {
    const reply = replies.find(({ adviseId }) => adviseId === sent.adviseId);
    return reply ? new UadviseComment({ ...sent, status: reply.status }) : sent;
  });
  saveUserAdviseInfo(record, serviceCode, userId);
}
