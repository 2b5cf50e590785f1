// Pictures a screen as the sample user sees it: npm run look -- "TraffPlace:SetupJszView" out.png [width]
import { chromium } from 'playwright';
import { createServer } from 'vite';
import { findBrowser } from './prepare.mjs';

const [place = '', file = 'look.png', width = '390'] = process.argv.slice(2);
/** A running `npm run dev` serves, too, and saves the start of another server. */
const running = 'http://127.0.0.1:5173/';
/**
 * A refused connection rejects the fetch; here that becomes false instead of ending the script.
 */
const isRunning = await fetch(running).then(
  ({ ok }) => ok,
  () => false,
);
/**
 * With port 0 the system picks a free port, which can be read only once the server listens.
 */
const quiet = { mode: 'sample', logLevel: 'error', server: { host: '127.0.0.1', port: 0, hmr: false } };
const server = isRunning ? undefined : await createServer(quiet);
await server?.listen();
const address = server ? `http://127.0.0.1:${server.httpServer.address().port}/` : running;
const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage({
  viewport: { width: Number(width), height: 844 },
  hasTouch: true,
  locale: 'zh-CN',
  deviceScaleFactor: 2,
});
page.on('pageerror', (error) => console.error(error));
page.on('console', (message) => message.type() === 'error' && console.error(message.text()));
// An init script runs before the page's own, so the app finds this entry from its very start.
await page.addInitScript(() => localStorage.setItem('WebVersion.{}', '{"version":9999}'));
await page.goto(address);
await page.waitForFunction(() => window.app && document.querySelector('.screen'));
if (place) {
  await page.evaluate(() => window.app.login());
  await page.evaluate((token) => window.app.goTo(token), place);
  // Waiting for the pre-login screen to go would time out where that screen is itself the place
  // asked for.
  if (!place.includes('SetupPreLoginView')) await page.waitForSelector('.preLogin', { state: 'detached' });
}
await page.waitForTimeout(2000);
await page.screenshot({ path: file });
/**
 * The app may move on from the place asked for. This is checked after the picture is taken, so a
 * mismatch warns but still leaves a file.
 */
const shown = await page.evaluate(() => window.app.clientFactory.placeController.where?.token);
if (place && shown !== place) console.warn(`The app has led on: ${file} shows ${shown}, not ${place}`);
await browser.close();
await server?.close();
