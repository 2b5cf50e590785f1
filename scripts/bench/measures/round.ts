import { allPlaceClasses } from '../../../src/client/places';
import type { Fix } from '../../../src/platform/shell';
import { installLedger, pageListeners } from '../../../tests/support/ledger';
import type { Bench } from '../Bench';
import { print } from '../figures';
import type { Phone } from '../Phone';

const views = allPlaceClasses().flatMap(({ prefix, views }) => views.map((view) => `${prefix}:${view}`));
const home = 'HomePlace:SetupHomeView';

/** Maps and videos that show only what a tap hands them: from where, by which tap, to which view. */
const ways: readonly (readonly [from: string, tap: string, to: string])[] = [
  ['AnalysePlace:HighOccurViolation', 'main button:has-text("超速行驶")', 'HighOccurMap'],
  ['TraffPlace:SetupQueryViolationsView', 'button:has-text("违法位置")', 'SetupWfdzView'],
  ['TraffPlace:SetupExaminedAddrView', 'button.site', 'SetupExaminedAddrMap'],
  ['LocationPlace:SetupMyRoadLineView', '.RoadLineSwitchPanel_line', 'SetupRoadLineDetailView'],
  ['RoadVideoPlace:SetupRoadVideoHomeView', 'button.open', 'SetupMyRoadVideoView'],
  ['XcjlPlace:SetupXcjlServiceView', 'button:has-text("车辆启动提醒")', 'SetupMvrStartUpLocationView'],
];

/** The start's last timer has run by then. */
const startEnd = 12_000;
/** Notices and the pauses of a screen that was left end by themselves within this time. */
const lastPause = 5000;

/**
 * What a user's round through every view leaves behind at home. The first round may set up what is needed once, and
 * fills the places where a list waits for its screen's next visit; the second must add nothing to that.
 */
export async function measure(bench: Bench): Promise<void> {
  const [start, first, second] = await bench.withPhone(await bench.loggedIn(), async (phone) => {
    const { page, devtools } = phone;
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await page.addInitScript(installLedger);
    await page.addInitScript(installPhone);
    await page.goto(`#${home}`);
    await devtools.send('Animation.setPlaybackRate', { playbackRate: 20 });
    await page.waitForTimeout(startEnd);
    // Playwright adds listeners of its own when it is first asked for an element: they belong to the start's count.
    await page.locator('.screen').evaluate(() => {});
    const counts = [await count(phone)];
    for (let round = 0; round < 2; round++) {
      await goRound(phone);
      counts.push(await count(phone));
    }
    return counts;
  });

  for (const [round, before, after] of [
    ['first', start, first],
    ['second', first, second],
  ] as const) {
    const aim = round === 'second' ? 0 : undefined;
    console.log(`  left by the ${round} round through ${views.length} views`);
    for (const [lists, most] of [['running', 0] as const, ['held', aim] as const]) {
      for (const [what, names] of Object.entries(after[lists])) {
        const added = without(names, before[lists][what]);
        print(`  ${what}`, added.length, '', most);
        for (const name of new Set(added)) console.log(`      ${name}`);
      }
    }
    print('  listeners in all', after.jsEventListeners - before.jsEventListeners, '', aim);
    print('  nodes', after.nodes - before.nodes, '');
    print('  memory', (after.usedSize - before.usedSize) / 1000, 'kB', round === 'second' ? 2000 : undefined);
  }
}

async function goRound({ page }: Phone): Promise<void> {
  const asking = new Set<unknown>();
  page.on('request', (request) => asking.add(request));
  page.on('requestfinished', (request) => asking.delete(request));
  page.on('requestfailed', (request) => asking.delete(request));
  const settle = async () => {
    do await page.evaluate(standStill);
    while (asking.size);
  };
  const open = async (view: string) => {
    await page.evaluate((token) => location.assign(`#${token}`), view);
    await settle();
  };

  for (const view of views) await open(view);
  for (const [from, tap, to] of ways) {
    await open(from);
    // A guide may lie over it.
    await page.locator(tap).first().dispatchEvent('click');
    await page.waitForURL(new RegExp(`:${to}$`), { waitUntil: 'commit' });
    await settle();
    // A map listens on the page while it is touched.
    if (await page.locator('.LeafletMap').count()) await page.touchscreen.tap(30, 400);
  }
  await open(home);
  await page.waitForTimeout(lastPause);
}

async function count({ page, devtools }: Phone) {
  // What one collection frees may have held more.
  for (let turn = 0; turn < 3; turn++) await devtools.send('HeapProfiler.collectGarbage');
  const open = (kind: Parameters<typeof ledger.open>[0]) => page.evaluate((one) => ledger.open(one), kind);
  const running: Record<string, string[]> = {
    'listeners on window and document': await pageListeners(devtools),
    timeouts: await open('timeout'),
    intervals: await open('interval'),
    'requests for a frame': await open('frame'),
    'watches of position and heading': await open('watch'),
  };
  // Whatever still listens to the app's own events for a screen holds that screen.
  const held: Record<string, string[]> = { screens: await open('screen'), observers: await open('observer') };
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  return { running, held, usedSize, ...(await devtools.send('Memory.getDOMCounters')) };
}

/** What is left of the names: each of `others` takes out one that is the same. */
function without(names: readonly string[], others: readonly string[]): string[] {
  const rest = [...names];
  for (const other of others) if (rest.includes(other)) rest.splice(rest.indexOf(other), 1);
  return rest;
}

/** In the page. */
async function standStill(): Promise<void> {
  for (let still = 0; still < 4; still = document.querySelector('.sliding') ? 0 : still + 1) {
    await new Promise(requestAnimationFrame);
  }
}

/** In the page: a phone that stands in the city, and notes its watches and the screens that it shows. */
function installPhone(): void {
  const fix = { longitude: 114.30524, latitude: 30.59276, accuracy: 8 } as Fix;
  globalThis.phoneShell = {
    getPosition: async () => fix,
    watchPosition(_, onFix) {
      queueMicrotask(() => onFix(fix));
      return ledger.note('watch');
    },
    watchHeading: () => ledger.note('watch'),
  };
  new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (node instanceof Element && node.matches('.screen')) ledger.note('screen', node);
    }
  }).observe(document, { childList: true, subtree: true });
}
