import type { JszResponse } from '../src/shared/model/JszResponse';
import { ReadStatus, type UPushMessage } from '../src/shared/model/UPushMessage';
import type { UUser } from '../src/shared/model/UUser';
import { UUserVehicleInfo } from '../src/shared/model/UUserVehicleInfo';
import { DateUtil } from '../src/shared/util/DateUtil';
import type { VOlinePay } from '../src/shared/VOlinePay';
import { createFines, type Fine } from './data/fines';
import { createMessages } from './data/messages';
import { createNews } from './data/news';
import { createPayments } from './data/payments';
import { type Car, createCars, createDrivers, createUnknownDriver, createUser, createUsers } from './data/people';
import { digestOf } from './digestOf';
import { refuse } from './refuse';
import type { Session } from './Session';
import { Sms } from './Sms';
import { inDays, inYears } from './time';

export interface Account {
  readonly user: UUser;
  /** The digest that the app sends. */
  password: string;
  /** The phone on which the user is logged in. */
  session: Session | null;
  messages: UPushMessage[];
  payments: VOlinePay[];
}

/** Everything that the sample server knows. What a user changes stays changed while it runs. */
export class World {
  readonly sms = new Sms();
  readonly news = createNews();
  readonly fines = createFines();
  readonly cars = createCars();
  readonly drivers = createDrivers();
  readonly accounts: Account[];

  constructor() {
    for (const driver of this.drivers) driver.ljjf = this.pointsOf(driver);
    this.accounts = createUsers(this.cars).map((user) => this.createAccount(user, digestOf('abc123')));
    const [first] = this.accounts;
    first.messages = createMessages();
    first.payments = createPayments(this.fines, first.user.licenceNo!);
  }

  findAccount(phoneNo: string | null) {
    return this.accounts.find(({ user }) => user.phoneNo === phoneNo);
  }

  addAccount(phoneNo: string | null, password: string): Account {
    const user = createUser({ userId: 10001 + this.accounts.length, phoneNo, nickname: '' });
    const account = this.createAccount(user, password);
    this.accounts.push(account);
    return account;
  }

  private createAccount(user: UUser, password: string): Account {
    return { user, password, session: null, messages: [], payments: [] };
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

  /** The fine is paid: it leaves the open ones, and its points go to the driver who answers for it. */
  settle(fine: Fine, driver: JszResponse | undefined, isForgiven: boolean) {
    fine.isSettled = true;
    if (fine.driver || !driver) return;
    fine.driver = driver.sfzmhm;
    if (!isForgiven) driver.ljjf += fine.offence.wfjfs;
  }

  unreadMessages(account: Account) {
    return account.messages.filter(({ readStauts }) => readStauts === ReadStatus.未读.code);
  }
}
