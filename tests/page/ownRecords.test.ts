/*
 * Drives the app in a browser page and checks how the screens for a user's own data behave:
 * reminder switches, licence, followed vehicles, transactions, and lists that are not loaded yet.
 * A test taps its way through the screens, then compares what they show, or the remote calls that
 * were recorded meanwhile, with what is expected. All tests share one `app`, whose record of calls
 * grows until it is forgotten. A check that counts calls therefore depends on the record having
 * been emptied at the right moment, which `takeCalls` does after each reading.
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
  openPlace,
  place,
  pressBack,
  tap,
  title,
  told,
} from '../support/steps';

const app = useApp();
const driver = '13800000000';
const me = 'UserPlace:SetupRealNameUserView';

/**
 * Waits until the page is at rest, so that calls sent on leaving a screen are in the record. A
 * call is an array with the method's name first and its arguments after it.
 */
async function takeCalls(page: Page, ...methods: string[]) {
  await comeToRest(page, 0);
  const calls = await app.calls(...methods);
  // Forgotten only after reading, so the next question gets just the calls made since this one.
  // Without it, the checks for an empty list would meet old calls.
  await app.forgetCalls();
  return calls;
}

/** Opens the switches, taps some and leaves. Gives each call as its plate and its records. */
async function flip(page: Page, row: string, ...switches: string[]) {
  // `row` is the entry that leads to the switches. The caller has to stand on the screen that
  // shows it, and stands there again afterwards, so several flips can follow one another.
  await go(page, row);
  for (const name of switches) await page.getByRole('switch', { name, exact: true }).click();
  await go(page, '返回');
  // The records come before the plate in the call, and this puts the plate in front. One call with
  // one record becomes, for example, `['奥A12345', '501 DZY_WFTX 1']`; no call at all gives an
  // empty array.
  return (await takeCalls(page, 'modifyUserPush')).map(([, records, plate]) => [
    plate,
    ...(records as Record<string, unknown>[]).map(
      ({ InfoId, PushTypeId, Status }) => `${InfoId} ${PushTypeId} ${Status}`,
    ),
  ]);
}

test('switches are sent once, on leaving, and only when they were changed', async () => {
  const page = await app.open({ user: driver });
  // Home learns which services the city offers.
  await comeToRest(page, 0);
  await go(page, '我');
  // Two taps on the same switch bring it back to where it was, so leaving sends nothing.
  expect(await flip(page, '车辆违法提醒设置', '车辆违法提醒', '车辆违法提醒')).toEqual([]);
  expect(await flip(page, '车辆违法提醒设置', '车辆违法提醒')).toEqual([['奥A12345', '501 DZY_WFTX 1']]);
  // Opened and left without a tap. The change sent just before must not be sent a second time.
  expect(await flip(page, '车辆违法提醒设置')).toEqual([]);
  expect(await flip(page, '车辆保险')).toEqual([]);

  await openPlace(page, 'UserPlace:SetupReminderSettingView');
  // One tap sends three records of vehicle 502 in a single call, and only `JDC_BFTX` has status 1.
  expect(await flip(page, '奥A6K88B', '机动车报废提醒')).toEqual([
    ['奥A6K88B', '502 DZY_WFTX 0', '502 JDC_BFTX 1', '502 JDC_JYTX 0'],
  ]);
  await told(page).toEqual(['更改提醒成功...']);
  await tap(page, '确定');
  expect(await flip(page, '80730********42318', '驾驶员违法提醒')).toHaveLength(1);

  // The switches that aren't shown follow a tap alone, not what is stored for the first one.
  await openPlace(page, me);
  expect(await flip(page, '驾驶证提醒设置')).toEqual([]);
  // The failure has to be prepared before the flip, because the call goes out while `flip` leaves
  // the screen.
  await app.answer({ method: 'UserRemoteService.modifyUserPush', status: 500 });
  // For a vehicle, two taps on one switch sent nothing. Here they still lead to a call, with seven
  // records and null in place of a plate.
  expect(await flip(page, '驾驶证提醒设置', '驾驶证违法提醒', '驾驶证违法提醒')).toEqual([
    [
      null,
      '0 JSZ_DQSY 1',
      '0 JSZ_HZTX 1',
      '0 JSY_WFTX 1',
      '0 JSY_WFJK 0',
      '0 JSZ_SYTX 1',
      '0 JSZ_MFTX 1',
      '0 JSZ_QFTX 1',
    ],
  ]);
  await told(page).toEqual(['更改提醒失败，请重试...']);
  await tap(page, '确定');

  // Opened again before the answer, a switch stands as it was left; and once more the other way.
  const late = await app.hold(page, 'modifyUserPush');
  const insurance = page.getByRole('switch', { name: '车险到期' });
  await go(page, '车辆保险');
  await insurance.click();
  await go(page, '返回');
  await go(page, '车辆保险');
  expect(await insurance.getAttribute('aria-checked')).toBe('false');
  // The second tap comes after the first answer, which must not have undone what the user left
  // behind.
  await late.release();
  await insurance.click();
  await go(page, '返回');
  // Two calls with one record each are expected. The first tap, after which the switch reads
  // `false`, sends status 1, and the second sends 0. The last element is the plate, which is null
  // here.
  expect(await takeCalls(page, 'modifyUserPush')).toMatchObject(
    [1, 0].map((Status) => [expect.anything(), [{ Status }], null]),
  );
});

test('a masked number never travels with its stars, and the licence changes once', async () => {
  const page = await app.open({ user: '13800000003' });
  // This user is met by a dialog on opening, which has to be closed before anything else can be
  // tapped.
  await tap(page, '确定');
  // Asks for both methods together, so that a status call that shouldn't have been made would show
  // up in the comparison, too.
  const changes = () => takeCalls(page, 'modifyJSZAndDABM', 'modifyUserJszStatus');
  const stored = ['modifyJSZAndDABM', '13800000003', '807303199401183357', '807300310778'];
  await openPlace(page, 'UserPlace:SetupModifyLicenseAndArchivesView');
  expect(await box(page, '档案编号').inputValue()).toBe('8073****0778');
  // Only the last digit differs from the masked number shown, 0779 instead of 0778. It still has
  // stars but no longer matches the stored number, so it is refused.
  await fill(page, { 档案编号: '8073****0779' });
  await tap(page, '保存');
  await told(page).toEqual(['请输入正确的档案编号']);
  // Typed just as it was shown, the masked number stands for the stored one, and the call carries
  // 807300310778 in full.
  await fill(page, { 档案编号: '8073****0778' });
  await tap(page, '保存');
  await go(page, '确定');
  expect(await changes()).toEqual([stored]);

  await go(page, '我');
  await go(page, /^驾驶证 /);
  // Saved as it was opened, the form has nothing to send.
  await go(page, '保存');
  expect(await changes()).toEqual([]);
  await go(page, /^驾驶证 /);
  await fill(page, { 驾驶证号: '807302199103275628', 档案编号: '807300224915' });
  await go(page, '保存');
  // A really different licence number makes two calls, in this order: the new numbers, then the
  // status. Saving the old number above made only the first.
  expect(await changes()).toEqual([
    ['modifyJSZAndDABM', '13800000003', '807302199103275628', '807300224915'],
    ['modifyUserJszStatus', '10004'],
  ]);
  // The button shows the first five and the last five of the 18 digits with eight stars between
  // them, which proves that the new number has arrived on this screen.
  await go(page, '驾驶证 80730********75628');
  await fill(page, { 驾驶证号: '807303199401183357' });
  await tap(page, '保存');
  await told(page).toEqual(['您已修改过一次驾驶证信息，无法再次修改。']);

  await openPlace(page, 'UserPlace:SetupMyLicenseView');
  await tap(page, '删除');
  await go(page, '确定');
  // Deleting leads to the empty-handed user's form. The place must have changed before going back,
  // or the step back would start from the wrong screen.
  await place(page).toBe('SetupModifyLicenseAndArchivesView');
  await leave(page, () => pressBack(page));
  // An exact name, because the button of a stored licence also carries its masked number, as in
  // the step above. This one matches only when the number is gone.
  await page.getByRole('button', { name: '驾驶证', exact: true }).waitFor();
});

test('a vehicle without violations is followed, too; five are the most', async () => {
  const page = await app.open({ user: driver, place: 'UserPlace:SetupCollectionVehListView' });
  await go(page, '添加收藏车辆');
  // Saves, expects exactly one message and closes it, so that the next entry isn't covered by a
  // dialog. The mistakes below are told one at a time, in a fixed order.
  const mistake = async (text: string) => {
    await tap(page, '保存');
    await told(page).toEqual([text]);
    await tap(page, '确定');
  };
  await fill(page, { '车牌号码-奥': 'a1234' });
  await mistake('请输入正确的车牌号码');
  // The code with four characters is wrong as well, but the missing date is told first.
  await fill(page, { '车牌号码-奥': 'a6k88b', 车辆识别代码后六位: '1234' });
  await mistake('请选择车辆注册日期');
  // This settles the date: the next message is no longer about it but about the code.
  await tap(page, '完成');
  await mistake('请输入正确的车辆识别代码后六位');
  await fill(page, { 车辆识别代码后六位: '12345' });
  // A detour to another screen must keep what was typed. The message that follows is about the
  // plate and would be a different one for an empty form.
  await go(page, '《法律声明》');
  await go(page, '返回');
  // Typed as `a6k88b`, the plate is still recognised as 奥A6K88B, which this user already follows.
  await mistake('该车辆已收藏');
  // Four more plates fill the list up to five. The first one uses the form that is already open,
  // so only the other three need a tap on 添加.
  for (const plate of ['C00001', 'C00002', 'C00003', 'C00004']) {
    if (plate !== 'C00001') await go(page, '添加');
    await fill(page, { '车牌号码-奥': plate });
    await go(page, '保存');
  }
  // Takes the first of the four calls, the one for C00001, and leaves the others aside.
  const [[, request]] = await app.calls('addUserVeh');
  expect(request).toMatchObject({ hphm: '奥C00001', hpzl: '02', clsbdh: '12345', enter: true, collect: true });
  // With five vehicles the button is gone. Once one is deleted below, the invitation to add comes
  // back.
  expect(await page.getByRole('button', { name: '添加' }).count()).toBe(0);
  await tap(page, '管理关注车');
  await page.getByRole('button', { name: '删除' }).last().click();
  await tap(page, '确定');
  await page.getByText('添加收藏车辆').waitFor();
  expect(await page.getByText('奥C00004').count()).toBe(0);
});

test('a fine that was just paid heads the transactions; they keep their tab, and can be deleted', async () => {
  const page = await app.open({ user: driver, place: 'TraffPlace:SetupQueryViolationsView' });
  await go(page, '办理');
  // Read before paying, because this form is gone by the time the transaction is compared with it.
  const amount = await page.locator('.payCard h2 b').innerText();
  await go(page, '下一步');
  await page.locator('[data-phone=pay] [data-answer=success]').click();
  await page.getByText('交易成功').waitFor();
  await openPlace(page, me);
  await go(page, '交易记录');
  const rows = page.locator('.businessTitleView');
  await leave(page, () => rows.first().click());
  // The record writes a blank after the currency sign and the form doesn't, so ￥200 would be
  // looked for as ￥ 200. The `s` flag lets the pattern run across line breaks.
  expect(await page.locator('main').innerText()).toMatch(new RegExp(`奥A12345.*${amount.replace('￥', '￥ ')}`, 's'));
  await go(page, '返回');

  await page.getByRole('tab', { name: '交易失败' }).click();
  await page.getByText('暂无更多交易记录!').waitFor();
  // Emptied after the list has loaded, so that the check below can show that coming back from a
  // deleted record doesn't fetch the list again.
  await app.forgetCalls();
  await go(page, /预购.*交易失败/);
  await tap(page, '删除');
  await go(page, '确定');
  await title(page).toBe('交易记录');
  // No rows means that the tab for failed transactions is still the chosen one: the other tabs
  // have rows at this point.
  expect(await rows.count()).toBe(0);
  expect(await takeCalls(page, 'getUserBusiness', 'delUserBusinessRecord')).toEqual([
    ['delUserBusinessRecord', '10001', expect.stringMatching(/^LNVK/)],
  ]);

  await page.getByRole('tab', { name: '交易完成' }).click();
  await tap(page, '编辑');
  await tap(page, '全选');
  // The button carries the number of chosen records, which the test leaves open.
  await tap(page, /^删除\(\d+\)/);
  await eventually(page, () => rows.count()).toBe(0);
  await go(page, '返回');
  await go(page, '交易记录');
  // Opened anew, the list holds a single record, the one still being confirmed. The deleted ones
  // don't return.
  await eventually(page, () => rows.allInnerTexts()).toEqual([expect.stringContaining('交易确认中')]);
});

test('no screen takes a list that the login has not brought for an empty one', async () => {
  const page = await app.open({ user: driver, place: 'TraffPlace:SetupQueryViolationsView' });
  // Null means that a list hasn't been loaded, while an empty array would mean that the user has
  // none. The screens have to tell the two apart and fetch the missing list.
  const forgetLists = () =>
    page.evaluate(() => Object.assign(window.app.MySession.loginUser!, { vehicles: null, bankCards: null }));
  await forgetLists();
  await go(page, '办理');
  await page.getByText('Vessa商业银行').waitFor();
  await openPlace(page, 'EtcPlace:SetupQueryContributeView');
  await go(page, '按次缴纳(预存)');
  for (const [token, text] of [
    ['EtcPlace:SetupEtcPayView', 'Vessa商业银行借记卡'],
    ['UserPlace:SetupCardListView', 'Vessa商业银行 借记卡'],
    ['UserPlace:SetupCarPlateListView', '奥A6K88B'],
    ['UserPlace:SetupReminderSettingView', '奥A6K88B'],
    ['UserPlace:SetupCollectionVehListView', '奥A6K88B'],
    ['AnalysePlace:SetupAnalyseVecListView', '奥A6K88B'],
  ]) {
    // The lists are forgotten on the home screen before each round, since the screen of the round
    // before has filled them again. Otherwise only the first round would test anything.
    await openPlace(page, 'HomePlace:SetupHomeView');
    await forgetLists();
    await openPlace(page, token);
    await page.getByText(text).waitFor();
  }
});
