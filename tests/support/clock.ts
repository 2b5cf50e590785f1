import type { BrowserContext, Locator, Page, Request } from 'playwright';
import { expect } from 'vitest';

/*
 * Stories don't sit through the app's fixed pauses and slides. The page's time runs as usual, and while a story
 * waits for something that isn't there yet, it jumps ahead: in `leave`, `tap`, `told`, `place`, `title`,
 * `eventually` and every locator's `waitFor`. The story looks again after each small jump, so it misses no notice;
 * and nothing jumps while the server is being asked, so a busy machine makes no call late.
 *
 *   await pass(page, 60_000)            a long pause, or time in which nothing may happen; never `waitForTimeout`
 *   await comeToRest(page)              until the app has done what it does by itself
 *   await stopClock(page)               from here on only `pass` moves the time
 *   app.open({ realTime: true })        the browser's own clock, and slides at their full length
 *   await app.hold(page, 'addUserVeh')  an answer that comes as late as the story wants
 */

/** Shorter than anything that the app shows for a time. */
const jumpLength = 200;
/** One wait jumps no further: what takes longer is no pause, and a story says so with `pass`. */
const longestWait = 5000;

/** For each page whose time may jump, the requests that are on their way. */
const asking = new WeakMap<Page, Set<Request>>();

export async function installClock(context: BrowserContext): Promise<Page> {
  await context.clock.install();
  await context.addInitScript(reportErrorsOfTimers);
  const page = await context.newPage();
  const requests = new Set<Request>();
  asking.set(page, requests);
  page.on('request', (request) => requests.add(request));
  page.on('requestfinished', (request) => requests.delete(request));
  page.on('requestfailed', (request) => requests.delete(request));
  // What a reload cuts off tells no end.
  page.on('domcontentloaded', () => requests.clear());
  letLocatorsJump(Object.getPrototypeOf(page.locator('html')));
  return page;
}

/** Playwright's clock would keep to itself what a timer throws. */
function reportErrorsOfTimers(): void {
  for (const name of ['setTimeout', 'setInterval', 'requestAnimationFrame', 'requestIdleCallback']) {
    const start = Reflect.get(window, name);
    Reflect.set(window, name, (action: (...args: unknown[]) => void, ...rest: unknown[]) => {
      const reporting = (...args: unknown[]) => {
        try {
          action(...args);
        } catch (error) {
          reportError(error);
        }
      };
      return start(reporting, ...rest);
    });
  }
}

let plainWaitFor: Locator['waitFor'] | undefined;

function letLocatorsJump(locators: Locator): void {
  plainWaitFor ??= locators.waitFor;
  locators.waitFor = async function (this: Locator, options) {
    const isReached = {
      visible: () => this.isVisible(),
      hidden: () => this.isHidden(),
      attached: async () => (await this.count()) > 0,
      detached: async () => (await this.count()) === 0,
    };
    if (!options?.timeout) await jumpUntil(this.page(), isReached[options?.state ?? 'visible']);
    return plainWaitFor!.call(this, options);
  };
}

/** Lets so much time go by at once, with every timer that falls into it. */
export const pass = (page: Page, ms: number) => page.clock.runFor(ms);

/** Runs what is due by now, such as a new screen's `onLoad`: where a slide was jumped, that may still be to come. */
export async function runDueTimers(page: Page): Promise<void> {
  if (asking.has(page)) await pass(page, 1).catch(() => {});
}

/**
 * Waits until the server has what the page was about to send: a call begins some turns after the tap, and may lead to
 * the next one. An answer that a story makes late is waited for only so long.
 */
export async function allSent(page: Page): Promise<void> {
  const end = Date.now() + 1000;
  do await page.evaluate(() => fetch('data:,').then(() => {})).catch(() => {});
  while (asking.get(page)?.size && Date.now() < end);
}

/** Lets answers come, slides end and pauses go by, for a story that doesn't know what it is waiting for. */
export async function comeToRest(page: Page, ms = 1500): Promise<void> {
  const step = 500;
  for (let left = ms; left >= 0; left -= step) {
    await allSent(page);
    await expect.poll(() => asking.get(page)?.size, { message: 'requests on their way' }).toBe(0);
    await page.evaluate(finishAnimations);
    if (left > 0) await pass(page, step);
  }
}

/** From now on time passes only when the story says so. It stands at `time`, or a moment from now. */
export async function stopClock(page: Page, time?: string): Promise<void> {
  asking.delete(page);
  const now = await page.evaluate(() => Date.now());
  // A fixed date can't run past the stop while the order is on its way.
  await page.clock.setFixedTime(time ?? now);
  await page.clock.pauseAt(time ?? now);
  await page.clock.setSystemTime(time ?? now);
}

/** Time may jump although this request has no answer. */
export const overlook = (page: Page, request: Request) => void asking.get(page)?.delete(request);

/** For one wait: gives the function that ends what moves, or else jumps once. */
export function jumper(page: Page): () => Promise<void> {
  let jumped = 0;
  return async () => {
    if (!asking.has(page)) return;
    // A page that is just reloading has nothing to jump.
    const hasMoved = await page.evaluate(finishAnimations).catch(() => true);
    if (hasMoved || asking.get(page)?.size !== 0 || jumped >= longestWait) return;
    jumped += jumpLength;
    await pass(page, jumpLength).catch(() => {});
  };
}

function finishAnimations(): boolean {
  const moving = document
    .getAnimations()
    .filter(({ playState, effect }) => playState === 'running' && effect?.getComputedTiming().endTime !== Infinity);
  for (const animation of moving) animation.finish();
  return moving.length > 0;
}

/** Only saves time and never fails: the wait that follows it decides. */
export async function jumpUntil(page: Page, isReached: () => Promise<unknown>): Promise<void> {
  const jump = jumper(page);
  const end = Date.now() + longestWait;
  while (asking.has(page) && Date.now() < end && !(await isReached().catch(() => true))) {
    await new Promise((resolve) => setTimeout(resolve, 10));
    await jump();
  }
}
