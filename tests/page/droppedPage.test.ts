/*
 * Ends the app's page in the ways a phone does, by a reload, behind another app or by a restart,
 * and checks what the user finds afterwards. Each test brings a screen into some state, ends the
 * page with drop, endBehindAnotherApp or restart, and compares what is shown then. Others hold
 * back the login query, to see what a start does while its user is still unknown. What is kept
 * belongs to one user, so some tests change the login in between. A restart gives a new page
 * object, and the old one is not used after it.
 */
import type { Page } from 'playwright';
import { beforeEach, describe, expect, test } from 'vitest';
import { photo } from '../../sample/data/files';
import { questions } from '../../sample/data/questions';
import { UUser } from '../../src/shared/model/UUser';
import { UserRemoteService } from '../../src/shared/UserRemoteService';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { useApp } from '../support/app';
import {
  box,
  comeToRest,
  eventually,
  fill,
  go,
  hide,
  leave,
  openPlace,
  pass,
  place,
  pressBack,
  restart,
  tap,
  title,
} from '../support/steps';

const app = useApp();
const user = '13800000000';
const other = '13800000001';

// A fixed time of day keeps the tests away from midnight. The one about the change of day relies
// on it.
beforeEach(() => app.setClock('10:30'));

/** A cheap phone drops the page while another app is shown, and opens its address again. */
async function drop(page: Page): Promise<void> {
  await page.reload();
  // After the reload the app object and its first screen come up in their own time, and a caller
  // may touch either at once.
  await page.waitForFunction(() => window.app && document.querySelector('.screen'));
  await comeToRest(page, 0);
}

/**
 * Gives back a waiting expectation and not a number, so the caller has to add what it should be.
 */
const filled = (page: Page) => eventually(page, () => page.locator('.photoTile:not([data-empty])').count());

async function takePhotos(page: Page, count: number) {
  const empty = page.locator('.photoTile[data-empty]');
  for (let taken = 0; taken < count; taken++) {
    // Counted before the tap, so that waiting for one less proves that the photo has arrived.
    // Tapping on at once could hit the same tile again.
    const left = await empty.count();
    await empty.first().click();
    await eventually(page, () => empty.count()).toBe(left - 1);
  }
}

/** At the photos of an accident, with a camera that gives pictures. */
async function openEvidence(phone = user) {
  const page = await app.open({ user: phone });
  // This function runs inside the browser and can't see variables of the test, so the picture is
  // handed in as its argument.
  const camera = (image: string) => {
    const install = () =>
      window.phoneShell &&
      Object.assign(window.phoneShell, {
        getPicture: async () => image,
        getPosition: async () => ({ longitude: 114.3273, latitude: 30.5717, accuracy: 10 }),
      });
    install();
    // As an init script it runs before the page's own scripts, when the phone's shell may not
    // exist yet. The second try comes once the document is parsed.
    addEventListener('DOMContentLoaded', install);
  };
  await page.addInitScript(camera, photo('crash-front'));
  // The init script serves later loads only, so the page that is already open gets its camera
  // here.
  await page.evaluate(camera, photo('crash-front'));
  await openPlace(page, 'LocationPlace:SetupAccidentDealView');
  await go(page, '无以上状况');
  await page.getByRole('button', { name: '本方保险公司 人保财险' }).waitFor();
  await fill(page, { 本方姓名: '陆知远' });
  await go(page, '下一步');
  await takePhotos(page, 5);
  return page;
}

/** The phone ends the page behind another app, without a word. */
async function endBehindAnotherApp(page: Page) {
  // Hiding comes first, as it is the last moment at which the page can store something. What it
  // tries to write later, while it is unloaded, is lost.
  await hide(page);
  await page.evaluate(() => {
    Storage.prototype.setItem = () => {};
  });
  await drop(page);
}

describe('the report of an accident', () => {
  test.for([
    ['a reload', drop],
    ['an end in the background', endBehindAnotherApp],
  ] as const)('is there after %s', async ([, end]) => {
    const page = await openEvidence();
    await end(page);
    await title(page).toBe('拍照取证');
    await filled(page).toBe(5);
    // The way back has to survive as well: it leads to the form before the photos, with the name
    // still in it.
    await leave(page, () => pressBack(page));
    expect(await box(page, '本方姓名').inputValue()).toBe('陆知远');
  });

  const openCamera = async (page: Page) => {
    // The promise never settles, so the camera stays open over the app until the page is ended.
    await page.evaluate(() => Object.assign(window.phoneShell!, { getPicture: () => new Promise(() => {}) }));
    // The click demands exactly one match: after five photos a single empty tile is left.
    await page.locator('.photoTile[data-empty]').click();
  };

  test.for([
    ['its camera', openCamera],
    ['another app', hide],
  ] as const)(
    'is there after the app has ended behind %s, with the way back, also in a new version',
    async ([, cover]) => {
      const page = await openEvidence();
      await cover(page);
      // Makes the next start look like the first one of a new version. The same entry brings up
      // the guide in the last test, but here the report has to come first.
      await page.evaluate(() => localStorage.setItem('WebVersion.{}', '{"version":1}'));
      const next = await restart(page);
      await title(next).toBe('拍照取证');
      await filled(next).toBe(5);
      await leave(next, () => pressBack(next));
      expect(await box(next, '本方姓名').inputValue()).toBe('陆知远');
      // Goes back step by step through the form and the screen before it to home, which shows that
      // the whole path was restored and not just the top screen.
      await go(next, '返回');
      await place(next).toBe('SetupAccidentDealView');
      await leave(next, () => pressBack(next));
      await place(next).toBe('SetupHomeView');
    },
  );

  test('lies in its form for whoever has closed the app, and comes later', async () => {
    // Nothing covered the app before this end, so the next start has to open at home and not at
    // the photos.
    const page = await restart(await openEvidence());
    await place(page).toBe('SetupHomeView');
    await openPlace(page, 'LocationPlace:SetupPicEvidenceView');
    await filled(page).toBe(5);
  });

  test('outlives any number of starts that are cut off at their splash', async () => {
    const page = await openEvidence();
    for (let start = 0; start < 2; start++) {
      // The login query is held and never released, so each of these starts is cut off by the
      // following load. Whatever takes up the saved report must not use it up before the start is
      // through.
      const login = await app.hold(page, 'current');
      await page.reload();
      await login.reached();
    }
    await page.reload();
    await filled(page).toBe(5);
  });

  test('is nothing that the next user finds', async () => {
    const page = await openEvidence();
    await drop(page);
    // The saved report belongs to the first user, so after this login the same screen has to show
    // empty tiles.
    await page.evaluate((phone) => window.app.login(phone), other);
    await openPlace(page, 'LocationPlace:SetupPicEvidenceView');
    await filled(page).toBe(0);
  });
});

test('the study goes on over reloads, and its list costs no points', async () => {
  const page = await app.open({ user });
  await comeToRest(page);
  for (const step of [/学习减分/, '学习减分', '立即参与']) await go(page, step);
  await go(page, '知道了，继续');
  await go(page, /我的收藏车/);
  await drop(page);
  // The phone number on the screen shows that the login is back, and the captcha can be typed.
  await page.getByText(user).waitFor();
  await fill(page, { 验证码: '1357' });
  await tap(page, '下一步');
  await go(page, '确定');
  await go(page, '无以上状况');
  await page.getByRole('button', { name: '本方保险公司 人保财险' }).waitFor();
  for (const step of ['下一步', '下一步', '完成学习']) await go(page, step);
  for (let right = 0; right < 3; right++) {
    const shown = await page.locator('.xxmfQuestions h2').innerText();
    // The sample data know the right answer: its key is looked up among the options, and the index
    // found is that of the radio button. An answer at index 2 means the third one.
    const { answer, options } = questions.find(({ question }) => shown.includes(question!))!;
    await page
      .getByRole('radio')
      .nth(options!.findIndex(({ key }) => key === answer))
      .click();
    await tap(page, '提交答案');
    if (right < 2) await tap(page, '答对了，下一题');
    // The reload falls on the second question, after one right answer. If that answer were
    // forgotten, the two that follow would not be enough.
    if (right === 0) await drop(page);
  }
});

describe('a tap on home counts while the login is still on its way', () => {
  /** At home, whose question who is logged in isn't answered yet. */
  async function startSlowly() {
    const page = await app.open({ user });
    // The first load has to finish its login, so that the reload starts as a phone that has known
    // its user before.
    await page.locator('.home_loggedOut').waitFor({ state: 'detached' });
    const login = await app.hold(page, 'current');
    await page.reload();
    await page.locator('.UserCard').waitFor();
    return { page, login };
  }

  test.for([
    ['a row', '车辆违章', 'SetupClwzServiceView'],
    ['a figure', /车辆违法$/, 'SetupQueryViolationsView'],
    ['a tab', '我', 'SetupRealNameUserView'],
  ] as const)('%s opens its screen with the login', async ([, name, view]) => {
    const { page, login } = await startSlowly();
    await page.getByRole('button', { name }).first().click();
    // Until the login is there the tap must show that it was heard, without leaving home.
    await page.getByText('努力加载中...').waitFor();
    await place(page).toBe('SetupHomeView');
    await login.release();
    await place(page).toBe(view);
  });

  test('the back key takes it back', async () => {
    const { page, login } = await startSlowly();
    await tap(page, '我');
    await pressBack(page);
    await login.release();
    await page.locator('.home_loggedOut').waitFor({ state: 'detached' });
    // Gives a screen that opens late the time to appear. Without the pause the last expectation
    // would hold even if the tap were still pending.
    await pass(page, 1000);
    await place(page).toBe('SetupHomeView');
  });
});

test('who waits long for the login is asked, and may go on without it', async () => {
  const page = await app.open({ user, place: 'SettingPlace:SetupAboutView' });
  const login = await app.hold(page, 'current');
  await page.reload();
  await tap(page, '先进入应用');
  await title(page).toBe('关于');
  // The answer that comes after the user has gone on must still log him in.
  await login.release();
  await eventually(page, () => page.evaluate(() => window.app.MySession.loginUser?.phoneNo)).toBe(user);
});

test('a chat with a manager found nearby stays with that manager', async () => {
  const page = await app.open({ user, place: 'SettingPlace:SetupAboutView' });
  await page.context().grantPermissions(['geolocation']);
  // The search for managers nearby needs a position, and this one puts the wanted manager in its
  // list.
  await page.context().setGeolocation({ longitude: 114.2935, latitude: 30.5893 });
  await openPlace(page, 'InsurancePlace:SetupManagerNearbyView');
  const stranger = page.locator('.managerInfo', { hasText: '宋明河' });
  await leave(page, () => stranger.getByRole('button', { name: '发送消息' }).click());
  await drop(page);
  await title(page).toBe('宋明河');
});

test('a chosen plate prefix and the texts of a form that loads are there after a reload', async () => {
  const page = await app.open({ user, place: 'PreOrderPlace:SetupPreOrderQueryView' });
  const prefix = page.locator('.ProvincePanel');
  await leave(page, () => prefix.click());
  await page.getByText('多', { exact: true }).click();
  await leave(page, () => pressBack(page));
  await drop(page);
  // Only the province was chosen. The letter A stays behind it, and both parts have to come back.
  expect(await prefix.innerText()).toBe('多A');

  await openPlace(page, 'UserPlace:SetupMvrhsjView');
  const name = box(page, '姓名').first();
  await name.fill('王五');
  await drop(page);
  // The form fetches its own data after the reload, and the typed name must win over what arrives
  // then.
  await eventually(page, () => name.inputValue()).toBe('王五');
});

test("the own plate keeps its prefix over a reload of the form for a quote: no stranger's car is asked for", async () => {
  const page = await app.open({ user });
  // The plate is changed in the page's memory and not at the service, so the login after the
  // reload does not bring it back. The prefix 奥B must then come from the saved form, together with
  // 7T316.
  await page.evaluate(() => Object.assign(window.app.MySession.loginUser!.currentVehicle!, { hphm: '奥B7T316' }));
  await openPlace(page, 'InsurancePlace:SetupInsuranceChatView');
  await tap(page, '更多');
  await go(page, '车险询价');
  await drop(page);
  await eventually(page, () => box(page, '车牌号码').inputValue()).toBe('7T316');
  expect(await page.locator('.ProvincePanel').innerText()).toBe('奥B');
});

test('a list, a date and a consent that was taken out are there after reloads, and what is changed then counts', async () => {
  const page = await app.open({ user: other, place: 'TraffPlace:SetupAddVehView' });
  const consent = page.getByRole('checkbox', { name: '我已阅读并同意' });
  const choice = (title: string) => page.getByRole('button', { name: title });
  const choose = async (title: string) => {
    await choice(title).click();
    const wheel = page.getByRole('spinbutton').first();
    const chosen = () => wheel.getAttribute('aria-valuenow');
    const before = await chosen();
    await wheel.press('ArrowUp');
    // It tells its value once it stands still.
    await eventually(page, chosen).not.toBe(before);
    await tap(page, '完成');
    // The sheet has to be gone before the next button is tapped, as it would lie over it.
    await page.locator('.pickerSheet').waitFor({ state: 'detached' });
  };
  await choose('车辆类型');
  await choose('车辆注册日期');
  await fill(page, { 验证码: '1357', 车辆识别代码后六位: '7K88B0' });
  // The consent is given from the start, so one click takes it out.
  await consent.click();
  const date = await choice('车辆注册日期').innerText();
  // One step up on the first wheel is one year back, and parseInt stops at the dash: on 2015-03-08
  // the chosen date has to begin with 2014.
  expect(Number.parseInt(date, 10)).toBe(Number.parseInt(DateUtil.formatDate(new Date()), 10) - 1);
  // The captcha is expected to be empty although 1357 was typed, while the other inputs must come
  // back.
  const last = { type: '大型汽车', date, agreed: 'false', code: '', vin: '7K88B0' };
  const filledIn = async () => ({
    type: await choice('车辆类型').innerText(),
    date: await choice('车辆注册日期').innerText(),
    agreed: await consent.getAttribute('aria-checked'),
    code: await box(page, '验证码').inputValue(),
    vin: await box(page, '车辆识别代码后六位').inputValue(),
  });
  await drop(page);
  // The second reload shows that what was restored is also saved again, without anybody touching
  // the form in between.
  await drop(page);
  expect(await filledIn()).toEqual(last);

  await consent.click();
  // An emptied field counts as a change: the older text must not return after the reload.
  await fill(page, { 车辆识别代码后六位: '' });
  await drop(page);
  expect(await filledIn()).toEqual({ ...last, agreed: 'true', vin: '' });
});

test('what a start takes over behind another app outlives its end there', async () => {
  const page = await app.open({ user, place: 'TraffPlace:SetupAddVehView' });
  const plate = (phone: Page) => phone.getByRole('textbox').first();
  await plate(page).fill('K9876');
  const login = await app.hold(page, 'current');
  await page.reload();
  await login.reached();
  await hide(page);
  // The login is answered while the page is already hidden, so the form is taken over after the
  // moment at which a page usually saves. It must be stored again at once, because setItem stops
  // working below.
  await login.release();
  await eventually(page, () => plate(page).inputValue()).toBe('K9876');
  await page.evaluate(() => {
    Storage.prototype.setItem = () => {};
  });
  const next = await restart(page);
  await eventually(next, () => plate(next).inputValue()).toBe('K9876');
});

test('typed texts are gone when the server knows another user by now', async () => {
  const page = await app.open({ user, place: 'TraffPlace:SetupAddVehView' });
  const plate = page.getByRole('textbox').first();
  await plate.fill('K9876');
  // The server answers the next start with another user, although nobody has logged out on this
  // phone.
  await app.reply(UserRemoteService, 'current', new UUser({ userId: 10002, phoneNo: other }));
  await drop(page);
  // Waiting for the new user comes first: before that, the field could be empty simply because the
  // start is not over.
  await eventually(page, () => page.evaluate(() => window.app.MySession.loginUser?.phoneNo)).toBe(other);
  expect(await plate.inputValue()).not.toContain('K9876');
});

test('a switch is there after a reload, and none of another vehicle has changed with it', async () => {
  const reminder = (page: Page) => page.getByRole('switch', { name: '机动车报废提醒' });
  const first = await app.open({ user, place: 'UserPlace:SetupReminderSettingView' });
  await go(first, '奥A12345');
  await reminder(first).click();
  await drop(first);
  expect(await reminder(first).getAttribute('aria-checked')).toBe('false');
  // The switch of the other vehicle is read in a new start, where a value stored for the wrong
  // plate would show up.
  const page = await restart(first);
  await openPlace(page, 'UserPlace:SetupReminderSettingView');
  await go(page, '奥A6K88B');
  expect(await reminder(page).getAttribute('aria-checked')).toBe('true');
});

test('a day that nobody has chosen is today, also when the page comes back after midnight', async () => {
  const page = await app.open({ user, place: 'XxgzPlace:SetupLimit2View' });
  // The clock stood at 10:30, so twenty hours later it is 06:30 on the next day.
  await page.clock.fastForward('20:00:00');
  await drop(page);
  // The page's clock is ahead of the one of the test, so the date has to be asked of the page.
  const today = await page.evaluate(() => Date.now());
  await page.getByRole('button', { name: `日期 ${DateUtil.formatDate(new Date(today))}` }).waitFor();
});

test('the guide of a new version ends at home for whoever is logged in, by its key, the back key and a mouse', async () => {
  // The variable is assigned anew after each restart, and the functions below read it when they
  // are called, so they act on the current page.
  let page = await app.open({ user });
  /** Which page of the guide shows, from 0. */
  const shown = () => page.locator('.version_guide').evaluate((guide) => guide.scrollLeft / guide.clientWidth);
  const clickOn = async () => {
    await expect.poll(shown).toBe(1);
    // The second one of a double click meets the page that moves in.
    await page.evaluate(() => {
      // Both clicks happen in one go, with no time for scrolling between them. The second must be
      // ignored, or the guide would end before its third page has been seen.
      for (const name of ['version_page2', 'version_page3']) document.querySelector<HTMLElement>(`.${name}`)!.click();
    });
    await expect.poll(shown).toBe(2);
    await page.mouse.click(380, 300);
  };
  // Three ways to end the guide, each after a fresh start. The steps are functions, so that they
  // run once the guide is open.
  for (const end of [() => tap(page, '跳过'), () => pressBack(page), clickOn]) {
    // Opens the guide from the help first. Its end after the restart must still lead home and not
    // back to the help.
    await openPlace(page, 'HelpPlace:SetupHelpHomeView');
    await go(page, '功能介绍');
    await page.evaluate(() => localStorage.setItem('WebVersion.{}', '{"version":1}'));
    page = await restart(page);
    // This click moves the guide from page 0 to page 1, where the mouse variant picks it up.
    await page.locator('.version_guide').click();
    await leave(page, end);
    await place(page).toBe('SetupHomeView');
  }
});
