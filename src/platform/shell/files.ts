/*
 * Keeps downloaded files in the browser's Cache storage and hands them out as object URLs. Folder
 * and name make one key, which finds both the stored file and its address in `addresses`. A
 * download removes the old file first, streams the new one into the storage while its bytes are
 * counted, and gets its result from `findFile`. Removing a file revokes its address too.
 */
import type { Shell } from './Shell';
import { ShellFailure } from './ShellFailure';

/** Addresses given out in this run: each holds its file, so a file gets one. */
const addresses = new Map<string, string>();

/**
 * Encoding keeps a slash in a name from passing for a separator: folder `a/b` with `c` gives
 * `/a%2Fb/c`, folder `a` with `b/c` gives `/a/b%2Fc`.
 */
const keyOf = (folder: string, name: string) => `/${encodeURIComponent(folder)}/${encodeURIComponent(name)}`;

const storageName = 'phone-files';

async function openStorage(): Promise<Cache> {
  try {
    return await caches.open(storageName);
  } catch {
    throw new ShellFailure('This browser keeps no files', 0, 'storage');
  }
}

export const findFile: Shell['findFile'] = async (folder, name) => {
  const key = keyOf(folder, name);
  const storage = await openStorage();
  // A file that isn't stored gets no address, so the answer is undefined.
  const file = addresses.has(key) ? undefined : await (await storage.match(key))?.blob();
  if (file) addresses.set(key, URL.createObjectURL(file));
  return addresses.get(key);
};

export const removeFile: Shell['removeFile'] = async (folder, name) => {
  const key = keyOf(folder, name);
  const storage = await openStorage();
  await storage.delete(key);
  URL.revokeObjectURL(addresses.get(key) ?? '');
  addresses.delete(key);
};

/** Those that a phone's own shell keeps aren't here. */
export async function removeAllFiles(): Promise<void> {
  for (const address of addresses.values()) URL.revokeObjectURL(address);
  addresses.clear();
  await globalThis.caches?.delete(storageName);
}

export const download: Shell['download'] = async (address, folder, name, onProgress) => {
  await removeFile(folder, name);
  const storage = await openStorage();
  try {
    const response = await fetch(address);
    if (!response.ok) throw new ShellFailure(response.statusText, response.status, 'download');
    // The storage takes a file whole or not at all: a broken download leaves nothing.
    await storage.put(keyOf(folder, name), counted(response, onProgress));
  } catch (reason) {
    if (reason instanceof ShellFailure) throw reason;
    throw new ShellFailure(String(reason), 0, (reason as Error).name === 'QuotaExceededError' ? 'space' : 'download');
  }
  return (await findFile(folder, name))!;
};

function counted({ body, headers }: Response, onProgress?: (percent: number) => void): Response {
  const size = Number(headers.get('Content-Length'));
  let received = 0;
  let told = 0;
  const counter = new TransformStream<Uint8Array, Uint8Array>({
    transform(part, whole) {
      received += part.length;
      // Without a length it stays 0 and nothing is told. 50 of 200 bytes give 25; the cap matters
      // when an unpacked body is longer than its header says.
      const percent = size ? Math.min(100, Math.floor((100 * received) / size)) : 0;
      if (percent > told) onProgress?.(percent);
      told = percent;
      whole.enqueue(part);
    },
  });
  return new Response(body?.pipeThrough(counter), { headers: { 'Content-Type': headers.get('Content-Type') ?? '' } });
}
