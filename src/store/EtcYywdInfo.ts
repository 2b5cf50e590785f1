import { dayLength } from '../shared/util/chinaTime';
import { date, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** An outlet for toll cards. The server sends them as questions with answers, hence the names. */
export class EtcYywd extends JSONSerializableBean({
  /** The district. */
  type: string,
  /** The name. */
  problem: string,
  /** Address and telephone, as markup. */
  answer: string,
  lastModified: date,
}) {}

class EtcYywdInfo extends JSONSerializableBean({
  lastModified: date,
  list: list(EtcYywd),
}) {}

const outletStore = store(EtcYywdInfo, 'EtcYywdInfo');

/** Null when the server has to be asked: a list serves for a day. */
export function loadOutlets(): EtcYywd[] | null {
  const info = outletStore.load();
  if (!info?.lastModified || !info.list.length) return null;
  return Date.now() - info.lastModified.getTime() <= dayLength ? info.list : null;
}

export function saveOutlets(outlets: EtcYywd[]): void {
  outletStore.save(new EtcYywdInfo({ list: outlets, lastModified: new Date() }));
}
