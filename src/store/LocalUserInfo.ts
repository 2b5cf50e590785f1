import type { UUser } from '../shared/model/UUser';
import { date, int, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** Who used the app last. */
export class LocalUserInfo extends JSONSerializableBean({
  userid: int,
  /** The plate number of the user's own vehicle. */
  hphm: string,
  /** The driving licence number. */
  jsz: string,
  phoneno: string,
  /** The login key: never show or log it. */
  pwkey: string,
  lastModified: date,
  lastOpenAppTime: date,
}) {
  /** Whether the next start logs the user in by itself. An empty key counts. */
  isRemembered(): boolean {
    return this.pwkey !== null;
  }

  /** Takes over the account, but not its login key. Without an own vehicle the plate stays. */
  setUser({ phoneNo, userId, licenceNo, currentVehicle }: UUser): this {
    const hphm = currentVehicle ? currentVehicle.hphm : this.hphm;
    return Object.assign(this, { phoneno: phoneNo, userid: userId, jsz: licenceNo, hphm });
  }
}

export const userInfoStore = store(LocalUserInfo, 'LocalUserInfo');

/** Lets the next start log this user in. Who has just bound a vehicle begins with a new record. */
export function rememberLogin(user: UUser, info = userInfoStore.load() ?? new LocalUserInfo()): void {
  info.pwkey = user.loginKey;
  userInfoStore.save(info.setUser(user));
}

/** Takes over a change of the account, such as a new phone number. */
export function updateLogin(user: UUser): void {
  const info = userInfoStore.load();
  if (info) userInfoStore.save(info.setUser(user));
}

const account = { pwkey: null, userid: null, hphm: null, jsz: null };
const forgotten = {
  loginKey: { pwkey: null },
  /** The login screen still offers the phone number. */
  account,
  everything: { ...account, phoneno: null },
};

export function forgetLogin(what: keyof typeof forgotten): void {
  const info = userInfoStore.load();
  // A full storage may refuse even the shorter record.
  if (info && !userInfoStore.save(Object.assign(info, forgotten[what]))) userInfoStore.remove();
}
