/*
 * Opens each share page as a guest and adds up the gzipped size of the scripts that came until the
 * page was at rest. Every script is compressed on its own. The bodies are collected as promises,
 * because the response listener can't wait for them.
 */
import { gzipSync } from 'node:zlib';
import type { Bench } from '../Bench';
import { print } from '../figures';

/**
 * A path under `html/` with its aim in kB.
 */
const pages = [
  ['ShareDynRoadLine.html?linename=1', 80],
  ['TerminalMap.html', 80],
  ['TraffWfdzMap.html', 80],
  ['ShareVideo.html?id=1', 80],
  ['ShareNewsDetail.html?id=1', 20],
] as const;

export async function measure(bench: Bench): Promise<void> {
  for (const [path, aim] of pages) {
    const size = await bench.withPhone(bench.guest(), async (phone) => {
      const scripts: Promise<Buffer>[] = [];
      phone.page.on('response', (answer) => answer.url().endsWith('.js') && scripts.push(answer.body()));
      await phone.page.goto(`html/${path}`);
      await phone.rest();
      return (await Promise.all(scripts)).reduce((sum, script) => sum + gzipSync(script).length, 0);
    });
    print(`all script of ${path.split('?')[0]}, compressed`, size / 1000, 'kB', aim);
  }
}
