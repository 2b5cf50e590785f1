import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';
import { box, leave, logIn, openPlace, tap, told } from '../support/steps';

const app = useApp();

/** Opens the newest violation of the user's vehicle for its payment. */
async function openFine(page: Page) {
  await openPlace(page, 'TraffPlace:SetupQueryViolationsView');
  await leave(page, () => tap(page, '办理'));
}

async function pay(page: Page, outcome: string) {
  await leave(page, () => tap(page, '下一步'));
  await page.locator(`[data-phone=pay] [data-answer=${outcome}]`).click();
}

const line = (page: Page, label: string) =>
  page.locator('.detailCard > div', { hasText: label }).locator('dd').innerText();

/** The first arguments of the calls that the server got since the last question. */
async function callsOf(method: string) {
  const calls = await app.calls(method);
  await app.forgetCalls();
  return calls.map(([, request]) => request as Record<string, unknown>);
}

test('a payment ends as the phone says, and only what was paid is gone from the list', async () => {
  const page = await app.open({ user: '13800000000' });
  await openFine(page);
  const amount = (await page.locator('.violationsPay_fine h2 b').innerText()).replace('￥', '');
  for (const [outcome, text] of [
    ['cancel', '您取消了交易，交易取消成功!'],
    ['fail', '扣款失败'],
    ['success', '交易成功'],
  ]) {
    await openPlace(page, 'TraffPlace:SetupViolationsPayView');
    await pay(page, outcome);
    await page.getByText(text).waitFor();
    expect(await line(page, '交易金额')).toBe(`${amount}元`);
    expect(await page.getByRole('button', { name: '分享' }).count()).toBe(outcome === 'success' ? 1 : 0);
  }
  await leave(page, () => tap(page, '返回'));
  await page.getByText('7笔').waitFor();
});

test('a lost answer stays with its order: the next payment has its own', async () => {
  const page = await app.open({ user: '13800000000' });
  await openFine(page);
  await pay(page, 'none');
  const lost = await line(page, '支付订单号');

  // The screen opens again: nothing may be paid a second time.
  await openPlace(page, 'SettingPlace:SetupAboutView');
  await openPlace(page, 'PayPlace:SetupPaySucceedView');
  await page.getByText('尚未完成交易').waitFor();
  expect(await line(page, '支付订单号')).toBe(lost);
  expect(await page.locator('[data-phone=pay]').count()).toBe(0);

  await callsOf('getPayResult');
  await app.answer({ method: 'MobilePayRemoteService.getPayResult', status: 500 });
  await openPlace(page, 'TraffPlace:SetupViolationsPayView');
  await pay(page, 'success');
  await tap(page, '确定');
  await tap(page, '重试');
  await page.getByText('交易成功').waitFor();
  const paid = await line(page, '支付订单号');
  expect(paid).not.toBe(lost);
  const asked = expect.objectContaining({ orderNo: paid, callbackResult: 'success' });
  expect(await callsOf('getPayResult')).toEqual([asked, asked]);
});

test("the next user on the phone pays with an own card, never with the last user's", async () => {
  const page = await app.open({ user: '13800000000' });
  await openFine(page);
  await leave(page, () => page.getByText('银行卡', { exact: true }).click());
  await leave(page, () => page.getByText('6298 11** **** 0911').click());
  await page.getByText('629811******0911').waitFor();

  await page.evaluate(() => window.app.MySession.setLoginUser(null));
  await openPlace(page, 'UserPlace:SetupLoginView');
  await logIn(page, '13800000003');
  // A word about the first password.
  await tap(page, '确定');
  // The last user's violation is gone, too: the form leads to the own ones.
  await openPlace(page, 'TraffPlace:SetupViolationsPayView');
  await page.getByText('3笔').waitFor();
  await leave(page, () => tap(page, '办理'));
  await tap(page, '下一步');
  await page.getByText('请添加银行卡').waitFor();

  await leave(page, () => page.getByText('添加银行卡', { exact: true }).click());
  await box(page, '银行卡号').fill('6222 0000 0000 0000');
  await box(page, '身份证号').fill('807303199401183357');
  await tap(page, '保存');
  await told(page).toEqual(['请输入正确的银行卡号!']);
  await box(page, '银行卡号').fill('6222 0000 0000 0009');
  await tap(page, '保存');
  await page.getByText('收藏银行卡成功！').waitFor();
  await leave(page, () => tap(page, '确定'));

  await callsOf('doPay');
  await pay(page, 'success');
  await page.getByText('交易成功').waitFor();
  const [order, ...others] = await callsOf('doPay');
  expect(others).toEqual([]);
  expect(order.extParams).toMatchObject({ Cardno: '6222000000000009', Jszh: '807303199401183357', Hphm: '奥A90817' });
});
