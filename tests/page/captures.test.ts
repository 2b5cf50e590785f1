/*
 * Follows captures, decisions, licences and vehicles through the browser, from the query to the
 * payment and back to the list. Small helpers at the top bundle the steps that recur: opening a
 * vehicle, handling a row, paying, and being refused. The tests put failures or delays in place
 * before the tap that meets them, then look at the screen and at the arguments of the recorded
 * calls. Those calls add up from the opening of the app until forgetCalls, so the place of that
 * call decides what a later count means.
 */
import { createHash } from 'node:crypto';
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { MobileConstants_ } from '../../src/settings';
import { TraffRemoteService } from '../../src/shared/TraffRemoteService';
import { useApp } from '../support/app';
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
  title,
  told,
} from '../support/steps';

const app = useApp();
/**
 * Licence numbers of two holders. They belong with different bank cards: the card ending in 8244
 * is accepted for the first, the one ending in 8251 for the second, and mixing them up is itself a
 * test case below.
 */
const [lu, he] = ['807301198906142318', '807303199401183357'];

const rows = (page: Page) => page.locator('.traffRecordView');
const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();
/**
 * A recorded call is an array that starts with the method's name; this drops the name, so that the
 * result holds one array of arguments per call, oldest first.
 */
const argumentsOf = async (method: string) => (await app.calls(method)).map(([, ...args]) => args);

/**
 * Taps a button that must lead to a message, and closes the message again with '确定'. Without that
 * last tap the message would still be open at the next step. A message that needs no closing has
 * to be checked with told instead, as for the decision number below.
 */
async function refused(page: Page, button: string, text: string | RegExp) {
  await tap(page, button);
  await told(page).toContainEqual(typeof text === 'string' ? text : expect.stringMatching(text));
  await tap(page, '确定');
}

async function chooseDate(page: Page) {
  await tap(page, /^车辆注册日期/);
  await tap(page, '完成');
}

async function handle(page: Page, row: string) {
  await rows(page).filter({ hasText: row }).click();
  await go(page, '办理');
}

/** Pays on the phone, and leaves the result. */
async function pay(page: Page) {
  // The order matters: the payment is answered in the phone's own dialog, the app then reports the
  // success, and only after that does '返回' lead away from a finished result.
  await go(page, '下一步');
  await page.locator('[data-phone=pay] [data-answer=success]').click();
  await page.getByText('交易成功').waitFor();
  await go(page, '返回');
}

async function openVehicle(user: string, plate: RegExp) {
  const page = await app.open({ user });
  // A word about the first password.
  if (user === '13800000003') await tap(page, '确定');
  await openPlace(page, 'TraffPlace:SetupVehListView');
  await go(page, plate);
  // The rows come from a request, so the vehicle's page can be open and still empty. Waiting for
  // the first of them lets callers count or filter at once.
  await eventually(page, () => rows(page).count()).not.toBe(0);
  return page;
}

test('a guest finds a capture by its plate, looks at it and pays it; the list then asks again', async () => {
  const page = await app.open({ place: 'TraffPlace:SetupQuerySurveilView' });
  // The form complains about one thing at a time: first the plate, which is a character short
  // here, then the date, then the code. A field filled too early would hide the message that is
  // expected next.
  await fill(page, { '车牌号码-奥': 'a1234' });
  await refused(page, '交通违法查询', '请输入正确的车牌号码');
  await fill(page, { '车牌号码-奥': 'a12345', 验证码: '000' });
  await refused(page, '交通违法查询', '请选择车辆注册日期');
  // Closing the message about the date leaves the date picker open, so one tap on '完成' is enough
  // here, whereas chooseDate has to open the picker first.
  await tap(page, '完成');
  await refused(page, '交通违法查询', '请输入正确的验证码');
  // Four digits get past the check that '000' failed, yet the code is still refused. After the
  // detour to the legal notice just the code is typed again, so plate and date must have survived
  // it.
  await fill(page, { 验证码: '0000' });
  await refused(page, '交通违法查询', /验证码/);
  await go(page, '《法律声明》');
  await go(page, '返回');
  await fill(page, { 验证码: '1357' });
  await go(page, '交通违法查询');
  await title(page).toBe('奥A12345');
  // The last call is taken because the refused code may have made one, too. The plate was typed as
  // 'a12345' and must go out in capitals, with its province in front.
  expect((await argumentsOf('queryTraffsV2')).at(-1)).toMatchObject([
    { hphm: '奥A12345', hpzl: '02', validatecode: '1357', clsbdh: '', collect: false, enter: false },
  ]);
  expect(await rows(page).count()).toBe(7);
  await rows(page).last().click();
  await refused(page, '办理', '该笔违法记录无法在本系统办理，请到交管部门柜台窗口咨询。');

  await rows(page).filter({ hasText: '中山路与人民路' }).click();
  await go(page, '[现场照片]');
  await logIn(page);
  // Forgets the query that filled the list. The empty result expected further down then proves
  // that the visits to the photo and the map don't load the list again.
  await app.forgetCalls();
  await go(page, '[现场照片]');
  // Works out the expected signature independently of the app: the MD5 digest, in hexadecimal, of
  // the record's number followed directly by the salt.
  const digest = createHash('md5').update(`8073202041277346${MobileConstants_.photoSalt}`).digest('hex');
  const photo = page.getByRole('img', { name: '现场照片' });
  expect(await photo.getAttribute('src')).toBe(`${app.address}traff/surveilimage?xh=8073202041277346&qm=${digest}`);
  await photo.dblclick();
  await eventually(page, async () => (await photo.boundingBox())!.width).toBe(1280);
  await go(page, '返回');
  await go(page, '[地图]');
  await page.getByText('违法地点：江左区中山路与人民路交叉口').waitFor();
  await go(page, '返回');
  expect(await argumentsOf('queryTraffsV2')).toEqual([]);

  await go(page, '办理');
  await title(page).toBe('驾驶证状态查询');
  // This false is used up by the next tap on '下一步', which must end in a message instead of moving
  // on. The second attempt, with a card chosen, gets the ordinary answer.
  await app.reply(TraffRemoteService, 'doBankCheck', false);
  await refused(page, '下一步', '请确认驾驶证是否有效');
  await go(page, /^银行卡号/);
  await go(page, /Vessa商业银行/);
  await go(page, '下一步');
  await page.locator('.punishBook .stamped[src$="/807301.png"]').waitFor();
  // The s flag lets the dots run across line breaks, which innerText puts between the blocks of
  // the document.
  expect(await page.locator('.punishBook').innerText()).toMatch(
    /\*知远.*中山路与人民路交叉口 实施 \(1625\).*决定处以 200\.00 元/s,
  );
  await pay(page);
  await title(page).toBe('奥A12345');
  await eventually(page, () => rows(page).count()).toBe(6);
  expect(await rows(page).filter({ hasText: '中山路与人民路' }).count()).toBe(0);
  // The amount is sent in hundredths: the 200.00 of the document become 20000. toMatchObject
  // ignores further fields but not the length of an array, so this also shows that there was
  // exactly one payment.
  expect(await argumentsOf('doPay')).toMatchObject([
    [
      {
        cashAmount: 20000,
        extParams: { Xh: '8073202041277346', Cardno: '6299004100073158244', Cllx: 'K33', Jszh: lu },
      },
    ],
  ]);
});

test('a capture and then a decision are each paid with their own data, whatever an earlier visit has left', async () => {
  const page = await openVehicle('13800000003', /奥A90817/);
  const card = '6299004100073158251';
  // Plants a leftover under the key of the list of fines, as if another part of the app had been
  // there before. If the payment took its data from this, the checks on doPay below would fail.
  await page.evaluate(() =>
    window.app.clientFactory.putParam(
      { key: 'fineList', view: 'SetupQueryViolationsView' },
      { of: 'study', request: null },
    ),
  );
  await handle(page, '滨江大道和平大道口');
  expect(await box(page, '驾驶证号').inputValue()).toBe('80730********83357');
  // The real number ends in 0778, this masked one in 0779. Stars are therefore not a free pass:
  // the visible digits have to fit as well.
  await fill(page, { 档案编号: '8073****0779' });
  await refused(page, '下一步', '请输入正确的档案编号');
  await fill(page, { 档案编号: '807300310778' });
  await go(page, '下一步');
  await refused(page, '下一步', '请输入银行卡号');
  // The number differs from the right one in its last digit alone, so its length can't be what
  // gives it away. By the Luhn sum the right one comes to 60 and this one to 59, which is no
  // multiple of ten.
  await fill(page, { 银行卡号: '6299004100073158250' });
  await refused(page, '下一步', '请输入正确的银行卡号!');
  await fill(page, { 银行卡号: card });
  await go(page, '下一步');
  await pay(page);
  // The box showed the licence with stars, but the query must carry the full number.
  expect(await argumentsOf('queryJsz')).toMatchObject([[{ jszh: he, dabh: '807300310778' }]]);

  await eventually(page, () => rows(page).count()).toBe(1);
  await openTab(page, '已确认违法');
  await handle(page, '滨河路口');
  await title(page).toBe('输入银行卡信息');
  await pay(page);
  // Takes the two payments apart in the order they were made, each with its single argument. The
  // capture must carry the licence and the card that were typed; the decision, paid without asking
  // for a licence, must bring the offender's data from its own record.
  const [[capture], [decision]] = (await argumentsOf('doPay')) as { extParams: object }[][];
  const agency = '807301000000';
  const time = expect.stringMatching(/^\d{4}-\d\d-\d\d 09:12:00$/);
  expect(capture).toMatchObject({
    bizName: '车辆违法',
    productCode: 'TRAFF_ORVS_P_SURVEIL',
    extParams: { Xh: '8073202041350656', Wfxw: '1039', Jszh: he, Dabh: '807300310778', Cardno: card },
  });
  expect(decision).toMatchObject({
    bizName: '驾驶证',
    bizType: 'M',
    bizTypeNo: '0731',
    payType: '10',
    productCode: 'TRAFF_ORVS_P_VIOLATION',
    cashAmount: 5750,
  });
  // Compared with toEqual, so a field left over from the capture, such as Xh or Dabh, would fail
  // the test. Amount is the sum of the other two: 5000 + 750 = 5750.
  expect(decision.extParams).toEqual({
    ...{ Amount: 5750, Fkje: '5000', Znj: '750', Cardno: card, Hphm: '奥A90817', Hpzl: '02' },
    ...{ Jdsbh: '8073201041365318', Dsr: '何景澄', Zjhm: he, Cljg: agency, Fxjg: agency, Zqmj: '073118' },
    ...{
      Wfxw: '1223',
      Wfxwmc: '驾驶时拨打接听手持电话',
      Wfjfs: '3',
      Wfdz: '江右区和平大道滨河路口',
      Wfsj: time,
      Clsj: time,
    },
  });
});

test("somebody else's licence needs one of its holder's cards, and is then the one that is charged", async () => {
  const page = await app.open({ user: '13800000001', place: 'TraffPlace:SetupAddVehView' });
  // The box is ticked to begin with; this click clears it, so that the vehicle is looked up
  // without being added to the account.
  await page.getByRole('checkbox', { name: '收藏车辆' }).click();
  await fill(page, { '车牌号码-奥': 'A5D209', 验证码: '1357' });
  await chooseDate(page);
  await go(page, '交通违法查询');
  await handle(page, '长滩大道');
  await fill(page, { 驾驶证号: he, 档案编号: '807300310778' });
  // Holds back the answer about the licence until the user has gone back. Awaiting reached()
  // before pressing back makes sure that the request is really under way; otherwise there would be
  // no late answer to ignore.
  const late = await app.hold(page, 'queryJsz');
  await tap(page, '下一步');
  await late.reached();
  await pressBack(page);
  await late.release();
  // Gives the account a recognisable licence after the abandoned look-up. If paying with somebody
  // else's licence wrote to the session, 'own' would be replaced and the check at the end would
  // notice.
  await page.evaluate(() => Object.assign(window.app.MySession.loginUser!, { licenceNo: 'own', archiveNo: 'own' }));
  await fill(page, { 驾驶证号: '807301197805201046', 档案编号: '807300057261' });
  await go(page, '下一步');
  await title(page).toBe('服务提示');
  await leave(page, () => pressBack(page));
  await title(page).toBe('输入驾驶证');
  await fill(page, { 驾驶证号: lu, 档案编号: '807300186402' });
  await go(page, '下一步');
  // This card belongs with the other licence, so it leads to the notice. After going back, the
  // card that goes with the licence typed last is accepted, and the payment names that licence.
  await fill(page, { 银行卡号: '6299004100073158251' });
  await go(page, '下一步');
  await title(page).toBe('服务提示');
  await leave(page, () => pressBack(page));
  await fill(page, { 银行卡号: '6299004100073158244' });
  await go(page, '下一步');
  await pay(page);
  expect(await argumentsOf('doPay')).toMatchObject([[{ extParams: { Jszh: lu, Dabh: '807300186402' } }]]);
  // Paying for somebody doesn't make the account theirs.
  expect(await page.evaluate(() => window.app.MySession.loginUser!.licenceNo)).toBe('own');
  expect(await argumentsOf('userAuthenticate')).toEqual([]);
  // Nor does a look-up that was taken back.
  expect(await argumentsOf('modifyJSZAndDABM')).toEqual([]);
});

test("a capture without a fine is settled without a card; without its grounds it cites the province's rules", async () => {
  const page = await openVehicle('13800000000', /奥A12345/);
  await handle(page, '古渡公园');
  // Removes the legal grounds from the record that the screen has received. It has to happen
  // between '办理' and '下一步', because the document that quotes them is shown by that next step.
  await page.evaluate(() => {
    const [, record] = window.app.clientFactory.getParam<[boolean, object]>({
      key: 'com.kavru.mobile.client.traff.TraffPlace',
      view: 'SetupSurveilDetailView',
    })!;
    Object.assign(record, { fltw: null });
  });
  await go(page, '下一步');
  await page.getByText('及其实施 《Orvel省道路交通安全条例》 条例决定给予罚款 0.00 元，计 0分').waitFor();
  await go(page, '下一步');
  await page.getByText('解档成功').waitFor();
  expect(await argumentsOf('doBankCheck')).toEqual([]);
  await go(page, '返回');
  await rows(page).first().waitFor();
  expect(await rows(page).filter({ hasText: '古渡公园' }).count()).toBe(0);
  // The licence may have got points.
  await app.forgetCalls();
  // The single queryJsz counted after forgetCalls shows that the licence is asked for afresh once
  // a capture is settled, instead of being shown from what the phone kept.
  await openPlace(page, 'TraffPlace:SetupJszView');
  await page.getByText('姓名：*知远').waitFor();
  expect(await argumentsOf('queryJsz')).toHaveLength(1);
});

test('a payment that ends late leaves the form of the next capture its licence, but nobody its old points', async () => {
  const page = await openVehicle('13800000000', /奥A12345/);
  await handle(page, '云桥路段');
  await go(page, '下一步');
  await go(page, '下一步');
  // Leaves while the phone's payment dialog is still unanswered. The success given further down
  // then arrives when the form of a second capture is in use.
  await openPlace(page, 'TraffPlace:SetupVehListView');
  await go(page, /奥A12345/);
  await handle(page, '青年路与永安路');
  await go(page, /^银行卡号/);
  await page.locator('[data-phone=pay] [data-answer=success]').click();
  await page.getByText('交易成功').waitFor();
  await tap(page, '确定');
  await go(page, /Vessa商业银行/);
  // Gives the late payment time to do harm: if its result still moved the user on, the place would
  // have changed by now.
  await pass(page, 1000);
  await place(page).toBe('SetupQueryDriverlicenseView');
  // With the query failing, the screen could show a licence just from what was kept. Finding none
  // proves that the payment has thrown the old copy, with its old points, away.
  await app.answer({ method: 'TraffRemoteService.queryJsz', status: 500 });
  await openPlace(page, 'TraffPlace:SetupJszView');
  await page.getByText('未查询到驾驶证信息').waitFor();
});

test('a photo that fails or is missing, a place that the map lacks and a city without a map are each told', async () => {
  const page = await openVehicle('13800000000', /奥A12345/);
  await rows(page).first().click();
  await page.route(/geocoder/, (route) => route.abort());
  await page.route(/surveilimage/, (route) => route.abort());
  await go(page, '[现场照片]');
  await page.getByText('加载失败').waitFor();
  expect(await page.getByRole('img', { name: '暂无照片' }).count()).toBe(0);
  // Playwright asks the route registered last first, so this 404 takes over from the abort above.
  // A broken connection offers a retry, a 404 says that there is no photo. unroute then removes
  // both handlers, and the photo must load on the next visit.
  await page.route(/surveilimage/, (route) => route.fulfill({ status: 404, body: 'There is no such photo' }));
  await tap(page, '重试');
  await page.getByRole('img', { name: '暂无照片' }).waitFor();
  await page.unroute(/surveilimage/);
  await go(page, '返回');
  await go(page, '[现场照片]');
  await page.getByRole('img', { name: '现场照片' }).waitFor();
  await go(page, '返回');
  await app.reply(TraffRemoteService, 'getCityName', null);
  await go(page, '[地图]');
  await told(page).toEqual(['暂不支持该城市(8073)交通违法位置显示']);
  await go(page, '返回');
  // The null for the city's name was used up by the first visit. This time the city is known, but
  // the geocoder is still cut off, so a different message is due.
  await go(page, '[地图]');
  await eventually(page, () => page.getByText('地图上未能找到该地点').count()).toBe(1);
});

test('while a violation code is looked up, the one before is no answer; after a mistyped one it is back', async () => {
  const page = await app.open({ place: 'TraffPlace:SetupQueryWfdmView' });
  const search = async (code: string) => {
    await fill(page, { 违法代码: code });
    await tap(page, '查询');
  };
  await search('1625');
  await page.getByText('罚款金额').waitFor();
  const late = await app.hold(page, 'queryWfdm');
  await search('9999');
  await late.reached();
  // Waiting for this text first gives the count of zero its meaning: checked before the new search
  // had begun, the old result would still be there.
  await page.getByText('查询中...').waitFor();
  expect(await page.getByText('罚款金额').count()).toBe(0);
  await late.release();
  await told(page).toEqual(['请输入正确的违法代码']);
  await page.getByText('驾驶机动车违反道路交通信号灯通行').waitFor();
});

test('a decision is found by its number and paid', async () => {
  const page = await app.open({ user: '13800000000' });
  await go(page, /^\d* ?驾驶证 /);
  await go(page, '决定书缴款');
  // Just the last four digits of the licence are typed, yet the payment must carry the full
  // number, which ends in the same 2318. The decision number fails in two ways: 14 digits are
  // turned down by the form, 15 are looked up and not found, and 16 are right.
  await fill(page, { 决定书编号: '80732010413286', 驾驶证后4位: '2318' });
  await tap(page, '查询办理');
  await told(page).toContain('请输入正确的决定书编号');
  await fill(page, { 决定书编号: '807320104132866' });
  await refused(page, '查询办理', '查询不成功\n查无该决定书信息，是否录入有误？');
  await fill(page, { 决定书编号: '8073201041328663' });
  await go(page, '查询办理');
  await pay(page);
  await place(page).toBe('SetupQueryPunishBookView');
  expect(await argumentsOf('doPay')).toMatchObject([
    [{ cashAmount: 20000, extParams: { Jdsbh: '8073201041328663', Zjhm: lu, Cardno: '6299004100073158244' } }],
  ]);
  await go(page, '返回');
  await place(page).toBe('SetupJszServiceView');
});

test("a licence shows its violations, and another person's is asked for without the stars of its mask", async () => {
  const page = await app.open({ user: '13800000000', place: 'TraffPlace:SetupJszView' });
  await page.getByText('姓名：*知远').waitFor();
  await go(page, /查询其他驾驶证/);
  await fill(page, { 驾驶证号: he, 档案编号: '807300310778', 验证码: '1357' });
  await go(page, '进行查询');
  await page.getByText('姓名：*景澄').waitFor();
  await go(page, '返回');
  await app.forgetCalls();
  // The mask keeps five digits at either end, with eight stars between them: 5 + 8 + 5 = 18. Three
  // stars don't fit and are refused. With eight, the form must find the number it was given
  // before, along with the archive number, which isn't typed again.
  await fill(page, { 驾驶证号: '80730***83357', 验证码: '1357' });
  await refused(page, '进行查询', '请输入正确的驾驶证号');
  await fill(page, { 驾驶证号: '80730********83357' });
  await go(page, '进行查询');
  await go(page, '返回');
  await go(page, '返回');
  await page.getByText('姓名：*知远').waitFor();
  expect(await argumentsOf('queryJsz')).toMatchObject([[{ jszh: he, dabh: '807300310778', jszType: 'other' }]]);

  await go(page, '交通违法查询');
  await page.getByText('罚款50.00元，滞纳金13.50元').waitFor();
  await go(page, '返回');
  await app.answer({ method: 'TraffRemoteService.queryViolation', code: 'm-11', message: '登录已超时' });
  await tap(page, '交通违法查询');
  await told(page).toEqual(['登录已超时']);
  await go(page, '确定');
  await place(page).toBe('SetupLoginView');
});

test('a typed licence joins an account that has none; once deleted it is gone from the phone, too', async () => {
  const page = await app.open({ user: '13800000001', place: 'TraffPlace:SetupInputJszView' });
  await fill(page, { 驾驶证号: he, 档案编号: '807300310778', 验证码: '1357' });
  await go(page, '进行查询');
  await told(page).toContain('保存驾驶证和档案编号成功！');
  await app.answer({ method: 'UserRemoteService.delJSZ', code: 'L-W99', message: '暂时不能删除' });
  await tap(page, '删除驾驶证');
  // The button tapped here is the '确定' of the question whether to delete, and the helper then
  // closes the refusal with another '确定'. The licence must still be there, since '删除驾驶证' is tapped
  // once more.
  await refused(page, '确定', '暂时不能删除');
  await tap(page, '删除驾驶证');
  await go(page, '确定');
  // Home sends an account without a vehicle on.
  await place(page).toBe('SetupRegisterCarView');
  await openPlace(page, 'TraffPlace:SetupJszView');
  await page.getByText('未查询到驾驶证信息').waitFor();
  expect(await argumentsOf('modifyJSZAndDABM')).toHaveLength(1);
});

test('a vehicle is followed and deleted by a long press; the next user finds nothing of it in the form', async () => {
  const page = await app.open({ user: '13800000002', place: 'TraffPlace:SetupVehListView' });
  await go(page, '添加车辆');
  await fill(page, { '车牌号码-奥': 'A5D209', 验证码: '1357', 车辆识别代码后六位: '118405' });
  await chooseDate(page);
  await refused(page, '交通违法查询', '该车辆已收藏');
  // The refusal has cleared the box, as checked: false asserts, so it must be ticked again before
  // the next vehicle can be added.
  await page.getByRole('checkbox', { name: '收藏车辆', checked: false }).click();
  await fill(page, { '车牌号码-奥': 'A6K88B' });
  await go(page, '交通违法查询');
  await page.getByText('该车辆没有未处理的交通违法记录。').waitFor();
  await told(page).toContain('车辆收藏成功！');
  await go(page, '返回');
  await go(page, '返回');

  // Playwright's hover puts the mouse on the row, and the button stays down for 600 ms: a plain
  // click would open the vehicle instead of offering to delete it.
  await page.getByRole('button', { name: /奥A6K88B.*未处理共 0 笔/ }).hover();
  await page.mouse.down();
  await pass(page, 600);
  await page.mouse.up();
  await tap(page, '删除');
  await tap(page, '确定');
  await eventually(page, () => page.locator('.vehList_row').count()).toBe(2);

  await page.reload();
  await title(page).toBe('交通违法');
  await openPlace(page, 'TraffPlace:SetupAddVehView');
  // What was typed outlasts a reload for the same user. After the logout the plate is back to its
  // first letter, and the next user finds the identification number empty, so the kept values go
  // with the account.
  expect(await box(page, '车辆识别代码后六位').inputValue()).toBe('118405');
  await page.evaluate(() => window.app.MySession.logOut());
  await openPlace(page, 'TraffPlace:SetupQuerySurveilView');
  expect(await box(page, '车牌号码-奥').inputValue()).toBe('A');
  await go(page, '登录');
  await logIn(page);
  await title(page).toBe('交通违法');
  await openPlace(page, 'TraffPlace:SetupAddVehView');
  expect(await box(page, '车辆识别代码后六位').inputValue()).toBe('');
});

test('a user who opens the form for guests is sent on to the vehicles, and back leads home', async () => {
  const page = await app.open({ user: '13800000000' });
  await openPlace(page, 'TraffPlace:SetupQuerySurveilView');
  await title(page).toBe('交通违法');
  // Going back must skip the form for guests. If it had stayed in the history, it would send the
  // user on to the vehicles again, and there would be no way out.
  await go(page, '返回');
  await title(page).toBe('服务');
});

test('both kinds of inspection stations are listed, and one is shown on the map', async () => {
  const page = await app.open({ place: 'TraffPlace:SetupExaminedAddrView' });
  await page.getByText('安途机动车检测中心').waitFor();
  await openTab(page, '摩托车');
  // Read before the tap, because the row is gone once the map has opened.
  const name = await page.locator('.siteRow b').first().innerText();
  await leave(page, () => page.locator('.siteRow button').first().click());
  expect(await page.locator('.examinedAddrMap b').innerText()).toBe(name);
});
