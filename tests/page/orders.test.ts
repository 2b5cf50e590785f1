/*
 * Plays through payments that are interrupted by leaving, reloading, a silent phone or full
 * storage, and checks that the user learns the result once and is asked before paying twice.
 * `phoneSays` plays the phone's word on the payment, `app.hold` keeps a server call waiting until
 * `release`, and `app.reply` sets the server's answer. `told` compares the messages now open,
 * while `amounts` lists the orders that were placed, so a warning that came too late shows up as
 * one order too many. Holds and replies have to be set up before the step that triggers the call.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import type { ShellCalls } from '../../src/client/core/MyNativeProxy';
import { MobilePayRemoteService } from '../../src/shared/MobilePayRemoteService';
import { MobilePayResultResponse } from '../../src/shared/model/pay/MobilePayResultResponse';
import { useApp } from '../support/app';
import { eventually, fill, go, leave, logIn, openPlace, place, pressBack, tap, told } from '../support/steps';

const app = useApp();
const topUpPaid = 'ETC 256.03元\n交易成功';
const mayBePaid = '这笔款项可能已经支付，结果还在确认中。\n还要再支付一次吗？';

/** Also after a reload, when the sample phone has forgotten its question. */
const phoneSays = (page: Page, outcome: string) =>
  page.evaluate((word) => (globalThis as unknown as ShellCalls).firePayCallbackEvent(word), outcome);

async function openForm(page: Page, amount: string) {
  await openPlace(page, 'EtcPlace:SetupQueryContributeView');
  await go(page, '按次缴纳(预存)');
  await fill(page, { 预存金额: amount });
}

async function reload(page: Page) {
  await page.reload();
  // Right after the load `window.app` may not exist yet, and the screen may stand before the user
  // is logged in. Both are awaited, as the next steps need them.
  await page.waitForFunction(() => window.app?.MySession.loginUser && document.querySelector('.screen'));
}

/** Leaves no room for a single letter more. Items called `DeviceInfo` give way to others. */
const fillStorage = (page: Page, name: string) =>
  page.evaluate((start) => {
    // A piece that does not fit throws and changes nothing, then one half as long is tried, down
    // to a single letter. Lengths that are no longer whole, such as 7812.5 after 15625, are cut
    // off by `repeat`.
    for (let length = 4_000_000; length >= 1; length /= 2) {
      try {
        localStorage.setItem(`${start}.${length}`, 'x'.repeat(length));
      } catch {}
    }
  }, name);

/**
 * Orders count in fen: a form filled with 256.03 appears here as 25603.
 */
const amounts = async () => (await app.calls('doPay')).map(([, order]) => (order as { cashAmount: number }).cashAmount);

/** `pay` goes from the tap on the form's key to wherever the user is in the end; `read` is what a notice says there. */
type Story = [name: string, pay: (page: Page) => Promise<unknown>, read: string | null, question?: string];

// A `read` of null means that no notice may be open at the end. With a `question` the second
// top-up is declined, without one it must go through unasked.
test.each<Story>([
  [
    'leaves before the order is placed',
    async (page) => {
      // The order has reached the server, but its answer is held back. The first press ends the
      // waiting, the second leaves the form, and the late answer must then neither open anything
      // nor make the next top-up ask.
      const order = await app.hold(page, 'doPay');
      await tap(page, '下一步');
      await order.reached();
      await pressBack(page);
      await leave(page, () => pressBack(page));
      await order.release();
    },
    null,
  ],
  [
    'leaves while the server is asked for the result',
    async (page) => {
      const result = await app.hold(page, 'getPayResult');
      await go(page, '下一步');
      await phoneSays(page, 'success');
      await page.getByText('支付结果查询中...').waitFor();
      // The user leaves only once the request is under way, so the result arrives on another
      // screen and has to come as a notice.
      await result.reached();
      await go(page, '返回');
      await result.release();
    },
    topUpPaid,
  ],
  [
    'sees the balance follow, and another screen open before the notice is read',
    async (page) => {
      await go(page, '下一步');
      await go(page, '返回');
      const balance = () => page.locator('.detailCard dd').nth(2).innerText();
      // Worked out before the phone speaks, since the balance changes afterwards. `slice(1)` drops
      // the currency sign.
      const sum = `￥${(Number((await balance()).slice(1)) + 256.03).toFixed(2)}`;
      await phoneSays(page, 'success');
      await eventually(page, balance).toBe(sum);
      await openPlace(page, 'SettingPlace:SetupAboutView');
    },
    topUpPaid,
  ],
  [
    'comes back to the result screen before the phone has paid',
    async (page) => {
      await go(page, '下一步');
      await openPlace(page, 'SettingPlace:SetupAboutView');
      // Success is shown on the result screen itself, so no notice may follow.
      await openPlace(page, 'EtcPlace:SetupEtcPaySuccessdView');
      await phoneSays(page, 'success');
      await page.getByText('业务办理成功！').waitFor();
    },
    null,
  ],
  [
    'loses the page while the phone pays',
    async (page) => {
      await go(page, '下一步');
      await reload(page);
      await phoneSays(page, 'success');
      await page.getByText('业务办理成功！').waitFor();
      // The next page has to ask for the result again: that is no news.
      const result = await app.hold(page, 'getPayResult');
      await reload(page);
      await result.reached();
      await go(page, '返回');
      await result.release();
    },
    null,
  ],
  [
    'leaves, and loses the page before the phone has said anything',
    async (page) => {
      await go(page, '下一步');
      await go(page, '返回');
      await reload(page);
      await phoneSays(page, 'success');
    },
    topUpPaid,
  ],
  [
    'leaves, and loses the page and the word of the phone',
    async (page) => {
      await go(page, '下一步');
      await go(page, '返回');
      // The phone never says anything here. The server's answer is set before the reload, so the
      // next page can learn the result only by asking.
      const paid = new MobilePayResultResponse({ orderStatus: 0, amount: 25603 });
      await app.reply(MobilePayRemoteService, 'getPayResult', paid);
      await reload(page);
    },
    topUpPaid,
  ],
  [
    'loses the word of the phone in a reload, and comes back to the app',
    async (page) => {
      await go(page, '下一步');
      await reload(page);
      await page.getByText('尚未完成交易').waitFor();
      const paid = new MobilePayResultResponse({ orderStatus: 0, amount: 25603 });
      await app.reply(MobilePayRemoteService, 'getPayResult', paid);
      // Stands for the return to the app, upon which the open payment must be asked about again.
      await page.evaluate(() => dispatchEvent(new Event('visibilitychange')));
      await page.getByText('业务办理成功！').waitFor();
    },
    null,
  ],
  [
    'has a phone that takes no order',
    async (page) => {
      await page.evaluate(() => void delete NativeProxy!.doUpPay);
      await go(page, '下一步');
      await page.getByText('您未进行银联支付!').waitFor();
      // Then the page goes, and the next one finds the phone again: what has been told holds.
      await reload(page);
      await page.getByText('您未进行银联支付!').waitFor();
    },
    null,
  ],
  [
    'has a full phone, and loses the page',
    async (page) => {
      // Items of this name may be given up, so the order can still be noted. The note outlives the
      // reload, and as no result ever comes, the next top-up brings up the question.
      await fillStorage(page, 'DeviceInfo');
      await go(page, '下一步');
      await reload(page);
    },
    null,
    mayBePaid,
  ],
  [
    'has a phone without any room for the order, and makes some',
    async (page) => {
      await page.evaluate(() => localStorage.clear());
      // These items do not give way, so the order cannot be noted and the phone must not be asked
      // to pay. The server has the order by then, which is why it still counts in `amounts`.
      await fillStorage(page, 'Chat');
      await go(page, '下一步');
      await page.getByText('手机存储空间已满，未发起支付。').waitFor();
      expect(await page.locator('[data-phone=pay]').count()).toBe(0);
      await tap(page, '清空缓存');
      await go(page, '确定');
      await tap(page, '确定');
      // Clearing the cache has also ended the login.
      await go(page, '登录');
      await logIn(page);
    },
    null,
  ],
  [
    'reads that it was cancelled, and has a phone that says in the next page that it was paid',
    async (page) => {
      await go(page, '下一步');
      // The cancellation has been read, yet a later success contradicts it and must still be told,
      // or the user would pay again without knowing.
      await phoneSays(page, 'cancel');
      await page.getByText('您取消了交易，交易取消成功!').waitFor();
      await go(page, '返回');
      await reload(page);
      const paid = new MobilePayResultResponse({ orderStatus: 0, amount: 25603 });
      await app.reply(MobilePayRemoteService, 'getPayResult', paid);
      await phoneSays(page, 'success');
    },
    topUpPaid,
  ],
])('who %s is told how a top-up ended, and asked before the next only if it may be paid', async (...story) => {
  const [, pay, read, question] = story;
  const page = await app.open({ user: '13800000000' });
  await openForm(page, '256.03');
  await pay(page);
  if (read) {
    await told(page).toEqual([read]);
    await tap(page, '确定');
  }
  // Also holds after a notice was confirmed: a result must not be told twice.
  await told(page).toEqual([]);

  await openForm(page, '200');
  if (question) {
    await tap(page, '下一步');
    await told(page).toEqual([question]);
    await tap(page, '暂不支付');
  } else {
    await go(page, '下一步');
  }
  // A declined question leaves the first order alone; otherwise the second adds 20000 fen for the
  // 200 yuan.
  expect(await amounts()).toEqual(question ? [25603] : [25603, 20000]);
});

test('a fine whose payment ends while the question about it stands is known as paid there', async () => {
  const page = await app.open({ user: '13800000000', place: 'TraffPlace:SetupQueryViolationsView' });
  await go(page, '办理');
  await go(page, '下一步');
  await go(page, '返回');
  await go(page, '办理');
  await tap(page, '下一步');
  await told(page).toEqual([mayBePaid]);
  await phoneSays(page, 'success');
  // The notice opens on top of the question, which stays. Its yes was about a payment that might
  // be made, so it may not place an order now: the app asks once more with the new wording, and
  // one order remains.
  await told(page).toEqual([mayBePaid, expect.stringMatching(/^车辆违法 \d+\.00元\n交易成功$/)]);
  await tap(page, '确定');
  await tap(page, '仍要支付');
  await told(page).toEqual(['这笔款项已经支付。\n还要再支付一次吗？']);
  expect(await amounts()).toHaveLength(1);
});

test('a yes to paying again can be taken back, and is none to a payment that has ended since', async () => {
  const page = await app.open({ user: '13800000000' });
  await openForm(page, '200');
  await go(page, '下一步');
  await openForm(page, '200');
  await tap(page, '下一步');
  // Holds the order that the yes sets off, so that the back key can take it back in time. The next
  // tap must ask again, and the late answer must leave the user on the form.
  const takenBack = await app.hold(page, 'doPay');
  await tap(page, '仍要支付');
  await takenBack.reached();
  await pressBack(page);
  await tap(page, '下一步');
  await told(page).toEqual([mayBePaid]);
  await tap(page, '暂不支付');
  await takenBack.release();
  await place(page).toBe('SetupEtcPayView');
  // What the end of the earlier one brings up on the form is nothing that the user has taken back.
  const goesOn = await app.hold(page, 'doPay');
  await tap(page, '下一步');
  await tap(page, '仍要支付');
  await goesOn.reached();
  await phoneSays(page, 'success');
  await told(page).toEqual(['ETC 200.00元\n交易成功']);
  await tap(page, '确定');
  await leave(page, () => goesOn.release());

  // A fine can be paid only once, unlike a top-up. When the earlier payment ends while the new
  // order is held, the yes no longer holds, and the user is asked again instead of being led on.
  await openPlace(page, 'TraffPlace:SetupQueryViolationsView');
  await go(page, '办理');
  await go(page, '下一步');
  await go(page, '返回');
  await go(page, '办理');
  await tap(page, '下一步');
  const late = await app.hold(page, 'doPay');
  await tap(page, '仍要支付');
  await late.reached();
  await phoneSays(page, 'success');
  await page.getByText('交易成功').waitFor();
  await tap(page, '确定');
  await late.release();
  await told(page).toEqual(['这笔款项已经支付。\n还要再支付一次吗？']);
});

test('a yearly ticket whose payment is still open on New Year is asked about before the next', async () => {
  const page = await app.open({ user: '13800000000' });
  const year = new Date().getFullYear();
  const openTicket = async (time: string) => {
    // Sets the clock of the page only. The fixed offset keeps the change of year independent of
    // the time zone of the machine.
    await page.clock.setSystemTime(`${time}+08:00`);
    await openPlace(page, 'EtcPlace:SetupQueryContributeView');
    await go(page, '购买年优惠票');
  };
  await openTicket(`${year}-12-31T23:50:00`);
  await go(page, '下一步');
  // Twenty minutes later, but in the next year: the open payment must still be recognised as one
  // for such a ticket.
  await openTicket(`${year + 1}-01-01T00:10:00`);
  await tap(page, '下一步');
  await told(page).toEqual([mayBePaid]);
  expect(await amounts()).toHaveLength(1);
});

test('a yearly ticket whose new price stays unknown leads back to the balance', async () => {
  const page = await app.open({ user: '13800000000' });
  await openForm(page, '256.03');
  await go(page, '下一步');
  await go(page, '返回');
  await go(page, '购买年优惠票');
  // Set before the phone speaks, because the paid top-up makes the form ask for its price anew.
  // Without an answer there is no price to show, so the form must be left.
  await app.answer({ method: 'EtcRemoteService.queryVsEtcInfo', status: 500 });
  await phoneSays(page, 'success');
  await place(page).toBe('SetupQueryContributeView');
});

test('a yearly ticket costs what is owed after a top-up that ends while its form is open, whatever was tapped there', async () => {
  const page = await app.open({ user: '13800000000' });
  await openForm(page, '256.03');
  await go(page, '下一步');
  await go(page, '返回');
  await go(page, '购买年优惠票');
  // Turns the shown amount into fen. Rounding is needed because a product such as 256.03 * 100
  // need not be a whole number.
  const fenDue = async () => Math.round(Number((await page.locator('summary output').innerText()).slice(1)) * 100);
  const before = await fenDue();
  // The order at the old price is held while the top-up ends. The price then falls by 25603 fen,
  // and the late answer must not carry the old order on to payment: the user has to tap again.
  const old = await app.hold(page, 'doPay');
  await tap(page, '下一步');
  await old.reached();
  await phoneSays(page, 'success');
  await told(page).toEqual([topUpPaid]);
  await tap(page, '确定');
  await eventually(page, fenDue).toBe(before - 25603);
  await old.release();
  await go(page, '下一步');
  // The top-up, the ticket at the old price, which had already reached the server, and the ticket
  // at the new one.
  const ordered = [25603, before, before - 25603];
  expect(await amounts()).toEqual(ordered);

  await openForm(page, '200');
  await go(page, '下一步');
  await go(page, '返回');
  await go(page, '购买年优惠票');
  await tap(page, '下一步');
  await told(page).toEqual([mayBePaid]);
  await phoneSays(page, 'success');
  // The question was about a price that no longer applies, so it has gone and only the notice is
  // left. Just the top-up of 20000 is added, no further ticket.
  await told(page).toEqual(['ETC 200.00元\n交易成功']);
  expect(await amounts()).toEqual([...ordered, 20000]);
});
