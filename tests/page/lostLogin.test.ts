/*
 * Checks who the app takes for its user when the server fails to say so, when another page of the
 * same browser logs in or out, and when the network is gone. Failures are made in two ways:
 * app.answer spoils or delays a single method, while a route that aborts every rpc call cuts the
 * page off until it is removed. They are set up after the page has opened, so that the first start
 * and login go through undisturbed. The tests then reload or tap and look at the user, the place
 * and the messages shown.
 */
import type { Page } from 'playwright';
import { describe, test } from 'vitest';
import { useApp } from '../support/app';
import {
  box,
  comeBack,
  comeToRest,
  eventually,
  hide,
  logIn,
  openPlace,
  place,
  pressBack,
  tap,
  title,
  told,
} from '../support/steps';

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
  // The lack of a message proves something only once the page has settled; before that one could
  // still be on its way.
  await comeToRest(page);
  await place(page).toBe(token ? 'SetupQueryViolationsView' : 'SetupHomeView');
  await told(page).toEqual([]);
});

test('a user without a vehicle, whom no start remembers, is back at the form for one after a reload', async () => {
  const page = await app.open({ place: 'UserPlace:SetupLoginView' });
  await logIn(page, '13800000001');
  await place(page).toBe('SetupRegisterCarView');
  await page.reload();
  await userOf(page).toBe('13800000001');
  await place(page).toBe('SetupRegisterCarView');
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
  // The first retry still meets a lost answer, so the button is there to be tapped again; this one
  // gets through and opens the page that was asked for.
  await tap(page, '重试');
  await title(page).toBe('我');
  await userOf(page).toBe(user);
});

test('who logs in or out on another page of the browser does so here, too, before anything is sent', async () => {
  const page = await app.open({ user, place: 'UserPlace:SetupAddCardView' });
  // A page of the same context shares cookies and storage with the first, as two tabs of one
  // browser do.
  const beside = await page.context().newPage();
  await beside.goto(app.address);
  await beside.waitForFunction(() => window.app);
  await beside.evaluate(() => window.app.login('13800000002'));
  // Nothing was done on the first page itself, so it has to learn of the other user without a tap
  // or a reload.
  await userOf(page).toBe('13800000002');
  // Home leads on whoever has no vehicle.
  await place(page).toBe('SetupSelectRegisterCarView');
  // The phone has no record left in which the logout could show.
  await beside.keyboard.press('ContextMenu');
  await tap(beside, '清空缓存');
  await tap(beside, '确定');
  await place(page).toBe('SetupPreLoginView');
});

test('who comes back to a page is whom another one has logged in meanwhile, also without a vehicle', async () => {
  const page = await app.open({ place: 'UserPlace:SetupLoginView' });
  await logIn(page, '13800000001');
  const beside = await page.context().newPage();
  await beside.goto(`${app.address}#UserPlace:SetupLoginView`);
  await beside.waitForFunction(() => window.app);
  // Hidden before the other login and brought back after it, the page must find out on its return
  // that its own user is outdated.
  await hide(page);
  await logIn(beside, '13800000002');
  await comeBack(page);
  await userOf(page).toBe('13800000002');
});

describe('a screen that opened while nobody knew the user', () => {
  /** Gives the function that lets the server answer again. */
  async function reloadUnanswered(page: Page) {
    const calls = '**/rpc/**';
    await page.route(calls, (route) => route.abort());
    await page.reload();
    await page.getByRole('button', { name: '重试' }).waitFor();
    // The calls stay cut off until the caller runs this, which leaves room to change something
    // first, such as the cookies.
    return () => page.unroute(calls);
  }

  test('holds with the login what was typed before', async () => {
    const page = await app.open({ user, place: 'UserPlace:SetupMvrhsjView' });
    const name = box(page, '姓名').first();
    await name.fill('王五');
    const mend = await reloadUnanswered(page);
    await mend();
    await tap(page, '重试');
    // The name was typed before the reload and has to be back once the retry has confirmed the
    // user.
    await eventually(page, () => name.inputValue()).toBe('王五');
  });

  test('asks whom the server no longer knows for the login, at each try', async () => {
    const page = await app.open({ user, place: 'TraffPlace:SetupQueryViolationsView' });
    const mend = await reloadUnanswered(page);
    // The cookies go while no call gets through, so the first answer the page receives is already
    // that of a server which doesn't know the user.
    await page.context().clearCookies();
    await mend();
    for (let tries = 0; tries < 2; tries++) {
      await tap(page, '重试');
      // Exactly one message is expected in each round: back closes the first, and the second try
      // has to ask anew instead of staying silent.
      await told(page).toEqual(['登陆超时，请重新登陆!']);
      await pressBack(page);
    }
  });
});

test('who logs out is nobody at the next start, although the page went before the answer came', async () => {
  const page = await app.open({ user, place: 'UserPlace:SetupUserSettingView' });
  await app.answer({ method: 'UserRemoteService.unLogin', delay: 10_000 });
  await tap(page, '退出登录');
  await page.getByText('退出登录中...').waitFor();
  // The logout's answer is held for 10 seconds and its waiting is on screen, so this loads the app
  // anew while the call is unfinished. The query makes it a real load instead of a move within the
  // page.
  await page.goto(`${app.address}?restart`);
  await place(page).toBe('SetupPreLoginView');
});

test('a screen that opened without a network fills when it is back', async () => {
  const page = await app.open({ user });
  const calls = '**/rpc/**';
  await page.route(calls, (route) => route.abort());
  await page.reload();
  await page.evaluate(() => dispatchEvent(new Event('offline')));
  await openPlace(page, 'TraffPlace:SetupQueryViolationsView');
  await page.getByRole('button', { name: '重试' }).waitFor();
  // Calls have to work again before the online event is sent, because the screen is to fill by
  // that event alone, without a tap on the retry button.
  await page.unroute(calls);
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await page.getByRole('button', { name: '办理' }).first().waitFor();
});
