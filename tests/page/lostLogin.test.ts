import type { Page } from 'playwright';
import { test } from 'vitest';
import { useApp } from '../support/app';
import { comeToRest, eventually, openPlace, place, tap, title, told } from '../support/steps';

const app = useApp();
const user = '13800000000';

/** The server doesn't say who is logged in, so many times. */
const loseLogin = (times: number) => app.answer({ method: 'UserRemoteService.current', status: 500, times });
const userOf = (page: Page) => eventually(page, () => page.evaluate(() => window.app.MySession.loginUser?.phoneNo));

test.for([
  ['a start', ''],
  ['a reload elsewhere', 'TraffPlace:SetupQueryViolationsView'],
])('one lost answer at %s leaves the user logged in', async ([, token]) => {
  const page = await app.open({ user, place: token || undefined });
  await loseLogin(1);
  await page.reload();
  await userOf(page).toBe(user);
  await comeToRest(page);
  await place(page).toBe(token ? 'SetupQueryViolationsView' : 'SetupHomeView');
  await told(page).toEqual([]);
});

test('whom the server does not name is asked for at each tap, and never sent to the password unasked', async () => {
  const page = await app.open({ user });
  await loseLogin(4);
  await page.reload();
  await told(page).toHaveLength(1);
  await tap(page, '确定');
  await tap(page, '我');
  await told(page).toEqual(['网络不给力，暂时无法确认您的登录。']);
  await tap(page, '重试');
  await tap(page, '重试');
  await title(page).toBe('我');
  await userOf(page).toBe(user);
});

test('a screen that opened without a network fills when it is back', async () => {
  const page = await app.open({ user });
  const calls = '**/rpc/**';
  await page.route(calls, (route) => route.abort());
  await page.reload();
  await page.evaluate(() => dispatchEvent(new Event('offline')));
  await openPlace(page, 'TraffPlace:SetupQueryViolationsView');
  await page.getByRole('button', { name: '重试' }).waitFor();
  await page.unroute(calls);
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await page.getByRole('button', { name: '办理' }).first().waitFor();
});
