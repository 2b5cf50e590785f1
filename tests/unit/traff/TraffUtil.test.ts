/*
 * Drives the client's vehicle queries with the server, dialogs and toasts replaced by stubs, and
 * checks what ends up in storage, in the parameters and on screen. A failed query goes through
 * onVehicleQueryFailure, which may still save a summary, open the list and add the vehicle to the
 * user's own. The logged-in user, the client factory and the storage stub are shared by all tests,
 * so each test starts by resetting them.
 */
import { beforeEach, expect, test, vi } from 'vitest';

/**
 * Vitest moves vi.mock calls to the top of the module, so the object that their factories hand out
 * has to be hoisted with them.
 */
const server = vi.hoisted(() => ({
  addUserVeh: vi.fn(),
  queryVehicleInfo: vi.fn(),
  getPushMessage: vi.fn(),
}));
vi.mock('../../../src/client/core/MyRPC', () => ({ MyRPC: { traff: () => server, user: () => server } }));
// The real exports stay in place except for two: no failure dialog opens, and the failure text is
// the bare message.
vi.mock('../../../src/client/core/MyAsyncCallback', async (original) => ({
  ...(await original()),
  showFailureDialog: () => {},
  getFailureText: ({ message }: Error) => message,
}));
vi.mock('../../../src/client/core/ui/dialog/MessageDialog', () => ({ MessageDialog: { hide() {} } }));
vi.mock('../../../src/client/core/ui/dialog/Toast', () => ({ Toast: { make: () => ({ show() {} }) } }));

const { clientFactory } = await import('../../../src/client/core/MyFactoryImpl');
const { MySession } = await import('../../../src/client/core/MySession');
const { surveilListParam } = await import('../../../src/client/traff/params');
const { onVehicleQueryFailure } = await import('../../../src/client/traff/onVehicleQueryFailure');
const { loadCarAndJszInfo, saveCarAndJszInfo } = await import('../../../src/client/traff/common/carAndJszInfo');
const { TraffUtil } = await import('../../../src/client/traff/common/TraffUtil');
const { QuerySurveilRequest } = await import('../../../src/shared/model/QuerySurveilRequest');
const { QuerySurveilResponseV2 } = await import('../../../src/shared/model/QuerySurveilResponseV2');
const { TraffRecordV2 } = await import('../../../src/shared/model/TraffRecordsV2');
const { UserStatus } = await import('../../../src/shared/_enum/UserStatus');
const { UUser } = await import('../../../src/shared/model/UUser');
const { UUserVehicleInfo } = await import('../../../src/shared/model/UUserVehicleInfo');
const { Vehicle } = await import('../../../src/shared/model/Vehicle');
const { WebTransException } = await import('../../../src/shared/rpc/WebTransException');
const { userInfoStore, LocalUserInfo } = await import('../../../src/store/LocalUserInfo');
const { stubStorage } = await import('../../support/memoryStorage');

const storage = stubStorage();
const query = (hphm: string, collect = false) => new QuerySurveilRequest({ hphm, enter: true, collect });
const place = () => clientFactory.placeController.where?.view;
/**
 * The index serves as the plate, which keeps the vehicles distinct; the owner's licence number is
 * what the cases vary.
 */
const vehicles = (...owners: (string | null)[]) =>
  owners.map((jszh, at) => new UUserVehicleInfo({ hphm: `${at}`, jszh }));

beforeEach(() => {
  storage.clear();
  vi.clearAllMocks();
  vi.useFakeTimers({ now: 5 });
  // The factory outlives a test, so a parameter left by one case would be read by the next.
  clientFactory.removeParams(surveilListParam);
  MySession.loginUser = new UUser({ userId: 7, phoneNo: '138', licenceNo: 'own', status: UserStatus.实名.code });
});

test('each vehicle has one summary, the newest figures in the place of the first', () => {
  const fine = new TraffRecordV2({ xh: '1', wfjfs: '3', fkje: '20050' });
  TraffUtil.saveTraffSummary(query('A'), new QuerySurveilResponseV2({ traffRecords: [fine] }));
  TraffUtil.saveTraffSummary(query('B'), new QuerySurveilResponseV2({ traffRecords: [fine, fine], yxqz: 'due' }));
  TraffUtil.saveTraffSummary(query('A'), new QuerySurveilResponseV2());
  // 20050 fen are 200.5 yuan, so two fines for B make 401 yuan and 2 × 3 = 6 points. A's second,
  // empty answer replaces its figures but keeps its place ahead of B. The phone number is part of
  // the key, which separates the users.
  expect(storage.all()).toEqual({
    'TraffSummary.{"phoneno":"138","summarys":[]}':
      '{"lastModified":"5","summarys":[{"hphm":"A","lastModified":"5"},' +
      '{"amount":401,"count":2,"score":6,"hphm":"B","yxqz":"due","lastModified":"5"}]}',
  });
});

test.each([
  ['without violations', new WebTransException({ code: 'L-TT01', message: 'none' }), 'SetupSurveilListView'],
  ['that the server refuses', new WebTransException({ code: 'L-TT03' }), undefined],
])('a vehicle %s', async (_, failure, view) => {
  // Cleared so that undefined afterwards means that no view was opened.
  clientFactory.placeController.where = undefined;
  // 16:00 UTC on 31 January is midnight on 1 February in China, the time the list shows.
  server.queryVehicleInfo.mockResolvedValue(new Vehicle({ inspectionDue: new Date('2027-01-31T16:00:00Z') }));
  onVehicleQueryFailure(query('A'), failure);
  // The handler isn't awaited; running the timers asynchronously also lets its pending promises
  // settle.
  await vi.runAllTimersAsync();
  expect(place()).toBe(view);
  // Without a view there is no due date either, so the refused case expects undefined in both
  // places.
  const due = view && '2027-02-01 00:00:00';
  expect(clientFactory.getParam(surveilListParam)?.yxqz).toBe(due);
  expect(TraffUtil.loadTraffSummary()?.summarys[0].yxqz).toBe(due);
});

test.each([
  ['two own vehicles and four others', vehicles('own', 'own', 'x', null, 'x', 'x'), true, 1],
  ['five others', vehicles('x', 'x', 'x', 'x', null), true, 0],
  ['no wish to collect', [], false, 0],
])('a user with %s', async (_, owned, collect, calls) => {
  MySession.loginUser!.vehicles = owned;
  server.addUserVeh.mockResolvedValue(null);
  onVehicleQueryFailure(query('A', collect), new WebTransException({ code: 'L-TT01' }));
  await vi.runAllTimersAsync();
  // Six vehicles still allow another when two carry the user's own licence number, but five of
  // others don't: the limit counts the others alone, and a vehicle without a licence number is one
  // of them.
  expect(server.addUserVeh).toHaveBeenCalledTimes(calls);
});

test.each([
  ['南字12345678', false],
  ['南12345678', true],
  ['南字1234567', true],
  ['12345678901234', false],
  ['807301198906142318', false],
  ['807301198906142319', true],
  ['11010519491231002X', false],
  ['11010519491231002x', false],
])('the licence number %s is wrong: %s', (licenceNo, isWrong) => {
  // The two numbers starting with 807 differ in their check digit alone: the weighted sum of the
  // first 17 digits is 345, which leaves 4 when divided by 11 and calls for an 8. An X in that
  // place may be written small.
  expect(TraffUtil.isInvalidLicenceNo(licenceNo)).toBe(isWrong);
});

test('the last card stays when none is chosen, and belongs to its user', () => {
  TraffUtil.saveBankCardNo('6222');
  // A blank choice must not overwrite the stored card.
  TraffUtil.saveBankCardNo(' ');
  expect(TraffUtil.loadBankCardNo()).toBe('6222');
  MySession.loginUser = new UUser({ phoneNo: '139' });
  expect(TraffUtil.loadBankCardNo()).toBe('');
});

test('before a login the card on the home screen shows who used the app last, and keeps nothing', () => {
  const info = loadCarAndJszInfo();
  saveCarAndJszInfo(Object.assign(info, { hphm: 'A' }));
  userInfoStore.save(new LocalUserInfo({ phoneno: '138' }));
  MySession.loginUser = null;
  // This changes the very object that was saved before, so reading A below also proves that the
  // figures come from storage and not from that object.
  saveCarAndJszInfo(Object.assign(info, { hphm: 'B' }));
  expect(loadCarAndJszInfo().hphm).toBe('A');
});
