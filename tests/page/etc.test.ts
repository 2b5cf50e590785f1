/*
 * Plays drivers who look up their road toll account, pay through the phone's payment panel and
 * read their notices. The service's answers are set before the screen that asks for them is opened
 * or refreshed, and the orders sent to doPay are compared with the amounts on the screen. The
 * screen shows yuan, while orders and summaries count in hundredths. Small helpers carry one
 * payment or one message box from start to end, and they rely on being called on the right screen.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { EtcRemoteService } from '../../src/shared/EtcRemoteService';
import { AdviseComment } from '../../src/shared/model/AdviseComment';
import { EtcQueryBillResp } from '../../src/shared/model/EtcQueryBillResp';
import { EtcSummary } from '../../src/shared/model/EtcSummary';
import { UPushMessage } from '../../src/shared/model/UPushMessage';
import { UserRemoteService } from '../../src/shared/UserRemoteService';
import { useApp } from '../support/app';
import { box, comeToRest, eventually, fill, go, leave, openPlace, place, pull, tap, told } from '../support/steps';

const app = useApp();
const driver = '13800000000';
const balance = 'EtcPlace:SetupQueryContributeView';

/**
 * Compares the whole list, so a surplus entry or another order fails as well.
 */
const texts = (page: Page, selector: string) => eventually(page, () => page.locator(selector).allInnerTexts());
/**
 * A recorded call starts with the name of its method. The order is the entry after it.
 */
const orders = async () => (await app.calls('doPay')).map(([, order]) => order as Record<string, unknown>);

/** From the form through the phone's payment back to the balance. */
async function pay(page: Page) {
  await go(page, '下一步');
  await page.locator('[data-phone=pay] [data-answer=success]').click();
  await page.getByText('业务办理成功！').waitFor();
  await go(page, '返回');
}

async function isTold(page: Page, text: string) {
  // The list must hold just this message, so a second one at the same time fails too. The tap
  // afterwards clears the way for the next step.
  await told(page).toEqual([text]);
  await tap(page, '确定');
}

test('from home: a top-up with another card, then the yearly ticket, and the balance follows', async () => {
  const page = await app.open({ user: driver });
  // The rows change places when the badges come, and the news follow them.
  await page.locator('.selectWidgetList_barNumber').first().waitFor();
  await comeToRest(page);
  await go(page, /ETC查询缴纳/);
  await place(page).toBe('SetupEtcServiceView');
  await go(page, '查询缴纳');
  await texts(page, '.detailCard dd').toEqual(['￥32.00', '￥1.60', '￥86.00', '二类车', '￥8/次', '￥2100.00']);
  await go(page, '按次缴纳(预存)');
  // Just below the lowest amount of 200. The refused amount is also expected to be gone from the
  // field.
  await fill(page, { 预存金额: '199.99' });
  await tap(page, '下一步');
  await isTold(page, '单次充值金额不能小于200');
  expect(await box(page, '预存金额').inputValue()).toBe('');
  await fill(page, { 预存金额: '256.03' });
  await go(page, /^银行卡/);
  await go(page, /Orvel农村合作银行/);
  await pay(page);
  // The balance of 86.00 plus 256.03.
  await page.getByText('￥342.03').waitFor();

  await go(page, '购买年优惠票');
  await pay(page);
  await texts(page, '.queryContribute_bar :disabled').toEqual(['购买年优惠票']);
  // Both orders share everything but the amount and Jflx. The card picked for the top-up is
  // expected in the second order too, although it is not picked again there.
  const order = (cashAmount: number, Jflx: string) => ({
    cashAmount,
    productCode: 'ETC_ORVS_P_PAYMENT',
    bizName: 'ETC',
    bizType: 'M',
    bizTypeNo: '00',
    payType: '10',
    extParams: {
      UserNo: '0731000412',
      Obu: '4307310004125518',
      Hphm: '奥A12345',
      Hpzl: '02',
      Czxm: '陆知远',
      Jkzl: '1',
      Jflx,
      Zffs: '6',
      Cx: '2',
      Clsbdh: '076312',
      Cardno: '6298110284000911',
      ClientVersion: expect.stringMatching(/^[\d.]+~\d+$/),
    },
  });
  // The ticket costs 2100.00. From the balance of 342.03 the two amounts 32.00 and 1.60 are taken
  // first, which leaves 308.43, so 1791.57 remain to be paid.
  expect(await orders()).toMatchObject([order(25603, '0'), order(179157, '2')]);
  await go(page, '返回');
  await place(page).toBe('SetupEtcServiceView');
});

test('a taxi pays its oldest bill, then all the rest, and then nothing', async () => {
  const page = await app.open({ user: '13800000003' });
  // This driver is advised to change the password.
  await tap(page, '确定');
  await openPlace(page, balance);
  await texts(page, '.etcPayPanel b').toEqual(['￥572.50', '￥536.00', '￥500.00']);
  // The click demands a single match, so it also proves that just one of the three bills can be
  // paid on its own.
  await leave(page, () => page.locator('.etcPayPanel button:enabled').click());
  await tap(page, '下一步');
  await isTold(page, '请添加银行卡');
  await go(page, /添加银行卡/);
  // The spaces are part of the test: the order below must carry the number without them.
  await fill(page, { 银行卡号: '6222 0000 0000 0009', 身份证号: '807303199401183357' });
  await tap(page, '保存');
  await go(page, '确定');
  await pay(page);
  // The two bills left over: 536.00 + 500.00.
  await page.getByText('合计：￥1036.00').waitFor();

  await go(page, '一次性缴纳');
  await pay(page);
  await page.getByText('该车辆未有代缴记录').waitFor();
  await tap(page, '一次性缴纳');
  await isTold(page, '该车辆未有代缴记录');
  // The form has forgotten the bills, however it is reached.
  await openPlace(page, 'EtcPlace:SetupEtcPayView');
  // Without a bill the form has nothing to pay, so opening it leads on to the balance.
  await place(page).toBe('SetupQueryContributeView');
  expect(await orders()).toMatchObject([
    { cashAmount: 57250, extParams: { Jflx: '3', Cx: '7', Cardno: '6222000000000009' } },
    { cashAmount: 103600, extParams: { Jflx: '3' } },
  ]);
});

test('a failed query is tried again, and a ticket that the balance covers is not ordered', async () => {
  // Has to be set before the app is opened, as the balance is queried as soon as its screen comes
  // up.
  await app.answer({ method: 'EtcRemoteService.queryVsEtcInfo', status: 500 });
  const page = await app.open({ user: driver, place: balance });
  await isTold(page, '查询失败，请重试。');
  // The price of 100 is below the balance of 150, so nothing is left to pay, and no order may go
  // out.
  const summary = new EtcSummary({ cardType: '2', amountA: 100, amountC: 150, yearlyTicketAllowed: true });
  await app.reply(EtcRemoteService, 'queryVsEtcInfo', new EtcQueryBillResp({ summary }));
  await tap(page, '重试');
  await go(page, '购买年优惠票');
  await tap(page, '下一步');
  await isTold(page, '没有需要缴纳的金额');
  expect(await orders()).toEqual([]);
});

test('a payment that ends late gives the yearly ticket its new price, or takes back the form for one', async () => {
  const page = await app.open({ user: driver, place: 'EtcPlace:SetupEtcStanderView' });
  // The price stays at 210000 and only the balance changes: 0 leaves 2100.00 to pay, 30000 leaves
  // 1800.00.
  const answer = (amountC: number, yearlyTicketAllowed = true) => {
    const summary = new EtcSummary({
      userNo: '0731000412',
      cardType: '2',
      amountA: 210000,
      amountC,
      yearlyTicketAllowed,
    });
    return app.reply(EtcRemoteService, 'queryVsEtcInfo', new EtcQueryBillResp({ summary }));
  };
  const beginTicketDuringTopUp = async () => {
    await openPlace(page, balance);
    await go(page, '按次缴纳(预存)');
    await fill(page, { 预存金额: '300' });
    // The payment panel is left unanswered from here on, so the top-up is still open while the
    // ticket form is filled in.
    await go(page, '下一步');
    await answer(0);
    await openPlace(page, balance);
    await go(page, '购买年优惠票');
    await texts(page, '.etcPay_amount output').toEqual(['￥2100.00']);
  };
  const endTopUp = async () => {
    await page.locator('[data-phone=pay] [data-answer=success]').click();
    await isTold(page, 'ETC 300.00元\n交易成功');
  };
  await beginTicketDuringTopUp();
  await go(page, /^银行卡/);
  // The payment ends while the list of cards covers the form, so the form has to work out its
  // price again when the user returns to it.
  await endTopUp();
  await answer(30000);
  await go(page, /Orvel农村合作银行/);
  await texts(page, '.etcPay_amount output').toEqual(['￥1800.00']);

  await beginTicketDuringTopUp();
  // Set before the payment ends, as this time the form itself is in view. With the ticket no
  // longer allowed, the form has to give way to the balance.
  await answer(0, false);
  await endTopUp();
  await place(page).toBe('SetupQueryContributeView');
});

test('the balance is not left blank when the login has ended', async () => {
  const page = await app.open({ user: driver, place: 'EtcPlace:SetupEtcStanderView' });
  await app.answer({ method: 'EtcRemoteService.queryVsEtcInfo', code: 'M-11', message: '登陆超时' });
  await openPlace(page, balance);
  // Looks inside the main part of the page: besides any message about the login, the screen itself
  // has to say that the query failed.
  await page.locator('main').getByText('查询失败').waitFor();
});

test('any vehicle is asked for with its whole plate and a captcha', async () => {
  const page = await app.open({ place: 'EtcPlace:SetupEtcAddVehView' });
  await tap(page, '进行查询');
  await isTold(page, '请输入正确的车牌号码');
  // The plate is brought into its proper form: capitals, with o read as 0 and i as 1, so a9o8i7
  // becomes 奥A90817. The captcha is wrong on purpose, and its turn comes after plate and date.
  await fill(page, { '车牌号码-奥': 'a9o8i7', 验证码: '0000' });
  await tap(page, '进行查询');
  await isTold(page, '请选择车辆注册日期');
  await tap(page, '完成');
  await tap(page, '进行查询');
  await isTold(page, '验证码输入错误，请重新输入![M-02]');
  await fill(page, { 验证码: '1357' });
  await go(page, '进行查询');
  await page.getByText('账户余额').waitFor();
  // The first call failed on the captcha. The second one has the method's name at index 0, so the
  // slice takes the four entries after the first argument.
  const [, last] = await app.calls('queryEtcInfo');
  expect(last.slice(1, 5)).toEqual(['奥A90817', '02', expect.stringMatching(/^\d{4}-\d\d-\d\d$/), '1357']);
});

test('notices are kept once and without scripts, come back ten at a time, and an advice gets its reply', async () => {
  const messages = 'EtcPlace:SetupEtcVecListView';
  const notices = Array.from({ length: 12 }, (_, at) => {
    // If the handler were kept, the broken picture would run it and throw.
    const contentTemplate = `<b>第${at}条</b><img src="data:," onerror="throw 1">`;
    return new UPushMessage({ pushId: at, contentTemplate, pushTime: `2015-03-08 10:${10 + at}:00` });
  });
  const page = await app.open({ user: driver, place: 'EtcPlace:SetupEtcStanderView' });
  const cards = page.locator('.messageCard_summary b');
  const push = (pushed: UPushMessage[]) => app.reply(UserRemoteService, 'getNewPushMessages', pushed);
  // The thirteenth message is of another type: it gets no card, and its id 99 must not be among
  // those marked as read.
  await push([...notices, new UPushMessage({ pushId: 99, pushTypeId: 'ETC_YJHF', contentTemplate: '<b>回复</b>' })]);
  await openPlace(page, messages);
  await eventually(page, () => cards.count()).toBe(12);
  await eventually(page, () => app.calls('updateMessageReadStatus')).toEqual([
    ['updateMessageReadStatus', notices.map(({ pushId }) => `${pushId}`), 1],
  ]);
  await tap(page, '输入文字');
  await fill(page, { 咨询内容: '怎么开发票？' });
  await tap(page, '发送');
  await texts(page, '.chatBox .content').toEqual(['怎么开发票？']);

  await openPlace(page, 'EtcPlace:SetupEtcStanderView');
  // The same twelve come again with the same ids, and none of them may be kept twice.
  await push(notices);
  const reply = new AdviseComment({ adviseId: 1, commentId: 1, commentText: '请到网点换取', operatTime: new Date() });
  await app.reply(UserRemoteService, 'getComments1', [reply]);
  await openPlace(page, messages);
  await texts(page, '.chatBox .content').toEqual(['怎么开发票？', '请到网点换取']);
  // Ten entries are shown at first: the advice with its reply counts as one, so nine notices have
  // room beside it.
  expect(await cards.count()).toBe(9);
  // More entries are fetched by pulling down at the upper end, so the list is scrolled there
  // first. Then all twelve stand in order, the oldest on top.
  await page.locator('.PullList').evaluate((list) => list.scrollTo(0, 0));
  await pull(page.locator('.PullList'), 300);
  await texts(page, '.messageCard_summary b').toEqual(notices.map((_, at) => `第${at}条`));
});
