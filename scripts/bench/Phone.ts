import type { CDPSession, Locator, Page } from 'playwright';
import { installStopwatch } from './stopwatch';

/** A cheap phone's processor is about four times slower than a developer's. */
const slowdown = 4;
/** No request for this long: the app has loaded what it wants. */
const restTime = 700;

/** A page with a slow processor. Times are milliseconds. */
export class Phone {
  readonly page: Page;
  readonly devtools: CDPSession;
  private lastRequest = 0;

  static async of(page: Page): Promise<Phone> {
    const phone = new Phone(page, await page.context().newCDPSession(page));
    await phone.devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    await page.addInitScript(installStopwatch);
    return phone;
  }

  private constructor(page: Page, devtools: CDPSession) {
    this.page = page;
    this.devtools = devtools;
    page.on('pageerror', (error) => console.error(error));
    page.on('request', () => {
      this.lastRequest = Date.now();
    });
  }

  /**
   * Opens the app, or another page. `drawn` runs from the page's start until the text of `selector` is on
   * the display, `longestTask` until the page has come to rest.
   */
  async start(selector: string, path = '') {
    const { page } = this;
    await page.addInitScript((wanted) => window === top && stopwatch.watchFor(wanted), selector);
    // Asking the page whether it stands would slow it: it tells.
    await Promise.all([page.waitForEvent('console', (message) => message.text() === 'drawn'), page.goto(path)]);
    await this.rest();
    return page.evaluate(async () => ({ drawn: await stopwatch.drawn, longestTask: stopwatch.longestTask }));
  }

  /** A finger taps. The figures run until nothing slides any more and the text of `selector` is drawn. */
  async tap(target: Locator, selector?: string) {
    await target.scrollIntoViewIfNeeded();
    const [x, y] = await target.evaluate((element) => {
      const { left, top, width, height } = element.getBoundingClientRect();
      const middle = [left + width / 2, top + height / 2] as const;
      if (!element.contains(document.elementFromPoint(...middle))) throw new Error('Something lies over it');
      return middle;
    });
    return this.during(() => this.page.touchscreen.tap(x, y), selector);
  }

  /** The same figures for whatever `action` does. */
  async during(action: () => Promise<unknown>, selector?: string) {
    await this.page.evaluate((wanted) => stopwatch.begin(wanted), selector);
    await action();
    return this.page.evaluate(() => stopwatch.end());
  }

  button(name: string | RegExp): Locator {
    return this.page.getByRole('button', { name, exact: true });
  }

  async rest(): Promise<void> {
    do await this.page.waitForTimeout(restTime);
    while (Date.now() - this.lastRequest < restTime);
  }
}
