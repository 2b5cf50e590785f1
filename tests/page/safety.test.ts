/*
 * Checks where the app may send the phone and which secrets the built pages can reach. For the
 * first part the phone's two ways of opening an address are replaced by a recorder in the page,
 * which the tests read back after their taps. The questions of the confirm box are tested along
 * with this, because they stand between a tap and the opening. The last test needs no browser: it
 * fetches the pages under html/ and follows the file names found in them.
 */
import { readdirSync } from 'node:fs';
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { MobileConstants_, secrets } from '../../src/settings';
import { VersionRemoteService } from '../../src/shared/VersionRemoteService';
import { useApp } from '../support/app';
import { leave, openPlace, pass, tap, title } from '../support/steps';

const app = useApp();

/** In the page: the addresses that the phone was told to open. */
declare const opened: string[];

/**
 * Both ways to open an address write to the same list, so a test needn't know which one the app
 * takes. The list lives in the page and would be lost with a reload, so this is called once the
 * wanted screen is open.
 */
const watchPhone = (page: Page) =>
  page.evaluate(() => {
    const opened: string[] = [];
    const open = (address: string) => void opened.push(address);
    Object.assign(globalThis, { opened });
    NativeProxy!.openDefaultBrowser = open;
    // The copy keeps the shell's other functions and replaces just the one that opens addresses.
    phoneShell = { ...phoneShell, openInAppBrowser: open };
  });

/**
 * Puts an article into the local storage and opens it from there, so a test can choose the content
 * freely without a server answer.
 */
async function openArticle(content: string): Promise<Page> {
  const page = await app.open({ user: '13800000002', place: 'SettingPlace:SetupAboutView' });
  // This object becomes part of the storage key as JSON text, so the order of its properties
  // matters as much as their values.
  const key = { appSource: 'Lunvik', city: 'Vessa市', type: 'clwz', userId: '10003' };
  // The id must equal the cardid of the stored article, 7 in both, as it is what the two have in
  // common.
  const card = { id: 7, newsType: 2, time: '2015-03-08 14:25:00' };
  await page.evaluate(
    ([key, text]) => localStorage.setItem(key, text),
    [
      `LocalNewsInfo.${JSON.stringify(key)}`,
      JSON.stringify({ articles: [{ cardid: 7, title: '通告', content }], newsCards: [card] }),
    ],
  );
  await openPlace(page, 'TraffPlace:SetupClwzServiceView');
  await leave(page, () => tap(page, /查看全文$/));
  await watchPhone(page);
  return page;
}

test('an article keeps its layout, and no tap in it takes the app to another address', async () => {
  const page = await openArticle(`
    <img src="images/logo.svg" usemap="#m" width="96" height="96">
    <map name="m"><area shape="default" href="https://foreign.example/area"></map>
    <p align="center" style="color: red; position: fixed" class="screen" popover data-x="1"><b>正文</b></p>
    <table border="1"><tr><td colspan="2"><marquee>表格</marquee></td></tr></table>
    <a href="https://foreign.example/link" target="_self" ping="https://foreign.example/">链接</a>
    <a href="ftp://foreign.example/">文件</a> <a href="tel:(080)80123456转8">电话</a> <a href="tel:**21*122%23">转接</a>
    <a href="https://foreign.example/outer"><table><tr><td><a>里面</a></td></tr></table></a>`);
  const article = page.locator('article', { hasText: '正文' });
  const address = page.url();
  // Writes an element as its name followed by its attribute names, for example "img src width
  // height". Whatever was removed is then missing from the list, and whatever slipped through
  // shows up as a difference.
  const kept = await article.evaluate((element) =>
    [...element.querySelectorAll('.richText *')].map((inner) =>
      [inner.localName, ...inner.getAttributeNames()].join(' '),
    ),
  );
  // The map and the marquee are gone, but the marquee's text may stay. A bare "a" is a link that
  // lost its address: the ftp one and the number with the asterisks. The browser's parser adds
  // tbody itself, and the cell lets one link stand inside another.
  expect(kept).toEqual([
    'img src width height',
    'p align style',
    'b',
    'table border',
    'tbody',
    'tr',
    'td colspan',
    'a href',
    'a',
    'a href',
    'a',
    ...['a href', 'table', 'tbody', 'tr', 'td', 'a'],
  ]);
  expect(await article.locator('p').getAttribute('style')).toBe('color: red;');

  await article.locator('img[src$="logo.svg"]').click();
  // 文件 has no address left and opens nothing. 里面 lies within the outer link and opens that one, so
  // "outer" comes before "link" in the expected list.
  for (const text of ['文件', '里面', '链接']) await article.getByText(text).click();
  expect(await page.evaluate(() => opened)).toEqual(['https://foreign.example/outer', 'https://foreign.example/link']);
  expect(page.url()).toBe(address);
});

/** The server has a newer version, and the user asks for it. */
async function askForUpdate(page: Page, address: string): Promise<void> {
  await app.reply(VersionRemoteService, 'newVersion', address);
  await tap(page, /^版本更新/);
  await page.locator('.confirm_box').waitFor();
}

/**
 * Sets an answer for the version before the screen opens, so that a newer one is on offer from the
 * start. askForUpdate() can replace the address later.
 */
async function openAbout(): Promise<Page> {
  const page = await app.open();
  await app.reply(VersionRemoteService, 'newVersion', 'https://lunvik.example/app');
  await openPlace(page, 'SettingPlace:SetupSettingHomeView');
  await watchPhone(page);
  return page;
}

test('the address of a new version reaches the phone only if it is one of the web', async () => {
  const page = await openAbout();
  // The script address goes first. If it got through, it would stand ahead of the web address in
  // the list and the exact comparison would fail.
  for (const address of ['javascript:alert(1)', 'https://lunvik.example/app']) {
    await askForUpdate(page, address);
    await tap(page, '确定');
    // Without this wait the next round could take the old box for its own.
    await page.locator('.confirm_box').waitFor({ state: 'detached' });
  }
  // Polls, because the phone may be called a little after the box has gone.
  await expect.poll(() => page.evaluate(() => opened)).toEqual(['https://lunvik.example/app']);
});

test("the back key says no to the browser's own question, and the screen stays", async () => {
  const page = await openAbout();
  await askForUpdate(page, 'https://lunvik.example/app');
  await page.evaluate(() => history.back());
  await page.locator('.confirm_box').waitFor({ state: 'detached' });
  // Gives a delayed change of screen 600 ms to show itself before the title is checked.
  await pass(page, 600);
  await title(page).toBe('关于Lunvik');
  expect(await page.evaluate(() => opened)).toEqual([]);
  // With the question gone, the next back press leaves the screen as usual.
  await leave(page, () => page.evaluate(() => history.back()));
});

test("a newer question of the browser's takes the older one's place", async () => {
  const page = await app.open();
  // Not awaited here, since the promise settles only after both questions are answered, and the
  // tap that does so comes below.
  const answers = page.evaluate(() =>
    Promise.all(['一', '二'].map((question) => window.app.shell.confirm('提示', question, '确定', '取消'))),
  );
  await expect.poll(() => page.locator('.confirm_box p').allInnerTexts()).toEqual(['二']);
  await tap(page, '确定');
  // The replaced question resolves to false, as if refused, so its caller isn't left waiting. The
  // tap on 确定 answers the second one.
  expect(await answers).toEqual([false, true]);
});

/** The secrets that a page under html/ needs; one that isn't named needs none. */
const needs: Readonly<Record<string, readonly string[]>> = {
  'ip.html': ['analyticsSiteId'],
  'ShareDynRoadLine.html': ['mapKey'],
  'TerminalMap.html': ['mapKey'],
  'TraffWfdzMap.html': ['mapKey'],
};

/** The secrets in a built page and in every script, style sheet and page that it can load, now or later. */
async function secretsBehind(path: string): Promise<string[]> {
  // A loop over a set also visits what is added on the way, and a set holds an address once. So
  // the search follows new files and still ends when pages name each other.
  const addresses = new Set([app.address + path]);
  let all = '';
  for (const address of addresses) {
    const response = await fetch(address);
    // The starting page itself must load, or a wrong path would pass as a page without secrets.
    // Other addresses are guesses and may be missing.
    if (address.endsWith(path)) expect(response.ok).toBe(true);
    if (!response.ok) continue;
    const text = await response.text();
    all += text;
    for (const [name] of text.matchAll(/[\w./-]+\.(?:js|css|html)\b/g)) {
      // The text doesn't tell what a name is relative to, so both bases are tried. "assets/a.js"
      // named in assets/b.js gives assets/assets/a.js and assets/a.js, and the one that doesn't
      // exist is skipped.
      for (const base of [address, app.address]) {
        const found = new URL(name, base).href;
        if (found.startsWith(app.address)) addresses.add(found);
      }
    }
  }
  // Returns the names of the secrets and not their values, so a failing test doesn't print them.
  return secrets.filter((name) => all.includes(MobileConstants_[name]));
}

test.skipIf(process.env.LIVE)('a page under html/ reaches no secret that it does not need', async () => {
  // The search finds what is there.
  expect(await secretsBehind('index.html')).toContain('signingSecret');
  // Takes the pages from the folder, so a new page is checked without being registered. If it
  // isn't in the list of needs, finding a secret there fails the test, with the page's name as the
  // message.
  for (const page of readdirSync('html').filter((name) => name.endsWith('.html'))) {
    const found = await secretsBehind(`html/${page}`);
    expect(
      found.filter((name) => !needs[page]?.includes(name)),
      page,
    ).toEqual([]);
  }
});
