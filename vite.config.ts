import { defineConfig } from 'vite';
import { sampleWorld } from './sample/plugin.ts';
import { namedManifest } from './scripts/namedManifest.ts';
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
  const settings = readSettings(process.env, forPhones);
  return {
    // A missing page is missing: the app itself has only one.
    appType: 'mpa',
    base: './',
    // The host page names what it needs as `%APP_NAME%`.
    define: { ...definitions(settings), 'import.meta.env.APP_NAME': JSON.stringify(settings.appName) },
    // Found before the first page, so that none has to load again.
    optimizeDeps: { include: ['leaflet', 'dompurify', 'lit-html', 'lit-html/directives/unsafe-html.js'] },
    build: {
      target: ['chrome84', 'ios15.4'],
      modulePreload: { polyfill: false },
      chunkSizeWarningLimit: 1000,
      // Beside those of the icons, from `public/licenses`.
      license: { fileName: 'licenses/libraries.md' },
      rolldownOptions: { output: { codeSplitting: { groups } } },
    },
    plugins: [
      forPhones ? [] : sampleWorld(),
      quickStart(),
      namedManifest(settings.appName),
      publicPages(),
      offlineCopy(),
    ],
  };
});
