import type { Locator } from 'playwright';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';
import { leave } from '../support/steps';

const app = useApp({ onSources: true });

/** The texts that take more than one line, or don't fit their box. */
const brokenOrCut = (texts: Locator) =>
  texts.evaluateAll((elements) =>
    elements.flatMap((element) => {
      const range = document.createRange();
      range.selectNodeContents(element);
      const lines = new Set([...range.getClientRects()].map(({ top }) => top));
      return lines.size > 1 || element.scrollWidth > element.clientWidth ? element.textContent : [];
    }),
  );

test.each([320, 360])('at %i px labels, placeholders and a masked card number stay whole', async (width) => {
  const page = await app.open({ samplePage: 'widgets', width });
  const texts = page.locator('.WidgetListItem').locator('.label, .fields_placeholder, .PickerBox span');
  expect(await texts.allTextContents()).toEqual(expect.arrayContaining(['车辆识别代码', '6222 02** **** ***0 128']));
  expect(await brokenOrCut(texts)).toEqual([]);
});

test('the first screen fits 320 × 480', async () => {
  const page = await app.open();
  await page.setViewportSize({ width: 320, height: 480 });
  const { y, height } = (await page.locator('.preLogin').boundingBox())!;
  expect([y, height]).toEqual([0, 480]);
});

test('a title without a space breaks instead of being cut', async () => {
  const page = await app.open({ user: '13800000000', width: 320 });
  await leave(page, () =>
    page.evaluate(() => {
      const news = { article: { title: 'W8'.repeat(24), content: '正文' }, isServiceNews: true, mark: null };
      window.app.clientFactory.putParam({ key: 'newsDetail', view: 'SetupNewsDetailView' }, news);
      window.app.goTo('HomePlace:SetupNewsDetailView');
    }),
  );
  expect(await page.locator('.newsDetail h2').evaluate((title) => title.scrollWidth - title.clientWidth)).toBe(0);
});
