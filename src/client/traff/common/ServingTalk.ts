/*
 * Reads one service's advices and replies from what the phone keeps for the user, and hands new
 * ones to the storing functions. It holds nothing but the service code: each question loads the
 * record again.
 */
import type { AdviseComment } from '../../../shared/model/AdviseComment';
import type { UadviseComment } from '../../../shared/model/UadviseComment';
import { LocalUserAdviseInfo, loadUserAdviseInfo } from '../../../store/LocalUserAdviseInfo';
import { MySession } from '../../core/MySession';
import {
  mergeAdviseReplies,
  storeAdviseComments,
  storeSentAdvice,
  storeUadviseComments,
} from '../../core/session/advices';

/** The `status` of an advice that will get no further reply. */
const answered = 2;

/** What the phone keeps of the user's advices to one service, and of the replies. */
export class ServingTalk {
  private readonly serviceCode: string;

  constructor(serviceCode: string) {
    this.serviceCode = serviceCode;
  }

  shown(): { advices: UadviseComment[]; replies: AdviseComment[] } {
    const { advices, replies } = this.load();
    const shown = advices.filter(({ showStatus }) => showStatus === 1);
    // The record's replies aren't narrowed to the service, so they are matched by advice. If
    // advice 4 is shown and 5 is not, a reply to 5 is left out.
    const ids = new Set(shown.map(({ adviseId }) => adviseId));
    return { advices: shown, replies: replies.filter(({ adviseId }) => ids.has(adviseId)) };
  }

  newestAdviceTime(): Date | null {
    const times = this.load().advices.flatMap(({ adviseTime }) => adviseTime?.getTime() ?? []);
    // Hidden advices count here too. The check for an empty list is needed because the maximum of
    // nothing is -Infinity, which makes an invalid date.
    return times.length ? new Date(Math.max(...times)) : null;
  }

  pendingAdvices(): UadviseComment[] {
    // An advice without a status isn't pending; one with status 1 is, one with 2 is not.
    return this.load().advices.filter(({ status }) => status !== null && status !== answered);
  }

  keepAdvices(advices: readonly UadviseComment[]): void {
    if (advices.length) storeUadviseComments(this.serviceCode, advices);
  }

  keepSent(adviseId: number, text: string): UadviseComment {
    return storeSentAdvice(this.serviceCode, adviseId, text);
  }

  /** Gives those that are new. */
  keepReplies(replies: readonly AdviseComment[]): AdviseComment[] {
    if (!replies.length) return [];
    mergeAdviseReplies(this.serviceCode, replies);
    return storeAdviseComments(this.serviceCode, replies);
  }

  private load() {
    // Where nothing is kept an empty record stands in, and it isn't saved.
    const record = loadUserAdviseInfo(this.serviceCode, MySession.getUserId(true)) ?? new LocalUserAdviseInfo();
    const advices = record.sendAdviseComments.filter(({ serviceType }) => serviceType === this.serviceCode);
    return { advices, replies: record.replyAdviseComments };
  }
}
