/*
 * Exercises the chat about violations where timing matters: answers that are late, lost or
 * refused, reloads in the middle of a request, and a change of user. Most tests open the chat,
 * hold or prepare an answer, act while it is pending, release it and then read the rows and the
 * input line. What the phone keeps is either written to localStorage beforehand, through stored
 * and openChat, or left there by the app itself. A question has to end up in one place, as a row
 * or as text in the line, and must not be sent twice.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { AllNewsRemoteService } from '../../src/shared/AllNewsRemoteService';
import { AdviseComment } from '../../src/shared/model/AdviseComment';
import { AllServiceInfosByServiceType } from '../../src/shared/model/AllServiceInfosByServiceType';
import { Article } from '../../src/shared/model/Article';
import { Insureuser } from '../../src/shared/model/insurance/Insureuser';
import { NewsCardWidthArticle } from '../../src/shared/model/NewsCardWidthArticle';
import { UadviseComment } from '../../src/shared/model/UadviseComment';
import { UPushMessage } from '../../src/shared/model/UPushMessage';
import { UserRemoteService } from '../../src/shared/UserRemoteService';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { useApp } from '../support/app';
import { comeToRest, eventually, fill, leave, logIn, openPlace, pass, place, pull, tap, title } from '../support/steps';

const app = useApp();
const service = 'TraffPlace:SetupClwzServiceView';
const home = 'HomePlace:SetupHomeView';
const day = 24 * 60 * 60 * 1000;
/**
 * Formatting the present moment as a date and parsing it again cuts off the time of day, which
 * leaves the start of today.
 */
const midnight = DateUtil.parseDate(DateUtil.formatDate(new Date())).getTime();

/** 23 messages to the user, one each day at 9:05, the last one yesterday; and two that this chat doesn't show. */
function storedMessages() {
  // Builds one message that has been read. Its day follows from its number: 23 gives 24 - 23 = 1
  // day ago, and 1 gives 23 days ago. The values are spread last, so they can replace the number
  // after the day was worked out from it.
  const message = (pushId: number, values = {}) => ({
    groupId: 2,
    pushId,
    readStauts: 1,
    titleTemplate: '提醒',
    contentTemplate: `第${pushId}条`,
    pushTime: DateUtil.format('yyyy-MM-dd 09:05:00', new Date(midnight - (24 - pushId) * day)),
    ...values,
  });
  const readPushMsgs = Array.from({ length: 23 }, (_, at) => message(at + 1));
  // Both extras are dated like message 22, so they would stand among the newest rows if they
  // weren't left out. One differs by its pushTypeId, the other by its group.
  readPushMsgs.push(message(22, { pushId: 98, pushTypeId: 'CLWZ_YJHF' }), message(22, { pushId: 99, groupId: 4 }));
  return stored('LocalPushMsgInfoStore', { readPushMsgs });
}

function stored(name: string, record: object, type = 'clwz') {
  // The item's name contains this object as JSON text. The order of its properties therefore
  // matters as much as their values: another order would be another item, and the app would find
  // nothing.
  const key = { appSource: 'Lunvik', city: 'Vessa市', type, userId: '10003' };
  return { [`${name}.${JSON.stringify(key)}`]: JSON.stringify(record) };
}

/** Opens the chat about violations for a user of whom the phone keeps nothing but these items. */
async function openChat(items: Record<string, string>) {
  // Starts on a different screen, so that the storage can be replaced before the chat reads it.
  // The user must be the one whose id stands in the keys made by stored.
  const page = await app.open({ user: '13800000002', place: 'SettingPlace:SetupAboutView' });
  await page.evaluate((texts) => {
    localStorage.clear();
    Object.assign(localStorage, texts);
  }, items);
  await openPlace(page, service);
  return page;
}

/** The times and the rows of the chat as they are read. */
const rows = (page: Page) => page.locator('.chat_rows > *').allInnerTexts();
const list = (page: Page) => page.locator('.ScrollPanel');

/** Pulls the list at its top (down) or its end (up), and waits until it has loaded and lies still. */
async function pullOn(page: Page, way: number) {
  // The browser limits a scroll position to what there is, so 1e6 simply means the end. The list
  // has to be at the matching edge before the pull, since that is where pulling loads more.
  await list(page).evaluate((panel, top) => panel.scrollTo(0, top), way > 0 ? 0 : 1e6);
  await pull(list(page), way);
  await page.locator('.ScrollPanel[data-pulled=""]').waitFor();
}

async function send(page: Page, text: string) {
  await page.getByRole('textbox').fill(text);
  await tap(page, '发送');
}

test('a long chat opens with its newest rows and pages back, and is found as it was left', async () => {
  const page = await openChat(storedMessages());
  const texts = async () =>
    (await rows(page)).filter((text) => text.includes('第')).map((text) => text.split('\n').at(-1));
  // Lists the expected messages up to the 23rd: from(14) has 24 - 14 = 10 entries, 14 to 23.
  const from = (first: number) => Array.from({ length: 24 - first }, (_, at) => `第${first + at}条`);
  expect(await texts()).toEqual(from(14));
  expect((await rows(page)).at(-2)).toBe('昨天09:05');
  expect((await rows(page))[0]).toMatch(/^\d\d-\d\d 09:05$/);
  // Counts the pixels hidden below the visible part. The check allows up to two because scroll
  // positions can be fractions while the heights are rounded.
  const belowSight = (panel: Element) => panel.scrollHeight - panel.scrollTop - panel.clientHeight;
  expect(await list(page).evaluate(belowSight)).toBeLessThan(2);

  // A pull of 40 is too short to load anything. Those of 200 bring ten older messages and then the
  // three that are left: from 14 to 4, and from 4 to 1.
  await pullOn(page, 40);
  expect(await texts()).toEqual(from(14));
  await pullOn(page, 200);
  expect(await texts()).toEqual(from(4));
  await pullOn(page, 200);
  expect(await texts()).toEqual(from(1));
  await expect.poll(() => list(page).evaluate((panel) => panel.scrollTop)).toBe(0);

  // Picks a position that is neither top nor end, so finding 700 again can't be the result of a
  // fresh start. The older pages must have been kept as well.
  await list(page).evaluate((panel) => panel.scrollTo(0, 700));
  await leave(page, () => tap(page, '违法代码'));
  await openPlace(page, service);
  expect(await texts()).toEqual(from(1));
  expect(await list(page).evaluate((panel) => panel.scrollTop)).toBe(700);
});

test('a question that failed can be sent again; what the desk answers is text', async () => {
  const page = await openChat({});
  expect((await rows(page))[1]).toContain('尊敬的用户，您好!欢迎使用。');
  await tap(page, '输入文字');

  await send(page, '  ');
  await page.getByText('提交内容不能为空...').waitFor();
  await tap(page, '确定');

  // A question that fails must leave things as they were: the text stays in the line, ready for
  // another try, and there are still two rows, the time and the greeting.
  await app.answer({ method: 'UserRemoteService.adviseService', status: 500 });
  await send(page, '怎么缴款？');
  await page.getByText('网络不给力').waitFor();
  expect(await page.getByRole('textbox').inputValue()).toBe('怎么缴款？');
  expect(await rows(page)).toHaveLength(2);

  // The pair marks the edge of the opening hours: no notice at 08:31:00, one at 08:30:59. The open
  // case has to come first, because the notice stays in the chat and would spoil a later count of
  // zero.
  for (const [time, isClosed] of [
    ['2015-03-08 08:31:00', false],
    ['2015-03-08 08:30:59', true],
  ] as const) {
    await app.reply(UserRemoteService, 'getCurrentTime', time);
    // With the time held back, the question must already be standing in the chat. Its appearance
    // may not depend on the check of the hours.
    const hours = await app.hold(page, 'getCurrentTime');
    await send(page, `现在是${time}`);
    await page.getByText(`现在是${time}`).waitFor();
    await hours.release();
    await eventually(page, () => page.getByText('Lunvik在线服务时间为每日早上08:30--晚间21:00').count()).toBe(
      Number(isClosed),
    );
  }
  expect(await page.getByRole('textbox').inputValue()).toBe('');

  // Were this put into the page as markup, the broken image would run its handler and change the
  // document's title. The test wants the characters themselves on screen and the title as it was.
  const script = '请看<img src=x onerror="document.title=1"><script>document.title=2</script>';
  const reply = new AdviseComment({ adviseId: 1, commentId: 1, commentText: script, operatTime: new Date() });
  await app.reply(UserRemoteService, 'getComments1', [reply]);
  // A reply waits for no other question.
  await app.answer({ method: 'UserRemoteService.getUadviseComments', status: 500 });
  await pullOn(page, -200);
  await page.getByText(script).waitFor();
  await tap(page, '确定');
  expect(await page.title()).toBe('Lunvik');

  // What follows the first question within a minute has no time of its own.
  const times = (await rows(page)).filter((text) => /^(\d\d-\d\d )?\d\d:\d\d$/.test(text));
  expect(times).toHaveLength(2);
});

test("a service's article stays one when it opens again after the booking that it led to", async () => {
  // The article, unlike a reply, is shown as markup, but its handlers must be gone: a click on the
  // text would set the title to 1, the loaded image to 2. Its heading is plain text, so the tags
  // in it stay visible. The single image is the one in the content; the address ending in url=null
  // must not add a second.
  const markup = '<p onclick="document.title=1">正文</p><img src="images/logo.svg" onload="document.title=2">';
  const article = { cardid: 7, title: '<i>预订</i>', content: markup, pictureurl: '/news/picture?url=null' };
  const card = { id: 7, newsType: 2, spestring: 'mvryg', time: '2015-03-08 14:25:00' };
  const page = await openChat(stored('LocalNewsInfo', { articles: [article], newsCards: [card] }));
  const read = async () => {
    await title(page).toBe('服务新闻');
    expect(await page.locator('.newsDetail h2').innerText()).toBe('<i>预订</i>');
    await page.getByText('正文').click();
    expect(await page.locator('.newsDetail img').count()).toBe(1);
    expect(await page.title()).toBe('Lunvik');
  };
  await leave(page, () => tap(page, /查看全文$/));
  await read();
  await leave(page, () => tap(page, '立即预订'));
  // Reopens the article after the booking was entered, with nothing passed along, and reads it
  // again by the same checks.
  await openPlace(page, 'HomePlace:SetupNewsDetailView');
  await read();
});

async function enterFromHome(page: Page) {
  // The rows change places when the badges come.
  await page.locator('.selectWidgetList_barNumber').first().waitFor();
  await leave(page, () => tap(page, /车辆违章/));
}

test('a question whose answer comes after the chat was left is shown once, whenever the user is back', async () => {
  const page = await app.open({ user: '13800000000' });
  await enterFromHome(page);
  const subScreen = 'SettingPlace:SetupAboutView';
  // Three ways to miss the answer: away on the home screen, away on a screen opened over the chat,
  // and back in the chat before the answer comes. In the last case the row on screen and the late
  // answer could both show the question.
  for (const [text, away, isBackFirst] of [
    ['回首页之后', home, false],
    ['看别的之后', subScreen, false],
    ['又进来之后', home, true],
  ] as const) {
    const comeBack = () => (away === home ? enterFromHome(page) : openPlace(page, service));
    const late = await app.hold(page, 'adviseService');
    await tap(page, '输入文字');
    await send(page, text);
    await page.getByText('发送中....').waitFor();
    // Calls the handler that waits for the phone's back button. It closes the dialog about sending
    // but doesn't stop the request, which is why the small status mark must appear in its place.
    await page.evaluate(() => window.app.MyShellEventManager.takeBackHandler()?.onBackButtonPressed());
    await page.getByText('发送中....').waitFor({ state: 'detached' });
    await page.getByRole('status', { name: '发送中' }).waitFor();
    // A second tap on a line that is empty by now.
    await tap(page, '发送');
    await openPlace(page, away);
    if (isBackFirst) await comeBack();
    await late.release();
    if (!isBackFirst) await comeBack();
    // Compares the matching rows as a list, so a question that is missing fails just like one
    // shown twice. The three calls at the end confirm that the extra taps on '发送' sent nothing.
    await eventually(page, async () => (await rows(page)).filter((row) => row === text)).toEqual([text]);
  }
  expect(await app.calls('adviseService')).toHaveLength(3);
});

test('what a pull brings twice stands there once, however late the word that it was read, and stays', async () => {
  const page = await openChat({});
  const pushTime = DateUtil.formatDateTime(new Date());
  // The font tag must vanish from the row while the line break stays, as the expected text shows.
  const contentTemplate = '<font color="red">新的违法</font>\n请处理';
  const message = new UPushMessage({ pushId: 71, groupId: 2, contentTemplate, pushTime, readStauts: 0 });
  const articles = [new Article({ cardid: 7, content: '桥上限行' })];
  const card = new NewsCardWidthArticle({ id: 7, newsType: 0, time: pushTime, articles });
  // The report that the message was read is first held and then fails. In between, the same
  // message and the same news card come a second time and must be recognised as known.
  await app.answer({ method: 'UserRemoteService.updateMessageReadStatus', status: 500 });
  const late = await app.hold(page, 'updateMessageReadStatus');
  const told = async () => (await rows(page)).filter((text) => /新的违法|桥上/.test(text));
  for (const _ of [1, 2]) {
    await app.reply(UserRemoteService, 'getNewPushMessages', [message]);
    await app.reply(AllNewsRemoteService, 'getServiceNewsCards', [card]);
    await pullOn(page, -200);
    await eventually(page, told).toEqual(['桥上限行', '新的违法\n请处理']);
  }
  await late.release();
  // After the reload both rows have to come from what the phone kept, as the report to the service
  // has failed.
  await page.reload();
  await eventually(page, told).toHaveLength(2);
});

test('a question that a kill cut off is there again; one that failed behind the user is back in the line', async () => {
  const page = await app.open({ user: '13800000001', place: service });
  const line = page.getByRole('textbox');
  await tap(page, '输入文字');
  const cutOff = await app.hold(page, 'adviseService');
  await send(page, '到了的话');
  await cutOff.reached();
  // Reloading while the request is under way stands for the app being killed. The question must
  // return as a row and the line must be empty, otherwise the user would be invited to send it
  // again.
  await page.reload();
  await eventually(page, () => rows(page)).toContain('到了的话');

  await tap(page, '输入文字');
  expect(await line.inputValue()).toBe('');
  // The failure is queued first and the call then held, so the question stays pending until
  // release and fails at that moment, when the user is on another screen.
  await app.answer({ method: 'UserRemoteService.adviseService', status: 500 });
  const failing = await app.hold(page, 'adviseService');
  await send(page, '没到的话');
  await failing.reached();
  await openPlace(page, 'SettingPlace:SetupAboutView');
  await failing.release();
  await openPlace(page, service);
  await eventually(page, () => line.inputValue()).toBe('没到的话');
  expect(await rows(page)).not.toContain('没到的话');
  // Nor does it go with the next visit.
  await openPlace(page, 'SettingPlace:SetupAboutView');
  await openPlace(page, service);
  await eventually(page, () => line.inputValue()).toBe('没到的话');
});

test('what stands in the line outlasts screen and page, also a question that was on its way when the page went', async () => {
  const page = await app.open({ user: '13800000000', place: service });
  // Reads the boxes as a list: an empty array means that the line is closed, an array with an
  // empty text that it is open and blank. A check on inputValue would wait for a box instead of
  // telling the two apart.
  const lines = () =>
    page.getByRole('textbox').evaluateAll((boxes) => boxes.map((box) => (box as HTMLInputElement).value));
  const reload = async () => {
    await page.reload();
    await eventually(page, lines).toEqual(['还没写完']);
  };
  await tap(page, '输入文字');
  await page.getByRole('textbox').fill('还没写完');
  await reload();
  await openPlace(page, 'SettingPlace:SetupAboutView');
  await openPlace(page, service);
  expect(await lines()).toEqual(['还没写完']);
  await app.answer({ method: 'UserRemoteService.adviseService', status: 500 });
  const cutOff = await app.hold(page, 'adviseService');
  await tap(page, '发送');
  await cutOff.reached();
  await eventually(page, lines).toEqual(['']);
  await reload();
  // Reloads twice on purpose. The first brings the unsent text back into the line; the second
  // shows that it was stored again and not used up by being restored.
  await reload();
  expect(await rows(page)).not.toContain('还没写完');
});

test('a question of which only the answer was lost is not sent twice', async () => {
  const page = await app.open({ user: '13800000000', place: service });
  const line = page.getByRole('textbox');
  await tap(page, '输入文字');
  // A clock that was wrong has put an earlier question into the future.
  await page.clock.setSystemTime(Date.now() + 3 * 3_600_000);
  await send(page, '早先的问题');
  await page.getByText('早先的问题').waitFor();
  await page.getByRole('status', { name: '发送中' }).waitFor({ state: 'detached' });
  // Sets the clock back by the three hours, which leaves the earlier question dated later than
  // those that follow. Whether a question has arrived can then not be told by looking for
  // something newer than the latest row.
  await page.clock.setSystemTime(Date.now());
  // Once the answer is lost, the app looks through the questions that the service knows. In the
  // first run this works, and the row settles by itself. In the second the look-up fails as well,
  // so the text returns to the line, and the next tap must find out that it had arrived.
  for (const [text, isReachable] of [
    ['网络马上恢复', true],
    ['车库里没有信号', false],
  ] as const) {
    if (!isReachable) await app.answer({ method: 'UserRemoteService.getUadviseComments', status: 500 });
    const answer = await app.hold(page, 'adviseService');
    await send(page, text);
    await answer.lose();
    if (!isReachable) {
      await eventually(page, () => line.inputValue()).toBe(text);
      // A quick second tap doesn't count.
      await pass(page, 500);
      await tap(page, '发送');
    }
    await page.getByRole('status', { name: '发送中' }).waitFor({ state: 'detached' });
    await eventually(page, async () => (await rows(page)).filter((row) => row === text)).toEqual([text]);
    expect(await line.inputValue()).toBe('');
  }
  // One call for the earlier question and one for either run: the second tap on '发送' was settled
  // by the look-up alone.
  expect(await app.calls('adviseService')).toHaveLength(3);
});

test('a question that turns out to have arrived leaves the line of a closed chat, and takes along nothing written since', async () => {
  const page = await app.open({ user: '13800000000', place: service });
  const line = page.getByRole('textbox');
  await tap(page, '输入文字');
  await app.answer({ method: 'UserRemoteService.getUadviseComments', status: 500 });
  const answer = await app.hold(page, 'adviseService');
  await send(page, '已经到了');
  await answer.lose();
  await eventually(page, () => line.inputValue()).toBe('已经到了');
  await openPlace(page, home);
  await comeToRest(page);
  // On the way back in, the look-up succeeds: the question becomes a row, and the line is closed
  // because nothing is left to write.
  await openPlace(page, service);
  await eventually(page, () => rows(page)).toContain('已经到了');
  expect(await line.count()).toBe(0);

  await tap(page, '输入文字');
  await app.answer({ method: 'UserRemoteService.adviseService', status: 500 });
  await send(page, '没有到');
  await eventually(page, () => line.inputValue()).toBe('没有到');
  await app.forgetCalls();
  // Holds the look-up that precedes the second sending, to leave time for writing on. Of '没有到
  // 写了一半' just the part that was sent is taken out, so '写了一半' remains, and the question goes out
  // as it stood at the tap.
  const check = await app.hold(page, 'getUadviseComments');
  await pass(page, 400);
  await tap(page, '发送');
  await check.reached();
  await line.fill('没有到 写了一半');
  await check.release();
  await eventually(page, () => line.inputValue()).toBe('写了一半');
  await eventually(page, () => app.calls('adviseService')).toEqual([['adviseService', '没有到', 'clwz']]);
});

test('a reply comes at the next pull after a failure, and what a full phone cannot keep stays unread', async () => {
  const page = await openChat({});
  const about = { adviseId: 81, status: 2 };
  // A question that this phone didn't send, known from the service alone. Its reply fails to load
  // at the first pull and must be asked for again at the second, though the question itself is no
  // longer new.
  const asked = { ...about, adviseText: '别处问的', adviseTime: new Date(), serviceType: 'clwz', showStatus: 1 };
  await app.reply(UserRemoteService, 'getUadviseComments', [new UadviseComment({ ...asked, userId: 10003 })]);
  await app.answer({ method: 'UserRemoteService.getComments1', status: 500 });
  await pullOn(page, -200);
  await tap(page, '确定');
  await page.evaluate(() => {
    // Fills the storage to the brim: it starts with 4,194,304 characters and halves the length
    // whenever an item no longer fits, until not even one character does. Each round needs a new
    // name, since writing to an old one would replace its text and free space.
    for (let length = 1 << 22, at = 0; length; at++) {
      try {
        localStorage.setItem(`full${at}`, 'x'.repeat(length));
      } catch {
        length >>= 1;
      }
    }
  });
  const pushTime = DateUtil.formatDateTime(new Date());
  const message = new UPushMessage({ pushId: 71, groupId: 2, contentTemplate: '新的违法', pushTime, readStauts: 0 });
  await app.reply(UserRemoteService, 'getNewPushMessages', [message]);
  const reply = new AdviseComment({ ...about, commentId: 1, commentText: '回复了', operatTime: new Date() });
  await app.reply(UserRemoteService, 'getComments1', [reply]);
  await pullOn(page, -200);
  const told = async () => (await rows(page)).filter((text) => /别处|回复了|新的/.test(text)).sort();
  await eventually(page, told).toEqual(['别处问的', '回复了', '新的违法']);
  // The new message is shown but could not be stored. Reporting it as read would lose it, because
  // the service might not deliver it again.
  expect(await app.calls('updateMessageReadStatus')).toEqual([]);
});

test('the next user finds nothing of the last one, whose login has ended in the chat', async () => {
  const insureuser = new Insureuser({ id: 77 });
  await app.reply(
    UserRemoteService,
    'getAllServiceInfosByServiceTypeV3',
    new AllServiceInfosByServiceType({ insureuser }),
  );
  const page = await app.open({ user: '13800000000' });
  const manager = () => page.evaluate(() => window.app.MySession.accountManager?.id);
  // Waits until the session has been filled after the login; otherwise there might be nothing of
  // the first user to carry over, and the later checks would prove little.
  await eventually(page, manager).toBeDefined();
  await enterFromHome(page);
  await tap(page, '输入文字');
  await send(page, '我的秘密');
  await page.locator('.chat_rows').getByText('我的秘密').waitFor();
  await app.answer({ method: 'UserRemoteService.adviseService', code: 'M-11', message: '登录超时' });
  await send(page, '还在吗');
  await leave(page, () => tap(page, '重新登录'));
  await leave(page, () => tap(page, '登录'));
  await app.forgetCalls();
  await logIn(page, '13800000003');
  await place(page).toBe('SetupHomeView');
  await eventually(page, () => app.calls('getServiceInfosV3')).toHaveLength(1);
  // Searches the call as text, so the first user's insurance id is found wherever it might stand
  // among the arguments.
  expect(JSON.stringify(await app.calls('getServiceInfosV3'))).not.toContain('insureuid');
  // As by the history: a tap on the service's row would begin the chat anew anyway.
  await openPlace(page, service);
  expect(await rows(page)).not.toContain('我的秘密');
});

test('a screen that is left after its user has gone hands nothing on', async () => {
  const page = await app.open({ user: '13800000000', place: 'PreOrderPlace:SetupPreOrderQueryView' });
  await fill(page, { 姓名: '陆知远' });
  await page.evaluate(() => window.app.MySession.logOut());
  await openPlace(page, 'HomePlace:SetupPreLoginView');
  const typedName = { key: 'username', view: 'SetupPreOrderQueryView' };
  // A screen hands its typed text on when it is left. Here the user has logged out before that, so
  // nothing may be stored under the name field's key.
  expect(await page.evaluate((param) => window.app.clientFactory.getParam(param), typedName)).toBeNull();
});

test('what has no time is shown without one, in a chat and in the news', async () => {
  const news = {
    articles: [1, 2].map((cardid) => ({ cardid, content: `新闻${cardid}` })),
    newsCards: [
      { id: 1, newsType: 0 },
      { id: 2, newsType: 0, time: '2015-03-08 14:25:00' },
    ],
  };
  const page = await openChat({
    ...stored('LocalNewsInfo', news),
    ...stored('LocalNewsInfo', news, 'jgxw'),
    ...stored('LocalPushMsgInfoStore', {
      readPushMsgs: [{ groupId: 2, pushId: 1, readStauts: 1, contentTemplate: '推送', pushTime: '昨天' }],
    }),
  });
  await tap(page, '输入文字');
  // Noon lies within the service hours, so no notice about them gets between the rows.
  await app.reply(UserRemoteService, 'getCurrentTime', '2015-03-08 12:00:00');
  // The service returns the question's number as text. The reply below refers to it as 41, which
  // puts it under this question even though it has no time to be sorted by.
  await app.reply(UserRemoteService, 'adviseService', '41');
  await send(page, '问');
  await eventually(page, () => rows(page)).toContain('问');
  await app.reply(UserRemoteService, 'getNewPushMessages', []);
  await app.reply(UserRemoteService, 'getUadviseComments', []);
  await app.reply(UserRemoteService, 'getComments1', [
    new AdviseComment({ adviseId: 41, commentId: 1, commentText: '答' }),
  ]);
  await app.reply(AllNewsRemoteService, 'getServiceNewsCards', []);
  await pullOn(page, -200);
  // Entries without a usable time keep their place and get no time line, also the message whose
  // time is a word. The times that remain belong to the second news item and to the question.
  const shown = ['新闻1', '推送', '03-08 14:25', '新闻2', expect.stringMatching(/^\d\d:\d\d$/), '问', '答'];
  await eventually(page, () => rows(page)).toEqual(shown);
  // Drops the list of cards kept between visits, so the chat has to be put together again and must
  // come out in the same order.
  await page.evaluate(() => window.app.clientFactory.removeParams('newsCardList'));
  await openPlace(page, service);
  expect(await rows(page)).toEqual(shown);

  await app.reply(AllNewsRemoteService, 'getNewsCards', []);
  await openPlace(page, 'HomePlace:SetupNewsCardView');
  await eventually(page, () => rows(page)).toEqual(['新闻1', '03-08 14:25', '新闻2']);
  // Index 0 of a recorded call is the method's name, so 1 is its first argument. It must be the
  // time of the card that has one; the card without a time may not take its place.
  expect(await app.calls('getNewsCards')).toMatchObject([{ 1: '2015-03-08 14:25:00' }]);
});
