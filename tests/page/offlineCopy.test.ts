/*
 * Checks the copy of the app that a service worker keeps: it must start the app without a network,
 * give way to a new build, and hold on to the old one while the new one is incomplete. The tests
 * serve `folder`, which is filled with the first build before each of them and overwritten by
 * `publishNewBuild` when a new one is needed. The two builds are told apart by their slogan and by
 * one picture. A page has to be under the worker's control before anything is published, otherwise
 * there is no old copy to replace.
 */
import { once } from 'node:events';
import { cpSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright';
import { build } from 'vite';
import { afterAll, beforeEach, describe, expect, inject, onTestFinished, test } from 'vitest';
import { useApp } from '../support/app';

describe.skipIf(process.env.LIVE)('the copy on the phone', () => {
  const work = mkdtempSync(join(tmpdir(), 'lunvik-'));
  // Lies inside `work`, so removing that one directory at the end clears the served files too.
  const folder = mkdtempSync(join(work, 'served-'));
  const app = useApp({ folder });
  const picture = 'images/guide/maker.svg';

  beforeEach(() => cpSync(inject('dist'), folder, { recursive: true }));
  afterAll(() => rmSync(work, { recursive: true }));

  async function openWithCopy(): Promise<Page> {
    const page = await app.open({ keepsCopy: true, realTime: true });
    // The worker takes over a page some time after the load. Until then `controller` is null, and
    // a reload without a network would find nothing.
    await page.waitForFunction(() => navigator.serviceWorker.controller);
    return page;
  }

  /** Replaces the served build by one with another slogan and a redrawn picture. */
  async function publishNewBuild() {
    const publicDir = join(work, 'public');
    cpSync('public', publicDir, { recursive: true });
    // The picture keeps its name and only its bytes change, so a copy that went by names alone
    // would go on serving the old one. The change is made in a copy of `public`, which leaves the
    // project's own untouched.
    writeFileSync(join(publicDir, picture), `${readFileSync(join('public', picture))}<!-- redrawn -->`);
    const transform = (code: string) => code.replace('一处办好', '新版本');
    await build({
      mode: 'sample',
      logLevel: 'error',
      publicDir,
      plugins: [{ name: 'slogan', transform }],
      build: { outDir: folder, emptyOutDir: true },
    });
  }

  const lookForNewBuild = (page: Page) =>
    page.evaluate(async () => {
      // `update` fetches the worker's script again. The loop then waits until no worker is being
      // installed or is waiting, whether the new one has taken over or was given up.
      const copy = await (await navigator.serviceWorker.ready).update();
      while (copy!.installing || copy!.waiting) await new Promise((resolve) => setTimeout(resolve, 100));
    });
  const read = (page: Page, path: string) => page.evaluate(async (url) => (await fetch(url)).text(), path);
  // The cache bears the address of the app as its name.
  const keptFiles = (page: Page) =>
    page.evaluate(async (scope) => (await (await caches.open(scope)).keys()).map(({ url }) => url), app.address);

  test('opens the app without a network after the first visit, at a start and at a reload', async () => {
    const page = await openWithCopy();
    await page.context().setOffline(true);
    await page.reload();
    await page.getByText('一处办好').waitFor();
    const next = await page.context().newPage();
    // Neither the query nor a page that was never loaded before may keep the copy from answering,
    // and the hash must still choose the screen.
    await next.goto(`${app.address}?from=sms#SettingPlace:SetupAboutView`);
    await next.locator('.HeaderTitle', { hasText: '关于' }).waitFor();
  });

  test('gives way to a new build at a reload and on a second page, and still serves a page of the old one', {
    timeout: 120_000,
  }, async () => {
    const old = await openWithCopy();
    const page = await old.context().newPage();
    await page.goto(app.address);
    expect(await read(page, picture)).not.toContain('redrawn');
    // Noted before the new build, since the cache changes afterwards.
    const oldScripts = (await keptFiles(old)).filter((url) => url.endsWith('.js'));

    await publishNewBuild();
    // A handle to the worker object itself, so that the wait below can tell a new controller from
    // this one.
    const worker = await old.evaluateHandle(() => navigator.serviceWorker.controller);
    const beside = await old.context().newPage();
    // At once, before the new copy is ready: not every browser tells a reload from a page that opens beside another one.
    await Promise.all([page.reload(), beside.goto(app.address)]);
    for (const shown of [page, beside]) await shown.getByText('新版本').waitFor();
    await beside.close();
    // This page is never reloaded, yet it must come under the new worker.
    await old.waitForFunction((first) => navigator.serviceWorker.controller !== first, worker, {
      timeout: 30_000,
      polling: 100,
    });
    await expect.poll(() => read(page, picture)).toContain('redrawn');

    // Asked from Node, past any worker, so the answers show what the server still has. At least
    // one script must be missing there, or the loop below would prove nothing.
    const answers = await Promise.all(oldScripts.map((url) => fetch(url, { method: 'HEAD' })));
    const dropped = answers.filter(({ ok }) => !ok).map(({ url }) => url);
    expect(dropped.length).toBeGreaterThan(0);
    await page.goto('about:blank');
    await page.goto(app.address);
    await page.getByText('新版本').waitFor();
    // The old page is still open and may load such a script at any time, so the copy must supply
    // what the server no longer can.
    for (const url of dropped) expect(await old.evaluate(async (file) => (await fetch(file)).ok, url), url).toBe(true);

    // With the old page closed, nobody needs the old scripts. The next start must work from the
    // copy alone and the leftovers must disappear from it.
    await old.close();
    await page.goto('about:blank');
    await page.context().setOffline(true);
    await page.goto(app.address);
    await page.getByText('新版本').waitFor();
    await expect.poll(async () => (await keptFiles(page)).filter((url) => dropped.includes(url))).toEqual([]);
  });

  test('still starts after a new build was published piece by piece', { timeout: 120_000 }, async () => {
    const old = await openWithCopy();
    await publishNewBuild();
    const host = join(folder, 'index.html');
    const newHost = readFileSync(host);
    // Puts the old start page among the new files, the state of a server in the middle of a
    // publication, and lets the worker look at just that moment.
    cpSync(join(inject('dist'), 'index.html'), host);
    await lookForNewBuild(old);
    writeFileSync(host, newHost);
    await old.close();
    // Either build will do as long as it starts. The second start runs on whatever the first has
    // left in the copy.
    for (let start = 0; start < 2; start++) {
      const page = await old.context().newPage();
      await page.goto(app.address);
      await page.getByText(/一处办好|新版本/).waitFor();
      await page.close();
    }
  });

  test('keeps the old build until the scripts of a new one are there, and no page in their place', {
    timeout: 120_000,
  }, async () => {
    // As many do for apps of one page: what is missing is the page, and what lies in assets/ lasts for a year.
    const server = createServer(async ({ method, url = '' }, response) => {
      if (method !== 'GET') return void response.writeHead(503).end();
      // Passes the request on to the served folder. Whatever is not found there is answered with
      // the start page and status 200, so the status alone does not reveal a missing script.
      const found = await fetch(new URL(url, app.address));
      const { headers, body } = found.ok ? found : await fetch(app.address);
      // A server that doesn't know an ending calls it a page.
      response.setHeader('Content-Type', url.endsWith('.webmanifest') ? 'text/html' : headers.get('Content-Type')!);
      response.setHeader('Cache-Control', url.startsWith('/assets/') ? 'max-age=31536000' : 'no-cache');
      response.end(await new Response(body).bytes());
    }).listen(0, '127.0.0.1');
    onTestFinished(() => void server.close());
    // Port 0 lets the system choose a free one, which is known only once the server listens.
    await once(server, 'listening');
    const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
    const page = await app.blank({ keepsCopy: true, realTime: true });
    await page.goto(address);
    await page.waitForFunction(() => navigator.serviceWorker.controller);

    await publishNewBuild();
    // The new start page is now there without its scripts: each request for one yields HTML that
    // may be kept for a year. The worker must refuse this build, and the reload must show the old
    // slogan.
    renameSync(join(folder, 'assets'), join(folder, 'later'));
    await lookForNewBuild(page);
    await page.reload();
    await page.getByText('一处办好').waitFor();
    renameSync(join(folder, 'later'), join(folder, 'assets'));
    // Phones hold such pages as scripts from the time when the copy took any good answer.
    const scripts = readFileSync(join(folder, 'index.html'), 'utf8').match(/assets\/[\w.-]+/g)!;
    // Plants empty HTML answers under the names of the new scripts. The next look must replace
    // them, because the start without a network would otherwise get them as its scripts.
    await page.evaluate(async (urls) => {
      const copy = await caches.open(location.href);
      const stray = () => new Response('', { headers: { 'Content-Type': 'text/html' } });
      await Promise.all(urls.map((url) => copy.put(url, stray())));
    }, scripts);
    await lookForNewBuild(page);
    await page.context().setOffline(true);
    const next = await page.context().newPage();
    await next.goto(address);
    await next.getByText('新版本').waitFor();
  });
});
