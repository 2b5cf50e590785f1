/*
 * Compares the records and enumerations that the client declares with a text file of what was
 * agreed with the server. Starting from the exception, the extra records and the kinds of each
 * service method, it follows fields and parents and collects one row per signature. Both sides are
 * then compared row by row, and the message says which line of the file to change once the server
 * agrees.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { type Kind, kindOf, type RecordClass } from '../../../src/shared/rpc/record';
import { argumentKinds, replyKind } from '../../../src/shared/rpc/service';
import { services } from '../../../src/shared/rpc/services';
import { shortName } from '../../../src/shared/rpc/signatures';
import { otherRecords } from '../../../src/shared/rpc/types';
import { WebTransException } from '../../../src/shared/rpc/WebTransException';

/** By signature, what the server takes by its position: a record's fields, or an enumeration's constants. */
const declared = new Map<string, readonly string[]>();

function declare({ signature, fields, parent }: RecordClass): string {
  if (!declared.has(signature)) {
    const row: string[] = [];
    // Before its fields are read: records may hold one another.
    declared.set(signature, row);
    row.push(...Object.entries(fields).map(([name, like]) => `${name} ${nameOf(kindOf(like))}`));
    if (parent) row.push(`then those of ${declare(parent)}`);
  }
  return shortName(signature);
}

function nameOf(kind: Kind<unknown>): string {
  if (kind.type) return declare(kind.type());
  if (kind.signature) {
    // The order of the constants counts, as they travel by position.
    declared.set(kind.signature, kind.constants!);
    return shortName(kind.signature);
  }
  // The parts are joined by a bare comma, so a map's two kinds stay together when an agreed row is
  // split at comma and space.
  const parts = [kind.keys, kind.of?.()].flatMap((part) => (part ? nameOf(part) : []));
  return parts.length ? `${kind.name}<${parts}>` : kind.name;
}

// App and sample city read the same declarations: only this notices when both leave what the real server knows.
test('records and enumerations are as agreed with the server', () => {
  const file = 'agreedWithServer.txt';
  const lines = readFileSync(new URL(file, import.meta.url), 'utf8').split('\n');
  // Only lines that begin with a word character are rows; blank lines and those with another first
  // character are skipped.
  const agreed = new Map(lines.filter((line) => /^\w/.test(line)).map((line) => line.split(': ') as [string, string]));

  for (const type of [WebTransException, ...otherRecords]) declare(type);
  const methods = Object.values(services).flatMap((service) => Object.values(service.methods));
  for (const kind of methods.flatMap((method) => [...argumentKinds(method), replyKind(method)])) if (kind) nameOf(kind);

  // Taking the signatures of both sides also catches one that only the file or only the code has:
  // its missing row counts as empty.
  for (const signature of new Set([...agreed.keys(), ...declared.keys()])) {
    const row = declared.get(signature) ?? [];
    const line = row.length ? `says\n${signature}: ${row.join(', ')}` : `no longer names\n${signature}`;
    const told = `This isn't agreed with the server. Once it is, ${file} ${line}\n`;
    // A soft expectation goes on after a mismatch, so one run tells all the differences.
    expect.soft(row, told).toEqual(agreed.get(signature)?.split(', ') ?? []);
  }
});
