import { date, int, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** The push messages that a service's screen shows as new, by their ids. */
export class RemindServiceInfo extends JSONSerializableBean({
  /** A code of `ServiceInfo`. */
  service: string,
  lastModified: date,
  list: list(int),
}) {}

export class LocalRemindServiceInfo extends JSONSerializableBean({
  lastModified: date,
  remindServiceInfoList: list(RemindServiceInfo),
}) {}

export const remindServiceStore = (userId: number | null) =>
  store(LocalRemindServiceInfo, 'LocalRemindServiceInfo').of({ userId: String(userId) });
