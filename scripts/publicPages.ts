import { readdirSync } from 'node:fs';
import { build, type Plugin, type ResolvedConfig } from 'vite';

/**
 * Builds the pages under html/ after the app, and apart from it: in one build, what they have in common with the
 * app would be cut out of its first script into further files.
 */
export function publicPages(): Plugin {
  let app: ResolvedConfig;
  return {
    name: 'public-pages',
    apply: 'build',
    configResolved(config) {
      app = config;
    },
    async writeBundle() {
      const { root, base, define, mode, logLevel } = app;
      const { outDir, target, modulePreload } = app.build;
      const pages = readdirSync(`${root}/html`).filter((name) => name.endsWith('.html'));
      await build({
        root,
        base,
        define,
        mode,
        logLevel,
        configFile: false,
        build: {
          outDir,
          target,
          modulePreload,
          assetsDir: 'html/assets',
          emptyOutDir: false,
          copyPublicDir: false,
          rolldownOptions: { input: pages.map((name) => `html/${name}`) },
        },
      });
    },
  };
}
