import { defineConfig } from 'vite';
import { sampleWorld } from './sample/plugin.ts';
import { offlineCopy } from './scripts/offlineCopy.ts';
import { publicPages } from './scripts/publicPages.ts';
import { quickStart } from './scripts/quickStart.ts';
import { definitions, readSettings } from './src/settings.ts';

/** By themselves the features would share some two hundred small files, and a phone pays for each. */
const groups = [
  { name: 'index', tags: ['$initial' as const] },
  { name: 'records', test: /src.(shared|store)./, minShareCount: 2 },
  { name: 'widgets', test: /src.(platform|client.core)./, minShareCount: 2 },
  { name: 'common', test: /src.client./, minShareCount: 2 },
];

// `--mode phone` builds for phones: nothing of the sample world, and no secret left at its sample value.
export default defineConfig(({ mode }) => {
  const forPhones = mode === 'phone';
  return {
    // A missing page is missing: the app itself has only one.
    appType: 'mpa',
    base: './',
    define: definitions(readSettings(process.env, forPhones)),
    // Found before the first page, so that none has to load again.
    optimizeDeps: { include: ['leaflet', 'dompurify', 'lit-html', 'lit-html/directives/unsafe-html.js'] },
    build: {
      target: 'es2022',
      modulePreload: { polyfill: false },
      chunkSizeWarningLimit: 1000,
      rolldownOptions: { output: { codeSplitting: { groups } } },
    },
    plugins: [forPhones ? [] : sampleWorld(), quickStart(), publicPages(), offlineCopy()],
  };
});
