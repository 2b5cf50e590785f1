/**
 * How a value stands in a stored text. Phones hold texts of many versions, so reading forgives what
 * it can: it takes any JSON value, and undefined where the key is missing.
 */
export interface Kind<T, W = T> {
  /** Gives what `JSON.stringify` takes; undefined leaves the key out. */
  readonly write: (value: W) => unknown;
  readonly read: (value: unknown) => T;
}

/** A value that may be missing: null reads and writes as a missing key. */
function optional<T>(read: (value: unknown) => T | null, write: (value: T) => unknown = (value) => value) {
  const kind: Kind<T | null> = {
    write: (value) => (value == null ? undefined : write(value)),
    read: (value) => (value == null ? null : read(value)),
  };
  return kind;
}

/** A value that is always there: its zero is left out of the text. */
function plain<T>(zero: T, read: (value: unknown) => T | null) {
  const kind: Kind<T> = {
    write: (value) => value || undefined,
    read: (value) => (value == null ? zero : (read(value) ?? zero)),
  };
  return kind;
}

const toInt = (value: unknown) =>
  typeof value === 'number' ? Math.max(-(2 ** 31), Math.min(2 ** 31 - 1, Math.trunc(value))) : 0;
const toDouble = (value: unknown) => (typeof value === 'number' ? value : null);
const toBoolean = (value: unknown) => value === true || value === 1;

const digits = /^-?\d+$/;

function toLong(value: unknown): number {
  if (typeof value === 'number') return Math.trunc(value);
  if (typeof value === 'string' && digits.test(value)) return Number(value);
  throw new Error(`Not a whole number: ${JSON.stringify(value)}`);
}

function toDate(value: unknown): Date {
  const date = new Date(typeof value === 'string' && !digits.test(value) ? value : Number(value));
  return Number.isNaN(date.getTime()) ? new Date(0) : date;
}

export const string = optional((value) => (typeof value === 'string' ? value : null));
export const int = optional(toInt);
export const double = optional(toDouble);
export const boolean = optional(toBoolean);
/** Stands as a text, since other readers of the item may not hold all 64 bits in a number. */
export const long = optional(toLong, String);
export const date = optional(toDate, (value) => String(value.getTime()));
export const plainInt = plain(0, toInt);
export const plainDouble = plain(0, toDouble);
export const plainBoolean = plain(false, toBoolean);

/**
 * A list is always written; a missing one reads as an empty one. Most items are named after the text of an empty record,
 * so the phone would forget a stored record that gets one more. Left out of the text while it is empty, it changes no name:
 *
 *   const marks = list(Mark);
 *   marks: { ...marks, write: (values: Mark[]) => (values.length ? marks.write(values) : undefined) },
 */
export function list<T>(element: Kind<T> | BeanClass<T>): Kind<NonNullable<T>[], readonly NonNullable<T>[] | null> {
  const { write, read } = typeof element === 'function' ? codecOf(element) : element;
  return {
    write: (values) => (values ?? []).map((value) => write(value)),
    read: (values) => (Array.isArray(values) ? values.map((value) => read(value) as NonNullable<T>) : []),
  };
}

/** A single record inside another one. */
export function nested<T>(record: Codec<T> | BeanClass<T>) {
  const { read, write } = codecOf(record);
  return optional(read, write);
}

/** A record's keys, in the order in which they stand in the text. Item names hold such texts: never sort them. */
export type Keys = Readonly<Record<string, Kind<unknown, never>>>;

/** Stands in a record's keys for a field that the phone doesn't keep. */
export const leftOut = null;

/** The keys that fit a record's fields: all of them, so that a new field isn't forgotten here. */
export type KeysOf<T> = {
  readonly [N in keyof T as T[N] extends (...args: never) => unknown ? never : N]: T[N] extends
    | readonly (infer E)[]
    | null
    ? Kind<E[], E[] | null> | typeof leftOut
    : Kind<T[N]> | typeof leftOut;
};

/** A record class that brings its own keys. */
export interface BeanClass<T> {
  new (values?: Partial<T>): T;
  readonly keys: Keys;
}

/** Turns one type of record into its text and back. */
export interface Codec<T> extends Kind<T> {
  readonly type: new () => T;
  encode(record: T | null): string | null;
  decode(text: string | null): T | null;
}

/** In a stored text the first letter takes the case of the second: `Ciyt` is "ciyt", and `eType` is "EType". */
const storedKey = (name: string) =>
  (/^.[A-Z]/.test(name) ? name[0].toUpperCase() : name[0].toLowerCase()) + name.slice(1);

export function codec<T>(type: new () => T, keys: KeysOf<T>): Codec<T> {
  const fields = Object.entries(keys as Partial<Keys>).flatMap(([name, kind]) =>
    kind ? [{ name: name as keyof T, key: storedKey(name), kind } as const] : [],
  );

  const write = (record: T) =>
    Object.fromEntries(fields.map(({ name, key, kind }) => [key, kind.write(record[name] as never)]));

  function read(value: unknown): T {
    if (value == null) throw new Error('A record is missing');
    const record = new type();
    // A missing key also clears what the constructor set.
    for (const { name, key, kind } of fields) record[name] = kind.read((value as Keys)[key]) as T[keyof T];
    return record;
  }

  return {
    type,
    write,
    read,
    encode: (record) => record && JSON.stringify(write(record)),
    decode: (text) => (text === null ? null : read(parse(text))),
  };
}

export function codecOf<T>(record: Codec<T> | BeanClass<T>): Codec<T> {
  return typeof record === 'function' ? codec(record, record.keys as KeysOf<T>) : record;
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch (error) {
    throw new Error(`Error parsing JSON: ${error}\n${text}`);
  }
}
