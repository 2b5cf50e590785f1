import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { allPlaceClasses } from '../../src/client/places';
import { useApp } from './app';
import { installLedger, pageListeners } from './ledger';
import { browserBack, comeToRest } from './steps';

const driver = '13800000000';

const views = allPlaceClasses().flatMap(({ prefix, views }) => views.map((view) => `${prefix}:${view}`));

/** The four tabs, and the first screen of a guest. */
const topViews = [
  'SetupHomeView',
  'SetupRoadSpeedView',
  'SetupKnowSearchView',
  'SetupRealNameUserView',
  'SetupPreLoginView',
];
/** Steps of a registration ignore the back key on purpose: a button has to lead on. */
const waysOn: Readonly<Record<string, string | RegExp>> = {
  SetupRegisterCarView: '提交',
  SetupSelectRegisterCarView: /奥A12345/,
  SetupRegisterJszView: '跳过',
};

/** What the app listens for as long as it runs. A pause and its end are one event of the browser. */
const listenersOfStart = [
  ...'error error keydown load offline online pagehide popstate storage unhandledrejection'.split(' '),
  ...Array<string>(6).fill('visibilitychange'),
];

const viewOf = (page: Page) => page.evaluate(() => window.app.clientFactory.placeController.where!.view);
const userOf = (page: Page) => page.evaluate(() => window.app.MySession.loginUser?.phoneNo);
const isOut = async (page: Page) => topViews.includes(await viewOf(page));

/** Reloads at the place, without the screen having had a chance to lead on before. */
async function reloadAt(page: Page, token: string) {
  const loaded = page.waitForEvent('load');
  await page.evaluate((to) => {
    window.app.clientFactory.skipNextPlaceChange();
    window.app.goTo(to);
    location.reload();
  }, token);
  await loaded;
}

/** Each page of this phone finds there what the phone keeps now, whatever the screens before it have left. */
async function freezeStorage(page: Page) {
  const kept = await page.evaluate(() => ({ ...localStorage }));
  await page.addInitScript((items) => {
    if (window !== top) return;
    sessionStorage.clear();
    localStorage.clear();
    Object.assign(localStorage, items);
  }, kept);
}

/**
 * Opens every view by its address, with nothing filed: a user reloads there, a guest starts there. The files of
 * `tests/page/everyView` take a third each, so that they run side by side.
 */
export function tryEveryView(who: 'user' | 'guest', third: 0 | 1 | 2): void {
  const app = useApp({ keepsPhones: true });
  const user = who === 'user' ? driver : undefined;
  const missing: string[] = [];
  /** It serves for one view after the other, until one fails. */
  let phone: Page | undefined;

  async function openPhone(): Promise<Page> {
    const page = await app.open({ user });
    await freezeStorage(page);
    await page.addInitScript(installLedger);
    page.on('response', (answer) => answer.status() === 404 && missing.push(answer.url()));
    return page;
  }

  // A server of the sources adds listeners and an interval of its own.
  test.skipIf(process.env.LIVE).for(views.filter((_, at) => at % 3 === third))(
    `%s leaves a ${who} what they were, shows a screen, back gets out, and nothing goes on`,
    async (token) => {
      const page = phone ?? (await openPhone());
      phone = undefined;
      missing.length = 0;
      if (user) await reloadAt(page, token);
      // With an address of its own, or the browser would stay on the same page.
      else await page.goto(`${app.address}?${token}#${token}`);
      await page.locator('.screen').first().waitFor();
      await comeToRest(page);
      expect(await userOf(page)).toBe(user);
      await expect.poll(() => page.locator('.MessageDialog .spinner').count()).toBe(0);
      await expectContent(page);
      expect(missing).toEqual([]);

      const way = [await viewOf(page)];
      if (way[0] in waysOn) {
        await page.getByText(waysOn[way[0]]).waitFor();
      } else {
        while (way.length < 7 && !(await isOut(page))) {
          await browserBack(page);
          await comeToRest(page, 1000);
          way.push(await viewOf(page));
        }
        expect(await isOut(page), way.join(' → ')).toBe(true);
        await expectContent(page);
      }
      await expectRestAtHome(page);
      phone = page;
    },
  );
}

/** Timeouts end by themselves, and aren't waited for: `npm run bench -- round` counts those, too. */
async function expectRestAtHome(page: Page): Promise<void> {
  const devtools = await page.context().newCDPSession(page);
  await page.evaluate(() => window.app.goTo('HomePlace:SetupHomeView'));
  await expectContent(page);
  await expect.poll(() => page.evaluate(() => ledger.open('interval', 'frame')), { message: 'running' }).toEqual([]);
  await expect.poll(() => pageListeners(devtools)).toEqual(listenersOfStart);
  await devtools.detach();
}

/** The app only logs what a screen throws while it opens, and the screen stays blank. */
const expectContent = (page: Page) =>
  expect.poll(() => page.locator('.screen main').evaluateAll(showSomething), { message: 'has content' }).toBe(true);

/** A screen that has only its header is blank, unless a dialog says why or a guide covers it. */
function showSomething(mains: Element[]): boolean {
  const hasContent = (main: Element) => main.textContent.trim() || main.querySelector('img, canvas, video');
  return (
    (mains.length > 0 && mains.every(hasContent)) ||
    document.querySelector('.MessageDialog .message, .GuideOverlay img') !== null
  );
}
