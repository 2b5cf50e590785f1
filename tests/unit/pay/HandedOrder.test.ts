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

async function reload() {
  vi.resetModules();
  app = await import('../../../src/client/pay/common/HandedOrder');
}

beforeEach(async () => {
  storage.clear();
  vi.useFakeTimers({ now: 5, toFake: ['Date'] });
  await reload();
});

const fine = (values: Partial<TraffRecord>) =>
  Purchase.fine(new TraffRecord({ hphm: '奥A12345', wfsj: '08:00', wfxw: '1039', xh: '', jdsbh: '', ...values }));
const account = (userNo: string) => new EtcSummary({ userNo });
const [own, other] = [account('1'), account('2')];
const bills = (of: EtcSummary, ...years: string[]) =>
  Purchase.yearlyBills(
    of,
    years.map((year) => new EtcBill({ year })),
  );
const mirror = (phone: string, hphm: string) => Purchase.preorder(new PreordersQueryResponse({ phone, hphm }));

test.each([
  ['a decision and itself, looked up by its number', fine({ jdsbh: '1' }), fine({ jdsbh: '1', hphm: null }), true],
  ['a capture and the decision that it became', fine({ xh: '1' }), fine({ jdsbh: '2', znj: '500' }), true],
  ['two captures', fine({ xh: '1' }), fine({ xh: '2', wfsj: '09:00' }), false],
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
  new app.HandedOrder(first);
  await reload();
  expect(app.mayBePaid(second)).toBe(isSame);
});

test.each([
  ['SUCCESS', 'no answer', true, true],
  ['cancel', 'no answer', false, false],
  ['fail', 'no answer', false, false],
  ['timeout', 'no answer', true, true],
  ['timeout', -1, false, false],
  ['SUCCESS', -1, true, true],
  [null, -1, true, true],
  ['success', 0, true, false],
  ['cancel', 0, true, false],
  ['success', 1, false, false],
  ['success', 2, false, false],
  [null, 11, false, false],
  ['fail', 99, true, true],
] as const)('phone %s, server %s: a fine may be paid: %s, a top-up: %s', async (outcome, status, ...expected) => {
  const purchases = [fine({}), Purchase.topUp(own)];
  for (const purchase of purchases) {
    const order = new app.HandedOrder(purchase);
    if (outcome) order.hearPhone(outcome);
    if (status !== 'no answer') order.hearServer(new MobilePayResultResponse({ orderStatus: status }));
  }
  await reload();
  expect(purchases.map(app.mayBePaid)).toEqual(expected);
});

test('the storage tells nothing of an order but its time', () => {
  new app.HandedOrder(fine({ xh: '1' }));
  expect(storage.all()).toEqual({
    'LocalHandedOrders.{"orders":[]}': expect.stringMatching(
      /^{"orders":\[{"marks":\["[\da-f]{32}","[\da-f]{32}"\],"time":"5"}\]}$/,
    ),
  });
});

test('only the last hundred orders are kept, for thirty days', () => {
  const purchases = Array.from({ length: 101 }, (_, at) => Purchase.topUp(account(`${at}`)));
  for (const purchase of purchases) new app.HandedOrder(purchase);
  vi.setSystemTime(29 * 86_400_000);
  expect(purchases.filter((purchase) => !app.mayBePaid(purchase))).toEqual([purchases[0]]);
  vi.setSystemTime(31 * 86_400_000);
  expect(purchases.some(app.mayBePaid)).toBe(false);
  new app.HandedOrder(fine({}));
  expect(JSON.parse(Object.values(storage.all())[0]).orders).toHaveLength(1);
});
