/*
 * Walks through the screens around the car's mirror: photos, start place, news hub, position
 * queries, track playback and lists that fail to load. A test opens the app, prepares what the
 * service will answer through app.answer or app.reply, acts as a user would, then compares the
 * texts shown, the recorded calls or what lies in localStorage. A prepared answer serves one call,
 * after which the usual one returns, so it has to be set before the step that asks. app.hold keeps
 * an answer back until release, which lets a test leave the screen meanwhile.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { NewsType } from '../../src/shared/_enum/NewsType';
import { AllNewsRemoteService } from '../../src/shared/AllNewsRemoteService';
import { HljsRemoteService } from '../../src/shared/HljsRemoteService';
import { Article } from '../../src/shared/model/Article';
import { MapPoint } from '../../src/shared/model/cb/MapPoint';
import { NewsCardWidthArticle } from '../../src/shared/model/NewsCardWidthArticle';
import { HsjLastPointResp } from '../../src/shared/model/wzcx/HsjLastPointResp';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { XcjlRemoteService } from '../../src/shared/XcjlRemoteService';
import { guideSeen, useApp } from '../support/app';
import { trackAt } from '../support/manyMirrorRecords';
import { installMap } from '../support/mapStandIn';
import {
  comeToRest,
  eventually,
  leave,
  openPlace,
  pass,
  pressBack,
  pull,
  stopClock,
  tap,
  told,
} from '../support/steps';

const app = useApp();
const user = '13800000000';
/**
 * Keys carry more after the name, so the first one that starts with it counts. A missing key gives
 * null instead of making JSON.parse fail.
 */
const stored = (page: Page, name: string) =>
  page.evaluate(
    (start) => JSON.parse(Object.entries(localStorage).find(([key]) => key.startsWith(start))?.[1] ?? 'null'),
    name,
  );

async function openService(page: Page, name: RegExp) {
  // The rows of home change places when their news have come.
  await comeToRest(page);
  await leave(page, () => tap(page, name));
}

test('three photos of an accident outlast the samples, a deletion and a failure told elsewhere, and are posted in their order', async () => {
  const page = await app.open({ user, place: 'XcjlPlace:SetupSczpMainView' });
  // Each picture is a text that tells its number, source and options. Plus, slash and equals sign
  // also occur in base64 and must survive the form encoding of the post.
  await page.evaluate(() => {
    let count = 0;
    globalThis.phoneShell!.getPicture = async ({ source, quality, correctOrientation }) =>
      `${++count}+${source}/${quality}=${correctOrientation}`;
  });
  const take = async (slot: RegExp, source: string) => {
    await tap(page, slot);
    await tap(page, source);
    // A sheet that is still closing could catch the next tap.
    await page.locator('.actionSheet').waitFor({ state: 'detached' });
  };
  await take(/车头/, '拍照');
  await take(/车尾/, '拍照');
  // With two of three photos this must send nothing; the two calls counted at the end are the
  // later ones.
  await tap(page, '上传');
  await leave(page, () => tap(page, '拍摄样张'));
  await leave(page, () => pressBack(page));
  await take(/损伤/, '从相册选择');
  await leave(page, () => tap(page, /车尾/));
  await tap(page, '删除');
  await leave(page, () => page.locator('.actionSheet').getByText('删除').click());
  // This is the fourth picture taken, though it fills the second slot: the post must hold 1, 4, 3,
  // in the order of the slots and not of the shots.
  await take(/车尾/, '拍照');

  await app.answer({ method: 'upload.lnvjmobile/xcjlUploadImage', body: '{"code":"0001","status":0}' });
  const late = await app.hold(page, 'xcjlUploadImage');
  await tap(page, '上传');
  // The screen is left while the upload is still held, so its failure has to be told on another
  // screen and must name what failed.
  await pressBack(page);
  await leave(page, () => pressBack(page));
  await late.release();
  await told(page).toEqual(['上传证据：网络不给力，请检查您的网络']);
  await tap(page, '确定');
  await openPlace(page, 'XcjlPlace:SetupSczpMainView');
  // Waiting starts before the tap, or a quick request could be missed.
  const posted = page.waitForRequest(/xcjlUploadImage/);
  await leave(page, () => tap(page, '上传'));
  await page.getByText('上传证据成功').waitFor();
  // The upload time differs from run to run, so it is replaced by NOW; in the form its space is a
  // plus and its colons are %3A.
  expect((await posted).postData()!.replace(/\d{4}-\d\d-\d\d\+\d\d%3A\d\d%3A\d\d/, 'NOW')).toBe(
    'carNo=%E5%A5%A5A12345&carType=02&phoneNo=13800000000&uploadTime=NOW&sourceType=1' +
      '&pic1=1%2Bcamera%2F25%3Dtrue&pic2=4%2Bcamera%2F25%3Dtrue&pic3=3%2Blibrary%2F25%3Dfalse',
  );
  expect(await app.calls('lnvjmobile/xcjlUploadImage')).toHaveLength(2);
  await leave(page, () => pressBack(page));
  expect(await page.locator('.photoTile[data-empty]').count()).toBe(3);
});

test("the mirror's photos are listed, shown with their place, and deleted", async () => {
  const page = await app.open({ user, place: 'XcjlPlace:SetupMvrSspListView' });
  await leave(page, () => tap(page, '美景'));
  const photos = page.getByRole('button', { name: /照片$/ });
  await eventually(page, () => photos.count()).toBe(12);
  await leave(page, () => photos.first().click());
  await page.getByText(/中山路.*由南向北$/).waitFor();
  await tap(page, '全屏查看');
  await pressBack(page);
  await tap(page, '删除');
  await leave(page, () => tap(page, '确定'));
  expect(await photos.count()).toBe(11);
  await eventually(page, () => photos.locator('img[src^="blob:"]').count()).toBe(11);
  // toMatchObject also compares the length of arrays, so this shows that the list isn't fetched
  // again after the deletion.
  expect(await app.calls('getUserMvrSspImageV3', 'delUserMvrSspImage')).toMatchObject([
    ['getUserMvrSspImageV3', { type: 505, userId: 10001, newer: true, startTime: null }],
    ['delUserMvrSspImage', { type: 503, userId: 10001, photoId: 'P7100' }],
  ]);

  await leave(page, () => photos.first().click());
  const late = await app.hold(page, 'delUserMvrSspImage');
  await tap(page, '删除');
  await tap(page, '确定');
  await pressBack(page);
  await leave(page, () => pressBack(page));
  // While the service hasn't answered, the photo stays in the list; it goes once the answer comes,
  // though the view that asked is closed.
  expect(await photos.count()).toBe(11);
  await late.release();
  await eventually(page, () => photos.count()).toBe(10);
});

test('where the car was started is asked for until it is known, also without the map service, and then no more', async () => {
  const page = await app.open({ user });
  await openService(page, /行车记录/);
  await page.route('**/convert?*', (route) => route.abort());
  // With a label, its text and one label element must show; without one, the network message and
  // no label.
  const look = async (label?: string) => {
    await leave(page, () => tap(page, /点击查看位置/));
    if (label) await page.getByText(label).waitFor();
    else await told(page).toEqual(['你的网络好像有点问题,请重试![M-97]']);
    expect(await page.locator('.mvrStartUpLocation_label').count()).toBe(label ? 1 : 0);
    if (!label) await tap(page, '确定');
    await leave(page, () => pressBack(page));
  };
  await app.answer({ method: 'XcjlRemoteService.getUserMvrStartUpLocation', status: 500 });
  await look();
  // A position of 0, 0 counts as not known yet, so the next look asks again.
  await app.reply(XcjlRemoteService, 'getUserMvrStartUpLocation', new MapPoint({ lng: 0, lat: 0 }));
  await look('爱车暂未定位成功，请稍候再查看哦');
  await look('主人，我在这里');
  await look('主人，我在这里');
  // Four looks make three calls: the failure, the 0, 0 and the real position, which the fourth
  // look takes from what is kept.
  expect(await app.calls('getUserMvrStartUpLocation')).toHaveLength(3);
});

test('the hub fetches older news ten at a time, and is found again as it was left', async () => {
  const held = DateUtil.formatDateTime(new Date(Date.now() - 86_400_000));
  // The key has to match the app's own to the letter, with the fields in this order, or the held
  // card isn't found.
  const item = 'LocalNewsInfo.{"appSource":"Lunvik","city":"Vessa市","type":"xcjl","userId":"10001"}';
  const storage = { ...guideSeen, [item]: `{"newsCards":[{"id":99,"time":"${held}"}]}` };
  const page = await app.open({ user, storage, place: 'XcjlPlace:SetupXcjlServingMainView' });
  const older = Array.from({ length: 14 }, (_, at) => {
    const time = DateUtil.formatDateTime(new Date(Date.now() - (100 + at) * 86_400_000));
    const articles = [new Article({ cardid: at, content: `旧闻${at}` })];
    return new NewsCardWidthArticle({ id: at, time, newsType: NewsType.纯文本.code, articles });
  });
  // Drops the calls made while opening, so that the comparison below sees the pull alone.
  await app.forgetCalls();
  await app.reply(AllNewsRemoteService, 'getServiceNewsCards', older);
  await pull(page.locator('.PullList'), 200);
  await eventually(page, () => page.getByText(/^旧闻/).count()).toBe(10);
  // The question goes on from the time of the card already held, a day ago.
  expect(await app.calls('getServiceNewsCards')).toEqual([
    ['getServiceNewsCards', held, true, expect.any(String), 'xcjl'],
  ]);
  await leave(page, () => tap(page, '上传证据'));
  await leave(page, () => pressBack(page));
  expect(await page.getByText(/^旧闻/).count()).toBe(10);
});

test('each answer about the position is a card, and only a real position is kept', async () => {
  const page = await app.open({ user });
  await openService(page, /位置查询/);
  const query = async (text: RegExp) => {
    await tap(page, '查询车辆实时位置');
    await page.getByText(text).waitFor();
  };
  await app.answer({ method: 'HljsRemoteService.hsjLastPoint', code: 'M-16', message: '' });
  await query(/^该功能需要安装激活/);
  // One zero coordinate is enough to make the position unusable, even beside a longitude that
  // isn't zero.
  await app.reply(HljsRemoteService, 'hsjLastPoint', new HsjLastPointResp({ gpsLat: '0', gpsLng: '116400000' }));
  await query(/^车辆位置获取失败/);
  await query(/^您的车辆奥A12345当前所在当前位置：./);
  expect((await app.calls('hsjLastPoint'))[0]).toEqual(['hsjLastPoint', '70018', '奥A12345', '02']);
  // Three answers came, but the refusal and the zero latitude left nothing behind.
  expect((await stored(page, 'LocalUserWzcxInfo')).hsjLastPointInfos).toHaveLength(1);
  const times = page.locator('.chatTime');
  const timesBefore = await times.count();

  const late = await app.hold(page, 'hsjLastPoint');
  await tap(page, '查询车辆实时位置');
  // Makes sure the request is under way before the user turns to an older card.
  await late.reached();
  await pressBack(page);
  await leave(page, () => tap(page, /您的车辆/));
  await page.locator('img[src$="dingwei.png"]').waitFor();
  await late.release();
  await leave(page, () => pressBack(page));
  // The answer came while the map was open, yet its card is there on return, with a single new
  // time.
  await eventually(page, () => page.getByText(/^您的车辆/).count()).toBe(2);
  expect(await times.count()).toBe(timesBefore + 1);
  // Without an address from the geocoder the card still comes, and points to the map instead.
  await page.route('**/geocoder?*', (route) => route.abort());
  await query(/^您的车辆奥A12345当前所在当前位置：见地图/);
});

test('a mirror that was activated a moment ago is asked by its own number', async () => {
  const page = await app.open({ user: '13800000003' });
  await tap(page, '确定');
  await comeToRest(page);
  await tap(page, /激活后视镜/);
  await leave(page, () => tap(page, 'Found'));
  await leave(page, () => pressBack(page));
  await openService(page, /位置查询/);
  await tap(page, '查询车辆实时位置');
  await page.getByText(/^您的车辆奥A90817当前所在当前位置：./).waitFor();
  expect(await app.calls('hsjLastPoint')).toEqual([
    ['hsjLastPoint', expect.stringMatching(/^70\d{3}$/), '奥A90817', '02'],
  ]);
});

test('a track is played back in steps of 50 m, pauses, and gives way to another time; an empty or a late one starts nothing', async () => {
  const page = await app.open({ user });
  await page.addInitScript(installMap);
  // An init script runs only in documents loaded after it was added, hence the reload.
  await page.reload();
  await openService(page, /轨迹回放/);
  const tellMap = (type: string) => page.evaluate((name) => mapStandIn.maps[0]!.dispatchEvent(new Event(name)), type);
  /** The number of points of each marker and line. */
  const drawn = () => page.evaluate(() => [...mapStandIn.maps[0]!.overlays].map(({ points }) => points.length));
  const start = async (metres?: number[]) => {
    if (metres) await app.reply(HljsRemoteService, 'hsjGetPoints', trackAt(metres));
    await tap(page, '回放选项');
    await tap(page, '开始回放');
  };
  await start();
  await told(page).toEqual(['地图还未加载完成，请取消后再试']);
  await pressBack(page);
  await tellMap('tilesloaded');
  await start([]);
  await told(page).toEqual(['没有可以回放的轨迹']);
  expect(await stored(page, 'LocalUserGjhfInfo')).toBeNull();
  await app.answer({ method: 'HljsRemoteService.hsjGetPoints', status: 500 });
  await start();
  await told(page).toEqual(['你的网络好像有点问题,请重试![M-97]']);
  await tap(page, '确定');

  // With the clock stopped, the time that is kept and the lines drawn don't hang on the speed of
  // the machine.
  await stopClock(page, '2030-03-08T14:25:00+08:00');
  await start([0, 10, 30, 60, 160, 170, 180]);
  await eventually(page, () => stored(page, 'LocalUserGjhfInfo')).toMatchObject({
    hsjLastPointInfo: { collecttime: '20300308142500' },
  });
  await pass(page, 2400);
  // A line ends where at least 50 m are covered: 0, 10, 30, 60 make one of 4 points, 60 and 160
  // one of 2, and the rest, 160, 170, 180, one of 3. So far there are two markers and the first
  // line.
  expect(await drawn()).toEqual([1, 1, 4]);
  await tellMap('click');
  // The click has paused the playback, so even 5 seconds add no line.
  await pass(page, 5000);
  expect(await drawn()).toEqual([1, 1, 4]);
  await tap(page, '继续回放');
  await pass(page, 3600);
  expect(await drawn()).toEqual([1, 4, 2, 1, 3]);
  // Another time takes the place of the one that plays.
  for (const metres of [
    [0, 500, 1000],
    [0, 100],
  ]) {
    await start(metres);
    await page.getByText('正在获取回放的轨迹').waitFor({ state: 'hidden' });
    await pass(page, 2400);
  }
  await pass(page, 2400);
  // 1, 4, 2, 3 remain of the first track. The second leaves 1 and 2, cut off after the first of
  // its two lines, and the third adds 1, 1, 2. A playback that ran on after being replaced would
  // add another line.
  expect(await drawn()).toEqual([1, 4, 2, 3, 1, 2, 1, 1, 2]);

  const late = await app.hold(page, 'hsjGetPoints');
  await start([0, 100]);
  await late.reached();
  await page.evaluate(() => window.app.goTo('HomePlace:SetupHomeView'));
  await late.release();
  await pass(page, 3000);
  // The late answer draws nothing on a map that was left; what is kept is the last point of the
  // track, at 100 m.
  expect(await drawn()).toEqual([]);
  expect((await stored(page, 'LocalUserGjhfInfo')).hsjLastPointInfo.maplat).toBe(trackAt([100])[0]!.maplat);
});

test.each([
  ['XcjlPlace:SetupBaspNewMainView', 'XcjlRemoteService.getVideoInfos'],
  ['XcjlPlace:SetupMvrSspListDetailView', 'XcjlRemoteService.getUserMvrSspImageV3'],
  ['HljsPlace:OrderListView', 'HljsRemoteService.listHljsOrder'],
  ['HljsPlace:SetupHljsCardMessage', 'HljsRemoteService.listHljsOrder'],
  ['CameraPlace:SetupJBListView', 'SspRemoteService.getSsprecord'],
])('%s takes no failure for an empty list, and offers another try', async (token, method) => {
  const page = await app.open({ user: '13800000000' });
  // Set once the app is open and before the screen is, so that the screen's first call gets the
  // failure and the retry the usual answer.
  await app.answer({ method, status: 500 });
  await openPlace(page, token);
  await tap(page, '确定');
  await page.locator('.noDataWidget', { hasText: '加载失败' }).waitFor();
  await tap(page, '重试');
  await page.locator('.noDataWidget').waitFor({ state: 'detached' });
  await page.locator('.waitingPanel').waitFor({ state: 'detached' });
});
