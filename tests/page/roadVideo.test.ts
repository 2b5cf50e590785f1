/*
 * Checks the camera list, the saved roads and the paid viewing of road videos through the pages
 * themselves. Server answers are set by service and method, mostly before the step that asks for
 * them, and the recorded calls then show what was requested. The local storage carries state
 * between screens and reloads, such as cameras and guides already seen. Where a late answer
 * matters, the test holds it back, changes the screen and then lets it go.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { AddressAndDeviceInfoV2 } from '../../src/shared/model/AddressAndDeviceInfoV2';
import { RouteRemoteService } from '../../src/shared/RouteRemoteService';
import { UserRemoteService } from '../../src/shared/UserRemoteService';
import { guideSeen, useApp } from '../support/app';
import { comeToRest, eventually, fill, leave, openPlace, place, pressBack, tap, title, told } from '../support/steps';

const app = useApp();
const user = '13800000000';
const home = 'RoadVideoPlace:SetupRoadVideoHomeView';
/**
 * Marks the guides of both views as seen, so that no guide lies over the buttons. The first test
 * opens without this and has to tap 知道了 on both screens.
 */
const storage = {
  ...guideSeen,
  'GuideView.{"views":[]}': '{"views":["SetupRoadVideoHomeView","SetupRoadPicInfoView"]}',
};

const camera = (tag: string, at: number, more?: Partial<AddressAndDeviceInfoV2>) =>
  new AddressAndDeviceInfoV2({ district: '江左区', tag, ipaddress: `10.73.1.${at}`, sourcepath: `${at}`, ...more });
/**
 * Returns a polling expectation over the texts of districts and tags in the order of the screen,
 * so the caller must add a matcher and await it.
 */
const lines = (page: Page) => eventually(page, () => page.locator('.roadVideoHome_district button').allInnerTexts());

/**
 * Scrolls on by one page width and waits until a dot other than the first is current. It therefore
 * suits a step away from the first page; between two later pages the wait would end at once.
 */
async function turn(page: Page): Promise<void> {
  await page.locator('.Pager_strip').evaluate((strip) => strip.scrollBy(strip.clientWidth, 0));
  await page.locator('.Pager_dots .current:not(:first-child)').waitFor();
}

test('a title with a comma keeps its picture; collected cameras become a saved road, which plays and is deleted', async () => {
  // The first title contains a comma, the character that also joins the camera addresses in the
  // request below. Splitting a joined list of titles would give three parts for two cameras and
  // shift the pictures.
  const titles = ['东,西口', '北口'];
  const cameras = titles.map((name, at) => camera('桥头', at + 1, { title: name }));
  await app.reply(RouteRemoteService, 'getAddressLablesV3', cameras);
  // Names the tag as free, so the tap on it leads straight to the cameras, without the question
  // that the test of the payment has to confirm.
  await app.reply(RouteRemoteService, 'getFreeVideoRoad', [null, '免费：桥头(2)']);
  const page = await app.open({ user, place: home });
  await tap(page, '知道了');
  await comeToRest(page, 0);
  await leave(page, () => tap(page, '桥头(2)'));
  await tap(page, '知道了');
  await page.locator('figure img').first().waitFor();
  expect(await app.calls('getRoadPicAndVideoV2')).toEqual([
    ['getRoadPicAndVideoV2', '10.73.1.1,10.73.1.2', '0,1', 'pic'],
  ]);
  await tap(page, '收藏到第8格');
  // The same camera is offered to a second cell and must be refused, so cell 8 stays its place.
  // The camera after the turn then goes to cell 4.
  await tap(page, '收藏到第1格');
  await told(page).toEqual(['该路口已经收藏！']);
  await tap(page, '确定');
  await turn(page);
  await tap(page, '收藏到第4格');
  const slot = (name: string) => page.getByRole('button', { name }).locator('img').getAttribute('src');
  expect(await Promise.all(titles.map(slot))).toEqual(['/road/camera?src=11', '/road/camera?src=12']);

  await leave(page, () => tap(page, '保存'));
  // A blank between two characters counts as a special character and is refused. The name of a
  // single blank further down gets through.
  await fill(page, { 路况名称: '回 家' });
  await tap(page, '完成');
  await told(page).toEqual(['路况名称不能有特殊字符']);
  await tap(page, '确定');
  await fill(page, { 路况名称: ' ' });
  await leave(page, () => tap(page, '完成'));
  await tap(page, '删除我的路况');
  await tap(page, '确定');
  await eventually(page, () => page.locator('.roadVideoHome_road b').allInnerTexts()).toEqual(['上班路']);

  await app.answer({ method: 'RouteRemoteService.getRoadDeviceDetail', status: 500 });
  await leave(page, () => tap(page, '上班路'));
  await page.getByRole('button', { name: '重试' }).waitFor();
  // The back press is not wrapped in leave() because the screen stays, and 重试 can still be tapped
  // after it.
  await pressBack(page);
  await tap(page, '重试');
  await page.locator('figure img').first().waitFor();
  await turn(page);
  // Clears the picture requests, so that the exact comparison below sees the video request alone:
  // one address, that of the camera turned to.
  await app.forgetCalls();
  await tap(page, '视频');
  // A video stops being paused as soon as play is requested, even if no data has come. That is why
  // this also holds further down, where the film never arrives.
  const isPlayingMuted = (video: HTMLVideoElement) => video.muted && !video.paused;
  await eventually(page, () => page.locator('video').evaluate(isPlayingMuted)).toBe(true);
  expect(await app.calls('getRoadPicAndVideoV2')).toEqual([['getRoadPicAndVideoV2', '10.73.1.11', '1', 'video']]);
  // Not every browser tells how far a finger has moved.
  await page.evaluate(() => Object.defineProperty(MouseEvent.prototype, 'movementX', { value: 0 }));
  // With movementX fixed at 0, the swipe has to be worked out from the pointer's positions. It
  // goes 100 pixels to the left in three steps, so the page gets several moves to follow.
  await page.mouse.move(300, 200);
  await page.mouse.down();
  await page.mouse.move(200, 200, { steps: 3 });
  await page.mouse.up();
  await page.locator('video').waitFor({ state: 'detached' });

  // A video that comes after the user has switched back is not shown.
  const late = await app.hold(page, 'getRoadPicAndVideoV2');
  await tap(page, '视频');
  // Waits until the request has arrived. Switching back earlier could mean that no answer was
  // pending, and the case would not be tested.
  await late.reached();
  await tap(page, '图片');
  await late.release();
  await comeToRest(page, 0);
  expect(await page.locator('video, .cameraPager .spinner').count()).toBe(0);

  // Nor is one whose camera has been swiped away.
  const ofOtherCamera = await app.hold(page, 'getRoadPicAndVideoV2');
  await tap(page, '视频');
  await ofOtherCamera.reached();
  // Goes back to the first camera while the answer for the second is still held. The dot is
  // awaited before the release, so the page has certainly changed by then.
  await page.locator('.Pager_strip').evaluate((strip) => strip.scrollTo(0, 0));
  await page.locator('.Pager_dots .current:first-child').waitFor();
  await ofOtherCamera.release();
  await comeToRest(page, 0);
  expect(await page.locator('video').count()).toBe(0);

  // Whoever leaves while a video loads is told of no failure.
  await page.route('**/road/film*', () => {});
  // The route neither answers nor aborts, so the film goes on loading until the page is left.
  await tap(page, '视频');
  await eventually(page, () => page.locator('video').evaluate(isPlayingMuted)).toBe(true);
  await leave(page, () => pressBack(page));
  expect(await page.getByText('播放失败').count()).toBe(0);
});

test('watching is paid once a day; no answer is too few points, and a lost note of the payment is sent again', async () => {
  const page = await app.open({ user, place: home, storage });
  // Picks the last button that directly follows another one, which passes over the district's
  // button at the head of a list.
  const tag = page.locator('.roadVideoHome_district button + button').last();
  await app.reply(UserRemoteService, 'newExp', null);
  await tag.click();
  await tap(page, '确定');
  await told(page).toEqual(['您的经验值不足于观看本次视频...']);
  await tap(page, '确定');

  await app.forgetCalls();
  // Makes the note of the payment fail after the points themselves have been taken. The cameras
  // must open all the same.
  await app.answer({ method: 'UserRemoteService.updateVideoExp', status: 500 });
  await tag.click();
  await leave(page, () => tap(page, '确定'));
  await comeToRest(page, 0);
  await leave(page, () => pressBack(page));
  // Also a server that has noted nothing doesn't get the points twice.
  await app.reply(UserRemoteService, 'getVideoExp', false);
  await leave(page, () => tag.click());
  await place(page).toBe('SetupRoadPicInfoView');
  const calls = await app.calls('newExp', 'updateVideoExp', 'getAddressLablesV3');
  // One newExp means the points were taken once. Of the two updateVideoExp calls the first failed
  // and the second repeats it, and the missing getAddressLablesV3 shows that the camera list was
  // not fetched again.
  expect(calls.map(([method]) => method)).toEqual(['newExp', 'updateVideoExp', 'updateVideoExp']);

  await openPlace(page, 'RoadVideoPlace:SetupRoadVideoView');
  await leave(page, () => tap(page, '浏览其他路口视频'));
  // No 确定 follows the tap here either, so the payment also counts when the tag is reached from the
  // video view.
  await leave(page, () => tag.click());
  await place(page).toBe('SetupRoadVideoView');
  await page.locator('video').waitFor();
});

test("yesterday's cameras are shown once more, today's by their pinyin; a guest is sent to the login", async () => {
  // By tagPinYin the order would be jie3, zhong1, zhuang3, with 长滩大道 last. It is expected first,
  // which fits the reading "chang", so that field alone doesn't decide. The camera with a blank
  // district must not be listed.
  await app.reply(RouteRemoteService, 'getAddressLablesV3', [
    camera('中山路', 1, { tagPinYin: 'zhong1' }),
    camera('长滩大道', 2, { tagPinYin: 'zhuang3' }),
    camera('解放路', 3, { tagPinYin: 'jie3' }),
    camera('无区路', 4, { district: ' ' }),
  ]);
  // 86,400,000 ms are 24 hours, which makes the stored list one of the day before. The time is
  // stored as a string.
  const old = {
    lastModified: String(Date.now() - 86_400_000),
    addressAndDeviceInfo: [{ district: '旧区', tag: '旧路' }],
  };
  const page = await app.open({
    place: home,
    storage: { ...storage, 'DeviceInfo.{"addressAndDeviceInfo":[]}': JSON.stringify(old) },
  });
  // Lets the request for today's list finish first. The old list must still be on the screen after
  // that, and the new one appears with the reload.
  await comeToRest(page);
  await lines(page).toEqual(['旧区', '旧路(1)']);
  await page.reload();
  await lines(page).toEqual(['江左区', '长滩大道(1)', '解放路(1)', '中山路(1)']);
  // One request for two page loads: the reload shows what the first load had fetched and stored.
  expect(await app.calls('getAddressLablesV3')).toHaveLength(1);
  await tap(page, '解放路(1)');
  await told(page).toEqual(['登录超时,请重新登录...']);
  await tap(page, '确定');
  await title(page).toBe('用户登录');
});
