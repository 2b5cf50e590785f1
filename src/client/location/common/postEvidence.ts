import type { Upload } from '../../../shared/rpc/forms';
import { MyRPC } from '../../core/MyRPC';

type Path = 'accident/uploadData' | 'Remote/uploadData';

/** Posts photos of an accident and gives the case number, if the answer names one. Fails unless they were accepted. */
export async function postEvidence<P extends Path>(
  path: P,
  record: Upload<P>,
  signal?: AbortSignal,
): Promise<string | null> {
  const response = await MyRPC.upload(path, record, signal);
  const reply: { status?: unknown; code?: unknown } | null = response.status === 200 ? await response.json() : null;
  if (reply?.status !== '0000') throw new Error(`${path} was refused: ${reply?.status ?? response.status}`);
  return reply.code ? String(reply.code) : null;
}
