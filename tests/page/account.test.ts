/*
 * Drives the app in a browser through registration, login by password or chat app, and password
 * changes, with stress on answers that fail, come late or get lost. One shared `app` opens the
 * pages, records the calls to the server and can hold, lose or replace an answer. A hold or a
 * replaced answer has to be in place before the request it is meant for goes out. The tests act
 * through the step helpers by visible labels, then check the place reached, the messages told and
 * the recorded calls.
 */
import type { Page, Route } from 'playwright';
import { expect, test } from 'vitest';
import { guideSeen, useApp } from '../support/app';
import { overlook } from '../support/clock';
import {
  box,
  eventually,
  fill,
  go,
  leave,
  logIn,
  openPlace,
  pass,
  place,
  pressBack,
  tap,
  told,
} from '../support/steps';

const app = useApp();

/**
 * Answers seen below are 'known', 'unknown' and 'refused'. The click usually changes the screen,
 * so callers wrap it in leave(); after 'refused' the screen stays and a dialog appears instead.
 */
const answerOfChatApp = (page: Page, answer: string) => page.locator(`[data-answer=${answer}]`).click();

/**
 * The list is a filter for calls(): a method that is not named here, such as 'advise', stays out
 * of every comparison below, even of the one that expects no calls at all.
 */
const methods = [
  ...['getVerificationCode', 'checkCode', 'checkCodeOfAccount', 'register', 'login', 'loginByChannel'],
  ...['getWeiXinAccessToken', 'uploadUserLoginExtendInfo', 'resetpw', 'modifyPw'],
];

/** The calls about accounts, without what the rest of the app asks in the meantime. */
const calls = () => app.calls(...methods);

/**
 * Gives the label of the focused element, the same text by which box() finds an input.
 */
const focused = (page: Page) => page.evaluate(() => document.activeElement?.ariaLabel);

/**
 * The fallback to null matters: without a user the chain gives undefined, which toBeNull() would
 * not accept.
 */
const sessionPhone = (page: Page) => page.evaluate(() => window.app.MySession.loginUser?.phoneNo ?? null);

/** The back key closes the waiting dialog first, then the screen. */
async function leaveWhileWaiting(page: Page): Promise<void> {
  // Only the second press is wrapped in leave(), since the first one keeps the screen.
  await pressBack(page);
  await leave(page, () => pressBack(page));
}

/** A phone on which somebody was logged in, until the server ended that. */
async function openAfterOtherUser(storage = {}): Promise<Page> {
  const page = await app.open({
    user: '13800000002',
    place: 'SettingPlace:SetupAboutView',
    storage: { ...guideSeen, ...storage },
  });
  // The session ends inside the running page, so the app stays at SetupAboutView. The tests that
  // use this page count on it as the place to come back to.
  await page.evaluate(() => window.app.MySession.setLoginUser(null));
  return page;
}

/**
 * Keyed by the password as typed; the recorded calls are expected to carry the digest in its
 * place.
 */
const digests = {
  abc123: 'E99A18C428CB38D5F260853678922E03',
  secret1: 'E52D98C459819A11775936D8DFBB7929',
};

test('a new user comes from the phone number by way of the agreement to the vehicle, the licence and home', async () => {
  const page = await app.open();
  const phone = '13900000011';
  await leave(page, () => tap(page, '注册'));
  await fill(page, { 手机号码: phone });
  await tap(page, '获取验证码');
  await fill(page, { 验证码: '1357' });
  await leave(page, () => tap(page, '《Lunvik用户服务协议》'));
  await page.getByText('（正文完）').waitFor();
  await leave(page, () => tap(page, '返回'));
  // Reading the agreement must not cost the user the form: both boxes still hold what was typed
  // before.
  expect(await box(page, '手机号码').inputValue()).toBe(phone);
  expect(await box(page, '验证码').inputValue()).toBe('1357');
  // The code is asked for three seconds after the tap, wherever the user is by then.
  await eventually(page, calls).toHaveLength(1);

  // The wait above also settles the order of the list below: getVerificationCode is recorded
  // before this tap causes checkCode.
  await leave(page, () => tap(page, '下一步'));
  await fill(page, { 登录密码: 'secret1' });
  // The account stands when only its first login fails: nobody registers twice.
  await app.answer({ method: 'UserRemoteService.login', status: 500 });
  // This one tap registers and then runs into the failed login, whose dialog is closed next. The
  // second tap repeats the login alone, hence one 'register' but two 'login' entries below.
  await tap(page, '下一步');
  await tap(page, '确定');
  await leave(page, () => tap(page, '下一步'));
  await place(page).toBe('SetupRegisterCarView');
  // The first login carries some non-empty text as its last value, whatever it is; the repeated
  // one carries null.
  expect(await calls()).toEqual([
    ['getVerificationCode', phone, 'REGISTER'],
    ['checkCode', phone, '1357'],
    ['register', phone, digests.secret1, null, null],
    ['login', phone, digests.secret1, expect.stringMatching(/./)],
    ['login', phone, digests.secret1, null],
  ]);
  // The whole storage is taken as one string, so the phone number is found under whichever key it
  // lies. It must be missing until the user gets home, and present from then on.
  const stored = () => page.evaluate(() => JSON.stringify(localStorage));
  expect(await stored()).not.toContain(phone);

  await fill(page, { 车牌号码: 'T0011', 车辆识别代码: '123456' });
  await leave(page, () => tap(page, '下一步'));
  await leave(page, () => tap(page, '跳过'));
  await place(page).toBe('SetupHomeView');
  expect(await stored()).toContain(phone);
  expect(await stored()).not.toContain('secret1');
});

/**
 * Names the value that the password form needs: putParam files the phone number under this key and
 * view before the form is opened.
 */
const modifyPassword = { key: 'com.kavru.mobile.client.user.UserPlace', view: 'SetupModifyPasswordView' };

/**
 * Texts of a step are laid over what earlier steps left in the boxes, so a step lists only what
 * changes. In SetupLoginView the third step adds a password while 12800000000 is still there, and
 * only now is that number called wrong: empty boxes are reported before bad formats. In
 * SetupModifyPasswordView 'abc12' and 'ABC12' differ, yet the length is named first; 'abc123'
 * against 'ABC123' shows that case counts; and only two equal entries are compared with the old
 * password.
 */
const mistakesOfForms: [view: string, steps: [texts: Record<string, string>, mistake: string][]][] = [
  [
    'SetupLoginView',
    [
      [{ 手机号码: ' ', 登录密码: ' ' }, '请输入手机号'],
      [{ 手机号码: '12800000000' }, '请输入密码'],
      [{ 登录密码: 'abc123' }, '请输入正确的手机号码'],
    ],
  ],
  [
    'SetupUserRegisterView',
    [
      [{}, '请输入手机号码'],
      [{ 手机号码: '1380000000' }, '请输入正确的手机号码'],
      [{ 手机号码: '08012345678' }, '请输入短信验证码'],
      [{ 验证码: '135' }, '请输入正确的短信验证码'],
    ],
  ],
  [
    'SetupRetrievePasswordView',
    [
      [{}, '请输入手机号码'],
      [{ 手机号码: '11111111111' }, '请输入正确的手机号码'],
      [{ 手机号码: '13800000000' }, '请输入正确的验证码'],
    ],
  ],
  [
    'SetupModifyPasswordView',
    [
      [{}, '旧密码不可为空!'],
      [{ 原始密码: 'abc123', 新密码: '      ' }, '新密码不可为空!'],
      [{ 新密码: 'abc12' }, '确认密码不可为空!'],
      [{ 确认密码: 'ABC12' }, '请输入至少六位密码!'],
      [{ 新密码: 'abc123', 确认密码: 'ABC123' }, '新密码与确认密码必须相同!'],
      [{ 确认密码: 'abc123' }, '新密码不可与旧密码相同!'],
    ],
  ],
];

test('at Enter each form names one mistake after the other and asks nobody', async () => {
  const page = await app.open();
  // Without this value SetupModifyPasswordView would lead away at once and show no mistakes. One
  // call is enough, as the loop opens that view once.
  await page.evaluate((param) => window.app.clientFactory.putParam(param, '13800000000'), modifyPassword);
  for (const [view, steps] of mistakesOfForms) {
    await openPlace(page, `UserPlace:${view}`);
    for (const [texts, mistake] of steps) {
      await fill(page, texts);
      // press() focuses the element first, so the key reaches the last box of the form whichever
      // box was filled last.
      await page.getByRole('textbox').last().press('Enter');
      await told(page).toEqual([mistake]);
    }
  }
  expect(await calls()).toEqual([]);
});

test('a login that fails keeps what was typed; the next one, by the Enter key, leads home', async () => {
  const page = await app.open();
  await leave(page, () => tap(page, '登录'));
  await fill(page, { 手机号码: '13800000000', 登录密码: 'abc124' });
  await tap(page, '登录');
  await told(page).toEqual(['手机号码或密码错误，请重新输入。']);
  await tap(page, '确定');

  // The phone number is not typed again: the next login relies on the form having kept it.
  await fill(page, { 登录密码: 'abc123' });
  await app.answer({ method: 'UserRemoteService.login', status: 500 });
  await tap(page, '登录');
  await told(page).toEqual(['你的网络好像有点问题,请重试![M-98]']);
  await tap(page, '确定');

  // A phone's keyboard ends a word by the same key.
  await box(page, '手机号码').click();
  // Playwright's keyboard alone can't leave a word unfinished, so the composition is started over
  // the DevTools protocol, which ties this part to Chromium. Enter then belongs to the input
  // method and must not move the focus.
  const keyboard = await page.context().newCDPSession(page);
  await keyboard.send('Input.imeSetComposition', { text: '0', selectionStart: 1, selectionEnd: 1 });
  await page.keyboard.press('Enter');
  expect(await focused(page)).toBe('手机号码');
  // The composition has changed the text of the box, so the number is written afresh.
  await fill(page, { 手机号码: '13800000000' });
  // Held down it leads to one box, and sends nothing.
  for (const _ of 'two') await page.keyboard.down('Enter');
  // The loop above runs once per letter of 'two', three times, and with no release in between the
  // later presses count as repeats. The first one moves the focus to the password box; if a repeat
  // were taken for a new Enter there, it would send the login too early.
  await page.keyboard.up('Enter');
  expect(await focused(page)).toBe('登录密码');
  const keyOf = (name: string) => box(page, name).getAttribute('enterkeyhint');
  expect([await keyOf('手机号码'), await keyOf('登录密码')]).toEqual(['next', 'go']);
  await leave(page, () => page.keyboard.press('Enter'));
  await place(page).toBe('SetupHomeView');
  // Exactly three: the wrong password, the replaced answer with status 500, and the Enter key.
  // Neither the composition nor the held key added one.
  expect((await calls()).map(([method]) => method)).toEqual(['login', 'login', 'login']);
  expect((await calls()).at(-1)).toEqual(['login', '13800000000', digests.abc123, null]);
});

test('whoever had to log in is back where the login was needed, and goes on, whoever was there before', async () => {
  const page = await openAfterOtherUser();
  await openPlace(page, 'UserPlace:SetupLoginView');
  await logIn(page);
  await place(page).toBe('SetupAboutView');

  // The callback has to be made inside the page, because a function can't be handed over as an
  // argument of evaluate(). The key can, and must be, since the page doesn't see this module's
  // constants.
  await page.evaluate((key) => {
    const { clientFactory, goTo, MySession } = window.app;
    MySession.setLoginUser(null);
    clientFactory.putParam({ key, view: 'SetupLoginView', outlivesUser: true }, () =>
      goTo('SettingPlace:SetupAdviseView'),
    );
  }, modifyPassword.key);
  await openPlace(page, 'UserPlace:SetupLoginView');
  // A different number than the one the page was opened with: the callback filed before the login
  // still decides the next place.
  await logIn(page, '13800000003');
  await place(page).toBe('SetupAdviseView');
  await tap(page, '确定');
  await leave(page, () => tap(page, '返回'));
  // The way back skips the login screen, which has done its work.
  await place(page).toBe('SetupAboutView');
});

test('a chat account that was given up ends with the next login', async () => {
  const page = await app.open({ place: 'UserPlace:SetupLoginView' });
  await tap(page, '微信');
  await leave(page, () => answerOfChatApp(page, 'unknown'));
  // Going back from the binding screen is what gives the chat account up.
  await leave(page, () => tap(page, '返回'));
  await logIn(page, '13800000001');
  // The binding screen serves as a probe: with no chat account waiting it leads to
  // SetupPreLoginView, so arriving there shows that nothing was left over.
  await openPlace(page, 'UserPlace:SetupCheckUserPhoneNoView');
  await place(page).toBe('SetupPreLoginView');
});

test('a login that is answered after its screen was left counts, and leads home from the first screen', async () => {
  const page = await app.open();
  await leave(page, () => tap(page, '登录'));
  await fill(page, { 手机号码: '13800000000', 登录密码: 'abc123' });
  // Held before the tap, or the answer could be in before the screen is left.
  const late = await app.hold(page, 'login');
  await tap(page, '登录');
  await leaveWhileWaiting(page);
  await place(page).toBe('SetupPreLoginView');
  // Here the late answer itself changes the screen, with no tap, so the release takes the place of
  // the action in leave().
  await leave(page, () => late.release());
  await place(page).toBe('SetupHomeView');
  // After a reload only what outlived the page can bring the user's plate back.
  await page.reload();
  await eventually(page, () => page.locator('.UserCard_plate').allInnerTexts()).toEqual(['奥A12345']);
});

test.each(['the same screen', 'a new one'])('of two logins that overlap on %s, the last counts', async (screen) => {
  const page = await app.open();
  await leave(page, () => tap(page, '登录'));
  await fill(page, { 手机号码: '13800000001', 登录密码: 'abc123' });
  // Held on its way to the server, so that the second could overtake it.
  let first: Route | undefined;
  await page.route('**', (route, request) => {
    // Once `first` is set, each later request falls through to the other handlers, so just the
    // first login is caught. Requests of other kinds or to other addresses pass from the start.
    if (first || !request.headers()['content-type']?.includes('rpc') || !request.url().endsWith('user'))
      return route.fallback();
    first = route;
    overlook(page, request);
  });
  await tap(page, '登录');
  await pressBack(page);
  // The press before has closed only the waiting dialog. In this variant the form is left as well
  // and opened anew, so the second login comes from another screen than the first.
  if (screen === 'a new one') {
    await leave(page, () => pressBack(page));
    await leave(page, () => tap(page, '登录'));
  }
  await fill(page, { 手机号码: '13800000000', 登录密码: 'abc123' });
  await tap(page, '登录');
  // The second login gets a second's head start. Then the first one goes on, and its response is
  // awaited, so the checks below run when the older answer has come in too; had it won, the phone
  // number would be 13800000001.
  await pass(page, 1000);
  await first!.continue();
  await first!.request().response();
  await place(page).toBe('SetupHomeView');
  expect(await sessionPhone(page)).toBe('13800000000');
  // A start asks the server who is logged in.
  await page.reload();
  await page.locator('.UserCard').waitFor();
  await eventually(page, () => sessionPhone(page)).toBe('13800000000');
});

test('the chat app logs a known user in, binds a new one to a phone number, and says when it refuses', async () => {
  const page = await app.open();
  await leave(page, () => tap(page, '登录'));
  await tap(page, '微信');
  await answerOfChatApp(page, 'refused');
  await page.locator('.MessageDialog .ok').waitFor();
  await tap(page, '确定');
  await tap(page, '微信');
  await leave(page, () => answerOfChatApp(page, 'unknown'));

  await place(page).toBe('SetupCheckUserPhoneNoView');
  // The second round keeps nothing from the first, which typed nothing; its code '135' is one
  // digit short of the '1357' that passes later.
  for (const [texts, mistake] of [
    [{}, '请输入正确的手机号码！'],
    [{ 手机号码: '13800000003', 验证码: '135' }, '请输入正确的验证码！'],
  ]) {
    // TypeScript infers the rows as arrays that mix objects and strings, not as pairs, so the type
    // has to be asserted.
    await fill(page, texts as Record<string, string>);
    await tap(page, '下一步');
    await told(page).toEqual([mistake]);
    await tap(page, '确定');
  }
  await fill(page, { 验证码: '1357' });
  // The box is ticked at the start: this click clears it, which brings the complaint, and the
  // second click ticks it again.
  await page.getByRole('checkbox').click();
  await tap(page, '下一步');
  await told(page).toEqual(['请勾选同意服务协议']);
  await tap(page, '确定');
  await page.getByRole('checkbox').click();
  // The login counts even if the chat app's data don't arrive.
  await app.answer({ method: 'UserRemoteService.uploadUserLoginExtendInfo', status: 500 });
  await leave(page, () => tap(page, '下一步'));
  await place(page).toBe('SetupHomeView');
  await told(page).toEqual(['登录成功，您可以通过点击“账号”-“修改密码”进行密码修改。']);
  expect(await calls()).toEqual([
    ['getWeiXinAccessToken', 'refused', 1],
    ['getWeiXinAccessToken', 'unknown', 1],
    ['checkCodeOfAccount', '13800000003', '1357'],
    ['loginByChannel', '13800000003', 'chat'],
    ['uploadUserLoginExtendInfo', 'unknown', 'chat', 10004],
  ]);

  // Opened after the calls were compared, so this login doesn't disturb the list above. A known
  // chat account gets home without a phone number.
  const other = await app.open();
  await leave(other, () => tap(other, '登录'));
  await tap(other, '微信');
  await leave(other, () => answerOfChatApp(other, 'known'));
  await place(other).toBe('SetupHomeView');
});

test('a chat account goes to the number that it was bound to, and to nobody who registers later', async () => {
  const page = await openAfterOtherUser();
  // Works both on the registration form and on the screen that follows the chat app's answer, as
  // they share the labels of their boxes and button.
  const register = async (phone: string) => {
    await fill(page, { 手机号码: phone, 验证码: '1357' });
    await leave(page, () => tap(page, '下一步'));
    await fill(page, { 登录密码: 'secret1' });
    await leave(page, () => tap(page, '下一步'));
    await place(page).toBe('SetupRegisterCarView');
  };
  const askChatApp = async () => {
    await openPlace(page, 'UserPlace:SetupUserRegisterView');
    await tap(page, '微信');
    await leave(page, () => answerOfChatApp(page, 'unknown'));
  };
  // The first chat account is given up by going back, so 13900000021 registers with null and null.
  // The second time nobody goes back, and 13900000022 is registered together with 'unknown' and
  // 'chat'.
  await askChatApp();
  await leave(page, () => tap(page, '返回'));
  await register('13900000021');
  await askChatApp();
  await register('13900000022');
  await page.getByText('设置密码').waitFor();
  // The account was used up by the registration: the binding screen finds none and leads away.
  await openPlace(page, 'UserPlace:SetupCheckUserPhoneNoView');
  await place(page).toBe('SetupPreLoginView');
  expect((await calls()).filter(([method]) => method === 'register')).toEqual([
    ['register', '13900000021', digests.secret1, null, null],
    ['register', '13900000022', digests.secret1, 'unknown', 'chat'],
  ]);
});

test('a forgotten password is replaced; the way back leads to the first screen, the login home', async () => {
  const page = await app.open();
  await leave(page, () => tap(page, '登录'));
  await leave(page, () => tap(page, '忘记密码'));
  await fill(page, { 手机号码: '13800000003', 验证码: '2468' });
  await tap(page, '下一步');
  await told(page).toEqual(['验证码输入有误']);
  await tap(page, '确定');
  await fill(page, { 验证码: '1357' });
  await leave(page, () => tap(page, '下一步'));
  // Five characters, one fewer than the form accepts.
  await fill(page, { 新密码: 'secre' });
  await tap(page, '重置密码');
  await told(page).toEqual(['密码长度最少为6位！']);
  await tap(page, '确定');
  await fill(page, { 新密码: 'secret1' });
  await leave(page, () => tap(page, '重置密码'));
  await page.getByRole('heading', { name: '忘记密码' }).waitFor();
  await leave(page, () => tap(page, '返回'));
  await place(page).toBe('SetupLoginView');
  await leave(page, () => tap(page, '返回'));
  await place(page).toBe('SetupPreLoginView');

  await leave(page, () => tap(page, '登录'));
  await logIn(page, '13800000003', 'secret1');
  await place(page).toBe('SetupHomeView');
  // slice(1) drops the check of the wrong code '2468'. The right code is sent twice, once to be
  // checked and once more with the new password.
  expect((await calls()).slice(1)).toEqual([
    ['checkCode', '13800000003', '1357'],
    ['resetpw', '13800000003', digests.secret1, '1357'],
    ['login', '13800000003', digests.secret1, null],
  ]);
});

test('a password is changed by whoever knows the old one, unless the login has ended elsewhere', async () => {
  const page = await app.open();
  const openForm = async (old: string) => {
    // Filed anew each time the form is opened, since the form leads away when it finds no phone
    // number.
    await page.evaluate((param) => window.app.clientFactory.putParam(param, '13800000000'), modifyPassword);
    await openPlace(page, 'UserPlace:SetupModifyPasswordView');
    await fill(page, { 原始密码: old, 新密码: 'secret1', 确认密码: 'secret1' });
  };
  await leave(page, () => tap(page, '登录'));
  await logIn(page);
  await place(page).toBe('SetupHomeView');
  await openForm('abc124');
  await fill(page, { 确认密码: 'secret2' });
  await tap(page, '保存');
  await told(page).toEqual(['新密码与确认密码必须相同!']);
  await fill(page, { 确认密码: 'secret1' });
  await tap(page, '保存');
  // count() doesn't wait, so the message about the differing passwords must be gone by now.
  expect(await page.locator('.newToast').count()).toBe(0);
  await told(page).toEqual(['旧密码输入有误，请重新输入!']);
  await tap(page, '确定');
  await fill(page, { 原始密码: 'abc123' });
  await leave(page, () => tap(page, '保存'));
  expect((await calls()).at(-1)).toEqual(['modifyPw', '13800000000', digests.abc123, digests.secret1]);
  await leave(page, () => tap(page, '登录'));
  // The login form already holds the number whose password was changed.
  expect(await box(page, '手机号码').inputValue()).toBe('13800000000');
  await leave(page, () => tap(page, '返回'));
  await place(page).toBe('SetupPreLoginView');
  await leave(page, () => tap(page, '登录'));
  await logIn(page, '13800000000', 'secret1');
  await place(page).toBe('SetupHomeView');

  await openForm('abc124');
  // The answer is replaced, so the wrong old password in the form plays no part: the code alone
  // makes the app ask for a new login.
  await app.answer({ method: 'UserRemoteService.modifyPw', code: 'M-12' });
  await tap(page, '保存');
  await told(page).toEqual(['当前账号在其他手机或App登录过，请重新登录![M-12]']);
  await leave(page, () => tap(page, '重新登录'));
  await leave(page, () => tap(page, '登录'));
  await logIn(page, '13800000000', 'secret1');
  await place(page).toBe('SetupHomeView');
});

test('a screen that is opened without what it needs leads away by itself', async () => {
  const page = await app.open();
  for (const [view, next] of [
    ['SetupUserRegisterPasswordView', 'SetupAboutView'],
    ['SetupNewPasswordView', 'SetupAboutView'],
    ['SetupModifyPasswordView', 'SetupAboutView'],
    ['SetupCheckUserPhoneNoView', 'SetupPreLoginView'],
  ]) {
    // Each round starts from SetupAboutView, so a screen that simply goes back is told apart from
    // one that leads to SetupPreLoginView.
    await openPlace(page, 'SettingPlace:SetupAboutView');
    await openPlace(page, `UserPlace:${view}`);
    await place(page).toBe(next);
    const titles = () => page.locator('.screen .HeaderTitle').allInnerTexts();
    // The titles show that the abandoned screen is really gone: one title after going back, and
    // none on SetupPreLoginView, which has no title of its own.
    await eventually(page, titles).toEqual(next === 'SetupAboutView' ? ['关于'] : []);
  }
});

test('who types another password after a failed first login has that one', async () => {
  const page = await app.open({ place: 'UserPlace:SetupUserRegisterView' });
  const phone = '13900000031';
  await fill(page, { 手机号码: phone, 验证码: '1357' });
  await leave(page, () => tap(page, '下一步'));
  await fill(page, { 登录密码: 'first1' });
  await app.answer({ method: 'UserRemoteService.login', status: 500 });
  await tap(page, '下一步');
  await tap(page, '确定');
  await fill(page, { 登录密码: 'abc123' });
  await leave(page, () => tap(page, '下一步'));
  await place(page).toBe('SetupRegisterCarView');

  // A second page has nothing of the first one's state, so this login succeeds only if the server
  // took 'abc123' in place of 'first1'.
  const other = await app.open({ place: 'UserPlace:SetupLoginView' });
  await logIn(other, phone, 'abc123');
  expect(await sessionPhone(other)).toBe(phone);
});

test('a registration that is answered after its screen was left goes on with the vehicle', async () => {
  const page = await app.open({ place: 'UserPlace:SetupUserRegisterView' });
  await fill(page, { 手机号码: '13900000041', 验证码: '1357' });
  await leave(page, () => tap(page, '下一步'));
  await fill(page, { 登录密码: 'secret1' });
  const late = await app.hold(page, 'register');
  await tap(page, '下一步');
  // Leaving waits until the request has arrived at the hold, so it is certain that the
  // registration was under way.
  await late.reached();
  await leaveWhileWaiting(page);
  await late.release();
  await place(page).toBe('SetupRegisterCarView');
});

test('the last new password counts, also after its screen was left; one without an answer may be right', async () => {
  const phone = '13800000002';
  const page = await app.open({ user: phone, place: 'SettingPlace:SetupAboutView' });
  const savePassword = async (old: string, password: string) => {
    await fill(page, { 原始密码: old, 新密码: password, 确认密码: password });
    await tap(page, '保存');
  };
  const openForm = async () => {
    // `as const` keeps the pair a tuple; as a plain array it could not be spread into the two
    // parameters of putParam.
    const param = [modifyPassword, phone] as const;
    await page.evaluate((args) => window.app.clientFactory.putParam(...args), param);
    await openPlace(page, 'UserPlace:SetupModifyPasswordView');
  };
  const changeTwice = async (old: string, first: string, second: string) => {
    await openForm();
    const late = await app.hold(page, 'modifyPw');
    await savePassword(old, first);
    await late.reached();
    await pressBack(page);
    // Both changes name the same old password, although the first one, if it succeeds, has
    // replaced it by then. The user can't know that while the first answer is still out.
    await savePassword(old, second);
    await leaveWhileWaiting(page);
    return late;
  };
  const logInWith = async (password: string) => {
    // A changed password ends the session, so the new one is proved by a login rather than by the
    // message.
    expect(await sessionPhone(page)).toBeNull();
    await leave(page, () => tap(page, '确定'));
    await logIn(page, phone, password);
    expect(await sessionPhone(page)).toBe(phone);
  };
  const late = await changeTwice('abc123', 'secret1', 'secret2');
  await late.release();
  await told(page).toEqual(['密码修改完成！']);
  await logInWith('secret2');

  const only = await changeTwice('secret2', 'secret4', 'secret5');
  // Set while the first change is held, so the failure falls on the second: 'secret4' is in force
  // and 'secret5' is not, which the login confirms.
  await app.answer({ method: 'UserRemoteService.modifyPw', status: 500 });
  await only.release();
  await told(page).toEqual(['上次的新密码已经生效，这次的修改可能没有成功!']);
  await logInWith('secret4');

  await openForm();
  const lost = await app.hold(page, 'modifyPw');
  await savePassword('secret4', 'secret3');
  await lost.lose();
  await tap(page, '确定');
  // The form still names 'secret4' as the old password. Since the lost request may have put
  // 'secret3' in force, the refusal must hint at that instead of only calling the old password
  // wrong.
  await tap(page, '保存');
  await told(page).toEqual(['旧密码输入有误。上次的修改可能已经成功，请试试用新密码登录!']);
});

test('a user with a licence is home after registering a vehicle, and verified after paying with that licence', async () => {
  const page = await app.open({ user: '13800000003' });
  // A word about the first password.
  await tap(page, '确定');
  await openPlace(page, 'UserPlace:SetupRegisterCarView');
  await fill(page, { 车牌号码: '90817', 车辆识别代码: '455120' });
  await go(page, '提交');
  // The masked number shows that the licence on record has been loaded; only then is the second
  // form submitted.
  await page.getByText('80730********83357').waitFor();
  await go(page, '提交');
  await place(page).toBe('SetupHomeView');
  await openPlace(page, 'UserPlace:SetupJszExistView');
  await go(page, '跳 过');
  await place(page).toBe('SetupHomeView');

  await openPlace(page, 'TraffPlace:SetupVehListView');
  // The list shows the plate with 奥A in front of the 90817 that was typed.
  await go(page, /奥A90817/);
  await page.getByText('滨江大道和平大道口').click();
  await go(page, '办理');
  await fill(page, { 档案编号: '807300310778' });
  await go(page, '下一步');
  await fill(page, { 银行卡号: '6299004100073158251' });
  await go(page, '下一步');
  await go(page, '下一步');
  // Stands in for the payment app and reports success, after which the same user counts as
  // verified.
  await page.locator('[data-phone=pay] [data-answer=success]').click();
  await page.getByText('交易成功').waitFor();
  await openPlace(page, 'UserPlace:SetupRealNameUserView');
  await page.getByText('已实名验证').waitFor();
});

test('feedback is sent once, however often it is submitted', async () => {
  const page = await app.open({ user: '13800000001', place: 'SettingPlace:SetupAdviseView' });
  await fill(page, { 意见反馈: '很好' });
  const late = await app.hold(page, 'advise');
  await tap(page, '提交反馈');
  // Closes the waiting dialog only, so the form can be submitted again while the first request is
  // still unanswered.
  await pressBack(page);
  await tap(page, '提交反馈');
  await late.release();
  await told(page).toEqual(['感谢您的意见反馈!']);
  // One entry despite two taps. The '其他' was never chosen here; it is what the form sends by
  // itself.
  expect(await app.calls('advise')).toEqual([['advise', '很好', '其他']]);
});
