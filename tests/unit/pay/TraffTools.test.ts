/*
 * Walks preparePayment from the record of a violation to the order sent with doPay, or to the
 * message that stops it. Server calls, dialogs and toasts are replaced: server supplies the
 * answers, told collects what the user would read, and the place controller shows where the user
 * ends up. beforeEach sets up a verified user and answers under which paying works, so a test
 * changes just the part it is about.
 */
import { beforeEach, expect, test, vi } from 'vitest';

/**
 * Hoisted, because the vi.mock factories below are moved to the top of the file and could not
 * reach an ordinary constant.
 */
const told = vi.hoisted((): string[] => []);
const server = vi.hoisted(() => ({
  queryJszWithPayTransCode: vi.fn(),
  checkJszInfo: vi.fn(),
  getUserVehicleInfo: vi.fn(),
  doBankCheck: vi.fn(),
  queryTraffTypeNo: vi.fn(),
  doPay: vi.fn(),
  withoutPayAnddoBusiness: vi.fn(),
}));
// Both services share one object, so a call is found in the same place whichever service it goes
// through.
vi.mock('../../../src/client/core/MyRPC', () => ({ MyRPC: { traff: () => server, mobilepay: () => server } }));
vi.mock('../../../src/client/core/MyAsyncCallback', () => ({
  // Failures are noted as one word, which sets them apart from the texts of alerts and toasts.
  handleFailure: () => void told.push('failure'),
  checkLoginEnded: () => false,
  isOutsideLoginScreens: () => true,
}));
/**
 * Keeps the back handler of the waiting dialog, so that a test can press back while a check is
 * running.
 */
const waiting = vi.hoisted(() => ({ pressBack: () => {} }));
vi.mock('../../../src/client/core/ui/dialog/MessageDialog', () => ({
  Dialog: class {
    show() {}
    hide() {}
    setBackHandler(onBack: () => void) {
      waiting.pressBack = onBack;
    }
  },
}));
vi.mock('../../../src/client/core/ui/dialog/Dialogs', () => ({
  Dialogs: { alert: (_: string, text: string) => void told.push(text) },
}));
vi.mock('../../../src/client/core/ui/dialog/Toast', () => ({
  Toast: { make: (text: string) => ({ show: () => void told.push(text) }) },
}));
// Has to stand before the modules are loaded. Static imports would run ahead of this line, which
// is why the ones below are awaited.
vi.stubGlobal('addEventListener', () => {});

const { endVisit } = await import('../../../src/client/core/calls');
const { clientFactory } = await import('../../../src/client/core/MyFactoryImpl');
const { MySession } = await import('../../../src/client/core/MySession');
const { payConfirmParam } = await import('../../../src/client/pay/params');
const { TraffTools } = await import('../../../src/client/pay/common/TraffTools');
const { TraffPlace } = await import('../../../src/client/places');
const { JszInfo } = await import('../../../src/shared/model/JszInfo');
const { JszResponse } = await import('../../../src/shared/model/JszResponse');
const { MobilePayResponse } = await import('../../../src/shared/model/pay/MobilePayResponse');
const { TraffRecordV2 } = await import('../../../src/shared/model/TraffRecordsV2');
const { UserStatus } = await import('../../../src/shared/_enum/UserStatus');
const { UUser } = await import('../../../src/shared/model/UUser');
const { UUserVehicleInfo } = await import('../../../src/shared/model/UUserVehicleInfo');

const cardNo = '6299004100073158244';
/**
 * Most values repeat their field's name, so an order shows from which field a value was taken.
 */
const licence = new JszResponse({
  sfzmhm: 'sfzmhm1990',
  dabh: 'dabh',
  xm: 'xm',
  fzjg: 'fzjg',
  zjcx: 'C1',
  zsxzqh: 'zsxzqh',
  zsxxdz: 'zsxxdz',
  dh: 'dh',
  lxfs: 'lxfs',
});
/** Every field holds its own name, so that none can stand in for another. */
const fields = Object.fromEntries(Object.keys(TraffRecordV2.fields).map((name) => [name, name]));
/**
 * The amounts need real numbers, and the own payment code is blank unless a test sets it. Values
 * passed in come last and win.
 */
const recordOf = (values: object) =>
  new TraffRecordV2({ ...fields, fkje: '20000', znj: '500', wfjfs: '3', paytranscode: '', ...values });
const decision = { wflx: '1' };
const capture = { wflx: '2', znj: '' };

const place = () => clientFactory.placeController.where?.view;
/**
 * Changes the view as a user would: the running visit is ended first, so work that began in it can
 * notice that the user has left.
 */
function moveTo(view: 'SetupViolationsPayView' | 'SetupJdcView') {
  endVisit();
  clientFactory.placeController.where = new TraffPlace(view);
}
/**
 * Returns every order sent since the mocks were cleared, not just those of this call, so a second
 * call in one test also sees the first one's order. The licence is passed as null.
 */
async function pay(values: object, panelType = '0') {
  await new TraffTools(recordOf(values), 'K33', cardNo, null, panelType).preparePayment();
  return server.doPay.mock.calls.map(([request]) => request);
}

beforeEach(() => {
  // Emptied in place, because the mocks hold on to this very array.
  told.length = 0;
  // Drops the recorded calls; the answers are set again below, as the test before may have
  // replaced them.
  vi.clearAllMocks();
  vi.stubGlobal('webApp', { versionName: '3.9.5', versionCode: 499 });
  const user = new UUser({ phoneNo: '138', nickname: 'nickname', licenceNo: 'sfzmhm1990', archiveNo: 'dabh' });
  MySession.loginUser = Object.assign(user, { status: UserStatus.实名.code });
  moveTo('SetupViolationsPayView');
  server.queryJszWithPayTransCode.mockResolvedValue(licence);
  server.checkJszInfo.mockResolvedValue(new JszInfo());
  server.getUserVehicleInfo.mockResolvedValue([]);
  server.doBankCheck.mockResolvedValue(true);
  // Both values reappear in the order, as bizTypeNo and payType.
  server.queryTraffTypeNo.mockResolvedValue(
    new Map([
      ['Typeno', '0731'],
      ['Paytype', '10'],
    ]),
  );
  server.doPay.mockResolvedValue(new MobilePayResponse({ orderNo: '1' }));
  server.withoutPayAnddoBusiness.mockResolvedValue(undefined);
});

/**
 * Parameters common to decisions and captures, with the licence fields left out. ClientVersion
 * joins version name and code with ~.
 */
const ofRecord = {
  Hphm: 'hphm',
  Hpzl: 'hpzl',
  Jdsbh: 'jdsbh',
  Fxjg: 'fxjg',
  Cljg: 'cljg',
  Cljgmc: 'cljgmc',
  Wfxw: 'wfxw',
  Wfxwmc: 'wfxwmc',
  Wfsj: 'wfsj',
  Wfdz: 'wfdz',
  Wfjfs: '3',
  Zqmj: 'zqmj',
  Cllx: 'K33',
  Cardno: cardNo,
  ClientVersion: '3.9.5~499',
};
/**
 * A decision names the person from the record itself and adds the late fee: 20000 + 500 = 20500.
 */
const ofDecision = {
  ...ofRecord,
  Amount: 20500,
  Dsr: 'dsr',
  Zjhm: 'jszh',
  Fkje: '20000',
  Znj: '500',
  Clsj: 'clsj',
};
/**
 * For a capture the driver's data come from the licence, as with Dsr taken from xm, and the user's
 * own numbers are sent beside them. There is no late fee, so the amount is the fine alone.
 */
const ofCapture = {
  ...ofRecord,
  Amount: 20000,
  Xh: 'xh',
  IsVehicle: '',
  Custom: 'custom',
  Jszh: 'sfzmhm1990',
  Dabh: 'dabh',
  Fzjg: 'fzjg',
  Zjcx: 'C1',
  Dsr: 'xm',
  Zsxzqh: 'zsxzqh',
  Zsxxdz: 'zsxxdz',
  Dh: 'dh',
  Lxfs: 'lxfs',
  UserName: 'nickname',
  UJszh: 'sfzmhm1990',
  UDabh: 'dabh',
};

// A record's own code replaces the usual product code. A capture with panel type 3 is the
// exception and gets the code for studying; a decision with the same panel type isn't affected.
test.each([
  ['a decision', decision, '0', '驾驶证', 'TRAFF_ORVS_P_VIOLATION', ofDecision],
  ['a decision with its own code', { ...decision, paytranscode: 'OWN' }, '3', '驾驶证', 'OWN', ofDecision],
  ['a capture', capture, '0', '车辆违法', 'TRAFF_ORVS_P_SURVEIL', ofCapture],
  ['a capture with its own code', { ...capture, paytranscode: 'OWN' }, '0', '车辆违法', 'OWN', ofCapture],
  ['a studied capture', { ...capture, paytranscode: 'OWN' }, '3', '学习减分', 'TRAFF_ORVS_P_MIANFEN', ofCapture],
])('the order for %s', async (_, values, panelType, bizName, productCode, params) => {
  const [order, ...others] = await pay(values, panelType);
  expect(others).toEqual([]);
  // extParams is a Map and is turned into an object, so that a difference is reported by name.
  expect({ ...order, extParams: Object.fromEntries(order.extParams) }).toEqual({
    bizName,
    bizType: 'M',
    bizTypeNo: '0731',
    cashAmount: params.Amount,
    extParams: params,
    unset6: null,
    institueId: null,
    payType: '10',
    productCode,
  });
  expect(place()).toBe('SetupPaySucceedView');
});

const stranger = '该驾驶证未实名认证,无法办理非驾驶证名下车辆的交通违法';
const vehicle = (jszh: string) => [new UUserVehicleInfo({ hphm: 'hphm', hpzl: 'hpzl', jszh })];

// cardNos holds card numbers divided by ~, which have to be compared whole: with a 0 appended, the
// entry still contains the card but must not pass. Without any proof the case passes only where
// neither fine nor points are at stake.
test.each([
  ["the licence's phone", capture, { phoneNo: '138' }, [], 'paid'],
  ['the own vehicle', capture, {}, vehicle('sfzmhm1990'), 'paid'],
  ["somebody else's vehicle", capture, {}, vehicle('other'), stranger],
  ["a card of the licence's holder", capture, { cardNos: `1~${cardNo}` }, [], 'paid'],
  ['a part of such a card', capture, { cardNos: `1~${cardNo}0` }, [], stranger],
  ['nothing', capture, {}, [], stranger],
  ['nothing, where there is neither fine nor point', { wflx: '5', fkje: '0', znj: '', wfjfs: '0' }, {}, [], 'paid'],
  ['nothing, where there are points', { wflx: '5', fkje: '0', znj: '', wfjfs: '2' }, {}, [], '不支持办理'],
])('an unverified user is let through by %s', async (_, values, info, vehicles, outcome) => {
  // Takes the verification away. The user's licence number still equals the driver's, yet the row
  // with no proof shows that this isn't enough for an unverified user.
  Object.assign(MySession.loginUser!, { status: UserStatus.已激活.code, vehicles });
  server.checkJszInfo.mockResolvedValue(new JszInfo(info));
  const orders = await pay(values);
  expect(orders).toHaveLength(outcome === 'paid' ? 1 : 0);
  if (outcome === 'paid') expect([told, place()]).toEqual([[], 'SetupTraffPaySucceedView']);
  else expect(told).toEqual([expect.stringContaining(outcome)]);
});

test('the own vehicle speaks for its driver also when the vehicles are still to be loaded', async () => {
  MySession.loginUser!.status = UserStatus.已激活.code;
  // The first load fails and the next one works. The failed one must not be remembered as "no
  // vehicles", or the second attempt would be refused.
  server.getUserVehicleInfo.mockRejectedValueOnce(new Error()).mockResolvedValue(vehicle('sfzmhm1990'));
  expect(await pay(capture)).toEqual([]);
  expect(told).toEqual(['failure']);
  expect(await pay(capture)).toHaveLength(1);
});

test.each([
  ['a fine', capture, stranger],
  ['points alone', { wflx: '5', fkje: '0', znj: '', wfjfs: '2' }, '不支持办理'],
])("a verified user can't put %s on a stranger's licence", async (_, values, text) => {
  // Makes the driver a stranger to the user; being verified then doesn't help, as the driver isn't
  // the user.
  MySession.loginUser!.licenceNo = 'own';
  const driver = { jszh: 'sfzmhm1990', dabh: 'dabh' };
  await new TraffTools(recordOf(values), 'K33', cardNo, licence, null, driver).preparePayment();
  expect(told).toEqual([expect.stringContaining(text)]);
  expect(server.doPay).not.toHaveBeenCalled();
});

test("where there is nothing to pay, no card passes for one of the holder's", async () => {
  MySession.loginUser!.status = UserStatus.已激活.code;
  // The holder's card is on the list, but with an amount of 0 no card takes part, so it can't
  // serve as proof.
  server.checkJszInfo.mockResolvedValue(new JszInfo({ cardNos: `${cardNo}~` }));
  await new TraffTools(recordOf({ ...capture, fkje: '0' }), null, '', null, null).preparePayment();
  expect(told).toEqual([expect.stringContaining(stranger)]);
});

// Each row breaks one thing. A late fee of -20000 would bring the sum to 0 and so look like a case
// without costs. "2e4" would convert to 20000 and 0.5 + 0.5 to a whole 1, yet both are refused.
// 4294967296 is 2 to the 32nd, which becomes 0 in 32-bit arithmetic.
test.each([
  ['the bank refuses', () => server.doBankCheck.mockResolvedValue(false), capture, '请确认驾驶证是否有效'],
  ['the bank check fails', () => server.doBankCheck.mockRejectedValue(new Error()), capture, '网络不给力'],
  ['the licence is missing', () => server.queryJszWithPayTransCode.mockResolvedValue(null), capture, 'failure'],
  ['the fine is damaged', () => {}, { ...decision, fkje: 'x' }, 'failure'],
  ['the late fee undoes the fine', () => {}, { ...decision, znj: '-20000' }, 'failure'],
  ['the fine is no plain number', () => {}, { ...capture, fkje: '2e4' }, 'failure'],
  ['fractions add up', () => {}, { ...decision, fkje: '0.5', znj: '0.5' }, 'failure'],
  ['the sum would wrap around', () => {}, { ...decision, fkje: '4294967296', znj: '' }, 'failure'],
  ['the case is open', () => {}, { wflx: '3' }, '该笔违法系统处理中，请稍后再查询。'],
  ['the order fails', () => server.doPay.mockRejectedValue(new Error()), decision, 'failure'],
])('nothing is paid when %s', async (_, breakIt, values, text) => {
  // Runs after beforeEach, so it overrides a single answer and leaves the working ones.
  breakIt();
  await pay(values);
  // Exactly one message is expected; a second one for the same cause would fail here too.
  expect(told).toEqual([text]);
  expect(place()).toBe('SetupViolationsPayView');
});

test('checks that the back key has ended say nothing more', async () => {
  server.doBankCheck.mockImplementation(async () => {
    // Back is pressed while the bank check is under way. Its refusal would normally be shown, but
    // it now belongs to a check that the user has ended.
    waiting.pressBack();
    return false;
  });
  await pay(capture);
  expect(told).toEqual([]);
});

test('what costs nothing is settled without a payment', async () => {
  const [order] = await pay({ ...decision, fkje: '0', znj: null });
  // An order is still sent, with amount 0 and pay type 52 in place of the 10 that the server
  // named. The settling call then follows once.
  expect([order.cashAmount, order.payType]).toEqual([0, '52']);
  expect(server.withoutPayAnddoBusiness).toHaveBeenCalledTimes(1);
  expect(place()).toBe('SetupTraffPaySucceedView');
  expect([...clientFactory.getParam(payConfirmParam)!.lines]).toEqual([
    ['车牌号码', 'hphm'],
    ['驾驶证号', 'jszh'],
    ['扣分分值', '3分'],
    ['罚款金额', '0元'],
  ]);
});

test('who leaves while a fine without costs is being settled is told so', async () => {
  server.withoutPayAnddoBusiness.mockImplementation(async () => {
    // The wait lets the call return its promise first, so the user leaves while the answer is
    // pending.
    await undefined;
    moveTo('SetupJdcView');
  });
  await pay({ ...decision, fkje: '0', znj: null });
  // The settlement has gone through and can't be shown on its usual screen. The user stays where
  // they went and reads the result as a message.
  expect([place(), told]).toEqual(['SetupJdcView', ['解档成功']]);
});

test('two taps make one order, and who has left pays nothing', async () => {
  // Both calls start before either has finished, so the second must notice the first one at work.
  await Promise.all([pay(decision), pay(decision)]);
  expect(server.doPay).toHaveBeenCalledTimes(1);

  const paying = pay(capture);
  // pay has only run to its first wait by now, so the visit ends while the checks before the order
  // are still open. The count of 1 below is the order from the two taps.
  moveTo('SetupJdcView');
  await paying;
  expect(server.doPay).toHaveBeenCalledTimes(1);
  expect(place()).toBe('SetupJdcView');
});

test('an order that the server is slow with leaves the next violation alone', async () => {
  let failFirst = (_: Error) => {};
  // Only the first order hangs; later ones get the usual answer from beforeEach.
  server.doPay.mockReturnValueOnce(new Promise((_, reject) => (failFirst = reject)));
  const first = pay(decision);
  // The first order must really be on its way before the move, otherwise leaving would stop it
  // from being sent.
  await vi.waitFor(() => expect(server.doPay).toHaveBeenCalled());
  // Same view, but a new visit, so the pending order no longer blocks the next payment.
  moveTo('SetupViolationsPayView');
  await pay(capture);
  expect(place()).toBe('SetupPaySucceedView');
  // The late failure belongs to the ended visit and must stay silent, or the user would take it
  // for the violation just paid.
  failFirst(new Error());
  await first;
  expect(told).toEqual([]);
});
