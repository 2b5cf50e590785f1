/*
 * Plays a user who closes a waiting and does something else, and checks that the late answer to
 * the first tap then changes nothing. The first three tests go through changeMind, which holds the
 * server's answer, presses back and returns the answer still held, so that a test can release it
 * at the worst moment. The last test delays the phone's position instead. Results are read from
 * the orders handed to doPay, the place the page is at and the phone's own panels.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';
import { drive } from '../support/roadMap';
import { eventually, fill, go, leave, openPlace, place, pressBack, tap, title } from '../support/steps';

const app = useApp();
const driver = '13800000000';

const orders = async () => (await app.calls('doPay')).map(([, order]) => order);
const phone = (page: Page) => page.locator('[data-phone=pay]');

/** Taps, grows tired of waiting for the answer to `method`, and does something else, which is what counts. */
async function changeMind(page: Page, method: string, first: () => Promise<unknown>, second?: () => Promise<unknown>) {
  // The hold has to stand before the tap, or the answer could slip through. Back is pressed once
  // the call has arrived, so there is a waiting to close. The caller has to release what is
  // returned.
  const late = await app.hold(page, method);
  await first();
  await late.reached();
  await pressBack(page);
  await second?.();
  return late;
}

test('an order whose waiting was closed is not paid, unless the same tap takes it up again', async () => {
  const page = await app.open({ user: driver, place: 'EtcPlace:SetupQueryContributeView' });
  await go(page, '按次缴纳(预存)');
  const order = async (amount: string) => {
    await fill(page, { 预存金额: amount });
    return changeMind(page, 'doPay', () => tap(page, '下一步'));
  };
  const late = [await order('3000'), await order('500')];
  await fill(page, { 预存金额: '300' });
  // Both answers come when the field already says 300, and neither may move the page off the form.
  for (const answer of late) await answer.release();
  await place(page).toBe('SetupEtcPayView');
  const last = await order('300');
  // With the amount unchanged this tap sends no fourth order: three are listed below, the last
  // with 300 yuan as cashAmount 30000, and its held answer leads on.
  await tap(page, '下一步');
  await leave(page, () => last.release());
  expect(await orders()).toMatchObject([{ cashAmount: 300000 }, { cashAmount: 50000 }, { cashAmount: 30000 }]);
  await phone(page).locator('[data-answer=success]').click();
  await page.getByText('业务办理成功！').waitFor();
  expect(await page.locator('.detailCard > div', { hasText: '交易金额' }).innerText()).toContain('300.00元');
});

test('of two violations that were tapped, the last one is paid, and the form says which', async () => {
  const page = await app.open({ user: driver, place: 'TraffPlace:SetupJszView' });
  await go(page, '交通违法查询');
  const handle = async (street: string) => {
    await page.locator('.traffRecordView').filter({ hasText: street }).click();
    await page.getByRole('button', { name: '办理' }).last().click();
  };
  const late = await changeMind(
    page,
    'queryJsz',
    () => handle('人民路与解放路交叉口'),
    () => leave(page, () => handle('书院路口')),
  );
  await late.release();
  await title(page).toBe('输入银行卡信息');
  await page.getByText('奥A80G66').waitFor();
  await go(page, '下一步');
  expect(await orders()).toMatchObject([{ extParams: { Hphm: '奥A80G66' } }]);
});

test('a decision whose number is put right while it is looked up is the one that is offered', async () => {
  const page = await app.open({ user: driver, place: 'TraffPlace:SetupQueryPunishBookView' });
  await fill(page, { 决定书编号: '8073201041328663', 驾驶证后4位: '2318' });
  const first = await changeMind(
    page,
    'queryPunishBook',
    () => tap(page, '查询办理'),
    () => fill(page, { 决定书编号: '8073201041321332' }),
  );
  const second = await app.hold(page, 'queryPunishBook');
  await tap(page, '查询办理');
  await second.reached();
  // The second lookup is still held here, so leaving the form now could only be the work of the
  // outdated number.
  await first.release();
  await place(page).toBe('SetupQueryPunishBookView');
  await leave(page, () => second.release());
  await go(page, '下一步');
  expect(await orders()).toMatchObject([{ extParams: { Jdsbh: '8073201041321332' } }]);
});

test.for([
  ['事故报案', 'SetupRoadSpeedView', 'SetupRoadSpeedView', 1],
  ['开始记录', 'SetupJlxcExplainView', 'SetupRoadSpeedView', 0],
] as const)('%s does nothing by itself once its waiting was closed', async ([name, from, to, calls]) => {
  const page = await app.open({ user: driver });
  await page.route('**/geocoder?*', (route) =>
    route.fulfill({ json: { address: '江左市', addressComponents: { city: '江左市' } } }),
  );
  await page.evaluate(() => {
    const position = { coords: { longitude: 114.3, latitude: 30.6, accuracy: 10 } };
    // watchPosition reports nothing, so the position comes from getCurrentPosition, 10 seconds
    // after it is asked for.
    Object.assign(navigator.geolocation, {
      watchPosition: () => 0,
      getCurrentPosition: (found: (where: typeof position) => void) => setTimeout(found, 10_000, position),
    });
  });
  await openPlace(page, `LocationPlace:${from}`);
  const dialled = page.locator('[data-phone=call]');
  await tap(page, name);
  await pressBack(page);
  await drive(page, 11);
  await place(page).toBe(from);
  expect(await dialled.count()).toBe(0);
  // A closed waiting must not block a new one: the same tap now dials once in the first row and
  // changes the place in the second.
  await tap(page, name);
  await place(page).toBe(to);
  await eventually(page, () => dialled.count()).toBe(calls);
});
