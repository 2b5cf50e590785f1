/*
 * Checks createShell, which takes a function returning whatever abilities a phone has and fills
 * the gaps from the browser. The phone's side is a small object in each test and may be empty,
 * late or failing; the browser's side is a stubbed navigator. Timers are fake, so a timeout of
 * seconds passes at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createShell } from '../../../src/platform/shell/createShell';
import type { PhoneShell } from '../../../src/platform/shell/Shell';

const browserPosition = { latitude: 30, longitude: 114 };
/**
 * Answers synchronously, with numbers, so a result equal to this position means that the browser
 * was asked or that the phone's texts were converted.
 */
const inBrowser = { getCurrentPosition: vi.fn((found) => found({ coords: browserPosition })) };

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('navigator', {
    geolocation: inBrowser,
    onLine: true,
    userAgent: 'Mozilla/5.0 (Linux; Android 13; Mi-4c)',
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const never = new Promise<never>(() => {});
/**
 * Throws during the call itself instead of returning a rejected promise; the shell has to treat
 * both as a failure.
 */
const fails = (reason: unknown) => () => {
  throw reason;
};

// Whatever the phone does ends in numeric coordinates or in a failure with a code. The texts "30"
// and "114" become numbers, empty ones count as unavailable (2), a thrown text gives 0, a bare 2
// becomes the code itself, and silence ends as a timeout (3).
test.each<[string, PhoneShell, unknown]>([
  ['missing: the browser answers', {}, browserPosition],
  ['in texts', { getPosition: async () => ({ latitude: '30', longitude: '114' }) as never }, browserPosition],
  ['empty: not to be had', { getPosition: async () => ({ latitude: '', longitude: null }) as never }, { code: 2 }],
  ['failing at once: a failure, and the browser stays out', { getPosition: fails('no satellite') }, { code: 0 }],
  ['failing with a plain record', { getPosition: () => Promise.reject({ code: 1, message: '' }) }, { code: 1 }],
  ['failing with a bare number', { getPosition: () => Promise.reject(2) }, { code: 2 }],
  ['never answering: too late', { getPosition: () => never }, { code: 3 }],
])('a position has one outcome: %s', async (_, phone, outcome) => {
  const answer = createShell(() => phone)
    .getPosition({ timeout: 2000 })
    .catch((failure) => failure);
  // The failure was turned into a plain value before time moves on, so a rejection during these 60
  // seconds is already handled. They far exceed the timeout of 2000 ms.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await answer).toMatchObject(outcome as object);
});

test('nothing is heard after the end', async () => {
  let tellHeading: (heading: number) => void = () => {};
  let tellProgress: ((percent: number) => void) | undefined;
  const shell = createShell(() => ({
    watchHeading(_, onHeading) {
      tellHeading = onHeading;
      // Stopping does nothing on this phone, so it goes on telling. The shell itself has to drop
      // the 91 after the stop, and likewise the 100 after the download has ended.
      return () => {};
    },
    async download(_address, _folder, _name, onProgress) {
      tellProgress = onProgress;
      onProgress?.(50);
      return 'file:///a.mp4';
    },
  }));
  const heard: number[] = [];
  const hear = (value: number) => heard.push(value);

  const stop = shell.watchHeading(500, hear);
  tellHeading(90);
  stop();
  tellHeading(91);
  await shell.download('/a', 'folder', 'a.mp4', hear);
  tellProgress?.(100);
  expect(heard).toEqual([90, 50]);
});

test('a phone tells of itself what it knows, the browser the rest', () => {
  const { device } = createShell(() => ({ device: { platform: 'Phone', uuid: '7' } }));
  // The phone's own fields win and the user agent supplies model and system version. What neither
  // knows is an empty text, not undefined.
  expect(device).toEqual({ model: 'Mi-4c', platform: 'Phone', uuid: '7', shellVersion: '', systemVersion: '13' });
});

test('a phone is asked to open addresses of the web only', () => {
  vi.stubGlobal('document', { baseURI: 'https://lunvik.example/' });
  const openInAppBrowser = vi.fn();
  const shell = createShell(() => ({ openInAppBrowser }));
  // A URL parser drops the leading space and the line break in the second address, which makes it
  // a script address too. It does not drop a no-break space, so the last one is a relative path
  // and resolves against the page's address.
  const addresses = [
    'javascript:alert(1)',
    ' Java\nScript:1',
    'file:///data',
    'data:text/html,x',
    'https://a.example/',
    '\u00a0javascript:1',
  ];
  for (const address of addresses) shell.openInAppBrowser(address, 'title');
  expect(openInAppBrowser.mock.calls).toEqual([
    ['https://a.example/', 'title'],
    ['https://lunvik.example/%C2%A0javascript:1', 'title'],
  ]);
});
