/*
 * Answers questions about offences: where and when they happen, what they cost, and which fines a
 * car or a driver has. Statistics are made up from `hotSpots` and `chance`, while the fine
 * histories come from `world.fines`. Statistics and explanations leave as rows of text made by
 * `rowOf`; histories leave as `WfxwDetailInfo` lists in a map by group.
 */
import type { AnalyseRemoteService } from '../../src/shared/AnalyseRemoteService';
import { WfxwDetailInfo } from '../../src/shared/model/WfxwDetailInfo';
import { chinaFields } from '../../src/shared/util/chinaTime';
import { DateUtil } from '../../src/shared/util/DateUtil';
import type { Desk } from '../calls';
import { chance } from '../city';
import type { Fine } from '../data/fines';
import { explanationOf, offenceGroups, offences } from '../data/offences';
import { hotSpots } from '../roads';
import { daysAgo, timeText } from '../time';

/**
 * Numbers become text, but null stays null and doesn't turn into the text "null".
 */
const rowOf = (values: Record<string, string | number | null>) =>
  new Map(Object.entries(values).map(([name, value]) => [name, value === null ? null : String(value)]));

/** All fines, paid or not, by the group of what was done. */
function history(fines: readonly Fine[]) {
  // A settled fine counts as handled 26 hours after the offence, or now if that is still to come;
  // an open one has no `handlingTime`.
  const groups = new Map<string, WfxwDetailInfo[]>();
  for (const { offence, number, hphm, hpzl, place, kind, time, isSettled } of fines) {
    const info = new WfxwDetailInfo({
      number,
      handlingTime: isSettled ? timeText(new Date(Math.min(Date.now(), time.getTime() + 26 * 3_600_000))) : null,
      fine: String(offence.fkje),
      plateNo: hphm,
      plateType: hpzl,
      groupName: offence.group,
      place,
      points: String(offence.wfjfs),
      recordKind: kind,
      summary: offence.wfnr,
      time: timeText(time),
      behaviourCode: offence.code,
    });
    groups.set(offence.group, [...(groups.get(offence.group) ?? []), info]);
  }
  return groups;
}

/** Drunk driving of last week: what people are caught at nearly every day, and what is rare. */
const drunkDays = (kind: string | null) =>
  Array.from({ length: 7 }, (_, at) => daysAgo((chinaFields(new Date()).getUTCDay() || 7) + at))
    .map((date) => ({ date, luck: chance(date.getTime() / 86_400_000, kind === '醉驾' ? 1 : 0) }))
    .filter(({ luck }) => kind !== '醉驾' || luck > 0.6)
    .map(({ date, luck }) => rowOf({ dates: DateUtil.format('MM-dd', date), counts: 1 + Math.floor(luck * 14) }));

/**
 * `drunkDays` is used as an answer directly and takes the call's kind. Asked on a Wednesday, it
 * goes from three days back, a Sunday, to nine days back, a Monday, so the running week is left
 * out.
 */
export const analyseDesk: Desk<typeof AnalyseRemoteService> = ({ world }) => ({
  queryGfwtAddress: (city) =>
    hotSpots('违法停车').map(({ name, count }) => rowOf({ wfdz: name, counts: count, gpsCity: city })),
  // A group's count is the sum over its hot spots, so it agrees with what `queryHighOccurAddress`
  // lists for that group.
  queryHighOccurTimes: () =>
    offenceGroups
      .map((category) => ({ category, counts: hotSpots(category).reduce((sum, { count }) => sum + count, 0) }))
      .sort((a, b) => b.counts - a.counts)
      .map(rowOf),
  queryHighOccurAddress: (category) =>
    hotSpots(category ?? '').map(({ name, count }) => rowOf({ wfdz: name, counts: count })),
  queryJiuJiaStatistics: drunkDays,
  // `first` and `last` count from one and are both included: 11 and 20 become `slice(10, 20)`, the
  // second ten.
  queryWfxwDetail: (group, first, last) =>
    offences
      .filter((offence) => offence.group === group)
      .slice(Number(first) - 1, Number(last))
      .map(({ code, wfnr, wfjfs, fkje }) => rowOf({ wfxw: code, wfnr, wfjfs, fkje_dut: fkje })),
  // Number and kind of plate have to match together.
  queryWfxwDetailByHphm: (hphm, hpzl) =>
    history(world.fines.filter((fine) => fine.hphm === hphm && fine.hpzl === hpzl)),
  queryWfxwDetailByJszh: (licenceNo) => history(world.fines.filter(({ driver }) => driver === licenceNo)),
  // A group without an explanation still gives one row, with null in it.
  queryWfxwExplanation: (group) => [rowOf({ explanation: explanationOf(group ?? '') ?? null })],
});
