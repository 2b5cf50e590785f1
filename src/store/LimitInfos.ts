import { date, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** What the city answered for one date. */
export class LimitInfo extends JSONSerializableBean({
  /** yyyy-MM-dd */
  queryDate: string,
  lastModified: date,
  /** The answer as it came: `xxgz/common/limits.ts` reads it. */
  info: list(string),
}) {}

/** The driving restrictions that were asked for on one day, for whatever dates. */
export class LimitInfos extends JSONSerializableBean({
  lastModified: date,
  infos: list(LimitInfo),
}) {}

export const limitStore = (city: string | null) => store(LimitInfos, 'LimitInfos').of({ city });
