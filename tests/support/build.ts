import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'vite';
import type { TestProject } from 'vitest/node';
import { installBrowser } from '../../scripts/prepare.mjs';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the built app lies; empty when the tests run on the sources. */
    dist: string;
  }
}

/** Page tests run on what users get. `LIVE=1` runs them on the sources instead, without a build. */
export default async function setup({ provide }: TestProject) {
  installBrowser();
  if (process.env.LIVE) {
    provide('dist', '');
    return;
  }
  const dist = await mkdtemp(join(tmpdir(), 'lunvik-'));
  // The test runner has set its own, which would leave out what only a finished build does.
  process.env.NODE_ENV = 'production';
  await build({ mode: 'sample', logLevel: 'warn', build: { outDir: dist, emptyOutDir: true } });
  provide('dist', dist);
  return () => rm(dist, { recursive: true });
}
