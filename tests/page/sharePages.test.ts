/*
 * Opens the shared pages and the framed maps by their address, outside the app's own screens, and
 * reads what they show and request. A test takes a blank page and sets its routes and listeners
 * before `goto`, because requests already leave during the load. Recorded requests stay in arrays
 * local to their test. Markup in foreign texts is judged by the resulting DOM: what stays
 * readable, and which elements or attributes are gone.
 */
import type { Page } from 'playwright';
import { expect, test } from 'vitest';
import { useApp } from '../support/app';
import { eventually, pass, stopClock } from '../support/steps';

const app = useApp();

/**
 * The names come in DOM order, so an expected list fixes the number and order of the markers as
 * well.
 */
const pictures = (page: Page) =>
  eventually(page, () =>
    page
      .locator('img.leaflet-marker-icon')
      .evaluateAll((images) => images.map((image) => image.getAttribute('src')!.split('/').at(-1))),
  );

test('a shared trip is followed through a failed refresh, to its end, and then only once a minute', async () => {
  const page = await app.blank();
  const [from, to] = ['114.305|30.592', '114.306|30.593'];
  const replies = [
    `null@null@null@null@${from}@false@null@null@false`,
    null,
    `${from},${to},#0f0@${to},<b>9,#0f0@${from},${to}@${to},2~${to},9@${to}@true@${to},90@${to},08:15@true`,
  ];
  const asked: string[] = [];
  await page.route('**/road/sharedynroadline*', (route) => {
    // `push` gives the new length, so the first request takes index 0 and the second the `null`
    // that aborts it; from the third on the index stays 2.
    const body = replies[Math.min(asked.push(new URL(route.request().url()).search) - 1, 2)];
    return body ? route.fulfill({ body }) : route.abort();
  });
  await page.goto(`${app.address}html/ShareDynRoadLine.html?linename=7_%E8%B7%AF&from=chat`);
  await pictures(page).toEqual(['mylocation01.png', 'qi.png']);
  await stopClock(page);
  await pass(page, 10_000);
  await page.getByText('路线刷新失败').waitFor();
  await pictures(page).toEqual(['mylocation01.png', 'qi.png']);
  await pass(page, 10_000);
  await pictures(page).toEqual(['qi.png', 'zhong.png', 'shiguA.png']);
  expect(await page.locator('.drawTrip_speed, .drawTrip_time').allTextContents()).toEqual(['<b>9Km/h', '08:15']);
  // Until here 10 seconds brought the next request. Now 59 seconds bring none, and one more second
  // brings the fourth. The recorded queries also show that `from=chat` isn't passed on.
  await pass(page, 59_000);
  expect(asked).toEqual(Array(3).fill('?linename=7_%E8%B7%AF'));
  await pass(page, 1000);
  await expect.poll(() => asked.length).toBe(4);
});

test('an article and a comment are decoded, and nothing in them runs', async () => {
  const page = await app.blank();
  // Encoded, the plus is `%2B` and has to stay a plus, while the bare one in `zone` has to become
  // a space.
  const content = encodeURIComponent('<p>a+b<img src=x onerror="document.title=1"></p>');
  await page.route('**/sharenews?newsId=12', (route) =>
    route.fulfill({ json: { zone: 'one+two', pic: 'null', content } }),
  );
  await page.route('**/gg01.png', (route) => route.abort());
  await page.goto(`${app.address}html/ShareNewsDetail.html?id=12`);
  await page.getByText('one two').waitFor();
  await page.locator('.news_banner[data-missing]').waitFor();
  await expect.poll(() => page.locator('#content p').innerHTML()).toBe('a+b<img src="x" data-missing="">');
  expect(await page.locator('#pic').isVisible()).toBe(false);
  await page.goto(`${app.address}html/ShareNewsDetail.html?id=99999`);
  await page.getByText('暂时无法显示这篇资讯。').waitFor();

  const json = { counts: '12', comment: encodeURIComponent('<i>好险</i>') };
  // The page sends its whole query as the value of `id`, hence `id=id=`. Plus, slash and equals
  // signs must arrive unescaped, or the pattern doesn't match.
  await page.route(/sharevideocomment\?id=id=v7\+a\/Q==$/, (route) => route.fulfill({ json }));
  await page.goto(`${app.address}html/ShareVideo.html?id=v7+a/Q==`);
  await page.getByText('观看12').waitFor();
  expect(await page.locator('#comment').textContent()).toBe('<i>好险</i>');
  // The duration is NaN until the metadata have loaded, and NaN isn't greater than 0, so the
  // polling goes on.
  await expect
    .poll(() => page.locator('video').evaluate((video: HTMLVideoElement) => video.duration))
    .toBeGreaterThan(0);
});

test.for(['ShareDynRoadLine', 'ShareNewsDetail', 'ShareVideo'])('%s asks nothing for a bad link', async (name) => {
  const page = await app.blank();
  const asked: string[] = [];
  page.on(
    'request',
    (request) => /\/(road|service|xcjl|map)\//.test(new URL(request.url()).pathname) && asked.push(request.url()),
  );
  // `%E` is a cut-off escape, on which `decodeURIComponent` throws. None of these queries has the
  // `linename` that the road page is opened with above.
  for (const query of ['', '?', '?id=', '?id=%E', '?id=../../user/x', '?id=<script>alert(1)</script>', '?id=1?a=b']) {
    await page.goto(`${app.address}html/${name}.html${query}`);
    expect(await page.locator('.sharePage_notice').textContent(), query).toContain('链接无效');
  }
  expect(asked).toEqual([]);
});

test.for([
  ['TerminalMap', 'myMap', ['1~<i>路~<b>店~114.305,30.592@broken', 'Vessa市'], '名称：<b>店\n地址：<i>路'],
  [
    'TraffWfdzMap',
    'traffwdfzMap',
    ['Vessa市', '中山路', '<b>', '罚<b onclick="1">200</b><script>1</script>'],
    '<b>\n罚200',
  ],
] as const)('%s marks what its host page names', async ([name, host, data, text]) => {
  const page = await app.blank();
  const body = `<meta charset="utf-8"><iframe src="${name}.html" width="380" height="600"></iframe>`;
  await page.route('**/host.html', (route) => route.fulfill({ body, contentType: 'text/html' }));
  // The script runs in the frame too. The check for `top` leaves the object to the host page
  // alone, so the map has to reach it through its parent.
  await page.addInitScript(
    ([key, values]) => {
      const loadMap = ({ callback }: { callback(...given: unknown[]): void }) => callback(...values);
      if (window === top) Reflect.set(window, key, { loadMap });
    },
    [host, data] as const,
  );
  await page.goto(`${app.address}html/host.html`);
  const frame = page.frameLocator('iframe');
  await frame.locator('#pushPop[hidden]').waitFor({ state: 'attached' });
  // A click needs exactly one match, so the part `broken` after the `@` must not become a second
  // marker.
  await frame.locator('img.leaflet-marker-icon').click();
  expect(await frame.locator('.InfoWindow').innerText()).toBe(text);
  expect(await frame.locator('.InfoWindow').locator('script, [onclick]').count()).toBe(0);
});

test('the relay counts what its parent posts, and nothing from another window', async () => {
  const page = await app.blank();
  const body = '<iframe src="ip.html"></iframe><iframe src="about:blank"></iframe>';
  await page.route('**/host.html', (route) => route.fulfill({ body, contentType: 'text/html' }));
  await page.goto(`${app.address}html/host.html`);
  const [, relay, other] = page.frames();
  // This comes from a sibling frame and is sent first: if it were counted, it would lead the list
  // below.
  await other.evaluate(() => parent[0].postMessage('trackPageview_Foreign_View', '*'));
  await page.evaluate(() => {
    for (const text of ['trackPageview_HljsPlace_OrderListView', 'other_1', 'trackEvent_a_b_c_d'])
      window[0].postMessage(text, '*');
  });
  await expect
    .poll(() => relay.evaluate(() => Reflect.get(window, 'analyticsCommands')))
    .toEqual([
      ['_trackPageview', '/virtual/HljsPlace/OrderListView'],
      ['_trackEvent', 'a', 'b', 'c'],
    ]);
});
