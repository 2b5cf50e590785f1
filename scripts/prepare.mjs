// Installs what a fresh clone lacks. Uses nothing but Node itself: it runs before any package is there.
import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';

const time = (path) => (existsSync(path) ? statSync(path).mtimeMs : 0);
const run = (command, ...args) => execFileSync(command, args, { stdio: 'inherit' });
const output = (command, ...args) => spawnSync(command, args, { encoding: 'utf8' }).stdout?.trim() ?? '';

const pathOf = (command) => output('sh', '-c', `command -v ${command}`);

/** Chromium without its windows: the stories take a quarter less time in it. */
const lightBrowser = 'chromium-headless-shell';

export function installPackages() {
  if (time('node_modules/.package-lock.json') >= time('package-lock.json')) return;
  console.log('Installing packages …');
  run('npm', 'ci', '--no-audit', '--no-fund', '--loglevel=error');
}

export function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  return [lightBrowser, 'chromium', 'chromium-browser', 'google-chrome'].map(pathOf).find(Boolean);
}

/** The stories need Chromium, a Chinese font and, where it exists, the engine of iPhones. */
export function installBrowser() {
  const canInstall = process.getuid?.() === 0 && pathOf('apt-get');
  const hasBrowser = canInstall ? process.env.CHROMIUM || pathOf(lightBrowser) : findBrowser();
  // Other systems bring Chinese fonts, and have no such WebKit.
  const isLinux = process.platform === 'linux';
  const missing = [
    ...(hasBrowser ? [] : [lightBrowser]),
    ...(!isLinux || output('fc-list', ':lang=zh') ? [] : ['fontconfig', 'fonts-noto-cjk']),
    ...(!isLinux || (pathOf('cog') && pathOf('WPEWebDriver')) ? [] : ['cog', 'wpewebkit-driver']),
  ];
  if (!missing.length) return;
  if (!canInstall) {
    console.error(
      `Please install first: ${missing.join(' ')} (Debian's names). A browser elsewhere is found through CHROMIUM.`,
    );
    process.exit(1);
  }
  console.log(`Installing ${missing.join(' ')} …`);
  run('apt-get', 'update', '-qq');
  run('apt-get', 'install', '-y', '-qq', '--no-install-recommends', ...missing);
}
