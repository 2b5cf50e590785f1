/*
 * Fills the road map with made-up segments and events, and measures it through a driver installed
 * in the page. `installDriver` replaces the clock, the timers and the source of positions there,
 * so that `drive` can play an hour of fixes in quick succession and `running` can count what is
 * still active. It has to be installed before the map opens, because it knows only of timers and
 * watches that were started after it. The drags, the drive and the leaving of the map then follow
 * on the same phone.
 */
import type { Fix } from '../../../src/platform/shell';
import { AllRoadInfo, RoadEventInfo, RoadLineInfo } from '../../../src/shared/model/AllRoadInfo';
import { TraffRemoteService } from '../../../src/shared/TraffRemoteService';
import type { Bench } from '../Bench';
import { median, print } from '../figures';
import type { Phone } from '../Phone';

const center = { lng: 114.30524, lat: 30.59276 };

declare global {
  var driver: ReturnType<typeof installDriver>;
}

/** The road map: dragged while it is full, on a long drive, and after it has been left. */
export async function measure(bench: Bench): Promise<void> {
  await bench.atHome(async (phone) => {
    const { page } = phone;
    await bench.reply(TraffRemoteService, 'getAllRoadLineInfo', [fullArea()]);
    await page.evaluate(installDriver, center);
    const timersAtHome = await page.evaluate(() => driver.running());
    await phone.tap(phone.button('路上'));
    // `nth` counts from 0, so this waits until there are 100 such icons, as many as `fullArea` has
    // events.
    await page.locator('img[src$="shiguA.png"]').nth(99).waitFor({ timeout: 60_000 });
    await phone.rest();
    const frames: number[] = [];
    for (const way of [1, -1, 1, -1, 1]) {
      frames.push((await phone.during(() => drag(phone, way))).longestFrame);
      await phone.rest();
    }
    print('longest frame while 300 segments and 100 events are dragged', median(frames), 'ms', 50);

    await phone.tap(phone.button('定位'));
    const costs = await page.evaluate(() => driver.drive(3650));
    // Means of the 100 costs around each point: entries 50 to 149 and 3550 to 3649. The second
    // window is why the drive needs 3,650 fixes.
    const [early, late] = [100, 3600].map((nth) => costs.slice(nth - 50, nth + 50).reduce((a, b) => a + b) / 100);
    print('the 100th fix of a drive, with its drawing', early, 'ms');
    print('  the 3,600th against it', late / early, 'times', 2);

    await phone.tap(phone.button('服务'));
    await page.waitForTimeout(3000);
    let requests = 0;
    page.on('request', () => requests++);
    await page.waitForTimeout(11_000);
    // What ran at home is taken off, so that only what came with the map remains. Requests count
    // from 3 seconds after leaving it.
    const running = (await page.evaluate(() => driver.running())) - timersAtHome;
    print('timers, watches and requests that go on after the map', running + requests, '', 0);
  });
}

/** All of it lies in view at zoom 16. */
function fullArea(): AllRoadInfo {
  // Places a point by its share of the area's width and height: 0.5 and 0.5 give the center, 0 and
  // 0 lie 0.0035 degrees west and 0.0065 degrees south of it.
  const spot = (across: number, down: number, separator: string) =>
    [center.lng + (across - 0.5) * 0.007, center.lat + (down - 0.5) * 0.013].join(separator);
  // Spreads the cells over ten columns while the second share grows steadily: of 300, number 25
  // gets 0.5 and 25 / 300, about 0.083.
  const cells = (count: number) => Array.from({ length: count }, (_, at) => [(at % 10) / 10, at / count] as const);
  const line = new RoadLineInfo({
    roadLinePart: cells(300)
      .map(([x, y]) => `${spot(x, y, '|')},${spot(x + 0.05, y + 0.01, '|')},${spot(x + 0.1, y, '|')},#ffb700`)
      .join('~'),
    arrow: cells(100)
      .map(([x, y]) => `${spot(x + 0.05, y, '|')},90`)
      .join('~'),
    speed: cells(100)
      .map(([x, y]) => `${spot(x, y, '|')},18,#ffb700`)
      .join('~'),
  });
  const events = cells(100).map(
    ([x, y], at) => new RoadEventInfo({ eventId: `E${at}`, type: 2, point: spot(x, y, ',') }),
  );
  return new AllRoadInfo({ province: 'Orvel省', city: 'Vessa市', district: '江左区', roadlineinfos: [line], events });
}

async function drag({ devtools }: Phone, way: number): Promise<void> {
  // Step 20 ends 60 pixels across and 100 down from the start, or as far the other way when `way`
  // is -1.
  const touch = (type: 'touchStart' | 'touchMove', step: number) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: 180 + way * step * 3, y: 400 + way * step * 5 }],
    });
  await touch('touchStart', 0);
  for (let step = 1; step <= 20; step++) await touch('touchMove', step);
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/** Runs in the page: a phone whose clock and position the measurement moves, and that counts what is running. */
function installDriver({ lng, lat }: typeof center) {
  // Milliseconds by which the page's clock runs ahead of the real one; `drive` adds 1,000 for each
  // fix. The function reaches the page as text, so it can use no value of this module except its
  // argument.
  let ahead = 0;
  const RealDate = Date;
  const now = () => RealDate.now() + ahead;
  // Only `new Date()` and `Date.now()` are shifted; a date built from arguments stays as given.
  // `performance.now()` is untouched, so costs are measured in real time.
  globalThis.Date = new Proxy(RealDate, {
    construct: (_, args) => Reflect.construct(RealDate, args.length ? args : [now()]),
    get: (_, name) => (name === 'now' ? now : Reflect.get(RealDate, name)),
  });

  const timers = new Map<unknown, { action: () => void; period: number }>();
  for (const kind of ['Interval', 'Timeout']) {
    const [set, clear] = [Reflect.get(window, `set${kind}`), Reflect.get(window, `clear${kind}`)];
    Reflect.set(window, `clear${kind}`, (id: unknown) => {
      timers.delete(id);
      clear(id);
    });
    Reflect.set(window, `set${kind}`, (action: () => void, ms: number) => {
      const id = set(() => {
        // A timeout that has fired is over, while an interval counts until it is cleared.
        if (kind === 'Timeout') timers.delete(id);
        action();
      }, ms);
      // The stopwatch has long time limits of its own.
      if (kind === 'Interval' || ms < 30_000) timers.set(id, { action, period: kind === 'Interval' ? ms : 0 });
      return id;
    });
  }

  const watches = new Set<(fix: Fix) => void>();
  const fix = () => ({ longitude: lng, latitude: lat, accuracy: 8 }) as Fix;
  globalThis.NativeProxy = { gpsCoorType: () => 'mapll' };
  globalThis.phoneShell = {
    getPosition: async () => fix(),
    watchPosition(_, onFix) {
      watches.add(onFix);
      onFix(fix());
      return () => watches.delete(onFix);
    },
  };

  const driver = {
    running: () => timers.size + watches.size,
    /** A fix each second, round and round at changing speeds; gives what each has cost. */
    async drive(fixes: number): Promise<number[]> {
      const costs: number[] = [];
      for (let second = 1; second <= fixes; second++) {
        const step = 0.00008 + 0.00005 * Math.sin(second / 40);
        lng += step * Math.cos(second / 300);
        lat += step * Math.sin(second / 300);
        ahead += 1000;
        const start = performance.now();
        for (const onFix of watches) onFix(fix());
        // The fix reaches the app through promises.
        for (let turn = 0; turn < 5; turn++) await null;
        // Moving the clock doesn't make real timers fire, so intervals of 5 seconds are run by
        // hand at every fifth fix. The copy keeps the loop steady when an action sets or clears
        // timers.
        if (second % 5 === 0) for (const { action, period } of [...timers.values()]) if (period === 5000) action();
        costs.push(performance.now() - start);
        if (second % 5 === 0) await new Promise(requestAnimationFrame);
      }
      return costs;
    },
  };
  globalThis.driver = driver;
  return driver;
}
