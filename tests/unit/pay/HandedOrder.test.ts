/*
 * Follows orders that were handed over for payment, from HandedOrder.begin through what the phone
 * and the server report to the answer of earlierPayment for a further purchase: open, paid or
 * null. Null means that nothing stands against paying. The orders live in storage and must survive
 * a reload of the page, so several tests load the module anew before they ask. Time is faked,
 * because age and calendar year change the answer.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Purchase } from '../../../src/client/pay/common/Purchase';
import { EtcBill } from '../../../src/shared/model/EtcBill';
import { EtcSummary } from '../../../src/shared/model/EtcSummary';
import { MobilePayResultResponse } from '../../../src/shared/model/pay/MobilePayResultResponse';
import { PreordersQueryResponse } from '../../../src/shared/model/preorders/PreordersQueryResponse';
import { TraffRecord } from '../../../src/shared/model/TraffRecords';
import { stubStorage } from '../../support/memoryStorage';

const storage = stubStorage();
let app: typeof import('../../../src/client/pay/common/HandedOrder');

/**
 * Imitates a restarted page: the module is evaluated again and loses what it held in memory, while
 * the stubbed storage keeps its content. Callers must go through app afterwards, since functions
 * taken from the old module still belong to the old state.
 */
async function reload() {
  vi.resetModules();
  app = await import('../../../src/client/pay/common/HandedOrder');
}

beforeEach(async () => {
  storage.clear();
  // Only Date is faked, so real timers keep running for the module import. The clock starts at 5
  // ms, which lets later tests set an age simply as a number of hours or days.
  vi.useFakeTimers({ now: 5, toFake: ['Date'] });
  await reload();
});

/**
 * All fines share plate, time and code unless a test changes them. That is what links a capture to
 * the decision it became, whose number is a different one.
 */
const fine = (values: Partial<TraffRecord>) =>
  Purchase.fine(new TraffRecord({ hphm: '奥A12345', wfsj: '08:00', wfxw: '1039', xh: '', jdsbh: '', ...values }));
/**
 * Without plate, time and code only the numbers are left to compare, and missing values must not
 * count as equal.
 */
const bare = (values: Partial<TraffRecord>) => fine({ hphm: null, wfsj: null, wfxw: null, ...values });
const account = (userNo: string) => new EtcSummary({ userNo });
const [own, other] = [account('1'), account('2')];
/**
 * Bills of one account for one or more years, paid together as a single purchase.
 */
const bills = (of: EtcSummary, ...years: string[]) =>
  Purchase.yearlyBills(
    of,
    years.map((year) => new EtcBill({ year })),
  );
const mirror = (phone: string, hphm: string) => Purchase.preorder(new PreordersQueryResponse({ phone, hphm }));

// One thing in common is enough: bills for 2025 match bills for 2025 and 2026, and mirrors match
// by phone or by plate. The numbers of captures and decisions are kept apart, so capture 1 isn't
// decision 1.
test.each([
  ['a decision and itself, looked up by its number', fine({ jdsbh: '1' }), fine({ jdsbh: '1', hphm: null }), true],
  ['a capture and the decision that it became', fine({ xh: '1' }), fine({ jdsbh: '2', znj: '500' }), true],
  ['two captures', fine({ xh: '1' }), fine({ xh: '2', wfsj: '09:00' }), false],
  ['two decisions without plate, time and code', bare({ jdsbh: '1' }), bare({ jdsbh: '2' }), false],
  ['a capture and a decision of one number', fine({ xh: '1' }), fine({ jdsbh: '1', wfsj: '09:00' }), false],
  ['two top-ups', Purchase.topUp(own), Purchase.topUp(own), true],
  ['top-ups of two cards', Purchase.topUp(own), Purchase.topUp(other), false],
  ['a top-up and the yearly ticket', Purchase.topUp(own), Purchase.yearlyTicket(own), false],
  ['two yearly tickets', Purchase.yearlyTicket(own), Purchase.yearlyTicket(own), true],
  ['one bill and all', bills(own, '2025'), bills(own, '2025', '2026'), true],
  ['all bills and one', bills(own, '2025', '2026'), bills(own, '2026'), true],
  ['one bill and the next', bills(own, '2025'), bills(own, '2026'), false],
  ['the bills of two taxis', bills(own, '2025'), bills(other, '2025'), false],
  ['mirrors for one plate', mirror('138', 'A'), mirror('139', 'A'), true],
  ['mirrors for one phone', mirror('138', 'A'), mirror('138', 'B'), true],
  ['mirrors for two people', mirror('138', 'A'), mirror('139', 'B'), false],
])('%s', async (_, first, second, isSame) => {
  app.HandedOrder.begin(first);
  // After the reload the answer can only come from what begin has stored.
  await reload();
  expect(app.earlierPayment(second)).toBe(isSame ? 'open' : null);
});

// The columns are the phone's words, the server's state, and what then stands against the same
// fine and the same top-up. A plain cancel or fail clears the order while the server reports -1 or
// nothing; mixed words such as "cancel paid" leave it open. State 0 is paid, 1, 2 and 11 end it
// unpaid, and 99 stays open whatever the phone said.
test.each([
  ['SUCCESS', 'no answer', 'open', 'open'],
  ['cancel', 'no answer', null, null],
  ['fail', 'no answer', null, null],
  ['timeout', 'no answer', 'open', 'open'],
  ['timeout', -1, 'open', 'open'],
  ['SUCCESS', -1, 'open', 'open'],
  ['cancel', -1, null, null],
  ['FAIL', -1, null, null],
  ['cancel paid', -1, 'open', 'open'],
  ['success cancel', -1, 'open', 'open'],
  [null, -1, 'open', 'open'],
  ['success', 0, 'paid', null],
  ['cancel', 0, 'paid', null],
  ['success', 1, null, null],
  ['success', 2, null, null],
  [null, 11, null, null],
  ['fail', 99, 'open', 'open'],
] as const)('phone %s, server %s: a fine is %s, a top-up %s', async (outcome, status, ...expected) => {
  const purchases = [fine({}), Purchase.topUp(own)];
  for (const purchase of purchases) {
    const order = app.HandedOrder.begin(purchase)!;
    // Words are reported one after the other, so "success cancel" is two reports on one order.
    for (const word of outcome?.split(' ') ?? []) order.hearPhone(word);
    if (status !== 'no answer') order.hearServer(new MobilePayResultResponse({ orderStatus: status }));
    // Until the user has read it, a paid top-up stands against the next one.
    if (status === 0) expect(app.earlierPayment(purchase)).toBe('paid');
    // Telling the user ends the block for a paid top-up, as a card may be topped up again, but not
    // for a paid fine.
    order.markTold();
  }
  await reload();
  expect(purchases.map(app.earlierPayment)).toEqual(expected);
});

test('a top-up that was told as cancelled, and that the server then calls paid, counts as paid until that is read', async () => {
  const order = app.HandedOrder.begin(Purchase.topUp(own))!;
  order.hearPhone('cancel');
  order.hearServer(new MobilePayResultResponse({ orderStatus: -1 }));
  order.markTold();
  // This answer contradicts what the user was told, so the order becomes news again and blocks the
  // next top-up although markTold was called before.
  order.hearServer(new MobilePayResultResponse({ orderStatus: 0 }));
  await reload();
  expect(app.earlierPayment(Purchase.topUp(own))).toBe('paid');
  const [kept] = app.handedOrders();
  kept!.markTold();
  // The same answer is no news.
  kept!.hearServer(new MobilePayResultResponse({ orderStatus: 0 }));
  expect(app.earlierPayment(Purchase.topUp(own))).toBeNull();
});

test('an open order that the server still knew nothing of is unpaid only by what the phone says later', () => {
  const order = app.HandedOrder.begin(fine({}))!;
  // The server speaks before the phone here. A later timeout is no refusal, so the order must not
  // turn unpaid by its earlier -1.
  order.hearServer(new MobilePayResultResponse({ orderStatus: -1 }));
  order.hearPhone('timeout');
  expect(app.earlierPayment(fine({}))).toBe('open');
});

test.each([
  [null, 23, 'open'],
  [null, 25, null],
  ['success', 25, 'open'],
])('phone %s, and after %i hours the server knows of no payment: it is %s', (outcome, hours, state) => {
  const order = app.HandedOrder.begin(fine({}))!;
  if (outcome) order.hearPhone(outcome);
  // The order began at 5 ms, so this is practically its age. At 23 hours a -1 proves nothing yet,
  // at 25 it frees the fine, unless the phone has reported success.
  vi.setSystemTime(hours * 3_600_000);
  order.hearServer(new MobilePayResultResponse({ orderStatus: -1 }));
  expect(app.earlierPayment(fine({}))).toBe(state);
});

test("next year's ticket is another one, once this year's is known to be paid", () => {
  // One minute before the new year at +08:00; the 60,000 ms added below reach midnight exactly.
  const lastDay = Date.parse('2026-12-31T23:59:00+08:00');
  vi.setSystemTime(lastDay);
  const order = app.HandedOrder.begin(Purchase.yearlyTicket(own))!;
  vi.setSystemTime(lastDay + 60_000);
  // An order with an unknown end blocks across the turn of the year, since it may still be paid.
  expect(app.earlierPayment(Purchase.yearlyTicket(own))).toBe('open');
  order.hearServer(new MobilePayResultResponse({ orderStatus: 0 }));
  expect(app.earlierPayment(Purchase.yearlyTicket(own))).toBeNull();
  vi.setSystemTime(lastDay);
  // Back in the old year the paid ticket counts again: it is bound to its year, not forgotten.
  expect(app.earlierPayment(Purchase.yearlyTicket(own))).toBe('paid');
});

test('the storage names neither plate nor number, and what phones have stored is still known', async () => {
  app.HandedOrder.begin(fine({ xh: '4711' }));
  // Takes the key from the storage itself, so the entry written below lands where the module looks
  // for it.
  const [[key, text]] = Object.entries(storage.all()) as [[string, string]];
  expect(text).not.toMatch(/4711|A12345/);
  // "capture 4711"
  const marks = ['f4b31019a828717967b261a722fd5314'];
  // Stored as told, with a phone word of success and -1 from the server.
  const paid = { outcome: 'paid', orderStatus: -1, isTold: true };
  storage.setItem(key, JSON.stringify({ orders: [{ marks, time: 5, ...paid }] }));
  await reload();
  // Finding the order again shows that the mark for a capture is still formed the same way. A
  // change there would make stored payments unknown and allow a second one.
  expect(app.earlierPayment(fine({ xh: '4711' }))).toBe('open');
  // An earlier build has told that nobody paid: the end is still to be found out.
  expect(app.handedOrders()).toMatchObject([{ info: { isTold: false } }]);
});

test('only the last hundred orders are kept, for thirty days', () => {
  // One more than the limit, each for a card of its own, so that no two of them match.
  const purchases = Array.from({ length: 101 }, (_, at) => Purchase.topUp(account(`${at}`)));
  for (const purchase of purchases) app.HandedOrder.begin(purchase);
  vi.setSystemTime(29 * 86_400_000);
  // After 29 days only the very first order is gone, pushed out by the 101st.
  expect(purchases.filter((purchase) => !app.earlierPayment(purchase))).toEqual([purchases[0]]);
  vi.setSystemTime(31 * 86_400_000);
  expect(purchases.some(app.earlierPayment)).toBe(false);
  app.HandedOrder.begin(fine({}));
  // Beginning an order also clears the expired ones from storage, so just the new fine is left.
  expect(JSON.parse(Object.values(storage.all())[0]).orders).toHaveLength(1);
});
