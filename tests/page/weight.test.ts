/*
 * Weighs what the app costs a phone: the gzipped scripts that the start page names, and the
 * listeners and nodes that remain once screens are left. The first test adds up those scripts,
 * then reloads with every other script held back. The second goes back and forth between two
 * screens and compares the browser's own counters from round to round.
 */
import { gzipSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';
import { comeToRest, pass, title } from '../support/steps';

const app = useApp();

test.skipIf(process.env.LIVE)('the first scripts stay small, and home needs no others to draw its rows', async () => {
  const page = await app.open({ user: '13800000000' });
  const html = await (await page.request.get(app.address)).text();
  const scripts = [...html.matchAll(/(?:src|href)="([^"]+\.js)"/g)].map(([, path]) => path);
  const texts = await Promise.all(scripts.map(async (path) => (await page.request.get(app.address + path)).body()));
  const size = texts.reduce((sum, text) => sum + gzipSync(text).length, 0);
  // A pattern that found no script would give 0 and pass the upper limit unnoticed.
  expect(size).toBeGreaterThan(10_000);
  expect(size).toBeLessThanOrEqual(60_000);

  const row = page.getByText('交管新闻');
  await row.waitFor();
  const isLater = ({ pathname }: URL) => pathname.endsWith('.js') && !scripts.includes(`.${pathname}`);
  // Neither answered nor aborted, a later script stays on its way for good.
  await page.route(isLater, () => {});
  await page.reload();
  await row.waitFor();
});

test('screens that were left leave nothing behind', async () => {
  const page = await app.open({ user: '13800000000' });
  const devtools = await page.context().newCDPSession(page);
  const places = [
    ['TraffPlace:SetupQueryOtherCarView', '违法查询'],
    ['UserPlace:SetupAddCardView', '添加银行卡'],
  ];
  const visit = async (times: number) => {
    // Both callers pass an even number, so every count is taken on the second place.
    for (let at = 0; at < times; at++) {
      const [place, name] = places[at % 2];
      await page.evaluate((token) => window.app.goTo(token), place);
      // A place that follows sooner comes without a slide.
      await pass(page, 520);
      await title(page).toBe(name);
    }
    await comeToRest(page, 0);
    // Nodes that nothing holds any more would count as leaked until they are collected.
    await devtools.send('HeapProfiler.collectGarbage');
    return devtools.send('Memory.getDOMCounters');
  };
  await comeToRest(page, 5000);
  // The features that load in idle time bring listeners that stay, and a busy machine loads them late. A leak grows in
  // every round, so one without growth is proof enough.
  let before = await visit(6);
  let growth = { listeners: Infinity, nodes: Infinity };
  for (let round = 0; round < 3 && (growth.listeners >= 10 || growth.nodes >= 200); round++) {
    const after = await visit(20);
    growth = { listeners: after.jsEventListeners - before.jsEventListeners, nodes: after.nodes - before.nodes };
    before = after;
  }
  expect(growth.listeners).toBeLessThan(10);
  expect(growth.nodes).toBeLessThan(200);
});
