// Pictures a screen as the sample user sees it: npm run look -- "TraffPlace:SetupJszView" out.png [width]
import { chromium } from 'playwright';
import { createServer } from 'vite';
import { findBrowser } from './prepare.mjs';

const [place = '', file = 'look.png', width = '390'] = process.argv.slice(2);
const server = await createServer({
  mode: 'sample',
  logLevel: 'error',
  server: { host: '127.0.0.1', port: 0, hmr: false },
});
await server.listen();
const address = `http://127.0.0.1:${server.httpServer.address().port}/`;
const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage({
  viewport: { width: Number(width), height: 844 },
  hasTouch: true,
  locale: 'zh-CN',
  deviceScaleFactor: 2,
});
page.on('pageerror', (error) => console.error(error));
page.on('console', (message) => message.type() === 'error' && console.error(message.text()));
await page.addInitScript(() => localStorage.setItem('WebVersion.{}', '{"version":499}'));
await page.goto(`${address}${place && `#${place}`}`);
await page.waitForSelector('.screen');
await page.waitForTimeout(800);
await page.screenshot({ path: file });
await browser.close();
await server.close();
