import { date, int, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** What is new in one service. */
export class NewServiceInfo extends JSONSerializableBean({
  counts: int,
  /** The newest item's text, then its time as yyyy-MM-dd HH:mm:ss. */
  msg: string,
  pushTime: string,
  /** A code of `ServiceInfo`. */
  service: string,
  lastModified: date,
  /** How many of them are only announced: the phone doesn't hold them yet. */
  awaited: int,
}) {}

/** The badges of the services in one city. */
export class LocalNewServiceInfo extends JSONSerializableBean({
  lastModified: date,
  newServiceInfolist: list(NewServiceInfo),
}) {}

export const newServiceStore = (city: string | null, userId: number | null) =>
  store(LocalNewServiceInfo, 'LocalNewServiceInfo').of({ city, userId: String(userId) });
