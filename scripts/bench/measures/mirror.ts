import { HljsRemoteService } from '../../../src/shared/HljsRemoteService';
import { XcjlRemoteService } from '../../../src/shared/XcjlRemoteService';
import { installLedger } from '../../../tests/support/ledger';
import { manyVideos, trackAt } from '../../../tests/support/manyMirrorRecords';
import type { Bench } from '../Bench';
import { print } from '../figures';
import type { Phone } from '../Phone';

/** A long list of videos, a long track, and what each leaves behind. */
export async function measure(bench: Bench): Promise<void> {
  await withTimers(bench, async (phone) => {
    const { page } = phone;
    await bench.reply(XcjlRemoteService, 'getVideoInfos', manyVideos(200));
    await open(phone, /行车记录/, '行车视频');
    const awake = await page
      .locator('.VideoPlayer')
      .evaluateAll((players) =>
        players
          .filter((player) => player.querySelector('img, video'))
          .map((player) => player.getBoundingClientRect().top > innerHeight),
      );
    print('of 200 videos, those that load something', awake.length, '');
    print('  out of sight', awake.filter(Boolean).length, '', 0);
    await phone.button('下载视频').first().tap();
    await phone.button('播放视频').tap();
    const video = await page.locator('video').elementHandle();
    await open(phone, '返回', '返回');
    print('videos that play on', await video!.evaluate(({ paused }: HTMLVideoElement) => Number(!paused)), '', 0);
  });

  await withTimers(bench, async (phone) => {
    // Slow traffic: many points in a step, and the map still has to move on.
    const track = trackAt(Array.from({ length: 2000 }, (_, at) => (at < 1950 ? at / 10 : (at - 1948) * 100)));
    await bench.reply(HljsRemoteService, 'hsjGetPoints', track);
    await open(phone, /轨迹回放/);
    await phone.page.waitForTimeout(2000);
    // A map service sends pictures. The sample city's tiles are SVG, and the page's own thread would draw each.
    const tile = await phone.page.screenshot({ clip: { x: 60, y: 300, width: 256, height: 256 } });
    await phone.page
      .context()
      .route('**/map/tiles/**', (route) => route.fulfill({ body: tile, contentType: 'image/png' }));
    await phone.button('回放选项').tap();
    await Promise.all([phone.page.waitForResponse(/hljs/), phone.button('开始回放').tap()]);
    await phone.page.locator('.MessageDialog').waitFor({ state: 'detached' });
    const { longestFrame } = await phone.during(() => phone.page.waitForTimeout(15_000));
    print('longest frame while a track of 2,000 points plays', longestFrame, 'ms', 50);
    await open(phone, '返回');
  });
}

/** Taps its way from screen to screen. */
async function open(phone: Phone, ...buttons: (string | RegExp)[]): Promise<void> {
  for (const name of buttons) {
    const screen = await phone.page.locator('.screen').elementHandle();
    await phone.button(name).tap();
    await phone.page.waitForFunction((old) => !old!.isConnected, screen);
    await phone.rest();
  }
}

/** `use` begins and ends at home. */
async function withTimers(bench: Bench, use: (phone: Phone) => Promise<void>): Promise<void> {
  await bench.withPhone(await bench.loggedIn(), async (phone) => {
    const { page } = phone;
    await page.addInitScript(installLedger);
    await page.goto('');
    await page.waitForTimeout(9000);
    // What the start still waits for isn't the screens'.
    await page.evaluate(() => ledger.clear());
    await use(phone);
    await page.waitForTimeout(6000);
    print('timers left', await page.evaluate(() => ledger.open('timeout', 'interval').length), '', 0);
  });
}
