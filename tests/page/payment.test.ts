/*
 * Follows a payment from the fine to its result and checks that nothing is paid twice by accident.
 * An order goes out with `doPay`, the scripted phone gives an outcome, and the app then asks the
 * server through `getPayResult`. The tests break this path at different points: a failed query, a
 * user who leaves, a reload, cleared storage, another user. Afterwards the same fine may be
 * ordered again only once a question is answered with yes. Most checks read the recorded calls
 * with `callsOf`, which empties the record, so the order of these readings matters.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { MobilePayRemoteService } from '../../src/shared/MobilePayRemoteService';
import { MobilePayResultResponse } from '../../src/shared/model/pay/MobilePayResultResponse';
import { useApp } from '../support/app';
import { box, fill, leave, logIn, openPlace, pass, place, tap, told } from '../support/steps';

const app = useApp();

/** Opens the newest violation of the user's vehicle for its payment. */
async function openFine(page: Page) {
  await openPlace(page, 'TraffPlace:SetupQueryViolationsView');
  await leave(page, () => tap(page, '办理'));
}

/**
 * Answers in place of the phone's own payment screen. The outcomes used are `success`, `cancel`,
 * `fail` and `none`, where the last leaves the app without a result.
 */
const phoneSays = (page: Page, outcome: string) => page.locator(`[data-phone=pay] [data-answer=${outcome}]`).click();

async function pay(page: Page, outcome: string) {
  // Needs the payment form to be open and goes straight on to the phone. Where the app first asks
  // whether to pay again, a test has to do these steps one by one.
  await leave(page, () => tap(page, '下一步'));
  await phoneSays(page, outcome);
}

const open = '这笔款项可能已经支付，结果还在确认中。\n还要再支付一次吗？';
const unconfirmed =
  '该笔交易状态确认中，请勿重复缴纳。请20分钟后查询结果。如办理成功系统将自动进行处理。如办理失败，支付款当天自动返回银行卡。';
/**
 * Has to be called before the phone answers, because the query may follow at once.
 */
const failQuery = () => app.answer({ method: 'MobilePayRemoteService.getPayResult', status: 500 });
/**
 * Goes one step back in the browser's history from inside the page. It is not the imported step of
 * the same name that the other tests use.
 */
const pressBack = (page: Page) => page.evaluate(() => history.back());

/** From the result screen by way of the list to the same violation. */
async function comeAgain(page: Page) {
  await leave(page, () => tap(page, '返回'));
  await leave(page, () => tap(page, '办理'));
}

/**
 * Finds the row of the result by its label and reads the value beside it.
 */
const line = (page: Page, label: string) =>
  page.locator('.detailCard > div', { hasText: label }).locator('dd').innerText();

/** The first arguments of the calls that the server got since the last question. */
async function callsOf(method: string) {
  const calls = await app.calls(method);
  // Clears the record without naming a method, so a test that needs the calls of two methods must
  // read them together.
  await app.forgetCalls();
  return calls.map(([, request]) => request as Record<string, unknown>);
}

test('a payment ends as the phone says: a cancelled or failed one is simply tried again, a paid one leaves the list', async () => {
  const page = await app.open({ user: '13800000000' });
  await openFine(page);
  const amount = (await page.locator('.payCard h2 b').innerText()).replace('￥', '');
  // Success comes last, because a paid fine leaves the list. After the other two outcomes the same
  // form can be opened again.
  for (const [outcome, text] of [
    ['cancel', '您取消了交易，交易取消成功!'],
    ['fail', '扣款失败'],
    ['success', '交易成功'],
  ]) {
    await openPlace(page, 'TraffPlace:SetupViolationsPayView');
    await pay(page, outcome);
    await page.getByText(text).waitFor();
    // The form writes ￥ before the amount and the result writes 元 after it, so ￥200 has to appear
    // here as 200元.
    expect(await line(page, '交易金额')).toBe(`${amount}元`);
    // Only a successful payment can be shared.
    expect(await page.getByRole('button', { name: '分享' }).count()).toBe(outcome === 'success' ? 1 : 0);
  }
  await leave(page, () => tap(page, '返回'));
  await page.getByText('7笔').waitFor();
});

test('a lost answer stays with its order: the next payment has its own', async () => {
  const page = await app.open({ user: '13800000000' });
  await openFine(page);
  await pay(page, 'none');
  // Kept to tell the order without an answer from the one that follows.
  const lost = await line(page, '支付订单号');

  // The screen opens again: nothing may be paid a second time.
  await openPlace(page, 'SettingPlace:SetupAboutView');
  await openPlace(page, 'PayPlace:SetupPaySucceedView');
  await page.getByText('尚未完成交易').waitFor();
  expect(await line(page, '支付订单号')).toBe(lost);
  expect(await page.locator('[data-phone=pay]').count()).toBe(0);

  // Called only to empty the record. The queries for the lost order are of no interest here.
  await callsOf('getPayResult');
  await failQuery();
  await openPlace(page, 'TraffPlace:SetupViolationsPayView');
  await tap(page, '下一步');
  // The first order is still open, so the app asks before it makes another.
  await leave(page, () => tap(page, '仍要支付'));
  await phoneSays(page, 'success');
  // The failed query is told in a dialog, and 重试 on the result screen then asks again.
  await tap(page, '确定');
  await tap(page, '重试');
  await page.getByText('交易成功').waitFor();
  const paid = await line(page, '支付订单号');
  expect(paid).not.toBe(lost);
  const asked = expect.objectContaining({ orderNo: paid, callbackResult: 'success' });
  // The failed query and its repetition both carry the new order's number. The lost order must not
  // slip in.
  expect(await callsOf('getPayResult')).toEqual([asked, asked]);
});

test.each<[string, (page: Page) => Promise<unknown>]>([
  [
    'the query for the result fails',
    async (page) => {
      // The phone reports success but the server can't confirm it, so the result stays open and
      // the fine counts as possibly paid.
      await failQuery();
      await pay(page, 'success');
      await tap(page, '确定');
      expect(await page.locator('.payResult h2').innerText()).toBe(unconfirmed);
      await comeAgain(page);
    },
  ],
  [
    'the user leaves before the result',
    async (page) => {
      await app.reply(MobilePayRemoteService, 'getPayResult', new MobilePayResultResponse({ orderStatus: -1 }));
      const result = await app.hold(page, 'getPayResult');
      await pay(page, 'success');
      await result.reached();
      // Back on the form before the held answer is released, so the result has to be told there in
      // a dialog instead of on its own screen.
      await comeAgain(page);
      await result.release();
      await told(page).toEqual([`车辆违法\n${unconfirmed}`]);
      await tap(page, '确定');
    },
  ],
  [
    'the phone never answers',
    async (page) => {
      await pay(page, 'none');
      await comeAgain(page);
    },
  ],
  [
    'the page reloads while the phone pays',
    async (page) => {
      // Leaves the phone's screen unanswered. After the reload the app must show the open order
      // without calling the phone again.
      await leave(page, () => tap(page, '下一步'));
      await page.reload();
      await page.getByText('尚未完成交易').waitFor();
      expect(await page.locator('[data-phone=pay]').count()).toBe(0);
      await openFine(page);
    },
  ],
  [
    'the user clears the cache and starts anew',
    async (page) => {
      await pay(page, 'none');
      // Some shells empty the page's storage as well, and some only a moment later.
      await page.evaluate(() =>
        Object.assign(NativeProxy!, { clearCache: () => setTimeout(() => localStorage.clear()) }),
      );
      await page.keyboard.press('ContextMenu');
      await tap(page, '清空缓存');
      await leave(page, () => tap(page, '确定'));
      // Gives the delayed emptying of the storage time to happen before the reload.
      await pass(page, 1000);
      await page.reload();
      // The login is gone with the storage. What is known of the open payment must not be, since
      // the question is still expected after the new login.
      await place(page).toBe('SetupPreLoginView');
      await leave(page, () => tap(page, '登录'));
      await logIn(page);
      await openFine(page);
    },
  ],
])('when %s, the same fine is ordered again only after a yes', async (_, payOnce) => {
  const page = await app.open({ user: '13800000000' });
  await openFine(page);
  await payOnce(page);
  // Kept for comparison. Reading it also empties the record, so the orders below are counted from
  // zero.
  const [first] = await callsOf('doPay');

  // Saying no and going back both have to close the question without an order. Another tap then
  // asks again.
  for (const refuse of [() => tap(page, '暂不支付'), () => pressBack(page)]) {
    await tap(page, '下一步');
    await told(page).toEqual([open]);
    await refuse();
    await told(page).toEqual([]);
  }
  await tap(page, '下一步');
  await told(page).toEqual([open]);
  expect(await callsOf('doPay')).toEqual([]);
  await leave(page, () => tap(page, '仍要支付'));
  // After the yes there is exactly one more order, with the same content as the first.
  expect(await callsOf('doPay')).toEqual([first]);

  // That the second order is cancelled says nothing of the first.
  await phoneSays(page, 'cancel');
  await page.getByText('您取消了交易').waitFor();
  await comeAgain(page);
  await tap(page, '下一步');
  await told(page).toEqual([open]);
});

test('an outcome that comes after the user has left is told as soon as the server can be asked, and no failure before', async () => {
  const page = await app.open({ user: '13800000000' });
  await openFine(page);
  await leave(page, () => tap(page, '下一步'));
  // The user is on the form again while the phone's screen still waits for an answer.
  await comeAgain(page);
  await failQuery();
  const result = await app.hold(page, 'getPayResult');
  await phoneSays(page, 'cancel');
  await result.release();
  // The server was asked with the phone's word, but the prepared failure was the answer. The user
  // is not told of that.
  expect(await callsOf('getPayResult')).toMatchObject([{ callbackResult: 'cancel' }]);
  await told(page).toEqual([]);
  // Within this time the app asks again by itself, and the outcome is told with its amount on the
  // line above.
  await pass(page, 30_000);
  await told(page).toEqual([expect.stringMatching(/元\n您取消了交易，交易取消成功!$/)]);
  await tap(page, '确定');
  // The phone's word is enough: no question.
  await pay(page, 'cancel');
});

// The two calls that lie between the tap and the phone, held back in turn.
test.each(['queryTraffTypeNo', 'doPay'])('another tap while %s is on its way makes no second order', async (method) => {
  const page = await app.open({ user: '13800000000' });
  await openFine(page);
  const late = await app.hold(page, method);
  await tap(page, '下一步');
  await late.reached();
  // Takes away the notice of progress, so that the button can be tapped again while the held call
  // is still open.
  await pressBack(page);
  await tap(page, '下一步');
  await page.locator('.MessageDialog_progress').waitFor();
  await leave(page, () => late.release());
  // One call of each, in this order: the second tap joined the first instead of starting anew.
  expect((await app.calls('queryTraffTypeNo', 'doPay')).map(([name]) => name)).toEqual(['queryTraffTypeNo', 'doPay']);
  expect(await page.locator('[data-phone=pay]').count()).toBe(1);
});

/**
 * Opens a fine of a vehicle found by its plate and code. Two different users can reach the same
 * fine this way.
 */
async function openOtherCarsFine(page: Page) {
  await openPlace(page, 'TraffPlace:SetupQueryViolationsView');
  await leave(page, () => tap(page, '其它车辆'));
  await fill(page, { 车牌号码: '5D209', 车辆识别代码: '230977' });
  await leave(page, () => tap(page, '查询'));
  await leave(page, () => tap(page, '办理'));
}

test("the next user on the phone pays with an own card, and is asked before paying the last one's fine again", async () => {
  const page = await app.open({ user: '13800000000' });
  await openFine(page);
  // Chooses a card other than the one offered, a choice that must not pass on to the next user.
  await leave(page, () => page.getByText('银行卡', { exact: true }).click());
  await leave(page, () => page.getByText('6298 11** **** 0911').click());
  await page.getByText('629811******0911').waitFor();
  await openOtherCarsFine(page);
  // Leaves this fine with an unknown outcome. The end of the test comes back to it as the other
  // user.
  await pay(page, 'none');

  // Changes the user without a reload, so whatever the page keeps in memory is still there.
  await page.evaluate(() => window.app.MySession.setLoginUser(null));
  await openPlace(page, 'UserPlace:SetupLoginView');
  await logIn(page, '13800000003');
  // A word about the first password.
  await tap(page, '确定');
  // The last user's violation is gone, too: the form leads to the own ones.
  await openPlace(page, 'TraffPlace:SetupViolationsPayView');
  await page.getByText('3笔').waitFor();
  await leave(page, () => tap(page, '办理'));
  // No card counts as the driver's own before the licence is known.
  for (const [licenceNo, missing] of [
    ['', '请添加驾驶证'],
    ['807303199401183357', '请添加银行卡'],
  ]) {
    await page.evaluate((no) => Object.assign(window.app.MySession.loginUser!, { licenceNo: no }), licenceNo);
    await tap(page, '下一步');
    await page.getByText(missing).waitFor();
  }

  await leave(page, () => page.getByText('添加银行卡', { exact: true }).click());
  // Differs from the accepted number only in its last digit. By the Luhn rule the digits of the
  // number ending in 0009 add up to 20, a multiple of ten, and those of this one to 11.
  await box(page, '银行卡号').fill('6222 0000 0000 0000');
  await box(page, '身份证号').fill('807303199401183357');
  await tap(page, '保存');
  await told(page).toEqual(['请输入正确的银行卡号!']);
  await box(page, '银行卡号').fill('6222 0000 0000 0009');
  await tap(page, '保存');
  await page.getByText('收藏银行卡成功！').waitFor();
  await leave(page, () => tap(page, '确定'));

  // Empties the record, so that the destructuring below shows a single order and nothing besides
  // it.
  await callsOf('doPay');
  await pay(page, 'success');
  await page.getByText('交易成功').waitFor();
  const [order, ...others] = await callsOf('doPay');
  expect(others).toEqual([]);
  // Card, licence and plate all belong to the new user, and the card number has lost its blanks.
  expect(order.extParams).toMatchObject({ Cardno: '6222000000000009', Jszh: '807303199401183357', Hphm: '奥A90817' });

  // What the last user may have paid is still the same fine.
  await openOtherCarsFine(page);
  await tap(page, '下一步');
  await told(page).toEqual([open]);
});
