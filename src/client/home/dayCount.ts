import { dayLength } from '../../shared/util/chinaTime';
import { DateUtil } from '../../shared/util/DateUtil';
import type { CarAndJszInfo } from '../../store/CarAndJszInfo';
import { DateTimeUtil } from '../core/util/DateTimeUtil';

/** The licence's date is shown when it is so many days away or less, and the vehicle's isn't too far away either. */
const [nearClearing, nearInspection] = [30, 90];

interface DayCount {
  readonly days: number | null;
  readonly label: string;
  readonly isOverdue?: boolean;
}

/**
 * The days to the vehicle's yearly inspection, or to the day on which the licence's points start anew.
 * `inspection` and `licence` are null where the phone knows none of the user's own.
 */
export function dayCount(inspection: CarAndJszInfo | null, licence: CarAndJszInfo | null): DayCount {
  const due = timeOf(inspection?.yxqz);
  if (!due) return { days: null, label: '距车辆年检' };
  const days = Math.trunc((due.getTime() - Date.now()) / dayLength);
  const clearing = days <= nearInspection && licence ? daysToClearing(licence) : null;
  if (clearing !== null && clearing <= nearClearing) return { days: clearing, label: '距清分日期' };
  // The day itself counts.
  return days < 0 ? { days: -days, label: '车辆年检逾期', isOverdue: true } : { days: days + 1, label: '距车辆年检' };
}

/** The server's dates have a time, fractions of a second, or neither. */
function timeOf(text: string | null | undefined): Date | null {
  const [, date, clock = '00:00:00'] = /^(\d{4}-\d\d-\d\d)(?: (\d\d:\d\d:\d\d))?/.exec(text ?? '') ?? [];
  return date ? DateTimeUtil.parseDateTime(`${date} ${clock}`) : null;
}

/** Null on every other day: the two dates take turns. */
function daysToClearing({ jszcclzrq, jszyxqs }: CarAndJszInfo): number | null {
  const today = DateUtil.formatDate(new Date());
  const dayOfMonth = (date: string) => Number(date.slice(8, 10));
  if (!jszcclzrq || !jszyxqs || (dayOfMonth(jszyxqs) - dayOfMonth(today)) % 2) return null;
  const [year, monthAndDay] = [Number(today.slice(0, 4)), jszcclzrq.slice(4, 10)];
  const next = year + monthAndDay < today ? year + 1 : year;
  const clearing = timeOf(next + monthAndDay);
  return clearing && Math.trunc((clearing.getTime() - DateUtil.parseDate(today).getTime()) / dayLength);
}
