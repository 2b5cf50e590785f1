// Builds the app and serves it with the sample world, on this machine only.
import { installPackages } from './prepare.mjs';

installPackages();
const { build, preview } = await import('vite');
const port = Number(process.env.PORT ?? 8080);
await build({ mode: 'sample', logLevel: 'warn' });
const server = await preview({
  mode: 'sample',
  logLevel: 'warn',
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
