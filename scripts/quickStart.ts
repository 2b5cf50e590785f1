import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const logo = new URL('../public/images/logo.svg', import.meta.url);

/** Spares the page's thread some work before the first screen. */
export const quickStart = (): Plugin => ({
  name: 'quick-start',
  transformIndexHtml: {
    order: 'pre',
    // For an SVG picture in a file of its own the browser opens a whole hidden page.
    handler: (page) =>
      page.replace('%LOGO%', () => readFileSync(logo, 'utf8').replace('<svg', '$& aria-hidden="true"')),
  },
});
