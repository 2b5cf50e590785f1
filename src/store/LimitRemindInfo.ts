import { date, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** What a day's driving restrictions mean for the user's own vehicle. */
export class LimitRemindInfo extends JSONSerializableBean({
  info: string,
  /** The day, yyyy-MM-dd, and the same with the time at which the reminder was written. */
  queryDate: string,
  showDate: string,
  lastModified: date,
}) {}

export const limitRemindStore = (city: string | null, userId: number | null) =>
  store(LimitRemindInfo, 'LimitRemindInfo').of({ city, userId: String(userId) });
