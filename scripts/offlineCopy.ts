import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { join, relative, resolve } from 'node:path';
import { build, type Plugin, type ResolvedConfig } from 'vite';

/** Builds src/sw.ts after the app, with the list of the app's files. */
export function offlineCopy(): Plugin {
  let app: ResolvedConfig;
  return {
    name: 'offline-copy',
    apply: 'build',
    configResolved(config) {
      app = config;
    },
    async writeBundle() {
      const { root, mode, logLevel } = app;
      const { outDir, target } = app.build;
      await build({
        root,
        mode,
        logLevel,
        configFile: false,
        define: { __FILES__: JSON.stringify(listFiles(resolve(root, outDir))) },
        build: {
          outDir,
          target,
          emptyOutDir: false,
          copyPublicDir: false,
          rolldownOptions: { input: 'src/sw.ts', output: { format: 'iife', entryFileNames: 'sw.js' } },
        },
      });
    },
  };
}

/** Each file's path with a mark of its content, which is empty where the path has one. */
function listFiles(folder: string): [path: string, mark: string][] {
  const files = readdirSync(folder, { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile());
  const paths = files.map(({ parentPath, name }) => relative(folder, join(parentPath, name)).replaceAll('\\', '/'));
  // The pages under html/ are for any browser, which keeps no copy of the app; nothing in the app shows the licences.
  // The manifest is the browser's, and many a server gives it as a page: the copy would wait for it for ever.
  const kept = paths.filter((path) => !/^(sw\.js$|manifest\.webmanifest$|html\/|licenses\/)/.test(path)).sort();
  return kept.map((path) => [path, path.startsWith('assets/') ? '' : markOf(join(folder, path))]);
}

/** Another kind of mark would have every phone fetch all pictures anew. */
const markOf = (file: string) => createHash('md5').update(readFileSync(file)).digest('hex');
