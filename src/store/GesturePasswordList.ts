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

const gesturePasswordStore = store(GesturePasswordList, 'GesturePasswordList');

export function findGesturePassword(phoneNo: string | null): GesturePasswordInfo | undefined {
  return gesturePasswordStore.load()?.gesturePasswordList.find((info) => info.phoneNo === phoneNo);
}

/** The account's new pattern takes the place of its old one. */
export function saveGesturePassword(phoneNo: string | null, gesturePassword: readonly string[]): void {
  const record = gesturePasswordStore.load() ?? new GesturePasswordList();
  const info = new GesturePasswordInfo({ phoneNo, gesturePassword: [...gesturePassword], showGesturePassword: true });
  record.gesturePasswordList = [...othersThan(phoneNo, record), info];
  gesturePasswordStore.save(record);
}

/** The lock stays with an account whose phone number changes. */
export function moveGesturePassword(oldPhoneNo: string | null, phoneNo: string | null): void {
  const pattern = findGesturePassword(oldPhoneNo)?.gesturePassword;
  if (!pattern) return;
  removeGesturePassword(oldPhoneNo);
  saveGesturePassword(phoneNo, pattern);
}

export function removeGesturePassword(phoneNo: string | null): void {
  const record = gesturePasswordStore.load();
  if (!record) return;
  record.gesturePasswordList = othersThan(phoneNo, record);
  gesturePasswordStore.save(record);
}

function othersThan(phoneNo: string | null, { gesturePasswordList }: GesturePasswordList): GesturePasswordInfo[] {
  return gesturePasswordList.filter((info) => info.phoneNo !== phoneNo);
}
