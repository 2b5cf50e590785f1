/*
 * Goes through the user's own screens: the rows of "我", head picture, nickname, phone number,
 * logout and the closing of the account. The tests act as a user would and then compare three
 * things: what the screen shows, what localStorage keeps and which calls were recorded. Several
 * make a request fail first, to see that a failure loses nothing and that a second try works. The
 * helpers at the top make a test photo, hand it over, move it with fingers and read its colours
 * back.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';
import {
  box,
  comeToRest,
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
  title,
  told,
} from '../support/steps';

const app = useApp();
const driver = '13800000000';
const profile = 'UserPlace:SetupUserSettingView';

const shown = (page: Page) => eventually(page, () => page.locator('.screen main').innerText());
/**
 * Reads once, without the waiting that shown does, so the step before must already have waited for
 * the change.
 */
const storedLogin = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem('LocalUserInfo.{}')!));

async function openCamera(page: Page, button: string) {
  // The sheet of the choice before may still be sliding away.
  await page.locator('.MPopinDialog.leaving').waitFor({ state: 'detached' });
  // The listening starts before the tap, or the event could be missed. It is not awaited here: the
  // function that is returned waits for it, which lets a test hand over the file much later than
  // the tap.
  const chooser = page.waitForEvent('filechooser');
  await tap(page, button);
  return async (buffer: Buffer) => (await chooser).setFiles({ name: 'photo.png', mimeType: 'image/png', buffer });
}

const choosePhoto = async (page: Page, button: string, photo: Buffer) => (await openCamera(page, button))(photo);

/** 300 × 200: red, green and blue side by side. */
async function stripes(page: Page) {
  const address = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 300, height: 200 });
    const context = canvas.getContext('2d')!;
    // Each stripe is 100 pixels wide: red from 0, green from 100, blue from 200. The colours tell
    // later which part of the photo was cut out.
    for (const [at, fillStyle] of ['#f00', '#0f0', '#00f'].entries()) {
      Object.assign(context, { fillStyle }).fillRect(at * 100, 0, 100, 200);
    }
    return canvas.toDataURL();
  });
  // A data address has its base64 text after the comma; what stands before it is only the type.
  return Buffer.from(address.split(',')[1], 'base64');
}

/** The size of the head picture on the screen, and its colours at the left, in the middle and at the right. */
const headPicture = (page: Page) =>
  eventually(page, () =>
    page
      .locator('.screen main img')
      .first()
      .evaluate(async (image: HTMLImageElement) => {
        await image.decode();
        const context = new OffscreenCanvas(160, 160).getContext('2d')!;
        context.drawImage(image, 0, 0);
        // Finds the first channel above 128 and names it by its letter, so pure green, 0-255-0,
        // gives g. A black or empty pixel gives no letter, and the result is then shorter than
        // three.
        const colour = (x: number) => 'rgb'[context.getImageData(x, 80, 1, 1).data.findIndex((part) => part > 128)];
        return `${image.naturalWidth} ${[5, 80, 155].map(colour).join('')}`;
      }),
  );

/**
 * Each moment lists the x positions of the fingers, all at the same height. A finger's place in
 * the list is its id, so it must keep that place from moment to moment. The first moment puts the
 * fingers down, the later ones move them, and an empty list lifts them.
 */
async function touch(page: Page, ...moments: (readonly number[])[]) {
  const session = await page.context().newCDPSession(page);
  for (const [at, xs] of moments.entries()) {
    const touchPoints = xs.map((x, id) => ({ x, y: 400, id }));
    await session.send('Input.dispatchTouchEvent', { type: at ? 'touchMove' : 'touchStart', touchPoints });
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('every row of "我" leads to its screen, and back', async () => {
  const page = await app.open({ user: driver });
  await comeToRest(page, 0);
  await go(page, '我');
  for (const [row, view] of [
    [/已实名验证/, 'SetupUserSettingView'],
    ['车辆 奥A12345', 'SetupEditRegisterCarView'],
    ['驾驶证 80730********42318', 'SetupModifyDabmView'],
    ['银行卡 2张', 'SetupCardListView'],
    ['交易记录', 'SetupMybusinessView'],
    ['车辆违法提醒设置', 'SetupClwzRemindView'],
    ['驾驶证提醒设置', 'SetupJszRemindView'],
    ['车辆保险', 'SetupClbxRemindView'],
    ['关于Lunvik', 'SetupSettingHomeView'],
  ] as const) {
    await go(page, row);
    await place(page).toBe(view);
    await go(page, '返回');
    await place(page).toBe('SetupRealNameUserView');
  }
  // There are nine rows in the list above, so a row that is added to the screen without being
  // tried here fails the test.
  expect(await page.locator('main button').count()).toBe(9);
});

test('a head picture is moved and zoomed, and outlasts failures, other changes and a reload', async () => {
  const page = await app.open({ user: driver });
  await comeToRest(page, 0);
  await go(page, '个人信息');
  const photo = await stripes(page);
  await tap(page, '头像');
  await choosePhoto(page, '从手机相册中选择', Buffer.from('no picture'));
  await told(page).toEqual(['获取图片失败,请重试']);

  await tap(page, '头像');
  // Some browsers don't tell whether the user has given up or takes long.
  const takeLate = await openCamera(page, '拍照');
  await pass(page, 1000);
  const waiting = page.getByText('图片加载中...');
  // A tap on the waiting text takes it away, although the camera's answer is still open. The file
  // that comes afterwards must be taken all the same.
  await waiting.click();
  expect(await waiting.count()).toBe(0);
  await leave(page, () => takeLate(photo));
  await leave(page, () => choosePhoto(page, '重拍', photo));
  await page.getByAltText('照片').waitFor();
  // Twice the size, then as far to the right as it goes: the frame holds red alone.
  await touch(page, [170, 220], [120, 270], [70, 320]);
  await touch(page, [20], [200], [380]);
  await app.answer({ method: 'UserRemoteService.modifyUserPic', status: 500 });
  await tap(page, '使用照片');
  await told(page).toEqual(['修改头像失败,请重试']);
  await go(page, '使用照片');
  await told(page).toEqual(['修改头像成功']);
  // Three times r means that left, middle and right all lie in the red stripe, so the zoom and the
  // shift both went into the saved picture of 160 pixels.
  await headPicture(page).toBe('160 rrr');

  await go(page, /昵称/);
  await box(page, '昵称').fill('');
  // The emoji takes two UTF-16 units, so the whole would have eight. The name shown later has the
  // six characters alone: the emoji is left out whole and not cut in half.
  await page.keyboard.insertText('一二三四五六😀');
  await go(page, '保存');
  await go(page, '返回');
  // The account comes anew from the server, without its picture.
  await go(page, '车辆保险');
  await page.getByRole('switch').click();
  await go(page, '返回');
  await comeToRest(page);
  await headPicture(page).toBe('160 rrr');

  await page.reload();
  await shown(page).toMatch(/^一二三四五六\s+13800000000/);
  await headPicture(page).toBe('160 rrr');
  await go(page, '服务');
  await headPicture(page).toBe('160 rrr');
});

test('a nickname takes whole characters only, and a longer one of earlier times can be corrected', async () => {
  const page = await app.open({ user: driver });
  // Set in the page's memory, the nine characters get past the limit of the input field.
  await page.evaluate(() => Object.assign(window.app.MySession.loginUser!, { nickname: '一二三四五六七八九' }));
  await openPlace(page, 'UserPlace:SetupModifyUserNameView');
  const name = box(page, '昵称');
  // Backspace leaves eight characters, which is still too long but must be allowed, or the name
  // could never be shortened. The x after it would make it longer again and is refused.
  for (const key of ['End', 'Backspace', 'x']) await name.press(key);
  expect(await name.inputValue()).toBe('一二三四五六七八');
  await name.fill('一二三四五');
  // One sign to the eye, but two code points, a thumb and its skin tone. It must not be cut down
  // to the plain thumb.
  await page.keyboard.insertText('👍🏽');
  expect(await name.inputValue()).toBe('一二三四五');
});

test('the head picture stays when the account is fetched again after a long time in the background', async () => {
  const page = await app.open({ user: driver, place: profile });
  const picture = () => eventually(page, () => page.locator('.screen main img').getAttribute('src'));
  await picture().toMatch(/^data:/);
  await app.forgetCalls();
  // Sent by hand, as the page is never really hidden. The calls were forgotten just before, so the
  // one call of 'current' that is awaited next comes from this event.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange', { bubbles: true })));
  await eventually(page, () => app.calls('current')).toHaveLength(1);
  await comeToRest(page, 0);
  await picture().toMatch(/^data:/);
});

test('a photo that the page cannot show is not uploaded, and a cancelled camera leads back', async () => {
  const page = await app.open({ user: driver, place: profile });
  await page.evaluate(() => {
    const answers = ['data:image/jpeg;base64,AAAA'];
    // The first call takes the only answer, an address that can't be shown as a picture. The
    // second finds the list empty, so pop gives undefined and the call rejects as a cancelled
    // camera does.
    const getPicture = async () => answers.pop() ?? Promise.reject({ code: 0, message: 'cancelled' });
    Object.assign(window, { phoneShell: { getPicture } });
  });
  await tap(page, '头像');
  await go(page, '拍照');
  await tap(page, '使用照片');
  await told(page).toEqual(['修改头像失败,请重试']);
  await go(page, '重拍');
  await told(page).toEqual(['获取图片失败,请重试']);
  await title(page).toBe('个人信息');
  expect(await app.calls('modifyUserPic')).toEqual([]);
});

test('after a logout the next user sees nothing of the former one', async () => {
  const page = await app.open({ user: driver, place: 'UserPlace:SetupMybusinessView' });
  // Opens the details of a business, so that the page holds something of this user which the next
  // one could come to see on the same screen.
  await go(page, /ETC.*交易确认中/);
  await openPlace(page, profile);
  await app.answer({ method: 'UserRemoteService.unLogin', status: 500 });
  await tap(page, '退出登录');
  await tap(page, '确定');
  // The server refused the logout, so the login must still be stored; the second try below goes
  // through.
  expect((await storedLogin(page)).pwkey).toBeTruthy();

  await go(page, '退出登录');
  await place(page).toBe('SetupPreLoginView');
  const { pwkey, userid, hphm, jsz, phoneno } = await storedLogin(page);
  // The chain gives the first of the four values that is there, so null means that all of them are
  // gone. The phone number alone stays.
  expect([pwkey ?? userid ?? hphm ?? jsz ?? null, phoneno]).toEqual([null, driver]);
  await go(page, '登录');
  await logIn(page, '13800000002');
  await openPlace(page, 'UserPlace:SetupMybusinessDetailView');
  await shown(page).toContain('暂无更多交易记录!');
  await go(page, '返回');
  await shown(page).toMatch(/^若溪\s+13800000002\s+未实名\s+车辆\s+驾驶证\s+银行卡\s+0张/);
  expect(await page.locator('main img').getAttribute('src')).toContain('mrtouxiang');
});

test('a new phone number takes two codes, and the gesture lock goes with it', async () => {
  const page = await app.open({ user: '13800000003' });
  await tap(page, '确定');
  await page.evaluate(() => {
    const gesturePasswordList = [{ phoneNo: '13800000003', gesturePassword: [...'0125'], showGesturePassword: true }];
    localStorage.setItem('GesturePasswordList.{"gesturePasswordList":[]}', JSON.stringify({ gesturePasswordList }));
  });
  await go(page, '个人信息');
  // The same refusal comes in two forms, once as the code itself and once in brackets at the end
  // of the message. Both must lead to the same notice.
  for (const refusal of [
    { code: 'SMS-05', message: '太多' },
    { code: 'L-X', message: '太多[SMS-05]' },
  ]) {
    await go(page, '更换号码');
    await app.answer({ method: 'TraffRemoteService.getVerificationCode', ...refusal });
    await tap(page, '获取验证码');
    await told(page).toEqual(['当天发送短信次数已达到两次']);
    await page.getByText('我要反馈').waitFor();
    await tap(page, '确定');
    await go(page, '返回');
  }
  await go(page, '更换号码');
  await fill(page, { 验证码: '1357' });
  await go(page, '下一步');
  await fill(page, { 手机号码: '13800000003', 验证码: '1357' });
  await tap(page, '提交');
  await told(page).toEqual(['输入的新号码与旧号码一样，请重新输入']);
  await fill(page, { 手机号码: '13800000001' });
  await tap(page, '提交');
  await told(page).toEqual(['新手机号码已经注册，无法更换！']);
  await tap(page, '确定');
  await fill(page, { 手机号码: '13900000077' });
  await tap(page, '获取验证码');
  // Refused requests are recorded too. Three were sent: two for the old number, both refused, and
  // one for the new. The first is dropped, as it equals the second.
  await eventually(page, async () => (await app.calls('getVerificationCode')).slice(1)).toEqual([
    ['getVerificationCode', '13800000003', 'MODIFYOLD'],
    ['getVerificationCode', '13900000077', 'MODIFYNEW'],
  ]);
  // A second tap between the answer and the next screen sends nothing.
  await page.getByRole('button', { name: '提交' }).evaluate((button: HTMLElement) => {
    addEventListener('popstate', () => button.click(), { once: true });
  });
  await go(page, '提交');
  await title(page).toBe('号码更换成功');
  // The call left out is the one for the number that was already registered. The try with the old
  // number is not in the list, so the page refused it without asking the server.
  expect((await app.calls('modifyPhoneNo')).slice(1)).toEqual([
    ['modifyPhoneNo', '10004', '13800000003', '13900000077', '1357'],
  ]);
  await leave(page, () => pressBack(page));
  await page.reload();
  await shown(page).toMatch(/账户\s+13900000077/);
  expect((await storedLogin(page)).phoneno).toBe('13900000077');
  expect(await page.evaluate(() => localStorage.getItem('GesturePasswordList.{"gesturePasswordList":[]}'))).toContain(
    '13900000077',
  );
});

test('a cancelled account is gone from the phone, even when the logout fails', async () => {
  const page = await app.open({ user: driver });
  const items = () => page.evaluate(() => Object.keys(localStorage));
  const handed = 'LocalHandedOrders.{"orders":[]}';
  await page.evaluate((item) => localStorage.setItem(item, '{"orders":[{"marks":["a"]}]}'), handed);
  await page.evaluate(() => caches.open('phone-files'));
  // Makes sure that there is enough to delete, or the check for the two remaining items would
  // prove little.
  expect((await items()).length).toBeGreaterThan(5);
  await openPlace(page, 'UserPlace:SetupCancelAccountView');
  await app.answer({ method: 'UserRemoteService.unLogin', status: 500 });
  // The same right password is given twice: first open business stands in the way, then the
  // account is closed. The logout that fails belongs to this last round and must not keep the data
  // on the phone.
  for (const [password, outcome] of [
    ['wrong', '密码错误，请重试。'],
    ['abc123', '您有未处理完的交易业务，无法注销！'],
    ['abc123', '账户注销成功！'],
  ]) {
    await fill(page, { 账户密码: password });
    // What can't be undone needs a tap.
    await box(page, '账户密码').press('Enter');
    expect(await page.locator('.MessageDialog').count()).toBe(0);
    await tap(page, '注销');
    await tap(page, '确定');
    await told(page).toEqual([outcome]);
    await tap(page, '确定');
  }
  await place(page).toBe('SetupPreLoginView');
  expect(await page.evaluate(() => window.app.MySession.loginUser)).toBeNull();
  // Exactly two items may remain, the handed orders and the web version; whatever else the account
  // left must be gone.
  expect((await items()).sort()).toEqual([handed, 'WebVersion.{}']);
  // The cache is deleted asynchronously, so this is asked until it is true.
  await eventually(page, () => page.evaluate(() => caches.has('phone-files'))).toBe(false);
});
