import { dayLength, dayNumber } from '../../shared/util/chinaTime';
import { DateTimeUtil } from '../core/util/DateTimeUtil';

/** The midnight of the day with which the text begins; none where there is no such day. */
export function dayOf(text: string | null): Date | null {
  return DateTimeUtil.tryParseDateTime(`${text?.slice(0, 10).trim()} 00:00:00`);
}

/** A licence's points start anew on each anniversary of `start`. Counts whole days, whatever the time of day. */
export function daysToClearing(start: string | null, now: Date | null): number | null {
  let clearing = dayOf(start);
  if (!clearing || !now) return null;
  const today = dayNumber(now);
  while (dayNumber(clearing) < today) clearing = DateTimeUtil.yearAfter(clearing);
  return dayNumber(clearing) - today;
}

/** The days until a vehicle's inspection is due, the day itself included, or since then. */
export function inspectionDays(yxqz: string | null, now: Date): { days: number; isOverdue: boolean } | null {
  const due = DateTimeUtil.tryParseDateTime(yxqz?.replace(/\.0$/, ''));
  if (!due) return null;
  const days = Math.trunc((due.getTime() - now.getTime()) / dayLength);
  return days < 0 ? { days: -days, isOverdue: true } : { days: days + 1, isOverdue: false };
}
