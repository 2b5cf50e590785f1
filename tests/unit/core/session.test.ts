/*
 * Exercises what the client remembers about a user and a city, and how much of it survives a
 * restart, a change of user or a logout. Most tests write through one function of the session and
 * read back through another, so the stored form itself is seldom compared. They share one
 * in-memory storage and the single MySession object, which are set back before each test to a
 * logged-in user 7 in Orla市. The later tests follow HandlerUtil through notices, logins and the
 * opening of services.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { PayDoneEvent } from '../../../src/client/core/events';
import { clientFactory } from '../../../src/client/core/MyFactoryImpl';
import { MySession } from '../../../src/client/core/MySession';
import {
  lastNamedAdviceTime,
  storeAdviseComments,
  storeUadviseComments,
} from '../../../src/client/core/session/advices';
import { getAppServicesByCity, saveAppServices } from '../../../src/client/core/session/appServices';
import { countNewServices, removeNewServiceEntry } from '../../../src/client/core/session/badges';
import { loadPushMsgStore, savePushMsgStore } from '../../../src/client/core/session/messages';
import { unreadReplyNotices } from '../../../src/client/core/session/readMessages';
import { AdviseComment } from '../../../src/shared/model/AdviseComment';
import { AppService } from '../../../src/shared/model/AppService';
import { UadviseComment } from '../../../src/shared/model/UadviseComment';
import { UPushMessage } from '../../../src/shared/model/UPushMessage';
import { UUser } from '../../../src/shared/model/UUser';
import { UUserVehicleInfo } from '../../../src/shared/model/UUserVehicleInfo';
import { LocalNewServiceInfo, NewServiceInfo, newServiceStore } from '../../../src/store/LocalNewServiceInfo';
import { LocalPushMsgInfoStore } from '../../../src/store/LocalPushMsgInfoStore';
import { loadUserAdviseInfo } from '../../../src/store/LocalUserAdviseInfo';
import { LocalUserInfo, userInfoStore } from '../../../src/store/LocalUserInfo';
import { stubStorage } from '../../support/memoryStorage';

// Vitest moves these calls above the imports, so the modules are already replaced by bare objects
// when HandlerUtil is loaded below.
vi.mock('../../../src/client/core/ui/dialog/Dialogs', () => ({ Dialogs: {} }));
vi.mock('../../../src/client/core/calls', () => ({}));
vi.mock('../../../src/client/core/MyAsyncCallback', () => ({}));
const { HandlerUtil } = await import('../../../src/client/core/HandlerUtil');

const storage = stubStorage();
/**
 * Taken before any test has changed the session. The copy is shallow: an object inside it that was
 * changed in place would come through a restart changed.
 */
const freshSession = { ...MySession };
/** Only what is stored outlives it. */
const restart = () => Object.assign(MySession, freshSession);
const day = 86_400_000;

// The login comes last, since clearing the storage and restarting would undo it. A clock at day
// 200 leaves room for advices 180 days old without going below the epoch.
beforeEach(() => {
  storage.clear();
  restart();
  vi.useFakeTimers({ now: 200 * day });
  MySession.logIn(new UUser({ userId: 7, city: 'Orla市' }));
});

test('the chosen city outlives the run, its region code only with the cities of this run', () => {
  const setJPushAlias = vi.fn();
  vi.stubGlobal('NativeProxy', { setJPushAlias });
  expect(MySession.getCurrentCity()).toBe('Orla市');
  const cities = ['8073', '8074'].map((value) => ({ code: `C${value}`, name: `N${value}`, value }));
  MySession.setCitys(cities);
  MySession.setCurrentCity('C8074');
  expect(MySession.getCurrentRegionCode()).toBe('8074');
  // The alias is sent with a delay, and 1.5 seconds are enough for it. Only the last call counts
  // here, so earlier ones for the first city do no harm.
  vi.advanceTimersByTime(1500);
  expect(setJPushAlias).toHaveBeenLastCalledWith('7', 'C8074,8074');

  restart();
  // The city is read back as C8074, yet the region code is 8073 until the cities are set again,
  // although the stored list still holds both pairs.
  expect(MySession.getCurrentCity()).toBe('C8074');
  expect(MySession.getCurrentRegionCode()).toBe('8073');
  expect(MySession.getCitys().map(({ code, value }) => [code, value])).toEqual([
    ['C8073', '8073'],
    ['C8074', '8074'],
  ]);
});

test('a city keeps its services until the server answers for it again', () => {
  const service = (cityName: string | null, cityValue: string | null, serviceCode: string) =>
    new AppService({ cityName, cityValue, serviceCode });
  const offered = () => [...getAppServicesByCity()].map(([city, list]) => [city, ...list.map((s) => s.serviceCode)]);
  saveAppServices(null, [service('A', '1', 'clwz'), service('B', '2', 'pwt'), service('B', null, 'xxgz')]);
  // An answer for B replaces B's pwt with jszxx and leaves the other cities alone. The comparison
  // covers the order too: B moves behind Vessa市, because its new entry is added at the end.
  saveAppServices('B', [service('B', '2', 'jszxx')]);
  const expected = [
    ['A', 'clwz'],
    // Without a region code it counts as the app's own city's.
    ['Vessa市', 'xxgz'],
    ['B', 'jszxx'],
  ];
  expect(offered()).toEqual(expected);
  restart();
  expect(offered()).toEqual(expected);
});

test('badges count for the services that the city offers', () => {
  const badge = (service: string, counts: number | null) => new NewServiceInfo({ service, counts });
  MySession.setCurrentCity('A');
  const codes = ['clwz', 'pwt', 'xxgz', 'unknown'];
  saveAppServices(
    'A',
    codes.map((serviceCode) => new AppService({ cityName: 'A', cityValue: '1', serviceCode })),
  );
  newServiceStore('A', 7).save(
    new LocalNewServiceInfo({
      newServiceInfolist: [
        badge('clwz', 3),
        badge('pwt', 2),
        badge('xxgz', null),
        badge('unknown', 5),
        badge('cjg', 9),
      ],
    }),
  );
  // 3 for clwz and 2 for pwt. The null adds nothing, cjg isn't offered by the city, and "unknown"
  // stays out although it is in the saved list.
  expect(countNewServices()).toBe(5);
  // Takes the 3 of clwz away and leaves the 2 of pwt. Without a user the sum is 0, as the counts
  // were saved under city and user.
  removeNewServiceEntry('clwz');
  expect(countNewServices()).toBe(2);
  MySession.setLoginUser(null);
  expect(countNewServices()).toBe(0);
});

// A blank code has no store of its own: saving under it leaves nothing that could be loaded.
test.each([
  ['clwz', true],
  [' ', false],
])('the messages of the service "%s" are kept: %s', (serviceCode, isKept) => {
  savePushMsgStore(serviceCode, new LocalPushMsgInfoStore());
  expect(loadPushMsgStore(serviceCode) !== null).toBe(isKept);
});

test('advices of half a year are kept with their replies', () => {
  const advice = (adviseId: number, age: number, values?: Partial<UadviseComment>) =>
    new UadviseComment({ adviseId, userId: 7, serviceType: 'clwz', adviseTime: new Date(Date.now() - age), ...values });
  const reply = (commentId: number, adviseId: number, status = 2) => new AdviseComment({ commentId, adviseId, status });
  const stored = () => loadUserAdviseInfo('clwz', 7);

  // A reply alone creates no record; there has to be a stored advice first.
  storeAdviseComments('clwz', [reply(1, 1)]);
  expect(stored()).toBeNull();

  // Half a year ends exactly at 180 days: the advice one millisecond younger stays, the one of
  // exactly that age is dropped.
  storeUadviseComments('clwz', [advice(1, 0), advice(2, 180 * day - 1), advice(3, 180 * day)]);
  // Advice 1 is replaced by its newer text and moves behind advice 2. Advice 4 belongs to another
  // service type and isn't stored under clwz.
  storeUadviseComments('clwz', [advice(1, 0, { adviseText: 'new' }), advice(4, 0, { serviceType: 'pwt' })]);
  expect(stored()?.sendAdviseComments.map(({ adviseId, adviseText }) => [adviseId, adviseText])).toEqual([
    [2, null],
    [1, 'new'],
  ]);

  storeAdviseComments('clwz', [reply(1, 1, 0)]);
  // Reply 1 comes a second time and is still kept once. Both replies belong to advice 1, which
  // leaves advice 2 as the one that is pending.
  storeAdviseComments('clwz', [reply(1, 1), reply(2, 1, 0)]);
  expect(stored()?.replyAdviseComments.map(({ commentId }) => commentId)).toEqual([1, 2]);
  expect(
    stored()
      ?.getPendingSentAdvices()
      .map(({ adviseId }) => adviseId),
  ).toEqual([2]);

  // What was sent from here since may hide one that was cut off.
  storeUadviseComments('clwz', [advice(5, day, { source: 'Lunvik' }), advice(6, 0)]);
  // Advice 6 is newer but has no source, so the time is that of advice 5, one day ago.
  expect(lastNamedAdviceTime('clwz')).toEqual(new Date(Date.now() - day));
});

test('unread notices of replies are gathered for one user', () => {
  const message = (pushId: number, pushTypeId: string, readStauts = 0, errCode = '0') =>
    new UPushMessage({ pushId, pushTypeId, readStauts, errCode });
  const messages = [message(1, 'CLWZ_YJHF'), message(2, 'DZY_WFTX'), message(3, 'YJHF', 1), message(4, 'YJHF', 0, '1')];
  // The array that is passed in is changed: the reply notices 1, 3 and 4 are taken out and message
  // 2 stays for the caller. Of those taken, 3 is already read and 4 carries an error code, so
  // neither shows up as unread later.
  HandlerUtil.extractYjhfMessages(messages);
  expect(messages.map(({ pushId }) => pushId)).toEqual([2]);
  // Notice 1 arrives again and is listed once, now together with 5. The result is the very list
  // that unreadReplyNotices returns, not a copy, and it is empty for user 8.
  const unread = HandlerUtil.extractYjhfMessages([message(1, 'YJHF'), message(5, 'YJHF')]);
  expect(unread.map(({ pushId }) => pushId)).toEqual([1, 5]);
  expect(unreadReplyNotices()).toBe(unread);
  MySession.logIn(new UUser({ userId: 8 }));
  expect(unreadReplyNotices()).toEqual([]);
});

test.each([
  ['a bound vehicle', { currentVehicle: new UUserVehicleInfo({ hphm: '奥A12345' }) }, 'SetupHomeView', 'new'],
  ['vehicles to choose from', { vehicles: [new UUserVehicleInfo()] }, 'SetupSelectRegisterCarView', 'old'],
  ['no vehicle', { vehicles: [] }, 'SetupRegisterCarView', 'old'],
])('a login with %s leads on', (_, values, view, pwkey) => {
  // An older record is there beforehand, to show which logins replace it: just the one with a
  // bound vehicle does. With vehicles to choose from, or none, the old key stays although the
  // login itself succeeds.
  userInfoStore.save(new LocalUserInfo({ pwkey: 'old' }));
  HandlerUtil.onLoginSuccess(new UUser({ userId: 9, loginKey: 'new', ...values }));
  expect(clientFactory.placeController.where?.view).toBe(view);
  expect(userInfoStore.load()?.pwkey).toBe(pwkey);
  expect(MySession.getUserId()).toBe(9);
});

test('whom the phone remembers is a user, too: the next one gets neither what was begun nor the record', () => {
  const begun = { key: 'begun', view: 'SetupHomeView' };
  const onPayDone = vi.fn();
  // Undoes the login of beforeEach, so that user 7 is known from the stored record alone.
  restart();
  userInfoStore.save(new LocalUserInfo({ userid: 7, pwkey: 'key', hphm: '奥A12345' }));
  clientFactory.putParam(begun, 'of 7');
  PayDoneEvent.register(onPayDone);
  // Without a vehicle: this login doesn't replace the record.
  MySession.logIn(new UUser({ userId: 8 }));
  // The login of user 8 has to drop both the listener and the parameter of user 7, even though 7
  // never logged in during this run.
  clientFactory.eventBus.fire(new PayDoneEvent());
  expect(onPayDone).not.toHaveBeenCalled();
  expect(clientFactory.getParam(begun)).toBeNull();
  MySession.setLoginUser(null);
  expect(MySession.getUserId(true)).toBeNull();
  expect(userInfoStore.load()).toMatchObject({ pwkey: null, hphm: null });
});

// The optional third cell names a further parameter that goes when the service is opened; rows
// without it fall back to the empty string.
test.each([
  ['clwz', 'TraffPlace:SetupClwzServiceView'],
  ['jszxx', 'TraffPlace:SetupJszServiceView'],
  ['xxmf', 'XxmfPlace:SetupXxmfServiceView'],
  ['xxgz', 'XxgzPlace:SetupXxgzServiceView', '1'],
  ['xcjl', 'XcjlPlace:SetupXcjlServiceView'],
  ['ycdz', 'YcdzPlace:SetupYcdzServiceView'],
  ['pwt', 'CameraPlace:SetupPwtServiceView'],
  ['hljs', 'HljsPlace:SetupHljsServiceView'],
  ['etc', 'EtcPlace:SetupEtcServiceView'],
  ['jtzx', 'JtzxPlace:SetupJtzxServiceView'],
  ['ssp', undefined],
  ['', undefined],
])('the service %j opens %s', (code, token, dropped = '') => {
  const kept = [
    // Not the service's own chat: all lists that were left go together.
    { key: 'newsCardList', view: 'SetupNewsDetailView' },
    { key: 'VilationsSp', view: 'SetupQueryViolationsView' },
    { key: '1', view: 'SetupLimitView' },
  ];
  for (const param of kept) clientFactory.putParam(param, '0');

  // Looking up the place also clears parameters, which is why they are filed first. A known code
  // removes newsCardList, and xxgz the '1' as well; a code without a place removes nothing.
  expect(HandlerUtil.placeForServiceCode(code)?.token).toBe(token);
  const isKept = (param: (typeof kept)[number]) => clientFactory.getParam(param) !== null;
  expect(kept.filter(isKept).map(({ key }) => key)).toEqual(
    token ? ['VilationsSp', '1'].filter((key) => key !== dropped) : ['newsCardList', 'VilationsSp', '1'],
  );
});
