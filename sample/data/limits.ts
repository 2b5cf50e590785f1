/*
 * Turns fixed lists of crossings and road works into the four JSON strings that `limitsOf` returns
 * for a date. The date decides which tail digits are barred. The days of the road works come from
 * `daysAgo` and `inDays`, which are not given that date, so asking for another day leaves them
 * unchanged. The names in `crossings` serve as keys of two of the tables.
 */
import { MobileConstants_ } from '../../src/settings';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { daysAgo, inDays } from '../time';

export const rushHour = '7:00-9:00、17:00-19:00';

/** The crossings of the river, with the tail digits that are barred on odd and on even days. */
export const crossings: [name: string, note?: string][] = [
  ['滨江大桥', '本周六22时至周日5时检修，双向各保留一条车道'],
  ['新华大桥'],
  ['建设大桥', '北引桥夜间养护，请减速通过'],
  ['和平大桥'],
  ['南湖隧道'],
];

type Work = {
  title: string;
  area: string;
  /**
   * Offsets in days, negative for the past: -4 and 26 mean begun four days ago and ending in 26. A
   * null end means that no end is set, and becomes an empty date.
   */
  days: [start: number, end: number | null];
  hours: [start: string, end: string];
  /**
   * The end is an empty string where only one crossing is given.
   */
  road: [start: string, end: string];
  /** "1" closed, "2" to "4" so many lanes, "5" half of the road. */
  lanes: string;
  text: string;
  detour: string;
};

const works: Work[] = [
  {
    title: '中山路燃气管道改造',
    area: '江左区',
    days: [-4, 26],
    hours: ['22:00', '05:00'],
    road: ['中山路与长滩大道交叉口', '中山路与人民路交叉口'],
    lanes: '3',
    text: '施工期间占用由西向东两条车道；白天恢复通行。',
    detour: '由西向东的车辆可绕行解放路。',
  },
  {
    title: '青年路人行道整治',
    area: '江左区',
    days: [-19, 11],
    hours: ['09:00', '17:00'],
    road: ['青年路与中山路交叉口', '青年路与永安路交叉口'],
    lanes: '2',
    text: '占用外侧车道，公交站临时前移30米。',
    detour: '',
  },
  {
    title: '滨河路防汛墙加固',
    area: '江右区',
    days: [-2, null],
    hours: ['00:00', '24:00'],
    road: ['滨河路与和平大道交叉口', ''],
    lanes: '5',
    text: '半幅封闭，货车禁止通行。小型车辆双向借道通行，限速每小时30公里。',
    detour: '货车请绕行东山大道。',
  },
  {
    title: '渡口路大修',
    area: '河口区',
    days: [-33, 40],
    hours: ['00:00', '24:00'],
    road: ['渡口路与河口大道交叉口', '渡口路与造船厂路交叉口'],
    lanes: '1',
    text: '全封闭施工。沿线居民凭通行证进出。',
    detour: '请绕行河口大道、造船厂路。',
  },
  {
    title: '南湖大道积水点改造',
    area: '南湖区',
    days: [-6, 9],
    hours: ['21:00', '06:00'],
    road: ['南湖大道与书院路交叉口', '南湖大道与和平大道交叉口'],
    lanes: '4',
    text: '夜间占用由北向南三条车道，保留一条车道通行。',
    detour: '可绕行书院路。',
  },
];

const digits = [...'0123456789'];
/**
 * A repeated key would keep its last value only. Keys that are whole numbers, such as the digits,
 * come out in rising order.
 */
const table = (entries: [key: string | number, value: unknown][]) => JSON.stringify(Object.fromEntries(entries));

/** What may not drive where on a day: four tables in JSON, as the city publishes them. */
export function limitsOf(date: string): string[] {
  const isOdd = Number(date.slice(-2)) % 2 === 1;
  // Needs the day of the month as the last two characters of the date: "07" is odd and bars 1, 3,
  // 5, 7 and 9, while "08" bars 0, 2, 4, 6 and 8.
  const barred = digits.filter((digit) => (Number(digit) % 2 === 1) === isOdd);
  const bridges = crossings.map(([name]) => name).join(',');
  const passages = digits.map((digit): [string, unknown] => {
    const isBarred = barred.includes(digit);
    const passage = {
      permits: isBarred ? '中山路,人民路,解放路' : `中山路,人民路,解放路,${bridges}`,
      prohibits: isBarred ? crossings.map(([name]) => `${name}$${rushHour}禁止通行`).join(',') : '',
      detouradvice: isBarred ? '过江请错峰出行,或者乘坐公共交通' : '',
    };
    return [digit, passage];
  });
  // The index becomes the key of a notice. The start is negated because `daysAgo` counts
  // backwards: -4 is passed as 4.
  const notices = works.map(({ title, area, days, hours, road, lanes, text, detour }, at): [number, unknown] => {
    const notice = {
      title,
      area: MobileConstants_.cityName + area,
      startdate: DateUtil.formatDate(daysAgo(-days[0])),
      enddate: days[1] === null ? '' : DateUtil.formatDate(inDays(days[1])),
      starttime: hours[0],
      endtime: hours[1],
      startpos: road[0],
      endpos: road[1],
      jeeves: lanes,
      limitdesc: text,
      detouradvice: detour,
    };
    return [at, notice];
  });
  // The tables are told apart by position alone: passages by digit, barred digits by crossing,
  // road works by index, notes by crossing. Crossings without a note are left out of the last.
  return [
    table(passages),
    table(crossings.map(([name]) => [name, `${barred.join('、')}$${rushHour}`])),
    table(notices),
    table(crossings.filter(([, note]) => note) as [string, string][]),
  ];
}
