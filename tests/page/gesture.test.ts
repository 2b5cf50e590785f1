/*
 * Checks the gesture lock: choosing a gesture, opening the lock with it, running out of attempts,
 * and getting past it with the password. Gestures are written as strings of circle numbers, which
 * draw turns into one mouse stroke. openLock logs a user in, saves 0125 through setGesture and
 * opens the lock, and the lock's tests build on that state. Wrong gestures must end the login on
 * the phone even if the server fails to end it, so several tests restart or reload the page
 * afterwards.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';
import {
  comeToRest,
  eventually,
  fill,
  hide,
  leave,
  openPlace,
  pass,
  place,
  restart,
  tap,
  title,
  told,
} from '../support/steps';

const app = useApp();
const driver = '13800000000';
const lock = 'UserPlace:SetupGesturePasswordView';

const prompt = (page: Page) => eventually(page, () => page.locator('.gestureScreen > p').innerText());
const userOf = (page: Page) => page.evaluate(() => window.app.MySession.loginUser?.phoneNo);

async function draw(page: Page, circles: string) {
  // Each character names a circle: 0125 goes through circles 0, 1, 2 and 5. The button is pressed
  // at the first and released after the last, so the whole string is one stroke.
  for (const [at, circle] of [...circles].entries()) {
    const { x, y } = (await page.locator(`.GesturePasswordCircle${circle}`).boundingBox())!;
    // The offset moves the pointer from the circle's corner to a point inside it.
    await page.mouse.move(x + 31, y + 31);
    if (!at) await page.mouse.down();
  }
  await page.mouse.up();
}

/** Sets a gesture, which ends at home: only the phone knows it then. */
async function setGesture(page: Page, circles: string) {
  // Needs a pad that waits for a first drawing. The same gesture has to be drawn twice before 确定
  // saves it.
  await draw(page, circles);
  await prompt(page).toBe('请再次绘制图案进行确认');
  await draw(page, circles);
  await leave(page, () => tap(page, '确定'));
  await place(page).toBe('SetupHomeView');
}

async function openLock() {
  const page = await app.open({ user: driver, place: 'UserPlace:SetupModifyGesturePasswordView' });
  await setGesture(page, '0125');
  await openPlace(page, lock);
  return page;
}

async function failFourTimes(page: Page) {
  // The lock allows five attempts, so this leaves exactly one. It must start with a fresh count,
  // or the first message would already name a smaller number.
  for (const left of [4, 3, 2, 1]) {
    await draw(page, '5210');
    await told(page).toEqual([`密码错误，还可以输入${left}次。`]);
    // Lets the message go before the next stroke; told compares the whole list of messages, so an
    // old one would spoil the next check.
    await pass(page, 700);
  }
}

test('a gesture can be saved only while the pad shows it for the second time', async () => {
  const page = await app.open({ user: driver, place: 'UserPlace:SetupModifyGesturePasswordView' });
  const save = page.getByRole('button', { name: '确定' });
  // Each row is a stroke and the prompts that follow it in turn. A stroke that differs doesn't
  // replace the first gesture: after 5210 was refused, 0125 still matches.
  for (const [circles, ...prompts] of [
    ['02', '应至少连接4个点，请重试', '绘制解锁方案'],
    ['0125', '请再次绘制图案进行确认'],
    ['5210', '与上一次绘制不一致，请重新绘制', '请再次绘制图案进行确认'],
    ['0125', '新的解锁图案'],
    ['8', '与上一次绘制不一致，请重新绘制', '请再次绘制图案进行确认'],
  ]) {
    await draw(page, circles);
    for (const text of prompts) await prompt(page).toBe(text);
    // The short stroke is left out, as the pad is then still waiting for a first gesture.
    // Otherwise 确定 works only under 新的解锁图案, and the differing stroke 8 disables it again.
    if (circles !== '02') expect(await save.isEnabled()).toBe(prompts[0] === '新的解锁图案');
  }
  await tap(page, '重绘');
  await prompt(page).toBe('绘制解锁方案');
  expect(await save.count()).toBe(0);
});

test('a short stroke costs no attempt, and the fifth attempt still opens the lock', async () => {
  const page = await openLock();
  await draw(page, '01');
  await told(page).toEqual(['应至少连接4个点，请重试。']);
  await pass(page, 700);
  // Begins with four attempts left, which shows that the short stroke before it was not counted.
  await failFourTimes(page);
  await leave(page, () => draw(page, '0125'));
  await place(page).toBe('SetupHomeView');
  expect(await userOf(page)).toBe(driver);
});

test.for(['logged in', 'only remembered', 'not answered by the server'])(
  'after five wrong gestures a restart does not let in who was %s',
  async (how) => {
    const page = await openLock();
    if (how === 'only remembered') await page.evaluate(() => window.app.MySession.setLoginUser(null));
    // The server keeps the login.
    else await app.answer({ method: 'UserRemoteService.unLogin', status: 500 });
    // Held only in the third case; in the others late is false and the login form is waited for
    // instead.
    const late = how === 'not answered by the server' && (await app.hold(page, 'unLogin'));
    await failFourTimes(page);
    await draw(page, '5210');
    // The logout is never released: the restart happens while its answer is outstanding, and the
    // phone must have forgotten the user by then.
    if (late) await late.reached();
    else await place(page).toBe('SetupLoginView');
    await page.goto(`${app.address}?restart`);
    await page.locator('.screen').waitFor();
    await comeToRest(page);
    await place(page).toBe('SetupPreLoginView');
    expect(await userOf(page)).toBeUndefined();
  },
);

test.for(['a reload', 'an end behind another app'])(
  'after five wrong gestures the login form stays over %s, although the server keeps the login',
  async (how) => {
    const page = await openLock();
    await app.answer({ method: 'UserRemoteService.unLogin', status: 500 });
    await failFourTimes(page);
    await leave(page, () => draw(page, '5210'));
    if (how === 'a reload') await page.reload();
    else await hide(page);
    // An app that was put behind another one comes back as a new page, so the checks go on with
    // that one. A plain reload keeps the same page.
    const next = how === 'a reload' ? page : await restart(page);
    await title(next).toBe('用户登录');
    await place(next).toBe('SetupLoginView');
    expect(await userOf(next)).toBeUndefined();
  },
);

test('a forgotten gesture is replaced behind the password', async () => {
  const page = await openLock();
  await tap(page, '忘记手势密码');
  await tap(page, '确定');
  await title(page).toBe('验证登录');
  // Confirming the forgotten gesture ends the login before the password is asked for.
  expect(await userOf(page)).toBeUndefined();
  for (const [password, mistake] of [
    ['abc12', '请输入正确的登录密码！'],
    ['abc124', '手机号码或密码错误，请重新输入。'],
  ]) {
    await fill(page, { 登录密码: password });
    await tap(page, '验证');
    await told(page).toEqual([mistake]);
    await tap(page, '确定');
  }
  await fill(page, { 登录密码: 'abc123' });
  await leave(page, () => tap(page, '验证'));
  await setGesture(page, '6785');
  await openPlace(page, lock);
  // The old gesture counts as a wrong attempt now; the new one opens the lock.
  await draw(page, '0125');
  await told(page).toEqual(['密码错误，还可以输入4次。']);
  await pass(page, 700);
  await leave(page, () => draw(page, '6785'));
  expect(await userOf(page)).toBe(driver);
});

test('the password switches the lock off, also after a visit to home', async () => {
  const page = await openLock();
  // Being at home in between must not count as passing the lock; the password alone switches it
  // off.
  await openPlace(page, 'HomePlace:SetupHomeView');
  await openPlace(page, 'UserPlace:SetupCheckLoginView');
  await fill(page, { 登录密码: 'abc123' });
  await leave(page, () => tap(page, '验证'));
  await place(page).toBe('SetupUserSettingView');
  // The stored list of gestures must no longer contain this user's phone number.
  expect(await page.evaluate(() => localStorage['GesturePasswordList.{"gesturePasswordList":[]}'])).not.toContain(
    driver,
  );
});
