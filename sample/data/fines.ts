/*
 * Creates the sample traffic fines and converts them into the records that the app's lists and
 * payments use. createFines expands short rows into Fine objects, first the open and then the
 * settled ones. fieldsOf gives both record versions the same fields, so they cannot drift apart.
 * Amounts are numbers in fen inside a Fine and become text only in the converted forms.
 */
import { MobileConstants_ } from '../../src/settings';
import { TraffRecord } from '../../src/shared/model/TraffRecords';
import { TraffRecordV2 } from '../../src/shared/model/TraffRecordsV2';
import { daysAgo, timeText } from '../time';
import { type Offence, offence } from './offences';

/** A traffic violation as the police keep it. Amounts are fen. */
export interface Fine {
  readonly hphm: string;
  readonly hpzl: string;
  readonly offence: Offence;
  /** A code of `WflxEnum`. */
  readonly kind: string;
  readonly time: Date;
  readonly place: string;
  /** The capture's serial number, or the number of the penalty decision. */
  readonly number: string;
  /**
   * Worked out once at creation, so it does not grow while the program runs.
   */
  readonly lateFee: number;
  /** The licence number of the driver held responsible; nobody before a capture is handled. */
  driver: string | null;
  /**
   * Separate from kind, since a settled capture keeps the kind of a capture.
   */
  isSettled: boolean;
}

type Row = [hphm: string, code: string, kind: string, days: number, clock: string, place: string, driver?: string];

/**
 * lateFeeOf is applied, and the decision fields are filled, only for the first of these kinds.
 */
const [decision, capture, inProcess, notHere, noFine] = ['1', '2', '3', '4', '5'];
const own = '奥A12345';
const [lu, he] = ['807301198906142318', '807303199401183357'];

/**
 * Only decisions name a driver here; the other rows leave it out, and createFines turns that into
 * null.
 */
const open: Row[] = [
  [own, '1039', capture, 6, '09:42', '江左区青年路与永安路交叉口东侧'],
  [own, '1625', capture, 11, '18:07', '江左区中山路与人民路交叉口'],
  [own, '1352', capture, 17, '07:35', '新城区新华大道云桥路段'],
  [own, '1351', noFine, 19, '22:16', '江右区和平大道古渡公园段'],
  [own, '1346', noFine, 23, '08:21', '江左区解放路与滨江大道交叉口'],
  [own, '1344', inProcess, 27, '17:50', '江右区建设大道与东山大道交叉口'],
  [own, '4603', notHere, 31, '15:04', '机场高速公路12公里处'],
  [own, '1223', decision, 24, '13:28', '江左区人民路与解放路交叉口', lu],
  ['奥A80G66', '1356', decision, 9, '08:55', '南湖区南湖大道书院路口', lu],
  ['奥A5D209', '1208', capture, 8, '12:11', '南湖区长滩大道与解放路交叉口'],
  ['奥A5D209', '1086', capture, 14, '19:33', '江左区青年路荷塘街口'],
  ['奥A90817', '1039', capture, 5, '10:20', '江右区滨江大道和平大道口'],
  ['奥A90817', '1346', noFine, 12, '16:45', '江左区中山路与青年路交叉口'],
  ['奥A90817', '1223', decision, 20, '09:12', '江右区和平大道滨河路口', he],
];

const settled: Row[] = [
  [own, '1039', capture, 96, '20:14', '江左区人民路128号门前', lu],
  [own, '1344', capture, 171, '08:40', '江左区中山路与长滩大道交叉口', lu],
  [own, '1039', capture, 244, '11:02', '河口区渡口路88号门前', lu],
  [own, '1352', capture, 318, '06:51', '东山区东山大道隧道南口', lu],
  [own, '1211', decision, 402, '17:36', '江左区解放路与青年路交叉口', lu],
  [own, '1039', capture, 530, '14:25', '江左区青年路市场街口', lu],
  ['奥A90817', '1352', capture, 133, '21:09', '新城区新华大道体育场路段', he],
  ['奥A5D209', '1344', capture, 210, '07:58', '江左区中山路与人民路交叉口'],
];

/** After two weeks, three hundredths of the fine a day, up to the fine itself. */
const lateFeeOf = (fine: number, days: number) => Math.min(fine, Math.max(0, days - 15) * 3 * (fine / 100));

export function createFines(): Fine[] {
  // Called once for each list, so at starts again from 0 in the second one.
  const create = (isSettled: boolean) => (row: Row, at: number) => {
    const [hphm, code, kind, days, clock, place, driver = null] = row;
    // The rows may only use codes that offence knows, because the amounts and texts come from its
    // entry.
    const entry = offence(code)!;
    // The digit after 8073 keeps open and settled fines with the same position apart. The first
    // open row, a capture, gets 8073202041270015.
    const number = `8073${isSettled ? '1' : '2'}0${kind}0${41270015 + at * 7331}`;
    // Days 1 to 15 are free. A fine of 20000 fen after 24 days costs (24 - 15) * 3 * 200 = 5400
    // fen more, and from day 49 on the fee equals the fine.
    const lateFee = kind === decision && !isSettled ? lateFeeOf(entry.fkje * 100, days) : 0;
    const time = daysAgo(days, clock);
    return { hphm, hpzl: '02', offence: entry, kind, time, place, number, lateFee, driver, isSettled };
  };
  return [...open.map(create(false)), ...settled.map(create(true))];
}

/** What a payment remembers of its fine. */
export function detailOf({ hphm, hpzl, offence, place, time, lateFee }: Fine) {
  // fkje is a hundredth of the amount in fen: 200 with a late fee of 5400 gives 25400. A late fee
  // of 0 spreads to nothing below, so Znj is then absent rather than '0'.
  const amount = offence.fkje * 100 + lateFee;
  return {
    Amount: String(amount),
    Hphm: hphm,
    Hpzl: hpzl,
    Wfxw: offence.code,
    Wfxwmc: offence.wfnr,
    Wfdz: place,
    Wfsj: timeText(time),
    Wfjfs: String(offence.wfjfs),
    ...(lateFee && { Znj: String(lateFee) }),
  };
}

const agency = { code: '807301000000', name: `${MobileConstants_.cityName}公安局交通管理局江左大队` };

/** The fine as the app's lists get it. `party` is the name of the driver held responsible. */
function fieldsOf({ hphm, hpzl, offence, kind, time, place, number, lateFee, driver }: Fine, party: string | null) {
  // A decision carries its number in jdsbh and any other kind in xh; the unused one is null. Code
  // that looks up a fine by number has to choose the field by kind.
  const isDecided = kind === decision;
  return {
    cljg: agency.code,
    cljgmc: agency.name,
    clsj: isDecided ? timeText(time) : null,
    dsr: party,
    fkje: String(offence.fkje * 100),
    fxjg: agency.code,
    fxjgmc: agency.name,
    hphm,
    hpzl,
    jdsbh: isDecided ? number : null,
    jszh: driver,
    wfdz: place,
    wfjfs: String(offence.wfjfs),
    wflx: kind,
    wfsj: timeText(time),
    wfxw: offence.code,
    wfxwmc: offence.wfnr,
    xh: isDecided ? null : number,
    znj: String(lateFee),
    zqmj: isDecided ? '073118' : null,
  };
}

/**
 * A Fine knows its driver only by licence number, so the caller has to supply the name.
 */
export const toRecord = (fine: Fine, party: string | null) => new TraffRecord(fieldsOf(fine, party));
export const toRecordV2 = (fine: Fine, party: string | null) =>
  new TraffRecordV2({ ...fieldsOf(fine, party), wfgd: fine.offence.wfgd, fltw: fine.offence.fltw });
