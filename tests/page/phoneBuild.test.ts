/*
 * Runs the real production build with made-up settings and searches the texts it writes. The
 * made-up values must all turn up there, and the traces of the sample world must not. The same
 * traces are first looked for in the build injected as 'dist', because a trace that is missing
 * even there would prove nothing.
 */
import { execFile } from 'node:child_process';
import { mkdtemp, readdir, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { expect, inject, test } from 'vitest';
import { cityFacts, readSettings, secrets, servers, variableName } from '../../src/settings';

const sample = readSettings({}, false);
/** The sample phone, a user with his password, and the city's own addresses and secrets. */
const traces = ['sample-phone', '13800000000', 'abc123', sample.mapTileUrl, ...secrets.map((name) => sample[name])];

async function textOf(folder: string): Promise<string> {
  const names = (await readdir(folder, { recursive: true })).filter((name) =>
    /\.(js|css|html|webmanifest)$/.test(name),
  );
  return (await Promise.all(names.map((name) => readFile(join(folder, name), 'utf8')))).join('\n');
}

test.skipIf(process.env.LIVE)(
  'a build for phones has its own settings, and nothing of the sample world',
  async ({ onTestFinished }) => {
    const folder = await mkdtemp(join(tmpdir(), 'lunvik-'));
    // Registered before the build starts, so the folder goes away even when the build or a check
    // fails.
    onTestFinished(() => rm(folder, { recursive: true }));
    const own = [
      ...[...secrets, ...cityFacts].map((name) => [variableName(name), `own-${name}`]),
      ...servers.map((name) => [variableName(name), `https://${name.toLowerCase()}.example`]),
    ];
    const name = { LUNVIK_APP_NAME: '交警在线' };
    // Later spreads win: the test's own values replace those of the surrounding process, whose
    // other variables stay because npm needs things like PATH.
    const env = { ...process.env, ...Object.fromEntries(own), ...name, NODE_ENV: 'production' };
    await promisify(execFile)('npm', ['run', 'build', '--', '--outDir', folder], { env });

    const [forPhones, withSample] = [await textOf(folder), await textOf(inject('dist'))];
    expect(traces.filter((trace) => !withSample.includes(trace))).toEqual([]);
    expect(traces.filter((trace) => forPhones.includes(trace))).toEqual([]);
    // Lists the pairs whose value is missing, so a failure names the variable that did not reach
    // the build.
    expect(own.filter(([, value]) => !forPhones.includes(value))).toEqual([]);
    const named = ['index.html', 'manifest.webmanifest'].map((file) => readFile(join(folder, file), 'utf8'));
    for (const text of await Promise.all(named)) {
      expect(text).toContain('交警在线');
      expect(text).not.toContain('Lunvik');
    }
    expect(await readFile(join(folder, 'licenses/libraries.md'), 'utf8')).toContain('## lit-html');
    expect(await readFile(join(folder, 'sw.js'), 'utf8')).not.toContain('licenses/');
  },
  120_000,
);
