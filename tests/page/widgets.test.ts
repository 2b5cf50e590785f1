import type { Locator, Page } from 'playwright';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';

const app = useApp({ onSources: true });

const openWidgets = () => app.open({ samplePage: 'widgets' });

async function openWidgetsAt(time: string): Promise<Page> {
  const page = await openWidgets();
  await page.clock.setFixedTime(time);
  return page;
}

const field = (page: Page, title: string) => page.getByRole('button', { name: title });
const wheel = (page: Page, name: string) => page.getByRole('spinbutton', { name, exact: true });
const shownBy = (turning: Locator) => expect.poll(() => turning.getAttribute('aria-valuetext'));

/** A thumb that pulls the wheel up by so many pixels. It rests before it leaves, or flicks within `flickTime` ms. */
async function pull(turning: Locator, way: number, flickTime = 0) {
  const page = turning.page();
  await (await turning.elementHandle())!.waitForElementState('stable');
  const touch = await page.context().newCDPSession(page);
  const box = (await turning.boundingBox())!;
  const start = Date.now() - flickTime;
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', part: number) =>
    touch.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: box.x + box.width / 2, y: box.y + 63 - way * part }],
      ...(flickTime && { timestamp: (start + flickTime * part) / 1000 }),
    });
  await send('touchStart', 0);
  for (const part of [0.25, 0.5, 0.75, 1]) await send('touchMove', part);
  if (!flickTime) await page.waitForTimeout(150);
  await send('touchEnd', 1);
}

test('a wheel falls back from 26 pixels and goes on from 27; a flick goes further and can be caught', async () => {
  const page = await openWidgets();
  await field(page, '车辆类型').tap();
  const types = wheel(page, '车辆类型');
  await pull(types, 42 + 26);
  await shownBy(types).toBe('轻便摩托车');
  await pull(types, 42 + 27);
  await shownBy(types).toBe('农用运输车');
  await pull(types, -500);
  await shownBy(types).toBe('大型汽车');

  await pull(types, 60, 40);
  await shownBy(types).toBe('港澳入出境车');
  await pull(types, -60, 40);
  await pull(types, 0);
  await page.waitForTimeout(1200);
  expect(await types.getAttribute('aria-valuetext')).not.toBe('大型汽车');
  const rows = types.locator('.rows').first();
  expect(await rows.evaluate((element) => new DOMMatrix(getComputedStyle(element).transform).m42)).toBe(0);
});

test('days follow month and year, and the date is the one that the wheels show', async () => {
  const page = await openWidgetsAt('2015-01-31T08:10:00+08:00');
  const date = field(page, '车辆注册日期');
  await date.tap();
  await pull(wheel(page, '月'), 42);
  await shownBy(wheel(page, '日')).toBe('28日');
  await pull(wheel(page, '年'), 42);
  await shownBy(wheel(page, '年')).toBe('2016年');
  await pull(wheel(page, '日'), 42);
  await shownBy(wheel(page, '日')).toBe('29日');
  await field(page, '完成').tap();
  expect(await date.innerText()).toBe('2016-02-29');

  // Emptied, the box gets today from a cancelled picker, and nothing from the back key.
  await date.tap();
  await field(page, '清除').tap();
  expect(await date.innerText()).toBe('选择日期');
  await date.tap();
  await page.evaluate(() => window.app.MyShellEventManager.takeBackHandler()?.onBackButtonPressed());
  expect(await date.innerText()).toBe('选择日期');
  await date.tap();
  await field(page, '取消').tap();
  expect(await date.innerText()).toBe('2015-01-31');
});

test('a time of last night opens on yesterday, and stays as it is', async () => {
  const page = await openWidgetsAt('2015-01-01T08:10:00+08:00');
  const time = field(page, '开始时间');
  await time.tap();
  await pull(wheel(page, '日期'), -42);
  await shownBy(wheel(page, '日期')).toBe('2014年12月31日周三');
  await pull(wheel(page, '时'), 14 * 42);
  await shownBy(wheel(page, '时')).toBe('22时');
  await field(page, '确定').tap();
  expect(await time.innerText()).toBe('14-12-31 22:00');
  await time.tap();
  await shownBy(wheel(page, '日期')).toBe('2014年12月31日周三');
  await field(page, '确定').tap();
  expect(await time.innerText()).toBe('14-12-31 22:00');
});

test('a list stands on its second item; cancelling keeps it and is told', async () => {
  const page = await openWidgets();
  const type = field(page, '车辆类型');
  expect(await type.innerText()).toBe('小型汽车');
  expect(await page.locator('.newToast').count()).toBe(0);
  await type.tap();
  await pull(wheel(page, '车辆类型'), 84);
  await field(page, '取消').tap();
  expect(await page.locator('.newToast').innerText()).toBe('车辆类型');
  expect(await type.innerText()).toBe('小型汽车');
});

test('a plate is kept as it is shown, also when it is corrected in the middle', async () => {
  const page = await openWidgets();
  const plate = page.getByRole('textbox', { name: '车牌号码' });
  await plate.pressSequentially('aio1');
  await plate.press('ArrowLeft');
  await plate.press('ArrowLeft');
  await plate.pressSequentially('b');
  await plate.press('c');
  expect(await plate.inputValue()).toBe('A1B01');
});

test('Enter leads through plain inputs, the covered ones are mirrored, text boxes stay out of it', async () => {
  const page = await openWidgets();
  const focused = () => page.evaluate(() => document.activeElement?.ariaLabel);
  const mirror = page.locator('.show_current_item');
  await page.getByRole('textbox', { name: '驾驶证号' }).press('Enter');
  expect(await focused()).toBe('驾驶证号');
  await page.getByRole('textbox', { name: '姓名' }).press('Enter');
  await expect.poll(focused).toBe('邮箱');
  await page.keyboard.type('a@b.cn');
  expect(await mirror.innerText()).toMatch(/^邮箱：\s*a@b.cn$/);
  await page.keyboard.press('Enter');
  await expect.poll(focused).toBe('地址-市区');
  await page.keyboard.press('Enter');
  expect(await mirror.count()).toBe(0);
  expect(await focused()).toBe(null);
});
