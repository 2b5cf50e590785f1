import { execFileSync } from 'node:child_process';
import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { cityFacts, readSettings, type Settings, secrets, servers, variableName } from '../../src/settings';

const standIn = 'https://bench.invalid';

/**
 * Builds what `npm run build` does. Such a build refuses the sample city's addresses, so it gets a
 * stand-in for their host, which is then cut out of the files: they lie beside the page.
 */
export async function buildForPhones(outDir: string): Promise<void> {
  // The sample server, which starts later, reads the same.
  for (const name of secrets) process.env[variableName(name)] = `bench-${name}`;
  process.env[variableName('closedServices')] ??= '';
  const sample = readSettings({}, false);
  for (const name of cityFacts) process.env[variableName(name)] ??= sample[name];
  const addresses = Object.entries(sample).flatMap(([name, value]) => {
    if (value.startsWith('/')) return [[variableName(name), standIn + value]];
    return servers.includes(name as keyof Settings) ? [[variableName(name), standIn]] : [];
  });
  // Loading this file has set NODE_ENV to "development".
  const env = { ...process.env, ...Object.fromEntries(addresses), NODE_ENV: 'production' };
  const options = ['--outDir', outDir, '--emptyOutDir', '--logLevel', 'error'];
  execFileSync('npm', ['run', '--silent', 'build', '--', ...options], { env, stdio: 'inherit' });

  for (const name of await readdir(outDir, { recursive: true })) {
    if (!/\.(js|html)$/.test(name)) continue;
    const file = join(outDir, name);
    await writeFile(file, (await readFile(file, 'utf8')).replaceAll(standIn, ''));
  }
}
