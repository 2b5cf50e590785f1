/*
 * Drives the home page in a browser and checks its rows, its user card, the records in
 * localStorage and the calls that reach the server. The tests share one `app`, which opens pages,
 * scripts or holds server answers by method name and records the calls. A reply, failure or hold
 * has to be set before the step that triggers its request, and `forgetCalls` starts a new count
 * where earlier calls would blur the check. Time comes from the page's clock, so waiting is done
 * with `pass` and not by sleeping. Leaving home and opening it again makes the page take up
 * records that a test has changed meanwhile.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { AppService } from '../../src/shared/model/AppService';
import { NewServiceInfoResponse } from '../../src/shared/model/NewServiceInfoResponse';
import { UserRemoteService } from '../../src/shared/UserRemoteService';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { guideSeen, useApp } from '../support/app';
import { comeBack, eventually, go, hide, leave, openPlace, pass, place, pull, tap, told } from '../support/steps';

const app = useApp();
const home = 'HomePlace:SetupHomeView';
const day = 24 * 60 * 60 * 1000;
/**
 * The clock text is pasted into the format pattern, so `time(1, '10:00:00')` gives yesterday's
 * date followed by 10:00:00. An empty clock leaves a trailing space, which the caller has to trim.
 * The date is taken from the test process and not from the page's clock.
 */
const time = (daysAgo: number, clock: string) =>
  DateUtil.format(`yyyy-MM-dd ${clock}`, new Date(Date.now() - daysAgo * day));
/** The items of a user's records. */
const item = (name: string, key: object, record: object) => ({
  [`${name}.${JSON.stringify(key)}`]: JSON.stringify(record),
});

const rows = (page: Page) => page.locator('.selectWidgetList_row');
/** Badge, name, time and text of each row. */
const rowTexts = async (page: Page) => (await rows(page).allInnerTexts()).map((text) => text.split(/\s*\n\s*/));
/**
 * Finds the first key that starts with the name and a dot, whatever JSON follows, and parses its
 * value. The dot keeps a longer record name with the same beginning from matching. Null means that
 * there is no such record; text that isn't valid JSON throws inside the page instead.
 */
const stored = (page: Page, name: string) =>
  page.evaluate((start) => {
    const key = Object.keys(localStorage).find((itemKey) => itemKey.startsWith(start));
    return key === undefined ? null : JSON.parse(localStorage[key]);
  }, `${name}.`);

test('a remembered login: home stands at once, and nothing moves when the server has answered', async () => {
  const page = await app.open({ user: '13800000000' });
  await page.locator('.selectWidgetList_barNumber').first().waitFor();
  // The detail answers change badges and texts, so positions are measured only after several of
  // them have been asked for and the page has had time to settle.
  await expect.poll(async () => (await app.calls('getAllServiceInfosByServiceTypeV3')).length).toBeGreaterThan(5);
  await pass(page, 500);
  await rows(page).last().scrollIntoViewIfNeeded();
  const lastRow = await rows(page).last().boundingBox();
  await openPlace(page, 'HelpPlace:SetupKnowSearchView');
  await openPlace(page, home);
  // An equal box after the round trip shows that home has kept its scroll position as well as the
  // order of its rows.
  expect(await rows(page).last().boundingBox()).toEqual(lastRow);
  const before = await rowTexts(page);

  // While the answer to `current` is held, the login can't finish, so the rows and the card drawn
  // after the reload come from what the phone keeps. The hold must be in place before `goto`, or
  // the login could win the race.
  const login = await app.hold(page, 'current');
  await page.goto(app.address);
  await page.locator('.UserCard').waitFor();
  expect(await page.locator('.home_loggedOut').textContent()).toBe('（未登录）');
  expect(await rowTexts(page)).toEqual(before);
  const card = await page.locator('.UserCard').innerText();
  expect(card).toMatch(/^奥A12345\n8笔\n车辆违法\n8分/);
  // Measured while the logged-out note still stands. The same box after the note has gone proves
  // that its removal doesn't shift the rows under a finger.
  const place = await rows(page).nth(3).boundingBox();

  await login.release();
  await page.locator('.home_loggedOut').waitFor({ state: 'detached' });
  await pass(page, 1000);
  expect(await rowTexts(page)).toEqual(before);
  expect(await page.locator('.UserCard').innerText()).toBe(card);
  expect(await rows(page).nth(3).boundingBox()).toEqual(place);
});

/**
 * The JSON text of this object is part of the storage key, and `JSON.stringify` keeps the order of
 * properties. Swapping the two would give another key, and the prepared record would not be the
 * one home looks up.
 */
const city = { city: 'Vessa市', userId: '10004' };
const service = (serviceCode: string, serviceName: string) =>
  new AppService({ cityName: 'Vessa市', cityValue: '8073', serviceCode, serviceName });

test('new badges add to those that the phone keeps, and the newest service comes first', async () => {
  // Eight services are offered, but six rows are expected: ssp and clnj show up neither in the
  // list nor in the states that are sent to the server.
  await app.reply(UserRemoteService, 'getAppServices', [
    service('wzcx', '位置查询'),
    service('ssp', '随手拍'),
    service('clwz', '车辆违章'),
    service('gjhf', '轨迹回放'),
    service('jszxx', '驾驶证'),
    service('kclb', '快撤理赔点告知'),
    service('xxmf', '学习减分'),
    service('clnj', '车辆年检'),
  ]);
  const page = await app.open({ user: '13800000003' });
  // The record of the first start has to be written before storage is replaced further down.
  // Otherwise that late write could overwrite the prepared one.
  await expect.poll(() => stored(page, 'LocalNewServiceInfo')).not.toBeNull();
  await openPlace(page, 'HelpPlace:SetupKnowSearchView');
  const info = (name: string, counts: number, msg: string, pushTime: string) => ({
    ...{ service: name, counts, msg, pushTime },
  });
  // Both records are dated so that the outcome can be told apart: the news record is 301 seconds
  // old, and home is expected to ask the server again. Its clwz entry keeps a count of 2 from
  // three days ago, and the reminder list already holds the push ids 7 and 8.
  const items = {
    ...item('LocalNewServiceInfo', city, {
      lastModified: String(Date.now() - 301_000),
      newServiceInfolist: [
        info('clwz', 2, '旧', time(3, '09:00:00')),
        info('kclb', 5, '附近', time(1, '10:00:00')),
        info('jszxx', 0, '', ''),
      ],
    }),
    ...item(
      'LocalRemindServiceInfo',
      { userId: '10004' },
      { remindServiceInfoList: [{ service: 'clwz', list: [7, 8] }] },
    ),
  };
  await page.evaluate((kept) => {
    localStorage.clear();
    Object.assign(localStorage, kept);
  }, items);
  // Push id 8 is already kept and 9 is new, so the merge has one duplicate to deal with. The line
  // break in the message must come out as a space, because `rowTexts` would split the row at it.
  const news = { service: 'clwz', counts: 8, msg: '一笔新的\n违法', pushTime: time(0, '08:15:00'), pushIds: [8, 9] };
  const answers = new Map([['Vessa市', new Map([['clwz', new NewServiceInfoResponse(news)]])]]);
  await app.forgetCalls();
  await app.reply(UserRemoteService, 'getServiceInfosV3', [answers]);
  await app.reply(UserRemoteService, 'getAllServiceInfosByServiceTypeV3', null);
  await openPlace(page, home);
  // Rows with a time come first, the latest on top: today 08:15, then yesterday. Those without
  // news have neither badge nor time, so their arrays hold just a name and a text.
  await expect
    .poll(() => rowTexts(page))
    .toEqual([
      ['9', '车辆违章', '08:15', '一笔新的 违法'],
      ['1', '快撤理赔点告知', '昨天', '附近'],
      ['驾驶证', '驾驶证扣分查询、驾驶证违法处理'],
      ['学习减分', '学习减分'],
      ['轨迹回放', '查看车辆行驶轨迹'],
      ['位置查询', '查询车辆的实时位置'],
    ]);
  // The kept count of 2 and the 8 new ones make 10, while the row above shows 9. The details
  // answered null, and the 8 stay noted as `awaited`.
  expect((await stored(page, 'LocalNewServiceInfo')).newServiceInfolist).toContainEqual({
    ...{ service: 'clwz', counts: 10, msg: news.msg, pushTime: news.pushTime, awaited: 8 },
  });
  // The new ids 8 and 9 go in front of the kept 7 and 8, and the repeated 8 stands once: [8, 9,
  // 7].
  expect((await stored(page, 'LocalRemindServiceInfo')).remindServiceInfoList).toEqual([
    { service: 'clwz', list: [8, 9, 7] },
  ]);

  const about = { userid: '10004', hphm: '奥A90817', phoneno: '13800000003', cityname: 'Vessa市', cityvalue: '8073' };
  const times = { Jgxwlasttime: null, fwxwlasttime: null, remindlasttime: null };
  const states = { wzcx: '1', clwz: '1', gjhf: '1', jszxx: '1', kclb: '1', xxmf: '1' };
  expect(await app.calls('getServiceInfosV3')).toEqual([['getServiceInfosV3', [states, { ...about, ...times }]]]);
  // Only the services with news are asked about, and never the claim sites.
  await expect
    .poll(() => app.calls('getAllServiceInfosByServiceTypeV3'))
    .toEqual([['getAllServiceInfosByServiceTypeV3', [states, { ...about, ...times, servicetype: 'clwz' }]]]);
});

test('news whose details have failed count once, and are there when their service opens', async () => {
  const fail = (times: number) =>
    app.answer({ method: 'UserRemoteService.getAllServiceInfosByServiceTypeV3', status: 500, times });
  // The helpers here use `page`, which is declared further down, so they may run only after
  // `app.open` has returned. A row without a badge yields name and text, which makes the text the
  // key and the name its value. That is why a service that has lost its badge is missing from the
  // keys, as the check near the end expects.
  const badges = async () => Object.fromEntries((await rowTexts(page)).map(([badge, name]) => [name, badge]));
  const open = (name: string) => leave(page, () => rows(page).getByText(name, { exact: true }).click());
  const asked = async () => (await app.calls('getAllServiceInfosByServiceTypeV3')).length;
  // Each of the two starts asks for the details of 13 services, which uses up 26 of the 28
  // failures. The two left over make the first look into 车辆违章 and into 交管新闻 fail; the retry after
  // them succeeds.
  await fail(28);
  const page = await app.open({ user: '13800000000' });
  await eventually(page, asked).toBe(13);
  await app.forgetCalls();
  // The second start gets the same news again while the first details are still owed. Badges of 2
  // and 4 after it show that the counts haven't been added twice.
  await page.goto(app.address);
  await eventually(page, asked).toBe(13);
  expect(await badges()).toMatchObject({ 车辆违章: '2', 交管新闻: '4' });

  // A console doesn't show them, nor does a list that fails.
  await openPlace(page, 'XcjlPlace:SetupXcjlServingMainView');
  await openPlace(page, home);
  await app.answer({ method: 'InsuranceRemoteServer.getStoreServiceList', status: 500 });
  await open('车辆保险');
  await page.getByText('加载失败').waitFor();
  await leave(page, () => tap(page, '返回'));
  expect(await badges()).toMatchObject({ 行车记录: '1', 车辆保险: '3' });

  await open('车辆违章');
  await page.getByText('网络不给力').waitFor();
  await leave(page, () => tap(page, '返回'));
  await open('交管新闻');
  await page.getByText('加载失败').waitFor();
  await tap(page, '重试');
  await page.getByText('中山路五处路口启用绿波带').waitFor();
  await leave(page, () => tap(page, '返回'));
  // 车辆违章 keeps its 2 because its screen could only report the network error. Opening a service
  // isn't enough to clear a badge when its messages failed to load.
  expect(await badges()).toMatchObject({ 车辆违章: '2', 交通资讯: '1' });
  // A pushed message, and a card of news that is older than those which have come.
  await open('车辆违章');
  await page.getByText(/青年路与永安路交叉口东侧有一条新的违法停车记录/).waitFor();
  await page.getByText('电子警察违法可以在线处理').waitFor();
  await leave(page, () => tap(page, '返回'));
  expect(Object.keys(await badges())).not.toContain('车辆违章');

  // The phone's own clock may be ahead: what is published in between would have no badge.
  await app.forgetCalls();
  await page.goto(app.address);
  const since = { Jgxwlasttime: time(1, '10:30:00') };
  // `toMatchObject` ignores what isn't listed, so the empty object accepts any service states and
  // only the time of the last news is compared.
  await eventually(page, () => app.calls('getServiceInfosV3')).toMatchObject([['getServiceInfosV3', [{}, since]]]);
});

test('a badge ends with a visit, also where the service shows no messages', async () => {
  // With a single service there is a single row, which lets `rows(page).click()` work without a
  // filter; Playwright refuses to click a locator that matches several elements.
  await app.reply(UserRemoteService, 'getAppServices', [service('cjg', '车驾管')]);
  const news = new NewServiceInfoResponse({ service: 'cjg', counts: 2, msg: '新业务', pushTime: time(0, '08:15:00') });
  await app.reply(UserRemoteService, 'getServiceInfosV3', [new Map([['Vessa市', new Map([['cjg', news]])]])]);
  const page = await app.open({ user: '13800000000' });
  await expect.poll(() => rowTexts(page)).toEqual([['2', '车驾管', '08:15', '新业务']]);
  await leave(page, () => rows(page).click());
  await leave(page, () => tap(page, '返回'));
  expect(await rowTexts(page)).toEqual([['车驾管', '车驾管']]);
});

test('a long pull renews the cities, their services and the news, but not twice within 20 seconds; so does the next day', async () => {
  const page = await app.open({ user: '13800000000' });
  await expect.poll(() => stored(page, 'LocalNewServiceInfo')).not.toBeNull();
  // Returns once the panel's `data-pulled` is empty again, so that the next pull or count doesn't
  // start in the middle of this one.
  const pullDown = async (way: number) => {
    await pull(page.locator('.ScrollPanel'), way);
    await page.locator('.ScrollPanel[data-pulled=""]').waitFor();
  };
  const reloads = async () => (await app.calls('getCitys')).length;
  const asked = async () => (await app.calls('getServiceInfosV3')).length;
  // The start itself has just loaded everything, so even a long pull brings no reload yet. After
  // 20,001 ms a pull of 80 is still too short, and the pull of 200 gives the first reload.
  await pullDown(200);
  expect(await reloads()).toBe(0);
  await pass(page, 20_001);
  await pullDown(80);
  expect(await reloads()).toBe(0);
  await pullDown(200);
  expect(await reloads()).toBe(1);
  await pullDown(200);
  expect(await reloads()).toBe(1);
  // A pushed message may change the services.
  await page.evaluate(() => {
    // Setting the flag by hand stands for the pushed message. The pull that follows comes within
    // the 20 seconds and must reload all the same.
    window.app.MySession.homeServicesStale = true;
  });
  await pullDown(200);
  expect(await reloads()).toBe(2);
  // The start asks as well.
  await eventually(page, asked).toBe(3);

  // On a full phone nobody can tell later when the answer came.
  await page.evaluate(() => {
    localStorage.removeItem(Object.keys(localStorage).find((name) => name.startsWith('LocalNewServiceInfo.'))!);
    // Removing the record and making every later write throw leaves the page with nothing stored
    // that could tell when the news was fetched. The override lives in this document, so the page
    // must not be reloaded before the end of the test.
    Storage.prototype.setItem = () => {
      throw new DOMException('Full', 'QuotaExceededError');
    };
  });
  const ofYesterday = () => rows(page).getByText('昨天', { exact: true }).count();
  expect(await ofYesterday()).toBeGreaterThan(0);
  await hide(page);
  // A day later the rows marked 昨天 are two days old, and the label must go as soon as the page is
  // back, before any new answer.
  await page.clock.fastForward('24:00:00');
  // A phone that has just been unlocked often has no network yet.
  await app.answer({ method: 'UserRemoteService.current', status: 500 });
  await comeBack(page);
  expect(await ofYesterday()).toBe(0);
  await pass(page, 5000);
  // Three requests so far and one for the new day make four. The extra second below catches a
  // second request that the failed login might set off.
  await eventually(page, asked).toBe(4);
  await pass(page, 1000);
  expect(await asked()).toBe(4);
});

test('figures that failed come with a pull, and those of an earlier day are asked for again', async () => {
  for (const method of ['queryTraffsV2', 'queryJszByEffectiveness'])
    await app.answer({ method: `TraffRemoteService.${method}`, status: 500 });
  const page = await app.open({ user: '13800000000' });
  const figures = () => page.locator('.UserCard_figures b').allInnerTexts();
  // A figure that couldn't be fetched shows a dash and not a zero, which would read as a clean
  // record.
  expect((await figures()).slice(0, 2)).toEqual(['-笔', '-分']);
  await pull(page.locator('.ScrollPanel'), 200);
  await eventually(page, async () => (await figures()).slice(0, 2)).toEqual(['8笔', '8分']);

  await openPlace(page, 'HelpPlace:SetupKnowSearchView');
  await page.evaluate(
    (yesterday) => {
      const key = Object.keys(localStorage).find((name) => name.startsWith('CarAndJszInfo.'))!;
      // Plants a figure of 2 with yesterday's date while home is closed. If home took the record
      // as it stands, the card would stay at 2分; the 8分 below can only come from a new query.
      localStorage[key] = JSON.stringify({ ...JSON.parse(localStorage[key]), ljjf: '2', queryJszDate: yesterday });
    },
    String(Date.now() - day),
  );
  await openPlace(page, home);
  await eventually(page, async () => (await figures())[1]).toBe('8分');
});

test('a user without a vehicle sees no figures and is sent to register one', async () => {
  const page = await app.open({ user: '13800000001', place: 'HelpPlace:SetupQuestionView' });
  // A place that follows sooner comes without a slide, and is gone before anybody sees it.
  await pass(page, 500);
  await page.evaluate((token) => window.app.goTo(token), home);
  // The card has to be read right after `goTo`, since the register view replaces home shortly
  // afterwards. Without a vehicle no violation query is sent, but the news are still asked for,
  // with `hphm` null.
  expect(await page.locator('.UserCard').innerText()).toBe('-\n-笔\n车辆违法\n-分\n驾驶证已计\n-天\n距车辆年检');
  await place(page).toBe('SetupRegisterCarView');
  await page.getByRole('textbox', { name: '车牌号码' }).waitFor();
  expect(await app.calls('queryTraffsV2')).toEqual([]);
  await eventually(page, () => app.calls('getServiceInfosV3')).toMatchObject([
    ['getServiceInfosV3', [{}, { hphm: null }]],
  ]);
});

test('damaged records count as none, and home shows the rest', async () => {
  const remembered = { userid: 10004, hphm: '奥A90817', phoneno: '13800000003' };
  const keys = { appSource: 'Lunvik', city: 'Vessa市', type: 'clwz', userId: '10004' };
  // Only the keys of these items are used. Each value is replaced below by JSON that breaks off
  // after a colon, so every parse of it fails. The user record stays whole, because without it
  // there would be no remembered login to show.
  const damaged = {
    ...item('LocalNewServiceInfo', city, {}),
    ...item('LocalCitys', { cityList: [] }, {}),
    ...item('LocalAppService', { appServiceList: [] }, {}),
    ...item('CarAndJszInfo', { phoneNo: remembered.phoneno }, {}),
    ...item('LocalPushMsgInfoStore', keys, {}),
    ...item('LocalNewsInfo', keys, {}),
  };
  const page = await app.open({
    place: home,
    storage: {
      ...guideSeen,
      ...item('LocalUserInfo', {}, remembered),
      ...Object.fromEntries(Object.keys(damaged).map((key) => [key, '{"lastModified":'])),
    },
  });
  await rows(page).first().waitFor();
  expect(await rows(page).count()).toBeGreaterThan(10);
  expect(await page.locator('.UserCard_plate').innerText()).toBe('奥A90817');
  // `stored` would throw on the broken text, so null proves that these records have been removed
  // and not just skipped.
  for (const name of ['LocalNewServiceInfo', 'CarAndJszInfo', 'LocalPushMsgInfoStore']) {
    expect(await stored(page, name)).toBeNull();
  }
});

test("the day's restriction is written once, from the server's answer for its own date", async () => {
  // The second table maps a bridge to plate endings, with the hours after the `$`; the fourth
  // holds remarks by bridge. A plate ending in 7 meets the first bridge and gets its remark too,
  // while one ending in 2 meets the second bridge, which has none.
  const tables = ['{}', '{"滨江大桥":"1、7$7:00-9:00","和平大桥":"2"}', '{}', '{"滨江大桥":"周六检修"}'];
  await app.reply(UserRemoteService, 'getVehicleLimitLine2', tables);
  const page = await app.open({ user: '13800000003' });
  const date = time(0, '').trim();
  await expect
    .poll(() => stored(page, 'LimitRemindInfo'))
    .toMatchObject({
      info: '您的车辆尾号是7,今日限行：滨江大桥。滨江大桥: 周六检修。',
      queryDate: date,
      showDate: expect.stringMatching(`^${date} \\d\\d:\\d\\d:\\d\\d$`),
    });
  const { lastModified } = await stored(page, 'LimitRemindInfo');
  await openPlace(page, 'HelpPlace:SetupKnowSearchView');
  await openPlace(page, home);
  expect(await app.calls('getVehicleLimitLine2')).toEqual([['getVehicleLimitLine2', date, 'Vessa市']]);
  // An unchanged `lastModified` shows that the second visit neither asked the server nor wrote the
  // record again.
  expect((await stored(page, 'LimitRemindInfo')).lastModified).toBe(lastModified);

  await openPlace(page, 'HelpPlace:SetupKnowSearchView');
  // The plate is changed in the running session while home is closed. The stored text must follow
  // the new ending 2, although the date is still the same.
  await page.evaluate(() => Object.assign(window.app.MySession.loginUser!.currentVehicle!, { hphm: '奥A90812' }));
  await openPlace(page, home);
  await expect
    .poll(() => stored(page, 'LimitRemindInfo'))
    .toMatchObject({ info: '您的车辆尾号是2,今日限行：和平大桥。' });
});

test('reminders are read by opening them, and can be deleted', async () => {
  const page = await app.open({ user: '13800000000' });
  await openPlace(page, 'HomePlace:SetupRemindView');
  const licence = rows(page).filter({ hasText: '驾驶证' });
  expect(await licence.innerText()).toMatch(/^1\n驾驶证\n\d\d-\d\d 08:30\n您的驾驶证/);
  await leave(page, () => licence.click());
  expect(await page.locator('.SingleMsg').count()).toBe(1);
  await pass(page, 300);
  await leave(page, () => tap(page, '返回'));
  expect(await licence.innerText()).toMatch(/^驾驶证/);

  await leave(page, () => licence.click());
  await tap(page, '删除');
  await tap(page, '确定');
  // The server has an older one.
  await page.getByText('驾驶证审验提醒').waitFor();
  await tap(page, '删除');
  await tap(page, '确定');
  await page.getByText('无更多消息，返回上一层...').waitFor();
  await place(page).toBe('SetupRemindView');
  expect(await licence.count()).toBe(0);
  // Opening sends status 1 and deleting sends status 2. The second opening has nothing unread and
  // sends an empty list, and the second deletion names both messages, the one already deleted
  // included.
  expect(await app.calls('updateMessageReadStatus')).toEqual([
    ['updateMessageReadStatus', ['9099'], 1],
    ['updateMessageReadStatus', [], 1],
    ['updateMessageReadStatus', ['9099'], 2],
    ['updateMessageReadStatus', ['9099', '8094'], 2],
  ]);
});

test("at the day's first start each service is asked once, although login and services both want the badges", async () => {
  const page = await app.open({ user: '13800000000', place: 'SettingPlace:SetupAboutView' });
  await page.evaluate(() => {
    // A service list with a `lastModified` of 1 is far out of date, so the next start has to fetch
    // the services while it also logs in.
    const record = {
      lastModified: '1',
      appServiceList: [{ cityName: 'Vessa市', cityValue: '8073', serviceValue: 'clwz' }],
    };
    localStorage['LocalAppService.{"appServiceList":[]}'] = JSON.stringify(record);
  });
  const [services, badges] = [await app.hold(page, 'getAppServices'), await app.hold(page, 'getServiceInfosV3')];
  await page.goto(app.address);
  // The badge request must be under way before the services arrive. Only then do both paths want
  // the same details at the same time, which is the case that could ask twice.
  await badges.reached();
  await services.release();
  await badges.release();
  const asked = async () =>
    (await app.calls('getAllServiceInfosByServiceTypeV3')).map(
      ([, maps]) => JSON.stringify(maps).match(/"servicetype":"(\w+)/)?.[1],
    );
  await eventually(page, asked).toContain('clwz');
  await openPlace(page, 'SettingPlace:SetupAboutView');
  const codes = await asked();
  // A set drops repeats and keeps the order, so the two lists are equal only if no service code
  // occurs twice.
  expect(codes).toEqual([...new Set(codes)]);
});

test.skipIf(process.env.LIVE)('home starts offline, and logs in by itself when the network is back', async () => {
  const page = await app.open({ user: '13800000000', keepsCopy: true });
  await rows(page).first().waitFor();
  // Going offline before the service worker is active would leave the reload without a page.
  // `void` drops the registration, so that nothing has to be passed back to the test.
  await page.evaluate(async () => void (await navigator.serviceWorker.ready));
  const browser = await page.context().newCDPSession(page);
  // With the browser's HTTP cache emptied, the offline reload can't be served from there and has
  // to rely on the copy kept by the service worker.
  await browser.send('Network.clearBrowserCache');
  await browser.detach();
  await page.context().setOffline(true);
  await page.reload();
  await page.locator('.home_offline').waitFor();
  // Once is enough.
  await told(page).toEqual([]);
  // `decode` rejects when a picture can't be loaded, so this line fails if the card's image is
  // missing from the offline copy.
  await page.locator('.UserCard img').evaluate((picture: HTMLImageElement) => picture.decode());
  await page.context().setOffline(false);
  await page.locator('.home_loggedOut').waitFor({ state: 'detached' });

  // Whoever starts offline can read what the phone keeps of a service, and write once the network is back.
  const open = (name: string) => leave(page, () => rows(page).getByText(name, { exact: true }).click());
  await page.context().setOffline(true);
  await page.reload();
  await open('车辆违章');
  await page.getByText('照片里的车不是我的，怎么申诉？').waitFor();
  await tap(page, '违法查询');
  await page.getByText('请检查您的网络').waitFor();
  await leave(page, () => tap(page, '返回'));
  await open('驾驶证');
  await page.context().setOffline(false);
  await eventually(page, () => page.evaluate(() => window.app.MySession.loginUser?.phoneNo)).toBe('13800000000');

  // The tabs open, too, instead of a login that can't work, and fill with the login.
  await page.context().setOffline(true);
  await page.reload();
  await leave(page, () => tap(page, '返回'));
  await go(page, '路上');
  await told(page).toEqual(['网络不给力']);
  const keys = page.locator('.sideButton img');
  // An image that hasn't loaded has a `naturalWidth` of 0 and is not counted.
  const drawn = () => keys.evaluateAll((all) => all.filter((key) => (key as HTMLImageElement).naturalWidth).length);
  await eventually(page, drawn).toBe(4);
  for (const tab of ['知道', '我']) {
    await leave(page, () => tap(page, tab));
    await place(page).not.toBe('SetupLoginView');
  }
  await page.context().setOffline(false);
  await page.getByText('已实名验证').waitFor();
});

test('a notice and a dialog can both be read, whichever comes first', async () => {
  const page = await app.open();
  for (const [width, height] of [
    [320, 480],
    [390, 844],
    [844, 390],
  ]) {
    await page.setViewportSize({ width, height });
    // All cases run in one go inside the page. Each dialog is tried in both orders after the
    // previous one has been hidden, and `getBoundingClientRect` forces the layout, so no waiting
    // is needed between showing and measuring.
    const covered = await page.evaluate(() => {
      const { Dialogs, MessageDialog, Toast } = window.app;
      const notice = () => Toast.make('网络不给力', 0).show();
      const dialogs = {
        short: () => Dialogs.alert('', '短'),
        long: () => Dialogs.alert('', '长'.repeat(400)),
        high: () => MessageDialog.show('', '高'.repeat(100), false, true).setButtons(true, true),
        waiting: () => MessageDialog.show('', '等'.repeat(40)),
      };
      return Object.entries(dialogs).flatMap(([name, dialog]) =>
        [
          [notice, dialog],
          [dialog, notice],
        ].flatMap((steps) => {
          MessageDialog.hide();
          for (const step of steps) step();
          const [toast, box] = ['.newToast', '.MessageDialog > *'].map((it) =>
            document.querySelector(it)!.getBoundingClientRect(),
          );
          // A case fails if the notice sticks out at the top or reaches below the upper edge of
          // the dialog. A notice from 20 to 60 over a dialog that starts at 50 is reported by
          // name; one that ends exactly at 50 is fine.
          return toast.top < 0 || toast.bottom > box.top ? [name] : [];
        }),
      );
    });
    expect(covered).toEqual([]);
  }
});
