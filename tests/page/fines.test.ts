/*
 * Drives the lists of traffic violations in a browser: opening them from home, searching for
 * another vehicle, paying, coming back, and meeting late, failed or empty answers. Tests steer the
 * server through the shared app, which prepares answers, holds calls back and records them, while
 * the steps helpers move the page. The recorded calls are shared state, so a test that counts
 * questions first empties the record with askedFor. An answer has to be prepared, or a call held,
 * before the step that makes the app ask.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { QuerySurveilResponseV2 } from '../../src/shared/model/QuerySurveilResponseV2';
import { QueryViolationResponse } from '../../src/shared/model/QueryViolationResponse';
import { TraffRecord } from '../../src/shared/model/TraffRecords';
import { TraffRecordV2 } from '../../src/shared/model/TraffRecordsV2';
import { TraffRemoteService } from '../../src/shared/TraffRemoteService';
import { useApp } from '../support/app';
import { box, comeToRest, fill, leave, openPlace, pass, swipeRight, tap, title } from '../support/steps';

const app = useApp();

async function openHome() {
  const page = await app.open({ user: '13800000000' });
  // The card has its figures from the server.
  await page.getByRole('button', { name: /^\d+笔 车辆违法$/ }).waitFor();
  return page;
}

/** The sums above the list, once they are there. */
async function sums(page: Page) {
  // Placeholders such as "--" don't match the pattern, so this waits until a number has come. A
  // test that expects a failure has to read the figures directly, or it would hang here.
  await page.getByText(/^\d+笔$/).waitFor();
  return page.locator('.ViolationList_summary dd').allInnerTexts();
}
const rows = (page: Page) => page.locator('.ViolationsDetailPanel_title');
/**
 * Gives the positions of the open rows counted from 0, so [0, 2] means that the first and the
 * third are open.
 */
const unfolded = (page: Page) =>
  rows(page).evaluateAll((all) => all.flatMap((row, at) => (row.ariaExpanded === 'true' ? [at] : [])));

/** Whose violations the server was asked for since the last question. */
async function askedFor(): Promise<string[]> {
  // A recorded call is an array with the method's name first and its arguments after it. Reading
  // also empties the record, so a test may call this just to drop what was asked before.
  const calls = await app.calls('queryTraffsV2');
  await app.forgetCalls();
  return calls.map(([, request]) => (request as { hphm: string }).hphm);
}

/** Pays the violation that stands open, and goes back to the list. */
async function payFirst(page: Page) {
  // Needs a list with an open violation on the page. The two screens before the payment are left
  // one after the other, then the phone's payment panel is answered with success. The result has
  // to appear before 返回 is tapped, which brings the list back.
  await leave(page, () => tap(page, '办理'));
  await leave(page, () => tap(page, '下一步'));
  await page.locator('[data-phone=pay] [data-answer=success]').click();
  await page.getByText('交易成功').waitFor();
  await leave(page, () => tap(page, '返回'));
}

test("home leads to the own vehicle's violations; back from another screen they stand as they were left", async () => {
  const page = await openHome();
  await leave(page, () => tap(page, /车辆违法$/));
  await title(page).toBe('违法查询\n奥A12345');
  expect(await sums(page)).toEqual(['8笔', '15分', '764元']);

  await rows(page).nth(2).click();
  // Drops the questions that led to this list, so that the check below sees just those asked on
  // the way back.
  await askedFor();
  await leave(page, () => tap(page, '其它车辆'));
  await leave(page, () => tap(page, '返回'));
  // The first row is open without a click, and opening the third doesn't fold it. Both are still
  // open after the visit to the other screen, and the list has asked nothing again.
  expect(await unfolded(page)).toEqual([0, 2]);
  expect(await askedFor()).toEqual([]);

  await leave(page, () => tap(page, '返回'));
  await title(page).toBe('服务');
});

test('violations that come after the user has left are there on the way back', async () => {
  const page = await openHome();
  await askedFor();
  const late = await app.hold(page, 'queryTraffsV2');
  await leave(page, () => tap(page, /车辆违法$/));
  // The question must be on its way before the user goes back; otherwise there would be no late
  // answer to test.
  await late.reached();
  // The back key closes the loading panel.
  await page.evaluate(() => history.back());
  await leave(page, () => tap(page, '其它车辆'));
  await late.release();
  // Gives the answer time to arrive while another screen is in front.
  await pass(page, 2000);
  await leave(page, () => tap(page, '返回'));
  expect(await sums(page)).toEqual(['8笔', '15分', '764元']);
  // One question in all: the list uses the answer that came late instead of asking a second time
  // on the way back.
  expect(await askedFor()).toEqual(['奥A12345']);
});

test("another vehicle's violations are found and paid, and nothing of it is taken for the own vehicle", async () => {
  const page = await openHome();
  await leave(page, () => tap(page, /车辆违法$/));
  await sums(page);
  await leave(page, () => tap(page, '其它车辆'));
  // Each row breaks one rule: no plate, a plate that is one character short, and an identification
  // that is nothing but a blank. The last plate is left in the form for the steps below.
  for (const [plate, identification, mistake] of [
    ['', '230977', '请输入车牌号'],
    ['5d2o', '230977', '请输入正确的车牌号码'],
    ['5d2o9', ' ', '请输入车辆识别代码'],
  ]) {
    await box(page, '车牌号码').fill(plate);
    await box(page, '车辆识别代码').fill(identification);
    await tap(page, '查询');
    // The text can stand on the page more than once, and Playwright refuses to wait for a locator
    // with several matches, hence last().
    await page.getByText(mistake, { exact: true }).last().waitFor();
  }
  await leave(page, () => page.locator('.ProvincePanel').click());
  await leave(page, () => tap(page, '返回'));
  // The typed 5d2o9 has become 5D209: capitals, and a zero for the letter o. The visit to the
  // province panel has not emptied the form.
  expect(await box(page, '车牌号码').inputValue()).toBe('5D209');
  await box(page, '车辆识别代码').fill('230977');
  await leave(page, () => tap(page, '查询'));
  await title(page).toBe('违法查询\n奥A5D209');
  expect(await sums(page)).toEqual(['2笔', '2分', '150元']);

  await askedFor();
  await payFirst(page);
  await title(page).toBe('违法查询\n奥A5D209');
  // From 2笔, 2分 and 150元 to 1笔, 0分 and 50元: the paid violation took 2 points and 100 yuan with it.
  expect(await sums(page)).toEqual(['1笔', '0分', '50元']);
  expect(await askedFor()).toEqual(['奥A5D209']);
  // The stored figures belong to the phone number in the key. They must still name the own plate
  // after a payment for another one.
  const figures = await page.evaluate(() => localStorage.getItem('CarAndJszInfo.{"phoneNo":"13800000000"}'));
  // Home asks for the number anew.
  const { hphm, wfCount = null } = JSON.parse(figures!);
  expect([hphm, wfCount]).toEqual(['奥A12345', null]);
});

test('an answer from before the payment brings no paid fine back', async () => {
  const page = await openHome();
  await leave(page, () => tap(page, /车辆违法$/));
  const [open] = await sums(page);
  await leave(page, () => tap(page, '办理'));
  await leave(page, () => tap(page, '下一步'));
  // Held only now, so that the list's first question is answered normally and the one asked by
  // reopening the list, before the payment is answered, is kept back.
  const old = await app.hold(page, 'queryTraffsV2');
  await openPlace(page, 'TraffPlace:SetupQueryViolationsView');
  await old.reached();
  await page.locator('[data-phone=pay] [data-answer=success]').click();
  // With 8笔 at first this is 7笔. parseInt stops at the first character that is no digit.
  const left = `${Number.parseInt(open!, 10) - 1}笔`;
  // The number must fall while the earlier question is still waiting. Only then does releasing it
  // show whether its answer overwrites the newer state.
  await page.getByText(left).waitFor();
  await old.release();
  await comeToRest(page);
  expect((await sums(page))[0]).toBe(left);
});

/** The phone shows the app again a day later. */
const comeBackTomorrow = async (page: Page) => {
  // Moves the clock on by 86,400,000 milliseconds. Playwright's setSystemTime runs no timers, so
  // the app needs the event below to take notice of the new day.
  await page.clock.setSystemTime(await page.evaluate(() => Date.now() + 24 * 3_600_000));
  // Dispatched on window, so a listener on document would not hear it.
  await page.evaluate(() => dispatchEvent(new Event('visibilitychange')));
};

/** The same in a garage, and then outside. */
async function comeBackWithoutNetwork(page: Page, whileOffline?: () => Promise<unknown>) {
  // The order matters: the new day begins without a network, whileOffline runs in that state, and
  // the network comes back last. No second visibilitychange follows, so the return of the network
  // has to be enough for the app to ask again.
  await page.context().setOffline(true);
  await comeBackTomorrow(page);
  await whileOffline?.();
  await page.context().setOffline(false);
}

test("what was left open overnight is ordered with today's late fee, and an order on its way goes on", async () => {
  const page = await openHome();
  // Amounts are in hundredths of a yuan: a znj of 1100 is shown as ￥11 below.
  const decision = { wflx: '1', hphm: '奥A12345', jdsbh: '8073201041321332', fkje: '5000' };
  const replyWith = (znj: string) => {
    const reply = new QuerySurveilResponseV2({ traffRecords: [new TraffRecordV2({ ...decision, znj })] });
    return app.reply(TraffRemoteService, 'queryTraffsV2', reply);
  };
  await replyWith('1100');
  await openPlace(page, 'TraffPlace:SetupQueryViolationsView');
  await page.getByText('滞纳金￥11').waitFor();
  // Prepared before the day changes, because coming back makes the list ask at once. The rising
  // fee shows which answer is on the page.
  await replyWith('1200');
  await comeBackTomorrow(page);
  await page.getByText('滞纳金￥12').waitFor();
  await replyWith('1300');
  await comeBackWithoutNetwork(page);
  await page.getByText('滞纳金￥13').waitFor();

  await leave(page, () => tap(page, '办理'));
  await comeBackTomorrow(page);
  // A day has passed on the form, so 下一步 leads back to the list and not to the payment; the old
  // late fee must not be ordered.
  await leave(page, () => tap(page, '下一步'));
  await title(page).toBe('违法查询\n奥A12345');
  await rows(page).filter({ hasText: '滞纳金' }).click();
  // Several rows can be open, each with its own 办理; the last one belongs to the row opened above.
  await leave(page, () => page.getByRole('button', { name: '办理' }).last().click());
  const order = await app.hold(page, 'doPay');
  await tap(page, '下一步');
  // From here the order is with the server. The change of day must not call it off, and its answer
  // must lead on to the records.
  await order.reached();
  await comeBackTomorrow(page);
  await leave(page, () => order.release());
  await title(page).toBe('交易记录');
  // Exactly one order was sent. 6350 is a fine of 50.00 and a late fee of 13.50, the amounts that
  // the licence's list shows in the next test.
  expect(await app.calls('doPay')).toMatchObject([['doPay', { cashAmount: 6350 }]]);
});

test("a licence's list keeps its rows overnight until there is a network, and then asks until it has an answer", async () => {
  const page = await openHome();
  await openPlace(page, 'TraffPlace:SetupJszView');
  await leave(page, () => tap(page, '交通违法查询'));
  const yesterdays = page.getByText('罚款50.00元，滞纳金13.50元');
  await yesterdays.waitFor();
  await comeBackWithoutNetwork(page, async () => {
    await comeToRest(page);
    expect(await yesterdays.count()).toBe(1);
    // Prepared while there is no network, so that the first question after its return meets the
    // failure.
    await app.answer({ method: 'TraffRemoteService.queryViolation', status: 500 });
  });
  await page.getByRole('button', { name: '重试' }).waitFor();
  const traffRecords = [new TraffRecord({ wflx: '1', fkje: '5000', znj: '1500' })];
  await app.reply(TraffRemoteService, 'queryViolation', new QueryViolationResponse({ traffRecords }));
  // Nobody taps 重试 and no further day passes: showing the app again is enough to make a list ask
  // whose last question failed.
  await page.evaluate(() => dispatchEvent(new Event('visibilitychange')));
  await page.getByText('罚款50.00元，滞纳金15.00元').waitFor();
});

test('a fine that is paid from home leads back through its own service, whichever was visited before', async () => {
  const page = await openHome();
  // Leaves traces of two other services, to find out whether the way back after the payment goes
  // by the last visited service or by that of the fine.
  await leave(page, () => tap(page, /^车驾管/));
  await leave(page, () => tap(page, '返回'));
  // As when the login ends over a decision on paper.
  await openPlace(page, 'TraffPlace:SetupJszServiceView');
  await leave(page, () => tap(page, '决定书缴款'));
  await openPlace(page, 'HomePlace:SetupHomeView');
  await leave(page, () => tap(page, /\d笔 车辆违法$/));
  await payFirst(page);
  await sums(page);
  await leave(page, () => tap(page, '返回'));
  await title(page).toBe('车辆违章');
  // Neither the form nor the result is left in the history.
  await leave(page, () => page.evaluate(() => window.app.clientFactory.goBack()));
  await title(page).toBe('服务');
});

test('swiping back again and again ends at home, not in a circle round the service', async () => {
  const page = await openHome();
  async function swipeBackTo(...titles: string[]) {
    // The title is checked after every swipe, so a wrong screen on the way fails the test even if
    // the last one is right.
    for (const next of titles) {
      await leave(page, () => swipeRight(page));
      await title(page).toBe(next);
    }
  }
  // Goes three screens deep. The first name may carry a digit and a blank in front, which the
  // pattern allows for.
  for (const name of [/^(\d )?车辆违章/, '历史违法', /^违法停车/]) await leave(page, () => tap(page, name));
  await swipeBackTo('历史违法\n奥A12345', '车辆违章');
  // Enters the list from the service that was itself reached by swiping back. The next swipes must
  // pass the service once and then reach home.
  await leave(page, () => tap(page, '违法查询'));
  await swipeBackTo('车辆违章', '服务');
});

test("home counts anew after a payment that didn't end in the vehicle's list, also the licence's points", async () => {
  const page = await openHome();
  const points = Number.parseInt(await page.getByRole('button', { name: /分 驾驶证已计$/ }).innerText(), 10);
  await leave(page, () => tap(page, /\d笔 车辆违法$/));
  const before = Number.parseInt((await sums(page))[0], 10);
  // The first row is open from the start. Clicking it folds it, so that 办理 belongs to the
  // violation opened next.
  await rows(page).first().click();
  await rows(page).filter({ hasText: '云桥路段' }).click();
  await leave(page, () => tap(page, '办理'));
  await leave(page, () => tap(page, '下一步'));
  // What the list has asked for before the payment comes after it.
  const old = await app.hold(page, 'queryTraffsV2');
  await leave(page, () => tap(page, '返回'));
  await old.reached();
  await openPlace(page, 'TraffPlace:SetupQueryJszInfoView');
  // The licence's screen shows what is left of 12 points: with 3 on record it says 9分. The paid
  // violation adds one, so it then says 8分 and home says 4分.
  await page.getByText(`${12 - points}分`).waitFor();
  await page.locator('[data-phone=pay] [data-answer=success]').click();
  await page.getByText('交易成功').waitFor();
  await tap(page, '确定');
  await page.getByText(`${12 - points - 1}分`).waitFor();
  // The answer to the question from before the payment arrives last. The time that passes
  // afterwards gives it the chance to do harm before the figures are checked.
  await old.release();
  await pass(page, 1500);
  // A reload empties the page's memory, so home can't show numbers that were merely kept there.
  await page.reload();
  // Both are needed: the login may be restored before a screen is there, and window.app doesn't
  // exist at first.
  await page.waitForFunction(() => window.app?.MySession.loginUser && document.querySelector('.screen'));
  await openPlace(page, 'HomePlace:SetupHomeView');
  await page.getByRole('button', { name: `${before - 1}笔 车辆违法` }).waitFor();
  await page.getByRole('button', { name: `${points + 1}分 驾驶证已计` }).waitFor();
});

test('the violations of a licence are paid from its own list', async () => {
  const page = await openHome();
  await leave(page, () =>
    page.evaluate(() => {
      const { clientFactory, goTo } = window.app;
      // The parameter is stored under the target view's name and has to be there before goTo,
      // since the view takes from it whose fines to list.
      clientFactory.putParam({ key: 'fineList', view: 'SetupQueryViolationsView' }, { of: 'licence' });
      goTo('TraffPlace:SetupQueryViolationsView');
    }),
  );
  // A licence's summary has the holder's name where a vehicle's has none, and no points. The paid
  // fine was 200 yuan, from 264元 to 64元.
  expect(await sums(page)).toEqual(['陆知远', '2笔', '264元']);
  await payFirst(page);
  expect(await sums(page)).toEqual(['陆知远', '1笔', '64元']);
});

test('no violations are good news, and after a failure the user can try again', async () => {
  const page = await openHome();
  // The two prepared answers are used in order: the list's first question fails, and the retry
  // gets the code for no violations.
  await app.answer({ method: 'TraffRemoteService.queryTraffsV2', status: 500 });
  await app.answer({ method: 'TraffRemoteService.queryTraffsV2', code: 'X-L-TT01', message: '无' });
  await leave(page, () => tap(page, /车辆违法$/));
  await page.getByText('查询失败，请重试。').waitFor();
  expect(await page.locator('.ViolationList_summary dd').allInnerTexts()).toEqual(['--', '--', '--']);

  await tap(page, '重试');
  await page.getByText('亲，您的车辆没有违法').waitFor();
  // No violations count as zeros and not as "--", which stands for figures that are not known.
  expect(await sums(page)).toEqual(['0笔', '0分', '0元']);
  await leave(page, () => tap(page, '返回'));
  await page.getByRole('button', { name: '0笔 车辆违法' }).waitFor();
});

/**
 * Two ways for the server to say that there is nothing: a code with a message, or a normal answer
 * without rows. The code brings the friendly text, the empty answer leaves the list blank, and
 * both must give 0笔.
 */
const noneByCode = () => app.answer({ method: 'TraffRemoteService.queryTraffsV2', code: 'L-TT01', message: '无' });
const noRows = () => app.reply(TraffRemoteService, 'queryTraffsV2', new QuerySurveilResponseV2({ traffRecords: [] }));

test.each([
  ['own', 'the code for none', noneByCode, '亲，您的车辆没有违法'],
  ['own', 'no rows', noRows, ''],
  ["stranger's", 'no rows', noRows, ''],
])('for the %s car the server answers with %s', async (car, _, answer, text) => {
  const isOwn = car === 'own';
  const page = await app.open({ user: '13800000000' });
  // Opening the list asks at once, so the own car's answer must be ready before it. For the
  // stranger's car it is prepared just before the search, or the own list would use it up.
  if (isOwn) await answer();
  await openPlace(page, 'TraffPlace:SetupQueryViolationsView');
  if (!isOwn) {
    await leave(page, () => tap(page, '其它车辆'));
    await fill(page, { 车牌号码: '5D209', 车辆识别代码: '230977' });
    await answer();
    await leave(page, () => tap(page, '查询'));
  }
  expect((await sums(page))[0]).toBe('0笔');
  expect((await page.locator('.PullList').innerText()).trim()).toBe(text);
});
