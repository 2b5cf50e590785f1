import type { IncomingMessage } from 'node:http';
import type { Session } from './Session';

/** A request as the routes see it. */
export interface Asked {
  readonly method: string;
  /** Without `lnvk/`, which both server addresses share otherwise. */
  readonly url: URL;
  readonly body: string;
  /** The part of a film that is asked for, such as `bytes=0-1`. */
  readonly range: string | undefined;
  /** The search part of the page that asks. */
  readonly page: URLSearchParams;
  readonly session: Session;
}

export interface Answer {
  readonly status?: number;
  readonly type: string;
  readonly body: string | Uint8Array;
  readonly headers?: Readonly<Record<string, string | number>>;
}

export const plain = (body: string, status = 200): Answer => ({ type: 'text/plain; charset=utf-8', body, status });
/** Maps are written as objects. */
export const json = (value: unknown): Answer => ({
  type: 'application/json',
  body: JSON.stringify(value, (_, item) => (item instanceof Map ? Object.fromEntries(item) : item)),
});
export const svg = (body: string): Answer => ({ type: 'image/svg+xml', body });

/** A film or a sound: Safari plays none from a server that doesn't give the bytes it asks for. */
export function played(type: string, body: Uint8Array, range = ''): Answer {
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range) ?? [];
  const first = Number(from);
  const end = Math.min(Number(to || Infinity) + 1, body.length);
  if (!(first < end)) return { type, body };
  const headers = { 'Content-Range': `bytes ${first}-${end - 1}/${body.length}`, 'Content-Length': end - first };
  return { status: 206, type, body: body.subarray(first, end), headers };
}

export async function textOf(request: IncomingMessage): Promise<string> {
  const chunks: Uint8Array[] = [];
  for await (const chunk of request) chunks.push(chunk);
  return Buffer.concat(chunks).toString();
}
