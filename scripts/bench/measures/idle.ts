import { type Bench, homeRows } from '../Bench';
import { medians, print } from '../figures';
import type { Phone } from '../Phone';

/** By then a start has made its calls, opened its analytics frame and asked for a new version. */
const startEnd = 7000;

declare global {
  var allowIdle: () => void;
}

interface TraceEvent {
  readonly name: string;
  readonly pid: number;
  readonly tid: number;
  /** Microseconds, as `dur`. */
  readonly ts: number;
  readonly dur?: number;
}

/**
 * The other features load while home stands. At a start they do so between home's own calls, so they are also
 * measured by themselves: on a phone that has no idle time until the start is over.
 */
export async function measure(bench: Bench): Promise<void> {
  const user = await bench.loggedIn();
  const { alone, atStart } = await medians(3, {
    alone: () =>
      bench.withPhone(user, async (phone) => {
        const { page } = phone;
        await page.addInitScript(withholdIdle);
        await phone.start(homeRows);
        await page.waitForTimeout(startEnd - (await page.evaluate(() => performance.now())));
        return traced(phone, async () => {
          await page.evaluate(() => allowIdle());
          await phone.rest();
        });
      }),
    atStart: () =>
      bench.withPhone(user, async (phone) => {
        await phone.page.addInitScript(beginWhenDrawn);
        return traced(phone, () => phone.start(homeRows));
      }),
  });
  print('longest task while the other features load', alone.longestTask, 'ms', 50);
  print('  scripts that came', alone.scripts, '');
  print("longest task once home stands, its own calls' included", atStart.longestTask, 'ms');
}

/** Of the page's thread, from its mark "begin" on. The page itself would be told only of tasks over 50 ms. */
async function traced({ page }: Phone, action: () => Promise<unknown>) {
  const browser = page.context().browser()!;
  let scripts = 0;
  page.on('request', (request) => request.resourceType() === 'script' && scripts++);
  await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline', 'blink.user_timing'] });
  await action();
  const events: TraceEvent[] = JSON.parse(String(await browser.stopTracing())).traceEvents;
  const begin = events.find(({ name }) => name === 'begin')!;
  const tasks = events.filter(
    ({ name, pid, tid, ts }) => name === 'RunTask' && pid === begin.pid && tid === begin.tid && ts >= begin.ts,
  );
  return { scripts, longestTask: Math.max(...tasks.map(({ dur = 0 }) => dur)) / 1000 };
}

/** In the page. */
function withholdIdle(): void {
  const whenIdle = requestIdleCallback;
  const allowed = new Promise<void>((resolve) => {
    globalThis.allowIdle = resolve;
  }).then(() => performance.mark('begin'));
  Reflect.set(window, 'requestIdleCallback', (action: () => void) => allowed.then(() => whenIdle(action)));
}

/** In the page. The stopwatch is told what to watch for by a later script. */
function beginWhenDrawn(): void {
  if (window === top) addEventListener('DOMContentLoaded', () => stopwatch.drawn.then(() => performance.mark('begin')));
}
