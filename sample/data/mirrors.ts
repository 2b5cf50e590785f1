/*
 * Supplies the sample data around the car mirrors: orders, shops that install them, registrations,
 * videos and photos. One car ties much of it together: its serial number stands in a registration
 * and in `filmingCar`, whose fields are spread into the videos. The `create` functions return new
 * objects on each call, with times counted back from the current day, while `installPoints` is
 * built once at load and shared by its users.
 */
import { MobileConstants_ } from '../../src/settings';
import { MvrEventType } from '../../src/shared/_enum/MvrEventType';
import { MvrInstallPoint } from '../../src/shared/model/hljs/MvrInstallPoint';
import { OrderDetail } from '../../src/shared/model/hljs/OrderDetail';
import { SspImageV3 } from '../../src/shared/model/mvrssp/SspImageV3';
import { RuwMsg } from '../../src/shared/model/RuwMsg';
import { VideoInfo } from '../../src/shared/model/VideoInfo';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { findPlace, pointOf } from '../city';
import { areaOf } from '../roads';
import { daysAgo, timeText } from '../time';

/**
 * Spread first into an order, so that fields written after it win: the gift sets `orderFlag` to
 * true over the false given here.
 */
const owner = { userId: 10001, phone: '13800000000', buyerName: '陆知远', orderFlag: false };
/**
 * Fourteen digits without separators, used in the file names of videos and as the event time of
 * photos.
 */
const stamp = (date: Date) => DateUtil.format('yyyyMMddHHmmss', date);
/**
 * Shared by the first registration and `filmingCar`, which must name the same mirror.
 */
const mirrorImei = '866301040070018';

/** One mirror in each state: bought, installed, with its activation code fetched, activated; one that needs no shop, and a gift. */
export const createMirrorOrders = (): OrderDetail[] => [
  new OrderDetail({ ...owner, orderRef: 'MV60418', orderText: '奥A5J771', state: '00', activationState: '00' }),
  new OrderDetail({ ...owner, orderRef: 'MV60377', orderText: '奥A92M08', state: '01', outletCode: 'AZ1002' }),
  new OrderDetail({
    ...owner,
    orderRef: 'MV60251',
    orderText: '奥A8F302',
    state: '01',
    activationState: '01',
    deviceKey: '5527081',
    outletCode: 'AZ1001',
  }),
  new OrderDetail({
    ...owner,
    orderRef: 'MV59904',
    orderText: '奥A12345',
    state: '01',
    activationState: '02',
    deviceKey: '4419360',
    outletCode: 'AZ1001',
    carBrandCode: 'A01',
    carModelCode: 'A0102',
  }),
  new OrderDetail({ ...owner, orderRef: 'MV59871', orderText: '奥A3R560', orderFlag: true }),
  new OrderDetail({
    orderRef: 'MV59630',
    orderText: '奥A6K88B',
    userId: 10010,
    phone: '13800000010',
    buyerName: '秦月华',
    orderFlag: false,
  }),
];

/**
 * The orders refer to these shops by code in `outletCode`, so a code changed here must change
 * there too.
 */
const outlets = [
  ['AZ1001', '江左服务网点', '江左区中山路88号', '08085610011'],
  ['AZ1002', '江右服务网点', '江右区建设大道288号', '08085610022'],
  ['AZ1003', '南湖服务网点', '江右区南湖大道340号', '08085610033'],
  ['AZ1004', '新城服务网点', '新城区新华大道512号', '08085610044'],
] as const;

/**
 * Coordinates are passed as strings here, unlike those of the photos below, which stay numbers.
 */
export const installPoints = outlets.map(([code, name, locationName, phone]) => {
  // `findPlace` must know the address, as the result is used without a check.
  const { lng, lat } = pointOf(findPlace(locationName)!);
  return new MvrInstallPoint({
    code,
    name,
    locationName,
    phone,
    longitude: String(lng),
    latitude: String(lat),
    cityId: MobileConstants_.regionCode,
    workTime: '周一至周五 8:30-18:00\n周六 9:00-16:00',
  });
});

/** The registrations that go with the mirrors' serial numbers. Two mirrors are not registered yet. */
export const createRegistrations = (): RuwMsg[] => [
  new RuwMsg({
    serialNo: mirrorImei,
    registrationId: 90001,
    userId: 10001,
    phoneNo: '13800000000',
    plateNo: '奥A12345',
    plateType: '02',
    ownerName: '陆知远',
    licenceNo: '807301198906142318',
    archiveNo: '807300186402',
    insurerCode: 'BX01',
    insurerName: '人保财险',
  }),
  new RuwMsg({ serialNo: '866301040070026' }),
  new RuwMsg({ serialNo: '866301040070034' }),
];

/** The car whose mirror sends films, photos and where it was started. */
export const filmingCar = { carNo: '奥A12345', carType: '02', imei: mirrorImei };

/** What the mirror has filmed, the newest first. */
export const createVideos = (): VideoInfo[] =>
  Array.from({ length: 14 }, (_, at) => {
    // Steps back three days at a time, with the hour going round 8, 13 and 18: the first film is
    // from yesterday at 8:12, the second from four days ago at 13:15, the last from 40 days ago at
    // 13:51. The minutes grow by 3 and would reach 60 at the seventeenth film.
    const time = daysAgo(1 + at * 3, `${8 + (at % 3) * 5}:${12 + at * 3}`);
    // Ids fall from 3300 as films get older. `encryptId` is derived from the id by a fixed factor,
    // 3300 giving v26132700, so it stays the same from call to call.
    return new VideoInfo({
      ...filmingCar,
      id: 3300 - at,
      encryptId: `v${(3300 - at) * 7919}`,
      sourceType: 1,
      sourcePath: `/mirror/${stamp(time)}_1.mp4`,
      picturePath: String(3300 - at),
      uploadTime: timeText(time),
    });
  });

/**
 * Each name must be one that `findPlace` can resolve. The list is used twice over, which makes
 * twelve photos.
 */
const sights = ['中山路与人民路交叉口', '和平大道与滨江大道交叉口', '青年路', '南湖大道', '新华大道', '东山大道'];
/**
 * Assigned in turn. As six sights are a multiple of three kinds, a sight has the same kind in both
 * of its photos.
 */
const kinds = [MvrEventType.拥堵, MvrEventType.违停, MvrEventType.美景];

/** The photos that the mirror took on the way. */
export const createSnapshots = (): SspImageV3[] =>
  [...sights, ...sights].map((sight, at) => {
    const place = findPlace(sight)!;
    const { lng, lat } = pointOf(place);
    // Photos come in groups of five per day, two days apart, with the hour falling inside the
    // list: index 4 is yesterday at 16:26, index 5 three days ago at 15:30, index 11 five days ago
    // at 9:54. `direction` runs from 0 to 330 in steps of 30. Two more photos would push the
    // minutes past 59.
    return new SspImageV3({
      ...areaOf(place),
      photoId: `P${7100 - at}`,
      eventTime: stamp(daysAgo(1 + Math.floor(at / 5) * 2, `${20 - at}:${10 + at * 4}`)),
      eventType: kinds[at % 3]!.code,
      direction: at * 30,
      lng,
      lat,
      userId: 10001,
      imagePath: `/road/geteventpointimage?src=${7100 - at}`,
      smallImagePath: `/road/geteventpointimage?src=${7100 - at}`,
    });
  });
