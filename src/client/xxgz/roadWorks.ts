import { dayLength } from '../../shared/util/chinaTime';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { readLimitRecords } from './common/limits';

const fields = [
  ...['title', 'area', 'startdate', 'enddate', 'starttime', 'endtime'],
  ...['startpos', 'endpos', 'jeeves', 'limitdesc', 'detouradvice'],
] as const;

/** A notice of road works. What the city leaves out is empty. */
export type RoadWork = Readonly<Record<(typeof fields)[number], string>>;

/** By the code in `jeeves`. */
const lanesClosed = new Map(Object.entries({ 1: '全封闭', 2: '一道', 3: '二道', 4: '三道', 5: '半幅封闭' }));

/** The notices are numbered from 0; the first missing number ends them. */
export function readRoadWorks([, , table]: readonly string[]): RoadWork[] {
  const notices = readLimitRecords(table);
  const works: RoadWork[] = [];
  for (let notice = notices.get('0'); notice; notice = notices.get(String(works.length))) {
    const texts = notice;
    works.push(Object.fromEntries(fields.map((name) => [name, texts.get(name) ?? ''])) as RoadWork);
  }
  return works;
}

export const districtOf = ({ area }: RoadWork) => area.slice(area.indexOf('市') + 1);

export const periodOf = ({ startdate, enddate }: RoadWork) =>
  enddate ? `${startdate}至${enddate}` : startdate && `${startdate}起`;

/** For a week from its first day, and before it. */
export function isNew({ startdate }: RoadWork): boolean {
  const start = DateTimeUtil.tryParseDateTime(`${startdate} 00:00:00`);
  return start !== null && Date.now() - start.getTime() < 7 * dayLength;
}

export function hoursOf({ starttime, endtime }: RoadWork): string {
  if (!starttime && !endtime) return '';
  const isOvernight = endtime && starttime.toLowerCase() > endtime.toLowerCase();
  return `${starttime}-${isOvernight ? '次日' : ''}${endtime}`;
}

/** The labelled lines of a notice, without those that say nothing. */
export function detailsOf({ startpos, endpos, jeeves, limitdesc, detouradvice }: RoadWork) {
  const sentences = limitdesc.replace(/[\r\n]/g, '').replaceAll(';', '；');
  return Object.entries({
    路段: endpos.trim() ? `${startpos}至${endpos}` : startpos,
    占道: lanesClosed.get(jeeves.trim()) ?? '',
    管制: sentences.replace(/[；。](?!$)/g, '$&\n'),
    绕行建议: detouradvice,
  }).filter(([, text]) => text.trim());
}
