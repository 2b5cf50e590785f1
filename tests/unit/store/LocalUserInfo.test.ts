/*
 * Checks the record by which the phone remembers a login, and what each way of writing it keeps or
 * clears. A case saves a full record for one user, runs one write and compares the whole result,
 * so a field changed by mistake shows up too.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { UUser } from '../../../src/shared/model/UUser';
import { UUserVehicleInfo } from '../../../src/shared/model/UUserVehicleInfo';
import {
  forgetLogin,
  LocalUserInfo,
  rememberLogin,
  updateLogin,
  userInfoStore,
} from '../../../src/store/LocalUserInfo';
import { stubStorage } from '../../support/memoryStorage';

const storage = stubStorage();
const stored = { userid: 1, hphm: '奥A1', jsz: 'L1', phoneno: '13800000001', pwkey: 'K1' };
const user = new UUser({ userId: 2, licenceNo: null, phoneNo: '13800000002', loginKey: 'K2' });
const owner = new UUser({ ...user, currentVehicle: new UUserVehicleInfo({ hphm: '奥A2' }) });

beforeEach(() => {
  storage.clear();
  // A fixed clock tells a new record (5000) from the stored one, which is dated 1000.
  vi.useFakeTimers({ now: 5000 });
});

// A login without a vehicle keeps the stored plate, unless a new record is passed as the base:
// then the plate is null and the date is 5000. updateLogin leaves the login key alone, so K1
// stays. Forgetting has three degrees: the key, everything but the phone number, or the number as
// well.
test.each<[string, () => void, Partial<LocalUserInfo>]>([
  [
    'a login with an own vehicle',
    () => rememberLogin(owner),
    { userid: 2, hphm: '奥A2', jsz: null, phoneno: '13800000002', pwkey: 'K2' },
  ],
  [
    'a password checked again, without an own vehicle',
    () => rememberLogin(user),
    { userid: 2, hphm: '奥A1', jsz: null, phoneno: '13800000002', pwkey: 'K2' },
  ],
  [
    'a vehicle just registered',
    () => rememberLogin(user, new LocalUserInfo()),
    { userid: 2, hphm: null, jsz: null, phoneno: '13800000002', pwkey: 'K2', lastModified: new Date(5000) },
  ],
  [
    'a new phone number',
    () => updateLogin(owner),
    { userid: 2, hphm: '奥A2', jsz: null, phoneno: '13800000002', pwkey: 'K1' },
  ],
  ['too many wrong gestures', () => forgetLogin('loginKey'), { ...stored, pwkey: null }],
  [
    'a logout or an ended session',
    () => forgetLogin('account'),
    { userid: null, hphm: null, jsz: null, phoneno: '13800000001', pwkey: null },
  ],
  [
    'a cancelled account',
    () => forgetLogin('everything'),
    { userid: null, hphm: null, jsz: null, phoneno: null, pwkey: null },
  ],
])('%s', (_, write, expected) => {
  userInfoStore.save(new LocalUserInfo({ ...stored, lastModified: new Date(1000) }));
  write();
  // The row is spread last, so its own date can replace the default of 1000.
  expect(userInfoStore.load()).toEqual(new LocalUserInfo({ lastModified: new Date(1000), ...expected }));
});

test('only a login makes the phone remember somebody', () => {
  // With nothing stored, neither call may create a record.
  updateLogin(user);
  forgetLogin('account');
  expect(storage.all()).toEqual({});
  // What counts is that a login key is present, even an empty one; a phone number alone is not
  // enough.
  expect(new LocalUserInfo({ pwkey: '' }).isRemembered()).toBe(true);
  expect(new LocalUserInfo({ phoneno: '13800000001' }).isRemembered()).toBe(false);
});

test('a login is forgotten even when the storage takes no record', () => {
  userInfoStore.save(new LocalUserInfo(stored));
  // Set after the save, so the old record exists but a reduced one cannot be written. The entry
  // must then go altogether, or the login key would survive the logout.
  storage.capacity = 0;
  forgetLogin('account');
  expect(storage.all()).toEqual({});
});
