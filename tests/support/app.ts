import { randomUUID } from 'node:crypto';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import type { Browser, BrowserContext, Page, Request } from 'playwright';
import { createServer, preview } from 'vite';
import { afterAll, afterEach, beforeAll, beforeEach, expect, inject } from 'vitest';
import type { Direction } from '../../sample/Director';
import { openPayload, readCall, writeReply } from '../../src/shared/rpc/serve';
import type { Service } from '../../src/shared/rpc/service';
import { services } from '../../src/shared/rpc/services';
import { launchBrowser } from './browser';
import { allSent, comeToRest, installClock, overlook } from './clock';
import { eventually, leave, shownNotices } from './steps';

interface Start {
  /** The place to open, such as `UserPlace:SetupLoginView`. */
  readonly place?: string;
  /** The phone number of a sample user who is logged in; the app is at home then, or at `place`. */
  readonly user?: string;
  /** One of `sample/pages` in the app's stead, such as `widgets`. */
  readonly samplePage?: string;
  /** What the phone keeps from earlier runs: item keys and texts. */
  readonly storage?: Readonly<Record<string, string>>;
  readonly width?: number;
  /** With the copy of the app that opens without a network; a build alone has one. */
  readonly keepsCopy?: boolean;
  /** No pause and no slide is jumped; see `clock.ts`. */
  readonly realTime?: boolean;
}

/** The guide has been seen: without this every start opens it. */
export const guideSeen = { 'WebVersion.{}': '{"version":9999}' };

/**
 * One app server and browser for a test file, and a new city for each test. Call it at the top of the file; `open` gives
 * a new phone with the app on it. An error that nobody caught fails the test. The pages of `sample/pages` are no part of
 * a build: their tests ask for the sources. A test that changes the build serves a `folder` of its own. With
 * `keepsPhones` a phone lasts until a test fails, and its city with it.
 */
export function useApp({ onSources = false, folder = '', keepsPhones = false } = {}) {
  let browser: Browser;
  let server: { close(): Promise<void> };
  let address = '';
  const contexts: BrowserContext[] = [];
  const errors: Error[] = [];

  beforeAll(async () => {
    const dist = onSources ? '' : folder || inject('dist');
    const quiet = { mode: 'sample', logLevel: 'error' } as const;
    if (dist) {
      const started = await preview({ ...quiet, build: { outDir: dist }, preview: { host: '127.0.0.1', port: 0 } });
      address = addressOf(started.httpServer.address());
      server = started;
    } else {
      const started = await createServer({ ...quiet, server: { host: '127.0.0.1', port: 0, hmr: false, watch: null } });
      await started.listen();
      address = addressOf(started.httpServer?.address());
      server = started;
    }
    browser = await launchBrowser();
    if (!dist) await readSources();
  });

  /** The server reads the sources at the first visit, which takes longer than a test may wait. */
  async function readSources(): Promise<void> {
    const page = await browser.newPage();
    await page.goto(address, { timeout: 0 });
    await page.close();
  }

  const ask = (path: string, init?: RequestInit) => fetch(`${address}sample/${path}`, init);
  const forgetCalls = () => ask('calls', { method: 'DELETE' });
  const answer = (direction: Direction) => ask('answers', { method: 'POST', body: JSON.stringify(direction) });

  beforeEach(() => (contexts.length ? forgetCalls() : ask('world', { method: 'DELETE' })));

  afterEach(async ({ task }) => {
    const failure = task.result?.errors?.[0];
    const phones = contexts.flatMap((context) => context.pages());
    if (failure) failure.message += (await Promise.all(phones.map(describePhone))).join('');
    if (!keepsPhones || failure) await Promise.all(contexts.splice(0).map((context) => context.close()));
    expect(errors.splice(0)).toEqual([]);
  });

  afterAll(async () => {
    await browser?.close();
    await server?.close();
  });

  /** A new phone that has opened nothing yet. */
  async function blank({ storage = guideSeen, width = 390, keepsCopy = false, realTime = false }: Start = {}) {
    const context = await browser.newContext({
      viewport: { width, height: 844 },
      hasTouch: true,
      locale: 'zh-CN',
      timezoneId: 'Asia/Shanghai',
      serviceWorkers: keepsCopy ? 'allow' : 'block',
    });
    contexts.push(context);
    context.setDefaultTimeout(30_000);
    // Once per phone: a reload keeps what the app has written.
    await context.addInitScript((items) => {
      // A frame that couldn't be loaded has no storage.
      if (window !== top) return;
      if (!localStorage.length) for (const [key, text] of Object.entries(items)) localStorage.setItem(key, text);
    }, storage);
    const page = await (realTime ? context.newPage() : installClock(context));
    page.on('pageerror', (error) => errors.push(error));
    return page;
  }

  return {
    get address() {
      return address;
    },

    blank,

    async open(start: Start = {}): Promise<Page> {
      const { user, place = user ? 'HomePlace:SetupHomeView' : '', samplePage } = start;
      const page = await blank(start);
      const path = samplePage ? `sample/pages/${samplePage}.html` : `#${user ? '' : place}`;
      await page.goto(address + path);
      await page.waitForFunction(() => window.app && document.querySelector('.screen'));
      if (user) {
        await leave(page, () =>
          page.evaluate(
            async ([phone, token]) => {
              await window.app.login(phone);
              window.app.goTo(token);
            },
            [user, place] as const,
          ),
        );
        // Home's rows change places while their news come in: a tap could open the neighbour.
        if (!start.place) await comeToRest(page, 0);
      }
      return page;
    },

    /** The calls of these methods since the test began, or since `forgetCalls`. */
    async calls(...methods: string[]): Promise<[method: string, ...args: unknown[]][]> {
      await Promise.all(contexts.flatMap((context) => context.pages()).map(allSent));
      const all: { method: string; args: unknown[] }[] = await (await ask('calls')).json();
      return all.filter(({ method }) => methods.includes(method)).map(({ method, args }) => [method, ...args]);
    },
    forgetCalls,

    /** Has the next call of a method end otherwise: `{ method: 'UserRemoteService.login', status: 500 }`. */
    answer,

    /** Stops the city's clock at a time of day such as `10:30`, for the rest of the story. */
    setClock: (clock: string) => ask('clock', { method: 'POST', body: clock }),

    /** Has the next call of a method get this value. */
    reply: (service: Service, method: string, value: unknown) =>
      answer({ method: `${service.interfaceName}.${method}`, body: writeReply(service, method, value) }),

    /**
     * The next call of a method such as `addUserVeh`, or of an upload such as `ssp/uploadData`, reaches the server,
     * but its answer waits: `const late = await app.hold(page, 'advise'); …; await late.release()`.
     */
    async hold(page: Page, method: string) {
      let isTaken = false;
      let onAnswer: (ends: { deliver: () => Promise<void>; lose: () => Promise<void> }) => void;
      const answered = new Promise<Parameters<typeof onAnswer>[0]>((resolve) => {
        onAnswer = resolve;
      });
      await page.route('**', async (route, request) => {
        if (isTaken || !isCallOf(method, request)) return route.fallback();
        isTaken = true;
        const response = await route.fetch();
        overlook(page, request);
        onAnswer({
          async deliver() {
            await route.fulfill({ response });
            await (await request.response())?.finished();
            // One turn for the app to read it.
            await page.evaluate(() => fetch('data:,').then(() => {}));
          },
          lose: () => route.abort(),
        });
      });
      return {
        /** Waits until the server has done what was asked. */
        async reached(): Promise<void> {
          await eventually(page, () => isTaken).toBe(true);
          await answered;
        },
        /** Waits until the app has the answer. */
        async release(): Promise<void> {
          await this.reached();
          await (await answered).deliver();
        },
        /** The connection breaks: the server has done it, and the app can't know. */
        async lose(): Promise<void> {
          await this.reached();
          await (await answered).lose();
        },
      };
    },

    /** For a test that breaks something on purpose: gives the errors and forgets them. */
    takeErrors: () => errors.splice(0),
  };
}

function isCallOf(method: string, request: Request): boolean {
  if (request.method() !== 'POST') return false;
  if (!request.headers()['content-type']?.includes('rpc')) return new URL(request.url()).pathname.endsWith(method);
  return readCall(openPayload(request.postData() ?? ''), Object.values(services)).name === method;
}

/** Where a failed story left the phone, for its message. */
async function describePhone(page: Page): Promise<string> {
  const picture = join(tmpdir(), `lunvik-failed-${randomUUID().slice(0, 8)}.png`);
  const facts = [
    page.evaluate(() => window.app?.clientFactory.placeController.where?.token ?? 'no place'),
    shownNotices(page).then((texts) => `shows ${texts.length ? texts.join(' | ') : 'no notice'}`),
    page.screenshot({ path: picture }).then(() => picture),
  ];
  // A page that hangs gives no answer.
  const tooLate = setTimeout(5000, 'no answer');
  const told = facts.map((fact) => Promise.race([fact, tooLate]).catch(({ message }: Error) => message.split('\n')[0]));
  return `\nThe phone is at ${(await Promise.all(told)).join(', ')}`;
}

function addressOf(bound: AddressInfo | string | null | undefined): string {
  return `http://127.0.0.1:${(bound as AddressInfo).port}/`;
}
