import { date, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** The serial number of a user's mirror. */
class RuwImeiInfo extends JSONSerializableBean({ imei: string, lastModified: date }) {}

const serialStore = (userId: number | null) => store(RuwImeiInfo, `RuwImeiInfo_${userId}`);

export const loadStoredSerial = (userId: number | null) => serialStore(userId).load()?.imei ?? null;
export const saveStoredSerial = (userId: number | null, imei: string | null) =>
  serialStore(userId).save(new RuwImeiInfo({ imei }));
export const removeStoredSerial = (userId: number | null) => serialStore(userId).remove();

/** True once for each user of this phone: the first mirror that was found by itself is worth a word. */
export function isFirstMatch(userId: number | null): boolean {
  const marker = store(RuwImeiInfo, `FristIntoThis_${userId}`);
  if (marker.load()) return false;
  marker.save(new RuwImeiInfo());
  return true;
}
