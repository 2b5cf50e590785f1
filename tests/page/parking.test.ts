/*
 * Reports illegally parked vehicles through the app's own screens, with a scripted phone in place
 * of a real camera and position. `openReport` installs that phone and opens the form, `take` adds
 * a photo with a chosen server time, and `chooseRoad` fills in the road. The tests then send the
 * report and look at the upload, the messages and the list of records. Photo times matter, because
 * photos lying too far apart expire, and so does the order in which answers are held back and
 * released.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { UserRemoteService } from '../../src/shared/UserRemoteService';
import { useApp } from '../support/app';
import { box, comeToRest, eventually, go, leave, openPlace, pass, pressBack, pull, tap, told } from '../support/steps';

const app = useApp();
const user = '13800000000';

/**
 * Gives an assertion that is tried repeatedly on the labels of the tiles without a photo, so a
 * caller has to add a matcher and await it.
 */
const emptyTiles = (page: Page) => eventually(page, () => page.locator('.photoTile[data-empty]').allInnerTexts());

/** A phone whose camera gives "photo1", "photo2" …, and which knows its position once that is allowed. */
async function openReport(isAllowed = true) {
  const page = await app.open({ user });
  // Runs before the page's own scripts on every later load, which is why the page is reloaded
  // below. Each load starts the count at photo1 again and sets `allowed` back to its first value.
  await page.addInitScript((allowed) => {
    let count = 0;
    const shell = {
      // The ending `+=` consists of characters that a form body must encode. A lost encoding would
      // show in the upload as a changed photo.
      getPicture: async () => `photo${++count}+=`,
      // Reads the flag at every call, so a test can allow the position later without a reload.
      getPosition: () =>
        Reflect.get(window, 'allowed')
          ? Promise.resolve({ longitude: 114.3, latitude: 30.5932, accuracy: 20 })
          : Promise.reject({ code: 1, message: 'refused' }),
    };
    Object.assign(window, { allowed });
    // The empty setter swallows any assignment to `phoneShell`, so the scripted phone stays in
    // place. With a getter alone, such an assignment would throw in strict code.
    Object.defineProperty(window, 'phoneShell', { get: () => shell, set() {} });
  }, isAllowed);
  await page.reload();
  await page.getByText('拍违停').first().waitFor();
  // The rows change places while their news come in.
  await comeToRest(page, 0);
  await go(page, /拍违停/);
  await go(page, '拍违停');
  return page;
}

async function take(page: Page, label: string, clock: string) {
  // The answer and the hold are both set up before the tap that asks for the time, or the call
  // could slip past them.
  await app.reply(UserRemoteService, 'getCurrentTime', `2026-03-02 ${clock}`);
  const time = await app.hold(page, 'getCurrentTime');
  await tap(page, label);
  await time.release();
}

async function chooseRoad(page: Page) {
  await go(page, /^路口路段/);
  await box(page, '路段名称').fill('中山');
  await tap(page, '搜索');
  // The search for 中山 may find several roads, and the pattern takes the one whose name ends in
  // 中山路. Choosing it leaves the screen by itself.
  await leave(page, () => page.getByRole('radio', { name: /中山路$/ }).click());
}

test('a report takes photos of five minutes, loses nothing on the way, and is sent once', async () => {
  const page = await openReport();
  await take(page, '车前全景', '10:00:00');
  // Exactly five minutes after the first photo, which is still allowed: only the third tile is
  // empty afterwards.
  await take(page, '车前近景', '10:05:00');
  await emptyTiles(page).toEqual(['车后全景']);
  // At 301 seconds after the first photo the limit is passed. The oldest photo is dropped, not the
  // new one.
  await take(page, '车后全景', '10:05:01');
  await told(page).toEqual(['您拍摄的 车前全景 已过期，请重新拍摄']);
  await tap(page, '确定');
  // One character short on purpose. It is refused only later, once the photos are complete again.
  await box(page, '车牌号码').fill('奥a7z12');
  await chooseRoad(page);
  const look = () => eventually(page, () => page.locator('.MButton').getAttribute('data-look'));
  await look().toBe('notReady');
  await tap(page, '提交');
  // The fourth picture of this page, so the upload must carry photo4 in first place. The oldest
  // photo is now the one of 10:05:00, a minute earlier.
  await take(page, '车前全景', '10:06:00');
  await look().toBe('ready');
  for (const detour of ['车前近景', '拍照样张']) {
    await go(page, detour);
    await leave(page, () => pressBack(page));
  }
  // Photos, road and plate have to outlast a reload, since the button is ready again without a
  // further entry.
  await page.reload();
  await look().toBe('ready');
  await tap(page, '提交');
  await told(page).toEqual(['输入车牌有误']);
  await box(page, '车牌号码').fill('奥a7z123');
  // Neither the tap on the unready button nor the one with the short plate has sent anything.
  expect(await app.calls('ssp/uploadData')).toEqual([]);

  // Three ways for the server to refuse with a proper answer, each with its own message. The
  // report stays on the form, so the next tap can send it again.
  for (const [body, text] of [
    ['{"code":"00","status":"-700"}', '您拍摄的车辆今天已经被举报过，请避免重复举报。'],
    ['{"code":"0","status":304}', '提交失败，请重试。'],
    ['{"code":"1"}', '提交失败'],
  ]) {
    await app.answer({ method: 'upload.ssp/uploadData', body });
    await tap(page, '提交');
    await told(page).toContain(text);
    await tap(page, '确定');
  }
  // Drops the three refused uploads, so that exactly one is left to be counted below.
  await app.forgetCalls();
  const late = await app.hold(page, 'ssp/uploadData');
  await tap(page, '提交');
  // Going back during the upload doesn't give it up. The controls tapped next only bring up the
  // notice that it is under way.
  await pressBack(page);
  for (const control of [page.getByRole('button', { name: '车前近景' }), box(page, '车牌号码')]) {
    await control.click();
    await page.getByText('正在提交...').waitFor();
    await pressBack(page);
  }
  await leave(page, () => late.release());
  await page.getByText('交警将对照片进行审核').waitFor();
  const posts = await app.calls('ssp/uploadData');
  // Turns the fields into one encoded string, which checks their order as well as their values.
  // `starttime` is the time of the oldest photo, 10:05:00, and not that of the first tile,
  // 10:06:00. Unescaped dots in the pattern also match the plus sign that stands for a blank.
  expect(posts.map(([, fields]) => new URLSearchParams(fields as Record<string, string>).toString())).toEqual([
    expect.stringMatching(
      new RegExp(
        [
          `^hphm=${encodeURIComponent('奥A7Z123')}&hpzl=02&road=${encodeURIComponent('中山路')}&roadid=3\\d{3}`,
          'maplongitude=114.3&maplatitude=30.5932&pic=photo4%2B%3D&pic2=photo2%2B%3D&pic3=photo3%2B%3D',
          'time1=2026-03-02.10%3A06%3A00&time2=2026-03-02.10%3A05%3A00&time3=2026-03-02.10%3A05%3A01',
          'accuracy=20&policecode=10001&starttime=2026-03-02.10%3A05%3A00',
          `deviceid=${encodeURIComponent('未知设备')}&usernum=${user}&roadcode=LD1\\d{3}&cityvalue=8073$`,
        ].join('&'),
      ),
    ),
  ]);

  // After a successful upload the form starts empty: three tiles without a photo and only the
  // beginning of a plate.
  await leave(page, () => pressBack(page));
  await emptyTiles(page).toHaveLength(3);
  expect(await box(page, '车牌号码').inputValue()).toBe('奥A');
  await leave(page, () => pressBack(page));
  await go(page, '拍摄记录');
  await eventually(page, () => page.locator('.juBaoPanel').first().innerText()).toMatch(/待审核\s+奥A7Z123 : 中山路/);
});

test('a refused position is told, holds the report back, and can be tried again', async () => {
  const page = await openReport(false);
  await told(page).toEqual(['GPS定位失败，请确认您的GPS已开启并重试']);
  await tap(page, '确定');
  for (const label of ['车前全景', '车前近景', '车后全景']) await take(page, label, '10:00:00');
  await box(page, '车牌号码').fill('奥A7Z124');
  await tap(page, /^路口路段/);
  await box(page, '路段名称').fill('中山');
  await tap(page, '搜索');
  await leave(page, () => page.getByRole('radio').first().click());
  await tap(page, '确定');
  await tap(page, '提交');
  // Photos, plate and road are all there, so the position is the one thing that holds the report
  // back.
  await told(page).toEqual(['举报证据不完整：GPS定位失败。请确认您的GPS已开启、并重试。']);
  await tap(page, '重新定位');
  // `Object.assign` returns the window itself. With `&& null` the page hands back a plain null
  // instead of trying to pass the window to the test.
  await page.evaluate(() => Object.assign(window, { allowed: true }) && null);
  await page.getByText('当前GPS已定位').waitFor();
  await go(page, '提交');
});

test('without a network the photos stay, only a tap on the button tells of it, and the next one sends them', async () => {
  const page = await openReport();
  await chooseRoad(page);
  await box(page, '车牌号码').fill('奥A7Z126');
  await page.context().setOffline(true);
  // Tapped directly and not through `take`, which needs an answer from the server. The tiles fill
  // although no time can be had.
  for (const label of ['车前全景', '车前近景', '车后全景']) await tap(page, label);
  await emptyTiles(page).toEqual([]);
  // Gives the failed questions for the time a chance to complain. They must stay silent until the
  // user taps the button.
  await pass(page, 3000);
  await told(page).toEqual([]);
  // The button counts as ready with photos that have no time yet. The tap asks for the time once
  // more and tells of the failure.
  await page.locator('.MButton[data-look="ready"]', { hasText: '提交' }).click();
  await told(page).toEqual(['获取服务器时间失败，请检查网络设置。']);
  await tap(page, '确定');
  await page.context().setOffline(false);
  await go(page, '提交');
  await page.getByText('交警将对照片进行审核').waitFor();
});

test('a photo whose time was lost with the page gets it from the next one, or at the latest by a tap', async () => {
  const page = await openReport();
  const lost = await app.hold(page, 'getCurrentTime');
  await tap(page, '车前全景');
  await lost.reached();
  // Set up before the reload, to catch the question that the new page asks by itself. It is never
  // released, so the photo has to get its time in another way.
  const again = await app.hold(page, 'getCurrentTime');
  await page.reload();
  await again.reached();
  for (const label of ['车前近景', '车后全景']) await tap(page, label);
  // The photo from before the reload is still in its tile, beside the two new ones.
  await emptyTiles(page).toEqual([]);
  await chooseRoad(page);
  await box(page, '车牌号码').fill('奥A7Z125');
  await go(page, '提交');
  await page.getByText('交警将对照片进行审核').waitFor();
});

test('the records grow by a pull, and stand in for a failed call', async () => {
  const page = await app.open({ user, place: 'CameraPlace:SetupJBListView' });
  await page.locator('.juBaoPanel').first().waitFor();
  await page.locator('.juBaoPanel', { hasText: '奥A7C193' }).getByRole('button', { name: '车前全景' }).click();
  const { x, width } = (await page.locator('img.pictureRotate').boundingBox())!;
  // The opened picture starts at the left edge and is as wide as the window. Rounding removes
  // fractions of a pixel.
  expect([x, width].map(Math.round)).toEqual([0, page.viewportSize()!.width]);
  await pressBack(page);
  const list = page.locator('.PullList');
  // The list must stand at its end before the pull, which then asks for more records.
  await list.evaluate((element) => element.scrollTo(0, element.scrollHeight));
  await pull(list, -250);
  // The third element of the call is a length: 10 on opening and 20 after the pull.
  await eventually(page, async () => (await app.calls('getSsprecord')).map(([, , length]) => length)).toEqual([10, 20]);
  await openPlace(page, 'HomePlace:SetupHomeView');
  await app.answer({ method: 'SspRemoteService.getSsprecord', status: 500 });
  await openPlace(page, 'CameraPlace:SetupJBListView');
  await told(page).toContain('你的网络好像有点问题,请重试!');
  // The call has failed, so these records can only come from what was loaded before.
  expect(await page.locator('.juBaoPanel').count()).toBeGreaterThan(2);
});
