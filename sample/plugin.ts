import type { Connect, Plugin } from 'vite';
import { createSampleServer } from './server';

/** Puts the sample world behind the app: its server answers the page's calls, its phone stands in for the shell. */
export function sampleWorld(): Plugin {
  const serve = ({ middlewares }: { middlewares: Connect.Server }) => {
    middlewares.use(createSampleServer());
  };
  return {
    name: 'sample-world',
    configureServer: serve,
    configurePreviewServer: serve,
    transformIndexHtml: {
      order: 'pre',
      handler: () => [{ tag: 'script', attrs: { type: 'module', src: '/sample/phone.ts' }, injectTo: 'head' }],
    },
  };
}
