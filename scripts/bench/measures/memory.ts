/*
 * Goes back and forth between home and two other screens on one phone, and prints how far heap,
 * listeners and timers have grown between two readings. The first reading follows 3 round trips,
 * so that what the first visits set up isn't taken for growth; the second follows 25 more, which
 * are the 50 screen changes.
 */
import { installLedger } from '../../../tests/support/ledger';
import type { Bench } from '../Bench';
import { print } from '../figures';

/** What 50 screen changes leave behind. */
export async function measure(bench: Bench): Promise<void> {
  const [before, after] = await bench.withPhone(await bench.loggedIn(), async (phone) => {
    const { page, devtools } = phone;
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await page.addInitScript(installLedger);
    await page.goto('');
    await phone.rest();
    const roundTrips = async (count: number) => {
      for (let at = 0; at < count; at++) {
        for (const name of [at % 2 ? /车辆违法$/ : /车辆违章/, '返回']) {
          // Unlike `phone.tap` it waits until no dialog is in the way.
          const screen = await page.locator('.screen').elementHandle();
          await phone.button(name).tap();
          // Leaving the document is not enough to free a screen: a handle keeps its element alive
          // in the page, so both handles are disposed of before the heap is read.
          await (await page.waitForFunction((old) => !old!.isConnected, screen)).dispose();
          await screen!.dispose();
        }
      }
      // The timers of the start, and of a list that still counts, end by themselves.
      await page.waitForTimeout(5000);
      // Without this the heap size would include garbage not yet collected.
      await devtools.send('HeapProfiler.collectGarbage');
      const { usedSize } = await devtools.send('Runtime.getHeapUsage');
      const { jsEventListeners } = await devtools.send('Memory.getDOMCounters');
      return {
        usedSize,
        jsEventListeners,
        timers: await page.evaluate(() => ledger.open('timeout', 'interval').length),
      };
    };
    return [await roundTrips(3), await roundTrips(25)];
  });
  print('memory grown by 50 screen changes', (after.usedSize - before.usedSize) / 1000, 'kB', 2000);
  print('listeners left', after.jsEventListeners - before.jsEventListeners, '', 0);
  print('timers left', after.timers - before.timers, '', 0);
}
