import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

/** Spares the page's thread some work before the first screen. */
export const quickStart = (): Plugin => ({
  name: 'quick-start',
  transformIndexHtml: {
    order: 'pre',
    // For an SVG picture in a file of its own the browser opens a whole hidden page.
    handler: (page) =>
      page.replace('%LOGO%', () =>
        readFileSync(new URL('../public/images/logo.svg', import.meta.url), 'utf8').replace(
          '<svg',
          '$& aria-hidden="true"',
        ),
      ),
  },
});
