import { SimplePlace } from '../../../sdk/SimplePlace';

/**
 * Values as one text that a later page reads with `readValues`. Whatever two of them share stands there once: in a list
 * of rows that refer to each other by their numbers. Texts, numbers and truth values stand for themselves.
 */
export interface Written {
  /** A row's kind is a record's signature, or one of `rowKinds`. */
  readonly rows: readonly Row[];
  /** In the order of the values; null where one was left out. */
  readonly refs: readonly Ref[];
  /** The long ones, which are photos: they can be kept apart, and may be missing. */
  readonly photos?: readonly string[] | null;
}

/** Rows count from 0, photos down from -1. */
export type Ref = string | number | boolean | null | readonly [at: number];
export type Row = readonly [kind: string, contents: unknown];

export const rowKinds = { list: '[]', map: 'Map', date: 'Date', place: 'Place', plain: '{}' } as const;

const longestText = 20_000;

/** A function, a screen's part, a file's address that dies with the page: another page can't have it. */
class LiveValue extends Error {}

/** A record that only the phone keeps has no signature, but `keys`; without methods it is as good as plain data. */
function isPlain({ constructor: type }: object): boolean {
  return type === Object || ('keys' in type && Object.getOwnPropertyNames(type.prototype).length === 1);
}

/** A value that holds anything live is left out as a whole. */
export function writeValues(values: readonly unknown[]): Written {
  const rows: Row[] = [];
  const photos: string[] = [];
  const numbers = new Map<object, number>();

  function refTo(value: unknown): Ref {
    if (value === null || typeof value === 'boolean' || Number.isFinite(value)) return value as Ref;
    if (typeof value === 'string' && !value.startsWith('blob:')) {
      return value.length <= longestText ? value : [-photos.push(value)];
    }
    if (typeof value !== 'object' || value === null) throw new LiveValue();
    let row = numbers.get(value);
    if (row === undefined) {
      // Its place is taken before its contents are written: they may refer to it.
      row = rows.push([rowKinds.plain, null]) - 1;
      numbers.set(value, row);
      rows[row] = rowOf(value);
    }
    return [row];
  }

  function rowOf(value: object): Row {
    if (Array.isArray(value)) return [rowKinds.list, Array.from(value, refTo)];
    if (value instanceof Map) return [rowKinds.map, Array.from(value, (entry) => entry.map(refTo))];
    if (value instanceof Date) return [rowKinds.date, value.getTime()];
    if (value instanceof SimplePlace) return [rowKinds.place, value.token];
    const type = value.constructor as { readonly signature?: string };
    const kind = type.signature ?? (isPlain(value) ? rowKinds.plain : undefined);
    if (!kind) throw new LiveValue();
    const fields = Object.entries(value).filter(([, field]) => field !== undefined);
    return [kind, Object.fromEntries(fields.map(([name, field]) => [name, refTo(field)]))];
  }

  const refs = values.map((value) => {
    const start = rows.length;
    try {
      return refTo(value);
    } catch (reason) {
      if (!(reason instanceof LiveValue)) throw reason;
      rows.length = start;
      for (const [part, row] of numbers) if (row >= start) numbers.delete(part);
      return null;
    }
  });
  return { rows, refs, photos };
}
