/*
 * Makes the sample accident cases and parking reports, all owned by one user. Rows hold only what
 * differs between entries; the two create functions turn days and clock times into dates, places
 * into coordinates and states into responsibilities. Each call returns new objects, so changing a
 * case does not touch the rows or an earlier result.
 */
import { AC_Responsibility } from '../../src/shared/_enum/MyEnum';
import { PicMark } from '../../src/shared/_enum/PicMark';
import { AcDetail } from '../../src/shared/model/remoterespy/AcDetail';
import { AcInfo } from '../../src/shared/model/remoterespy/AcInfo';
import { Ssprecord } from '../../src/shared/model/ssp/Ssprecord';
import { findPlace, pointOf } from '../city';
import { daysAgo, timeText } from '../time';
import { photo } from './files';

/** An accident whose responsibility is decided from the drivers' photos. */
export interface AccidentCase {
  /**
   * Also links a case to its owner, as info carries only names and phone numbers.
   */
  readonly userId: number;
  readonly info: AcInfo;
  readonly photos: AcDetail[];
  /** The user has sent photos for it, and the police take it on. All other cases stay as they are. */
  isInReview?: boolean;
}

const { 全责, 主责, 同责, 次责, 无责 } = AC_Responsibility;

/** The states of a decided case, with the shares of the first two parties. */
export const decisions = [
  ['31', 同责, 同责],
  ['32', 全责, 无责],
  ['33', 无责, 全责],
  ['34', 主责, 次责],
  ['35', 次责, 主责],
  ['40', 全责, 无责],
] as const;

/** Which photos the police want again, by case. */
const refusedPhotos: Readonly<Record<string, readonly number[]>> = { 80730021: [2], 80729990: [1, 2, 3, 4, 5] };

const own = { userId: 10001, name: '陆知远', phone: '13800000000' };
/**
 * Case number, days ago, clock time, place, state, then name and phone of the second party. The
 * case numbers are also the keys of refusedPhotos, so both must change together.
 */
const rows = [
  ['80730064', 1, '09:26', '南湖大道', '00', '沈一舟', '13900000021'],
  ['80730052', 1, '08:14', '青年路', '10', '许清和', '13900000032'],
  ['80730038', 2, '17:55', '滨江大道', '20', '叶知秋', '13900000043'],
  ['80730021', 3, '15:02', '中山路与青年路交叉口', '21', '程望舒', '13900000055'],
  ['80729990', 12, '18:20', '新华大道', '21', '林晚', '13900000058'],
  ['80729931', 25, '12:08', '东山大道', '31', '周行', '13900000061'],
  ['80729877', 38, '08:46', '和平大道与滨河路交叉口', '32', '白川', '13900000066'],
  ['80729702', 55, '14:37', '人民路', '33', '苏木', '13900000069'],
  ['80729518', 74, '10:49', '中山路', '34', '江屿', '13900000072'],
  ['80729344', 96, '16:03', '和平大道', '35', '何田', '13900000074'],
  ['80729120', 120, '17:31', '解放路', '40', '顾南星', '13900000077'],
  ['80728806', 150, '11:12', '滨河路', '41', '方远', '13900000088'],
] as const;

export function createCases(): AccidentCase[] {
  return rows.map(([acId, days, clock, place, acStatus, uName2, uMobile2]) => {
    // findPlace must know every place in the rows, or pointOf fails on null. Two crossing streets
    // give their corner; a street without a house number counts as number 9, (9 - 1) * 10 = 80
    // metres along.
    const { lng, lat } = pointOf(findPlace(place)!);
    // A state missing from decisions, such as '10' or '41', leaves both parties undefined, and
    // their codes become null. State '33' gives 无责 to the first party and 全责 to the second.
    const [, first, second] = decisions.find(([state]) => state === acStatus) ?? [];
    const info = new AcInfo({
      acId,
      acStatus,
      acTime: timeText(daysAgo(days, clock)),
      aclng: String(lng),
      acLat: String(lat),
      acCarNum: 2,
      uName1: own.name,
      uMobile1: own.phone,
      insurer1: '人保财险',
      uName2,
      uMobile2,
      insurer2: '行安财险',
      aC_Responsibility1: first?.code ?? null,
      aC_Responsibility2: second?.code ?? null,
    });
    const images = ['crash-front', 'crash-rear', 'crash-detail', 'vehicle-licence', 'driving-licence'] as const;
    // The position in images picks the mark, so the order of the names must follow PicMark.values.
    // photo reads its file again for each case.
    const photos = images.map((name, at) => {
      const markLabel = PicMark.values[at]!.number;
      // Cases without an entry in refusedPhotos give undefined here, so their photos get 1, like
      // the accepted ones.
      const isRefused = refusedPhotos[acId]?.includes(markLabel);
      return new AcDetail({ detailId: 1 + at, markLabel, img: photo(name), isVerfiyPass: isRefused ? 2 : 1 });
    });
    return { userId: own.userId, info, photos };
  });
}

const reports = [
  [2, '18:40', '奥A7C193', '滨江大道', '1', '待审核', ''],
  [6, '09:12', '奥B20K58', '青年路', '2', '审核通过，感谢您的参与', ''],
  [11, '20:05', '奥A40F71', '中山路', '3', '不通过，照片看不清号牌', ''],
  [19, '12:33', '奥A9M026', '南湖大道', '5', '审核通过，已奖励', '话费10元'],
  [40, '17:48', '奥C38812', '和平大道', '2', '审核通过，感谢您的参与', ''],
] as const;

interface ParkingReport {
  readonly userId: number;
  readonly record: Ssprecord;
}

/** The illegally parked cars that a user has reported. */
export const createReports = (): ParkingReport[] =>
  reports.map(([days, clock, carNum, rname, type, typename, offer], at) => {
    // The rows run from new to old, so newer reports get higher numbers: 8801, 8800 and so on.
    const id = 8801 - at;
    const gatherTime = timeText(daysAgo(days, clock));
    // Ten numbers are set aside for each report, so photo ids never collide: 8801 has 88011 to
    // 88013, 8800 has 88001 to 88003.
    const photos = { photoid1: id * 10 + 1, photoid2: id * 10 + 2, photoid3: id * 10 + 3 };
    return {
      userId: own.userId,
      record: new Ssprecord({ id, carNum, gatherTime, rname, type, typename, offer, ...photos }),
    };
  });
