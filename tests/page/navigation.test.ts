/*
 * Drives the app in a browser page and checks which screen, place and address hash result when the
 * user, the browser or the app itself moves, and what dialogs, errors and network changes do to
 * that. Tests open their page from the shared `app`, build up a history with `openPlaces`, move,
 * and compare the title and place with what the history should hold. Moves that have to follow
 * each other without a gap run inside a single `page.evaluate`. Elsewhere `comeToRest` or a wait
 * for a notice separates the steps, because a move made during a slide is handled differently from
 * one made afterwards.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { guideSeen, useApp } from '../support/app';
import {
  browserBack,
  comeToRest,
  eventually,
  go,
  leave,
  openPlace,
  pass,
  place,
  pressBack,
  swipeRight,
  tap,
  title,
  told,
} from '../support/steps';

const app = useApp();
/**
 * A login record with `pwkey`. The rows below that lead to the login choice have a record without
 * it or one that cannot be parsed, so the key is what makes a login count as remembered.
 */
const remembered = { 'LocalUserInfo.{}': '{"userid":1,"phoneno":"13800000000","pwkey":"key"}' };

// Screens that need neither a user nor anything handed over, each deeper than the one before.
const register = 'UserPlace:SetupUserRegisterView';
const retrieve = 'UserPlace:SetupRetrievePasswordView';
const about = 'SettingPlace:SetupAboutView';
const agreement = 'UserPlace:SetupServeProtocolView';

/** The screen of this title is shown, and both the app and its address are at its place. */
async function expectAt(page: Page, token: string, name: string) {
  // The place is compared without its prefix and the hash with it:
  // `UserPlace:SetupUserRegisterView` must give the place `SetupUserRegisterView` and the hash
  // `#UserPlace:SetupUserRegisterView`.
  await title(page).toBe(name);
  await place(page).toBe(token.split(':')[1]);
  await eventually(page, () => page.evaluate(() => location.hash)).toBe(`#${token}`);
}

async function openPlaces(page: Page, ...tokens: string[]) {
  // One after the other, never in parallel: the tests rely on one history entry per token, in the
  // order given.
  for (const token of tokens) await openPlace(page, token);
}

// The storage is filled before the app starts. The last record breaks off after `"userid":`, so
// parsing it fails, and the app must still come up with the login choice.
test.each([
  ['the guide after an installation', {}, '.version_guide'],
  ['the guide after an update', { 'WebVersion.{}': '{"version":498}', ...remembered }, '.version_guide'],
  ['the login choice without a remembered login', { ...guideSeen, 'LocalUserInfo.{}': '{"userid":1}' }, '.preLogin'],
  ['the login choice after a damaged record', { ...guideSeen, 'LocalUserInfo.{}': '{"userid":' }, '.preLogin'],
])('starts with %s', async (_, storage, screen) => {
  const page = await app.open({ storage });
  await page.waitForSelector(screen);
  // The splash has to be gone from the document by then, not merely hidden.
  expect(await page.locator('#welcome').count()).toBe(0);
});

test('a reload reopens the place of the address, and back still works', async () => {
  const page = await app.open();
  // The reload empties the page's memory, so the title must be found from the address, and the
  // step back from the history that the browser has kept.
  await openPlaces(page, register, retrieve);
  await page.reload();
  await title(page).toBe('忘记密码');
  await tap(page, '返回');
  await title(page).toBe('注册');
});

test('a reload keeps the user logged in, whatever the screen', async () => {
  const page = await app.open({ user: '13800000000', place: 'UserPlace:SetupAddCardView' });
  await page.reload();
  await title(page).toBe('添加银行卡');
  expect(await page.evaluate(() => window.app.MySession.loginUser?.phoneNo)).toBe('13800000000');
});

test('a user whom a start without the server could not log in is logged in when the network is back', async () => {
  const page = await app.open({ user: '13800000000', place: 'UserPlace:SetupRealNameUserView' });
  // Two failures are enough to bring the reloaded page up without its user; the limit lets a later
  // request succeed, the one that the returning network sets off.
  await app.answer({ method: 'UserRemoteService.current', status: 503, times: 2 });
  await page.reload();
  await title(page).toBe('我');
  await page.getByRole('button', { name: '银行卡', exact: true }).waitFor();
  // The notice is awaited before the network returns, so that the app has really noticed the loss.
  // Two switches in quick succession could pass without effect.
  await page.context().setOffline(true);
  await page.getByText('您的网络未连接!').waitFor();
  await page.context().setOffline(false);
  await page.getByText('已实名验证').waitFor();
});

// In the first row the history becomes register, retrieve, about, so back shows retrieve. In the
// second the same place is asked for twice and must get one entry only, so back shows register.
test.each([
  ['another place is shown', about, '关于', '忘记密码'],
  ['a second tap opens nothing', retrieve, '忘记密码', '注册'],
])('while screens slide, %s', async (_, second, shown, before) => {
  const page = await app.open({ place: register });
  // A place that follows sooner comes without a slide.
  await comeToRest(page);
  await page.evaluate(
    async (tokens) => {
      window.app.goTo(tokens[0]);
      // Looks once per frame and calls `goTo` in the same turn in which the slide is seen. A
      // second call from the test process might arrive after the slide has ended.
      while (!document.querySelector('.sliding')) await new Promise(requestAnimationFrame);
      window.app.goTo(tokens[1]);
    },
    [retrieve, second],
  );
  await expectAt(page, second, shown);
  await tap(page, '返回');
  await title(page).toBe(before);
});

test('a step back and a place that follows it at once are both kept in their order', async () => {
  const page = await app.open({ place: register });
  await openPlaces(page, retrieve);
  // The browser carries out a step back later, so `goTo` is called while retrieve is still the
  // current entry. The step must be finished first: agreement then lies on register, and the last
  // tap leads there. Were the step lost, that tap would show retrieve.
  await page.evaluate((token) => {
    window.app.clientFactory.goBack();
    window.app.goTo(token);
  }, agreement);
  await comeToRest(page);
  await expectAt(page, agreement, '服务协议');
  await tap(page, '返回');
  await expectAt(page, register, '注册');
});

// An empty goal stands for `goBack`, a token for `goBackTo`. The history is register, retrieve,
// about, agreement: two plain steps at once must end on about, not on retrieve, and a named goal
// must win over the plain step before it.
test.each([
  ['two steps back count once', ['', ''], about, '关于'],
  ['two ways back to a screen count once', [retrieve, retrieve], retrieve, '忘记密码'],
  ['the way back to a screen wins over a step back', ['', register], register, '注册'],
])('before the browser has moved, %s', async (_, goals, token, name) => {
  const page = await app.open({ place: register });
  await openPlaces(page, retrieve, about, agreement);
  await page.evaluate((tokens) => {
    const { clientFactory, placeFromToken } = window.app;
    for (const goal of tokens) goal ? clientFactory.goBackTo(placeFromToken(goal)!) : clientFactory.goBack();
  }, goals);
  await comeToRest(page);
  await expectAt(page, token, name);
});

test('a skipped place leaves its entry, and is shown after all when no other follows', async () => {
  const page = await app.open({ place: register });
  const skipTo = (token: string) =>
    page.evaluate((skipped) => {
      window.app.clientFactory.skipNextPlaceChange();
      window.app.goTo(skipped);
      return document.querySelector('.AnimatedDisplay')!.textContent;
    }, token);
  await comeToRest(page);
  expect(await skipTo(retrieve)).not.toContain('忘记密码');
  await openPlaces(page, agreement);
  await comeToRest(page);
  await expectAt(page, agreement, '服务协议');
  // Retrieve was never displayed, yet it has its entry between register and agreement, so the step
  // back must find it and build it now.
  await tap(page, '返回');
  await expectAt(page, retrieve, '忘记密码');
  // This time no other place follows, so the skipped one must appear without further help.
  await skipTo(about);
  await expectAt(page, about, '关于');
});

test('a skipped step back that has nowhere to go does not hold up the next place', async () => {
  const page = await app.open({ place: register });
  await comeToRest(page);
  // The page started at register, so the step back changes no place that could use up the skip.
  // The text is read in the same turn, which shows that retrieve appears at once instead of
  // waiting for that step.
  const shown = await page.evaluate((token) => {
    window.app.clientFactory.skipNextPlaceChange();
    window.app.clientFactory.goBack();
    window.app.goTo(token);
    return document.querySelector('.AnimatedDisplay')!.textContent;
  }, retrieve);
  expect(shown).toContain('忘记密码');
});

test("the browser's back button closes the dialog first, then leaves the screen", async () => {
  const page = await app.open();
  await openPlaces(page, register, retrieve);
  // `void` drops what `alert` returns, so `evaluate` does not wait for the dialog to be answered.
  await page.evaluate(() => void window.app.Dialogs.alert('', 'Moment'));
  await browserBack(page);
  // The first press may only close the dialog: the screen below stays retrieve, and register
  // appears with the second press.
  await expect.poll(() => page.getByText('Moment').count()).toBe(0);
  await title(page).toBe('忘记密码');
  await browserBack(page);
  await title(page).toBe('注册');
});

test('on the first screen the second press leaves the app', async () => {
  const page = await app.open();
  await browserBack(page);
  // The notice has to be there before the next press, as only a press that follows it counts as
  // the second one.
  await page.getByText('再按一次退出应用').waitFor();
  await browserBack(page);
  await page.locator('[data-phone=exit]').waitFor();
});

test('the place to which a dialog leads also wins over a screen that closes it', async () => {
  const page = await app.open({ place: register });
  await page.evaluate((token) => {
    const { MessageDialog, placeFromToken } = window.app;
    // Opening retrieve closes this dialog, and two places then compete. The one set here must win.
    MessageDialog.show('', 'Moment').setPlaceAfterHide(placeFromToken(token)!);
  }, agreement);
  await openPlaces(page, retrieve);
  await expectAt(page, agreement, '服务协议');
});

test('the way back to a screen skips those between; a screen that is not among them takes the entry', async () => {
  const page = await app.open();
  await openPlaces(page, register, retrieve, about);
  const backTo = (token: string) =>
    leave(page, () => page.evaluate((to) => window.app.clientFactory.goBackTo(window.app.placeFromToken(to)!), token));

  // Retrieve and about are dropped in one go, which leaves the login choice and register in the
  // history.
  await backTo(register);
  await expectAt(page, register, '注册');
  // Agreement is not in the history, so it replaces register instead of being added. That is why
  // the step back below ends on the login choice and not on register.
  await backTo(agreement);
  await expectAt(page, agreement, '服务协议');
  await tap(page, '返回');
  await place(page).toBe('SetupPreLoginView');
});

test('the header, a swipe and the back key all lead out of a chat to the same screen, and not in a circle', async () => {
  const page = await app.open({ user: '13800000000' });
  // The same page goes through all three ways out, so each round also starts on the history that
  // the one before has left.
  for (const goBack of [() => tap(page, '返回'), () => swipeRight(page), () => pressBack(page)]) {
    await openPlaces(page, 'UserPlace:SetupRealNameUserView', 'TraffPlace:SetupClwzServiceView');
    await leave(page, goBack);
    await title(page).toBe('服务');
    await go(page, '知道');
    await go(page, '意见反馈');
    await leave(page, goBack);
    await title(page).toBe('知道');
    // If leaving 意见反馈 had added an entry instead of going back, this press would lead into it
    // again rather than on to 服务.
    await leave(page, () => pressBack(page));
    await title(page).toBe('服务');
  }
});

test('a screen that fails to build is shown as far as it came, and the app goes on', async () => {
  const page = await app.open();
  const alerts: string[] = [];
  // With a listener attached, Playwright leaves the dialog to the test; without `accept` the page
  // would stand still.
  page.on('dialog', (dialog) => {
    alerts.push(dialog.message());
    dialog.accept();
  });
  await page.evaluate(() => {
    const { PhoneView } = window.app;
    const { init } = PhoneView.prototype;
    PhoneView.prototype.init = function () {
      // Puts the real `init` back before anything else, so only the next screen fails. The real
      // one still runs before the throw, which is why the broken screen has its title.
      PhoneView.prototype.init = init;
      init.call(this);
      throw new Error('broken screen');
    };
  });
  await openPlaces(page, register);
  expect(alerts).toEqual(['界面加载异常']);
  await title(page).toBe('注册');
  const report = ['logError', expect.any(String), expect.stringContaining('Error: broken screen')];
  expect(await app.calls('logError')).toEqual([report]);
  await openPlaces(page, retrieve);
  await title(page).toBe('忘记密码');
});

test('markup in a pushed message stays text, its line breaks count', async () => {
  const page = await app.open();
  await page.evaluate(() => {
    // The text holds one line break and an image whose handler would set the document's title.
    // Only the break may take effect: no `img` element may exist, and its markup must be readable
    // as it was sent.
    const push = (globalThis as unknown as { kavruPush: { pushMsg(...args: unknown[]): void } }).kavruPush;
    push.pushMsg('', '通知', '第一行<br />第二行<img src=x onerror="document.title=1">', true);
  });
  const message = page.locator('.MessageDialog .message');
  await message.waitFor();
  expect(await message.locator('img').count()).toBe(0);
  expect(await message.innerText()).toBe('第一行\n第二行<img src=x onerror="document.title=1">');
});

test('the network comes and goes, and the menu key opens the menu', async () => {
  const page = await app.open();
  await page.context().setOffline(true);
  await page.getByText('您的网络未连接!').waitFor();
  await page.context().setOffline(false);
  await page.getByText('您的网络恢复正常!').waitFor();

  await page.keyboard.press('ContextMenu');
  await tap(page, '退出应用');
  await page.getByText('是否安全退出应用?').waitFor();
});

test('an error that nobody caught reaches the server, and the user goes on at the first screen', async () => {
  const page = await app.open({ place: register });
  await page.evaluate(() => {
    const error = new TypeError('broken', { cause: new Error('the cause') });
    // As in a timer that fails again and again.
    for (const _ of [1, 2]) Promise.reject(error);
  });
  await page.locator('.preLogin').waitFor();
  expect(app.takeErrors()).toHaveLength(2);
  await expect.poll(() => app.calls('logError')).toHaveLength(1);
  const [[, report, trace]] = await app.calls('logError');
  // The report names the place at which the error occurred, although the user has been moved to
  // the first screen by then.
  expect(JSON.parse(report as string).view).toBe('com.kavru.mobile.client.user.UserPlace:SetupUserRegisterView');
  expect(trace).toMatch(/^Uncaught exception: TypeError: broken\n(?: {4}at .*\n)+Caused by: Error: the cause\n/);
});

/** The own page of a user without a vehicle, whose reminders open a message at once. */
async function openWithoutVehicle(): Promise<Page> {
  const page = await app.open({ user: '13800000001' });
  // Home leads on to the form that registers one.
  await place(page).toBe('SetupRegisterCarView');
  await comeToRest(page);
  await openPlace(page, 'UserPlace:SetupRealNameUserView');
  return page;
}

test('a second quick tap on a dialog reaches nothing that lies below it', async () => {
  const page = await openWithoutVehicle();
  await tap(page, '车辆违法提醒设置');
  // The spot is measured once and tapped blindly, so the second tap lands on whatever lies there
  // after the first has closed the dialog.
  const { x, y } = (await page.getByRole('button', { name: '确定' }).boundingBox())!;
  for (const _ of [1, 2]) await page.touchscreen.tap(x + 20, y + 20);
  await told(page).toEqual([]);
  await comeToRest(page);
  await place(page).toBe('SetupRealNameUserView');
  // The same spot does lead on once everything is at rest. This shows that the second tap above
  // was held back and did not just hit an empty area.
  await page.touchscreen.tap(x + 20, y + 20);
  await place(page).not.toBe('SetupRealNameUserView');
});

test('a second quick tap answers no message that the first one has opened', async () => {
  const page = await openWithoutVehicle();
  // On a phone as long as this the message's key appears over the row.
  await page.setViewportSize({ width: 390, height: 1190 });
  const row = (await page.getByRole('button', { name: '车辆违法提醒设置' }).boundingBox())!;
  // Taps a point and not an element: 195 is half of the width of 390, the height is the middle of
  // the row. The message's key comes to lie over that point.
  const touch = () => page.touchscreen.tap(195, row.y + row.height / 2);
  await touch();
  await touch();
  await told(page).toEqual(['您未绑定车辆号码！']);
  // The second touch has left the message open. After this pause the same touch counts again and
  // closes it.
  await pass(page, 400);
  await touch();
  await told(page).toEqual([]);
});
