/*
 * Checks which screen, address and history the user is left with when a screen can't open at once,
 * because a login comes first or because its code can't be loaded. The failures are made by
 * aborting the requests for the screens' script files. Code that is already loaded stays in the
 * page's memory, so the tests cut the files off and then start the page anew before they try a
 * screen.
 */
import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright';
import { describe, expect, test } from 'vitest';
import { useApp } from '../support/app';
import { browserBack, comeToRest, leave, logIn, openPlace, place, tap, title, told } from '../support/steps';

const app = useApp();
const driver = '13800000000';
const about = 'SettingPlace:SetupAboutView';

test.for(['by a tap', 'by its address'])('a screen that a guest opens %s is back after the login', async (how) => {
  const reminders = 'HomePlace:SetupRemindView';
  const page = await app.open(how === 'by a tap' ? {} : { place: reminders });
  if (how === 'by a tap') await openPlace(page, reminders);
  await title(page).toBe('用户登录');
  await logIn(page);
  await title(page).toBe('提醒');
  // One step back must lead to a first screen and not to the login, which would otherwise be shown
  // to somebody who is logged in.
  await leave(page, () => browserBack(page));
  await place(page).toMatch(/^Setup(Home|PreLogin)View$/);
});

describe.skipIf(process.env.LIVE)("a screen whose code can't be loaded", () => {
  /** Cuts off every feature's screens from the next page on; gives the function that ends it. */
  async function cutOff(page: Page) {
    const features = /assets\/screens-/;
    await page.route(features, (route) => route.abort());
    // Takes away the same pattern that was routed; from then on the files load again.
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
    // With the screen's name still in the address, the next reload would ask for the same missing
    // code again.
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
    // The failed screen must leave no trace in the address.
    await expect.poll(() => page.url()).toBe(app.address);

    await mend();
    await page.context().setOffline(false);
    await tap(page, '注册');
    await page.locator('.HeaderTitle', { hasText: '注册' }).waitFor();
    await leave(page, () => tap(page, '返回'));
    await place(page).toBe('SetupPreLoginView');
  });

  test('never loads the page anew when a screen leads there by itself', async () => {
    const page = await app.open({ user: '13800000002', place: about, realTime: true });
    await cutOff(page);
    let starts = 0;
    page.on('domcontentloaded', () => starts++);
    // The added query makes this a real page load; a change behind the # alone would not start the
    // page again.
    await page.goto(`${app.address}?again`);
    // Any look into the page would count as a tap.
    await setTimeout(3000);
    // The one start is that of goto itself. A page that reloads to get its missing code would have
    // made it two or more.
    expect(starts).toBe(1);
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
    // This reaches 关于 only if the failed step back has left the history where it was; otherwise it
    // would go one entry too far.
    await goBack();
    await page.locator('.HeaderTitle', { hasText: '关于' }).waitFor();
  });
});
