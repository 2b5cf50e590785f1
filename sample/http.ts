import type { IncomingMessage } from 'node:http';
import type { Session } from './Session';

/** A request as the routes see it. */
export interface Asked {
  readonly method: string;
  /** Without `lnvk/`, which both server addresses share otherwise. */
  readonly url: URL;
  readonly body: string;
  /** The search part of the page that asks. */
  readonly page: URLSearchParams;
  readonly session: Session;
}

export interface Answer {
  readonly status?: number;
  readonly type: string;
  readonly body: string | Uint8Array;
}

export const plain = (body: string, status = 200): Answer => ({ type: 'text/plain; charset=utf-8', body, status });
/** Maps are written as objects. */
export const json = (value: unknown): Answer => ({
  type: 'application/json',
  body: JSON.stringify(value, (_, item) => (item instanceof Map ? Object.fromEntries(item) : item)),
});
export const svg = (body: string): Answer => ({ type: 'image/svg+xml', body });

export async function textOf(request: IncomingMessage): Promise<string> {
  const chunks: Uint8Array[] = [];
  for await (const chunk of request) chunks.push(chunk);
  return Buffer.concat(chunks).toString();
}
