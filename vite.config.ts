import { defineConfig } from 'vite';
import { VitePWA } from 'vite-plugin-pwa';
import { sampleWorld } from './sample/plugin';
import { readSettings } from './src/settings';

// `--mode phone` builds for phones: nothing of the sample world, and no secret left at its sample value.
export default defineConfig(({ mode }) => {
  const forPhones = mode === 'phone';
  return {
    base: './',
    define: { __SETTINGS__: JSON.stringify(readSettings(process.env, forPhones)) },
    build: { target: 'es2020', modulePreload: { polyfill: false }, chunkSizeWarningLimit: 1000 },
    plugins: [
      forPhones ? [] : sampleWorld(),
      VitePWA({
        injectRegister: false,
        registerType: 'autoUpdate',
        workbox: {
          globPatterns: ['**/*.{html,js,css,svg,png,jpg,woff2}'],
          navigateFallbackDenylist: [/^\/(app|html|lnvk|map|sample)\//],
          cleanupOutdatedCaches: true,
        },
        manifest: {
          name: 'Lunvik',
          short_name: 'Lunvik',
          lang: 'zh-CN',
          display: 'standalone',
          theme_color: '#008ad7',
          background_color: '#008ad7',
          icons: [{ src: 'images/logo.svg', sizes: 'any', type: 'image/svg+xml' }],
        },
      }),
    ],
  };
});
