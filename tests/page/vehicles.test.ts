/*
 * Covers the forms in which a vehicle or a licence is entered: registration after the login,
 * changing the own plate, and the plate, number and card boxes of other screens. A test types as a
 * user would and then compares either the text left in the box or the calls that reached the
 * server, where the input shows up normalised. Prefix and digits of a plate are separate on most
 * of these screens, so much here is about which prefix belongs to which digits, and how long a
 * choice lasts. Two tests hold an answer back to see what happens when it comes after its screen,
 * or even the login, is gone.
 */
import { expect, test } from 'vitest';
import { useApp } from '../support/app';
import {
  box,
  eventually,
  fill,
  go,
  leave,
  logIn,
  openPlace,
  place,
  pressBack,
  tap,
  title,
  told,
} from '../support/steps';

const app = useApp();

/** Logs in by hand: whoever has no vehicle yet is led to where he registers one. */
async function openAfterLogin(phone: string) {
  const page = await app.open({ place: 'UserPlace:SetupLoginView' });
  await logIn(page, phone);
  return page;
}

/** The calls of these screens, without what the rest of the app asks in the meantime. */
const calls = () => app.calls('modifyUserCity', 'addUserVeh', 'queryJsz', 'modifyJSZAndDABM');

/**
 * Lists the fields that are sent empty as well, because `toEqual` tells null from a missing field.
 * The given vehicle comes last, so it can replace a default such as `Ciyt`.
 */
const binding = (vehicle: object) => ({
  Ciyt: null,
  MobileSource: 'Lunvik',
  MobileVersion: null,
  ccdjrq: null,
  collect: true,
  enter: false,
  lastModified: null,
  validatecode: null,
  ...vehicle,
});

test('a new user registers a vehicle and a licence; each mistake is named in its turn', async () => {
  const page = await openAfterLogin('13800000001');
  await title(page).toBe('登记车辆');
  // The plate is judged before the identification, and a single space counts as empty. `io2c4`
  // passes as a plate, since the letters i and o are taken for 1 and 0: it is sent as `102C4`.
  for (const [plate, identification, mistake] of [
    [' ', '', '请输入车牌号'],
    ['1234', '', '请输入正确的车牌号'],
    ['io2c4', ' ', '请输入车辆识别代码'],
  ]) {
    await fill(page, { 车牌号码: plate, 车辆识别代码: identification });
    await tap(page, '提交');
    await told(page).toEqual([mistake]);
  }
  await box(page, '车辆识别代码').fill('7k');
  // None of the refused attempts may have reached the server, not even with the city that is sent
  // before the vehicle.
  expect(await calls()).toEqual([]);
  await tap(page, '提交');

  await title(page).toBe('登记驾驶证');
  // The back key doesn't lead back to a vehicle that is bound already.
  await pressBack(page);
  // The last sign of the licence number is a check digit: `002x` fits the digits before it and
  // `003x` doesn't. Eleven digits are too few for the archive number; the twelve that are filled
  // in after the loop are accepted.
  for (const [licence, archive, mistake] of [
    ['', '', '请输入驾驶证号'],
    ['11010519491231003x', '', '请输入正确的驾驶证号'],
    ['11010519491231002x', '', '请输入档案编号'],
    ['11010519491231002x', '80730012345', '请输入正确的档案编号'],
  ]) {
    await fill(page, { 驾驶证号: licence, 档案编号: archive });
    await tap(page, '完成');
    await told(page).toContain(mistake);
    // Not every mistake comes in a dialog. One that does would cover the form for the next round,
    // so it is closed.
    if (await page.locator('.MessageDialog').count()) await tap(page, '确定');
  }
  await box(page, '档案编号').fill('807300123456');
  await tap(page, '完成');
  await told(page).toContain('登记驾驶证成功！');
  await tap(page, '确定');
  await place(page).toBe('SetupHomeView');

  // The small x that was typed is sent as a capital, in both calls. `queryJsz` comes first and
  // stands here once, so the attempts with a bad archive number didn't get that far.
  const licence = { jszh: '11010519491231002X', dabh: '807300123456' };
  expect(await calls()).toEqual([
    ['modifyUserCity', 'Vessa市'],
    ['addUserVeh', binding({ hphm: '奥A102C4', hpzl: '02', clsbdh: '7K' })],
    ['queryJsz', { unset1: null, jszFlow: 'surveil', jszType: null, validatecode: null, ...licence }],
    ['modifyJSZAndDABM', '13800000001', licence.jszh, licence.dabh],
  ]);
});

test('a user with several vehicles chooses one', async () => {
  const page = await openAfterLogin('13800000002');
  await title(page).toBe('选择车辆');
  await tap(page, '提交');
  await told(page).toEqual(['请选择一辆车作为您的登记车辆']);
  // Two taps in a row show that the second choice takes the place of the first.
  await page.getByRole('radio', { name: '奥A5D209' }).click();
  await page.getByRole('radio', { name: '奥B7T316' }).click();
  expect(await page.getByRole('radio', { checked: true }).allInnerTexts()).toEqual(['奥B7T316']);
  await tap(page, '提交');
  await title(page).toBe('登记驾驶证');
  // The user typed nothing here: identification and city come from the list. In contrast to the
  // typed registration, no `modifyUserCity` goes before it.
  const vehicle = { hphm: '奥B7T316', hpzl: '02', clsbdh: '342561', Ciyt: 'Vessa' };
  expect(await calls()).toEqual([['addUserVeh', binding(vehicle)]]);
});

test('the own plate keeps its prefix until the user chooses another one, and then nothing typed is lost', async () => {
  const page = await app.open({ user: '13800000003' });
  // A word about the first password.
  await tap(page, '确定');
  // A locator is looked up anew at each use, so this one serves whichever form is open.
  const prefix = page.locator('.ProvincePanel');
  // For another car, in another form.
  await openPlace(page, 'HomePlace:SetupProvinceDetailView');
  await page.getByRole('radio', { name: 'B', exact: true }).click();
  await openPlace(page, 'UserPlace:SetupRealNameUserView');
  await openPlace(page, 'UserPlace:SetupEditRegisterCarView');
  expect(await prefix.innerText()).toBe('奥A');
  expect(await box(page, '车牌号码').inputValue()).toBe('90817');

  // Digits are typed before the prefix is chosen, so they have to outlast two visits to the list
  // of prefixes.
  await fill(page, { 车牌号码: '5x5x5', 车辆识别代码: '99z' });
  await prefix.click();
  await page.getByRole('radio', { name: 'C', exact: true }).click();
  await tap(page, '返回');
  await title(page).toBe('车辆');
  // Whoever chooses nothing keeps the prefix.
  await app.answer({ method: 'UserRemoteService.getCarBelong', status: 500 });
  // The prepared failure counts for one call, so 重试 gets the real list. Going back from there
  // without a choice has to leave the C from the first visit.
  await prefix.click();
  await tap(page, '确定');
  await tap(page, '重试');
  await page.getByRole('radio', { name: 'C', exact: true }).waitFor();
  await tap(page, '返回');
  await title(page).toBe('车辆');
  await tap(page, '保存');
  await place(page).toBe('SetupRealNameUserView');
  await told(page).toEqual(['车辆信息保存成功']);
  const vehicle = { hphm: '奥C5X5X5', hpzl: '02', clsbdh: '99Z', Ciyt: 'Vessa市' };
  expect(await calls()).toEqual([['addUserVeh', binding(vehicle)]]);
});

test('the user reads why a vehicle was not registered', async () => {
  const page = await app.open({ user: '13800000000', place: 'UserPlace:SetupRegisterCarView' });
  await fill(page, { 车牌号码: '12345', 车辆识别代码: '076312' });
  const [city, binding] = ['UserRemoteService.modifyUserCity', 'TraffRemoteService.addUserVeh'];
  // Saving sends the city first and the vehicle only if that went well. A refusal of the city
  // therefore adds one call to the list below and a refusal of the vehicle two. The end of the
  // login stands last because its button leads away from the form.
  for (const [answer, text, button] of [
    [{ method: city, status: 500 }, '网络通信异常，请稍后再试', '确定'],
    [{ method: binding, status: 500 }, '你的网络好像有点问题,请重试![M-97]', '确定'],
    [{ method: binding, code: 'L-W06', message: '该车辆已被登记。' }, '该车辆已被登记。', '确定'],
    // The screen has no other way out than a new login.
    [{ method: city, code: 'M-12' }, '当前账号在其他手机或App登录过，请重新登录![M-12]', '重新登录'],
  ] as const) {
    await app.answer(answer);
    await tap(page, '提交');
    await told(page).toEqual([text]);
    await tap(page, button);
  }
  expect((await calls()).map(([method]) => method)).toEqual([
    'modifyUserCity',
    ...['modifyUserCity', 'addUserVeh'],
    ...['modifyUserCity', 'addUserVeh'],
    'modifyUserCity',
  ]);
});

test('a plate that is saved after its screen was left is told, and home shows it with its fines', async () => {
  const page = await app.open({ user: '13800000000' });
  // The plate comes first and the figures after it, so the first two texts are the plate and the
  // number of its fines.
  const card = () => page.locator('.UserCard_plate, .UserCard_figures b').allInnerTexts();
  await eventually(page, card).toContain('奥A12345');
  await openPlace(page, 'UserPlace:SetupEditRegisterCarView');
  await fill(page, { 车牌号码: '5D209', 车辆识别代码: '230977' });
  // Has to be in place before 保存 is tapped, or the answer would already be on its way.
  const late = await app.hold(page, 'addUserVeh');
  await tap(page, '保存');
  // The first press doesn't leave the screen, only the second does; that is why just the second is
  // wrapped in `leave`.
  await pressBack(page);
  await leave(page, () => pressBack(page));
  await openPlace(page, 'HomePlace:SetupHomeView');
  await late.release();
  await told(page).toEqual(['车辆信息保存成功']);
  // Polled, because home was opened with the old plate and has to change after the late answer.
  await eventually(page, async () => (await card()).slice(0, 2)).toEqual(['奥A5D209', '2笔']);
  await place(page).toBe('SetupHomeView');
});

test('a plate that is answered after the login has ended logs nobody in', async () => {
  const page = await app.open({ user: '13800000000' });
  await openPlace(page, 'UserPlace:SetupEditRegisterCarView');
  await fill(page, { 车牌号码: '5D209', 车辆识别代码: '230977' });
  const late = await app.hold(page, 'addUserVeh');
  await tap(page, '保存');
  await openPlace(page, 'SettingPlace:SetupAdviseView');
  // Another call ends the login while the plate is still waiting for its answer.
  await app.answer({ method: 'UserRemoteService.advise', code: 'M-12' });
  await fill(page, { 意见反馈: '很好' });
  await tap(page, '提交反馈');
  await leave(page, () => tap(page, '重新登录'));
  await late.release();
  await told(page).toEqual(['车辆信息保存成功']);
  // The late answer is still told, but it must not put a user back into the session.
  expect(await page.evaluate(() => window.app.MySession.getUserId())).toBeNull();
});

test('the prefix that was chosen last begins every empty plate box; digits that are filled in bring their own', async () => {
  const page = await app.open({ user: '13800000000', place: 'TraffPlace:SetupQueryOtherCarView' });
  const plate = async () =>
    (await page.locator('.ProvincePanel').innerText()) + (await box(page, '车牌号码').inputValue());
  // The whole plate with its prefix, to compare with what `plate` joins from the two parts of a
  // form.
  const own = await page.evaluate(() => window.app.MySession.loginUser!.currentVehicle!.hphm!);
  await leave(page, () => page.locator('.ProvincePanel').click());
  await page.getByRole('radio', { name: 'B', exact: true }).click();
  await go(page, '返回');
  const booking = 'PreOrderPlace:SetupPreOrderQueryView';
  // The rows build on each other: `left` is what a form holds when it is left, and so what its
  // next visit finds. The booking form shows the own plate at first, is emptied, and the second
  // time shows the chosen `奥B`. The `12345` left in the first form must not turn up in the second.
  for (const [form, shown, left] of [
    ['XxmfPlace:SetupXxmfOtherCarView', '奥B', '12345'],
    ['TraffPlace:SetupQueryOtherCarView', '奥B', ''],
    ['UserPlace:SetupEditRegisterCarView', own, ''],
    [booking, own, ''],
    ['TraffPlace:SetupQueryOtherCarView', '奥B', ''],
    // It was left with a bare prefix.
    [booking, '奥B', ''],
  ] as const) {
    await openPlace(page, form);
    expect(await plate(), form).toBe(shown);
    await fill(page, { 车牌号码: left });
  }
});

test("a car of another province doesn't come back into the form as one of the own province: that is a stranger's", async () => {
  const page = await app.open({ user: '13800000000' });
  // Changes the vehicle only in the session of this page, so that the list offers a plate with
  // another province.
  await page.evaluate(() => Object.assign(window.app.MySession.loginUser!.vehicles![0]!, { hphm: '多B12345' }));
  await openPlace(page, 'TraffPlace:SetupVehListView');
  await leave(page, () => page.getByText('多B12345').click());
  await openPlace(page, 'TraffPlace:SetupAddVehView');
  // The form's province is fixed to 奥. If it took over `B12345` alone, the query would go out for
  // `奥B12345`, which is another car; so the box has to be without a full plate and the query is
  // refused.
  await tap(page, '交通违法查询');
  await told(page).toEqual(['请输入正确的车牌号码']);
});

test("what is typed stays where it was typed, a pasted number comes in whole, and no plate becomes another car's", async () => {
  const page = await app.open({ user: '13800000000' });
  // Playwright's keyboard has no composition as input methods use it, so `word` talks to the
  // browser directly.
  const keyboard = await page.context().newCDPSession(page);
  // The three ways differ in their events: `keys` presses one key after the other, `paste` puts
  // the whole text in at once without a key, and `word` shows it as a composition before it is
  // committed.
  const keys = (text: string) => page.keyboard.type(text);
  const paste = (text: string) => page.keyboard.insertText(text);
  const word = async (text: string) => {
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
    await keyboard.send('Input.insertText', { text });
  };
  /** With the prefix that was chosen. */
  const shown = async (name: string) => {
    // A box without a prefix of its own gives an empty list, which joins as an empty text, so the
    // same function serves boxes of all kinds.
    const plate = page.locator('.PlateBox', { has: box(page, name) });
    return (await plate.locator('.ProvincePanel').allInnerTexts()) + (await box(page, name).inputValue());
  };
  const own = 'UserPlace:SetupEditRegisterCarView';
  const fines = 'TraffPlace:SetupAddVehView';
  const parking = 'CameraPlace:SetupPwtView';
  const decision = 'TraffPlace:SetupQueryPunishBookView';
  const booking = 'PreOrderPlace:SetupPreOrderQueryView';
  const code = 'LSVAA4187C2076312';
  // Each row is tried in each of its ways, starting from the text `before`. A text that is
  // complete in itself replaces what was there: `奥B·7T3I6` over `12` gives `奥B7T316`. A vehicle's
  // code of 17 signs keeps its last six, `076312`. What only continues is cut at the box's length:
  // 7 and 10 digits make 17, of which the decision number keeps 16. Wide digits, dashes and spaces
  // in a card number are evened out.
  for (const [form, name, before, ways, text, after] of [
    // An electric car has a digit more; or it was a key too many.
    [own, '车牌号码', '', [keys, word, paste], 'B12344', '奥AB12344'],
    [own, '车牌号码', '', [keys, word, paste], 'D12345', '奥AD12345'],
    [own, '车牌号码', '', [keys, word, paste], 'A12345', '奥AA12345'],
    [own, '车牌号码', '1234', [keys, word], '学A', '奥A1234学A'],
    [own, '车牌号码', '12', [word, paste], '奥B·7T3I6', '奥B7T316'],
    [own, '车辆识别代码', '', [word, paste], code, '076312'],
    [fines, '车牌号码-奥', 'A', [keys, word], 'D12345', 'AD12345'],
    [fines, '车牌号码-奥', 'A', [paste], 'A12345', 'A12345'],
    [fines, '车牌号码-奥', 'A', [word, paste], '奥A12345', 'A12345'],
    [fines, '车牌号码-奥', 'A', [word, paste], '多A12345', '多A12345'],
    ['UserPlace:SetupAddCarView', '车辆识别代码后六位', '12', [word, paste], code, '076312'],
    [parking, '车牌号码', '奥A', [keys, word], '123455', '奥A123455'],
    [parking, '车牌号码', '奥A', [paste], '奥A7Z123', '奥A7Z123'],
    [parking, '车牌号码', '奥A', [paste], '奥AD12345', '奥AD12345'],
    ['LocationPlace:SetupAccidentReportView', '车牌号码', '', [word, paste], '奥A·12345', '奥A12345'],
    [decision, '决定书编号', '8073201', [keys, word], '0413286633', '8073201041328663'],
    [decision, '驾驶证后4位', '', [word, paste], '807301198906142318', '2318'],
    [booking, '手机号码', '13800000000', [paste], '+86 139-0000-0077', '13900000077'],
    [booking, '手机号码', '13800000000', [keys, paste], '13900', '13800000000'],
    [
      'UserPlace:SetupAddCardView',
      '银行卡号',
      '',
      [word, paste],
      '６２２２－0000 0000 0000 009',
      '6222000000000000009',
    ],
    ['UserPlace:SetupAddCardView', '身份证号', '8073', [paste], '807301 19890614 231x', '80730119890614231X'],
  ] as const) {
    // Neighbouring rows share a form, which is opened only when the address doesn't already end
    // with it; `fill` sets the box back before each way.
    if (!page.url().endsWith(form)) await openPlace(page, form);
    for (const put of ways) {
      await fill(page, { [name]: before });
      await put(text);
      expect(await shown(name), `${form} ${name} ${before} ${put.name} ${text}`).toBe(after);
    }
  }

  // A tap into the text ends a word as well: what had no room falls away at the word's end.
  await openPlace(page, decision);
  await fill(page, { 决定书编号: '8073201' });
  // The cursor stands behind the ten composed digits. Moving it with `setSelectionRange` ends the
  // composition without the commit that `word` sends, and the seventeenth digit still has to go.
  const end = { selectionStart: 10, selectionEnd: 10 };
  await keyboard.send('Input.imeSetComposition', { text: '0413286633', ...end });
  await box(page, '决定书编号').evaluate((input: HTMLInputElement) => input.setSelectionRange(3, 3));
  await box(page, '驾驶证后4位').focus();
  expect(await shown('决定书编号')).toBe('8073201041328663');

  // A pasted plate's prefix counts more than the one that was chosen before.
  await openPlace(page, own);
  const prefix = page.locator('.ProvincePanel');
  await leave(page, () => prefix.click());
  await page.getByRole('radio', { name: 'C', exact: true }).click();
  await go(page, '返回');
  await box(page, '车牌号码').focus();
  await page.keyboard.insertText('奥B7T316');
  // The reload shows that the form keeps both parts together: the digits and the B that came with
  // them, not the C chosen just before.
  await page.reload();
  await eventually(page, () => box(page, '车牌号码').inputValue()).toBe('7T316');
  expect(await prefix.innerText()).toBe('奥B');
});

test("who logs in on the way from home to the licence's data is led back home, and later from the console to the chat", async () => {
  // Opened without a user, so the tap on the licence leads to the login first.
  const page = await app.open({ place: 'HomePlace:SetupHomeView' });
  await leave(page, () => tap(page, /驾驶证已计$/));
  await logIn(page);
  await title(page).toBe('驾驶证信息');
  await leave(page, () => tap(page, '返回'));
  await place(page).toBe('SetupHomeView');
  // The same 返回 has to lead to the licence's service now. The way home that belonged to the login
  // must not be remembered for this second visit.
  await openPlace(page, 'TraffPlace:SetupJszServingMainView');
  await go(page, '驾驶证信息');
  await go(page, '返回');
  await place(page).toBe('SetupJszServiceView');
});
