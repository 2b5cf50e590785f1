import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { expect, vi } from 'vitest';

/** No display, no graphics card, and no sandbox, which root can't have: only our own pages are opened. */
const environment = {
  EGL_PLATFORM: 'surfaceless',
  LIBGL_ALWAYS_SOFTWARE: '1',
  WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
};
const browserOptions = { binary: 'cog', args: ['--automation', '--platform=headless'] };

/** In a text for `type`: held while the keys behind it are pressed. */
export const control = '\uE009';

/** A browser with the engine of iPhones. Playwright can't drive it, so this speaks plain WebDriver. */
export async function launchWebKit() {
  const port = await findFreePort();
  // The browser may outlive its driver. So both end once the pipe to `cat` closes: at `quit`, or when this process dies.
  const driver = spawn('sh', ['-c', `WPEWebDriver --port=${port} & cat; kill 0`], {
    env: { ...process.env, ...environment },
    stdio: ['pipe', 'ignore', 'ignore'],
    detached: true,
  });

  let session = '';
  async function order(path: string, body: object) {
    const address = `http://127.0.0.1:${port}/session${session}${path}`;
    const answer = await fetch(address, { method: 'POST', body: JSON.stringify(body) });
    const { value } = await answer.json();
    if (!answer.ok) throw new Error(`${value.error} ${value.message}\n${JSON.stringify(body)}`);
    return value;
  }
  /** Tries again what can't be done yet. */
  const untilDone = <T>(action: () => Promise<T>) => vi.waitFor(action, { timeout: 30_000 });
  const capabilities = { alwaysMatch: { 'wpe:browserOptions': browserOptions } };
  session = `/${(await untilDone(() => order('', { capabilities }))).sessionId}`;

  const toElement = (xpath: string, action: string, body = {}) =>
    untilDone(async () => {
      const element = await order('/element', { using: 'xpath', value: xpath });
      await order(`/element/${Object.values(element)[0]}/${action}`, body);
    });

  /** Calls the function in the page: it can use nothing from outside itself. */
  const run = <T, A extends unknown[]>(action: (...args: A) => T, ...args: A): Promise<T> =>
    order('/execute/sync', { script: `return (${action})(...arguments)`, args });

  return {
    run,

    async open(url: string): Promise<void> {
      await order('/url', { url });
      // The order may end with the page before.
      await expect.poll(() => run(() => location.href)).toContain(url);
    },

    /** Taps the first element with this text. */
    tap: (text: string) => toElement(`//*[text()[normalize-space()="${text}"]]`, 'click'),

    /** Presses keys in the text box of this name. */
    type: (name: string, text: string) => toElement(`//*[@aria-label="${name}"]`, 'value', { text }),

    async quit(): Promise<void> {
      driver.stdin.end();
      await once(driver, 'exit');
    },
  };
}

async function findFreePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  server.close();
  return port;
}
