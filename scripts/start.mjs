// Builds the app and serves it with the sample world, on this machine only.
import { installPackages } from './prepare.mjs';

installPackages();
const { build, preview } = await import('vite');
const port = Number(process.env.PORT ?? 8080);
// `dist/` holds what phones get, and nothing else.
const sample = { mode: 'sample', logLevel: 'warn', build: { outDir: 'node_modules/.sample' } };
await build(sample);
const server = await preview({
  ...sample,
  preview: { host: '127.0.0.1', port, strictPort: true },
});
console.log(`Lunvik: http://127.0.0.1:${port}/`);

for (const signal of ['SIGINT', 'SIGTERM']) {
  process.on(signal, async () => {
    server.httpServer.closeAllConnections?.();
    await server.close();
    process.exit(0);
  });
}
