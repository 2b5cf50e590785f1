/*
 * Answers the traffic calls: fines, licences, cars, SMS codes, the points study and events on the
 * road. Queries that take a request with a captcha go through driverOf or carOf, which check it
 * before they look anything up. Fines are then picked from the open ones in the world and turned
 * into records. The SMS calls leave their traces in the session and the world, where the user desk
 * later checks them.
 */
import { AppEnum } from '../../src/shared/_enum/AppEnum';
import { JszInfo } from '../../src/shared/model/JszInfo';
import type { JszRequest } from '../../src/shared/model/JszRequest';
import type { QuerySurveilRequest } from '../../src/shared/model/QuerySurveilRequest';
import { QuerySurveilResponseV2 } from '../../src/shared/model/QuerySurveilResponseV2';
import { QueryViolationResponse } from '../../src/shared/model/QueryViolationResponse';
import { Vehicle } from '../../src/shared/model/Vehicle';
import { XxmfVideoInfo } from '../../src/shared/model/XxmfVideoInfo';
import type { TraffRemoteService } from '../../src/shared/TraffRemoteService';
import type { Desk } from '../calls';
import { toRecord, toRecordV2 } from '../data/fines';
import { offence } from '../data/offences';
import { siteLabels, terminalText } from '../data/places';
import { refuse } from '../refuse';
import { isNear, snapshotOf } from '../roads';
import { timeText } from '../time';
import { phoneTaken } from './user';

export const traffDesk: Desk<typeof TraffRemoteService> = (session) => {
  const { world } = session;

  // Shared by the licence queries and queryViolation. The captcha is checked before the licence
  // number, so a bad code ends the call without telling anything about the licence.
  const driverOf = (request: JszRequest | null) => {
    session.checkCaptcha(request!.validatecode);
    if (!request!.jszh) refuse({ code: 'L-TT04', message: '没有找到该驾驶证，请先登记驾驶证。' });
    return world.findDriver(request!.jszh, request!.dabh);
  };
  const carOf = ({ hphm, hpzl, clsbdh, validatecode }: QuerySurveilRequest) => {
    session.checkCaptcha(validatecode);
    return world.findCar(hphm, hpzl, clsbdh);
  };
  // Passes on the inspection date alone; the other fields of the vehicle stay unset.
  const vehicleOf = (request: QuerySurveilRequest | null) =>
    new Vehicle({ inspectionDue: carOf(request!).inspectionDue });
  const nameOf = (licenceNo: string | null) => world.drivers.find(({ sfzmhm }) => sfzmhm === licenceNo)?.xm ?? null;

  return {
    queryTraffsV2(request) {
      const { info, inspectionDue } = carOf(request!);
      // A plate number doesn't identify a car by itself, so the plate type has to match too.
      const fines = world.openFines(({ hphm, hpzl }) => hphm === info.hphm && hpzl === info.hpzl);
      // Finding nothing is answered with a refusal here and in queryViolation, while
      // queryPunishBook returns an empty list.
      if (!fines.length) refuse({ code: 'L-TT01', message: '该车辆没有未处理的交通违法记录。' });
      return new QuerySurveilResponseV2({
        cllx: 'K33',
        traffRecords: fines.map((fine) => toRecordV2(fine, nameOf(fine.driver))),
        yxqz: timeText(inspectionDue),
      });
    },
    queryVehicleInfo: vehicleOf,
    queryVehicleInfo2: vehicleOf,
    queryViolation(request) {
      const { sfzmhm, xm } = driverOf(request);
      const fines = world.openFines(({ driver }) => driver === sfzmhm);
      if (!fines.length) refuse({ code: 'L-TT02', message: '该驾驶证没有未处理的交通违法记录。' });
      return new QueryViolationResponse({ traffRecords: fines.map((fine) => toRecord(fine, xm)) });
    },
    queryPunishBook(decisionNo, licenceEnd) {
      // The decision number must match in full, but the end of the driver's licence number is
      // enough. A fine without a driver never matches.
      const fines = world.openFines(
        ({ kind, number, driver }) => kind === '1' && number === decisionNo && !!driver?.endsWith(licenceEnd!),
      );
      return new QueryViolationResponse({ traffRecords: fines.map((fine) => toRecord(fine, nameOf(fine.driver))) });
    },
    queryWfdm: (code) => offence(code ?? '') ?? null,
    queryTraffTypeNo: () =>
      new Map([
        ['Typeno', '0731'],
        ['Paytype', '10'],
      ]),

    queryJsz: driverOf,
    queryJszByEffectiveness: driverOf,
    queryJszWithPayTransCode: driverOf,
    checkJszInfo(licenceNo) {
      const driver = world.drivers.find(({ sfzmhm }) => sfzmhm === licenceNo);
      const cards = world.cardsOf(licenceNo);
      // Several cards are joined as A~B, and a driver without cards gets null.
      return new JszInfo({ phoneNo: driver?.dh, cardNos: cards.map(({ cardNo }) => cardNo).join('~') || null });
    },
    /** A card that the bank knows pays for its holder only. */
    doBankCheck(licenceNo, _archiveNo, cardNo) {
      const holder = world.accounts
        .flatMap(({ user }) => user.bankCards ?? [])
        .find((card) => card.cardNo === cardNo)?.sfzmhm;
      return !holder || holder === licenceNo;
    },

    addUserVeh(request) {
      const { user } = session.owner;
      const { info } = carOf(request!);
      const isFollowed = request!.enter;
      // The car itself is taken out first, so adding it again replaces its entry and doesn't count
      // towards the limit.
      const others = user.vehicles!.filter(({ id }) => id !== info.id);
      // A car registered to the user's own licence is free of the limit; one with no licence on it
      // counts. With five such others, following another is refused.
      const followed = others.filter(({ jszh }) => !jszh || jszh !== user.licenceNo);
      if (isFollowed && followed.length >= 5) refuse({ code: 'L-W05', message: '最多可以收藏5辆车。' });
      user.vehicles = [...others, info];
      // A car that is added without being followed becomes the current one.
      if (!isFollowed) user.currentVehicle = info;
      return world.recordOf(session.owner);
    },
    delUserVeh(vehicleId) {
      const { user } = session.owner;
      user.vehicles = user.vehicles!.filter(({ id }) => id !== vehicleId);
      // The current car must not outlive its entry in the list.
      if (user.currentVehicle?.id === vehicleId) user.currentVehicle = null;
      return world.recordOf(session.owner);
    },
    getUserVehicleInfo: (userId) => session.ownerWith(userId).user.vehicles,

    getVerificationCode(phoneNo, purpose) {
      const isKnown = world.findAccount(phoneNo) !== undefined;
      // No code is sent to register a number that has an account, or to retrieve an account that
      // doesn't exist. Other purposes go on to the checks below.
      if (purpose === 'REGISTER' ? isKnown : purpose === 'RETRIEVE' && !isKnown) return '';
      if (purpose === 'MODIFYNEW' && isKnown) refuse(phoneTaken);
      // The mark is set by modifyPhoneNo on the user desk, so a second change stops here before a
      // code goes out.
      if (purpose === 'MODIFYOLD' && session.owner.changes.has('phoneNo')) {
        refuse({ code: 'L-W10', message: '号码更换已经超过次数限制，30天内最多一次。' });
      }
      world.sms.sendCode(phoneNo!, purpose!);
      return '0000';
    },
    /** No SMS reaches the sample city: it believes whoever says to have sent one. */
    getYMSmsUplinkByPhoneNo(phoneNo) {
      // On the user desk, register accepts this number as proven, and resetpw does so together
      // with its special word.
      session.ownSmsPhoneNo = phoneNo;
      return '0000';
    },
    getCheckPhoneNoCode: (phoneNo) => world.sms.sendCode(phoneNo!, 'OWNER'),
    getJGJPhoneno(hphm, hpzl, clsbdh) {
      const { info } = world.findCar(hphm, hpzl, clsbdh);
      const owner = world.drivers.find(({ sfzmhm }) => sfzmhm === info.jszh);
      // Refuses both when no driver matches the car's licence number and when that driver has no
      // phone.
      return owner?.dh ?? refuse({ code: 'B-TV01', message: '查不到车主手机' });
    },
    /** Each car and each licence may take part in the points study once. */
    XxmfCheckData(licenceNo, _archiveNo, hphm) {
      // Plates and licence numbers are keys of the same map, whose values are the dates of the
      // study.
      const [carDate, licenceDate] = [hphm, licenceNo].map((key) => world.studied.get(key ?? ''));
      if (!carDate && !licenceDate) return null;
      // A studied car with a new licence gives 1#date#0# with nothing at the end, because join
      // leaves a missing date blank.
      return [carDate ? '1' : '0', carDate, licenceDate ? '1' : '0', licenceDate].join('#');
    },
    getXxmfVideoInfo: () => new XxmfVideoInfo({ name: '交通安全短片', size: '0.1M', url: '/road/film' }),

    getCityName: (code) => AppEnum.values.find(({ regionCode }) => regionCode === code)?.city ?? null,
    getAddrssInfo: () => terminalText,
    getAddrssInfoOfCity: () => terminalText,
    getExaminedAddr: (kind) => siteLabels(kind),
    getAllRoadLineInfo: (areas) => areas!.map((area) => snapshotOf(area, world.events)),
    // An event near several of the points is still returned once.
    getEventPointsAllTheDay: (request) =>
      world.events.filter((event) =>
        request!.points!.some(({ longitude, latitude }) => isNear(event, longitude!, latitude!)),
      ),
  };
};
