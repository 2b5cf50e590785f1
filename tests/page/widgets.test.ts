import type { Locator, Page } from 'playwright';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';

const app = useApp({ onSources: true });

/** The page with all widgets, at ten past eight in China. */
async function openWidgets(day: string): Promise<Page> {
  const page = await app.open({ samplePage: 'widgets' });
  await page.clock.setFixedTime(`${day}T08:10:00+08:00`);
  return page;
}

const field = (page: Page, title: string) => page.getByRole('button', { name: title });
const wheel = (page: Page, name: string) => page.getByRole('spinbutton', { name, exact: true });
const shownBy = (turning: Locator) => expect.poll(() => turning.getAttribute('aria-valuetext'));

/** A thumb that pulls the wheel up by so many pixels; it rests before it leaves unless it flicks. */
async function pull(turning: Locator, way: number, isFlick = false) {
  const page = turning.page();
  await (await turning.elementHandle())!.waitForElementState('stable');
  const touch = await page.context().newCDPSession(page);
  const box = (await turning.boundingBox())!;
  const at = (y: number) => [{ x: box.x + box.width / 2, y }];
  const start = box.y + 63;
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(start) });
  for (const part of [0.25, 0.5, 0.75, 1]) {
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(start - way * part) });
  }
  if (!isFlick) await page.waitForTimeout(150);
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

const restOffset = (turning: Locator) =>
  turning.evaluate((element) => -new DOMMatrix(getComputedStyle(element.firstElementChild!).transform).m42);

test('a wheel falls back from 26 pixels and goes on from 27; a flick is caught by the next touch', async () => {
  const page = await openWidgets('2015-03-05');
  await field(page, '车辆类型').tap();
  const types = wheel(page, '车辆类型');
  await pull(types, 42 + 26);
  await shownBy(types).toBe('轻便摩托车');
  await pull(types, 42 + 27);
  await shownBy(types).toBe('农用运输车');
  await pull(types, -500);
  await shownBy(types).toBe('大型汽车');

  await pull(types, 60, true);
  await pull(types, 0);
  await page.waitForTimeout(300);
  const caught = await restOffset(types);
  expect(caught % 42).toBe(0);
  await page.waitForTimeout(900);
  expect(await restOffset(types)).toBe(caught);
  expect(caught).toBeLessThan(10 * 42);
});

test('days follow month and year, and the date is the one that the wheels show', async () => {
  const page = await openWidgets('2015-01-31');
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
  const page = await openWidgets('2015-01-01');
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
  const page = await openWidgets('2015-03-05');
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
  const page = await openWidgets('2015-03-05');
  const plate = page.getByRole('textbox', { name: '车牌号码' });
  await plate.pressSequentially('aio1');
  await plate.press('ArrowLeft');
  await plate.press('ArrowLeft');
  await plate.pressSequentially('b');
  await plate.press('c');
  expect(await plate.inputValue()).toBe('A1B01');
});

test('Enter leads through plain inputs, the covered ones are mirrored, text boxes stay out of it', async () => {
  const page = await openWidgets('2015-03-05');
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
