import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { UPushMessage } from '../../src/shared/model/UPushMessage';
import { UserRemoteService } from '../../src/shared/UserRemoteService';
import { DateUtil } from '../../src/shared/util/DateUtil';
import { useApp } from '../support/app';
import { eventually, leave, openPlace, pass, place, pull, tap, told } from '../support/steps';
import { storedTalk } from '../support/storedTalk';

const app = useApp();
const vehicles = 'TraffPlace:SetupClwzServingMainView';
const about = 'SettingPlace:SetupAboutView';
/** Has neither a licence nor any messages. */
const user = '13800000002';

async function open(token: string, items = {}, keepsCopy = false) {
  const page = await app.open({ user, place: about, keepsCopy });
  await page.evaluate((texts) => void Object.assign(localStorage, texts), items);
  await openPlace(page, token);
  return page;
}

const said = (page: Page) =>
  eventually(page, () => page.locator('.chatBox .content, .messageCard_summary').allInnerTexts());
const line = (page: Page) => page.getByRole('textbox');

/** Pulls at the top (down) or at the end (up), and waits until the list lies still. */
async function pullOn(page: Page, way: number) {
  const list = page.locator('.ScrollPanel');
  await list.evaluate((panel, top) => panel.scrollTo(0, top), way > 0 ? 0 : 1e6);
  await pull(list, way);
  await page.locator('.ScrollPanel[data-pulled=""]').waitFor();
}

async function send(page: Page, text: string) {
  await line(page).fill(text);
  await tap(page, '发送');
}

const pushed = (pushId: number, groupId: number, contentTemplate: string, pushTypeId = 'DZY_WFTX') =>
  new UPushMessage({
    ...{ pushId, groupId, contentTemplate, pushTypeId },
    ...{ pushTime: DateUtil.formatDateTime(new Date()), readStauts: 0, errCode: '0' },
  });

test.skipIf(process.env.LIVE)(
  'a question and its reply are there again after a restart without a network',
  async () => {
    const page = await open(vehicles, storedTalk(10003, 'clwz', 7), true);
    const from = (first: number) =>
      Array.from({ length: 8 - first }, (_, at) => [`问${first + at}`, `答${first + at}`]).flat();
    await said(page).toEqual(from(3));
    expect(await app.calls('getUadviseComments', 'getComments1')).toEqual([]);

    await tap(page, '输入文字');
    await send(page, ' 罚款怎么交？ ');
    const talk: unknown[] = ['罚款怎么交？'];
    await said(page).toEqual([...from(3), ...talk]);
    talk.push(expect.stringContaining('200元以下的罚款'));
    await pullOn(page, -200);
    await said(page).toEqual([...from(3), ...talk]);
    await pullOn(page, -200);
    await pullOn(page, 200);
    await said(page).toEqual([...from(1), ...talk]);
    expect(await app.calls('adviseService')).toEqual([['adviseService', '罚款怎么交？', 'clwz']]);

    await page.evaluate(async () => void (await navigator.serviceWorker.ready));
    await page.context().setOffline(true);
    await page.reload();
    await said(page).toEqual([...from(4), ...talk]);

    await page.context().setOffline(false);
    await page.evaluate(() => window.app.login('13800000003'));
    await openPlace(page, about);
    await openPlace(page, vehicles);
    await said(page).toEqual([expect.stringContaining('欢迎使用')]);
  },
);

test('a message that fails to leave is back in the box, and so is one with an emoji, before what was typed meanwhile', async () => {
  // The first load fails as well, and leaves a screen that can be used.
  await app.answer({ method: 'UserRemoteService.getUadviseComments', status: 500 });
  const page = await open(vehicles);
  await said(page).toEqual([expect.stringContaining('欢迎使用')]);
  await tap(page, '输入文字');
  await send(page, '  ');
  await told(page).toContain('提交内容不能为空...');
  await tap(page, '确定');

  for (const method of ['isContainEmoji', 'adviseService']) {
    await app.answer({ method: `UserRemoteService.${method}`, status: 500 });
    const late = await app.hold(page, method);
    // The same words at once would be a double tap.
    await pass(page, 400);
    await send(page, '在吗');
    await late.reached();
    expect(await line(page).inputValue()).toBe('');
    await late.release();
    await eventually(page, () => line(page).inputValue()).toBe('在吗');
    await told(page).toContain('网络连接不给力');
  }
  const check = await app.hold(page, 'isContainEmoji');
  await send(page, '罚款怎么交😀');
  await check.reached();
  await line(page).fill('急');
  await check.release();
  await told(page).toContain('请不要输入表情');
  await eventually(page, () => line(page).inputValue()).toBe('罚款怎么交😀 急');
  await said(page).not.toContain('罚款怎么交😀');
  expect(await app.calls('adviseService')).toHaveLength(1);
});

test('a pushed message keeps its harmless markup, and stands there once however often it comes', async () => {
  const page = await open(vehicles, storedTalk(10003, 'clwz', 1));
  const markup = '<img src=x onerror="alert(1)"><font color="red">违法</font>\n请处理';
  const text = '违法\n请处理';
  for (const _ of [1, 2]) {
    await app.reply(UserRemoteService, 'getUadviseComments', []);
    await app.reply(UserRemoteService, 'getNewPushMessages', [
      pushed(71, 2, markup),
      pushed(72, 2, '有回复', 'CLWZ_YJHF'),
      pushed(74, 4, '驾驶证有回复', 'JSZ_YJHF'),
    ]);
    await pullOn(page, -200);
    await said(page).toEqual(['问1', '答1', text]);
  }
  await eventually(page, () => app.calls('updateMessageReadStatus')).toEqual(
    expect.arrayContaining([['71'], ['72']].map((ids) => ['updateMessageReadStatus', ids, 1])),
  );
  // The licence's console still has to ask for its reply.
  expect(JSON.stringify(await app.calls('updateMessageReadStatus'))).not.toContain('74');
  await openPlace(page, about);
  await openPlace(page, vehicles);
  await said(page).toEqual(['问1', '答1', text]);
});

test('a pull during the first load shows a message once, and a question that was cut off with its reply', async () => {
  const page = await app.open({ user: '13800000001', place: about });
  // What is asked stands below what was there, also while it has the phone's time.
  await page.clock.setSystemTime(Date.now() - 10 * 60_000);
  const first = await app.hold(page, 'getUadviseComments');
  await openPlace(page, vehicles);
  await first.reached();
  await page.evaluate(() => window.app.MyShellEventManager.takeBackHandler()?.onBackButtonPressed());
  await app.reply(UserRemoteService, 'getNewPushMessages', [pushed(73, 2, '早来的')]);
  await pullOn(page, -200);
  await first.release();
  await said(page).toEqual(['早来的']);

  await tap(page, '输入文字');
  await send(page, '在吗');
  await page.getByText('客服回复后，上拉即可查看').waitFor();
  const cutOff = await app.hold(page, 'adviseService');
  await send(page, '罚款呢');
  await said(page).toEqual(['早来的', '在吗', '罚款呢']);
  await cutOff.reached();
  await page.reload();
  await said(page).toEqual(['早来的', '在吗', '罚款呢']);
  await pullOn(page, -200);
  await said(page).toHaveLength(5);
  await page.getByText('200元以下的罚款').waitFor();
  await tap(page, '输入文字');
  await send(page, '谢谢');
  const last = () => eventually(page, () => page.locator('.chatBox .content').last().innerText());
  await last().toBe('谢谢');
  // A reply waits for no other question.
  await app.answer({ method: 'UserRemoteService.getUadviseComments', status: 500 });
  await pullOn(page, -200);
  await last().toContain('您的问题已经收到');
  await told(page).toEqual(['网络连接不给力']);
});

test('without a licence both chats ask for it, and only notices of replies count as read', async () => {
  const prompt = '您还未登记驾驶证，无法获得提醒服务以及驾驶证违法查询。';
  const unReadPushMsgs = [pushed(81, 4, '清分'), pushed(82, 4, '有回复', 'JSZ_YJHF')];
  const key = JSON.stringify({ appSource: 'Lunvik', city: 'Vessa市', type: 'jszxx', userId: '10003' });
  const page = await open('TraffPlace:SetupJszServiceView', {
    [`LocalPushMsgInfoStore.${key}`]: JSON.stringify({ unReadPushMsgs }),
    ...storedTalk(10003, 'jszxx', 1),
  });
  await tap(page, '驾驶证信息');
  await said(page).toEqual([prompt, '问1', '答1', prompt]);
  await app.reply(UserRemoteService, 'getNewPushMessages', [
    pushed(83, 4, '换证'),
    pushed(84, 4, '有回复', 'JSZ_YJHF'),
  ]);
  await pullOn(page, -200);
  await eventually(page, () => app.calls('updateMessageReadStatus')).toEqual(
    [['82'], ['84']].map((ids) => ['updateMessageReadStatus', ids, 1]),
  );
  await said(page).toHaveLength(4);

  await openPlace(page, 'TraffPlace:SetupJszServingMainView');
  await app.forgetCalls();
  await pullOn(page, -200);
  await pullOn(page, 200);
  await said(page).toEqual([prompt, '问1', '答1']);
  expect((await app.calls('getNewPushMessages', 'getUadviseComments')).map(([name]) => name)).toEqual([
    'getUadviseComments',
  ]);
  await leave(page, () => tap(page, />>登记驾驶证/));
  await place(page).toBe('SetupModifyLicenseAndArchivesView');
});
