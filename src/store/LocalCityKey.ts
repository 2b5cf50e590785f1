import { date, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';

/** Keeps the items of one record apart, by whichever of these are set. */
export class LocalCityKey extends JSONSerializableBean({
  appSource: string,
  city: string,
  /** A service code or a message type. */
  type: string,
  /** "null" where no user is known. */
  userId: string,
  lastModified: date,
}) {}
