/*
 * Plays the service behind the car mirrors: orders, activation and unbinding, outlets, owner
 * registration, scores and the car's track. Orders, registrations and scores are kept in the
 * session's world, and `world.setMirror` ties a plate to an account or frees it. Activation sets
 * the order's state and the mirror together, and `unbind` takes both back. The track calls answer
 * only for a car whose mirror the session has, and work out their points from `drive` at each
 * call.
 */
import { randomInt } from 'node:crypto';
import { toGps } from '../../src/platform/map/datum';
import { HljsStatus, UnbundResult } from '../../src/shared/_enum/MyEnum';
import { MyTransCode } from '../../src/shared/_enum/MyTransCode';
import type { HljsRemoteService } from '../../src/shared/HljsRemoteService';
import { HljsRegisterData } from '../../src/shared/model/HljsRegisterData';
import { AzRetInfo } from '../../src/shared/model/hljs/AzRetInfo';
import { MvrUserScore } from '../../src/shared/model/hljs/MvrUserScore';
import { UnbundResp } from '../../src/shared/model/hljs/UnbundResp';
import { HsjLastPointInfo } from '../../src/shared/model/wzcx/HsjLastPointInfo';
import { HsjLastPointResp } from '../../src/shared/model/wzcx/HsjLastPointResp';
import { fromChinaFields } from '../../src/shared/util/chinaTime';
import { DateUtil } from '../../src/shared/util/DateUtil';
import type { Desk } from '../calls';
import { mirrorInsurers } from '../data/insurers';
import { installPoints } from '../data/mirrors';
import { refuse } from '../refuse';
import { drive } from '../Trips';
import { daysAgo } from '../time';

const activated = '02';
/**
 * The enums hold their codes as text, but `UnbundResp` gets a number.
 */
const result = ({ code }: { readonly code: string }) => Number(code);

/** Reads "yyyyMMddHHmm". */
function readTime(text: string) {
  // The first pattern takes four digits at the start, the second takes pairs after them, so twelve
  // digits give five numbers. The month loses one because `Date.UTC` counts months from zero.
  const [year, month, day, hours, minutes] = text.match(/^\d{4}|\d\d/g)!.map(Number);
  return fromChinaFields(Date.UTC(year!, month! - 1, day, hours, minutes));
}

export const hljsDesk: Desk<typeof HljsRemoteService> = (session) => {
  const { world } = session;
  /** Whoever has registered the car sees what others have bought for it, and can't go on with that. */
  const orderOf = (orderNo: string | null) =>
    world.mirrorOrders.find(({ orderRef, userId }) => orderRef === orderNo && userId === session.owner.user.userId) ??
    refuse({ code: 'L-C11', message: '没有找到该订单。' });

  const unbind = (hphm: string | null | undefined) => {
    // A missing plate or one without a mirror in this session gives a failure result, not an
    // exception.
    if (!hphm || !session.hasMirrorOf(hphm)) return new UnbundResp({ result: result(UnbundResult.查询解绑失败) });
    // There may be no such order: `hsjActiveV2` sets a mirror without touching any. The mirror is
    // freed either way.
    const order = world.mirrorOrders.find((entry) => entry.activationState === activated && entry.orderText === hphm);
    if (order) order.activationState = '01';
    world.setMirror(hphm, null);
    return new UnbundResp({ result: result(UnbundResult.查询解绑成功) });
  };

  const checkMirror = (hphm: string | null) => {
    // `refuse` throws, so the callers below go on only when the session has the mirror.
    if (!session.hasMirrorOf(hphm)) refuse(MyTransCode.调用后视镜接口异常);
  };

  return {
    /** The user's own orders, and what others have bought for the user's cars. */
    listHljsOrder(userId) {
      // `orderText` is compared with plates here. Without a list of vehicles, only the user's own
      // orders remain.
      const plates = session.ownerWith(userId).user.vehicles?.map(({ hphm }) => hphm);
      return world.mirrorOrders.filter((order) => order.userId === userId || plates?.includes(order.orderText));
    },
    HljsCheckUnbunding: (codes) =>
      new UnbundResp({
        result: result(UnbundResult.查询解绑成功),
        data: new Map(
          [...codes!.keys()].map((code) => {
            // A code that belongs to no order counts as unbound.
            const order = world.mirrorOrders.find(({ deviceKey }) => deviceKey === code);
            return [code, (order?.activationState === activated ? HljsStatus.绑定 : HljsStatus.解绑).code];
          }),
        ),
      }),
    // An unknown code gives no plate, which `unbind` answers with its failure result.
    HljsUnbunding: (_userId, code) => unbind(world.mirrorOrders.find(({ deviceKey }) => deviceKey === code)?.orderText),
    HljsUnbundingNewV2: (_userId, hphm) => unbind(hphm),
    getActiveCode(_userId, orderNo) {
      const order = orderOf(orderNo);
      // A key that is already there stays, so asking again gives the same code. New ones have
      // seven digits.
      order.deviceKey ||= String(randomInt(1_000_000, 9_999_999));
      // The sample owner types it into the mirror at once.
      order.activationState = activated;
      world.setMirror(order.orderText!, session.owner);
      return order.deviceKey;
    },
    hsjActiveV2(userId, code) {
      // Only the start of the code is looked at; the mirror then goes to the account's current
      // vehicle.
      if (!code?.startsWith('MOVRA-')) return '0001';
      const account = session.ownerWith(userId);
      if (account.user.currentVehicle) world.setMirror(account.user.currentVehicle.hphm!, account);
      return '0000';
    },

    getMvrInstallPoints: () => installPoints,
    getAInstallPoint: (code) => installPoints.find((point) => point.code === code) ?? null,
    loadAzdInfo(code) {
      // Two kinds of failure: a code of the wrong form is refused, while a well-formed one that no
      // outlet has gives a result of -1. Small letters are accepted, so "az12" is looked up as
      // "AZ12".
      if (!/^AZ\d+$/i.test(code ?? '')) refuse({ code: 'L-CO9', message: '请输入正确的网点编号' });
      const point = installPoints.find((entry) => entry.code === code?.toUpperCase());
      if (!point) return new AzRetInfo({ result: -1 });
      const { name, latitude, longitude } = point;
      return new AzRetInfo({ name, latitude, longitude, result: 0 });
    },
    sumitAzdInfo(_userId, orderNo, carBrandCode, carModelCode, outletCode) {
      // `orderOf` runs first and throws for an order that isn't the user's, so nothing is changed
      // then.
      Object.assign(orderOf(orderNo), { state: '01', carBrandCode, carModelCode, outletCode });
    },

    getHljsInsurances: () => mirrorInsurers,
    getHljsRegisterData: (userId) =>
      world.mirrorOwners.get(userId ?? '') ?? refuse({ code: 'L-C14', message: '没有登记资料。' }),
    registerMvr(...texts) {
      // The arguments are told apart by position alone: the first seven here, the next five below.
      // Both lists have to keep the order of the call.
      const [orderInfo, userId, ownerName, otherDriverName, otherDriverPhone, insurerCode, insurerName] = texts;
      const [otherDriverLicenceNo, otherDriverArchiveNo, ownerLicenceNo, ownerArchiveNo, phone] = texts.slice(7);
      const data = new HljsRegisterData({
        orderInfo,
        userId,
        ownerName,
        otherDriverName,
        otherDriverPhone,
        insurerCode,
        insurerName,
        otherDriverLicenceNo,
        otherDriverArchiveNo,
        ownerLicenceNo,
        ownerArchiveNo,
        phone,
      });
      // One registration is kept per user, and a later one replaces it.
      world.mirrorOwners.set(userId!, data);
    },
    getHljsComment: (orderNo) => world.scores.get(orderNo ?? '') ?? null,
    UploadHljsComment(orderNo, score, comment) {
      // Scoring an order again replaces its earlier score.
      world.scores.set(orderNo!, new MvrUserScore({ score, comment }));
    },

    hsjLastPoint(_number, hphm) {
      checkMirror(hphm);
      // The car stands at the last point of the drive that starts from `daysAgo(0)`.
      const { longitude, latitude } = drive(daysAgo(0)).at(-1)!;
      const { lng, lat } = toGps({ lng: longitude!, lat: latitude! });
      // Degrees are sent as whole millionths in text: 26.5 becomes "26500000".
      return new HsjLastPointResp({ gpsLat: String(Math.round(lat * 1e6)), gpsLng: String(Math.round(lng * 1e6)) });
    },
    /** The car goes to work at eight in the morning, every day. */
    hsjGetPoints(_number, hphm, _hpzl, start, end) {
      checkMirror(hphm);
      const from = readTime(start!);
      const to = readTime(end!);
      // Formatting and parsing again drops the time of day. The drive is that of the day on which
      // `start` falls, and the filter then keeps its points from `from` to `to`, both included.
      const day = DateUtil.parseDate(DateUtil.formatDate(from));
      const points = drive(new Date(day.getTime() + 8 * 3_600_000));
      return points
        .filter(({ timestamp }) => timestamp! >= from && timestamp! <= to)
        .map(({ longitude, latitude, timestamp }) => {
          // `drive` gives map coordinates, so each point carries both pairs: those for the map as
          // they are, and the GPS ones converted.
          const { lng, lat } = toGps({ lng: longitude!, lat: latitude! });
          const collecttime = DateUtil.format('yyyyMMddHHmmss', timestamp!);
          const map = { maplng: longitude!, maplat: latitude! };
          return new HsjLastPointInfo({ ...map, gpslng: lng, gpslat: lat, carNo: hphm, collecttime });
        });
    },
  };
};
