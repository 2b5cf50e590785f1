/*
 * Drives the input widgets of a sample page as a thumb or a keyboard would, and reads back what
 * the fields and wheels show. The picker tests stop the page's clock first, so a wheel turns and a
 * picker closes only while a helper lets time pass. The typing tests leave the clock running and
 * send keys, pasted text and made-up events to the text inputs.
 */
import type { Locator, Page } from 'playwright';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';
import { stopClock } from '../support/steps';

const app = useApp({ onSources: true });

const open = () => app.open({ samplePage: 'widgets' });

/** Time stands still but for `wait`, so that each movement takes as long as the test says. */
async function openAt(time: string): Promise<Page> {
  const page = await open();
  // The clock stands a minute after the given time: 08:10 becomes 08:11. The page has loaded by
  // then, but its pickers are opened later and meet the stopped time.
  await stopClock(page, new Date(new Date(time).getTime() + 60_000).toISOString());
  return page;
}

const wait = (page: Page, ms: number) => page.clock.runFor(ms);
const field = (page: Page, title: string) => page.getByRole('button', { name: title });
const wheel = (page: Page, name: string) => page.getByRole('spinbutton', { name, exact: true });
const valueOn = (turning: Locator) => turning.getAttribute('aria-valuetext');

/** Presses a button; the picker that it closes is gone afterwards. */
async function press(button: Locator) {
  await button.click();
  // With the clock stopped, the closing picker would otherwise stay in the way of the next step.
  await wait(button.page(), 300);
}

/** A thumb pulls the wheel up by so many pixels and lets it go, at once or after a rest. */
async function pull(
  turning: Locator,
  way: number,
  { rest = 150, turn = 1000, from = 63, parts = [0.25, 0.5, 0.75, 1] } = {},
) {
  const page = turning.page();
  // A picker that is still sliding in would give a box that is out of date when the finger comes
  // down.
  await (await turning.elementHandle())!.waitForElementState('stable');
  const touch = await page.context().newCDPSession(page);
  const { x, y } = (await turning.boundingBox())!;
  // A positive way moves the finger up, a negative one down. Rows are 42 pixels high, so the usual
  // start at 63 is the middle of the second row, where the chosen value stands, and 105 is the
  // middle of the row below.
  const at = (part: number) => [{ x: x + 20, y: y + from - way * part }];
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) });
  for (const part of parts) {
    await wait(page, 10);
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(part) });
  }
  // This rest tells a pull from a flick: after 150 ms the wheel only settles on a near row, while
  // with 0 it runs on.
  await wait(page, rest);
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await wait(page, turn);
}

test('a wheel falls back from 26 pixels and goes on from 27; a flick goes further and can be caught', async () => {
  const page = await openAt('2015-03-05T08:10:00+08:00');
  await press(field(page, '车辆类型'));
  const types = wheel(page, '车辆类型');
  // One whole row and 26 pixels end one row on; with 27 the next pull ends two rows on. The way
  // back of 500 pixels is longer than the four rows that are left above, so the wheel stops at its
  // first item.
  await pull(types, 42 + 26);
  expect(await valueOn(types)).toBe('轻便摩托车');
  await pull(types, 42 + 27);
  expect(await valueOn(types)).toBe('农用运输车');
  await pull(types, -500);
  expect(await valueOn(types)).toBe('大型汽车');

  // Let go after a rest, 60 pixels would move the wheel by one row only, as 18 are left over.
  await pull(types, 60, { rest: 0 });
  expect(await valueOn(types)).toBe('港澳入出境车');
  // After 200 ms the wheel is still turning, and the touch without any way that follows must stop
  // it there.
  await pull(types, -60, { rest: 0, turn: 200 });
  await pull(types, 0);
  expect(await valueOn(types)).toBe('外籍汽车');
  const rows = types.locator('.rows').first();
  // m42 is the vertical shift in the matrix. Zero means that the caught wheel doesn't stand
  // between two rows.
  expect(await rows.evaluate((element) => new DOMMatrix(getComputedStyle(element).transform).m42)).toBe(0);
});

test('a tap chooses the row that it hits; a wheel that is dragged away and back stays', async () => {
  const page = await openAt('2015-03-05T08:10:00+08:00');
  await press(field(page, '车辆注册日期'));
  const months = wheel(page, '月');
  const below = 105;
  // The finger goes 30 and 60 pixels up and returns to where it began. Having moved, it is no tap,
  // though the same spot touched without moving chooses the next month.
  await pull(months, 60, { from: below, parts: [0.5, 1, 0.5, 0] });
  expect(await valueOn(months)).toBe('03月');
  await pull(months, 0, { from: below });
  expect(await valueOn(months)).toBe('04月');
});

test('days follow month and year, and the date is the one that the wheels show', async () => {
  const page = await openAt('2015-01-31T08:10:00+08:00');
  const date = field(page, '车辆注册日期');
  await press(date);
  // January 31 has no match in February 2015, so the day falls to 28. One year on is 2016, a leap
  // year, and only there can the day wheel go on to 29.
  await pull(wheel(page, '月'), 42);
  expect(await valueOn(wheel(page, '日'))).toBe('28日');
  await pull(wheel(page, '年'), 42);
  await pull(wheel(page, '日'), 42);
  expect(await valueOn(wheel(page, '日'))).toBe('29日');
  await press(field(page, '完成'));
  expect(await date.innerText()).toBe('2016-02-29');

  // Emptied, the box stays so, whichever way its picker is cancelled.
  await press(date);
  await press(field(page, '清除'));
  expect(await date.innerText()).toBe('选择日期');
  await press(date);
  // This takes the way of the phone's back button instead of a button on the page, so the wait
  // that `press` contains has to follow by hand.
  await page.evaluate(() => window.app.MyShellEventManager.takeBackHandler()?.onBackButtonPressed());
  await wait(page, 300);
  expect(await date.innerText()).toBe('选择日期');
  await press(date);
  await press(field(page, '取消'));
  expect(await date.innerText()).toBe('选择日期');
});

test('a time of last night opens on yesterday, and stays as it is', async () => {
  const page = await openAt('2015-01-01T08:10:00+08:00');
  const time = field(page, '开始时间');
  await press(time);
  await pull(wheel(page, '日期'), -42);
  expect(await valueOn(wheel(page, '日期'))).toBe('2014年12月31日周三');
  // Fourteen rows lead from 8 to 22 o'clock, which is later than the stopped time of day but
  // belongs to yesterday.
  await pull(wheel(page, '时'), 14 * 42);
  await press(field(page, '确定'));
  expect(await time.innerText()).toBe('14-12-31 22:00');
  await press(time);
  expect(await valueOn(wheel(page, '日期'))).toBe('2014年12月31日周三');
  await press(field(page, '确定'));
  expect(await time.innerText()).toBe('14-12-31 22:00');
});

test('a list stands on its second item; cancelling keeps it and is told', async () => {
  const page = await openAt('2015-03-05T08:10:00+08:00');
  const type = field(page, '车辆类型');
  expect(await type.innerText()).toBe('小型汽车');
  // Makes sure that the notice found below comes from cancelling.
  expect(await page.locator('.newToast').count()).toBe(0);
  await press(type);
  await pull(wheel(page, '车辆类型'), 84);
  await press(field(page, '取消'));
  expect(await page.locator('.newToast').innerText()).toBe('车辆类型');
  expect(await type.innerText()).toBe('小型汽车');
});

test('a plate can be corrected in the middle, and a number that comes in groups loses its blanks, not its end', async () => {
  const page = await open();
  const plate = page.getByRole('textbox', { name: '车牌号码' });
  await plate.pressSequentially('aio1');
  await plate.press('ArrowLeft');
  await plate.press('ArrowLeft');
  await plate.pressSequentially('bc');
  expect(await plate.inputValue()).toBe('A1BC01');

  const source = page.getByRole('textbox', { name: '驾驶证号' });
  await source.fill('138 0013 8000');
  await source.press('Control+A');
  await source.press('Control+C');
  const phone = page.getByRole('textbox', { name: '手机号码' }).first();
  await phone.press('Control+V');
  // The number already has its eleven digits, so one more is refused. Cutting the pasted text to
  // eleven characters before taking out the blanks would have lost the last two digits.
  await phone.press('1');
  expect(await phone.inputValue()).toBe('13800138000');
  // As the keyboard puts in what it offers.
  await phone.press('Control+A');
  await page.keyboard.insertText('139 0013 9000 张三');
  expect(await phone.inputValue()).toBe('13900139000');
  // What is dragged in stays selected.
  await phone.evaluate((input: HTMLInputElement) => {
    // Changing the text by script fires no event, so the test sends the one that a drop would
    // cause.
    input.setRangeText('456', 11, 11, 'select');
    input.dispatchEvent(new InputEvent('input', { inputType: 'insertFromDrop', data: '456' }));
  });
  expect(await phone.inputValue()).toBe('13900139000');
  // As a password manager fills it in.
  await phone.evaluate((input: HTMLInputElement) => {
    input.value = '138 0013 8000 张三';
    input.dispatchEvent(new Event('input'));
  });
  expect(await phone.inputValue()).toBe('13800138000');
  // As WebKit does when the user comes back from another page.
  const reset = (box: Locator) => box.evaluate((input: HTMLInputElement) => (input.value = input.defaultValue));
  // Resetting copies `defaultValue` over the value, so the number survives only if the input keeps
  // `defaultValue` up to date.
  expect(await reset(phone)).toBe('13800138000');
  expect(await reset(page.getByRole('textbox', { name: '登录密码' }))).toBe('');
});

test('on older phones, too, no word is broken off while it is composed, and a pasted number keeps its beginning', async () => {
  const page = await open();
  await page.evaluate(() => {
    // The getter has to be fetched before it is replaced. Other events, such as `beforeinput`,
    // still tell their data through it; only `input` gives null.
    const { get } = Object.getOwnPropertyDescriptor(InputEvent.prototype, 'data')!;
    Object.defineProperties(InputEvent.prototype, {
      isComposing: { value: undefined },
      data: {
        get(this: InputEvent) {
          return this.type === 'input' ? null : get!.call(this);
        },
      },
    });
  });
  const keyboard = await page.context().newCDPSession(page);
  const name = page.getByRole('textbox', { name: '车辆识别代码' });
  await name.focus();
  for (const text of ['x', 'xiao', 'xiao ming']) {
    // Each call replaces the text composed so far, and the blank in the last one must survive,
    // although nothing tells the page that composing is going on.
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  }
  expect(await name.inputValue()).toBe('xiao ming');
  await keyboard.send('Input.insertText', { text: '小明' });
  expect(await name.inputValue()).toBe('小明');

  const phone = page.getByRole('textbox', { name: '手机号码' }).first();
  await phone.fill('13800000000');
  await phone.press('Control+A');
  await page.keyboard.insertText('138 0013 8000 张三');
  expect(await phone.inputValue()).toBe('13800138000');
});

test('Enter leads through plain inputs, the covered ones are mirrored, text boxes stay out of it', async () => {
  const page = await open();
  const focused = () => page.evaluate(() => document.activeElement?.ariaLabel);
  const mirror = page.locator('.InputMirrorPanel');
  await page.getByRole('textbox', { name: '驾驶证号' }).press('Enter');
  // This one is a text box, so Enter leaves the focus where it is.
  expect(await focused()).toBe('驾驶证号');
  await page.getByRole('textbox', { name: '姓名' }).press('Enter');
  await expect.poll(focused).toBe('邮箱');
  await page.keyboard.type('a@b.cn');
  expect(await mirror.innerText()).toMatch(/^邮箱：\s*a@b.cn$/);
  await page.keyboard.press('Enter');
  await expect.poll(focused).toBe('地址-市区');
  await page.keyboard.press('Enter');
  expect(await mirror.count()).toBe(0);
  // After the last input the focus is back on the body, which has no label.
  expect(await focused()).toBe(null);
});
