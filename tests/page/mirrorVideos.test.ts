/*
 * Follows the mirror's road videos from the service's list to the files kept on the phone:
 * downloading, playing, sharing, deleting and loading more. The helpers address a row by its
 * index, so a test has to know the order of the list at that moment; it changes when the network
 * is gone or new videos come. What was downloaded is read from the cache named phone-files, and
 * what plays from the video elements themselves. Failures are set up for one call each, so that
 * the next try meets normal conditions.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { XcjlRemoteService } from '../../src/shared/XcjlRemoteService';
import { useApp } from '../support/app';
import { manyVideos } from '../support/manyMirrorRecords';
import { box, comeToRest, eventually, leave, place, pressBack, pull, tap, told } from '../support/steps';

const app = useApp();
const user = '13800000000';
const list = 'XcjlPlace:SetupBaspNewMainView';

const rows = (page: Page) => page.locator('.videoNewMsgPanel');
/**
 * The exact match matters, since 播放 is also the beginning of 播放视频.
 */
const key = (page: Page, row: number, name: string) => rows(page).nth(row).getByRole('button', { name, exact: true });
/**
 * Gives one number for each video element in the order of the document: 0 when paused, otherwise
 * its speed. So [3, 0] means that the first plays three times as fast and the second stands still.
 */
const playing = (page: Page) =>
  page.locator('video').evaluateAll((all: HTMLVideoElement[]) => all.map((one) => (one.paused ? 0 : one.playbackRate)));
/**
 * The keys of the cache are requests, so the path is taken from their address and decoded before
 * its ending is compared.
 */
const files = (page: Page, ending = '.mp4') =>
  page.evaluate(async (end) => {
    const kept = await (await caches.open('phone-files')).keys();
    return kept.map(({ url }) => decodeURIComponent(new URL(url).pathname)).filter((path) => path.endsWith(end));
  }, ending);

async function download(page: Page, row: number) {
  await key(page, row, '下载视频').click();
  // The row offers to play only once the download is complete, so this waits for its end.
  await key(page, row, '播放视频').waitFor();
}

/** Until the picture has really moved. It goes round, so that a busy machine finds it playing. */
async function play(page: Page, row: number) {
  const video = rows(page).nth(row).locator('video');
  await video.evaluate((element) => element.toggleAttribute('loop', true));
  await key(page, row, '播放视频').click();
  await expect.poll(() => video.evaluate((element: HTMLVideoElement) => element.currentTime)).toBeGreaterThan(0);
}

async function openFromHome(page: Page) {
  // The rows change places when their news have come.
  await comeToRest(page);
  await leave(page, () => tap(page, /行车记录/));
  await leave(page, () => tap(page, '行车视频'));
}

test.skipIf(process.env.LIVE)(
  'a downloaded video plays, also after a start without a network, until it is deleted',
  async () => {
    const page = await app.open({ user, keepsCopy: true });
    await openFromHome(page);
    await download(page, 1);
    const time = await rows(page).nth(1).locator('header time').innerText();
    // The name is made of the video's id, the digits of its time and a suffix; the separators in
    // the shown time are dropped.
    const path = `/kavruDownload/3299${time.replace(/\D/g, '')}_1.mp4`;
    expect(await files(page)).toEqual([path]);
    await play(page, 1);

    // A start without a network needs a service worker that already controls the page, or the goto
    // below would find nothing to load.
    await page.waitForFunction(() => navigator.serviceWorker.controller);
    await page.context().setOffline(true);
    await page.goto(`${app.address}?start`);
    await openFromHome(page);
    // Without the service only the downloaded video is listed, so it moves from row 1 to row 0.
    expect(await rows(page).locator('header time').allInnerTexts()).toEqual([time]);
    await play(page, 0);

    await page.context().setOffline(false);
    await page.reload();
    await tap(page, '编辑');
    // With the network back the whole list is there again, and the video is in row 1.
    await key(page, 1, '删除').click();
    await tap(page, '确定');
    await eventually(page, () => files(page)).toEqual([]);
    expect(await app.calls('delVideo')).toEqual([['delVideo', 3299]]);
    expect(await page.getByText(time).count()).toBe(0);
  },
);

test('a download that breaks off or finds no room says so, leaves no file, and can be tried again', async () => {
  const page = await app.open({ user, place: list });
  await page.evaluate(() => {
    const { fetch } = window;
    // Only the first request for a film is tampered with: the real fetch is put back as soon as it
    // has been caught, so that a later try gets the whole file.
    window.fetch = async (...args) => {
      if (!String(args[0]).includes('/road/film')) return fetch(...args);
      window.fetch = fetch;
      const body = new ReadableStream({
        // 500 of the 1000 bytes announced make the 50% that both screens show. The stream then
        // stays open until the cut event breaks it.
        start(half) {
          half.enqueue(new Uint8Array(500));
          addEventListener('cut', () => half.error(new TypeError('cut')));
        },
      });
      return new Response(body, { headers: { 'Content-Length': '1000' } });
    };
  });
  await key(page, 0, '下载视频').click();
  await page.getByText('50%').waitFor();
  // The share screen follows the same download.
  await leave(page, () => key(page, 0, '分享').click());
  await page.getByText('50%').waitFor();
  await page.evaluate(() => dispatchEvent(new Event('cut')));
  await told(page).toEqual(['下载文件失败:0']);
  // Half a file must not be left behind, or it could pass for a finished download.
  expect(await files(page)).toEqual([]);

  await page.evaluate(() => {
    const { put } = Cache.prototype;
    // This time the film arrives whole but can't be stored. put restores itself before it rejects,
    // so the third try succeeds.
    Cache.prototype.put = () => {
      Cache.prototype.put = put;
      return Promise.reject(new DOMException('', 'QuotaExceededError'));
    };
  });
  await tap(page, '下载视频');
  await told(page).toEqual(['手机存储空间不足，请清理后重试']);

  await tap(page, '下载视频');
  await page.getByRole('button', { name: '播放视频' }).waitFor();
  await leave(page, () => pressBack(page));
  await play(page, 0);
});

test('one video plays at a time, fast or on the full screen, and none once the screen is left', async () => {
  const page = await app.open({ user, place: list });
  await download(page, 0);
  await download(page, 1);
  await play(page, 0);
  await key(page, 0, '快进').click();
  expect(await playing(page)).toEqual([3, 0]);
  await play(page, 1);
  expect(await playing(page)).toEqual([0, 1]);
  await key(page, 0, '播放').click();
  // The first video goes on at normal speed; the 3 from before doesn't outlast the pause.
  expect(await playing(page)).toEqual([1, 0]);

  await key(page, 0, '全屏').click();
  expect(await page.locator('.overlay .VideoPlayer_stage').boundingBox()).toEqual({
    x: 0,
    y: 0,
    width: 390,
    height: 844,
  });
  // The first press of the back key closes only the full screen: the list stays open and the video
  // plays on.
  await pressBack(page);
  await place(page).toBe('SetupBaspNewMainView');
  expect(await playing(page)).toEqual([1, 0]);

  // A handle keeps hold of the element after it has left the document, where a locator would no
  // longer find it.
  const video = await page.locator('video').first().elementHandle();
  await leave(page, () => pressBack(page));
  expect(await video!.evaluate(({ paused, src }: HTMLVideoElement) => [paused, src])).toEqual([true, '']);
});

test('of 200 videos only those in sight load a picture, under a name that is no path', async () => {
  const page = await app.open({ user });
  await app.reply(XcjlRemoteService, 'getVideoInfos', manyVideos(200));
  const late = await app.hold(page, 'getVideoInfos');
  await openFromHome(page);
  await late.reached();
  // While the answer is held, the list must not claim that there are no videos.
  expect(await page.getByText('您未使用Movra后视镜上传行车记录视频').count()).toBe(0);
  await late.release();
  // The id follows video_v_ within a single path segment. Sorting and reversing puts 9000 first,
  // whatever order the pictures came in.
  const inSight = [9000, 8999, 8998].map((id) => `/kavruDownload/video_v_${id}.jpg`);
  await eventually(page, async () => (await files(page, '.jpg')).sort().reverse()).toEqual(inSight);
  await comeToRest(page);
  expect(await page.locator('.VideoPlayer img, video').count()).toBe(3);
  // One call serves the three pictures in sight; a call for each row would give more.
  expect(await app.calls('getVideoPicUrl')).toHaveLength(1);
});

test('pulls ask on from the oldest and the newest video, whichever came or changed last', async () => {
  const page = await app.open({ user });
  const videos = manyVideos(5);
  const answer = (...some: number[]) =>
    app.reply(
      XcjlRemoteService,
      'getVideoInfos',
      some.map((at) => videos[at]),
    );
  videos[4]!.sourcePath = '/v/film.mp4';
  await answer(1, 2, 4);
  await openFromHome(page);
  await download(page, 1);
  // Video 2 comes a second time and must not be listed twice: 3 rows and 2 answers make 4 rows.
  await answer(2, 3);
  await tap(page, '编辑');
  // The pull has to begin at the end of the list, otherwise it would merely scroll.
  await page.locator('.PullList').evaluate((list) => list.scrollTo(0, list.scrollHeight));
  await pull(page.locator('.PullList'), -200);
  await eventually(page, () => rows(page).count()).toBe(4);
  await tap(page, '编辑');
  // The row that has just been loaded must offer its delete key like the others.
  expect(await page.getByRole('button', { name: '删除' }).count()).toBe(4);
  await leave(page, () => pressBack(page));
  await answer(0);
  await leave(page, () => tap(page, '行车视频'));
  await eventually(page, () => rows(page).count()).toBe(5);
  // The last two arguments say where to go on from and in which direction: nothing yet at the
  // first opening, the oldest time after the pull at the end, the newest when the screen is opened
  // again.
  expect(await app.calls('getVideoInfos')).toEqual([
    ['getVideoInfos', 10001, user, '奥A12345', null, true],
    ['getVideoInfos', 10001, user, '奥A12345', '2015-08-12 06:00:00', false],
    ['getVideoInfos', 10001, user, '奥A12345', '2015-08-12 07:00:00', true],
  ]);
  // Newer ones that don't come with a network aren't passed over in silence.
  await leave(page, () => pressBack(page));
  await app.answer({ method: 'XcjlRemoteService.getVideoInfos', status: 500 });
  await leave(page, () => tap(page, '行车视频'));
  await told(page).toContain('网络不给力');
});

test('a list that was short at first follows a finger, and loads at its end, also in a browser without pan-up', async () => {
  const page = await app.open({ user });
  // What a browser doesn't know leaves the last value standing.
  await page.evaluate(() => {
    const { get } = Object.getOwnPropertyDescriptor(HTMLElement.prototype, 'style')!;
    const refusing = (style: CSSStyleDeclaration) =>
      new Proxy(style, {
        get: (_, name) => Reflect.get(style, name),
        // An ignored value still has to return true, because a set trap that returns false throws
        // in strict code. So pan-up is dropped in silence while pan-y gets through to the real
        // style.
        set: (_, name, value) => (name === 'touchAction' && /up|down/.test(value)) || Reflect.set(style, name, value),
      });
    Object.defineProperty(HTMLElement.prototype, 'style', {
      get() {
        return this.matches('.ScrollPanel') ? refusing(get!.call(this)) : get!.call(this);
      },
    });
    const { supports } = CSS;
    // supports takes either one condition or a property and a value; joining the arguments covers
    // both forms.
    CSS.supports = (...asked: string[]) => !/pan-(up|down)/.test(asked.join()) && supports(...(asked as [string]));
  });
  await openFromHome(page);
  await rows(page).nth(3).waitFor();
  const list = page.locator('.PullList');
  await pull(list, -300);
  // The drag covers 300 px, and more than 200 of them must arrive as scrolling, which shows that
  // the list follows the finger.
  await expect.poll(() => list.evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(200);
  await list.evaluate((panel) => panel.scrollTo(0, panel.scrollHeight));
  await pull(list, -200);
  // The first call came from opening the list, the second from the pull at its end.
  await eventually(page, () => app.calls('getVideoInfos')).toHaveLength(2);
});

test('a description has 50 characters at most, and an empty one is not sent', async () => {
  const page = await app.open({ user, place: list });
  await leave(page, () => key(page, 0, '分享').click());
  await tap(page, '请填写描述...');
  await box(page, '描述').focus();
  await page.keyboard.insertText(`<b>${'险'.repeat(60)}`);
  await page.getByText('(50/50)').waitFor();
  await tap(page, '完成');
  // The three characters of the tag count too, which leaves 47 of the 60 that were typed. The tag
  // must show as plain text.
  const text = `<b>${'险'.repeat(47)}`;
  await tap(page, text);
  await box(page, '描述').fill('');
  await tap(page, '完成');
  await comeToRest(page);
  // Finishing with the cleared box makes no second call, and the card keeps the earlier text.
  expect(await app.calls('saveVideoComment')).toEqual([['saveVideoComment', 3300, 'v26132700', '10001', text]]);
  expect(await page.locator('.shareVideo .card').innerText()).toBe(text);
});

test('the older list asks before it uses mobile data, then plays and keeps the video', async () => {
  const page = await app.open({ user, place: 'XcjlPlace:SetupXcjlServingMainView' });
  // Makes the phone report mobile data, which is what brings up the question before playing.
  await page.evaluate(() => Object.assign(globalThis.phoneShell!, { connectionType: () => '4g' }));
  await app.answer({ method: 'XcjlRemoteService.fetchRecordInfo1', status: 500 });
  await leave(page, () => tap(page, '报案视频'));
  await tap(page, '重试');
  const row = page.locator('.VideoMsgPanel').first();
  await row.getByRole('button', { name: '播放' }).click();
  await told(page).toEqual(['当前为非WIFI网络，播放视频需要消耗较大流量']);
  await tap(page, '确定');
  await row.getByRole('img', { name: '已下载' }).waitFor();
  await expect
    .poll(() => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0);
  expect(await files(page)).toHaveLength(1);

  await row.getByRole('button', { name: '删除' }).click();
  await tap(page, '确定');
  await eventually(page, () => files(page)).toEqual([]);
  // The three calls are the failure, the retry and a fresh fetch after the deletion.
  await eventually(page, () => app.calls('fetchRecordInfo1')).toHaveLength(3);
});
