import { DateUtil } from '../src/shared/util/DateUtil';

const day = 86_400_000;

/** A time of day in China, so many days from today: sample data never ages. */
export function inDays(days: number, clock = '00:00'): Date {
  const today = DateUtil.parseDate(DateUtil.formatDate(new Date()));
  const [hours, minutes] = clock.split(':').map(Number);
  return new Date(today.getTime() + days * day + (hours * 60 + minutes) * 60_000);
}

export const daysAgo = (days: number, clock?: string) => inDays(-days, clock);

/** The same day in another year. */
export function inYears(years: number, date: Date): Date {
  const [year, ...rest] = DateUtil.formatDate(date).split('-');
  return DateUtil.parseDate([Number(year) + years, ...rest].join('-'));
}

export const timeText = DateUtil.formatDateTime;
