import { expect, test } from 'vitest';
import { useApp } from '../support/app';

const app = useApp();

test('starts in a web view that lacks newer functions', async () => {
  const page = await app.blank();
  await page.addInitScript(() => {
    const lacking = {
      Array: ['at', 'findLast', 'findLastIndex'],
      Uint8Array: ['at'],
      String: ['at', 'replaceAll'],
      Element: ['replaceChildren', 'role', 'ariaInvalid'],
    };
    for (const [owner, names] of Object.entries(lacking)) {
      const { prototype } = (window as unknown as Record<string, { prototype: object }>)[owner];
      for (const name of names) {
        delete (prototype as never)[name];
        delete (Object.getPrototypeOf(prototype) as never)[name];
      }
    }
  });
  await page.goto(app.address);
  await page.waitForSelector('.screen');
  const box = () => {
    const element = document.createElement('p');
    element.append('a', document.createElement('b'));
    element.replaceChildren('c', 'd');
    element.role = 'status';
    element.ariaInvalid = 'true';
    return element.outerHTML;
  };
  expect(await page.evaluate(box)).toBe('<p role="status" aria-invalid="true">cd</p>');
  expect(
    await page.evaluate(() => [
      [[1, 2, 3].at(0), [1, 2, 3].at(-1), [1].at(1), 'ab'.at(-2), new Uint8Array([7]).at(-1)],
      [[1, 2, 3, 4].findLast((n) => n % 2), [1, 2, 3].findLastIndex((n) => n < 3), [1].findLastIndex((n) => n > 1)],
      [
        [2].findLast((n) => n % 2),
        'a.b.'.replaceAll('.', '(?)'),
        '\\(a('.replaceAll('\\(', '-'),
        'aba'.replaceAll(/a/g, 'c'),
      ],
      Object.keys(Array.prototype),
    ]),
  ).toEqual([[1, 3, undefined, 'a', 7], [3, 1, -1], [undefined, 'a(?)b(?)', '-a(', 'cbc'], []]);
});

test.each([
  ['without the script’s syntax', 'class Old { static { } ', '手机系统版本过低，请升级系统后再打开'],
  ['without a network', null, ''],
])('the splash of a web view %s', async (_, script, told) => {
  const page = await app.blank();
  await page.route(/\/(main\.ts|index-[^/]*\.js)$/, (route) =>
    script === null ? route.abort() : route.fulfill({ body: script, contentType: 'text/javascript' }),
  );
  await page.goto(app.address);
  expect(await page.locator('.load_text').textContent()).toBe(told);
  expect(await page.locator('#loading').isVisible()).toBe(!told);
  expect(app.takeErrors()).toHaveLength(told ? 1 : 0);
});

test('a faulty script of the phone’s own leaves no word over the app', async () => {
  const page = await app.blank();
  await page.addInitScript(() => {
    document.onreadystatechange = () => window.onerror?.('Uncaught SyntaxError');
  });
  await page.goto(app.address);
  await page.waitForSelector('.screen');
  expect(await page.locator('.load_text').textContent()).toBe('');
});
