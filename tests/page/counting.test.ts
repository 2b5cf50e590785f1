/*
 * Plays a user on several screens and checks which events reach the page's console. The listener
 * collects them, and the reader it returns hands them over and empties the list, so each
 * expectation covers what came since the last reading. Listening has to begin before the first
 * gesture, and the screens are visited one after the other on the same page.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';
import { openPlace, pass, pull, tap } from '../support/steps';

const app = useApp();

/** What the relay page has heard since it was asked last. */
async function listen(page: Page) {
  const heard: string[] = [];
  page.on('console', (message) => {
    // Console texts without the marker leave the second piece undefined and are passed over.
    const [, event] = message.text().split('trackEvent:trackEvent_');
    if (event) heard.push(event);
  });
  // The relay opens once the start is over: on a busy machine that was before now.
  await pass(page, 3000);
  await expect.poll(() => page.frames().length).toBe(2);
  await page.frames()[1]!.waitForLoadState();
  return () => heard.splice(0);
}

test('an event is counted when the user does what it tells', async () => {
  const page = await app.open({ user: '13800000002', place: 'SettingPlace:SetupAboutView' });
  const heard = await listen(page);
  // The service's script must not ask for a password over the app.
  const asked: string[] = [];
  page.on('dialog', (dialog) => {
    asked.push(dialog.message());
    dialog.dismiss();
  });
  await page.frames()[1]!.evaluate(() => prompt('登录已过期，请输入密码'));
  expect(asked).toEqual([]);

  await openPlace(page, 'TraffPlace:SetupJdcView');
  const cards = page.locator('.Pager_strip');
  const { x, y } = (await cards.boundingBox())!;
  const touch = await page.context().newCDPSession(page);
  // A negative distance scrolls to the right: -300 gives the event with Rightsilde, 300 the one
  // with Leftsilde.
  const swipe = (xDistance: number) =>
    touch.send('Input.synthesizeScrollGesture', { x: x + 180, y: y + 40, xDistance, yDistance: 0 });
  await swipe(-300);
  await expect.poll(heard).toEqual(['机动车业务_silde_jdcCardRightsilde']);
  await swipe(300);
  await expect.poll(heard).toEqual(['机动车业务_silde_jdcCardLeftsilde']);

  await openPlace(page, 'HomePlace:SetupRemindView');
  await pull(page.locator('.PullList'), 200);
  await expect.poll(heard).toEqual(['提醒_down_remindListSlide']);

  await app.answer({ method: 'UserRemoteService.getVehicleLimitLine2', status: 500 });
  await openPlace(page, 'XxgzPlace:SetupLimit2View');
  await tap(page, '确定');
  const digits = page.getByRole('radio');
  // The query has failed by now, so this choice must not be counted. If it were, the list expected
  // at the end would hold two events.
  await digits.nth(2).click();
  await tap(page, '重试');
  await page.locator('.limit2_passage').waitFor();
  await digits.nth(3).click();
  await expect.poll(heard).toEqual(['限行管制_点击_限行管制-路桥限行-选择其他尾号-(75)']);
});
