import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { ClnjRemoteService } from '../../src/shared/ClnjRemoteService';
import { VehicleInspectionSiteInfo } from '../../src/shared/model/VehicleInspectionSiteInfo';
import { TraffRemoteService } from '../../src/shared/TraffRemoteService';
import { UserRemoteService } from '../../src/shared/UserRemoteService';
import { dayLength } from '../../src/shared/util/chinaTime';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { useApp } from '../support/app';
import { box, eventually, leave, openPlace, pass, place, pressBack, pull, tap, title, told } from '../support/steps';

const app = useApp();
/** Drives 奥A12345. */
const user = '13800000000';
const about = 'SettingPlace:SetupAboutView';

const texts = (page: Page, selector: string) => eventually(page, () => page.locator(selector).allInnerTexts());
const follow = (page: Page, name: string | RegExp) => leave(page, () => tap(page, name));
const choose = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).first().click();
const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();
const rows = '.QuestionWidget > button';

async function openService(page: Page, name: string) {
  const row = page.locator('.selectWidgetList_name').getByText(name, { exact: true });
  await eventually(page, () => row.count()).toBe(1);
  await leave(page, () => row.click());
}

test("today's restriction for a barred and an allowed digit; road works are found as they were left", async () => {
  const page = await app.open({ user });
  await eventually(page, () => page.evaluate(() => window.app.MySession.limitRemindStored)).toBe(true);
  await openService(page, '限行管制');
  await texts(page, '.chatBox .content').toEqual([expect.stringContaining('您的车辆尾号是5,')]);
  await app.forgetCalls();
  await follow(page, '路桥限行');
  await texts(page, '[aria-checked="true"]').toEqual(['5']);
  // The sample city bars odd digits on odd days.
  const isOdd = Number(DateUtil.formatDate(new Date()).slice(-2)) % 2;
  await choose(page, isOdd ? '3' : '0');
  await texts(page, '.limit2_passage li b').toEqual(['滨江大桥', '新华大桥', '建设大桥', '和平大桥', '南湖隧道']);
  await choose(page, isOdd ? '0' : '3');
  await texts(page, '.limit2_passage section').toEqual([
    expect.stringContaining('解放路、滨江大桥'),
    '禁止通行\n无',
    '绕行建议\n无',
  ]);
  expect(await app.calls('getVehicleLimitLine2')).toEqual([]);

  // Another day that can't be had doesn't stand above today's answer.
  await app.answer({ method: 'UserRemoteService.getVehicleLimitLine2', status: 500 });
  await tap(page, /^日期/);
  await page.keyboard.press('ArrowUp');
  await tap(page, '完成');
  await told(page).toEqual(['你的网络好像有点问题,请重试!']);
  await tap(page, '确定');
  await texts(page, '.PickerBox').toEqual([DateUtil.formatDate(new Date())]);

  await follow(page, '返回');
  await app.forgetCalls();
  await follow(page, '施工管制');
  await tap(page, /^区域/);
  await page.keyboard.press('ArrowDown');
  await tap(page, '完成');
  await follow(page, /滨河路防汛墙加固/);
  await texts(page, '.limitDetail_card dt').toEqual(['路段', '占道', '管制', '绕行建议']);
  await follow(page, '返回');
  await texts(page, '.RoadWorkList_row b').toEqual(['滨河路防汛墙加固']);
  expect(await app.calls('getVehicleLimitLine2')).toHaveLength(1);
  await follow(page, '返回');
  await follow(page, '施工管制');
  await eventually(page, () => app.calls('getVehicleLimitLine2')).toHaveLength(2);

  // Whoever leaves a screen open over night finds the new day's rule on it.
  const untilTomorrow = async (bridge: string) => {
    const tomorrow = new Date((await page.evaluate(() => Date.now())) + dayLength);
    const tables = ['{}', JSON.stringify({ [bridge]: '5$7:00' }), '{}', '{}'];
    await app.reply(UserRemoteService, 'getCurrentDate', DateUtil.formatDate(tomorrow));
    await app.reply(UserRemoteService, 'getVehicleLimitLine2', tables);
    await page.clock.setSystemTime(tomorrow);
    await pass(page, 60_000);
    return tomorrow;
  };
  await openPlace(page, 'XxgzPlace:SetupXxgzServiceView');
  await texts(page, '.chatBox .content').toHaveLength(1);
  await untilTomorrow('滨江大桥');
  await texts(page, '.chatBox .content').toEqual(['您的车辆尾号是5,今日限行：滨江大桥。']);
  await openPlace(page, 'XxgzPlace:SetupLimitView');
  await openTab(page, '桥梁限行');
  const tomorrow = await untilTomorrow('和平大桥');
  await texts(page, '.limit_crossings h2').toEqual([`今天是${DateUtil.format('dd', tomorrow)}号,单号限行`]);
  // Home hasn't been there to ask for it.
  await openPlace(page, 'XxgzPlace:SetupXxgzServiceView');
  await texts(page, '.chatBox .content').toEqual(['您的车辆尾号是5,今日限行：和平大桥。']);
});

test("a day's restrictions that failed to load can be asked for again", async () => {
  const page = await app.open({ user, place: about });
  await app.answer({ method: 'UserRemoteService.getVehicleLimitLine2', code: 'X-1', message: '暂无数据' });
  await openPlace(page, 'XxgzPlace:SetupLimit2View');
  await told(page).toEqual(['暂无数据']);
  await tap(page, '确定');
  await tap(page, '重试');
  await texts(page, '.limit2_passage h2').toEqual(['允许通行', '禁止通行', '绕行建议']);
});

const buttons = '.ButtomBarWidget_menuButton';

test('a service has its buttons when it is switched on', async () => {
  const page = await app.open({ user });
  await openService(page, '车辆年检');
  await texts(page, buttons).toEqual(['年检地点', '注意事项']);
  await follow(page, '返回');
  await openService(page, '驾驶证换证');
  await texts(page, buttons).toEqual(['办理地点', '办理流程']);
});

test('a service has no buttons under its closed code', async () => {
  const page = await app.open({ user, place: 'JszhzPlace:SetupJszhzServiceView' });
  // The same build with the service switched off.
  let isSwitchedOff = false;
  await page.route(/\.m?js$/, async (route) => {
    if (isSwitchedOff) return route.fallback();
    const response = await route.fetch();
    const body = (await response.text()).replace(/(closedServices"?: ?["`])/, '$1jszhz');
    isSwitchedOff ||= /closedServices"?: ?["`]jszhz/.test(body);
    await route.fulfill({ response, body });
  });
  await page.reload();
  await box(page, '咨询内容').waitFor();
  await texts(page, buttons).toEqual([]);

  // Its desk can be written to all the same, and a pull brings the reply.
  await box(page, '咨询内容').fill('罚款怎么交？');
  await tap(page, '发送');
  await texts(page, '.chatBox .content').toContain('罚款怎么交？');
  const list = page.locator('.ScrollPanel');
  await list.evaluate((panel) => panel.scrollTo(0, 1e6));
  await pull(list, -200);
  await texts(page, '.chatBox .content').toContainEqual(expect.stringContaining('200元以下的罚款'));
});

test("inspection sites: the table's, then the server's for a day; a chosen city goes to whoever asked", async () => {
  const page = await app.open({ user, place: about });
  const site = (name: string, area: string) =>
    new VehicleInspectionSiteInfo({ name, area, address: '<u>路</u>', lngLat: '114.3,30.6' });
  await app.reply(ClnjRemoteService, 'getInspectionSites', [site('甲站', 'Vessa'), site('乙站', 'Tolvern市')]);
  const late = await app.hold(page, 'getInspectionSites');
  await openPlace(page, 'ClnjPlace:SetupVehicleInspectionSiteView');
  await texts(page, rows).toHaveLength(25);
  await late.release();
  await texts(page, rows).toEqual(['甲站']);
  await tap(page, '甲站');
  await texts(page, '.answer p').toContain('详细地址：<u>路</u>');
  expect(await page.locator('.answer img').getAttribute('src')).toContain('&center=114.3,30.6&');

  const chooseSecondCity = async () => {
    await follow(page, /^城市/);
    await leave(page, () => choose(page, 'Tolvern'));
  };
  await openPlace(page, 'JszhzPlace:SetupManagementProcessView');
  await chooseSecondCity();
  await texts(page, '.noteMatter h2').toContain('相关费用');
  await openPlace(page, 'JszhzPlace:SetupManagementSiteView');
  await texts(page, rows).toHaveLength(6);
  await openPlace(page, 'ClnjPlace:SetupVehicleInspectionSiteView');
  await texts(page, rows).toEqual(['甲站']);
  await chooseSecondCity();
  await texts(page, rows).toEqual(['乙站']);
  await openPlace(page, 'JszhzPlace:SetupManagementSiteView');
  await texts(page, rows).toHaveLength(19);
  expect(await app.calls('getInspectionSites')).toHaveLength(1);
});

test('knowledge by category and by search; of the frequent questions one is open at a time', async () => {
  const page = await app.open({ user });
  await app.answer({ method: 'KnowledgeRemoteService.queryProblem', status: 500 });
  await follow(page, '知道');
  await tap(page, '确定');
  await tap(page, '重试');
  await texts(page, rows).toContain('怎样更换手机号码？');
  await openTab(page, '常见问题');
  await tap(page, '违法记录多久可以查到？');
  await texts(page, '.answer').toEqual([expect.stringContaining('三个工作日')]);

  await follow(page, '搜索');
  await app.forgetCalls();
  const search = async (words: string) => {
    await box(page, '搜索内容').fill(words);
    await tap(page, '搜索');
  };
  await search(' ');
  await told(page).toEqual(['搜索内容不能为空']);
  await tap(page, '确定');
  await search(' 手势 ');
  await texts(page, rows).toEqual(['忘记手势密码怎么办？']);
  await search('没有这个');
  await texts(page, '.noDataWidget').toEqual(['对不起，无搜索结果']);
  expect((await app.calls('queryProblem')).map(([, words]) => words)).toEqual(['手势', '没有这个']);
  await follow(page, '返回');
  await follow(page, '意见反馈');
  await follow(page, '返回');
  await title(page).toBe('知道');
  await leave(page, () => pressBack(page));
  await place(page).toBe('SetupHomeView');

  await openPlace(page, 'HelpPlace:SetupQuestionView');
  await texts(page, rows).toHaveLength(30);
  for (const at of [4, 11]) await page.locator(rows).nth(at).click();
  await texts(page, '[aria-expanded="true"]').toEqual(['换车或卖车后怎样更改车辆？']);
});

test('the map shows the terminals in sight, skips broken ones, and asks once a day', async () => {
  const page = await app.open({ user, place: 'HomePlace:SetupSearchTermialMapView' });
  const terminals = '1~坏~坏@2~中山路1号~<i>甲</i>~114.3052,30.5927@3~远~远~116,39@4~坏~坏~x,y';
  await app.reply(TraffRemoteService, 'getAddrssInfoOfCity', terminals);
  const markers = page.locator('.leaflet-marker-icon');
  for (const _ of [1, 2]) {
    await follow(page, '查询终端机网点');
    await eventually(page, () => markers.count()).toBe(1);
    await markers.click();
    await texts(page, '.InfoWindow').toEqual(['网点：<i>甲</i>\n地址：中山路1号']);
    await pass(page, 1000);
    await texts(page, '.InfoWindow').toHaveLength(1);
    await follow(page, '返回');
  }
  expect(await app.calls('getAddrssInfoOfCity')).toEqual([['getAddrssInfoOfCity', 'Vessa市']]);
});

test("a tile opens the bureau's page under the page's title; the pickers hand their choice back", async () => {
  const page = await app.open({ user, place: 'CjgPlace:SetupCjpServiceView' });
  await tap(page, '6年内免检领合格标志');
  await texts(page, '[data-phone="browser"]').toEqual([
    '6年免检领合格标志 · http://127.0.0.1:8087/service/wx/veh/V009',
  ]);

  const view = 'CarBrandConcartSelectView';
  const param = (name: string) => ({ key: `${view}_${name}`, view });
  await page.evaluate(
    ([type, code]) => {
      window.app.clientFactory.putParam(type, 2);
      window.app.clientFactory.putParam(code, 'H02');
    },
    [param('type'), param('carp_code')],
  );
  await openPlace(page, `ComponetPlace:${view}`);
  await title(page).toBe('车辆型号');
  await texts(page, '[role="radio"]').toEqual(['虹野四驱版']);
  await leave(page, () => choose(page, '虹野四驱版'));
  const result = await page.evaluate((key) => ({ ...window.app.clientFactory.getParam<object>(key) }), param('result'));
  expect(result).toEqual({ code: 'H0201', name: '虹野四驱版', parentCode: '虹野', parentName: '虹野' });

  const cities = ['Vessa市', 'Tolvern市'];
  await page.evaluate(
    (names) => window.app.MySession.setCitys(names.map((name) => ({ code: name, name, value: '' }))),
    cities,
  );
  await openPlace(page, about);
  await app.forgetCalls();
  for (const city of cities) {
    await openPlace(page, 'ComponetPlace:CitySelectView');
    await leave(page, () => choose(page, city));
  }
  await eventually(page, () => app.calls('modifyUserCity')).toEqual([['modifyUserCity', 'Tolvern市']]);
  expect(await page.evaluate(() => window.app.MySession.getCurrentCity())).toBe('Tolvern市');
});
