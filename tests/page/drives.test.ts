/*
 * Plays drives on the road map in a real browser: recording, listing and deleting them, and
 * sharing a trip that a second browser follows. A simulated phone feeds positions through the
 * drive helper, and the tests read the outcome from two sides: what the screen shows, and which
 * calls the service has received. Many expectations count calls, so a drive after the end of a
 * sharing is there to prove that nothing more is sent. Prepared answers, held calls and stubs have
 * to be in place before the tap that needs them.
 */
import type { Locator, Page } from 'playwright';
import { expect, test } from 'vitest';
import { drive as sampleDrive } from '../../sample/Trips';
import { MyRoadLineInfo } from '../../src/shared/model/cb/MyRoadLineInfo';
import { RoadRemoteService } from '../../src/shared/RoadRemoteService';
import { useApp } from '../support/app';
import { drive, marker, openRoadMap, tapMarker } from '../support/roadMap';
import {
  comeToRest,
  eventually,
  fill,
  go,
  leave,
  openPlace,
  pass,
  place,
  pressBack,
  pull,
  stopClock,
  tap,
  told,
} from '../support/steps';

const app = useApp();
const user = '13800000000';
const list = 'LocationPlace:SetupMyRoadLineView';
const rows = (page: Page) => page.locator('.RoadLineSwitchPanel');

/** The link that the sample phone was given last. */
const sharedLink = async (page: Page) =>
  /http[^\s#]+$/.exec(await page.locator('[data-phone=share]').last().innerText())![0];

/**
 * Sends raw touch events through a DevTools session, at half the height of the row. The finger
 * goes down at x = 300 and moves left by 100 px in three steps, so the row sees a drag and not a
 * jump.
 */
async function swipeLeft(row: Locator): Promise<void> {
  const { y, height } = (await row.boundingBox())!;
  const touch = await row.page().context().newCDPSession(row.page());
  for (const x of [300, 280, 240, 200]) {
    const type = x === 300 ? 'touchStart' : 'touchMove';
    await touch.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y: y + height / 2 }] });
  }
  // A touchEnd must carry no points, as no finger is left on the screen.
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('the drives come in two steps; one is opened with its events, one swiped away', async () => {
  const page = await app.open({ user, place: 'LocationPlace:SetupJlxcExplainView' });
  await leave(page, () => tap(page, '历史路线'));
  await eventually(page, () => rows(page).count()).toBe(5);
  await comeToRest(page, 0);
  // Five of the seven drives show at first. Pulling the list up brings the other two.
  await pull(page.locator('.PullList'), -300);
  await eventually(page, () => rows(page).count()).toBe(7);

  await leave(page, () => rows(page).first().click());
  await marker(page, 'zhong').waitFor({ state: 'attached' });
  await tapMarker(page, 'shigu2');
  await page.locator('.RoadStatePanel').waitFor();
  // Two presses are needed: the first is spent on the panel of the mark, the second leaves the map
  // for the list.
  await pressBack(page);
  await leave(page, () => pressBack(page));

  await swipeLeft(rows(page).first());
  await tap(page, '删除');
  await tap(page, '确定');
  await eventually(page, () => rows(page).count()).toBe(6);
  // One query for the whole visit: the second step, the way back from the map and the deletion
  // must all do without asking for the list again.
  const calls = await app.calls('getMyRoadLineInfo', 'DelRoadLineInfo');
  expect(calls.map(([method]) => method)).toEqual(['getMyRoadLineInfo', 'DelRoadLineInfo']);
});

test('a friend follows a shared trip in another browser, through a failed refresh, to its end', async () => {
  const page = await openRoadMap(app, 'Drive');
  await drive(page, 4);
  await leave(page, () => tap(page, '分享行程'));
  await tap(page, '微信');
  const link = await sharedLink(page);
  await place(page).toBe('SetupRoadSpeedView');

  // A browser of its own with empty storage: the friend has neither a login nor anything that the
  // driver's page has stored.
  const friend = await app.blank({ storage: {} });
  await friend.goto(link);
  await marker(friend, 'mylocation01').waitFor();
  // The friend's refreshes are to come when pass moves the time, so that the one that fails can be
  // told from the one that works.
  await stopClock(friend);
  /** How far the car has got from the start mark, in px. */
  const way = () =>
    friend.evaluate(() => {
      // The order of the names decides which box becomes start and which car. With the start at
      // (100, 200) and the car at (130, 240) the result is 50.
      const [start, car] = ['qi', 'mylocation01'].map((name) =>
        document.querySelector(`img[src$="/${name}.png"]`)!.getBoundingClientRect(),
      );
      return Math.hypot(car.x - start.x, car.y - start.y);
    });
  const atFirst = await way();
  await drive(page, 20);
  // One request is aborted and the route is then used up, so the refresh ten seconds later gets
  // through again.
  await friend.route('**/sharedynroadline*', (route) => route.abort(), { times: 1 });
  await pass(friend, 10_000);
  await friend.getByText('路线刷新失败').waitFor();
  // After the failed refresh the car has to stand where it was, neither moved nor thrown back to
  // the start mark.
  expect(await way()).toBeCloseTo(atFirst);
  await pass(friend, 10_000);
  await expect.poll(way).toBeGreaterThan(atFirst + 50);

  await pressBack(page);
  await tap(page, '结束');
  await page.getByText('行程分享已完成').waitFor();
  await eventually(page, () => app.calls('newExp')).toEqual([['newExp', 'ShareMyRoadLine']]);
  await pass(friend, 10_000);
  await marker(friend, 'zhong').waitFor({ state: 'attached' });
});

test('a shared trip goes on when the phone has dropped the page behind the chat app, and sends no point twice', async () => {
  const page = await openRoadMap(app, 'Drive');
  await drive(page, 4);
  await leave(page, () => tap(page, '分享行程'));
  await tap(page, '微信');
  const link = await sharedLink(page);
  await drive(page, 5);
  await page.evaluate(() => {
    // The own property hides the getter of the prototype, so the page takes itself for hidden when
    // the event arrives.
    Object.defineProperty(document, 'hidden', { value: true });
    dispatchEvent(new Event('visibilitychange'));
  });
  await drive(page, 25);
  await page.evaluate(() => {
    // What the page tries to store while it is unloaded is lost from here on, as when a phone ends
    // it without notice. The reload brings a fresh document with a working setItem.
    Storage.prototype.setItem = () => {};
  });
  await page.reload();
  await page.locator('.roadSpeed_sharing').waitFor();
  const sentBefore = (await app.calls('shareMyRoadLine')).length;
  await tap(page, 'Drive');
  await drive(page, 25);
  const pieces = (await app.calls('shareMyRoadLine')).map(([, piece]) => piece as MyRoadLineInfo);
  // At least two more pieces must follow the reload: with 3 sent before, 5 or more are needed.
  expect(pieces.length).toBeGreaterThan(sentBefore + 1);
  // A set of one name, equal to the one in the link: the pieces sent after the reload still belong
  // to the trip that the friend was given.
  expect([...new Set(pieces.map(({ lineName }) => lineName))]).toEqual([/linename=(.*)/.exec(link)![1]]);
  const points = pieces.flatMap(({ packedPoints }) => packedPoints?.split('#') ?? []);
  // A point sent twice would make the set smaller than the list. Pieces without points add nothing
  // to either.
  expect(points).toHaveLength(new Set(points).size);
  await pressBack(page);
  await tap(page, '结束');
  await page.getByText('行程分享已完成').waitFor();
  await eventually(page, () => app.calls('newExp')).toHaveLength(1);
  // An ended sharing must not be taken up again by the next load, as the running one was above.
  await page.reload();
  await comeToRest(page);
  expect(await page.locator('.roadSpeed_sharing').count()).toBe(0);
});

test('whoever takes a slow sharing back is not pulled out of what he does by then', async () => {
  const page = await openRoadMap(app, 'Drive');
  await drive(page, 4);
  // The call is held back until release, which leaves time to take the sharing back while its
  // first piece is still on the way.
  const start = await app.hold(page, 'shareMyRoadLine');
  await tap(page, '分享行程');
  await page.getByText('分享起始位置上传中').waitFor();
  await pressBack(page);
  await tap(page, '上报路况');
  await tap(page, '施工');
  // The late answer arrives while the user is reporting roadworks. It must neither change the
  // screen nor start the sending: the one call counted at the end is the held one.
  await start.release();
  await drive(page, 22);
  await place(page).toBe('SetupRoadSpeedView');
  await page.getByText('上报施工').waitFor();
  expect(await app.calls('shareMyRoadLine')).toHaveLength(1);
});

test('a sharing that fails to begin says so, and one whose link is not sent is dropped', async () => {
  const page = await openRoadMap(app, 'Drive');
  await drive(page, 4);
  // The prepared failure serves one call: the first attempt uses it up and the second one gets
  // through.
  await app.answer({ method: 'RoadRemoteService.shareMyRoadLine', status: 500 });
  await tap(page, '分享行程');
  await told(page).toEqual(['分享失败，请重新选择']);
  await tap(page, '确定');
  await leave(page, () => tap(page, '分享行程'));
  await leave(page, () => pressBack(page));
  await drive(page, 22);
  // One call failed and one began a sharing that the back key dropped. A third would mean that the
  // drive of 22 was still being sent.
  expect(await app.calls('shareMyRoadLine')).toHaveLength(2);

  await page.evaluate(() => {
    // Takes away both ways to hand over a link, the phone's own and the browser's, so the tap on
    // the chat app has to end in a message.
    delete NativeProxy!.sendToWX;
    Object.assign(navigator, { share: undefined });
  });
  await leave(page, () => tap(page, '分享行程'));
  await tap(page, '微信');
  await told(page).toEqual(['请在手机客户端中使用分享']);
  await place(page).toBe('SetupRoadSpeedView');
  await drive(page, 22);
  expect(await app.calls('shareMyRoadLine')).toHaveLength(3);
});

test('a shared trip goes on at home after the end of the page, and ends with a new password', async () => {
  const page = await openRoadMap(app, 'Drive');
  await leave(page, () => tap(page, '分享行程'));
  await leave(page, () => tap(page, '微信'));
  await openPlace(page, 'HomePlace:SetupHomeView');
  // The browser's own position would be a refusal.
  await page.addInitScript(() => Object.assign(navigator.geolocation, { watchPosition: () => 0 }));
  // An init script takes effect with the next load, so the stub must be registered before this
  // reload, which is at the same time the end of the page.
  await page.reload();
  // The phone's panel is hidden at home. It is there for as long as the phone is asked where it is.
  const key = page.locator('.sample-drive [name=drive]');
  await key.waitFor({ state: 'attached' });
  // A real click waits for a visible element, and the panel is hidden here, so the event is sent
  // to the key directly.
  await key.dispatchEvent('click');
  // Without this the pieces sent before the reload would satisfy the expectation below.
  await app.forgetCalls();
  await drive(page, 15);
  expect(await app.calls('shareMyRoadLine')).not.toEqual([]);

  await openPlace(page, 'UserPlace:SetupUserSettingView');
  await go(page, /^修改密码/);
  await fill(page, { 原始密码: 'abc123', 新密码: 'secret1', 确认密码: 'secret1' });
  await leave(page, () => tap(page, '保存'));
  // The key going away shows that the position is no longer asked for, which means the sharing has
  // ended with the old login.
  await eventually(page, () => key.count()).toBe(0);
});

test('a trip that is shared for longer than planned has no time left, not less', async () => {
  const page = await openRoadMap(app, 'Drive');
  await leave(page, () => tap(page, '分享行程'));
  await leave(page, () => tap(page, '微信'));
  const indicator = page.locator('.roadSpeed_sharing');
  await eventually(page, () => indicator.innerText()).toBe('120');
  for (let quarter = 1; quarter < 10; quarter++) {
    // The clock moves on in steps of 14 minutes, up to 9 * 14 = 126. That is 6 more than the 120
    // shown at the start, so a plain subtraction would show -6.
    await page.clock.setSystemTime(Date.now() + quarter * 14 * 60_000);
    await drive(page, 2);
  }
  await pass(page, 60_000);
  expect(await indicator.innerText()).toBe('0');
});

test('a shared trip ends with its login, and who logs in on the map has a drive of his own', async () => {
  const page = await openRoadMap(app, 'Drive');
  await leave(page, () => tap(page, '分享行程'));
  await leave(page, () => tap(page, '微信'));
  await page.locator('.roadSpeed_sharing').waitFor();
  await app.answer({ method: 'UserRemoteService.getVehicleLimitLine2', code: 'M-12' });
  // Setting the same user again makes the app send the query for which the answer M-12 was
  // prepared, and that answer ends the login.
  await page.evaluate(() => window.app.MySession.setLoginUser(window.app.MySession.loginUser));
  await told(page).toContainEqual(expect.stringContaining('当前账号在其他手机'));
  await eventually(page, () => page.locator('.roadSpeed_sharing').count()).toBe(0);
  await app.forgetCalls();
  await page.evaluate(() => window.app.login('13800000002'));
  await drive(page, 10);
  // The last call counts, and its second entry is the name of the line. The number 10003 in it
  // shows that the new drive belongs to the second user.
  const [[, line]] = (await app.calls('getRoadLineNum')).slice(-1);
  expect(line).toMatch(/^MyRoadLine_10003_/);
});

test('the links of a shared article and a shared video open in a browser that has never seen the app', async () => {
  const page = await app.open({ user });
  const friend = await app.blank({ storage: {} });
  await page.locator('.selectWidgetList_barNumber').first().waitFor();
  await comeToRest(page);
  await leave(page, () => tap(page, /限行管制/));
  await leave(page, () =>
    page
      .getByRole('button', { name: /查看全文$/ })
      .last()
      .click(),
  );
  // Read before the sharing, to find the same article again in the friend's browser.
  const heading = await page.locator('.newsDetail h2').innerText();
  await tap(page, '分享');
  await tap(page, '微信');
  await friend.goto(await sharedLink(page));
  await friend.getByText(heading).first().waitFor();

  await leave(page, () => page.evaluate(() => window.app.goTo('XcjlPlace:SetupBaspNewMainView')));
  await leave(page, () => page.getByRole('button', { name: '分享', exact: true }).first().click());
  await tap(page, 'QQ好友');
  await friend.goto(await sharedLink(page));
  await friend.getByText('观看1').waitFor();
  // The duration is NaN until the browser has read the head of the video, and NaN is not greater
  // than 0, so the poll goes on until it can be played.
  await expect
    .poll(() => friend.locator('video').evaluate((video: HTMLVideoElement) => video.duration))
    .toBeGreaterThan(0);
});

test('only finished drives are listed, and missing streets are found and stored', async () => {
  const line = (lineName: string, distance: string, minutesAgo: number) => {
    const made = new MyRoadLineInfo({ lineName, distance, endAddress: '<b>路' });
    made.setLinePoints(sampleDrive(new Date(Date.now() - minutesAgo * 60_000 - 15_000)).slice(0, 2));
    return made;
  };
  // Three drives that differ in length and age, of which just the last may be listed: one has a
  // distance of only 100, one began some 10 minutes ago, and one is both longer and older.
  const lines = [line('short', '100', 30), line('running', '900', 10), line('left', '12399', 11)];
  await app.reply(RoadRemoteService, 'getMyRoadLineInfo', lines);
  const page = await app.open({ user, place: list });
  // The tag in the address has to show as plain text. The distance is cut and not rounded: 12399
  // gives 12.3, where rounding would give 12.4.
  await eventually(page, () => rows(page).allTextContents()).toEqual([
    expect.stringMatching(/西山大道--<b>路.*12\.3Km/s),
  ]);
  // The street that was found for the start is stored. The end already had its address, so null
  // goes in its place, and the two unlisted drives cause no call.
  await eventually(page, () => app.calls('modifyMyRoadLine')).toEqual([['modifyMyRoadLine', 'left', '西山大道', null]]);
});

test('a recording needs a position, and starts with the one that the phone gives', async () => {
  const page = await app.open({ user });
  // This stub lives in the current document, so the next screen is opened with goTo and not by a
  // load, which would undo it.
  await page.evaluate(() => Object.assign(navigator.geolocation, { watchPosition: () => 0 }));
  await leave(page, () => page.evaluate(() => window.app.goTo('LocationPlace:SetupJlxcExplainView')));
  await tap(page, '开始记录');
  await told(page).toEqual(['定位超时，请稍后重试']);
  await tap(page, '确定');
  // On a narrow page the sample phone's panel shows only on the road map.
  await page.locator('.sample-drive [name=stand]').dispatchEvent('click');
  await leave(page, () => tap(page, '开始记录'));
  await place(page).toBe('SetupRoadSpeedView');
  // Two taps but one call: the attempt that timed out must not have asked for a line number.
  expect(await app.calls('getRoadLineNum')).toHaveLength(1);
});
