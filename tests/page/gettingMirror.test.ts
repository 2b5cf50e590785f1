/*
 * Follows a rear-view mirror from purchase to unbinding, and checks the forms around it: owner's
 * data, registration by serial number, and licence photos. Tests fill the boxes by their position,
 * let the server answer, fail or wait, and then compare the recorded calls with complete argument
 * lists. Those lists show what a form must pass on unchanged, including data that it doesn't
 * display. Prepared answers are used up in order, so each is set just before the step that asks
 * for it.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { HljsRemoteService } from '../../src/shared/HljsRemoteService';
import { HljsRegisterData } from '../../src/shared/model/HljsRegisterData';
import { OrderDetail } from '../../src/shared/model/hljs/OrderDetail';
import { RuwMsg } from '../../src/shared/model/RuwMsg';
import { RuwRegisterRemoteService } from '../../src/shared/RuwRegisterRemoteService';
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
const user = '13800000000';

const shows = (page: Page) => eventually(page, () => page.locator('.screen main').last().innerText());
/**
 * Waits until the values of all input boxes, from the top, match what is expected.
 */
const texts = (page: Page) => eventually(page, () => page.locator('main input').evaluateAll(valuesOf));
/**
 * Runs in the browser, so it may use nothing from this module. It is defined below its user, which
 * works because texts is first called later.
 */
const valuesOf = (inputs: Element[]) => inputs.map((input) => (input as HTMLInputElement).value);

/** Fills the form's boxes from the top. */
async function type(page: Page, ...values: string[]) {
  // Boxes beyond the given values keep what they hold, and an empty string clears a box.
  for (const [at, value] of values.entries()) await page.locator('main input').nth(at).fill(value);
}

async function pickInsurer(page: Page, name: string) {
  // The insurers are a screen of their own, and choosing one leads back to the form.
  await go(page, /承保公司/);
  await leave(page, () => page.getByRole('radio', { name }).click());
}

test('a bought mirror is installed, registered, activated, rated and unbound', async () => {
  const page = await app.open({ user });
  await go(page, /互联驾驶/);
  await go(page, '提货凭证');
  await shows(page).toMatch(/^手机号码\s+13800000000\s+车牌号码\s+奥A5J771\s+用户姓名\s+陆知远$/);
  await go(page, '返回');
  await go(page, '订单');
  await go(page, /已购买.*奥A5J771/);

  await go(page, '查找附近的安装点');
  await eventually(page, () => page.locator('img[src$="dingwei01.png"]').count()).toBeGreaterThan(0);
  await page.locator('img[src$="dingwei01.png"]').first().click();
  expect(await page.locator('.HljsPlaceDetail').innerText()).toContain('周一至周五 8:30-18:00\n周六 9:00-16:00');
  // The first step back just closes the outlet's details; the second one leaves the map, which is
  // why only that one waits for a change of screen.
  await pressBack(page);
  await leave(page, () => pressBack(page));
  // A blank counts as no code, 1001 is not written like an outlet's number, and AZ9 is written
  // like one but belongs to none.
  for (const [code, mistake] of [
    [' ', '安装点编码不能为空'],
    ['1001', '请输入正确的网点编号'],
    ['AZ9', '网点编号错误，请重新输入。'],
  ]) {
    await box(page, '安装网点编码').fill(code);
    await tap(page, '保存');
    await told(page).toContain(mistake);
    await tap(page, '确定');
  }
  await box(page, '安装网点编码').fill('AZ1003');
  await tap(page, '保存');
  await told(page).toContain('您选择了南湖服务网点\n地址：江右区南湖大道');
  await go(page, '确定并返回');
  // One call in all: none of the refused codes was sent as a choice.
  expect(await app.calls('sumitAzdInfo')).toEqual([['sumitAzdInfo', 10001, 'MV60418', null, null, 'AZ1003']]);

  await go(page, /已安装.*奥A5J771/);
  // The form doesn't ask for the other driver's name and number, and must not lose them.
  const otherDriver = { otherDriverName: '秦月华', otherDriverPhone: '13800000010' };
  await app.reply(HljsRemoteService, 'getHljsRegisterData', new HljsRegisterData(otherDriver));
  await go(page, '立即登记');
  await tap(page, '其他驾驶人信息');
  // Fills four boxes from the top, the last two of which belong to the other driver. The small
  // letters are there to show what the form turns into capitals.
  await type(page, '陆先生', '07631x', 'otherlicence', 'otherfile');
  // The phone drops the page behind the form, and behind the list that it leads to.
  await page.reload();
  await go(page, /承保公司/);
  await page.reload();
  await leave(page, () => page.getByRole('radio', { name: '江左财险' }).click());
  // The first save fails, and the second has to send the same data without anything being typed
  // again.
  await app.answer({ method: 'HljsRemoteService.registerMvr', status: 500 });
  await tap(page, '保存');
  await tap(page, '确定');
  // Forgets the failed save, so that the list below holds just the successful one.
  await app.forgetCalls();
  await app.answer({ method: 'HljsRemoteService.getActiveCode', status: 500 });
  await go(page, '保存');
  // 07631x and the licence number arrive in capitals, the file number as it was typed. The other
  // driver's name and phone come from the loaded data, the insurer's code from the choice made
  // after two reloads.
  expect(await app.calls('registerMvr')).toEqual([
    // biome-ignore format: the arguments in the groups that they have on the form
    ['registerMvr', 'MV60418', '10001', '陆先生', '秦月华', '13800000010', 'BX03', '江左财险', 'OTHERLICENCE', 'otherfile',
      '807301198906142318', '807300186402', user, null, null, '07631X'],
  ]);
  await tap(page, '确定');
  // The registration is saved, and only the fetching of the code has failed. Trying again must
  // bring the seven digits without a second registration.
  await tap(page, '重试');
  await shows(page).toMatch(/以完成激活\s+\d{7}\s/);

  await app.answer({ method: 'HljsRemoteService.getAInstallPoint', status: 500 });
  await go(page, '评价');
  await tap(page, '确定');
  await tap(page, '重试');
  // Sent without a star, this must not reach the server. Of the two stars chosen next the later
  // one counts, so the only call carries 2.
  await tap(page, '提交');
  await page.getByRole('radio', { name: '5星' }).click();
  await page.getByRole('radio', { name: '2星' }).click();
  await fill(page, { 补充说明: '等了一小时' });
  await tap(page, '提交');
  await told(page).toContain('提交成功，感谢您的热情参与！');
  expect(await app.calls('UploadHljsComment')).toEqual([['UploadHljsComment', 'MV60418', 2, '等了一小时']]);
  await go(page, '返回');
  await leave(page, () => pressBack(page));
  // The failed question and its repetition: coming back from the rating asks for no third code.
  expect(await app.calls('getActiveCode')).toHaveLength(2);

  await go(page, /已激活.*奥A5J771/);
  await tap(page, '解除绑定');
  await tap(page, '继续');
  await told(page).toContain('解绑成功!');
  await go(page, '确定');
  // An unbound mirror falls back to the state in which it has its code but is not activated.
  await shows(page).toMatch(/已获得激活码\s+手机号码\s+\d+\s+车牌号码\s+奥A5J771/);
});

test('an outlet is found although a failure is told over the waiting for it', async () => {
  const page = await app.open({ user });
  const order = new OrderDetail({ userId: 10001, orderRef: 'MV1', orderText: '奥A5J771', carBrandCode: 'A01' });
  await app.reply(HljsRemoteService, 'listHljsOrder', [order]);
  await openPlace(page, 'HljsPlace:OrderListView');
  // Both calls are held so that their order is certain: the failure of the brands is told while
  // the search for the outlet is still waiting.
  const brands = await app.hold(page, 'loadCarBrandOrTypeList');
  await app.answer({ method: 'ComponentRemoteService.loadCarBrandOrTypeList', status: 500 });
  await go(page, /已购买/);
  const outlet = await app.hold(page, 'loadAzdInfo');
  await box(page, '安装网点编码').fill('AZ1003');
  await tap(page, '保存');
  await brands.release();
  // Closes the failure's message. The waiting underneath must go on, so that the outlet's answer
  // is still told once it is released.
  await tap(page, '确定');
  await outlet.release();
  await told(page).toContain('您选择了南湖服务网点\n地址：江右区南湖大道');
});

test('a refused code is told, a scan that is given up passes in silence, a browser that reads none says so', async () => {
  const page = await app.open({ user });
  await comeToRest(page);
  await tap(page, /激活后视镜/);
  // A scan that the user gives up is no failure, so no message may appear.
  await tap(page, 'Cancelled');
  await told(page).toEqual([]);
  await app.reply(HljsRemoteService, 'hsjActiveV2', '0001');
  await tap(page, /激活后视镜/);
  await tap(page, 'Found');
  await told(page).toEqual(['激活失败，请重新激活！']);
  await page.evaluate(() => {
    // Takes away both ways to scan, the phone's and the browser's, so the app can only point to
    // the phone's client.
    Object.assign(globalThis, { phoneShell: undefined });
    Reflect.deleteProperty(globalThis, 'BarcodeDetector');
  });
  await tap(page, /激活后视镜/);
  await told(page).toEqual(['请在手机客户端中扫描二维码']);
});

test("the owner's data can only be saved once it has loaded; a loaded insurer keeps its code", async () => {
  const page = await app.open({ user });
  const licence = { ownerLicenceNo: '807301198906142318', ownerArchiveNo: '807300186402', vin: '076312' };
  const insurer = { insurerCode: 'BX02', insurerName: '行安财险' };
  // Longer than the box lets anybody type.
  const otherDriverPhone = '080123456789';
  const onFile = { ownerName: '旧名', otherDriverName: '秦月华', otherDriverPhone, ...insurer, ...licence };
  await app.answer({ method: 'HljsRemoteService.getHljsRegisterData', status: 500 });
  await openPlace(page, 'UserPlace:SetupMvrhsjView');
  await page.getByText('加载失败').waitFor();
  // Without loaded data there must be no way to save, since empty boxes could replace what is on
  // file.
  expect(await page.getByRole('button', { name: '保存' }).count()).toBe(0);
  await app.reply(HljsRemoteService, 'getHljsRegisterData', new HljsRegisterData(onFile));
  await tap(page, '重试');
  await type(page, '新名', 'otherlicence', 'otherfile');
  await tap(page, '保存');
  await told(page).toEqual(['保存成功']);
  // The form sends back everything on file, also the phone number that is too long for its box.
  // Only the insurer's code and name differ between the two saves.
  const sent = (code: string, name: string) =>
    // biome-ignore format: the arguments in the groups that they have on the form
    ['registerMvr', null, '10001', '新名', '秦月华', otherDriverPhone, code, name, 'OTHERLICENCE', 'otherfile',
      licence.ownerLicenceNo, licence.ownerArchiveNo, user, null, null, null];
  // The insurer was not touched, so its code has to come from the loaded data.
  expect(await app.calls('registerMvr')).toEqual([sent('BX02', '行安财险')]);

  await pressBack(page);
  await pickInsurer(page, '海晟车险');
  await tap(page, '保存');
  await told(page).toEqual(['保存成功']);
  expect((await app.calls('registerMvr'))[1]).toEqual(sent('BX05', '海晟车险'));
});

test('a registration by serial number is checked and sent; the next serial number starts from nothing', async () => {
  const page = await app.open({ user, place: 'UserPlace:SetupRuwRecordView' });
  await told(page).toEqual(['已自动匹配到Movra']);
  await go(page, /866301040070018/);
  // Three of the seven boxes are filled from what is known; the other driver's four start empty.
  await texts(page).toEqual(['陆知远', '807301198906142318', '807300186402', '', '', '', '']);
  // Later rows build on what the earlier ones left in the boxes. In the second row the licence
  // number is empty too, but the phone number's mistake is told first; once that box is cleared,
  // the licence number is asked for.
  for (const [values, mistake] of [
    [[' '], '必须填写姓名才能保存'],
    [['陆', '', 'ownfile00012', '', '', '', '12345678901'], '手机号码不符合规则'],
    [['陆', '', 'ownfile00012', '', '', '', ''], '请输入驾驶证号码'],
    [['陆', 'ownlicence', 'ownfile00012', 'otherlicence', 'tooshort'], '请输入正确的档案编号'],
  ] as const) {
    await type(page, ...values);
    await tap(page, '保存');
    await told(page).toContain(mistake);
    await tap(page, '确定');
  }
  await type(page, '陆', 'ownlicence', 'ownfile00012', 'otherlicence', 'otherfile001', '秦', '13800000010');
  await pickInsurer(page, '众和财险');
  // Going back with changed data asks whether to save. Confirming it runs the same registration as
  // the save button.
  await pressBack(page);
  await told(page).toContain('是否保存已修改的资料？');
  await tap(page, '确定');
  await told(page).toContain('登记资料成功！');
  await go(page, '确定');
  await place(page).toBe('SetupRealNameUserView');
  // One call: nothing was sent for the refused inputs. Both licence numbers arrive in capitals,
  // the file numbers as typed.
  expect(await app.calls('registerRuw')).toEqual([
    // biome-ignore format: the arguments in the groups that they have on the form
    ['registerRuw', 90001, 10001, user, '866301040070018', 'OWNLICENCE', 'ownfile00012', '陆',
      '奥A12345', '076312', '02', '秦', '13800000010', 'OTHERLICENCE', 'otherfile001', 'BX04'],
  ]);

  // With no registration to find, the screen asks for a serial number instead of offering a known
  // one.
  await app.reply(RuwRegisterRemoteService, 'loadRuwMsg', null);
  await openPlace(page, 'UserPlace:SetupRuwRecordView');
  // Carries another plate than the user's own, which brings the message about differing plates.
  const foreign = new RuwMsg({ serialNo: '1', registrationId: 5, phoneNo: user, plateNo: '奥B00000' });
  await app.reply(RuwRegisterRemoteService, 'checkRuwMsgByImei', foreign);
  await box(page, '序列号').fill('866301040070026');
  await tap(page, '下一步');
  await told(page).toContainEqual(
    expect.stringMatching(/^Lunvik所登记的车牌号码与Movra所登记的车牌号码不一致，请修改/),
  );
  await tap(page, '确定');
  await app.answer({ method: 'RuwRegisterRemoteService.loadRuwMsgByImei', status: 500 });
  await go(page, '下一步');
  await tap(page, '确定');
  // As with the owner's data, a failed loading must leave nothing to save.
  expect(await page.getByRole('button', { name: '保存' }).count()).toBe(0);
  await tap(page, '重试');
  await type(page, '陆');
  await tap(page, '保存');
  await told(page).toContain('登记失败：手机、车牌已被其他Movra用户绑定');
  // The slice leaves out the method's name. Where the first registration sent 90001 this one sends
  // null: neither that number nor the 5 of the foreign record may be carried over.
  expect((await app.calls('registerRuw'))[1].slice(1, 5)).toEqual([null, 10001, user, '866301040070026']);
});

test('the licence photos outlast a look at them and a refusal, and travel as they are', async () => {
  const page = await app.open({ user, place: 'HljsPlace:SetupHljsTakePicView' });
  const take = async (licence: string, file: string) => {
    await tap(page, `${licence}正副页照片`);
    // The waiting starts before the tap and is awaited after it; started later, it could miss the
    // file chooser.
    const asked = page.waitForEvent('filechooser');
    await tap(page, '从手机相册中选择');
    await (await asked).setFiles(`sample/data/${file}.jpg`);
    // The picture is read after the chooser has closed, so the tile has to be filled before the
    // next step.
    await page.locator('.photoTile:not([data-empty])', { hasText: licence }).waitFor();
  };
  await take('驾驶证', 'head');
  await tap(page, '上传');
  await told(page).toEqual(['请拍摄行驶证正副页照片']);
  await tap(page, '确定');
  await take('行驶证', 'vehicle-licence');
  // Opens the photo large. Deleting it there empties the tile, so a different picture can be
  // taken.
  await go(page, '驾驶证正副页照片');
  await tap(page, '删除');
  await leave(page, () => page.locator('.actionSheet').getByText('删除').click());
  await take('驾驶证', 'driving-licence');
  // A data address has its content after the comma. These strings are what the upload must send,
  // unchanged.
  const [Img1, Img2] = await page
    .locator('.photoTile img')
    .evaluateAll((images) => images.map((image) => (image as HTMLImageElement).src.split(',')[1]));

  // Code 0001 has a text of its own; another code and an empty answer share the general one. The
  // photos must stay after each refusal, as nothing is taken again before the next try.
  for (const [body, text] of [
    ['{"code":"0001"}', '参数缺失'],
    ['{"code":"1000"}', '提交失败'],
    ['', '提交失败'],
  ]) {
    await app.answer({ method: 'upload.Hljs/uploadData', body });
    await tap(page, '上传');
    await told(page).toEqual([text]);
    await tap(page, '确定');
  }
  await tap(page, '上传');
  // There is no order whose code could be shown.
  await title(page).toBe('订单');
  // Three refused uploads come first, so the successful one is at index 3, and its fields follow
  // the method's name.
  expect((await app.calls('Hljs/uploadData'))[3][1]).toEqual({
    UserId: '10001',
    ImgType1: '00',
    Img1,
    ImgType2: '01',
    Img2,
  });
});
