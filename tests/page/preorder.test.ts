/*
 * Plays the booking of a mirror with a deposit through the app's screens, from the form over the
 * payment to the summary. Each test checks both what the user reads and what was sent, by way of
 * the calls that the app fixture records. Much of it is about the number plate, which is put
 * together from a chosen prefix and a typed rest, or comes from the user's current vehicle.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';
import { box, comeToRest, eventually, fill, go, openPlace, place, tap, title, told } from '../support/steps';

const app = useApp();
const form = 'PreOrderPlace:SetupPreOrderQueryView';

const closingText = (page: Page) => page.locator('.preOrder_note').innerText();

/**
 * Starts at the filled form. The outcome picks the button on the sample phone's payment sheet, and
 * the result is the text to wait for. Where the last step back leads depends on the outcome, so
 * the caller checks that.
 */
async function pay(page: Page, outcome: string, result: string) {
  await go(page, '下一步');
  expect(await page.locator('.preOrder_deposit').innerText()).toBe('￥99');
  await go(page, '支付');
  await page.locator(`[data-phone=pay] [data-answer=${outcome}]`).click();
  await page.getByText(result).waitFor();
  await go(page, '返回');
}

test('the prefix that was chosen for another vehicle is not put before the own plate', async () => {
  const page = await app.open({ user: '13800000000', place: 'TraffPlace:SetupQueryOtherCarView' });
  await page.evaluate(() => {
    window.app.MySession.loginUser!.currentVehicle!.hphm = '奥A6K88B';
  });
  await go(page, '奥A');
  await page.getByRole('radio', { name: 'B', exact: true }).click();
  await go(page, '返回');
  await page.getByRole('button', { name: '奥B' }).waitFor();
  await openPlace(page, form);
  await fill(page, { 姓名: '陆知远' });
  // No plate is typed: it has to come from the current vehicle, with 奥A, although 奥B was the last
  // prefix chosen on the other screen.
  await go(page, '下一步');
  await page.getByText('奥A6K88B').waitFor();
  await go(page, '支付');
  expect(await app.calls('judgePreOrder', 'doPay')).toMatchObject([
    ['judgePreOrder', '13800000000', '奥A6K88B'],
    ['doPay', { extParams: { Hphm: '奥A6K88B' } }],
  ]);
});

test('from the article to the booking: a cancelled deposit leads back, a paid one to the summary', async () => {
  const page = await app.open({ user: '13800000000' });
  // The rows change places when the badges come, and the news follow them.
  await page.locator('.selectWidgetList_barNumber').first().waitFor();
  await comeToRest(page);
  await go(page, /互联驾驶/);
  await go(page, /Movra后视镜预订开放/);
  await go(page, '立即预订');
  // The plate is typed in small letters and without its prefix; 6k88b has to become 奥A6K88B in the
  // summary and in the payment.
  await fill(page, { 姓名: '陆知远', 车牌号码: '6k88b' });
  await pay(page, 'cancel', '您取消了交易');
  await title(page).toBe('服务新闻');

  await go(page, '立即预订');
  expect(await box(page, '姓名').inputValue()).toBe('陆知远');
  await pay(page, 'success', '交易成功');
  expect(await page.locator('.detailCard dd').allInnerTexts()).toEqual(['陆知远', '13800000000', '奥A6K88B']);
  const booked = await closingText(page);
  expect(booked).toMatch(/^您已完成预购，预期\d\d月\d\d号到货，届时/);
  // The cancelled payment was recorded as the first call, so index 1 is the paid one, and the
  // second index skips the method's name. The deposit shown as ￥99 is sent as 9900, a hundred
  // times the number.
  expect((await app.calls('doPay'))[1][1]).toMatchObject({
    cashAmount: 9900,
    productCode: 'MVR_P_PREORDERS',
    bizName: '预购Movra后视镜',
    bizType: 'M',
    bizTypeNo: '00',
    payType: '50',
    extParams: {
      PhoneNo: '13800000000',
      City: 'Vessa市',
      Hphm: '奥A6K88B',
      Amount: 9900,
      Xm: '陆知远',
      Province: 'Orvel省',
      Cardno: '6299004100073158244',
    },
  });
  // The phone keeps the server's answer, not what was typed.
  expect(await page.evaluate(() => localStorage.getItem('preordersQueryResponse10001.{}'))).not.toContain('陆知远');

  await go(page, '返回');
  await tap(page, '下一步');
  await go(page, '继续');
  expect(await closingText(page)).toBe(booked);
});

test("the user's plate is offered with its own prefix, and what is typed survives the choice of another", async () => {
  const page = await app.open({ user: '13800000000' });
  await page.evaluate(() => {
    window.app.MySession.loginUser!.currentVehicle!.hphm = '奥B7T316';
  });
  await openPlace(page, form);
  await fill(page, { 姓名: '陆知远' });
  await go(page, '下一步');
  await go(page, '返回');
  await fill(page, { 车牌号码: '6k88b' });
  await go(page, '奥B');
  await page.getByRole('radio', { name: 'C', exact: true }).click();
  await go(page, '返回');
  await go(page, '下一步');
  // The last argument is the plate. The first call has the vehicle's own plate untouched; the
  // second joins the newly chosen 奥C to the typed 6k88b.
  expect((await app.calls('judgePreOrder')).map((call) => call.at(-1))).toEqual(['奥B7T316', '奥C6K88B']);
});

test('the form names its first mistake, and a booking made elsewhere is shown without a day', async () => {
  const page = await app.open();
  await openPlace(page, form);
  // The values add up from round to round, since a field that is not named keeps its text. So the
  // order matters: the plate is mended in the third round, the name in the fourth, and the last
  // number passes the form and is refused because of the vehicle.
  for (const [typed, text] of [
    [{}, '车牌号码格式错误'],
    [{ 车牌号码: 'A1 B3' }, '车牌号码格式错误'],
    [{ 车牌号码: '12345', 姓名: ' ' }, '名字不能为空'],
    [{ 姓名: '秦月华', 手机号码: '12800000000' }, '手机号码格式错误'],
    [{ 手机号码: '08012345678' }, '该车辆已由其他手机号码预订。'],
  ] as const) {
    await fill(page, typed);
    await tap(page, '下一步');
    await told(page).toEqual([text]);
    await tap(page, '确定');
    // The first two rounds expect the same text, so the old notice must be gone before the next
    // tap, or it could be taken for the new one.
    await eventually(page, () => page.getByRole('alertdialog').count()).toBe(0);
  }
  await fill(page, { 手机号码: '13800000000' });
  await tap(page, '下一步');
  await go(page, '继续');
  await place(page).toBe('SetupPreOrderConfirmView');
  expect(await closingText(page)).toMatch(/^您已完成预购，届时/);
});
