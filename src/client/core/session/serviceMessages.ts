import { PushMsgGroup } from '../../../shared/_enum/ServiceInfo';
import type { Article } from '../../../shared/model/Article';
import type { NewsCard } from '../../../shared/model/NewsCard';
import { ReadStatus, UPushMessage } from '../../../shared/model/UPushMessage';
import { DateUtil } from '../../../shared/util/DateUtil';
import { LocalNewsInfo } from '../../../store/LocalNewsInfo';
import { LocalPushMsgInfoStore } from '../../../store/LocalPushMsgInfoStore';
import { ask, quietly } from '../calls';
import { handleFailure } from '../MyAsyncCallback';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { DateTimeUtil } from '../util/DateTimeUtil';
import { fetchTalk, loadTalk, type Talk } from './advices';
import { addNewsCards, addPushMessages, loadLocalNewsInfo, loadPushMsgStore, savePushMsgStore } from './messages';
import { reportRead } from './readMessages';

/** Everything that a service and its user have told each other. */
export interface ServiceMessages extends Talk {
  readonly newsCards: readonly NewsCard[];
  /** Those of all cards. */
  readonly articles: readonly Article[];
  readonly pushMessages: readonly UPushMessage[];
}

const loadNews = (serviceCode: string) => loadLocalNewsInfo(serviceCode) ?? new LocalNewsInfo();
const loadPushMessages = (serviceCode: string) => loadPushMsgStore(serviceCode) ?? new LocalPushMsgInfoStore();
const groupOf = (serviceCode: string) => PushMsgGroup.fromServiceCode(serviceCode)?.groupId;

/**
 * What the phone keeps, and what the user has read on another one or before the phone was cleared: the server doesn't
 * send that again. Unread messages are shown only when they can be reported as read.
 */
export function loadServiceMessages(serviceCode: string, showsUnread: boolean): ServiceMessages {
  const { newsCards, articles } = loadNews(serviceCode);
  const { readPushMsgs, unReadPushMsgs } = loadPushMessages(serviceCode);
  const kept = new Set([...readPushMsgs, ...unReadPushMsgs].map(({ pushId }) => pushId));
  const readElsewhere = (MySession.loginUser?.readMessages ?? []).filter(({ pushId }) => !kept.has(pushId));
  const pushMessages = [...readElsewhere, ...readPushMsgs, ...(showsUnread ? unReadPushMsgs : [])].filter(
    (message) => message.groupId === groupOf(serviceCode) && !message.isReplyNotice(),
  );
  return { ...loadTalk(serviceCode), newsCards, articles, pushMessages };
}

/** Asks for what is new, one thing after the other, and keeps it. */
export async function fetchServiceMessages(serviceCode: string, onlyNotices = false): Promise<void> {
  const group = groupOf(serviceCode);
  // A service that is switched off pushes nothing, but its desk still replies.
  if (group !== undefined) {
    const since = DateTimeUtil.tryParseDateTime(loadPushMessages(serviceCode).readPushMsgs.at(-1)?.pushTime);
    const pushed = await ask(MyRPC.user().getNewPushMessages(ReadStatus.未读.code, group, since), {
      keep: (messages) =>
        addPushMessages(serviceCode, onlyNotices ? (messages ?? []).filter((one) => one.isReplyNotice()) : messages),
    });
    if (!pushed) return;
    markPushMessagesRead(serviceCode, onlyNotices);
  }
  // As they stand now: a reply settles its question.
  const { advices } = loadTalk(serviceCode);
  if (!(await fetchTalk(serviceCode))) return;
  if (onlyNotices && !advices.some(({ status }) => status !== 2)) return;
  const lastNews = loadNews(serviceCode).newsCards.findLast(({ time }) => time);
  const since = lastNews?.time ?? DateUtil.formatDateTime(new Date());
  await quietly(
    MyRPC.allnews().getServiceNewsCards(since, false, MySession.getCurrentRegionCode(), serviceCode),
    (cards) => addNewsCards(serviceCode, cards),
  );
}

/**
 * Tells the server that the user sees the pushed messages now. Until it has heard of it they stay unread, and are
 * reported again. Notices of replies have done their work then.
 */
export function markPushMessagesRead(serviceCode: string, onlyNotices = false): void {
  const unread = loadPushMessages(serviceCode).unReadPushMsgs.filter(({ groupId }) => groupId === groupOf(serviceCode));
  const notices = unread.filter((message) => message.isReplyNotice());
  const seen = onlyNotices ? [] : unread.filter((message) => !message.isReplyNotice());
  const remove = () => {
    const store = loadPushMessages(serviceCode);
    store.remove(notices);
    savePushMsgStore(serviceCode, store);
  };
  // The server sends no message again that was read: what a full phone can't keep has to stay unread.
  if (addPushMessages(serviceCode, seen)) {
    const read = seen.map((message) => new UPushMessage({ ...message }));
    reportRead(read, { keep: () => addPushMessages(serviceCode, read) });
  }
  reportRead(notices, { keep: remove, fail: handleFailure });
}
