import type { Connect, Plugin } from 'vite';
import { runnerImport } from 'vite';
import type * as server from './server';

const serverFile = '/sample/server.ts';
const scripts = [
  { src: '/sample/phone.ts', injectTo: 'head' },
  { src: '/sample/probe.ts', injectTo: 'head' },
] as const;

/** Puts the sample world behind the app: its server answers the page's calls, its phone stands in for the shell. */
export function sampleWorld(): Plugin {
  return {
    name: 'sample-world',

    // While developing, a changed server begins a new world, and a broken one doesn't take the page with it.
    configureServer({ middlewares, ssrLoadModule }) {
      let made: { by: unknown; handler: Connect.NextHandleFunction } | undefined;
      middlewares.use(async (request, response, next) => {
        try {
          const { createSampleServer } = (await ssrLoadModule(serverFile)) as typeof server;
          if (made?.by !== createSampleServer) made = { by: createSampleServer, handler: createSampleServer() };
        } catch {
          // Vite has told what is wrong.
        }
        if (made) made.handler(request, response, next);
        else next();
      });
    },

    async configurePreviewServer({ middlewares, config }) {
      const { module } = await runnerImport<typeof server>(`${config.root}${serverFile}`);
      middlewares.use(module.createSampleServer());
    },

    transformIndexHtml: {
      order: 'pre',
      handler: (_, { path }) =>
        (path.startsWith('/html/') ? [] : scripts).map(({ src, injectTo }) => ({
          tag: 'script',
          attrs: { type: 'module', src },
          injectTo,
        })),
    },
  };
}
