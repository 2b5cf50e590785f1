import { render } from 'lit-html';
import { ServiceInfo, ServiceStatus } from '../../shared/_enum/ServiceInfo';
import type { AppService } from '../../shared/model/AppService';
import { dayLength } from '../../shared/util/chinaTime';
import { DateUtil } from '../../shared/util/DateUtil';
import { fastClaimStore } from '../../store/FastClaimAddressInfos';
import { appServiceStore } from '../../store/LocalAppService';
import { newServiceStore } from '../../store/LocalNewServiceInfo';
import { ask, ignore, quietly } from '../core/calls';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { keptListsKey } from '../core/params';
import { getAppServicesByCity, saveAppServices } from '../core/session/appServices';
import type { ServiceStates } from '../core/session/serviceNews';
import { type SelectWidget, selectWidgetList } from '../core/ui/list/selectWidgetList';
import { PayPlace } from '../places';
import { type HomeService, homeServices, openHomeService } from './homeServices';
import { latestItem, newest, type ServiceItem } from './latestItem';

/** What the server calls a service that the city offers. */
const serviceOn = ServiceStatus.开通.code;

/** The code that asks for news loads after the first screen. */
type News = typeof import('../core/session/serviceNews');

interface ServiceRow {
  readonly code: string;
  readonly name: string;
  readonly service: HomeService;
  /** How much is new. */
  readonly count: number;
  item: ServiceItem | undefined;
}

const claimCode = ServiceInfo.快撤理赔点告知.code;
/** These only matter for a while: they have a row when there is news. */
const timelyCodes = [ServiceInfo.车辆年检.code, ServiceInfo.驾驶证换证.code];
const badgeLifetime = 300_000;
const highestBadge = 9;
const slideTime = 300;
/** A row has one plain line for its news. */
const markup = /<\/?[a-z][^<>]*>|\s*\n\s*/gi;

const rowsInSight = 9;
let isStart = true;

/** What the city offers, newest news on top. Shows what the phone keeps, then what the server adds. */
export class ServiceList {
  readonly element = document.createElement('div');
  /** Null while the phone has nothing to show and the server hasn't answered. */
  rows: readonly ServiceRow[] | null = null;
  /** When the news were asked for; 0 before. */
  refreshTime = 0;
  private readonly onChange: () => void;

  constructor(onChange: () => void) {
    this.onChange = onChange;
  }

  async load(): Promise<void> {
    const isForced = MySession.homeServicesStale;
    MySession.homeServicesStale = false;
    if (!isForced && hasFreshServices()) {
      this.render(false);
      return;
    }
    const kept = offeredServices();
    if (kept.length) {
      this.build(kept);
    } else {
      this.rows = null;
      this.onChange();
    }
    const city = MySession.getCurrentCity();
    await ask(MyRPC.user().getAppServices(city), {
      fail: ignore,
      keep(services) {
        if (services) saveAppServices(city, services);
        MySession.appServicesFresh = true;
      },
    });
    // Also without an answer, and for a user who has gone on: the services' screens need the news that follow.
    this.render(isForced);
  }

  /** Draws the list anew. Whoever has just logged in or pulls hears of all news at once, others every few minutes. */
  render(isForced: boolean): void {
    const services = offeredServices();
    this.build(services);
    if (services.length) this.checkBadges(isForced);
  }

  /** Of all services, for the tab bar. */
  countNews(): number {
    return (this.rows ?? []).reduce((sum, { count }) => sum + count, 0);
  }

  private build(services: readonly AppService[]): void {
    const badges = loadBadges();
    const rows = services.flatMap(({ serviceCode, serviceName }): ServiceRow[] => {
      const code = serviceCode ?? '';
      const service = homeServices.get(code);
      const badge = badges.get(code);
      if (!service || !(badge || isShownWithoutNews(code))) return [];
      const announced = badge?.pushTime ? { time: badge.pushTime, text: badge.msg } : undefined;
      const item = newest([latestItem(code), announced]);
      return [{ code, name: serviceName ?? '', service, count: badge?.counts ?? 0, item }];
    });
    const before = this.rows ?? [];
    const rankOf = ({ service }: ServiceRow) => service.rank ?? 0;
    this.rows = rows.sort((a, b) => DateUtil.compareTexts(b.item?.time, a.item?.time) || rankOf(a) - rankOf(b));
    this.draw();
    this.slideRows(before);
  }

  private checkBadges(isForced: boolean): void {
    const { loginUser } = MySession;
    if (!loginUser) return;
    if (!isForced) this.refreshTime = Date.now();
    const known = newServiceStore(MySession.getCurrentCity(), loginUser.userId).load()?.lastModified;
    if (!isForced && known && Date.now() - known.getTime() <= badgeLifetime) return;
    const states = this.states();
    if (offeredServices().some(({ serviceCode }) => serviceCode === claimCode)) states.set(claimCode, serviceOn);
    const onRenewed = async (news: News) => {
      this.refreshTime = Date.now();
      // Not `render`: where a full phone couldn't keep the badges' time, that would ask again and again.
      this.build(offeredServices());
      // The badges are newer now than the messages that the phone keeps.
      await Promise.all((this.rows ?? []).map((row) => this.fetchDetails(row, news)));
      // No badge tells of a reply, which may be the newest of all.
      this.build(offeredServices());
    };
    quietly(import('../core/session/serviceNews'), (news) =>
      news.refreshBadges(states, loginUser, () => onRenewed(news)),
    );
  }

  private async fetchDetails(row: ServiceRow, { fetchServiceDetails }: News): Promise<void> {
    const { loginUser } = MySession;
    if (!loginUser || !row.count || row.code === claimCode) return;
    if (!(await fetchServiceDetails(row.code, this.states(), loginUser))) return;
    row.item = newest([latestItem(row.code), row.item]);
    this.draw();
  }

  /** Shows what it knows, with each time as it reads now: the next morning "14:05" has become "昨天". */
  draw(): void {
    const rows = (this.rows ?? []).map(
      ({ code, name, service, count, item }): SelectWidget => ({
        title: name,
        text: item?.text?.replace(markup, ' ') || service.text,
        iconClass: service.iconClass,
        badge: Math.min(count, code === claimCode ? 1 : highestBadge),
        time: item && timeLabel(item.time),
        onTap: () => openHomeService(code, service),
      }),
    );
    if (MyNativeProxy.isTest()) rows.push(paymentTest);
    // The rows below the display don't hold up a start: they follow its first frame.
    if (isStart) requestAnimationFrame(() => setTimeout(() => this.draw()));
    render(selectWidgetList(isStart ? rows.slice(0, rowsInSight) : rows), this.element);
    isStart = false;
    this.onChange();
  }

  /** Rows that change places are seen to move: a finger on its way to one could meet another. */
  private slideRows(before: readonly ServiceRow[]): void {
    const elements = this.element.querySelectorAll<HTMLElement>('.selectWidgetList_row');
    this.rows?.forEach(({ code }, at) => {
      const from = before.findIndex((row) => row.code === code);
      if (from < 0 || from === at) return;
      const way = (from - at) * elements[at].offsetHeight;
      elements[at].animate(
        { transform: [`translateY(${way}px)`, 'none'] },
        { duration: slideTime, easing: 'ease-out' },
      );
    });
  }

  private states(): ServiceStates {
    return new Map([[claimCode, null], ...(this.rows ?? []).map(({ code }): [string, string] => [code, serviceOn])]);
  }
}

/** Only on the phones of those who build the app. */
const paymentTest: SelectWidget = {
  title: '我是土豪，我要捐款',
  text: '我是土豪，我要捐款',
  iconClass: 'btn-hljs',
  onTap() {
    clientFactory.removeParams(keptListsKey);
    clientFactory.placeController.goTo(new PayPlace('SetupPayTestView'));
  },
};

const offeredServices = () => getAppServicesByCity().get(MySession.getCurrentCity() ?? '') ?? [];

/** The phone asks for the services once a day. */
function hasFreshServices(): boolean {
  if (!MySession.appServicesFresh) {
    const time = appServiceStore.load()?.lastModified;
    const isOfToday = time && DateUtil.formatDate(time) === DateUtil.formatDate(new Date());
    MySession.appServicesByCity = getAppServicesByCity();
    MySession.appServicesFresh = Boolean(isOfToday && offeredServices().length);
  }
  return MySession.appServicesFresh;
}

function loadBadges() {
  const record = newServiceStore(MySession.getCurrentCity(), MySession.getUserId(true)).load();
  const entries = (record?.newServiceInfolist ?? []).filter(({ counts }) => (counts ?? 0) > 0);
  return new Map(entries.map((entry) => [entry.service, entry]));
}

function isShownWithoutNews(code: string): boolean {
  const userId = MySession.getUserId(true);
  if (code === claimCode) return userId !== null && fastClaimStore(userId, '2').load() !== null;
  return !timelyCodes.includes(code) || !MyNativeProxy.isProductPhone();
}

function timeLabel(time: string): string {
  const day = time.slice(0, 10);
  const dayBefore = (ms: number) => DateUtil.formatDate(new Date(Date.now() - ms));
  if (day === dayBefore(0)) return time.slice(11, 16);
  return day === dayBefore(dayLength) ? '昨天' : time.slice(5, 10);
}
