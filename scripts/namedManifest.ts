import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

/** Puts the name of this build into the manifest, under which the phone lists an installed app. */
export function namedManifest(name: string): Plugin {
  const fileName = 'manifest.webmanifest';
  let folder = '';
  return {
    name: 'named-manifest',
    apply: 'build',
    configResolved({ publicDir }) {
      folder = publicDir;
    },
    generateBundle() {
      const manifest = JSON.parse(readFileSync(`${folder}/${fileName}`, 'utf8'));
      this.emitFile({ type: 'asset', fileName, source: JSON.stringify({ ...manifest, name, short_name: name }) });
    },
  };
}
