/*
 * Creates the people of the sample world: drivers with their licences, cars, and the accounts of
 * app users. Licence numbers link the three, and `createUsers` also picks cars and drivers by
 * their position in the tables. Dates are derived backwards from an event that lies some days
 * ahead, such as the next inspection, so the data stays equally current whenever it is created.
 * Cars come first, as `createUsers` takes the result of `createCars`.
 */
import { randomUUID } from 'node:crypto';
import { MobileConstants_ } from '../../src/settings';
import { PushType } from '../../src/shared/_enum/PushType';
import { UserStatus } from '../../src/shared/_enum/UserStatus';
import { JszResponse } from '../../src/shared/model/JszResponse';
import { UCardInfo } from '../../src/shared/model/UCardInfo';
import { UPushType } from '../../src/shared/model/UPushType';
import { UPushTypeGroup } from '../../src/shared/model/UPushTypeGroup';
import { UUser } from '../../src/shared/model/UUser';
import { UUserVehicleInfo } from '../../src/shared/model/UUserVehicleInfo';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { inDays, inYears } from '../time';

export interface Car {
  readonly info: UUserVehicleInfo;
  /**
   * Kept as a `Date` beside `info`, which is given the registration day as text but not this one.
   */
  readonly inspectionDue: Date;
}

type DriverRow = [
  licenceNo: string,
  archiveNo: string,
  name: string,
  phoneNo: string,
  address: string,
  years: number,
  clearing: number,
  classes: string,
];

/**
 * `createUsers` reads the first and the third row by index, so new drivers belong at the end.
 */
const driverRows: DriverRow[] = [
  ['807301198906142318', '807300186402', '陆知远', '13800000000', '江左区青年路46号3栋502室', 9, 24, 'C1'],
  ['807302199103275628', '807300224915', '沈若溪', '13800000002', '江右区和平大道211号1201室', 7, 140, 'C1'],
  ['807303199401183357', '807300310778', '何景澄', '13800000003', '南湖区书院路9号2单元301室', 5, 201, 'C1'],
  ['807301197805201046', '807300057261', '秦月华', '13800000010', '江左区青年路46号3栋502室', 18, 77, 'C2'],
];

/** The licence was first issued so many years ago, and its points start anew in `clearing` days. */
function createDriver([licenceNo, archiveNo, name, phoneNo, address, years, clearing, classes]: DriverRow) {
  // Goes forward to the day when the points clear, then back whole years. With 9 and 24, the
  // licence was issued nine years before the day that is 24 days from now, so its anniversary
  // falls on that day.
  const first = inYears(-years, inDays(clearing));
  // The first licence runs for six years, the next for ten. With 9 years the validity spans years
  // 6 to 16 after the first issue, with 5 years it spans 0 to 6. Exactly 6 still counts as the
  // first licence, because the sixth anniversary is `clearing` days away.
  const isRenewed = years > 6;
  return new JszResponse({
    cclzrq: DateUtil.formatDate(first),
    dabh: archiveNo,
    dh: phoneNo,
    fzjg: `${MobileConstants_.provinceName}${MobileConstants_.cityName}公安局交通管理局`,
    lxfs: phoneNo,
    sfzmhm: licenceNo,
    xm: name,
    yxqs: DateUtil.formatDate(isRenewed ? inYears(6, first) : first),
    yxqz: DateUtil.formatDate(inYears(isRenewed ? 16 : 6, first)),
    zjcx: classes,
    zsxxdz: MobileConstants_.cityName + address,
    zsxzqh: licenceNo.slice(0, 6),
  });
}

/**
 * Dates are worked out on each call, so the result is not kept in a constant.
 */
export const createDrivers = () => driverRows.map(createDriver);

/** Whoever registers with a licence that the sample world doesn't hold gets one. */
export const createUnknownDriver = (licenceNo: string, archiveNo: string) =>
  createDriver([licenceNo, archiveNo, '许清和', '13900000000', '江左区永安路77号', 4, 180, 'C1']);

/**
 * `owner` is a licence number from `driverRows`. `due` counts days until the inspection, and
 * `mirrorKey` is null for a car without a mirror.
 */
type CarRow = [hphm: string, clsbdh: string, owner: string, years: number, due: number, mirrorKey: number | null];

/**
 * The order is fixed by `createUsers`, which unpacks the cars by position. The fourth car, with
 * -3, is three days past its inspection.
 */
const carRows: CarRow[] = [
  ['奥A12345', '076312', '807301198906142318', 5, 46, 70018],
  ['奥A6K88B', '118405', '807301197805201046', 2, 290, null],
  ['奥A5D209', '230977', '807302199103275628', 4, 133, null],
  ['奥B7T316', '342561', '807302199103275628', 8, -3, null],
  ['奥A90817', '455120', '807303199401183357', 3, 171, null],
];

export const createCars = (): Car[] =>
  carRows.map(([hphm, clsbdh, jszh, years, due, mirrorKey], at) => {
    // The registration day is counted back from the due day, so that the inspection falls on its
    // anniversary: 46 days ahead and 5 years give a car registered five years before that day.
    const inspectionDue = inDays(due);
    const ccdjrq = DateUtil.formatDate(inYears(-years, inspectionDue));
    const info = new UUserVehicleInfo({ id: 501 + at, hphm, hpzl: '02', clsbdh, ccdjrq, jszh, mirrorKey });
    return { info, inspectionDue };
  });

export const bankCard = (id: number, bankName: string, cardNo: string | null, sfzmhm: string | null) =>
  new UCardInfo({ id, bankName, cardKind: '借记卡', cardNo, sfzmhm });

/**
 * The ids are those that messages carry as `groupId`.
 */
const pushTypeGroups = [
  [2, '交通违法'],
  [4, '驾驶证'],
  [5, '机动车'],
  [6, '其他'],
  [9, 'ETC查询缴纳'],
  [10, '快撤快赔'],
  [12, '互联驾驶'],
  [13, '限行管制'],
  [14, '拍违停'],
  [16, '学习减分'],
] as const;

/**
 * `values` is spread last and overrides the defaults. The login key and the empty lists are made
 * anew on each call, so two users never start out with the same ones.
 */
export const createUser = (values: Partial<UUser>) =>
  new UUser({
    city: MobileConstants_.cityName,
    status: UserStatus.已激活.code,
    licenceChangeMark: '0',
    loginKey: randomUUID(),
    vehicles: [],
    bankCards: [],
    pushTypes: [],
    pushTypeList: PushType.values.map(({ code, name }) => new UPushType({ code, name })),
    pushTypeGroups: pushTypeGroups.map(([groupId, groupName]) => new UPushTypeGroup({ groupId, groupName })),
    ...values,
  });

/** The accounts as their owners left them. */
export function createUsers(cars: readonly Car[]): UUser[] {
  // Relies on the order of `carRows`. These are the objects inside `cars`, not copies, and the
  // same one is passed as `currentVehicle` and in `vehicles`.
  const [lu, qin, shen, shenOld, he] = cars.map(({ info }) => info);
  const [licenceNo, archiveNo] = driverRows[0];
  // The accounts differ on purpose of coverage: one verified with a licence, cards and a second
  // car that belongs to another driver; one with nothing but a nickname; one with cars but no
  // licence; one with a licence that is not activated.
  return [
    createUser({
      userId: 10001,
      phoneNo: '13800000000',
      nickname: '知远',
      status: UserStatus.实名.code,
      licenceNo,
      archiveNo,
      currentVehicle: lu,
      vehicles: [lu, qin],
      bankCards: [
        bankCard(301, 'Vessa商业银行', '6299004100073158244', licenceNo),
        bankCard(302, 'Orvel农村合作银行', '6298110284000911', licenceNo),
      ],
    }),
    createUser({ userId: 10002, phoneNo: '13800000001', nickname: '小满' }),
    createUser({ userId: 10003, phoneNo: '13800000002', nickname: '若溪', vehicles: [shen, shenOld] }),
    createUser({
      userId: 10004,
      phoneNo: '13800000003',
      nickname: '景澄',
      status: UserStatus.未激活.code,
      licenceNo: driverRows[2][0],
      archiveNo: driverRows[2][1],
      currentVehicle: he,
      vehicles: [he],
    }),
  ];
}
