import { readdirSync, readFileSync } from 'node:fs';
import type { Page } from 'playwright';
import { describe, expect, test } from 'vitest';
import { useApp } from '../support/app';
import { browserBack, comeToRest, leave, logIn, openPlace, place, tap, title, told } from '../support/steps';

const app = useApp();
const driver = '13800000000';
const about = 'SettingPlace:SetupAboutView';

/** Every view that a `screens.ts` names: a new screen is tried without anybody adding it here. */
const builtViews = readdirSync('src/client', { recursive: true, encoding: 'utf8' })
  .filter((path) => /^\w+.screens\.ts$/.test(path))
  .flatMap((path) => {
    const table = /screens = \{(.*)\} satisfies ScreensOf<\s*typeof (\w+)/s;
    const [, names, prefix] = table.exec(readFileSync(`src/client/${path}`, 'utf8'))!;
    return [...names.matchAll(/(?:^|,)\s*(\w+)/g)].map(([, view]) => `${prefix}:${view}`);
  });

/** On the way to an account, and where an address may take somebody who has none. */
const guestViews = [
  'HomePlace:SetupRemindView',
  'UserPlace:SetupJszExistView',
  'UserPlace:SetupLoginView',
  'UserPlace:SetupCheckUserPhoneNoView',
  'UserPlace:SetupUserRegisterPasswordView',
  'UserPlace:SetupNewPasswordView',
  'UserPlace:SetupRegisterSuccessView',
  'UserPlace:SetupModifyPwSuccessView',
  'UserPlace:SetupSelectRegisterCarView',
  'TraffPlace:SetupQueryViolationsView',
  'PayPlace:SetupTraffPaySucceedView',
];

const topViews = ['SetupHomeView', 'SetupRealNameUserView', 'SetupPreLoginView'];
/** Steps of a registration ignore the back key on purpose: a button has to lead on. */
const waysOn: Readonly<Record<string, string | RegExp>> = {
  SetupRegisterCarView: '提交',
  SetupSelectRegisterCarView: /奥A12345/,
  SetupRegisterJszView: '跳过',
};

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

test.for([...builtViews.map((token) => [token, 'user']), ...guestViews.map((token) => [token, 'guest'])])(
  'a reload on %s leaves a %s what they were, shows a screen, and back gets out',
  async ([token, who]) => {
    const user = who === 'user' ? driver : undefined;
    const page = await app.open({ user });
    await reloadAt(page, token);
    await page.locator('.screen').first().waitFor();
    await comeToRest(page);
    expect(await userOf(page)).toBe(user);
    expect(await page.locator('.screen main').innerText()).not.toBe('');
    expect(await page.locator('.MessageDialog .spinner').count()).toBe(0);

    const way = [await viewOf(page)];
    if (way[0] in waysOn) return page.getByText(waysOn[way[0]]).waitFor();
    while (way.length < 5 && !(await isOut(page))) {
      await browserBack(page);
      await comeToRest(page, 1000);
      way.push(await viewOf(page));
    }
    expect(await isOut(page), way.join(' → ')).toBe(true);
  },
);

test.for(['by a tap', 'by its address'])('a screen that a guest opens %s is back after the login', async (how) => {
  const reminders = 'HomePlace:SetupRemindView';
  const page = await app.open(how === 'by a tap' ? {} : { place: reminders });
  if (how === 'by a tap') await openPlace(page, reminders);
  await title(page).toBe('用户登录');
  await logIn(page);
  await title(page).toBe('提醒');
  await leave(page, () => browserBack(page));
  expect(await isOut(page)).toBe(true);
});

describe.skipIf(process.env.LIVE)("a screen whose code can't be loaded", () => {
  /** Cuts off every feature's screens from the next page on; gives the function that ends it. */
  async function cutOff(page: Page) {
    const features = /assets\/screens-/;
    await page.route(features, (route) => route.abort());
    return () => page.unroute(features);
  }

  test.for([
    [driver, 'SetupHomeView'],
    [undefined, 'SetupPreLoginView'],
  ])('at a start gives way to the first screen (%s)', async ([user, first]) => {
    const page = await app.open({ user, place: about });
    await cutOff(page);
    await page.reload();
    await told(page).toEqual(['网络不给力']);
    await place(page).toBe(first);
    await page.locator('.screen').waitFor();
    expect(await page.locator('#welcome').count()).toBe(0);
    expect(page.url()).not.toContain(about);
  });

  test('later leaves place and history at the screen that is shown, and opens when the network is back', async () => {
    const page = await app.open();
    const mend = await cutOff(page);
    await page.reload();
    await comeToRest(page);
    await page.context().setOffline(true);
    await tap(page, '注册');
    await told(page).toEqual(['网络不给力']);
    await place(page).toBe('SetupPreLoginView');
    await expect.poll(() => page.url()).toBe(app.address);

    await mend();
    await page.context().setOffline(false);
    await tap(page, '注册');
    await page.locator('.HeaderTitle', { hasText: '注册' }).waitFor();
    await leave(page, () => tap(page, '返回'));
    await place(page).toBe('SetupPreLoginView');
  });

  test('on the way back keeps the entry of the screen that is shown', async () => {
    const page = await app.open({ user: driver, place: about });
    await openPlace(page, 'HomePlace:SetupHomeView');
    const mend = await cutOff(page);
    await page.reload();
    await comeToRest(page);
    const goBack = () => page.evaluate(() => window.app.clientFactory.goBack());
    await page.context().setOffline(true);
    await goBack();
    await told(page).toEqual(['网络不给力']);
    await place(page).toBe('SetupHomeView');

    await mend();
    await page.context().setOffline(false);
    await goBack();
    await page.locator('.HeaderTitle', { hasText: '关于' }).waitFor();
  });
});
