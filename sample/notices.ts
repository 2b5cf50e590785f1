import { PushMsgGroup, ServiceInfo } from '../src/shared/_enum/ServiceInfo';
import { ServiceInfoRequestEnum } from '../src/shared/_enum/ServiceInfoRequestEnum';
import { AllServiceInfosByServiceType } from '../src/shared/model/AllServiceInfosByServiceType';
import { NewServiceInfoResponse } from '../src/shared/model/NewServiceInfoResponse';
import { ReadStatus } from '../src/shared/model/UPushMessage';
import { daysAgo, timeText } from './time';
import type { Account, World } from './world';

type Request = ReadonlyMap<string, string | null>;

/** Message groups go by the plain code, also for a service that the city has switched off. */
export const groupOf = (serviceCode: string) =>
  PushMsgGroup.fromServiceCode(serviceCode.replace('_close', ''))?.groupId ?? null;

/** A phone that keeps nothing yet hears of the last week. */
const weekAgo = () => timeText(daysAgo(7));

/** What is new about one service since the times that the phone names. */
function newsOf(serviceCode: string, request: Request, { world, account }: { world: World; account: Account }) {
  const { 交管新闻缓存时间, 服务新闻缓存时间, 提醒缓存时间 } = ServiceInfoRequestEnum;
  const since = ({ code }: { readonly code: string }) => request.get(code) ?? weekAgo();
  const newsTime = since(serviceCode === ServiceInfo.交管新闻.code ? 交管新闻缓存时间 : 服务新闻缓存时间);
  const cards = world.news.filter(({ service }) => service === serviceCode).map(({ card }) => card);
  return {
    cards: cards.filter(({ time }) => time! > newsTime),
    messages: world
      .messagesOf(account, ReadStatus.未读.code, groupOf(serviceCode))
      .filter(({ pushTime }) => pushTime! > since(提醒缓存时间)),
  };
}

/** The badges of the home screen: services by city. */
export function badges([states, request]: readonly Request[], world: World, account: Account) {
  const entries = [...states.keys()].flatMap((service): [string, NewServiceInfoResponse][] => {
    const { cards, messages } = newsOf(service, request, { world, account });
    const [message] = messages;
    const [card] = cards;
    if (!message && !card) return [];
    const isNews = !message || (card && card.time! > message.pushTime!);
    const info = new NewServiceInfoResponse({
      service,
      city: request.get(ServiceInfoRequestEnum.城市名.code),
      counts: messages.length + cards.length,
      msg: isNews ? card.articles![0].title : message.pushMessage,
      pushTime: isNews ? card.time : message.pushTime,
      pushIds: messages.map(({ pushId }) => pushId!),
    });
    return [[service, info]];
  });
  return [new Map([[request.get(ServiceInfoRequestEnum.城市名.code) ?? '', new Map(entries)]])];
}

export function details([, request]: readonly Request[], world: World, account: Account) {
  const { 服务类型, 用户反馈缓存时间, 用户反馈ID组 } = ServiceInfoRequestEnum;
  const service = request.get(服务类型.code) ?? '';
  const { cards, messages } = newsOf(service, request, { world, account });
  const since = request.get(用户反馈缓存时间.code) ?? null;
  const waiting = request.get(用户反馈ID组.code)?.split(',').map(Number) ?? [];
  return new AllServiceInfosByServiceType({
    cards,
    pushMessages: messages,
    uadviseComments: world.advices.of(account.user.userId, service, since),
    adviseComments: world.advices.repliesTo(waiting),
  });
}
