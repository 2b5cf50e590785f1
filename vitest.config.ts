import { defineConfig } from 'vitest/config';

// Unit tests run in Node. Page tests drive a real Chromium against the sample server.
export default defineConfig({
  test: {
    // A story keeps two or three cores busy: more side by side only makes each one slow.
    maxWorkers: '65%',
    projects: [
      { test: { name: 'unit', include: ['tests/unit/**/*.test.ts'] } },
      {
        test: {
          name: 'page',
          include: ['tests/page/**/*.test.ts'],
          globalSetup: 'tests/support/build.ts',
          // A busy machine may be several times slower; only a failing story waits so long.
          testTimeout: 180_000,
          hookTimeout: 120_000,
          expect: { poll: { timeout: 30_000, interval: 20 } },
        },
      },
    ],
  },
});
