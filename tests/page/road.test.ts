/*
 * Drives the road map with the sample phone's positions and checks the marks, panels and notices
 * as well as the requests behind them. Time is moved by hand: drive and pass let the page's clock
 * run on, so minutes of a journey take little real time. Answers are prepared before the step that
 * asks for them, either as a failure or as a reply of a remote service. Many tests end a failure
 * and go on in the same page, because the map has to recover without being opened anew.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { MyRoadLineInfo } from '../../src/shared/model/cb/MyRoadLineInfo';
import { EventPointComment } from '../../src/shared/model/EventPointComment';
import { TraffRemoteService } from '../../src/shared/TraffRemoteService';
import { UserRemoteService } from '../../src/shared/UserRemoteService';
import { useApp } from '../support/app';
import { drive, marker, openRoadMap, tapMarker } from '../support/roadMap';
import {
  box,
  comeToRest,
  eventually,
  fill,
  leave,
  logIn,
  openPlace,
  pass,
  place,
  pressBack,
  pull,
  tap,
  told,
} from '../support/steps';

const app = useApp();
const texts = (page: Page, selector: string) => eventually(page, () => page.locator(selector).allInnerTexts());

/** Of the user's own mark on the map, in pixels. */
async function distanceFromMiddle(page: Page): Promise<number> {
  const mark = (await page.locator('div[style*="zhixiang"]').boundingBox())!;
  // The distance is taken from the middle of the mark to the point 195, 395, in a straight line.
  // The mark must be visible, since a hidden one has no box.
  return Math.hypot(mark.x + mark.width / 2 - 195, mark.y + mark.height / 2 - 395);
}

test('a drive arrives whole, through a lost network and a tunnel; then nothing goes on', async () => {
  const page = await openRoadMap(app, 'Drive');
  await drive(page, 62);
  await page.context().setOffline(true);
  // The notice comes after two minutes; on a busy machine the page's time has gone on further than the story's.
  await drive(page, 52);
  await told(page).toEqual(['网络不给力']);
  await page.context().setOffline(false);
  await tap(page, 'Tunnel');
  await drive(page, 20);
  await tap(page, 'Drive');
  await drive(page, 10);
  expect(await distanceFromMiddle(page)).toBeLessThan(60);
  await leave(page, () => pressBack(page));
  await place(page).toBe('SetupHomeView');

  await eventually(page, () => app.calls('uploadMyRoadLine')).toHaveLength(2);
  // The recorded pieces are plain data. They are made into objects of the class again, because
  // parseTextForms is needed before the line's points can be read.
  const pieces = (await app.calls('uploadMyRoadLine')).map(([, piece]) => new MyRoadLineInfo(piece as MyRoadLineInfo));
  for (const piece of pieces) piece.parseTextForms();
  const times = pieces.flatMap(({ linePoints }) => linePoints!.map(({ timestamp }) => Number(timestamp) / 1000));
  // Pairs each time with the one before it: slice(1) shifts the list, so the times 0, 3, 7 give
  // the gaps 3 and 4.
  const gaps = times.slice(1).map((time, at) => time - times[at]);
  expect(Math.min(...gaps)).toBeGreaterThanOrEqual(2);
  // The one long gap is the tunnel, 20 seconds without a position. The time without a network must
  // leave none, as positions went on coming and only the sending had to wait.
  expect(gaps.filter((gap) => gap > 10)).toHaveLength(1);
  // The four stretches make 62 + 52 + 20 + 10 = 144 seconds, so more than 140 means that neither
  // the start nor the end is lost.
  expect(times.at(-1)! - times[0]).toBeGreaterThan(140);
  // Both pieces have the same line name, which holds them together as one drive; the second one
  // also has the end time.
  expect(pieces[1]).toMatchObject({ lineName: pieces[0].lineName, startAddress: '中山路', endTime: expect.anything() });

  await comeToRest(page);
  const requests: string[] = [];
  // Listens only from here on, after the map has been left and the page has come to rest, so the
  // last upload is not counted.
  page.on('request', (request) => /\/(map|rpc\/road)/.test(request.url()) && requests.push(request.url()));
  await drive(page, 70);
  expect([requests, await page.locator('.sample-drive').count()]).toEqual([[], 0]);
});

test('roads are asked for again after a failure, and then only when the map has moved', async () => {
  // Prepared before the map opens, since the map asks for the roads at its start.
  await app.answer({ method: 'TraffRemoteService.getAllRoadLineInfo', status: 500 });
  const page = await openRoadMap(app);
  await drive(page, 40);
  const asked = async () => (await app.calls('getLocation', 'getAllRoadLineInfo')).map(([method]) => method);
  // The first pair failed and the second brought the roads. No third pair follows in the 40
  // seconds, although the clock runs on.
  expect(await asked()).toEqual(['getLocation', 'getAllRoadLineInfo', 'getLocation', 'getAllRoadLineInfo']);
  expect(await marker(page, 'shiguA').count()).toBe(1);
  expect(await page.locator('.LocationUtil_speed').count()).toBeGreaterThan(0);

  await app.forgetCalls();
  await page.mouse.move(200, 200);
  await page.mouse.down();
  await page.mouse.move(280, 260, { steps: 4 });
  await page.mouse.up();
  await drive(page, 20);
  // Dragging the map by 80 and 60 pixels makes it ask for the location once more, but not for all
  // the roads.
  expect(await asked()).toEqual(['getLocation']);
  await tap(page, '定位');
  await page.locator('.GeolocationControl').waitFor({ state: 'hidden' });
});

test('an event is liked once, shared and commented on; a failed like is taken back', async () => {
  const page = await openRoadMap(app);
  await drive(page, 6);
  await tapMarker(page, 'shiguA');
  const counters = () => texts(page, '.RoadStatePanel footer button');
  await counters().toEqual(['4', '3', '2']);
  // The next like fails: the counter must stand at 4 again afterwards, and the user must be able
  // to try once more.
  await app.answer({ method: 'UserRemoteService.addZanValue', status: 500 });
  await tap(page, '点赞');
  await tap(page, '确定');
  await counters().toEqual(['4', '3', '2']);
  await tap(page, '点赞');
  await tap(page, '点赞');
  await tap(page, '分享');
  await counters().toEqual(['5', '3', '3']);
  // Three taps on 点赞 make two calls, the failed one and the one that counted; the last tap sends
  // nothing.
  expect(await app.calls('addZanValue')).toHaveLength(2);
  await pressBack(page);

  await tap(page, '查看照片');
  await tap(page, '下一张');
  await page.getByText('2/2').waitFor();
  await pressBack(page);
  await leave(page, () => tap(page, '评论'));
  expect(await page.locator('.RoadStatePanel').count()).toBe(0);
  await tap(page, '发送');
  await told(page).toEqual(['评论不可为空']);
  await tap(page, '确定');
  await fill(page, { 评论: ' <b>通了</b> ' });
  // The answer is held back so that the next sentence can be typed while the first is still on its
  // way. The success that follows must not empty the field.
  const slow = await app.hold(page, 'saveXclkComment');
  await tap(page, '发送');
  await fill(page, { 评论: '下一句' });
  await slow.release();
  await told(page).toEqual(['吐槽成功']);
  expect(await box(page, '评论').inputValue()).toBe('下一句');
  // The number's middle is hidden by asterisks, and the tags appear as text, which shows that a
  // comment is not read as markup. The blanks around it are sent as typed but are not shown.
  await texts(page, '.statusTucao_comment').toMatchObject({
    length: 4,
    0: expect.stringMatching(/^138\*{4}0000.*<b>通了<\/b>$/s),
  });
  expect(await app.calls('saveXclkComment')).toMatchObject([[expect.anything(), { content: ' <b>通了</b> ' }]]);

  // The phone's clock is ahead by all that it has jumped.
  const time = new Date(Date.now() + 600_000);
  const other = new EventPointComment({ id: '1_2_3', content: '又堵了', mobile: '13900000088', time });
  await app.reply(UserRemoteService, 'getXclkComment', [other]);
  await pull(page.locator('.PullList'), 200);
  // The reply held a single comment, yet five are shown: new ones are put before those already
  // there and don't replace them.
  await texts(page, '.statusTucao_comment').toMatchObject({ length: 5, 0: expect.stringContaining('又堵了') });

  await page.evaluate(() => window.app.MySession.setLoginUser(null));
  await fill(page, { 评论: '我也在' });
  await tap(page, '发送');
  await told(page).toEqual(['请先登录']);
  await leave(page, () => tap(page, '确定'));
  await logIn(page);
  // What the guest had typed must still be in the field after the way through the login.
  await eventually(page, () => box(page, '评论').inputValue()).toBe('我也在');
});

test('events on one spot are listed; the back key ends a voice, then a panel, then the map', async () => {
  // A sound of 40 seconds that makes no noise. It is put into the phone while the home screen is
  // still shown, before the map opens; void keeps the page from handing the object back to the
  // test.
  const sound = () => void Object.assign(phoneShell!, { openSound: () => ({ duration: 40, play() {}, release() {} }) });
  const page = await openRoadMap(app, 'Stand', (home) => home.evaluate(sound));
  await drive(page, 6);
  await tapMarker(page, 'yuyinB');
  await texts(page, '.EventPointList b').toEqual(['语音', '施工']);
  await tap(page, /^语音/);
  await page.getByText('00:39').waitFor();
  expect(await marker(page, 'bofangztB').count()).toBe(1);
  await tapMarker(page, 'shiguA');
  // Counts the player, the panel and the playing mark together. The first press ends the voice,
  // which takes player and mark away and leaves the panel; the second leaves nothing. Only the
  // third leaves the map.
  const shown = () => page.locator('.VoicePlayer:visible, .RoadStatePanel, img[src*="bofangztB"]').count();
  await pressBack(page);
  expect(await shown()).toBe(1);
  await pressBack(page);
  expect(await shown()).toBe(0);
  await leave(page, () => pressBack(page));
  await place(page).toBe('SetupHomeView');
});

test("one of the city's services shows at a time, and each is fetched once a day", async () => {
  const page = await openRoadMap(app);
  // The same two taps switch a service on and off, so what a call does depends on what is shown
  // already.
  const toggle = async (name: string) => {
    await tap(page, '显示');
    await tap(page, name);
  };
  await toggle('路口视频');
  await tapMarker(page, 'shipin');
  await page.locator('.RoadVideoPanel img').waitFor();
  await tap(page, '播放');
  await page.locator('.RoadVideoPanel video').waitFor();
  // The method's name and its first argument are cut off. The picture is asked for with the panel,
  // the video only after the tap on 播放.
  expect((await app.calls('getRoadPicAndVideoV2')).map((call) => call.slice(2))).toEqual([
    ['0', 'pic'],
    ['0', 'video'],
  ]);
  await toggle('高发违停');
  expect(await marker(page, 'shipin').or(page.locator('.RoadVideoPanel')).count()).toBe(0);
  await toggle('路口视频');
  await marker(page, 'shipin').first().waitFor();
  // Both methods are counted together: one call is enough, although 路口视频 was switched on twice.
  expect(await app.calls('getAddressLablesV3', 'getAddressLablesV3OfCity')).toHaveLength(1);
  await toggle('路口视频');
  expect(await marker(page, 'shipin').count()).toBe(0);
});

test('when only the address service fails, nobody is told that he has no position', async () => {
  const page = await openRoadMap(app);
  // Only the address lookup is cut off; the phone still gives positions. Both notices below must
  // therefore speak of the network and not of the position.
  await page.route('**/geocoder?*', (route) => route.abort());
  await tap(page, '事故报案');
  await told(page).toEqual(['网络不给力，请检查您的网络']);
  await tap(page, '确定');
  await tap(page, '显示');
  await tap(page, '高发违停');
  await told(page).toEqual(['网络不给力']);
});

test.each([
  ['540 m', '114.3072,30.5954'],
  ['700 m', '114.3125,30.5928'],
  ['12 km', '114.43,30.5928'],
])(
  'a link to the nearby terminals shows the nearest one and the user in the middle, also from %s away',
  async (_, position) => {
    // Entries are joined by @ and their fields by ~. The far terminal stands first in the reply,
    // so a map that simply took the first entry would fail.
    const far = '2~远路9号~二队~114.9,30.9~true~08:30~17:00';
    await app.reply(
      TraffRemoteService,
      'getAddrssInfoOfCity',
      `${far}@1~中山路1号~一大队~${position}~true~08:30~17:00`,
    );
    const page = await openRoadMap(app);
    await openPlace(page, 'SettingPlace:SetupAboutView');
    // The parameter must be put before the map opens, because it is what turns the plain map into
    // the one that shows the terminals.
    await page.evaluate(() => window.app.clientFactory.putParam({ key: 'fjzd', view: 'SetupRoadSpeedView' }, 'fjzd'));
    await openPlace(page, 'LocationPlace:SetupRoadSpeedView');
    await marker(page, 'zhongduan').waitFor({ state: 'attached' });
    expect(await distanceFromMiddle(page)).toBeLessThan(60);
    // No key lies over it.
    const isFree = (mark: Element) => {
      const { x, y, width, height } = mark.getBoundingClientRect();
      // elementFromPoint gives the topmost element at the mark's middle, so this is true only when
      // nothing covers it.
      return document.elementFromPoint(x + width / 2, y + height / 2) === mark;
    };
    await eventually(page, () => marker(page, 'zhongduan').evaluate(isFree)).toBe(true);
    await tapMarker(page, 'zhongduan');
    await texts(page, '.InfoWindow').toEqual([expect.stringMatching(/^一大队.*工作日：08:30 , 17:00/s)]);
  },
);

test("the banner names today's barred bridges once the city can be asked, and what was kept outlasts a failure", async () => {
  const tables = ['', '{"甲桥":"5$全天","乙桥":"6$5点起"}', '', ''];
  const page = await openRoadMap(app, 'Stand', async (home) => {
    // Home asks for them, too, and keeps them in the same item.
    await eventually(home, () => home.evaluate(() => Object.keys(localStorage).join())).toContain('LimitInfos');
    await home.evaluate(() => localStorage.removeItem('LimitInfos.{"city":"Vessa市"}'));
    await app.answer({ method: 'UserRemoteService.getVehicleLimitLine2', status: 500 });
    await app.reply(UserRemoteService, 'getVehicleLimitLine2', tables);
  });
  const putBehindAnotherApp = (isPaused: boolean) =>
    page.evaluate((value) => void Object.assign(window.app.MyShellEventManager, { isPaused: value }), isPaused);
  // While the app counts as paused, 20 seconds pass without a banner. Once it is in front again,
  // ten seconds are enough for it to appear.
  await putBehindAnotherApp(true);
  await drive(page, 20);
  expect(await page.locator('.RestrictionBanner:visible').count()).toBe(0);
  await putBehindAnotherApp(false);
  await drive(page, 10);
  await texts(page, '.RestrictionBanner:visible').toEqual(['甲桥']);
  // Two rounds, because the first shows that the kept table is used when the request fails, and
  // the second that this failure has not overwritten it.
  for (const _ of ['first look', 'second look']) {
    await openPlace(page, 'SettingPlace:SetupAboutView');
    await app.answer({ method: 'UserRemoteService.getVehicleLimitLine2', status: 500 });
    await leave(page, () => tap(page, '返回'));
    await comeToRest(page);
    await texts(page, '.RestrictionBanner:visible').toEqual(['甲桥']);
  }
});

test('a refused position is told once; once it is allowed, the map shows the user and records the drive', async () => {
  const page = await openRoadMap(app, 'Refuse');
  await told(page).toEqual(['您不允许地理定位']);
  await pass(page, 12_000);
  // Twelve seconds later there is no second notice, although the position is still refused.
  await told(page).toEqual([]);
  await marker(page, 'shiguA').waitFor();
  await tap(page, '上报路况');
  await tap(page, '拥堵');
  // Here the reason stands inside the panel for the report, while the accident report below tells
  // it in a notice.
  await page.locator('.UploadPanel').getByText('您不允许地理定位').waitFor();
  await tap(page, '关闭');
  await tap(page, '事故报案');
  await told(page).toContainEqual(expect.stringContaining('需要开启GPS定位功能'));
  await tap(page, '确定');
  expect(await page.locator('div[style*="zhixiang"]').count()).toBe(0);
  await tap(page, 'Drive');
  await drive(page, 70);
  await page.locator('div[style*="zhixiang"]').waitFor();
  // The 70 seconds since the permission are enough for one piece, so the recording starts without
  // the map being opened again.
  expect(await app.calls('uploadMyRoadLine')).toHaveLength(1);
  await leave(page, () => tap(page, '知道'));
  // The sample phone's panel shows for as long as a watch runs.
  await page.locator('.sample-drive').waitFor({ state: 'detached' });
});

test('a map whose library has not come is asked for again at a tap, and with the network', async () => {
  const page = await app.open({ user: '13800000000' });
  const library = /mapDrawing/;
  await page.route(library, (route) => route.abort());
  await leave(page, () => tap(page, '路上'));
  const notice = page.getByText('网络不给力,稍后再试试吧!');
  await notice.waitFor();
  // The waiting starts before the tap, or a quick request could be missed. The library is still
  // cut off, so the same notice has to come back.
  const asked = page.waitForRequest(library);
  await tap(page, '重试');
  await asked;
  await notice.waitFor();
  // The page is taken offline before the library is let through. So it is the network's return,
  // and not another tap, that makes the map load.
  await page.context().setOffline(true);
  await page.unroute(library);
  await page.context().setOffline(false);
  await page.locator('.leaflet-tile-loaded').first().waitFor();
});

test('at a first visit without tiles the map says so, starts all the same, and gets them with the network', async () => {
  const page = await app.open({ user: '13800000000' });
  const pictures = /\/tiles\/|shangbao\.png/;
  await page.route(pictures, (route) => route.abort());
  await leave(page, () => tap(page, '路上'));
  await told(page).toEqual(['地图加载失败，请检查您的网络']);
  // The map starts its work without its pictures: this request goes out although not one tile has
  // come.
  await eventually(page, () => app.calls('getRoadLineNum')).toHaveLength(1);
  await page.context().setOffline(true);
  await page.unroute(pictures);
  await page.context().setOffline(false);
  await page.locator('.leaflet-tile-loaded').first().waitFor();
  const key = page.locator('img[src$="shangbao.png"]');
  // A width above zero means that the picture was really loaded; the mark for a missing picture
  // must be gone as well.
  const isShown = ({ naturalWidth, dataset }: HTMLImageElement) => naturalWidth > 0 && !('missing' in dataset);
  await eventually(page, () => key.evaluate(isShown)).toBe(true);
});
