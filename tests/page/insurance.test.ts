/*
 * Plays the insurance screens through in a browser: binding a manager, chatting, asking for
 * quotes, and paging through offers and history. Most tests enter through `open`, script the
 * answers of `InsuranceRemoteServer` and compare the bubbles on screen with the calls that were
 * sent. The chat polls the server, so `pass` and `comeToRest` with 5000 let a poll happen, while
 * `hold` freezes one request so that others can overtake it. Several tests reload the page or go
 * offline to see what the phone has kept.
 */
import { readFileSync } from 'node:fs';
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { InsuranceRemoteServer } from '../../src/shared/InsuranceRemoteServer';
import { InsuranceStoreBean } from '../../src/shared/model/insurance/InsuranceStoreBean';
import { InsureChat } from '../../src/shared/model/insurance/InsureChat';
import { InsurePrice } from '../../src/shared/model/insurance/InsurePrice';
import { InsurePriceResp } from '../../src/shared/model/insurance/InsurePriceResp';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { useApp } from '../support/app';
import {
  box,
  comeToRest,
  eventually,
  fill,
  go,
  leave,
  openPlace,
  pass,
  place,
  pressBack,
  pull,
  tap,
  title,
  told,
} from '../support/steps';

const app = useApp();
const corner = 'InsurancePlace:SetupAutoInsuranceServeView';
const nearby = 'InsurancePlace:SetupManagerNearbyView';
const chat = 'InsurancePlace:SetupInsuranceChatView';
/** Has a manager, 方亦柔. */
const customer = '13800000000';
const mark = '未发送，点此重发';

/**
 * Starts on a settings screen, because the position has to be granted and set before an insurance
 * screen can ask for it. The caller gets the page with `start` already open.
 */
async function open(user: string, start: string) {
  const page = await app.open({ user, place: 'SettingPlace:SetupAboutView' });
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ longitude: 114.2935, latitude: 30.5893 });
  await openPlace(page, start);
  return page;
}

const back = (page: Page) => leave(page, () => pressBack(page));
/**
 * Without a side the selector matches the bubbles of both; `right` gives those of the user and
 * `left` those of the other party. A picture counts as an empty text.
 */
const said = (page: Page, side = '') => page.locator(`.chatBox${side && `[data-side=${side}]`}`).allInnerTexts();
/**
 * Hands back a matcher and not a number, so a caller has to add `.toBe(n)` and await the whole;
 * the count is then retried until it fits.
 */
const count = (page: Page, selector: string) => eventually(page, () => page.locator(selector).count());
const times = (page: Page) => page.locator('.chatTime').allInnerTexts();
/**
 * Fails one call only; the one after it is answered normally again. It must therefore be set anew
 * before each attempt that should fail.
 */
const failNext = (method: string) => app.answer({ method: `InsuranceRemoteServer.${method}`, status: 500 });

async function write(page: Page, text: string) {
  await box(page, '咨询内容').fill(text);
  await tap(page, '发送');
}

async function chatWith(page: Page, name: string) {
  const button = page.locator('.managerInfo', { hasText: name }).getByRole('button', { name: '发送消息' });
  await button.waitFor();
  await leave(page, () => button.click());
}

/**
 * A positive way pulls down at the top of the list, a negative one pulls up at its end; the
 * browser clamps 1e6 to the last scroll position. The panel has to have set its `touchAction` for
 * the new position before the gesture starts, or the pull could be taken for plain scrolling.
 */
async function pullOn(page: Page, way: number) {
  const list = page.locator('.ScrollPanel');
  await comeToRest(page, 0);
  await list.evaluate((panel, top) => panel.scrollTo(0, top), way > 0 ? 0 : 1e6);
  await eventually(page, () => list.evaluate(({ style }) => style.touchAction)).not.toBe('');
  await pull(list, way);
  await page.locator('.ScrollPanel[data-pulled=""]').waitFor();
}

test('a user binds a manager, chats, asks for a quote, reads it and unbinds', async () => {
  const page = await open('13800000002', corner);
  // Neither side of the talk may slip past the other.
  await page.clock.setSystemTime(Date.now() + 2 * 60_000);
  await go(page, '查看附近客户经理');
  await go(page, /纪云舟/);
  await comeToRest(page);
  await tap(page, '绑定');
  await told(page).toEqual(['绑定成功']);
  expect(await app.calls('bindInsure')).toMatchObject([
    ['bindInsure', { id: 10003, address: expect.stringContaining('Vessa市') }, 802, true],
  ]);

  await go(page, '发送消息');
  await title(page).toBe('客户经理\n纪云舟');
  await write(page, '好😀');
  await told(page).toEqual(['请不要输入表情']);
  // The tags must appear as typed and not as bold text. The trailing space goes to the server
  // unchanged, although the bubble's visible text doesn't show it.
  await write(page, '<b>你好</b> ');
  await eventually(page, () => said(page)).toEqual(['<b>你好</b>', expect.stringContaining('续保')]);
  expect(await app.calls('sendMessage')).toEqual([['sendMessage', 10003, 802, '<b>你好</b> ', null, null]]);

  await tap(page, '更多');
  await go(page, '车险询价');
  // Four characters after the prefix are one too few. With i0o12 the input is corrected letter by
  // letter, i to 1 and o to 0, which gives 10012; the prefix chosen below turns it into 奥B10012.
  await fill(page, { 车牌号码: 'i0o1', 姓名: '沈若溪' });
  await tap(page, '提交');
  await told(page).toContain('请输入正确的车牌号码');
  await tap(page, '确定');
  await fill(page, { 车牌号码: 'i0o12' });
  await page.getByRole('radio', { name: '女' }).click();
  await go(page, '奥A');
  const letter = page.getByRole('radio', { name: 'B', exact: true });
  await letter.waitFor();
  await letter.click();
  await back(page);
  await go(page, '提交');
  expect(await app.calls('sendInsurePriceRequest')).toEqual([
    ['sendInsurePriceRequest', '奥B10012', '沈若溪', 10003, 802, '2', '2', expect.stringContaining('Vessa市')],
  ]);
  expect((await said(page))[2]).toContain('车牌号:奥B10012');

  await go(page, /合计:￥3878 元/);
  await title(page).toBe('车险报价详情\n纪云舟');
  expect(await page.locator('main').innerText()).toMatch(/您的爱车奥B10012车险将于.*日到期\(37天\).*合计： {2}3878元/s);
  await back(page);
  // The same four patterns are checked again after leaving the chat and coming back, so messages
  // may neither be lost nor doubled by a second opening.
  const talk = ['<b>你好</b>', /续保/, /车牌号/, /合计/].map((text) => expect.stringMatching(text));
  expect(await said(page)).toEqual(talk);
  await openPlace(page, corner);
  await go(page, '客户经理');
  await comeToRest(page);
  expect(await said(page)).toEqual(talk);

  await go(page, '客户经理详情');
  await tap(page, '解绑');
  await told(page).toContain('确定要解绑当前客户经理"纪云舟"');
  await tap(page, '确定');
  await told(page).toEqual(['解绑成功']);
  await back(page);
  await page.getByText('您还未绑定客户经理').waitFor();
});

test('a text and a picture that could not be sent outlast a restart, and go out once by a tap', async () => {
  const page = await open(customer, chat);
  await count(page, '.chatBox').toBe(3);
  await page.context().setOffline(true);
  await write(page, '在吗');
  await told(page).toContain('网络连接不给力');
  // A text written offline stays in the input box and gets no bubble, so the same words can be
  // sent from there later.
  expect(await box(page, '咨询内容').inputValue()).toBe('在吗');
  await page.context().setOffline(false);
  await comeToRest(page, 0);
  if (await page.getByRole('alertdialog').count()) await tap(page, '确定');

  await failNext('sendMessage');
  // The same words at once would be a double tap.
  await pass(page, 400);
  await tap(page, '发送');
  await count(page, '.chatRows_mark').toBe(1);
  await failNext('sendMessage');
  await tap(page, '更多');
  await tap(page, '图片');
  // The wait for the file chooser is started before the tap and awaited after it. Awaiting it here
  // would block, since only the tap opens the chooser.
  const chooser = page.waitForEvent('filechooser');
  await tap(page, '从相册中选择');
  const buffer = readFileSync('public/images/logo1.png');
  await (await chooser).setFiles({ name: 'car.png', mimeType: 'image/png', buffer });
  await count(page, '.chatRows_mark').toBe(2);
  const firstTries = await app.calls('sendMessage');
  // A picture goes out without text, and the PNG chosen here is sent with the format jpg.
  expect(firstTries[1]).toMatchObject([
    'sendMessage',
    10001,
    801,
    null,
    { format: 'jpg' },
    expect.stringMatching(/^\/9j/),
  ]);

  await page.reload();
  await count(page, '.chatRows_mark').toBe(2);
  await comeToRest(page);
  const resend = () => page.getByRole('button', { name: mark }).first().click();
  await failNext('sendMessage');
  await resend();
  await told(page).toEqual(['发送失败,请重试']);
  await app.forgetCalls();
  // While the first resend is held, a second tap must not send anything more. After the release
  // one mark is left, the next tap clears it, and the calls equal the two first tries: same
  // content, same order, each once.
  const late = await app.hold(page, 'sendMessage');
  await resend();
  await resend();
  await late.release();
  await count(page, '.chatRows_mark').toBe(1);
  await resend();
  await count(page, '.chatRows_mark').toBe(0);
  await eventually(page, () => app.calls('sendMessage')).toEqual(firstTries);

  await page.reload();
  await count(page, '.chatBox').toBe(7);
  // The right side holds one earlier message and the two that were resent. The picture is the
  // empty string at the end.
  expect((await said(page, 'right')).slice(1)).toEqual(['在吗', '']);
  expect(await page.locator('.chatRows_mark').count()).toBe(0);
  await tap(page, '图片');
  await page.locator('.chatRows_full').waitFor();
  // Back closes the enlarged picture first and leaves the chat open underneath.
  await pressBack(page);
  await count(page, '.chatRows_full').toBe(0);
  await place(page).toBe('SetupInsuranceChatView');

  // A text that was cut off before its check hasn't passed it.
  await app.forgetCalls();
  // Holding the emoji check and reloading leaves a text that is stored but was never examined. A
  // tap on its mark has to run the check again, put the words back into the box and send nothing.
  const check = await app.hold(page, 'isContainEmoji');
  await write(page, '好😀');
  await check.reached();
  await page.reload();
  await tap(page, mark);
  await told(page).toEqual(['请不要输入表情']);
  await count(page, '.chatRows_mark').toBe(0);
  expect(await box(page, '咨询内容').inputValue()).toBe('好😀');
  expect(await app.calls('sendMessage')).toEqual([]);
});

test('a send that is cut off with the app is found as unsent, unless the server turns out to have it', async () => {
  const page = await open(customer, chat);
  await page.locator('.chatBox').nth(2).waitFor();
  // Writes a text, waits until its request has been caught and reloads before any answer can
  // arrive. While it is being sent the bubble shows its status and no mark; whether a mark appears
  // afterwards depends on what the server turns out to have.
  const cutOff = async (text: string) => {
    const late = await app.hold(page, 'sendMessage');
    await write(page, text);
    // Before the server has it: then a poll may find it there.
    await page.locator('.chatBox', { hasText: text }).last().getByRole('status', { name: '发送中' }).waitFor();
    expect(await page.locator('.chatRows_mark').count()).toBe(0);
    await late.reached();
    await page.reload();
    await page.getByText(text).first().waitFor();
    await comeToRest(page);
  };

  await failNext('sendMessage');
  await cutOff('没有到的话');
  await count(page, '.chatRows_mark').toBe(1);
  await tap(page, mark);
  await count(page, '.chatRows_mark').toBe(0);
  await count(page, '.chatBox_leaving').toBe(0);

  // No failure is set this time, so the server does get the text. After the reload a poll finds it
  // there, and the mark must go without a tap.
  await cutOff('已经到的话');
  await count(page, '.chatRows_mark').toBe(0);

  // The server's copy of the same words, said before, is no proof for these.
  await failNext('sendMessage');
  await write(page, '已经到的话');
  await count(page, '.chatRows_mark').toBe(1);
  const updateTime = DateUtil.formatDateTime(new Date());
  // `incoming` is declared further down, which works because test bodies run after the whole
  // module has been evaluated. The values given here address the message to the manager, so it
  // counts as the user's own, with the same words as the one that failed.
  const earlier = incoming(9, '', { toUid: 801, contents: '已经到的话', updateTime });
  await app.reply(InsuranceRemoteServer, 'getInsureChats', [earlier]);
  await page.reload();
  await comeToRest(page, 5000);
  await count(page, '.chatRows_mark').toBe(1);
  expect((await said(page, 'right')).slice(-3)).toEqual(['没有到的话', '已经到的话', '已经到的话']);

  // What one answer finds stands in the order in which it was said.
  const poll = await app.hold(page, 'getInsureChats');
  await pass(page, 5000);
  await poll.reached();
  // One mark is left over from before, so the first lost text brings the count to two and the
  // second to three; `nth` counts from zero, hence 1 and 2. Both requests lose their answer, and
  // only the held poll can tell that they have arrived.
  for (const text of ['没有回音', '也没有']) {
    const lost = await app.hold(page, 'sendMessage');
    await write(page, text);
    await lost.lose();
    await page
      .locator('.chatRows_mark')
      .nth(text === '也没有' ? 2 : 1)
      .waitFor();
  }
  await poll.release();
  await count(page, '.chatRows_mark').toBe(1);
  // The two texts that were found stand in the order of writing. The one still unsent, though
  // written earlier, now comes last.
  expect((await said(page, 'right')).slice(-3)).toEqual(['没有回音', '也没有', '已经到的话']);
});

test('who writes before the first answer finds the earlier talk, and each message leaves by itself', async () => {
  const page = await open(customer, 'SettingPlace:SetupAboutView');
  const earlier = await app.hold(page, 'getInsureChats');
  await openPlace(page, chat);
  await box(page, '咨询内容').waitFor();
  const slow = await app.hold(page, 'sendMessage');
  await write(page, '第一句');
  await slow.reached();
  await write(page, '第二句');
  // The second message goes out while the first is still unanswered, so sends don't wait for each
  // other.
  await eventually(page, () => app.calls('sendMessage')).toHaveLength(2);
  await earlier.release();
  await box(page, '咨询内容').fill('还没写完');
  await back(page);
  await slow.release();
  await openPlace(page, chat);
  await comeToRest(page, 5000);
  const own = await said(page, 'right');
  // The held first message is answered after the second and therefore stands behind it. The oldest
  // own message comes from the earlier talk, whose answer was held when both were written.
  expect([own[0], ...own.slice(-2)]).toEqual(['车险下个月到期，需要准备什么材料？', '第二句', '第一句']);
  expect(own.filter((text) => text.endsWith('句'))).toHaveLength(2);
  await page.reload();
  await eventually(page, () => box(page, '咨询内容').inputValue()).toBe('还没写完');
});

test('two managers one after the other: each chat has its own messages, a late one too, and only for its user', async () => {
  const page = await open('13800000001', nearby);
  await page.clock.setSystemTime(Date.now() + 3 * 3_600_000);
  await chatWith(page, '罗知微');
  await write(page, '给罗经理');
  await count(page, '.chatBox').toBe(2);
  const late = await app.hold(page, 'sendMessage');
  await write(page, '迟到的话');
  await late.reached();
  await back(page);

  await app.forgetCalls();
  await chatWith(page, '宋明河');
  await title(page).toBe('宋明河');
  // The answer for the first manager arrives while the chat with the second is open. It must not
  // appear there, but has to be found in the first chat later.
  await late.release();
  await comeToRest(page, 5000);
  expect(await said(page)).toEqual([]);
  expect((await app.calls('getInsureChats')).at(-1)).toEqual(['getInsureChats', 10002, 804, null]);
  await back(page);
  await chatWith(page, '罗知微');
  await count(page, '.chatBox').toBe(4);
  expect(await said(page, 'right')).toEqual(['给罗经理', '迟到的话']);

  await back(page);
  // Another user logs in on the same phone and opens the same manager. The chat must be empty, so
  // stored messages belong to a user as well as to a manager.
  await page.evaluate(() => window.app.login('13800000002'));
  await openPlace(page, corner);
  await openPlace(page, nearby);
  await chatWith(page, '罗知微');
  await page.getByText('还没有消息').waitFor();
});

const incoming = (id: number, clock: string, values = {}) =>
  new InsureChat({
    id: `${id}`,
    toUid: 10001,
    chattype: '0',
    contents: `第${id}条`,
    updateTime: `2020-01-01 ${clock}`,
    ...values,
  });

test('a slow poll is not overtaken, what comes twice stands once, and polling ends with the screen', async () => {
  // The third message is marked as not valid and gets no bubble, which leaves two.
  const first = [incoming(1, '09:00:00'), incoming(2, '09:00:59'), incoming(3, '09:01:00', { isValid: '0' })];
  await app.reply(InsuranceRemoteServer, 'getInsureChats', first);
  const page = await open(customer, chat);
  await count(page, '.chatBox').toBe(2);

  const twice = [incoming(2, '09:00:59'), incoming(4, '09:01:01')];
  // The order matters: one poll is caught and held, and the reply set after it contains message 2
  // once more together with the new message 4. For the next 15 seconds no further poll may start.
  const late = await app.hold(page, 'getInsureChats');
  await app.reply(InsuranceRemoteServer, 'getInsureChats', twice);
  await pass(page, 5000);
  await late.reached();
  await app.forgetCalls();
  await pass(page, 15_000);
  expect(await app.calls('getInsureChats')).toEqual([]);

  // A new screen asks while the old one's answer is still on its way.
  await openPlace(page, corner);
  await app.reply(InsuranceRemoteServer, 'getInsureChats', twice);
  await go(page, '客户经理');
  await count(page, '.chatBox').toBe(3);
  await late.release();
  expect((await said(page)).slice(0, 3)).toEqual(['第1条', '第2条', '第4条']);
  expect((await said(page)).filter((text) => text.startsWith('第'))).toHaveLength(3);
  // Message 2 comes 59 seconds after the first and gets no time of its own. Message 4 is only two
  // seconds behind message 2 but 61 after the time last shown, so a new one appears.
  expect((await times(page)).slice(0, 2)).toEqual(['2020-01-01 09:00:00', '2020-01-01 09:01:01']);

  await back(page);
  await app.forgetCalls();
  await pass(page, 20_000);
  expect(await app.calls('getInsureChats')).toEqual([]);
});

test('the corner pages back by ten, is found as it was left, and takes feedback and its reply', async () => {
  const quote = (id: number) => {
    // The id serves as the seconds, so the quotes lie one second apart. They start at 01:00 UTC,
    // and the 09:00 expected below is that hour in a page running eight hours ahead of UTC.
    const createTime = new Date(Date.UTC(2020, 0, 1, 1, 0, id));
    const insurePrice = new InsurePrice({ totalMoney: id, insureName: '方亦柔', carNo: '奥A12345', createTime });
    return new InsuranceStoreBean({ id: `${id}`, type: 'AutoInsurance', createTime, insurePrice });
  };
  const twelve = Array.from({ length: 12 }, (_, at) => quote(at + 1));
  const answer = (items: unknown[]) => app.reply(InsuranceRemoteServer, 'getStoreServiceList', items);
  const page = await open(customer, 'InsurancePlace:SetupQuotedHistoryView');
  await page.evaluate(() => {
    // Offers kept from the first visit would mix with the twelve prepared ones, so their records
    // are removed before the corner opens.
    for (const key of Object.keys(localStorage)) if (key.includes('InsuranceStore')) localStorage.removeItem(key);
  });
  await answer(twelve);
  await openPlace(page, corner);
  await count(page, '.messageCard').toBe(12);
  expect(await times(page)).toEqual(['01-01 09:00']);

  // Not by way of home, which would add the sample city's own quotes.
  await openPlace(page, 'SettingPlace:SetupAboutView');
  await answer([quote(12)]);
  await openPlace(page, corner);
  await comeToRest(page);
  const totals = () => page.locator('.autoInsurance_total').allInnerTexts();
  // The server repeats quote 12, which the phone already has, so it must not stand twice. Of the
  // twelve kept, the last ten are shown, 3 to 12, and the pull brings 1 and 2.
  expect(await totals()).toEqual(['3', '4', '5', '6', '7', '8', '9', '10', '11', '12']);
  await pullOn(page, 300);
  expect([(await totals()).length, (await times(page)).length]).toEqual([12, 3]);

  await app.forgetCalls();
  await go(page, /合计 ?2 ?元/);
  await back(page);
  expect(await totals()).toHaveLength(12);
  // Coming back from a quote keeps all twelve cards and asks nothing, so the list is neither cut
  // to ten again nor fetched anew.
  expect(await app.calls('getStoreServiceList')).toEqual([]);

  await tap(page, '输入文字');
  const late = await app.hold(page, 'adviseService');
  await write(page, '怎么续保');
  await page.getByRole('status', { name: '发送中', exact: true }).waitFor();
  await late.release();
  await count(page, '.chatBox_hint').toBe(1);
  expect(await said(page)).toEqual(['怎么续保']);
  // The list itself has nothing new now. The pull at the lower end is still expected to bring the
  // reply to the feedback, as one bubble on the left.
  await answer([]);
  await comeToRest(page);
  await pullOn(page, -300);
  await count(page, '.chatBox[data-side=left]').toBe(1);
});

test('the history shows the valid ones of the last ten, more at a pull, and keeps them for a lost network', async () => {
  // Valid are the entries at 0 to 3, 10 and 11. The first ten therefore give four rows and not
  // ten, as the limit applies before the filter; the pull adds the other two and makes six. The
  // alternating ids 801 and 802 are expected to appear as two different names.
  const quotes = Array.from({ length: 12 }, (_, at) => {
    return new InsurePriceResp({
      totalMoney: `${at + 1}`,
      insureUid: 801 + (at % 2),
      isValid: at < 4 || at > 9 ? '1' : '0',
    });
  });
  await app.reply(InsuranceRemoteServer, 'getInsurePriceInfo', quotes);
  const page = await open(customer, corner);
  await go(page, '历史报价');
  await count(page, '.quotedPrice').toBe(4);
  expect(await page.locator('.quotedPrice_name').allInnerTexts()).toEqual(['方亦柔', '纪云舟', '方亦柔', '纪云舟']);
  await pullOn(page, 300);
  await count(page, '.quotedPrice').toBe(6);
  await back(page);
  await comeToRest(page);
  await page.context().setOffline(true);
  await go(page, '历史报价');
  await count(page, '.quotedPrice').toBe(4);
});

test('a manager is found by a mobile number, and a promotion that failed loads at a tap', async () => {
  const page = await open(customer, nearby);
  await count(page, '.managerInfo').toBe(3);
  await go(page, '通过手机号码查找客户经理');
  const search = async (number: string) => {
    await fill(page, { 手机号码: number });
    await tap(page, '搜索');
  };
  await search('12800000101');
  await told(page).toEqual(['手机号码格式错误']);
  await tap(page, '确定');
  await search('13900000000');
  await page.getByText('对不起，无搜索结果').waitFor();
  const late = await app.hold(page, 'getInsureUserByInsureidOrPhoneNo');
  await search('13800000102');
  await late.reached();
  // Back gives up the search that is still held, and a new one is started. When the old answer
  // comes in after all, it must not replace the manager found since.
  await pressBack(page);
  await search('13800000101');
  await count(page, '.managerInfo').toBe(1);
  await late.release();
  await go(page, /方亦柔/);
  await comeToRest(page);

  await failNext('getActivityinfoDetail');
  await go(page, /续保送道路救援/);
  // The failed request must also take the waiting panel away, or it would cover the line that
  // offers to load again.
  await count(page, '.waitingPanel').toBe(0);
  await tap(page, /重新加载/);
  await page.getByText('凭保单号预约即可').waitFor();
  await app.forgetCalls();
  await back(page);
  await page.getByRole('button', { name: '解绑' }).waitFor();
  // Going back shows the manager's details from what is already loaded, without another query.
  expect(await app.calls('getInsureUserByInsureidOrPhoneNo')).toEqual([]);
});
