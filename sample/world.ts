import { randomInt } from 'node:crypto';
import type { HljsRegisterData } from '../src/shared/model/HljsRegisterData';
import type { MvrUserScore } from '../src/shared/model/hljs/MvrUserScore';
import type { JszResponse } from '../src/shared/model/JszResponse';
import type { MobilePayRequest } from '../src/shared/model/pay/MobilePayRequest';
import { ReadStatus, type UPushMessage } from '../src/shared/model/UPushMessage';
import { URoadLineInfo } from '../src/shared/model/URoadLineInfo';
import type { UUser } from '../src/shared/model/UUser';
import { UUserVehicleInfo } from '../src/shared/model/UUserVehicleInfo';
import { Md5Util } from '../src/shared/rpc/Md5Util';
import { DateUtil } from '../src/shared/util/DateUtil';
import type { VOlinePay } from '../src/shared/VOlinePay';
import { Advices } from './Advices';
import { createCases, createReports } from './data/cases';
import { photo } from './data/files';
import { createFines, type Fine } from './data/fines';
import { createMessages } from './data/messages';
import { createMirrorOrders, createRegistrations, createSnapshots, createVideos } from './data/mirrors';
import { createNews } from './data/news';
import { createPayments } from './data/payments';
import {
  bankCard,
  type Car,
  createCars,
  createDrivers,
  createUnknownDriver,
  createUser,
  createUsers,
} from './data/people';
import { createTollAccounts } from './data/toll';
import { EventTalk } from './EventTalk';
import { Insurance } from './Insurance';
import { refuse } from './refuse';
import { cameras, createEvents } from './roads';
import type { Session } from './Session';
import { Sms } from './Sms';
import { Trips } from './Trips';
import { daysAgo, inDays, inYears, timeText } from './time';

/** Cameras that a user wants to see together, by their titles. */
interface SavedRoad {
  readonly info: URoadLineInfo;
  readonly titles: readonly (string | null)[];
}

export interface Order {
  readonly request: MobilePayRequest;
  /** None for a guest's. Their login may end while they pay. */
  readonly payer: Account | null;
  readonly time: Date;
  /** A code of `OrderStatus`. */
  status: number;
}

export interface Account {
  readonly user: UUser;
  /** The digest that the app sends. */
  password: string;
  /** The phone on which the user is logged in. */
  session: Session | null;
  headImage: string | null;
  messages: UPushMessage[];
  payments: VOlinePay[];
  points: number;
  /** The day on which the user may watch all road videos. */
  videoDay: string | null;
  readonly roads: SavedRoad[];
  /** "0" once the study video was watched. */
  studyState: string;
  /** The phone number and the licence may be changed only once a month. */
  readonly changes: Set<'phoneNo' | 'licenceNo'>;
  /** The plates of the cars whose mirrors the user has activated. */
  readonly mirrors: Set<string>;
}

const createAccount = (user: UUser, password: string): Account => ({
  user,
  password,
  session: null,
  headImage: null,
  messages: [],
  payments: [],
  points: 12,
  videoDay: null,
  roads: [],
  studyState: '1',
  changes: new Set(),
  mirrors: new Set(),
});

/** Everything that the sample server knows. What a user changes stays changed while it runs. */
export class World {
  readonly sms = new Sms();
  readonly news = createNews();
  readonly fines = createFines();
  readonly cars = createCars();
  readonly drivers = createDrivers();
  readonly accounts: Account[];
  /** Who logs in by which account of the chat app. */
  readonly chatAccounts = new Map<string, Account>();
  readonly advices: Advices;
  readonly talk = new EventTalk();
  readonly events = createEvents();
  readonly tollAccounts = createTollAccounts();
  readonly orders = new Map<string, Order>();
  readonly trips: Trips;
  /** They are counted apart from the recorded ones, so that one name may stand in both. */
  readonly sharedTrips: Trips;
  readonly insurance: Insurance;
  readonly cases = createCases();
  readonly reports = createReports();
  readonly mirrorOrders = createMirrorOrders();
  /** Whom a mirror belongs to, as its buyer registered it, by user id. */
  readonly mirrorOwners = new Map<string, HljsRegisterData>();
  /** What buyers think of their mirrors, by order number. */
  readonly scores = new Map<string, MvrUserScore>();
  readonly registrations = createRegistrations();
  readonly videos = createVideos();
  readonly videoComments = new Map<string, string>();
  readonly videoViews = new Map<string, number>();
  /** Photos and recordings that users have sent, in Base64. */
  readonly photos = new Map<string, string>();
  readonly snapshots = createSnapshots();
  /** Who has ordered a mirror for which car. */
  readonly booked = new Map([
    ['奥A12345', '13800000000'],
    ['奥A5D209', '13800000002'],
  ]);
  /** The day on which a car or a licence took part in the points study. */
  readonly studied = new Map([['奥A6K88B', DateUtil.formatDate(daysAgo(40))]]);
  private cardCount = 0;

  constructor() {
    for (const driver of this.drivers) driver.ljjf = this.pointsOf(driver);
    const password = Md5Util.md5Hex('abc123').toUpperCase();
    this.accounts = createUsers(this.cars).map((user) => createAccount(user, password));
    const [first] = this.accounts;
    this.chatAccounts.set('known', first);
    const userId = first.user.userId!;
    this.advices = new Advices(userId);
    this.trips = new Trips(String(userId));
    this.sharedTrips = new Trips(String(userId));
    this.insurance = new Insurance(userId);
    first.headImage = photo('head');
    first.mirrors.add('奥A12345');
    first.roads.push({
      info: new URoadLineInfo({ id: 1, name: '上班路', roads: 'R1' }),
      titles: [0, 3, 6, 9].map((at) => cameras[at].title),
    });
    first.messages = createMessages();
    first.payments = createPayments(this.fines, first.user.licenceNo!);
  }

  findAccount(phoneNo: string | null) {
    return this.accounts.find(({ user }) => user.phoneNo === phoneNo);
  }

  addAccount(phoneNo: string | null, password: string): Account {
    const userId = 1 + Math.max(...this.accounts.map(({ user }) => user.userId!));
    const user = createUser({ userId, phoneNo, nickname: '' });
    const account = createAccount(user, password);
    this.accounts.push(account);
    return account;
  }

  /** A car that the world doesn't hold yet is taken as it is described, so that anybody can register one. */
  findCar(hphm: string | null, hpzl: string | null, clsbdh: string | null): Car {
    const car = this.cars.find(({ info }) => info.hphm === hphm && info.hpzl === hpzl) ?? this.addCar(hphm, hpzl);
    car.info.clsbdh ||= clsbdh;
    if (clsbdh && car.info.clsbdh !== clsbdh) {
      refuse({ code: 'L-TT03', message: '车辆识别代码与车牌号码不符，请核对后重试。' });
    }
    return car;
  }

  private addCar(hphm: string | null, hpzl: string | null) {
    const inspectionDue = inDays(210);
    const ccdjrq = DateUtil.formatDate(inYears(-3, inspectionDue));
    const car = { info: new UUserVehicleInfo({ id: 501 + this.cars.length, hphm, hpzl, ccdjrq }), inspectionDue };
    this.cars.push(car);
    return car;
  }

  findDriver(licenceNo: string | null, archiveNo: string | null): JszResponse {
    const known = this.drivers.find(({ sfzmhm }) => sfzmhm === licenceNo);
    if (known?.dabh === archiveNo) return known;
    if (known) refuse({ code: 'L-TT04', message: '驾驶证号与档案编号不符，请核对后重试。' });
    const driver = createUnknownDriver(licenceNo ?? '', archiveNo ?? '');
    this.drivers.push(driver);
    return driver;
  }

  /** What a licence has been charged with since its points last started anew. */
  private pointsOf({ sfzmhm, cclzrq }: JszResponse) {
    const first = DateUtil.parseDate(cclzrq!);
    let start = first;
    for (let years = 1; inYears(years, first) <= new Date(); years++) start = inYears(years, first);
    const charged = this.fines.filter(({ driver, time }) => driver === sfzmhm && time >= start);
    return charged.reduce((sum, { offence }) => sum + offence.wfjfs, 0);
  }

  /** Newest first. */
  openFines(isWanted: (fine: Fine) => boolean): Fine[] {
    return this.fines
      .filter((fine) => !fine.isSettled && isWanted(fine))
      .sort((a, b) => b.time.getTime() - a.time.getTime());
  }

  /**
   * The fine is paid: it leaves the open ones. A capture's points go to the driver who answers for it,
   * unless the driver has studied for it.
   */
  settleFine(fine: Fine, licenceNo: string, isStudied: boolean) {
    fine.isSettled = true;
    const driver = this.drivers.find(({ sfzmhm }) => sfzmhm === licenceNo);
    if (isStudied) for (const key of [fine.hphm, licenceNo]) this.studied.set(key, DateUtil.formatDate(new Date()));
    if (fine.driver || !driver) return;
    fine.driver = licenceNo;
    if (!isStudied) driver.ljjf += fine.offence.wfjfs;
  }

  cardsOf(licenceNo: string | null) {
    return this.accounts.flatMap(({ user }) => user.bankCards!).filter(({ sfzmhm }) => sfzmhm === licenceNo);
  }

  /** An activated mirror has a number under which it reports. Without a user it is unbound, for all of them. */
  setMirror(hphm: string, user: Account | null) {
    const car = this.cars.find(({ info }) => info.hphm === hphm);
    if (car) car.info.mirrorKey = user && 70000 + randomInt(999);
    if (user) user.mirrors.add(hphm);
    else for (const { mirrors } of this.accounts) mirrors.delete(hphm);
  }

  bookMirror(phoneNo: string, hphm: string): boolean {
    if (this.booked.has(hphm)) return false;
    this.booked.set(hphm, phoneNo);
    return true;
  }

  /** `status` is a code of `ReadStatus`; the group -1 stands for all. Newest first. */
  messagesOf({ messages }: Account, status: number | null, groupId: number | null = -1) {
    const { 全部消息, 已删除 } = ReadStatus;
    return messages
      .filter(({ readStauts }) => (status === 全部消息.code ? readStauts !== 已删除.code : readStauts === status))
      .filter((message) => groupId === -1 || message.groupId === groupId)
      .sort((a, b) => (a.pushTime! < b.pushTime! ? 1 : -1));
  }

  /** The account as the app gets it. Its head picture and read messages older than a month are fetched when needed. */
  recordOf(account: Account): UUser {
    const unreadMessages = this.messagesOf(account, ReadStatus.未读.code);
    const read = this.messagesOf(account, ReadStatus.已读.code);
    return Object.assign(account.user, {
      unreadMessages,
      readMessages: read.filter(({ pushTime }) => pushTime! > timeText(daysAgo(30))),
      pushMessages: unreadMessages,
      unreadMessageCount: unreadMessages.length,
    });
  }

  addCard({ user }: Account, holder: string | null, cardNo: string | null) {
    const known = user.bankCards!.find((card) => card.cardNo === cardNo);
    if (known) return known;
    const card = bankCard(320 + ++this.cardCount, 'Orvel银行', cardNo, holder);
    user.bankCards = [...user.bankCards!, card];
    return card;
  }
}
