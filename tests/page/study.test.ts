/*
 * Walks through the study that spares a driver the points of a fine: eligibility check, phone
 * check, lessons, video, quiz and payment. The helpers each cover one stretch and expect the page
 * to be on the screen where that stretch begins, so their order in a test is the order of the
 * screens. Server replies are prepared through `app` before the tap that asks for them, and the
 * recorded calls show afterwards what was sent. The tests open their pages as users who differ in
 * licence and verification, and one test returns as the same user on a second page.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { questions } from '../../sample/data/questions';
import { XxmfVideoInfo } from '../../src/shared/model/XxmfVideoInfo';
import { TraffRemoteService } from '../../src/shared/TraffRemoteService';
import { useApp } from '../support/app';
import {
  box,
  comeToRest,
  eventually,
  fill,
  leave,
  openPlace,
  pass,
  place,
  pressBack,
  tap,
  title,
  told,
} from '../support/steps';

const app = useApp();
const user = '13800000000';
/**
 * In the order in which `XxmfCheckData` takes them as its first two arguments.
 */
const licence = ['807301198906142318', '807300186402'];

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Taps buttons of which each opens the next screen. */
async function walk(page: Page, ...names: (string | RegExp)[]) {
  // One after the other, because the next button exists only once the screen before it has been
  // left.
  for (const name of names) await leave(page, () => tap(page, name));
}

async function openService(page: Page) {
  // The rows change places when their news have come.
  await comeToRest(page);
  await walk(page, /学习减分/);
}

/**
 * The first tap stays on the screen and only brings up a question; its 确定 is what leaves, so only
 * that one goes through `walk`.
 */
async function passPhoneCheck(page: Page) {
  await fill(page, { 验证码: '1357' });
  await tap(page, '下一步');
  await walk(page, '确定');
}

async function goToPhotoLesson(page: Page) {
  await walk(page, '无以上状况');
  // Waits until the insurer is filled in on the button before going on.
  await button(page, '本方保险公司 人保财险').waitFor();
  await walk(page, '下一步');
}

async function goToLastLesson(page: Page) {
  // The tap leads to a countdown that moves on by itself, so the title is polled until the last
  // lesson has come.
  await walk(page, '下一步');
  await title(page).toBe('快撤快赔详情模拟');
}

/** Answers the question that is shown, and gives its number. */
async function answer(page: Page, isRight: boolean) {
  // The heading holds more than the question, so the question is looked for within it, and its
  // record tells which option is right.
  const shown = await page.locator('.xxmfQuestions h2').innerText();
  const { id, answer, options } = questions.find(({ question }) => shown.includes(question!))!;
  const right = options!.findIndex(({ key }) => key === answer);
  // The wrong choice is the option after the right one, and the late click below takes the one
  // after that. With the right one at 2, the wrong choice is 0 and the late click goes to 1, so it
  // would show if it still counted.
  const chosen = isRight ? right : (right + 1) % 3;
  const radios = page.getByRole('radio');
  await radios.nth(chosen).click();
  await tap(page, '提交答案');
  // Too late to change one's mind.
  await radios.nth((right + 2) % 3).click();
  // An option without a picture gives an empty text. After a right answer only that option is
  // marked; after a wrong one both the right and the chosen option are.
  const marks = await radios.evaluateAll((all) => all.map((one) => one.querySelector('img')?.alt ?? ''));
  expect(marks).toEqual([0, 1, 2].map((at) => (at === right ? '正确' : at === chosen ? '错误' : '')));
  return id;
}

test('the eligibility check tells each refusal, and lets the others pass', async () => {
  const page = await app.open({ user, place: 'XxmfPlace:SetupConfirmLicenseView' });
  const ofVehicle = '一台机动车在一个自然年内只可以处理一笔3分(含)以下电子眼违法，您上次参加是在';
  const ofLicence = '驾驶证一个记分周期内只可参加一次，您上次参加是在';
  // The reply is split at `#` into a flag and a date for the vehicle, then the same for the
  // licence. With both flags set, as in `1#a#1#b`, only the vehicle's refusal is told; `0##1` has
  // no date, so the sentence ends without one. A reply of another form is shown as it is, its tags
  // as plain text.
  for (const [reply, refusal] of [
    ['1#2016-05-01#0#', `${ofVehicle}2016-05-01`],
    ['0#a#1#2016-03-02', `${ofLicence}2016-03-02`],
    ['1#a#1#b', `${ofVehicle}a`],
    ['0##1', ofLicence],
    ['<b>驾驶证已被暂扣</b>', '<b>驾驶证已被暂扣</b>'],
    ['', ''],
  ]) {
    await app.reply(TraffRemoteService, 'XxmfCheckData', reply);
    await tap(page, '知道了，继续');
    await button(page, '确定').waitFor();
    expect((await page.locator('.MessageDialog .message').allInnerTexts()).join(), reply).toBe(refusal);
    await tap(page, '确定');
    await place(page).toBe('SetupConfirmLicenseView');
  }
  // Both flags are 0, so the dates `x` and `y` don't matter and the way is free.
  await app.reply(TraffRemoteService, 'XxmfCheckData', '0#x#0#y');
  await walk(page, '知道了，继续');
  await title(page).toBe('选择车辆');
});

test('without a licence, or a verified name, nobody gets as far as the server', async () => {
  const unlicensed = await app.open({ user: '13800000002', place: 'XxmfPlace:SetupXxmfView' });
  await walk(unlicensed, '立即参与');
  await unlicensed.getByText('您尚未登记驾驶证').waitFor();
  expect(await button(unlicensed, '知道了，继续').count()).toBe(0);

  const unverified = await app.open({ user: '13800000003' });
  // A word about the first password, which would come in between.
  await tap(unverified, '确定');
  await openPlace(unverified, 'XxmfPlace:SetupConfirmLicenseView');
  await tap(unverified, '知道了，继续');
  await told(unverified).toEqual(['您的驾驶证未进行实名验证,请实名验证后再进行办理']);
  // Asked at the end, so that it covers both users.
  expect(await app.calls('XxmfCheckData')).toEqual([]);
});

test("another vehicle's owner gets the code; a failed lookup can be repeated, an unknown owner ends the way", async () => {
  const page = await app.open({ user, place: 'XxmfPlace:SetupXxmfSelectCarView' });
  await walk(page, '其它车辆');
  await fill(page, { 车牌号码: '5d2o9', 车辆识别代码: '230977' });
  // Only the lookup fails, not the check before it: the next screen opens and tells the failure
  // there. 刷新 then asks again, which is why the same lookup stands twice in the calls below.
  await app.answer({ method: 'TraffRemoteService.getJGJPhoneno', status: 500 });
  await walk(page, '下一步');
  await told(page).toEqual(['查询失败，请刷新重试。']);
  await tap(page, '确定');
  await tap(page, '刷新');
  await page.getByText('13800000002').waitFor();
  await tap(page, '获取验证码');
  await page.locator('.RegisterButton').click();
  // The first two arguments are null because this check is for the vehicle alone. The typed
  // `5d2o9` has become `5D209`, with a capital and a zero, and the code goes to the phone that the
  // lookup found.
  await eventually(page, () => app.calls('XxmfCheckData', 'getJGJPhoneno', 'getCheckPhoneNoCode')).toEqual([
    ['XxmfCheckData', null, null, '奥A5D209', '02', '230977'],
    ['getJGJPhoneno', '奥A5D209', '02', '230977'],
    ['getJGJPhoneno', '奥A5D209', '02', '230977'],
    ['getCheckPhoneNoCode', '13800000002', '奥A12345'],
  ]);
  // Three digits are refused with the form's own message, while `0000` gets the answer that is
  // prepared for `checkCode`.
  await fill(page, { 验证码: '135' });
  await tap(page, '下一步');
  await told(page).toEqual(['请输入正确的验证码！']);
  await app.answer({ method: 'UserRemoteService.checkCode', code: 'L-X', message: '验证码错误' });
  await box(page, '验证码').fill('0000');
  await tap(page, '下一步');
  await tap(page, '确定');
  await told(page).toContain('验证码错误');
  await tap(page, '确定');

  await walk(page, '返回', '返回');
  // Leaves only the lookup for the favourite vehicle in the last check of this test.
  await app.forgetCalls();
  // Unlike the status 500 above, this is an answer from the server itself: asking again would
  // change nothing, so no 刷新 is offered.
  await app.answer({ method: 'TraffRemoteService.getJGJPhoneno', code: 'X-B-TV01', message: '无记录' });
  await walk(page, /我的收藏车/);
  await tap(page, '确定');
  expect(await page.locator('output').innerText()).toBe('查不到车主手机');
  expect(await button(page, '刷新').count()).toBe(0);
  await tap(page, '获取验证码');
  await told(page).toContain('查不到车主手机');
  expect(await app.calls('getJGJPhoneno')).toEqual([['getJGJPhoneno', '奥A12345', '02', '076312']]);
});

test("after a study that was given up the lessons run by themselves, and leave a real report's photos alone", async () => {
  const page = await app.open({ user, place: 'XxmfPlace:SetupCheckPhoneView' });
  await page.getByText(user).waitFor();
  await passPhoneCheck(page);
  await openPlace(page, 'HomePlace:SetupHomeView');
  await openService(page);
  // The photo lesson works with a photo as well, so a real report's entry is put in beforehand and
  // must still read `real` after the study.
  const realPhoto = { key: 'pic1', view: 'SetupPicEvidenceView' };
  await page.evaluate((entry) => window.app.clientFactory.putParam(entry, 'real'), realPhoto);

  await walk(page, '快撤快赔学习');
  await goToPhotoLesson(page);
  // The wait has to begin before the tap, or the event could pass unnoticed; it is awaited only
  // afterwards.
  const chooser = page.waitForEvent('filechooser');
  await tap(page, /车辆侧前方/);
  await (await chooser).setFiles('sample/data/crash-rear.jpg');
  await page.locator('.photoTile img[src^="data:"]').waitFor();

  // Whoever leaves the countdown isn't moved on.
  await walk(page, '下一步');
  await leave(page, () => page.evaluate(() => history.back()));
  // Time goes on after the countdown was left, and the photo lesson must still be the place.
  await pass(page, 4000);
  await place(page).toBe('SetupXxmfKckpxx3View');

  await goToLastLesson(page);
  await walk(page, '完成学习');
  await place(page).toBe('SetupXxmfServiceView');
  expect(await page.evaluate((entry) => window.app.clientFactory.getParam(entry), realPhoto)).toBe('real');
});

test('the video is kept on the phone, and opens the quiz once it has played to its end', async () => {
  const page = await app.open({ user });
  const stored = () =>
    page.evaluate(() => localStorage.getItem('com.kavru.mobile.client.xxmf.local.LocalXxmfVideoInfo.{}'));
  const openVideo = () => openPlace(page, 'XxmfPlace:SetupXxmfVideoView');
  await page.evaluate(() =>
    window.app.clientFactory.putParam(
      { key: 'com.kavru.mobile.client.xxmf.XxmfPlace', view: 'SetupXxmfVideoView' },
      true,
    ),
  );
  await openVideo();
  await button(page, '下载视频').waitFor();
  await tap(page, '下一步');
  await told(page).toEqual(['请先观看完视频']);
  await tap(page, '下载视频');
  await expect
    .poll(() => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0);
  // Jumping to the end makes the browser end the playback, so the test needn't sit through the
  // film. The poll before it makes sure that playing has begun.
  await page.locator('video').evaluate((video: HTMLVideoElement) => {
    video.currentTime = video.duration;
  });
  await eventually(page, () => app.calls('updateXxmfStudyState')).toHaveLength(1);
  expect(await stored()).toBe('{"name":"交通安全短片","size":"0.1M","status":"1","url":"/road/film"}');
  await walk(page, '下一步');
  await page.getByRole('radiogroup').waitFor();

  // The server names no video now, yet the stored one is still shown.
  await app.reply(TraffRemoteService, 'getXxmfVideoInfo', null);
  await openVideo();
  await page.locator('video').waitFor();
  expect(await button(page, '下一步').count()).toBe(0);

  // The page is at the video already, so it goes elsewhere first to open it anew. The other video
  // then replaces the stored one, and its status is back from `1` to `0`.
  await openPlace(page, 'XxmfPlace:SetupXxmfView');
  await app.reply(TraffRemoteService, 'getXxmfVideoInfo', new XxmfVideoInfo({ name: 'b.mp4', size: '2M', url: '/b' }));
  await openVideo();
  await button(page, '下载视频').waitFor();
  expect(await stored()).toBe('{"name":"b.mp4","size":"2M","status":"0","url":"/b"}');
});

test('the study from home to the paid fine, with a wrong answer on the way, costs no points', async () => {
  const page = await app.open({ user });
  const points = () => page.getByRole('button', { name: /^\d+分/ }).innerText();
  await comeToRest(page);
  const pointsBefore = await points();
  await openService(page);
  await walk(page, '学习减分', '立即参与', '知道了，继续', /我的收藏车/);
  await page.getByText(user).waitFor();
  await passPhoneCheck(page);
  // The same check is asked twice: first with the licence and no vehicle, then with the vehicle
  // and no licence.
  expect(await app.calls('XxmfCheckData', 'checkCode', 'queryXxmfStudyState')).toEqual([
    ['XxmfCheckData', ...licence, null, null, null],
    ['XxmfCheckData', null, null, '奥A12345', '02', '076312'],
    ['checkCode', user, '1357'],
    ['queryXxmfStudyState', '10001'],
  ]);

  await goToPhotoLesson(page);
  await goToLastLesson(page);
  // Neither a step back among the lessons nor one from the quiz leaves the study.
  await leave(page, () => pressBack(page));
  await title(page).toBe('拍照取证模拟');
  await goToLastLesson(page);
  await walk(page, '完成学习', '返回', '完成学习');

  await tap(page, '提交答案');
  await told(page).toEqual(['请选择正确的答案!']);
  // Collects the numbers of the questions. Right, wrong, right, right makes four answers, and a
  // size of 4 proves that the wrong answer brought a new question, not the same one again.
  const asked = new Set();
  for (const [isRight, next] of [
    [true, '答对了，下一题'],
    [false, '答错了，再来一题'],
    [true, '答对了，下一题'],
  ] as const) {
    asked.add(await answer(page, isRight));
    await tap(page, next);
  }
  expect(asked.add(await answer(page, true)).size).toBe(4);
  // A quiz that is passed isn't asked again.
  await walk(page, '下一步', '返回', '完成学习');
  await title(page).toBe('减分办理\n奥A12345');

  await page.locator('.ViolationsDetailPanel_title', { hasText: '扣1分' }).first().click();
  // Several fines can have this button, also a disabled or invisible one, so the first that can be
  // tapped is taken.
  await leave(page, () => button(page, '减分办理').and(page.locator(':enabled:visible')).first().click());
  await walk(page, '下一步');
  await page.locator('[data-phone=pay] [data-answer=success]').click();
  await page.getByText('交易成功').waitFor();
  expect(await app.calls('doPay')).toMatchObject([['doPay', { productCode: 'TRAFF_ORVS_P_MIANFEN' }]]);

  await walk(page, '返回', '立即参与');
  await tap(page, '知道了，继续');
  // The paid fine has used up the licence's one chance, so the check that let the user pass above
  // now refuses. The date behind the sentence is left open.
  await told(page).toEqual([expect.stringContaining('驾驶证一个记分周期内只可参加一次')]);

  // A second page of the same user shows what the server holds, not what the first page remembers.
  // It is read once the fines are there and the rows have settled.
  const anotherPhone = await app.open({ user });
  await anotherPhone.getByRole('button', { name: '7笔 车辆违法' }).waitFor();
  await comeToRest(anotherPhone);
  expect(await anotherPhone.getByRole('button', { name: /^\d+分/ }).innerText()).toBe(pointsBefore);
});
