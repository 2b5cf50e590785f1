import { PushMsgGroup } from '../../../shared/_enum/ServiceInfo';
import type { AdviseComment } from '../../../shared/model/AdviseComment';
import type { Article } from '../../../shared/model/Article';
import { NewsCard } from '../../../shared/model/NewsCard';
import type { NewsCardWidthArticle } from '../../../shared/model/NewsCardWidthArticle';
import type { UadviseComment } from '../../../shared/model/UadviseComment';
import { ReadStatus, type UPushMessage } from '../../../shared/model/UPushMessage';
import { DateUtil } from '../../../shared/util/DateUtil';
import { LocalNewsInfo } from '../../../store/LocalNewsInfo';
import { LocalPushMsgInfoStore } from '../../../store/LocalPushMsgInfoStore';
import { LocalUserAdviseInfo, loadUserAdviseInfo } from '../../../store/LocalUserAdviseInfo';
import { handleFailure } from '../MyAsyncCallback';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { MyShellEventManager } from '../MyShellEventManager';
import { DateTimeUtil } from '../util/DateTimeUtil';
import { storeAdviseComments, storeUadviseComments } from './advices';
import { loadLocalNewsInfo, loadPushMsgStore, saveLocalNewsInfo, savePushMsgStore } from './messages';

/** Everything that a service and its user have told each other, or what is new of it. */
export interface ServiceMessages {
  readonly newsCards: readonly NewsCard[];
  /** Those of all cards. */
  readonly articles: readonly Article[];
  readonly pushMessages: readonly UPushMessage[];
  readonly advices: readonly UadviseComment[];
  readonly replies: readonly AdviseComment[];
}

const loadNews = (serviceCode: string) => loadLocalNewsInfo(serviceCode) ?? new LocalNewsInfo();
const loadPushMessages = (serviceCode: string) => loadPushMsgStore(serviceCode) ?? new LocalPushMsgInfoStore();
const loadAdvices = (serviceCode: string) =>
  loadUserAdviseInfo(serviceCode, MySession.getUserId(true)) ?? new LocalUserAdviseInfo();

/** What the phone keeps. Unread messages wait until they can be reported as read. */
export function loadServiceMessages(serviceCode: string): ServiceMessages {
  const { newsCards, articles } = loadNews(serviceCode);
  const { readPushMsgs, unReadPushMsgs } = loadPushMessages(serviceCode);
  const { sendAdviseComments, replyAdviseComments } = loadAdvices(serviceCode);
  const group = PushMsgGroup.fromServiceCode(serviceCode)?.groupId;
  const pushMessages = MyShellEventManager.isOnline ? [...readPushMsgs, ...unReadPushMsgs] : readPushMsgs;
  return {
    newsCards,
    articles,
    pushMessages: pushMessages.filter((message) => message.groupId === group && !message.isReplyNotice()),
    advices: sendAdviseComments.filter(
      ({ serviceType, showStatus }) => serviceType === serviceCode && showStatus === 1,
    ),
    replies: sendAdviseComments.length ? replyAdviseComments : [],
  };
}

/** Tells the server that the user sees the pushed messages now. */
export function markPushMessagesRead(serviceCode: string): void {
  const group = PushMsgGroup.fromServiceCode(serviceCode)?.groupId;
  reportRead(
    serviceCode,
    loadPushMessages(serviceCode).unReadPushMsgs.filter(({ groupId }) => groupId === group),
  );
}

/**
 * Asks for what is new, one thing after the other, and keeps it. Gives what has come so far when
 * the advices or the news don't answer, and nothing when the user was told of a failure.
 */
export async function fetchServiceMessages(serviceCode: string): Promise<ServiceMessages | undefined> {
  const group = PushMsgGroup.fromServiceCode(serviceCode)?.groupId;
  if (group === undefined) return undefined;
  const lastTime = loadPushMessages(serviceCode).readPushMsgs.at(-1)?.pushTime;
  const since = lastTime ? DateTimeUtil.parseDateTime(lastTime) : null;
  const pushed = await MyRPC.user().getNewPushMessages(ReadStatus.未读.code, group, since).catch(handleFailure);
  if (pushed === undefined) return undefined;
  const pushMessages = reportRead(serviceCode, pushed ?? []);
  const found = { newsCards: [], articles: [], pushMessages, advices: [], replies: [] };

  const advices = await MyRPC.user().getUadviseComments(serviceCode, lastAdviceTime(serviceCode)).catch(console.warn);
  if (advices === undefined) return found;
  if (advices?.length) storeUadviseComments(serviceCode, advices);

  const pending = loadAdvices(serviceCode).getPendingSentAdvices();
  const answers = pending.length ? await MyRPC.user().getComments1(pending).catch(handleFailure) : [];
  if (answers === undefined) return undefined;
  const replies = storeAdviseComments(serviceCode, answers ?? []);
  return { ...found, replies, ...(await fetchNews(serviceCode)) };
}

function lastAdviceTime(serviceCode: string): Date | null {
  const times = loadAdvices(serviceCode)
    .sendAdviseComments.filter(({ serviceType }) => serviceType === serviceCode)
    .map(({ adviseTime }) => adviseTime?.getTime() ?? 0);
  return times.length ? new Date(Math.max(...times)) : null;
}

async function fetchNews(serviceCode: string) {
  const since = loadNews(serviceCode).newsCards.at(-1)?.time ?? DateUtil.formatDateTime(new Date());
  const answer = await MyRPC.allnews()
    .getServiceNewsCards(since, false, MySession.getCurrentRegionCode(), serviceCode)
    .catch(console.warn);
  const cards = (answer ?? []).sort(byTime);
  const newsCards = cards.map((card) => new NewsCard(card));
  const articles = cards.flatMap((card) => card.articles ?? []);
  if (cards.length) {
    const news = loadNews(serviceCode);
    news.newsCards.push(...newsCards);
    news.articles.push(...articles);
    saveLocalNewsInfo(serviceCode, news);
  }
  return { newsCards, articles };
}

const byTime = (a: NewsCardWidthArticle, b: NewsCardWidthArticle) => (a.time ?? '').localeCompare(b.time ?? '');

/**
 * Reports the unread messages as read, and gives those that are for the user's eyes. The phone takes
 * them for read once the server has heard of it; until then they come again.
 */
function reportRead(serviceCode: string, messages: readonly UPushMessage[]): UPushMessage[] {
  const unread = messages.filter(({ readStauts }) => readStauts === ReadStatus.未读.code);
  for (const message of unread) message.readStauts = ReadStatus.已读.code;
  const notices = unread.filter((message) => message.isReplyNotice());
  const shown = unread.filter((message) => !message.isReplyNotice());
  const keep = (change: (store: LocalPushMsgInfoStore) => void) => () => {
    const store = loadPushMessages(serviceCode);
    change(store);
    savePushMsgStore(serviceCode, store);
  };
  report(shown)?.then(
    keep((store) => store.merge(shown)),
    console.warn,
  );
  report(notices)?.then(
    keep((store) => store.remove(notices)),
    handleFailure,
  );
  return shown;
}

function report(messages: readonly UPushMessage[]): Promise<undefined> | undefined {
  const ids = messages.map(({ pushId }) => String(pushId));
  return ids.length ? MyRPC.user().updateMessageReadStatus(ids, ReadStatus.已读.code) : undefined;
}
