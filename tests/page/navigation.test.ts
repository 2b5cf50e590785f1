import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { guideSeen, useApp } from '../support/app';
import { openPlace, tap, title } from '../support/steps';

const app = useApp();
const remembered = { 'LocalUserInfo.{}': '{"userid":1,"phoneno":"13800000000","pwkey":"key"}' };

async function openPlaces(page: Page, ...tokens: string[]) {
  for (const token of tokens) await openPlace(page, token);
}

test.each([
  ['the guide after an installation', {}, '.version_guide'],
  ['the guide after an update', { 'WebVersion.{}': '{"version":498}', ...remembered }, '.version_guide'],
  ['the login choice without a remembered login', { ...guideSeen, 'LocalUserInfo.{}': '{"userid":1}' }, '.preLogin'],
  ['the login choice after a damaged record', { ...guideSeen, 'LocalUserInfo.{}': '{"userid":' }, '.preLogin'],
])('starts with %s', async (_, storage, screen) => {
  const page = await app.open({ storage });
  await page.waitForSelector(screen);
  expect(await page.locator('#welcome').count()).toBe(0);
});

test('a reload reopens the place of the address, and back still works', async () => {
  const page = await app.open();
  await openPlaces(page, 'XcjlPlace:SetupSczpMainView', 'XcjlPlace:SetupXcjlPicView');
  await page.reload();
  await title(page).toBe('照片详情');
  await tap(page, '返回');
  await title(page).toBe('上传证据');
});

test('a reload keeps the user logged in, whatever the screen', async () => {
  const page = await app.open({ user: '13800000000', place: 'UserPlace:SetupAddCardView' });
  await page.reload();
  await title(page).toBe('添加银行卡');
  expect(await page.evaluate(() => window.app.MySession.loginUser?.phoneNo)).toBe('13800000000');
});

test('a change while screens slide is dropped, the next one is shown', async () => {
  const page = await app.open();
  await openPlaces(page, 'ClnjPlace:SetupNoteMatterView');
  // A place that follows sooner comes without a slide.
  await page.waitForTimeout(500);
  await page.evaluate(async () => {
    window.app.goTo('XcjlPlace:SetupSczpMainView');
    while (!document.querySelector('.sliding')) await new Promise(requestAnimationFrame);
    window.app.goTo('XcjlPlace:SetupXcjlPicView');
  });
  await page.waitForTimeout(600);
  await title(page).toBe('上传证据');
  await openPlaces(page, 'XcjlPlace:SetupXcjlPicView');
  await title(page).toBe('照片详情');
});

test("the browser's back button closes the dialog first, then leaves the screen", async () => {
  const page = await app.open();
  await openPlaces(page, 'XcjlPlace:SetupSczpMainView', 'XcjlPlace:SetupXcjlPicView');
  await page.evaluate(() => void window.app.Dialogs.alert('', 'Moment'));
  await page.goBack();
  await expect.poll(() => page.getByText('Moment').count()).toBe(0);
  await title(page).toBe('照片详情');
  await page.waitForTimeout(500);
  await page.goBack();
  await title(page).toBe('上传证据');
});

test('on the first screen the second press leaves the app', async () => {
  const page = await app.open();
  await page.goBack();
  await page.getByText('再按一次退出应用').waitFor();
  await page.waitForTimeout(500);
  await page.goBack();
  await page.locator('[data-phone=exit]').waitFor();
});

test('the place to which a dialog leads also wins over a screen that closes it', async () => {
  const page = await app.open({ place: 'XcjlPlace:SetupMvrSspView' });
  await page.evaluate(() => {
    const { MessageDialog, placeFromToken } = window.app;
    MessageDialog.show('', 'Moment').setPlaceAfterHide(placeFromToken('XcjlPlace:SetupXcjlPicView')!);
  });
  await openPlaces(page, 'XcjlPlace:SetupSczpMainView');
  await title(page).toBe('照片详情');
});

test('the way back to a screen skips those between; without such a screen nothing changes', async () => {
  const page = await app.open();
  await openPlaces(page, 'XcjlPlace:SetupSczpMainView', 'XcjlPlace:SetupXcjlPicView', 'XcjlPlace:SetupMvrSspView');
  const backTo = (token: string) =>
    page.evaluate((place) => {
      const { clientFactory, placeFromToken } = window.app;
      clientFactory.goBackTo(placeFromToken(place)!);
    }, token);

  await backTo('XcjlPlace:SetupSczpMainView');
  await title(page).toBe('上传证据');

  await backTo('ClnjPlace:SetupNoteMatterView');
  await page.waitForTimeout(1500);
  await title(page).toBe('上传证据');
  await openPlaces(page, 'XcjlPlace:SetupMvrSspView');
  await title(page).toBe('随手拍');
});

test('a screen that fails to build is shown as far as it came, and the app goes on', async () => {
  const page = await app.open();
  const alerts: string[] = [];
  page.on('dialog', (dialog) => {
    alerts.push(dialog.message());
    dialog.accept();
  });
  await page.evaluate(() => {
    const { PhoneView } = window.app;
    const { init } = PhoneView.prototype;
    PhoneView.prototype.init = function () {
      PhoneView.prototype.init = init;
      init.call(this);
      throw new Error('broken screen');
    };
  });
  await openPlaces(page, 'XcjlPlace:SetupSczpMainView');
  expect(alerts).toEqual(['界面加载异常']);
  await title(page).toBe('上传证据');
  await openPlaces(page, 'XcjlPlace:SetupXcjlPicView');
  await title(page).toBe('照片详情');
});

test('markup in a pushed message stays text, its line breaks count', async () => {
  const page = await app.open();
  await page.evaluate(() => {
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

test.skipIf(process.env.LIVE)('after the first visit the app opens without a network', async () => {
  const page = await app.open({ keepsCopy: true });
  await page.evaluate(async () => void (await navigator.serviceWorker.ready));
  await page.context().setOffline(true);
  await page.reload();
  await page.locator('.preLogin').waitFor();
});

test('an error that nobody caught reaches the server, and the user goes on at the first screen', async () => {
  const page = await app.open({ place: 'XcjlPlace:SetupSczpMainView' });
  await page.evaluate(() => {
    Promise.reject(new TypeError('broken', { cause: new Error('the cause') }));
  });
  await page.locator('.preLogin').waitFor();
  expect(app.takeErrors()).toHaveLength(1);
  await expect.poll(() => app.calls('logError')).toHaveLength(1);
  const [[, report, trace]] = await app.calls('logError');
  expect(JSON.parse(report as string).view).toBe('com.kavru.mobile.client.xcjl.XcjlPlace:SetupSczpMainView');
  expect(trace).toMatch(/^Uncaught exception: TypeError: broken\n(?: {4}at .*\n)+Caused by: Error: the cause\n/);
});
