import { PushMsgGroup, ServiceInfo } from '../src/shared/_enum/ServiceInfo';
import { ServiceInfoRequestEnum } from '../src/shared/_enum/ServiceInfoRequestEnum';
import { AllServiceInfosByServiceType } from '../src/shared/model/AllServiceInfosByServiceType';
import { NewServiceInfoResponse } from '../src/shared/model/NewServiceInfoResponse';
import { ReadStatus } from '../src/shared/model/UPushMessage';
import { daysAgo, timeText } from './time';
import type { Account, World } from './world';

type Request = ReadonlyMap<string, string | null>;

/** Message groups go by the plain code, also for a service that the city has switched off. */
const groupOf = (service: string) => PushMsgGroup.fromServiceCode(service.replace('_close', ''))?.groupId ?? null;

/** What is new about one service since the times that the phone names; without a time it is the last week's. */
function newsOf(service: string, request: Request, world: World, account: Account) {
  const { 交管新闻缓存时间, 服务新闻缓存时间, 提醒缓存时间, 保险优惠活动缓存时间 } = ServiceInfoRequestEnum;
  const since = ({ code }: { readonly code: string }) => request.get(code) ?? timeText(daysAgo(7));
  const newsTime = since(service === ServiceInfo.交管新闻.code ? 交管新闻缓存时间 : 服务新闻缓存时间);
  const userId = account.user.userId!;
  const insureUid = world.insurance.bound.get(userId) ?? 0;
  return {
    cards: world.news.filter((news) => news.service === service && news.card.time! > newsTime).map(({ card }) => card),
    pushMessages: world
      .messagesOf(account, ReadStatus.未读.code, groupOf(service))
      .filter(({ pushTime }) => pushTime! > since(提醒缓存时间)),
    insuranceStores:
      service === ServiceInfo.车辆保险.code
        ? world.insurance.storeItems({ userId, insureUid }, since(保险优惠活动缓存时间))
        : [],
    insureuser: world.insurance.managers.find(({ id }) => id === insureUid),
  };
}

/** These have a row only while there is news of them. A phone without the row can't ask for news, so it is reminded. */
const dueSoon = new Map([
  [ServiceInfo.车辆年检.code, '车辆年检即将到期，请提前办理'],
  [ServiceInfo.驾驶证换证.code, '驾驶证到期前90日内可以换证'],
]);

/** The badges of the home screen, by city and service. */
export function badges([states, request]: readonly Request[], world: World, account: Account) {
  const city = request!.get(ServiceInfoRequestEnum.城市名.code) ?? null;
  const infos = new Map<string, NewServiceInfoResponse>();
  for (const service of new Set([...states!.keys(), ...dueSoon.keys()])) {
    const { cards, pushMessages, insuranceStores } = newsOf(service, request!, world, account);
    const items = [
      ...cards.map(({ time, articles }) => ({ time: time!, text: articles![0]!.title })),
      ...pushMessages.map(({ pushTime, pushMessage }) => ({ time: pushTime!, text: pushMessage })),
      ...insuranceStores.map(({ createTime, activityInfo, insurePrice }) => ({
        time: timeText(createTime!),
        text: activityInfo?.title ?? `${insurePrice?.carNo}的车险报价`,
      })),
    ].sort((a, b) => (a.time < b.time ? 1 : -1));
    // Nothing is ever new about the claim points: a phone hears of them once, when it knows no times yet.
    if (service === ServiceInfo.快撤理赔点告知.code && !request!.get(ServiceInfoRequestEnum.提醒缓存时间.code))
      items.push({ time: timeText(daysAgo(2, '16:40')), text: '附近有5个快撤理赔点' });
    if (!states!.has(service) && !items.length)
      items.push({ time: timeText(daysAgo(6, '09:00')), text: dueSoon.get(service)! });
    const [latest] = items;
    if (!latest) continue;
    const pushIds = pushMessages.map(({ pushId }) => pushId!);
    const { text: msg, time: pushTime } = latest;
    infos.set(service, new NewServiceInfoResponse({ service, city, counts: items.length, msg, pushTime, pushIds }));
  }
  return [new Map([[city ?? '', infos]])];
}

/** All that is new about the one service that the request names. */
export function details([, request]: readonly Request[], world: World, account: Account) {
  const { 服务类型, 用户反馈缓存时间, 用户反馈ID组 } = ServiceInfoRequestEnum;
  const service = request!.get(服务类型.code) ?? '';
  const since = request!.get(用户反馈缓存时间.code) ?? null;
  const waiting = request!.get(用户反馈ID组.code)?.split(',').map(Number) ?? [];
  const uadviseComments = world.advices.of(account.user.userId, service, since);
  return new AllServiceInfosByServiceType({
    ...newsOf(service, request!, world, account),
    uadviseComments,
    adviseComments: world.advices.repliesTo([...waiting, ...uadviseComments.map(({ adviseId }) => adviseId)]),
  });
}
