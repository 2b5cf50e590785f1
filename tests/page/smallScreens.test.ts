/*
 * Measures in the browser whether texts and screens fit narrow phones, by comparing boxes, line
 * positions and scroll ranges instead of pictures. The article tests share `openArticle`, which
 * hands a made-up article to the view through the app's parameters and then goes there.
 */
import type { Locator, Page } from 'playwright';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';
import { leave, place, swipeRight } from '../support/steps';

const app = useApp({ onSources: true });

/** The texts that take more than one line, or don't fit their box. */
const brokenOrCut = (texts: Locator) =>
  texts.evaluateAll((elements) =>
    elements.flatMap((element) => {
      // A range over the contents gives a rectangle for each piece of each line, and pieces of one
      // line count once by their equal `top`. The empty array makes `flatMap` drop a text that
      // fits.
      const range = document.createRange();
      range.selectNodeContents(element);
      const lines = new Set([...range.getClientRects()].map(({ top }) => top));
      return lines.size > 1 || element.scrollWidth > element.clientWidth ? element.textContent : [];
    }),
  );

test.each([320, 360])('at %i px labels, placeholders and a masked card number stay whole', async (width) => {
  const page = await app.open({ samplePage: 'widgets', width });
  const texts = page.locator('.WidgetListItem').locator('.label, .fields_placeholder, .PickerBox span');
  // Without this check a selector that matches nothing would pass the next one with an empty list.
  expect(await texts.allTextContents()).toEqual(expect.arrayContaining(['车辆识别代码', '6222 02** **** ***0 128']));
  expect(await brokenOrCut(texts)).toEqual([]);
});

test('the first screen fits 320 × 480', async () => {
  const page = await app.open();
  await page.setViewportSize({ width: 320, height: 480 });
  const { y, height } = (await page.locator('.preLogin').boundingBox())!;
  expect([y, height]).toEqual([0, 480]);
});

const openArticle = (page: Page, title: string, content: string) =>
  leave(page, () =>
    page.evaluate(
      (article) => {
        // The parameter has to be there before `goTo`, and its `view` has to be the view that is
        // opened.
        const news = { article, isServiceNews: true, mark: null };
        window.app.clientFactory.putParam({ key: 'newsDetail', view: 'SetupNewsDetailView' }, news);
        window.app.goTo('HomePlace:SetupNewsDetailView');
      },
      { title, content },
    ),
  );

test('a title without a space breaks instead of being cut', async () => {
  const page = await app.open({ user: '13800000000', width: 320 });
  await openArticle(page, 'W8'.repeat(24), '正文');
  expect(await page.locator('.newsDetail h2').evaluate((title) => title.scrollWidth - title.clientWidth)).toBe(0);
});

test('what is too wide in an article becomes narrower; a table is moved sideways before a swipe leaves', async () => {
  const page = await app.open({ user: '13800000000', width: 320 });
  const cells = '<td>江左区</td>'.repeat(8);
  await openArticle(page, '限行', `<div style="width: 900px">正文</div><table width="900"><tr>${cells}</tr></table>`);
  // The browser limits `scrollLeft` to what can be scrolled: 0 read back means that nothing sticks
  // out, 300 that the table is at least that much wider than its box.
  const left = (selector: string) =>
    page.locator(selector).evaluate((element) => {
      element.scrollLeft = 300;
      return element.scrollLeft;
    });
  expect([await left('.newsDetail_content'), await left('.newsDetail table')]).toEqual([0, 300]);

  // 20 pixels below the table's top the swipe begins on the table. Scrolled to 300 it can still
  // move and takes the swipe; back at 0 it can't, and the swipe leaves the article.
  const { y } = (await page.locator('.newsDetail table').boundingBox())!;
  await swipeRight(page, y + 20);
  await place(page).toBe('SetupNewsDetailView');
  await page.locator('.newsDetail table').evaluate((table) => table.scrollTo(0, 0));
  await leave(page, () => swipeRight(page, y + 20));
  await place(page).toBe('SetupHomeView');
});
