// Prints the figures that the app's speed is judged by: npm run bench

import { readFile } from 'node:fs/promises';
import { gzipSync } from 'node:zlib';
import { chromium } from 'playwright';
import { build, preview, runnerImport } from 'vite';
import { findBrowser } from './prepare.mjs';

const print = (what, value, aim) => console.log(`${what.padEnd(52)}${value.padStart(12)}   aim ${aim}`);
const median = (values) => values.sort((a, b) => a - b)[values.length >> 1];

/** Size and start are those of the app that phones get; everything else needs the sample city behind it. */
const { secrets, servers, variableName } = (await runnerImport('/src/settings.ts')).module;
for (const name of servers) process.env[variableName(name)] = 'https://127.0.0.1/';
for (const name of secrets) process.env[variableName(name)] = 'bench';
const phone = await serve('phone');
for (const name of [...servers, ...secrets]) delete process.env[variableName(name)];
const sample = await serve('sample');

async function serve(mode) {
  const settings = { mode, logLevel: 'error', build: { outDir: `dist/bench/${mode}`, emptyOutDir: true } };
  await build(settings);
  const server = await preview({ ...settings, preview: { host: '127.0.0.1', port: 0 } });
  const address = `http://127.0.0.1:${server.httpServer.address().port}/`;
  return { address, dist: settings.build.outDir, close: () => server.close() };
}

const browser = await chromium.launch({ executablePath: findBrowser() });
const context = await browser.newContext({
  viewport: { width: 390, height: 844 },
  hasTouch: true,
  serviceWorkers: 'block',
});
await context.addInitScript(() => {
  localStorage.setItem('WebVersion.{}', '{"version":499}');
  const look = () => {
    if (document.querySelector('.screen')) performance.mark('first screen');
    else requestAnimationFrame(look);
  };
  look();
});

/** A phone's processor is about four times slower than this one. */
async function openSlowly() {
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return { page, devtools };
}

{
  const starts = [];
  let scripts = [];
  for (let run = 0; run < 5; run++) {
    const { page } = await openSlowly();
    await page.goto(phone.address, { waitUntil: 'commit' });
    // Whoever asks the page whether it stands slows it: the first question comes late.
    await page.waitForTimeout(2000);
    await page.waitForSelector('.screen');
    const [drawn, paths] = await page.evaluate(() => {
      const { startTime } = performance.getEntriesByName('first screen')[0];
      const before = performance.getEntriesByType('resource').filter((entry) => entry.responseEnd < startTime);
      return [startTime, before.map(({ name }) => new URL(name).pathname).filter((path) => path.endsWith('.js'))];
    });
    starts.push(drawn);
    scripts = paths;
    await page.close();
  }
  let size = 0;
  for (const path of scripts) size += gzipSync(await readFile(phone.dist + path)).length;
  print('script before the first screen, compressed', `${(size / 1000).toFixed(0)} kB`, '120 kB');
  print('page start to first screen drawn', `${median(starts).toFixed(0)} ms`, '600 ms');
}

{
  const { page, devtools } = await openSlowly();
  await page.goto(sample.address);
  await page.waitForFunction(() => window.app && document.querySelector('.screen'));
  await page.waitForTimeout(4000);

  const tap = await page.evaluate(
    () =>
      new Promise((resolve) => {
        const start = performance.now();
        document.querySelector('.preLogin button').click();
        requestAnimationFrame(() => requestAnimationFrame(() => resolve(performance.now() - start)));
      }),
  );
  print('tap to next frame', `${tap.toFixed(0)} ms`, '100 ms');
  await page.waitForTimeout(1500);

  const places = ['XcjlPlace:SetupSczpMainView', 'XcjlPlace:SetupXcjlPicView'];
  const longest = await page.evaluate(async (tokens) => {
    let worst = 0;
    for (const token of [...tokens, ...tokens]) {
      window.app.goTo(token);
      while (!document.querySelector('.sliding')) await new Promise(requestAnimationFrame);
      let last = await new Promise(requestAnimationFrame);
      while (document.querySelector('.sliding')) {
        const now = await new Promise(requestAnimationFrame);
        worst = Math.max(worst, now - last);
        last = now;
      }
      await new Promise((wait) => setTimeout(wait, 600));
    }
    return worst;
  }, places);
  print('longest frame while screens slide', `${longest.toFixed(0)} ms`, '50 ms');

  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const usage = async () => {
    await devtools.send('HeapProfiler.collectGarbage');
    const { usedSize } = await devtools.send('Runtime.getHeapUsage');
    const { jsEventListeners } = await devtools.send('Memory.getDOMCounters');
    return { usedSize, jsEventListeners };
  };
  const visit = async (count) => {
    for (let at = 0; at < count; at++) {
      await page.evaluate((token) => window.app.goTo(token), places[at % 2]);
      await page.waitForTimeout(520);
    }
  };
  await visit(4);
  const start = await usage();
  await visit(50);
  const end = await usage();
  print('memory after 50 screen changes', `${((end.usedSize - start.usedSize) / 1000).toFixed(0)} kB`, '2,000 kB');
  print('listeners left by them', `${end.jsEventListeners - start.jsEventListeners}`, '0');
}
await browser.close();
await phone.close();
await sample.close();

{
  const { module } = await runnerImport('/scripts/benchReply.ts');
  print('a reply of 1,000 records, text to objects', `${module.readReply().toFixed(1)} ms`, '10 ms');
}
