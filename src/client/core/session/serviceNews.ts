import { RemindEnum } from '../../../shared/_enum/RemindEnum';
import { ServiceInfo } from '../../../shared/_enum/ServiceInfo';
import { ServiceInfoRequestEnum } from '../../../shared/_enum/ServiceInfoRequestEnum';
import type { AllServiceInfosByServiceType } from '../../../shared/model/AllServiceInfosByServiceType';
import type { NewServiceInfoResponse } from '../../../shared/model/NewServiceInfoResponse';
import type { UUser } from '../../../shared/model/UUser';
import { DateUtil } from '../../../shared/util/DateUtil';
import { addInsuranceStoreItems, loadInsuranceStoreInfos } from '../../../store/LocalInsuranceStoreInfos';
import { LocalNewServiceInfo, NewServiceInfo, newServiceStore } from '../../../store/LocalNewServiceInfo';
import { LocalRemindServiceInfo, RemindServiceInfo, remindServiceStore } from '../../../store/LocalRemindServiceInfo';
import { loadUserAdviseInfo } from '../../../store/LocalUserAdviseInfo';
import { type Answer, ask, ignore } from '../calls';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { Toast } from '../ui/dialog/Toast';
import { lastNamedAdviceTime, storeAdviseComments, storeUadviseComments } from './advices';
import { removeNewServiceEntry } from './badges';
import { addNewsCards, addPushMessages, loadLocalNewsInfo, loadPushMsgStore } from './messages';
import { perUser } from './perUser';

/*
 * What is new in the services. The server first tells how much there is for each service, and then
 * everything about one service; either way it hears what the phone holds already.
 */

/** The services that are shown, by their codes, each with a 1; null asks nothing about a service. */
export type ServiceStates = Map<string, string | null>;

const remindCodes = RemindEnum.values.map(({ code }) => code);
/** An answer adds to the counts that the phone keeps: two at a time would count the same news twice. */
const running = perUser(() => ({
  request: null as { onRenewed: () => void } | null,
  details: new Map<string, Promise<AllServiceInfosByServiceType | null>>(),
}));

/** Renews the badges. Of those who ask while an answer is on its way, the last one alone hears of it. */
export async function refreshBadges(states: ServiceStates, user: UUser, onRenewed: () => void): Promise<void> {
  if (running.request) {
    running.request.onRenewed = onRenewed;
    return;
  }
  const request = { onRenewed };
  running.request = request;
  const city = MySession.getCurrentCity();
  try {
    await ask(MyRPC.user().getServiceInfosV3([states, aboutPhone(user)]), {
      fail: ignore,
      keep(answer) {
        mergeServiceInfos(answer?.[0]?.get(city ?? '') ?? new Map(), city, user.userId);
        request.onRenewed();
      },
    });
  } finally {
    if (running.request === request) running.request = null;
  }
}

function mergeServiceInfos(
  infos: ReadonlyMap<string, NewServiceInfoResponse | null>,
  city: string | null,
  userId: number | null,
): void {
  const badges = newServiceStore(city, userId).load() ?? new LocalNewServiceInfo();
  const reminders = remindServiceStore(userId).load() ?? new LocalRemindServiceInfo();
  badges.lastModified = reminders.lastModified = new Date();
  for (const [service, info] of infos) {
    if (!info) continue;
    const { msg, pushTime } = info;
    const known = take(badges.newServiceInfolist, service);
    const counts = info.countsWith(known?.counts ?? null, known?.awaited ?? 0);
    const awaited = Math.max(info.counts ?? 0, known?.awaited ?? 0) || null;
    badges.newServiceInfolist.push(new NewServiceInfo({ service, counts, msg, pushTime, awaited }));
    const list = info.pushIdsWith(take(reminders.remindServiceInfoList, service)?.list ?? []);
    reminders.remindServiceInfoList.push(new RemindServiceInfo({ service, list }));
  }
  newServiceStore(city, userId).save(badges);
  remindServiceStore(userId).save(reminders);
}

/** Takes a service's entry out of the list. */
function take<T extends { service: string | null }>(entries: T[], service: string): T | undefined {
  const at = entries.findIndex((entry) => entry.service === service);
  return at < 0 ? undefined : entries.splice(at, 1)[0];
}

/** Fetches and keeps everything that is new about one service. Gives false when there is nothing to show. */
export async function fetchServiceDetails(code: string, states: ServiceStates, user: UUser): Promise<boolean> {
  return Boolean((await askForDetails(code, states, user, ignore))?.value);
}

/**
 * The user has opened a service. Its badge goes when all that it counts is here: what the phone still awaits is asked
 * for. Tells whether something has just come; nothing after a failure, and when the screen has been left.
 */
export async function takeNews(code: string, fail = tellBadNetwork): Promise<Answer<boolean> | undefined> {
  const { loginUser } = MySession;
  const isAwaited = hasAwaited(code);
  if (isAwaited && !(loginUser && (await askForDetails(code, new Map([[code, '1']]), loginUser, fail)))) return;
  removeNewServiceEntry(code);
  return { value: isAwaited };
}

/** The user looks at a service, or has just done so: its badge goes, unless what it counts is still awaited. */
export function endBadge(code: string): void {
  if (!hasAwaited(code)) removeNewServiceEntry(code);
}

function hasAwaited(code: string): boolean {
  const badges = newServiceStore(MySession.getCurrentCity(), MySession.getUserId(true)).load();
  return badges?.newServiceInfolist.some(({ service, awaited }) => service === code && awaited) ?? false;
}

async function askForDetails(code: string, states: ServiceStates, user: UUser, fail: typeof ignore) {
  const { details } = running;
  const about = new Map([...aboutPhone(user, code), ...aboutAdvices(code, user)]);
  about.set(ServiceInfoRequestEnum.服务类型.code, code);
  // Home may still be asking when the service opens.
  const call =
    details.get(code) ??
    MyRPC.user()
      .getAllServiceInfosByServiceTypeV3([states, about])
      .finally(() => details.delete(code));
  details.set(code, call);
  return ask(call, { fail, keep: (found) => found && keepDetails(code, found, user) });
}

function keepDetails(code: string, found: AllServiceInfosByServiceType, { userId }: UUser): void {
  const { insureuser, pushMessages, insuranceStores, cards, moreCards, uadviseComments, adviseComments } = found;
  if (insureuser) MySession.setAccountManager(insureuser);
  addPushMessages(code, pushMessages);
  if (insuranceStores?.length) addInsuranceStoreItems(insuranceStores, userId!);
  addNewsCards(code, [...(cards ?? []), ...(moreCards ?? [])]);
  storeUadviseComments(code, uadviseComments ?? []);
  storeAdviseComments(code, adviseComments ?? []);
  const store = newServiceStore(MySession.getCurrentCity(), userId);
  const badges = store.load();
  const badge = badges?.newServiceInfolist.find(({ service }) => service === code);
  if (!badges || !badge) return;
  badge.awaited = null;
  store.save(badges);
}

const tellBadNetwork = (_failure: unknown) => Toast.make('网络不给力', 2000).show();

const timeText = (time: Date | null | undefined) => (time ? DateUtil.formatDateTime(time) : null);
const newest = (times: readonly (string | null | undefined)[]) =>
  times
    .map((time) => time ?? '')
    .sort()
    .at(-1) || null;
/** Some keys are left out when there is nothing to say; the others go without a value. */
const filled = (entries: readonly [key: string, value: string | null][]) =>
  entries.filter(([, value]) => value !== null);

/**
 * Who asks, and how recent the phone's news are: those of one service, or of all. For one service the others' times
 * don't count: if its details have failed, its own news are older.
 */
function aboutPhone({ userId, phoneNo, currentVehicle }: UUser, service?: string) {
  const key = ServiceInfoRequestEnum;
  // The phone's own clock may be ahead: what is published meanwhile would get no badge.
  const newsTime = (code: string) => newest(loadLocalNewsInfo(code)?.newsCards.map(({ time }) => time) ?? []);
  const insuranceTime = timeText(loadInsuranceStoreInfos(userId!)?.newestTime());
  const { accountManager } = MySession;
  return new Map<string, string | null>([
    [key.用户ID.code, String(userId)],
    [key.车牌号码.code, currentVehicle?.hphm ?? null],
    [key.手机号码.code, phoneNo],
    [key.城市名.code, MySession.getCurrentCity()],
    [key.城市值.code, MySession.getCurrentRegionCode()],
    [key.交管新闻缓存时间.code, newsTime(ServiceInfo.交管新闻.code)],
    [
      key.服务新闻缓存时间.code,
      newest(service ? [newsTime(service)] : ServiceInfo.values.map(({ code }) => newsTime(code))),
    ],
    [key.提醒缓存时间.code, latestPushTime(service ? [service] : remindCodes)],
    ...filled([
      [key.保险经理ID.code, accountManager && String(accountManager.id)],
      [key.保险优惠活动缓存时间.code, insuranceTime],
      [key.保险车险报价缓存时间.code, insuranceTime],
    ]),
  ]);
}

/** Of the unread messages; of the read ones where all are read. */
function latestPushTime(services: readonly string[]): string | null {
  const stores = services.flatMap((code) => loadPushMsgStore(code) ?? []);
  return (
    newest(stores.flatMap(({ unReadPushMsgs }) => unReadPushMsgs.map(({ pushTime }) => pushTime))) ??
    newest(stores.flatMap(({ readPushMsgs }) => readPushMsgs.map(({ pushTime }) => pushTime)))
  );
}

/** Which of the user's advices to the service may have got a reply. */
function aboutAdvices(code: string, { userId }: UUser) {
  const sent = loadUserAdviseInfo(code, userId)?.sendAdviseComments ?? [];
  const waiting = sent.filter(
    ({ serviceType, status, adviseId }) => serviceType === code && status !== null && status !== 2 && adviseId !== null,
  );
  return filled([
    [ServiceInfoRequestEnum.用户反馈缓存时间.code, timeText(lastNamedAdviceTime(code))],
    [ServiceInfoRequestEnum.用户反馈ID组.code, waiting.map(({ adviseId }) => adviseId).join() || null],
  ]);
}
