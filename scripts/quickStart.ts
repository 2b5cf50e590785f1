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
        readFileSync('public/images/logo.svg', 'utf8').replace('<svg', '$& aria-hidden="true"'),
      ),
  },
  generateBundle: {
    // After Vite has put its own lines on top: the hint counts only before all code.
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'chunk' || !file.isEntry) continue;
        // Chromium then compiles the script while it arrives, not function by function when each is first called.
        file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
      }
    },
  },
});
