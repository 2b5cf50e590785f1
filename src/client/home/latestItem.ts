/*
 * Finds the one line that a service's row shows, from what the phone has stored and without asking
 * a server. The service code picks the sources, each source gives its own newest entry or
 * undefined, and the latest of these wins. Times are compared as text, so each source has to
 * deliver them in the same fixed-width form.
 */
import { NewsType } from '../../shared/_enum/NewsType';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import type { AdviseComment } from '../../shared/model/AdviseComment';
import type { HsjLastPointInfo } from '../../shared/model/wzcx/HsjLastPointInfo';
import { DateUtil } from '../../shared/util/DateUtil';
import { fastClaimStore } from '../../store/FastClaimAddressInfos';
import { loadInsuranceStoreInfos, summaryOf } from '../../store/LocalInsuranceStoreInfos';
import { loadUserAdviseInfo } from '../../store/LocalUserAdviseInfo';
import { gjhfStore } from '../../store/LocalUserGjhfInfo';
import { wzcxStore } from '../../store/LocalUserWzcxInfo';
import { MySession } from '../core/MySession';
import { loadLocalNewsInfo, loadPushMsgStore } from '../core/session/messages';

/** What a service's row tells. */
export interface ServiceItem {
  /** yyyy-MM-dd HH:mm:ss */
  readonly time: string;
  /** None where the service's own text says enough. */
  readonly text: string | null;
}

const longestText = 30;

/** The newest thing that the phone keeps of a service, whoever used the app last. */
export function latestItem(code: string): ServiceItem | undefined {
  const userId = MySession.getUserId(true);
  if (userId === null) return undefined;
  if (code === ServiceInfo.交管新闻.code) return latestNews(code);
  if (code === ServiceInfo.快撤理赔点告知.code) return itemOf(fastClaimStore(userId, '2').load()?.lastModified);
  // The order matters for equal times: insurance goes before a push message, that before news, and
  // that before a reply.
  const items = [
    code === ServiceInfo.车辆保险.code ? latestInsuranceItem(userId) : undefined,
    latestPushMessage(code),
    latestNews(code),
    latestReply(code, userId),
  ];
  // The vehicle's position is read only when no other source has anything, so even an old message
  // hides it.
  return newest(items) ?? lastPosition(code, userId);
}

/** Of two with the same time the first one counts. */
export function newest(items: readonly (ServiceItem | undefined)[]): ServiceItem | undefined {
  // Text order is time order here because the parts run from year to second with leading zeros:
  // "2024-03-05 09:00:00" comes before "2024-03-05 10:00:00". An empty list, or one of undefined
  // alone, gives undefined.
  return items.reduce((best, item) => (item && (!best || item.time > best.time) ? item : best), undefined);
}

function itemOf(time: Date | null | undefined, text: string | null = null): ServiceItem | undefined {
  return time ? { time: DateUtil.formatDateTime(time), text } : undefined;
}

function latestInsuranceItem(userId: number): ServiceItem | undefined {
  const items = loadInsuranceStoreInfos(userId)?.list.map((item) => {
    const summary = summaryOf(item);
    return itemOf(summary?.time, summary?.text);
  });
  return newest(items ?? []);
}

function latestPushMessage(code: string): ServiceItem | undefined {
  const message = loadPushMsgStore(code)?.latest();
  return message?.pushTime ? { time: message.pushTime, text: message.pushMessage } : undefined;
}

function latestNews(code: string): ServiceItem | undefined {
  const news = loadLocalNewsInfo(code);
  const card = news?.newsCards.at(-1);
  if (!card?.time) return undefined;
  // The card holds no words itself; they are in the article that carries the card's id. A card
  // exists here, so `news` does too.
  const article = news!.articles.find(({ cardid }) => cardid === card.id);
  const text =
    card.newsType === NewsType.纯文本.code ? article?.content : card.newsType === NewsType.图文.code && article?.title;
  // Another card type or an article that isn't found gives an empty text, not null, and the row
  // still has its time.
  return { time: card.time, text: (text || '').slice(0, longestText) };
}

function latestReply(code: string, userId: number): ServiceItem | undefined {
  const replies = loadUserAdviseInfo(code, userId)?.replyAdviseComments ?? [];
  const timeOf = (reply?: AdviseComment) => reply?.operatTime?.getTime() ?? 0;
  // A reply without a time counts as 0 and loses to a dated one. Starting from `replies[0]` lets
  // an empty list through as undefined, which `itemOf` passes on.
  const last = replies.reduce((best, reply) => (timeOf(reply) > timeOf(best) ? reply : best), replies[0]);
  return itemOf(last?.operatTime, last?.commentText);
}

/** Two services show nothing but where the vehicle was. */
const lastPoints: Readonly<Record<string, (userId: number) => HsjLastPointInfo | null | undefined>> = {
  [ServiceInfo.位置查询.code]: (userId) => wzcxStore(userId).load()?.hsjLastPointInfos.at(-1),
  [ServiceInfo.轨迹回放.code]: (userId) => gjhfStore(userId).load()?.hsjLastPointInfo,
};

function lastPosition(code: string, userId: number): ServiceItem | undefined {
  const time = lastPoints[code]?.(userId)?.collecttime;
  const inParts = /^(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)(\d\d)$/;
  // Turns "20240305143000" into "2024-03-05 14:30:00"; a time that doesn't have exactly 14 digits
  // stays as it is.
  return time ? { time: time.replace(inParts, '$1-$2-$3 $4:$5:$6'), text: null } : undefined;
}
