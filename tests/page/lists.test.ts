/*
 * Tries the widgets in a browser, most of them on a sample page: pulled and long lists, the button
 * for SMS codes, the share panel and the photo report. Where time matters, a test stops the page's
 * clock and moves it on by hand, so that countdowns and delays can be checked to the second. The
 * list tests measure where rows stand on the screen, since rows added above must not shift what
 * the reader sees. Loading and drawing still take real time, which is why many checks poll or wait
 * for a few frames.
 */
import type { Locator, Page } from 'playwright';
import { describe, expect, test } from 'vitest';
import type { ShareConfig } from '../../src/client/core/ui/dialog/SharePopPanel';
import { TraffRemoteService } from '../../src/shared/TraffRemoteService';
import { useApp } from '../support/app';
import { manyFines } from '../support/manyFines';
import { leave, pull, stopClock, tap } from '../support/steps';

const app = useApp({ onSources: true });
const openWidgets = () => app.open({ samplePage: 'widgets' });

const now = '2015-03-08T14:25:00+08:00';

/** The list below a heading of the page. */
const listBelow = (page: Page, heading: string) => page.locator(`h2:text-is("${heading}") + .listBox > .PullList`);
const strip = (list: Locator, side: 'top' | 'end') => list.locator(`.pullStatePanel[data-side=${side}]`);

describe('a list', () => {
  test('loads each page once, offers a failed one again and tells the end', async () => {
    const page = await openWidgets();
    const list = listBelow(page, 'PullList: refresh, more');
    const toEnd = () => list.evaluate((element) => element.scrollTo(0, element.scrollHeight));
    const rows = list.locator('.row');
    await rows.getByText('第20条记录').waitFor();
    await toEnd();
    await list.getByRole('button', { name: '加载失败，点此重试' }).tap();
    await list.getByText('暂无更多交易记录!').waitFor();
    // Comparing all the texts in order also finds a page that was loaded twice or a row lost at
    // the seam between the first 20 and the rest.
    expect(await rows.allTextContents()).toEqual(Array.from({ length: 30 }, (_, at) => `第${at + 1}条记录`));
  });

  test('reloads two seconds after a pull that uncovers the whole strip, and springs back after a shorter one', async () => {
    const page = await openWidgets();
    const list = listBelow(page, 'PullList: refresh, more');
    const text = () => strip(list, 'top').innerText();
    await list.getByText('第20条记录').waitFor();
    await stopClock(page, now);

    // The list was filled before the clock stopped, so the time of this first update is not known
    // and only its form is checked. The text is read during the pull, because letting go changes
    // it.
    await pull(list, 150, async () => expect(await text()).toMatch(/^松开加载\n更新时间：\d\d-\d\d \d\d:\d\d$/));
    await page.clock.runFor(1900);
    expect(await text()).toContain('加载新数据中');
    // Together 2600 ms have passed, beyond the two seconds; at 1900 ms the list was still loading.
    // The text is polled because the rows arrive in real time, not by the stopped clock.
    await page.clock.runFor(700);
    await expect.poll(text).toBe('下拉更新\n更新时间：2015-03-08 14:25');

    // A pull of 90 is too short and one of 150 is enough, so the point where letting go reloads
    // lies between them. The unchanged time shows that nothing was loaded.
    await pull(list, 90);
    expect(await text()).toBe('下拉更新\n更新时间：2015-03-08 14:25');
    await pull(list, 150, async () => expect(await text()).toBe('松开加载\n更新时间：03-08 14:25'));
    expect(await text()).toBe('加载新数据中\n03-08  14:25');
  });

  test('with the newest row at its end opens there, and earlier rows leave the reader where he was', async () => {
    const page = await openWidgets();
    const list = listBelow(page, 'PullList: older, newer');
    const rows = list.locator('.row');
    const topOf = async (row: string) =>
      (await rows.getByText(row, { exact: true }).boundingBox())!.y - (await list.boundingBox())!.y;
    await expect.poll(() => topOf('消息 11')).toBeGreaterThan(300);
    // A picture comes before the list has told that it scrolled to its end.
    const toEnd = await rows.last().evaluate(async (row) => {
      const panel = row.closest('.ScrollPanel')!;
      row.style.paddingTop = '300px';
      panel.dispatchEvent(new Event('scroll'));
      for (let frame = 0; frame < 3; frame++) await panel.animate(null, 1).finished;
      const left = panel.scrollHeight - panel.clientHeight - panel.scrollTop;
      row.style.paddingTop = '';
      return left;
    });
    expect(toEnd).toBeCloseTo(0, 0);

    // A negative distance pulls the other way, at the end of the list, where newer rows are
    // fetched.
    await pull(list, -150);
    await rows.getByText('消息 13').waitFor();
    await expect.poll(() => topOf('消息 13')).toBeLessThan(400);

    await list.evaluate((element) => element.scrollTo(0, 0));
    await pull(list, 150);
    await rows.getByText('消息 -10').waitFor();
    // The earlier rows go in above this one and would push it down by their height if the list did
    // not scroll along. A precision of -1 allows less than 5 px of difference.
    await expect.poll(() => topOf('消息 0')).toBeCloseTo(92, -1);
  });
});

describe('a long list', () => {
  const frames = (list: Locator) =>
    list.evaluate(async (panel) => {
      // The page's own frames, which the story's clock leaves alone.
      for (let at = 0; at < 3; at++) await panel.animate(null, 1).finished;
    });
  // Waits for frames after scrolling, so that rows drawn in response are there before anything is
  // measured.
  async function scrollBy(list: Locator, way: number) {
    await list.evaluate((panel, top) => panel.scrollBy(0, top), way);
    await frames(list);
  }
  const topOf = async (row: Locator) => (await row.boundingBox())!.y;
  // Rows can be in the document and yet be skipped by the browser through content-visibility:
  // auto. Those don't count as visible here, so this tells layout work apart from the number of
  // elements.
  const countLaidOut = (rows: Locator) =>
    rows.evaluateAll((all) => all.filter((row) => row.checkVisibility({ contentVisibilityAuto: true })).length);

  test('draws rows as the reader comes near, lays out few, and is found again as it was left', async () => {
    const page = await app.open({ user: '13800000000' });
    await page.getByRole('button', { name: /^\d+笔 车辆违法$/ }).waitFor();
    await app.reply(TraffRemoteService, 'queryTraffsV2', manyFines(210));
    await leave(page, () => tap(page, /车辆违法$/));
    await page.getByText('210笔').waitFor();
    const list = page.locator('.PullList');
    const rows = list.locator('[aria-expanded]');
    expect(await rows.count()).toBeLessThan(50);

    for (const at of [3, 5, 8]) await rows.nth(at).click();
    // Each try jumps far past the end, where the browser stops it, and so brings the next rows
    // into being. All 210 have to exist before row 150 can be clicked.
    await expect.poll(() => scrollBy(list, 1e6).then(() => rows.count()), { interval: 1 }).toBe(210);
    await rows.nth(150).click();
    await frames(list);
    expect(await countLaidOut(rows)).toBeLessThan(60);

    const top = await topOf(rows.nth(150));
    await leave(page, () => tap(page, '其它车辆'));
    await leave(page, () => tap(page, '返回'));
    await frames(list);
    expect(await topOf(rows.nth(150))).toBeCloseTo(top, 0);
    // Four rows were clicked but five are open, so one of them is open without a click.
    expect(await list.locator('[aria-expanded=true]').count()).toBe(5);
  });

  test('that opens at its end draws earlier rows without moving those in sight', async () => {
    const list = listBelow(await openWidgets(), 'PullList: 500 rows');
    const rows = list.locator('.chatBox');
    await list.scrollIntoViewIfNeeded();
    await frames(list);
    expect(await rows.count()).toBeLessThan(50);
    const last = rows.getByText('第500条');
    const top = await topOf(last);
    expect(top - (await topOf(list))).toBeLessThan(420);

    for (let step = 1; step <= 20; step++) {
      await scrollBy(list, -300);
      // Each distance is taken from the start and not from the step before, so small shifts would
      // add up and show. After 20 steps the last row must stand 6000 px lower, give or take about
      // 1.6 px, however many rows were drawn above it meanwhile.
      expect((await topOf(rows.last())) - top).toBeCloseTo(step * 300, -0.5);
    }
    expect(await rows.count()).toBeGreaterThan(70);
  });
});

test('the code button counts a minute; after the last code of the day it offers an SMS from the phone', async () => {
  const page = await openWidgets();
  const form = page.locator('.card', { has: page.locator('.RegisterButton') });
  const button = form.locator('.RegisterButton');
  const phone = form.getByLabel('手机号码');
  await stopClock(page, now);
  const pass = (seconds: number) => page.clock.runFor(seconds * 1000);
  await phone.fill('13911112222');

  for (const _ of ['first code', 'second code']) {
    await button.click();
    expect(await button.textContent()).toBe('59');
    // The code is asked for after 3 s; a clock that runs on before the answer would end the call.
    const answer = page.waitForResponse((response) => response.url().endsWith('app/rpc/traff'));
    await pass(3);
    await answer;
    // 59 less the 3 seconds before the answer and these 56 makes 0.
    await pass(56);
    expect(await button.textContent()).toBe('0');
    // A click at 0 must not start another count: a second later the button has its first label
    // back, not a number.
    await button.click();
    await pass(1);
    expect(await button.textContent()).toBe('获取验证码');
  }
  await button.click();
  await pass(3);
  await page.getByText('当天发送短信次数已达到两次').waitFor();
  // The refusal comes 3 seconds into the count, at 56. One second later the button offers the
  // other way instead of showing 55.
  expect(await button.textContent()).toBe('56');
  await pass(1);
  expect(await button.textContent()).toBe('没收到短信？');
  await tap(page, '确定');

  await button.click();
  await page.locator('[data-phone=sms] [data-answer=sent]').click();
  await page.getByText('正在验证中...').waitFor();
  await pass(20);
  const isOn = () => page.evaluate(() => window.app.clientFactory.placeController.where?.token);
  await expect.poll(isOn).toBe('UserPlace:SetupUserRegisterPasswordView');

  // The offer belongs to the number that used up its codes, so another number brings the usual
  // label back.
  await phone.fill('13911113333');
  expect(await button.textContent()).toBe('获取验证码');
});

test('hands each target the parts of a share in the form that the phone knows', async () => {
  const page = await openWidgets();
  const appPicture = `${app.address}images/2.0/fx.png`;
  // For the blog the parts are text#picture#link, with null for one that is not there. The link is
  // also added to the text if the type is news and there is a text: abc and L give abcL#null#L. A
  // # inside the text becomes a full-width ＃, as it would otherwise read as a separator. A friend
  // gets the app's own picture when none is given, while chat and timeline get null.
  const cases: [target: string, config: ShareConfig, handedOver: string][] = [
    ['新浪微博', { text: 'abc', linkUrl: 'L', type: 'news' }, 'blog · abcL#null#L'],
    ['新浪微博', { text: 'abc', type: 'video' }, 'blog · abc#null#null'],
    ['新浪微博', { text: null, linkUrl: 'L', type: 'news' }, 'blog · null#null#L'],
    ['新浪微博', { text: 'abc', linkUrl: 'L' }, 'blog · abc#null#L'],
    ['新浪微博', { text: '#堵车#P#L', imageUrl: 'I', linkUrl: 'L' }, 'blog · ＃堵车＃P＃L#I#L'],
    ['QQ好友', { text: 'abc' }, `friend · abc#${appPicture}#null`],
    ['QQ好友', { text: 'abc', imageUrl: 'I', linkUrl: 'L' }, 'friend · abc#I#L'],
    ['微信', { text: 'abc', linkUrl: 'L' }, 'chat · abc · null · L'],
    ['朋友圈', { text: 'abc', imageUrl: 'I', linkUrl: 'L' }, 'timeline · abc · I · L'],
  ];
  for (const [target, config, handedOver] of cases) {
    await page.evaluate((share) => window.app.SharePopPanel.show(share), config);
    await page.locator('.MPopinDialog').getByRole('button', { name: target }).click();
    expect(await page.locator('[data-phone=share]').last().textContent()).toBe(handedOver);
    // The dialog has to be gone before the next one opens, or the button could be found in both.
    await expect.poll(() => page.locator('.MPopinDialog').count()).toBe(0);
  }
});

test('a report waits for the position and turns a photo that is wider than high', async () => {
  const page = await openWidgets();
  await tap(page, '上报违停');
  const panel = page.locator('.UploadPanel');
  const takePhoto = panel.getByRole('button', { name: '拍照报料' });
  expect(await takePhoto.isDisabled()).toBe(true);

  // Listening starts before the click, or the event could be missed. The click itself waits until
  // the button is enabled, which is how the test waits for the position.
  const asked = page.waitForEvent('filechooser');
  await takePhoto.click();
  await (await asked).setFiles('public/images/2.0/pt11.jpg');
  const photo = panel.getByAltText('照片');
  const { width, height } = (await photo.boundingBox())!;
  expect(height).toBeGreaterThan(width);
  await panel.getByRole('button', { name: '立即发布' }).click();
  expect(await panel.count()).toBe(0);
});
