/*
 * Drives the analyses of traffic violations in a browser and checks both what is shown and how
 * often the service is asked for it. The tests share one app from useApp, open a page of their own
 * on the analysis home and walk on by visible text. The first one also queues answers ahead of the
 * taps that will use them. What was seen is then compared with the calls that the app has
 * recorded.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { AnalyseRemoteService } from '../../src/shared/AnalyseRemoteService';
import { useApp } from '../support/app';
import { eventually, go, leave, logIn, place, pull, tap, told } from '../support/steps';

const app = useApp();
const driver = '13800000000';
const home = 'AnalysePlace:SetupAnalyseHomeView';

/**
 * Returns a polling assertion, not a number: it must be awaited together with a matcher such as
 * toBe(2), otherwise nothing is checked.
 */
const count = (page: Page, selector: string) => eventually(page, () => page.locator(selector).count());

test('two vehicles with one plate number have a history each, and each is asked for once', async () => {
  const page = await app.open({ user: driver, place: home });
  await page.evaluate(() => {
    const [car, other] = window.app.MySession.loginUser!.vehicles!;
    Object.assign(other, { hphm: car.hphm, hpzl: '07', ccdjrq: '2015-06-01 00:00:00' });
  });
  await go(page, /机动车违法分析/);
  // Queued answers are used up in order: the first visit fails, the second gets null, and from the
  // third on the ordinary data comes back.
  await app.answer({ method: 'AnalyseRemoteService.queryWfxwDetailByHphm', status: 500 });
  await app.reply(AnalyseRemoteService, 'queryWfxwDetailByHphm', null);
  const [car, motorcycle] = [/闯红灯\s*2次\s*共扣7分/, '没有查询到历史违法数据!'];
  for (const [at, text] of [
    [0, '查询失败'],
    // Nothing was said about the past, so it is asked again.
    [0, '没有查询到历史违法数据!'],
    [0, car],
    [1, motorcycle],
    [0, car],
    [1, motorcycle],
  ] as const) {
    await leave(page, () => page.locator('.selectWidgetList_row').nth(at).click());
    await page.getByText(text).waitFor();
    await go(page, '返回');
  }
  const calls = await app.calls('queryWfxwDetailByHphm');
  // Six visits make four calls: the failure, the null and one real history for either vehicle. The
  // last two visits must be served from what was kept, by more than the plate number, which is the
  // same for both.
  expect(calls).toHaveLength(4);
  expect(calls[3].slice(-3)).toEqual(['奥A12345', '07', '2015-06-01']);
});

test('a guest logs in on the way, and follows a behaviour to its law and to a violation on the map', async () => {
  const page = await app.open({ place: home });
  await go(page, /机动车违法分析/);
  await logIn(page);
  await place(page).toBe('SetupAnalyseVecListView');
  await go(page, /奥A12345/);
  await go(page, /超速行驶/);
  await count(page, '.traffRecordView').toBe(2);
  await page.getByRole('tab', { name: '已确认违法' }).click();
  expect(await page.locator('.traffRecordView strong').allInnerTexts()).toEqual(['罚款0元']);

  await go(page, '详细..');
  await count(page, '.simpleInfo_card').toBe(11);
  await page.locator('.PullList').evaluate((list) => list.scrollTo(0, list.scrollHeight));
  await pull(page.locator('.PullList'), -300);
  await count(page, '.simpleInfo_card').toBe(14);
  await tap(page, '上拉加载更多');
  await told(page).toEqual(['无更多信息！']);
  await told(page).toEqual([]);
  const pages = (await app.calls('queryWfxwDetail')).map((call) => call.slice(-2).join('–'));
  // A page begins after the cards already shown. With 11 cards the next request is 12–22; it
  // brings 3, so with 14 cards the last one is 15–25.
  expect(pages).toEqual(['1–11', '12–22', '15–25']);

  await go(page, '返回');
  await go(page, /新华大道云桥路段/);
  await page.getByText('简易处理程序').waitFor();
  await count(page, '.TraffPopupPanel:not(.centred)').toBe(1);
});

test("the city's frequent violations are marked on the map, and the list is not asked for again on the way back", async () => {
  const page = await app.open({ place: home });
  await go(page, /^高发违法分析/);
  await go(page, /闯红灯/);
  const marker = page.locator('img[src$="marker/wf.png"]').first();
  // dispatchEvent hands the click straight to the element, without Playwright's checks that it is
  // visible, at rest and not covered by something else.
  await marker.dispatchEvent('click');
  await page.getByText(/^最近一个月：\d+次$/).waitFor();
  await page.getByRole('button', { name: '关闭' }).dispatchEvent('click');
  await count(page, '.InfoWindow').toBe(0);
  await go(page, '返回');
  await page.getByText('闯红灯').waitFor();
  expect(await app.calls('queryHighOccurTimes')).toHaveLength(1);
});
