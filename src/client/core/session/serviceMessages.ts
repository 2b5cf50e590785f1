import { PushMsgGroup } from '../../../shared/_enum/ServiceInfo';
import type { AdviseComment } from '../../../shared/model/AdviseComment';
import type { Article } from '../../../shared/model/Article';
import { NewsCard } from '../../../shared/model/NewsCard';
import type { NewsCardWidthArticle } from '../../../shared/model/NewsCardWidthArticle';
import type { UadviseComment } from '../../../shared/model/UadviseComment';
import { ReadStatus, UPushMessage } from '../../../shared/model/UPushMessage';
import { DateUtil } from '../../../shared/util/DateUtil';
import { LocalNewsInfo } from '../../../store/LocalNewsInfo';
import { LocalPushMsgInfoStore } from '../../../store/LocalPushMsgInfoStore';
import { LocalUserAdviseInfo, loadUserAdviseInfo } from '../../../store/LocalUserAdviseInfo';
import { ask, ignore, quietly, send } from '../calls';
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
export function markPushMessagesRead(serviceCode: string, onlyNotices = false): void {
  const group = PushMsgGroup.fromServiceCode(serviceCode)?.groupId;
  reportRead(
    serviceCode,
    loadPushMessages(serviceCode).unReadPushMsgs.filter(({ groupId }) => groupId === group),
    onlyNotices,
  );
}

/**
 * Asks for what is new, one thing after the other, and keeps it. Gives what has come so far when
 * the advices or the news don't answer or the screen is left, and nothing when the user was told of a failure.
 */
export async function fetchServiceMessages(
  serviceCode: string,
  onlyNotices = false,
): Promise<ServiceMessages | undefined> {
  const group = PushMsgGroup.fromServiceCode(serviceCode)?.groupId;
  const since = DateTimeUtil.tryParseDateTime(loadPushMessages(serviceCode).readPushMsgs.at(-1)?.pushTime);
  // A service that is switched off pushes nothing, but its desk still replies.
  const pushed =
    group === undefined
      ? { value: [] }
      : await ask(MyRPC.user().getNewPushMessages(ReadStatus.未读.code, group, since));
  if (!pushed) return undefined;
  const pushMessages = reportRead(serviceCode, pushed.value ?? [], onlyNotices);
  const found: ServiceMessages = { newsCards: [], articles: [], pushMessages, advices: [], replies: [] };

  const advices = await ask(MyRPC.user().getUadviseComments(serviceCode, lastAdviceTime(serviceCode)), {
    keep: (own) => own?.length && storeUadviseComments(serviceCode, own),
    fail: ignore,
  });
  if (!advices) return found;

  const pending = loadAdvices(serviceCode).getPendingSentAdvices();
  if (onlyNotices && !pending.length) return found;
  if (pending.length) {
    let hasFailed = false;
    const replies = await ask(MyRPC.user().getComments1(pending), {
      keep: (all) => Object.assign(found, { replies: storeAdviseComments(serviceCode, all ?? []) }),
      fail(failure) {
        hasFailed = true;
        handleFailure(failure);
      },
    });
    if (!replies) return hasFailed ? undefined : found;
  }

  const lastNews = loadNews(serviceCode)
    .newsCards.filter(({ time }) => time)
    .at(-1);
  const newsSince = lastNews?.time ?? DateUtil.formatDateTime(new Date());
  await quietly(
    MyRPC.allnews().getServiceNewsCards(newsSince, false, MySession.getCurrentRegionCode(), serviceCode),
    (cards) => Object.assign(found, storeNews(serviceCode, cards ?? [])),
  );
  return found;
}

function lastAdviceTime(serviceCode: string): Date | null {
  const times = loadAdvices(serviceCode)
    .sendAdviseComments.filter(({ serviceType }) => serviceType === serviceCode)
    .map(({ adviseTime }) => adviseTime?.getTime() ?? 0);
  return times.length ? new Date(Math.max(...times)) : null;
}

function storeNews(serviceCode: string, cards: NewsCardWidthArticle[]) {
  cards.sort((a, b) => DateUtil.compareTexts(a.time, b.time));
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

/**
 * Reports the unread messages as read, and gives those that are for the user's eyes. The phone takes
 * them for read once the server has heard of it; until then they come again.
 */
function reportRead(serviceCode: string, messages: readonly UPushMessage[], onlyNotices: boolean): UPushMessage[] {
  const read = messages
    .filter((message) => message.readStauts === ReadStatus.未读.code && (!onlyNotices || message.isReplyNotice()))
    .map((message) => new UPushMessage({ ...message, readStauts: ReadStatus.已读.code }));
  const notices = read.filter((message) => message.isReplyNotice());
  const shown = read.filter((message) => !message.isReplyNotice());
  const keep = (change: (store: LocalPushMsgInfoStore) => void) => () => {
    const store = loadPushMessages(serviceCode);
    change(store);
    savePushMsgStore(serviceCode, store);
  };
  if (shown.length)
    quietly(
      report(shown),
      keep((store) => store.merge(shown)),
    );
  if (notices.length) send(() => report(notices), { about: notices, keep: keep((store) => store.remove(notices)) });
  return shown;
}

function report(messages: readonly UPushMessage[]): Promise<undefined> {
  return MyRPC.user().updateMessageReadStatus(
    messages.map(({ pushId }) => String(pushId)),
    ReadStatus.已读.code,
  );
}
