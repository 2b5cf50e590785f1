import type { Browser, BrowserContext } from 'playwright';
import { type PreviewServer, preview } from 'vite';
import { writeReply } from '../../src/shared/rpc/serve';
import type { Service } from '../../src/shared/rpc/service';
import { launchBrowser } from '../../tests/support/browser';
import { buildForPhones } from './buildForPhones';
import { Phone } from './Phone';

/** What a phone keeps from one run to the next, without its cache: stored items and cookies. */
type Kept = Awaited<ReturnType<BrowserContext['storageState']>>;

/** Texts that show once a screen stands. */
export const firstScreen = '.preLogin h1';
export const homeRows = '.selectWidgetList_name';

/** By then a start has opened its analytics frame and asked for a new version. */
const startEnd = 6000;

/** The build that phones get, with the sample city's server behind it. */
export class Bench {
  static readonly dist = 'node_modules/.bench';
  readonly address: string;
  private readonly server: PreviewServer;
  private readonly browser: Browser;
  private user: Promise<Kept> | undefined;

  static async open(): Promise<Bench> {
    await buildForPhones(Bench.dist);
    const server = await preview({
      mode: 'sample',
      logLevel: 'error',
      build: { outDir: Bench.dist },
      preview: { host: '127.0.0.1', port: 0 },
    });
    return new Bench(server, await launchBrowser());
  }

  private constructor(server: PreviewServer, browser: Browser) {
    this.server = server;
    this.browser = browser;
    this.address = server.resolvedUrls!.local[0];
  }

  /** Of somebody who has seen the guide, and isn't logged in. */
  guest(): Kept {
    const localStorage = [{ name: 'WebVersion.{}', value: '{"version":9999}' }];
    return { cookies: [], origins: [{ origin: new URL(this.address).origin, localStorage }] };
  }

  /** Of the sample user, who has logged in and seen home, with more `items` on the phone. */
  async loggedIn(items: Record<string, string> = {}): Promise<Kept> {
    const kept = structuredClone(await this.seenHome());
    kept.origins[0]!.localStorage.push(...Object.entries(items).map(([name, value]) => ({ name, value })));
    return kept;
  }

  private seenHome(): Promise<Kept> {
    this.user ??= this.withPhone(this.guest(), async (phone) => {
      const { page } = phone;
      await phone.start(firstScreen);
      await phone.tap(phone.button('登录'));
      await page.getByRole('textbox', { name: '手机号码' }).fill('13800000000');
      await page.getByRole('textbox', { name: '登录密码' }).fill('abc123');
      await phone.tap(phone.button('登录'), homeRows);
      await phone.rest();
      return page.context().storageState();
    });
    return this.user;
  }

  /** Gives a new phone with an empty cache, for as long as `use` takes. */
  async withPhone<T>(kept: Kept, use: (phone: Phone) => Promise<T>): Promise<T> {
    const context = await this.browser.newContext({
      baseURL: this.address,
      storageState: kept,
      viewport: { width: 390, height: 844 },
      hasTouch: true,
      locale: 'zh-CN',
      timezoneId: 'Asia/Shanghai',
    });
    try {
      return await use(await Phone.of(await context.newPage()));
    } finally {
      await context.close();
    }
  }

  /** The same, with the sample user at home and everything loaded. `items` are stored before the start. */
  async atHome<T>(use: (phone: Phone) => Promise<T>, items: Record<string, string> = {}): Promise<T> {
    return this.withPhone(await this.loggedIn(items), async (phone) => {
      await phone.start(homeRows);
      await phone.page.waitForTimeout(startEnd - (await phone.page.evaluate(() => performance.now())));
      return use(phone);
    });
  }

  /** Has the next call of a method get this value. */
  async reply(service: Service, method: string, value: unknown): Promise<void> {
    const direction = { method: `${service.interfaceName}.${method}`, body: writeReply(service, method, value) };
    await fetch(`${this.address}sample/answers`, { method: 'POST', body: JSON.stringify(direction) });
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.server.close();
  }
}
