const hour = 3_600_000;
export const dayLength = 24 * hour;
/** China has kept one time since its last summer time ended; birthdays lie before that. */
const settled = Date.UTC(1992, 0);

function offset(time: number) {
  if (time >= settled) return 8 * hour;
  const seconds = Math.floor(time / 1000) * 1000;
  const clock = new Date(seconds).toLocaleString('en-US', { timeZone: 'Asia/Shanghai', hourCycle: 'h23' });
  return Date.parse(`${clock} UTC`) - seconds;
}

/** A date whose UTC fields show what a clock in China shows at the given time. */
export function chinaFields(date: Date) {
  return new Date(date.getTime() + offset(date.getTime()));
}

/** Counts the days as a calendar in China does. */
export function dayNumber(date: Date) {
  return Math.floor(chinaFields(date).getTime() / dayLength);
}

/** The time at which a clock in China shows the given UTC fields. */
export function fromChinaFields(fields: number) {
  // An hour that summer time skips is taken as the hour after it.
  return new Date(fields - offset(fields - 9 * hour));
}
