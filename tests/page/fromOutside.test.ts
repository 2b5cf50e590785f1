/*
 * Starts or interrupts the app from outside its own screens: by taps on pushed messages, by pushed
 * notices, by a service named in the start address, and by a phone that reports too late. Pushes
 * are made through the kavruPush object that the page offers on globalThis. Most tests then
 * compare the place or title where the app ends up, some also the calls sent to the server. Where
 * a test is about a login under way, the call is held or made to fail before the page loads again.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import type { SessionCalls } from '../../src/client/core/shellEvents';
import { useApp } from '../support/app';
import { eventually, leave, openPlace, pass, place, tap, title, told } from '../support/steps';

const app = useApp();
const user = '13800000000';

/**
 * The code is handed over as an argument because the function runs in the browser and can't see
 * variables of the test.
 */
const tapPushed = (page: Page, code: string) =>
  page.evaluate((service) => (globalThis as unknown as SessionCalls).kavruPush.goToView(service), code);

test('a tap on a pushed message opens the chat of its service, which fetches the message', async () => {
  const page = await app.open({ user });
  // Pairs a service's code with the group whose messages its chat must fetch. The record is
  // emptied in each round, so one call for exactly this group is expected.
  for (const [code, group] of Object.entries({ clwz: 2, xcjl: 3, jtzx: 17 })) {
    await app.forgetCalls();
    await leave(page, () => tapPushed(page, code));
    // The group is the second argument, after the method's name and the first argument.
    const askedGroups = async () => (await app.calls('getNewPushMessages')).map(([, , id]) => id);
    await eventually(page, askedGroups).toEqual([group]);
  }
  await tapPushed(page, 'ssp');
  await place(page).toBe('SetupJtzxServiceView');
});

test('a pushed message opens nothing for a guest', async () => {
  const page = await app.open();
  await tapPushed(page, 'clwz');
  await place(page).toBe('SetupPreLoginView');
});

test('pushed notices stay until they are read, and lead nobody away whose login is on its way', async () => {
  const page = await app.open({ user });
  // Held before the reload, so the notices arrive while it is still undecided who is logged in.
  const login = await app.hold(page, 'current');
  await page.reload();
  await page.locator('.UserCard').waitFor();
  await page.evaluate(async () => {
    const { kavruPush } = globalThis as unknown as SessionCalls;
    for (const text of ['第一条', '第二条']) await kavruPush.pushMsg('', '通知', text, true);
  });
  const ok = page.getByRole('button', { name: '确定' });
  // The notices lie on each other. The last button closes 第二条, and 第一条 must outlast both the login
  // and the change of place.
  await ok.last().click();
  await login.release();
  await openPlace(page, 'SettingPlace:SetupAboutView');
  await told(page).toEqual(['第一条']);
  await ok.click();
  await told(page).toEqual([]);
  await place(page).toBe('SetupAboutView');
});

test('a notice that is read at the guide of a new version leads a remembered user home', async () => {
  const page = await app.open({ user });
  // A stored version of 1 makes the next start open the guide instead of home.
  await page.evaluate(() => localStorage.setItem('WebVersion.{}', '{"version":1}'));
  await page.goto(`${app.address}?restart`);
  await place(page).toBe('SetupVersionView');
  await page.evaluate(() => (globalThis as unknown as SessionCalls).kavruPush.pushMsg('', '通知', '第一条', true));
  await leave(page, () => tap(page, '确定'));
  await page.locator('.UserCard').waitFor();
  await place(page).toBe('SetupHomeView');
});

test('a start that was asked for a service opens it, and every other chat stays that of its own service', async () => {
  const page = await app.open({ user });
  await page.goto(`${app.address}?startView=pwt`);
  await title(page).toBe('拍违停');
  await openPlace(page, 'XcjlPlace:SetupXcjlServiceView');
  await title(page).toBe('行车记录');
  await tap(page, '返回');
  await place(page).toBe('SetupHomeView');
});

test.for([
  [1, 'SetupPwtServiceView'],
  [9, 'SetupHomeView'],
] as const)('after %i lost answers a start that was asked for a service is at %s', async ([times, view]) => {
  const page = await app.open({ user });
  // Lets the first start finish, so that the failures prepared next are met by the start with
  // startView.
  await page.getByText('交管新闻').waitFor();
  // After one lost answer the start still reaches the service; after nine it ends at home.
  await app.answer({ method: 'UserRemoteService.current', status: 500, times });
  await page.goto(`${app.address}?startView=pwt`);
  await page.locator('.screen').waitFor();
  await place(page).toBe(view);
});

test('a phone that does not get ready in time is told of, and starts nothing later', async () => {
  const page = await app.blank();
  // Has to be registered before goto, because it must run ahead of the page's own scripts.
  await page.addInitScript(() => {
    const listen = (event: string, listener: () => void) => {
      // Ties the listener for ready to an event of the test's own, so that the phone can report
      // after the time is up. Other events are dropped.
      if (event === 'ready') addEventListener('late', listener);
      return () => {};
    };
    // The empty setter ignores any later assignment, so the page can't replace this phoneShell
    // with its own.
    Object.defineProperty(window, 'phoneShell', { get: () => ({ listen }), set() {} });
  });
  await page.goto(app.address);
  await pass(page, 10_000);
  await tap(page, '确定');
  // The phone reports only after the user has confirmed the message. The listener still exists,
  // but it must start nothing: no screen, and the welcome picture stays.
  await page.evaluate(() => dispatchEvent(new Event('late')));
  await pass(page, 1000);
  expect(await page.locator('.screen').count()).toBe(0);
  expect(await page.locator('#welcome').isVisible()).toBe(true);
});
