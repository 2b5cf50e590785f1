import { date, list, plainBoolean, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** The gesture lock of one account. */
class GesturePasswordInfo extends JSONSerializableBean({
  showGesturePassword: plainBoolean,
  phoneNo: string,
  lastModified: date,
  /** The circles "0" to "8" in the order in which they are drawn. */
  gesturePassword: list(string),
}) {}

/** The gesture locks of all who have set one on this phone. */
class GesturePasswordList extends JSONSerializableBean({
  lastModified: date,
  gesturePasswordList: list(GesturePasswordInfo),
}) {}

export const gesturePasswordStore = store(GesturePasswordList, 'GesturePasswordList');

export function findGesturePassword(phoneNo: string | null): GesturePasswordInfo | undefined {
  return gesturePasswordStore.load()?.gesturePasswordList.find((info) => info.phoneNo === phoneNo);
}
