import type { Locator, Page } from 'playwright';
import { expect } from 'vitest';
import { jumper, jumpUntil, pass, runDueTimers } from './clock';

export { comeToRest, pass, stopClock } from './clock';

/** Like `expect.poll`, but jumps the app's pauses: `await eventually(page, () => app.calls('login')).toHaveLength(1)`. */
export function eventually<T>(page: Page, read: () => T | Promise<T>) {
  const jump = jumper(page);
  let looks = 0;
  return expect.poll(async () => {
    if (looks++) await jump();
    return read();
  });
}

/** Does what opens another screen, and waits until that one stands still and has begun its work. */
export async function leave(page: Page, action: () => Promise<unknown>): Promise<void> {
  // The last change may still be sliding.
  await eventually(page, () => page.locator('.screen').count()).toBe(1);
  const screen = await page.locator('.screen').elementHandle();
  await action();
  const isOver = (old: Element | null) => !old?.isConnected && !document.querySelector('.sliding');
  await eventually(page, () => page.evaluate(isOver, screen)).toBe(true);
  await runDueTimers(page);
  await screen?.dispose();
}

/** Opens a place such as `UserPlace:SetupLoginView`. */
export const openPlace = (page: Page, token: string) =>
  leave(page, () => page.evaluate((place) => window.app.goTo(place), token));

/** Presses the browser's back button, late enough after the last press to count. */
export async function browserBack(page: Page): Promise<void> {
  await pass(page, 500);
  await page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        // The app undoes the step before it hears the press.
        let steps = 2;
        const count = () => {
          if (--steps) return;
          removeEventListener('popstate', count);
          resolve();
        };
        addEventListener('popstate', count);
        history.back();
      }),
  );
}

/** Taps the only button of this name. */
export async function tap(page: Page, name: string | RegExp): Promise<void> {
  const button = page.getByRole('button', { name, exact: true });
  await jumpUntil(page, () => button.count());
  await button.click();
}

/** Taps a button that leads to another screen. */
export const go = (page: Page, name: string | RegExp) => leave(page, () => tap(page, name));

/** One press of the back key, long enough after the last one to count. */
export async function pressBack(page: Page): Promise<void> {
  await pass(page, 600);
  // The app undoes the browser's step, and only then tells the press.
  await page.evaluate(
    () =>
      new Promise<void>((told) => {
        addEventListener('popstate', () => addEventListener('popstate', () => told(), { once: true }), { once: true });
        history.back();
      }),
  );
}

const setHidden = (page: Page, isHidden: boolean) =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'hidden', { value, configurable: true });
    dispatchEvent(new Event('visibilitychange'));
  }, isHidden);

/** The phone shows another app. */
export const hide = (page: Page) => setHidden(page, true);

/** The phone shows this app again. */
export const comeBack = (page: Page) => setHidden(page, false);

/** The phone's shell ends the app, and the next start knows neither tab nor address. */
export async function restart(page: Page): Promise<Page> {
  const next = await page.context().newPage();
  const { origin } = new URL(page.url());
  await page.close({ runBeforeUnload: false });
  await next.goto(origin);
  await next.waitForFunction(() => window.app && document.querySelector('.screen'));
  return next;
}

/** A finger goes from the left to the right at this height, as a swipe back does. */
export async function swipeRight(page: Page, y = 25): Promise<void> {
  const touch = await page.context().newCDPSession(page);
  for (const x of [60, 120, 240]) {
    const type = x === 60 ? 'touchStart' : 'touchMove';
    await touch.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] });
  }
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await touch.detach();
}

/** The text box of this name. */
export const box = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/** Fills text boxes, each under its name. */
export async function fill(page: Page, texts: Readonly<Record<string, string>>): Promise<void> {
  for (const [name, text] of Object.entries(texts)) await box(page, name).fill(text);
}

/** Logs in on the login screen, which has to stand open; `app.open({ user })` does without it. */
export async function logIn(page: Page, phone = '13800000000', password = 'abc123'): Promise<void> {
  await fill(page, { 手机号码: phone, 登录密码: password });
  await leave(page, () => tap(page, '登录'));
}

export const shownNotices = (page: Page) => page.locator('.newToast, .MessageDialog .message').allInnerTexts();

/** Expects of what notices and dialogs say: `await told(page).toEqual(['…'])`. */
export const told = (page: Page) => eventually(page, () => shownNotices(page));

/** Expects of the view that the app is at: `await place(page).toBe('SetupHomeView')`. */
export const place = (page: Page) =>
  eventually(page, () => page.evaluate(() => window.app.clientFactory.placeController.where?.view));

/** Expects of the title of the screen that stands still: `await title(page).toBe('我')`. */
export const title = (page: Page) =>
  eventually(page, async () => (await page.locator('.AnimatedDisplay:not(.sliding) .HeaderTitle').allInnerTexts())[0]);

/** A thumb pulls the list down by so many pixels, or up by as many below 0, and lets go after `whileHeld`. */
export async function pull(list: Locator, way: number, whileHeld?: () => Promise<unknown>): Promise<void> {
  const page = list.page();
  await list.scrollIntoViewIfNeeded();
  const { x, y, height } = (await list.boundingBox())!;
  const touch = await page.context().newCDPSession(page);
  const moveTo = (type: 'touchStart' | 'touchMove', moved: number) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: x + 50, y: y + height / 2 + moved }] });
  await moveTo('touchStart', 0);
  for (let part = 1; part <= 10; part++) await moveTo('touchMove', (way * part) / 10);
  await whileHeld?.();
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}
