/*
 * Compares starts of the app with a static copy of its first screen. A first visit yields both the
 * scripts that had loaded by then and the copy, which is written into the build's folder as
 * `still.html`; this has to happen before the timed cases, since one of them opens it. The four
 * kinds of start then go through `medians` together, and their ratios are printed beside the
 * times.
 */
import { readFile, writeFile } from 'node:fs/promises';
import { gzipSync } from 'node:zlib';
import { PushMsgGroup, ServiceInfo } from '../../../src/shared/_enum/ServiceInfo';
import { Bench, firstScreen, homeRows } from '../Bench';
import { medians, print } from '../figures';
import { storedPushes, userId } from '../storedPushes';

/** The start of a guest and of a user, against the least that a browser needs to show the first screen. */
export async function measure(bench: Bench): Promise<void> {
  const { scripts, still } = await bench.withPhone(bench.guest(), async (phone) => {
    const { drawn } = await phone.start(firstScreen);
    return phone.page.evaluate(copyFirstScreen, drawn);
  });
  await writeFile(`${Bench.dist}/still.html`, still);
  let size = 0;
  // A URL's path begins with a slash, so it can be appended to the folder as it is.
  for (const path of scripts) size += gzipSync(await readFile(Bench.dist + path)).length;
  print('script before the first screen, compressed', size / 1000, 'kB', 60);

  const user = await bench.loggedIn();
  const driver = await bench.loggedIn(fiveYears());
  const { page, first, home, later } = await medians(9, {
    page: () => bench.withPhone(bench.guest(), (phone) => phone.start(firstScreen, 'still.html')),
    first: () => bench.withPhone(bench.guest(), (phone) => phone.start(firstScreen)),
    home: () => bench.withPhone(user, (phone) => phone.start(homeRows)),
    later: () => bench.withPhone(driver, (phone) => phone.start(homeRows)),
  });
  print("a static page with the first screen's content", page.drawn, 'ms');
  print('start to the first screen', first.drawn, 'ms');
  print('  against the static page', first.drawn / page.drawn, 'times', 1.4);
  print('logged-in start to home with its rows', home.drawn, 'ms');
  print('  against the static page', home.drawn / page.drawn, 'times', 3);
  print('  its longest task (0: none over 50 ms)', home.longestTask, 'ms', 120);
  print('the same for a driver of five years', later.drawn, 'ms');
  print('  against the fresh one', later.drawn / home.drawn, 'times', 1.2);
  print('  its longest task', later.longestTask, 'ms');
}

/** As full as the phone lets its records become. */
function fiveYears(): Record<string, string> {
  // The group of `行车记录` gets 200 pushes, every other group 20.
  const pushes = PushMsgGroup.values.map(({ name, groupId }) =>
    storedPushes(name, groupId, name === ServiceInfo.行车记录.code ? 200 : 20),
  );
  // One order an hour, oldest first: number 0 is 100 hours old, number 99 one hour. The padding
  // gives each a mark of its own with 32 characters, for number 7 an `a` 31 times and then the 7.
  const orders = Array.from({ length: 100 }, (_, at) => ({
    marks: [String(at).padStart(32, 'a')],
    time: String(Date.now() - (100 - at) * 3_600_000),
    userId,
    bizName: '交通违法缴款',
    orderNo: String(2_026_000_000 + at),
    orderTime: '20260101120000',
    payType: 'UNION',
    outcome: 'success',
    orderStatus: 0,
    isTold: true,
  }));
  // The pushes of each group come as a record of their own, and all are merged with the orders
  // into one.
  return Object.assign({ 'LocalHandedOrders.{}': JSON.stringify({ orders }) }, ...pushes);
}

/** In the page: the scripts that had come when it was drawn, and one file that looks the same without any. */
function copyFirstScreen(drawn: number) {
  // `drawn` has to be on the page's performance clock, as `responseEnd` is. A file that was still
  // loading at that moment is left out.
  const loaded = (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
    .filter(({ responseEnd }) => responseEnd < drawn)
    .map(({ name }) => name);
  // A sheet without an address is inline and stays in; a linked one is kept only if it had come by
  // then.
  const sheets = [...document.styleSheets].filter(({ href }) => !href || loaded.includes(href));
  const rules = sheets.flatMap(({ cssRules }) => [...cssRules].map(({ cssText }) => cssText));
  const metas = [...document.querySelectorAll('meta')].map(({ outerHTML }) => outerHTML);
  // The rules go inline and no script is added, so the copy shows its content without starting the
  // app. The browser closes the tags left open.
  return {
    scripts: loaded.map((address) => new URL(address).pathname).filter((path) => path.endsWith('.js')),
    still: `<!doctype html><html lang="zh-CN">${metas.join('')}<style>${rules.join('')}</style>
      <body>${document.getElementById('root')!.outerHTML}`,
  };
}
