/*
 * Checks which bank card an order names, across five forms that lead to a payment. `forms` pairs
 * the label of each last button with the steps that open the form, so one test can run through
 * them all. The user's `bankCards` are changed in the page first: null for a list not loaded yet,
 * an empty array for a user without cards. Then the form is sent, and `cardsOfOrders` reads the
 * card number from the recorded `doPay` calls. The last test covers adding and deleting cards.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { QueryViolationResponse } from '../../src/shared/model/QueryViolationResponse';
import { TraffRecord } from '../../src/shared/model/TraffRecords';
import { TraffRemoteService } from '../../src/shared/TraffRemoteService';
import { useApp } from '../support/app';
import { eventually, fill, go, leave, openPlace, place, pressBack, tap, told } from '../support/steps';

const app = useApp();
const driver = '13800000000';
const [firstCard, secondCard] = ['6299004100073158244', '6298110284000911'];

/**
 * Gives one number for each order since the record was last emptied. An empty array means that
 * nothing was ordered, while an empty string in it is an order without a card.
 */
const cardsOfOrders = async () =>
  (await app.calls('doPay')).map(([, order]) => (order as { extParams: { Cardno: string } }).extParams.Cardno);

/** The forms that pay, each before its last tap. */
const forms: Record<string, [button: string, open: (page: Page) => Promise<unknown>]> = {
  'a top-up': [
    '下一步',
    async (page) => {
      await openPlace(page, 'EtcPlace:SetupQueryContributeView');
      await go(page, '按次缴纳(预存)');
      await fill(page, { 预存金额: '300' });
    },
  ],
  'a deposit': [
    '支付',
    async (page) => {
      await openPlace(page, 'PreOrderPlace:SetupPreOrderQueryView');
      await fill(page, { 姓名: '陆知远', 车牌号码: '6K88B' });
      await go(page, '下一步');
    },
  ],
  'a fine': [
    '下一步',
    async (page) => {
      await openPlace(page, 'TraffPlace:SetupQueryViolationsView');
      // Stops on the payment form, one tap before the order, as the other entries do.
      await leave(page, () => tap(page, '办理'));
    },
  ],
  'a decision that was looked up': ['下一步', (page) => openDecision(page)],
  'a decision from the list': [
    '下一步',
    async (page) => {
      // Reaches its decision through the licence's list of records, unlike the entry before it,
      // which looks it up by number.
      await openPlace(page, 'TraffPlace:SetupJszView');
      await go(page, '交通违法查询');
      await page.locator('.traffRecordView').first().click();
      await go(page, '办理');
    },
  ],
};

/**
 * Takes the number of the decision and the last four characters of the licence. A test that
 * prepares its own answer for the search can call this directly, too.
 */
async function openDecision(page: Page) {
  await openPlace(page, 'TraffPlace:SetupQueryPunishBookView');
  await fill(page, { 决定书编号: '8073201041328663', 驾驶证后4位: '2318' });
  await go(page, '查询办理');
}

test.each(Object.keys(forms))('%s waits at the tap for cards that are still on their way', async (name) => {
  const [button, open] = forms[name];
  const page = await app.open({ user: driver, place: 'HomePlace:SetupHomeView' });
  // Makes the list unknown while the user stays logged in, so that the form has to ask for the
  // cards.
  const forgetCards = () => page.evaluate(() => Object.assign(window.app.MySession.loginUser!, { bankCards: null }));
  await forgetCards();
  // The form's own question fails, and then that of the tap.
  const failing = { method: 'UserRemoteService.getUserCardInfo', status: 500 };
  // Two failures, one for each question. With only one, the tap would get its cards and go on to
  // the payment.
  await app.answer({ ...failing, times: 2 });
  await open(page);
  await tap(page, button);
  await told(page).toEqual([expect.stringContaining('网络')]);
  await tap(page, '确定');
  // Without a known card no order may go out.
  expect(await app.calls('doPay')).toEqual([]);

  const late = await app.hold(page, 'getUserCardInfo');
  await tap(page, button);
  // Makes sure that the tap's question is really on its way before its answer is let through. The
  // tap itself must then carry on to the payment, without a second one.
  await late.reached();
  await leave(page, () => late.release());
  // The licence's form offers the newest card.
  expect(await cardsOfOrders()).toEqual([name === 'a decision from the list' ? secondCard : firstCard]);
});

test('a payment that was taken back doesn’t open with the card that the form itself has asked for', async () => {
  const page = await app.open({ user: driver });
  await page.evaluate(() => Object.assign(window.app.MySession.loginUser!, { bankCards: null }));
  // The newer one takes the first call.
  const [ofTap, ofForm] = [await app.hold(page, 'getUserCardInfo'), await app.hold(page, 'getUserCardInfo')];
  const [button, open] = forms['a decision from the list'];
  await open(page);
  await ofForm.reached();
  // Both questions are open now: the form asked on opening, and the tap asks on its own.
  await tap(page, button);
  await ofTap.reached();
  // Takes the tap back while neither answer is there.
  await pressBack(page);
  // The form's answer comes first and brings the cards, then that of the tap. Neither may still
  // start the payment that the user has left.
  await ofForm.release();
  await ofTap.release();
  expect(await app.calls('doPay')).toEqual([]);
});

test('what costs nothing needs no card, but the order names the one that would pay', async () => {
  const page = await app.open({ user: driver });
  // The first round has cards, the second has none, and the expected number is the value of the
  // round itself.
  for (const card of [firstCard, '']) {
    await openPlace(page, 'TraffPlace:SetupQueryViolationsView');
    // An empty array is a finished answer, unlike null: the user has no card, and there is nothing
    // to wait for.
    if (!card) await page.evaluate(() => Object.assign(window.app.MySession.loginUser!, { bankCards: [] }));
    await page.locator('.ViolationsDetailPanel_title', { hasText: '罚￥0' }).first().click();
    await leave(page, () => page.getByRole('button', { name: '办理' }).last().click());
    expect(await page.getByText('银行卡').count()).toBe(0);
    // Otherwise the second round would also find the order of the first.
    await app.forgetCalls();
    await go(page, '下一步');
    await page.getByText('解档成功').waitFor();
    expect(await cardsOfOrders()).toEqual([card]);
  }
});

test('the chosen card pays, also when the server writes its number in groups', async () => {
  const page = await app.open({ user: driver });
  for (const name of ['a top-up', 'a fine', 'a decision that was looked up']) {
    const [button, open] = forms[name];
    await page.evaluate(() => {
      // Puts a blank after every four characters, so 6298110284000911 becomes `6298 1102 8400 0911
      // ` with one at the end as well.
      for (const card of window.app.MySession.loginUser!.bankCards!) card.cardNo = card.cardNo!.replace(/.{4}/g, '$& ');
    });
    await app.forgetCalls();
    await open(page);
    await go(page, /^银行卡/);
    await go(page, /Orvel农村合作银行/);
    await go(page, button);
    // The order must carry the plain digits again. The name is given along, so that a failure says
    // which form it was.
    expect(await cardsOfOrders(), name).toEqual([secondCard]);
  }
});

test('whoever pays a decision may choose among all cards, whatever kind the record is of', async () => {
  const page = await app.open({ user: driver });
  await page.evaluate(() => {
    // Gives every card a holder who isn't this user. A choice limited to the driver's own cards
    // would then be empty.
    for (const card of window.app.MySession.loginUser!.bankCards!) card.sfzmhm = 'somebody';
  });
  const decision = new TraffRecord({ wflx: '2', jdsbh: '8073201041328663', fkje: '20000', znj: '0' });
  // The prepared answer has to be in place before the form searches for the decision.
  await app.reply(TraffRemoteService, 'queryPunishBook', new QueryViolationResponse({ traffRecords: [decision] }));
  await openDecision(page);
  await go(page, /^银行卡/);
  expect(await page.locator('.cardTitleView').count()).toBe(2);
});

test('a card is deleted by its number, and one that is added joins those that are not loaded yet', async () => {
  const page = await app.open({ user: driver, place: 'UserPlace:SetupAddCardView' });
  await page.evaluate(() => Object.assign(window.app.MySession.loginUser!, { bankCards: null }));
  await fill(page, { 银行卡号: '6222 0000 0000 0009', 身份证号: '807301198906142318' });
  await tap(page, '保存');
  await go(page, '确定');
  // Forgotten again after saving, so the new card can be seen below only if the list is fetched
  // and contains it.
  await page.evaluate(() => Object.assign(window.app.MySession.loginUser!, { bankCards: null }));
  await app.answer({ method: 'UserRemoteService.getUserCardInfo', status: 500 });
  await openPlace(page, 'UserPlace:SetupCardListView');
  // As long as the list is unknown there is nothing to edit, and the screen offers another try
  // instead.
  expect(await page.getByRole('button', { name: '编辑' }).count()).toBe(0);
  await tap(page, '重试');
  const cards = page.locator('.cardTitleView');
  // The two cards the user had and the one just added.
  await eventually(page, () => cards.count()).toBe(3);
  await tap(page, '编辑');
  await cards.last().click();
  // The card is gone, also when the answer gets lost.
  const lost = await app.hold(page, 'userdelcardinfolist');
  await tap(page, '删除(1)');
  await lost.lose();
  await eventually(page, () => cards.count()).toBe(2);
  // Exactly one deletion, with a list of one number as its argument: losing the answer doesn't
  // lead to a second call.
  expect(await app.calls('userdelcardinfolist')).toEqual([['userdelcardinfolist', [expect.any(Number)]]]);
  await place(page).toBe('SetupCardListView');

  // A form that is open when a deletion ends names the card that pays from then on.
  await tap(page, '确定');
  await tap(page, '编辑');
  await cards.first().click();
  const late = await app.hold(page, 'userdelcardinfolist');
  await tap(page, '删除(1)');
  // Leaves while the deletion is still under way, so that the top-up form opens with the old first
  // card.
  await pressBack(page);
  await forms['a top-up']![1](page);
  await page.getByText('Vessa商业银行').waitFor();
  // The end of the deletion must reach the open form, which changes from the first card to the
  // next one without being opened again.
  await late.release();
  await page.getByText('Orvel农村合作银行').waitFor();
});
