/*
 * Starts the app in web views that lack functions, cannot read its syntax, lose a file or run a
 * faulty script of their own, and checks what the user gets to see. Each test prepares a blank
 * page first and goes to the address afterwards, because init scripts and routes only affect what
 * is loaded later.
 */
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
        // Deletes from the prototype and from the one above it, since `at` of `Uint8Array` is
        // inherited from the prototype that all typed arrays share.
        delete (prototype as never)[name];
        delete (Object.getPrototypeOf(prototype) as never)[name];
      }
    }
  });
  await page.goto(app.address);
  await page.waitForSelector('.screen');
  const box = () => {
    // Runs in the page. `role` and `ariaInvalid` must end up as attributes: set as plain
    // properties, they would be missing from `outerHTML`.
    const element = document.createElement('p');
    element.append('a', document.createElement('b'));
    element.replaceChildren('c', 'd');
    element.role = 'status';
    element.ariaInvalid = 'true';
    return element.outerHTML;
  };
  expect(await page.evaluate(box)).toBe('<p role="status" aria-invalid="true">cd</p>');
  // The search text is literal: `.` and `\(` must not act as patterns. The empty list at the end
  // shows that what was added to arrays is not enumerable, so a `for...in` loop over an array does
  // not meet it.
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

test('the splash of a web view without the script’s syntax says so', async () => {
  const page = await app.blank();
  await page.route(/\/(main\.ts|index-[^/]*\.js)$/, (route) =>
    route.fulfill({ body: 'class Old { static { } ', contentType: 'text/javascript' }),
  );
  await page.goto(app.address);
  expect(await page.locator('.load_text').textContent()).toBe('手机系统版本过低，请升级系统后再打开');
  expect(await page.locator('#loading').isVisible()).toBe(false);
  expect(app.takeErrors()).toHaveLength(1);
});

test.skipIf(process.env.LIVE).for(['js', 'css'])(
  'a first %s file that got lost is asked for again by itself, and soon afterwards by a tap',
  async (ending) => {
    const page = await app.blank();
    let losses = 0;
    await page.route(new RegExp(`/index-[^/]*\\.${ending}$`), (route) =>
      losses-- > 0 ? route.abort() : route.fallback(),
    );
    const start = async () => {
      losses = 1;
      await page.goto(app.address, { waitUntil: 'commit' });
    };
    await start();
    await page.waitForSelector('.screen');
    // The second loss comes soon after the first, so the page must not ask again by itself: it
    // shows the text and waits for the tap.
    await start();
    await page.getByText('加载失败，点击屏幕重试').waitFor();
    expect(await page.locator('#loading').isVisible()).toBe(false);
    await page.locator('#welcome').click();
    await page.waitForSelector('.screen');
  },
);

test('a faulty script of the phone’s own leaves no word over the app', async () => {
  const page = await app.blank();
  await page.addInitScript(() => {
    // Reports a syntax error at every change of the ready state, just as if the app's own script
    // could not be read. The splash must not take it for that.
    document.onreadystatechange = () => window.onerror?.('Uncaught SyntaxError');
  });
  await page.goto(app.address);
  await page.waitForSelector('.screen');
  expect(await page.locator('.load_text').textContent()).toBe('');
});
