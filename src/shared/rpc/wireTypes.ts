import { IncompatibleServiceFailure, SerializationFailure } from './failures';
import { RecordArrayList } from './RecordArrayList';
import {
  any,
  date,
  hashMap,
  type Kind,
  kindOf,
  list,
  nullableBool,
  nullableDouble,
  nullableInt,
  nullableLong,
  type RecordClass,
  text,
} from './record';
import { arrayOf, shortName } from './signatures';
import type { Contents, Reader } from './wire';

type AnyKind = Kind<unknown>;
const elementOf = (kind: AnyKind) => kind.of?.() ?? any;

const aText: Contents<string | null> = { read: (from) => from.text(), write: (to, value) => to.text(value) };
const anInt: Contents<number> = { read: (from) => from.int(), write: (to, value) => to.int(value) };
const aLong: Contents<number> = { read: (from) => from.long(), write: (to, value) => to.long(value) };
const aDouble: Contents<number> = { read: (from) => from.double(), write: (to, value) => to.double(value) };
const aBool: Contents<boolean> = { read: (from) => from.bool(), write: (to, value) => to.bool(value) };
const aDate: Contents<Date> = {
  read: (from) => new Date(from.long()),
  write: (to, value) => to.long(value.getTime()),
};
const anObject: Contents = {
  read: (from) => from.object(),
  write: (to, value, kind) => to.object(value, kind),
};

/** In a call, a reply and a record, texts and plain numbers stand as they are; all else is an object. */
const inPlace: Partial<Record<AnyKind['name'], Contents>> = {
  text: aText,
  int: anInt,
  long: aLong,
  double: aDouble,
  bool: aBool,
};
export const contentsOf = (kind: AnyKind) => inPlace[kind.name] ?? anObject;

function fill<T>(values: T[], from: Reader, item: Contents<T>): T[] {
  for (let left = from.int(); left > 0; left--) values.push(item.read(from, 0));
  return values;
}
const itemsOf = <T>(item: Contents<T>): Contents<T[]> => ({
  read: (from, number) => fill(from.keep(number, []), from, item),
  write(to, values, kind) {
    to.int(values.length);
    for (const value of values) item.write(to, value, elementOf(kind));
  },
});
export const aList = itemsOf(anObject);
const aTaggedList: Contents<RecordArrayList> = {
  read(from, number) {
    const values = from.keep(number, new RecordArrayList());
    values.tag = from.text();
    fill(values, from, anObject);
    return values;
  },
  write(to, values, kind) {
    to.text(values.tag);
    aList.write(to, values, kind);
  },
};

type Entries = Map<unknown, unknown>;
const aMap: Contents<Entries> = {
  read(from, number) {
    const map: Entries = from.keep(number, new Map());
    for (let left = from.int(); left > 0; left--) {
      const key = from.object();
      map.set(key, from.object());
    }
    return map;
  },
  write(to, map, kind) {
    to.int(map.size);
    for (const [key, value] of map) {
      to.object(key, kind.keys ?? any);
      to.object(value, elementOf(kind));
    }
  },
};
const aSortedMap: Contents<Entries> = {
  read(from, number) {
    from.object(); // the server's way of sorting: the entries come in order anyway
    return aMap.read(from, number);
  },
  write(to, map, kind) {
    to.object(null, any);
    const entries = [...(map as Map<string, unknown>)].sort(([a], [b]) => (a < b ? -1 : 1));
    aMap.write(to, new Map(entries), kind);
  },
};

/** A type as the wire names it, and how its contents travel. */
export type WireType = readonly [signature: string, contents: Contents];

/**
 * The kinds that travel as types of the server's standard library. The numbers that end the
 * signatures are agreed with the server; so are those of the next table and of `arrayNumbers`.
 */
export const standardTypes: { readonly [N in AnyKind['name']]?: WireType } = {
  text: ['std.lang.String/2004016611', aText],
  nullableInt: ['std.lang.Integer/3438268394', anInt],
  nullableLong: ['std.lang.Long/4227064769', aLong],
  nullableDouble: ['std.lang.Double/858496421', aDouble],
  nullableBool: ['std.lang.Boolean/476441737', aBool],
  bigDecimal: ['std.math.BigDecimal/8151472', aText],
  date: ['std.util.Date/3385151746', aDate],
  list: ['std.util.ArrayList/1001', aList],
  hashMap: ['std.util.HashMap/1797211028', aMap],
  treeMap: ['std.util.TreeMap/1493889780', aSortedMap],
  textArray: ['[Lstd.lang.String;/1004', itemsOf(aText)],
  byteArray: ['[B/1005', itemsOf(anInt)],
};
export const taggedList: WireType = ['com.kavru.sdk.client.code.RecordArrayList/1003', aTaggedList];

/** Types that the server may choose and this side never does. */
export const foreignTypes: Record<string, Contents['read']> = {
  'std.math.BigInteger/1006': aText.read,
  'std.sql.Date/1007': aDate.read,
  'std.sql.Time/1008': aDate.read,
  'std.sql.Timestamp/1009': (from, number) => {
    const time = aDate.read(from, number);
    from.int(); // its nanoseconds, of which the time has the milliseconds
    return time;
  },
  'std.text.DateRecord/1010': aDate.read,
  'std.util.LinkedList/1011': aList.read,
  'std.util.Vector/1012': aList.read,
  'std.util.Stack/1013': aList.read,
  'std.util.Arrays$ArrayList/1014': anObject.read,
  'std.util.Collections$EmptyList/1015': () => [],
  'std.util.Collections$SingletonList/1016': (from) => [from.object()],
  'std.util.Collections$EmptyMap/1017': () => new Map(),
  'std.util.IdentityHashMap/1018': aMap.read,
  'std.util.LinkedHashMap/1019': (from, number) => {
    from.bool(); // whether it is sorted by use
    return aMap.read(from, number);
  },
  [arrayOf('std.util.AbstractMap')]: aList.read,
  [arrayOf('std.util.Map')]: aList.read,
  [arrayOf('std.util.SortedMap')]: aList.read,
  'std.rpc.IncompatibleServiceException/1020': (from) => new IncompatibleServiceFailure(from.text() ?? ''),
  'std.rpc.TokenException/1021': (from) => new Error(from.text() ?? ''),
};

const recordTypes = new Map<RecordClass, WireType>();
export function recordType(type: RecordClass): WireType {
  const known = recordTypes.get(type);
  if (known) return known;
  const made: WireType = [type.signature, contentsOfRecord(type)];
  recordTypes.set(type, made);
  return made;
}

interface Field {
  readonly key: string | symbol;
  readonly kind: AnyKind;
  readonly contents: Contents;
}
type AnyRecord = Record<string | symbol, unknown>;

/** Own fields first, then inherited ones. One that is hidden by an own field is kept apart, and travels on as it came. */
function fieldsOf({ fields, parent }: RecordClass): Field[] {
  const own = Object.entries(fields).map(([key, like]) => {
    const kind = kindOf(like);
    return { key, kind, contents: contentsOf(kind) };
  });
  const inherited = parent ? fieldsOf(parent) : [];
  return [
    ...own,
    ...inherited.map((field) => (field.key in fields ? { ...field, key: Symbol(String(field.key)) } : field)),
  ];
}

function contentsOfRecord(type: RecordClass): Contents<AnyRecord> {
  // A service knows many records of which few ever travel: the others needn't be looked into.
  let fields: Field[] | undefined;
  /** Runs over the fields, and says of a failure where it happened. */
  const forEachField = (visit: (field: Field) => void) => {
    fields ??= fieldsOf(type);
    let at = 0;
    try {
      for (; at < fields.length; at++) visit(fields[at]);
    } catch (failure) {
      if (failure instanceof Error)
        failure.message = `${shortName(type.signature)}.${String(fields[at].key)}: ${failure.message}`;
      throw failure;
    }
  };
  return {
    read(from, number) {
      const record = from.keep(number, new type() as AnyRecord);
      forEachField(({ key, contents }) => {
        record[key] = contents.read(from, 0);
      });
      return record;
    },
    write(to, record) {
      forEachField(({ key, kind, contents }) => contents.write(to, record[key] ?? kind.empty, kind));
    },
  };
}

const aConstantOf = (constants: readonly string[]): Contents<string> => ({
  read: (from) => constants[from.int()],
  write: (to, value) => to.int(constants.indexOf(value)),
});

export function wireType(kind: AnyKind): WireType {
  if (kind.name === 'record') return recordType(kind.type?.() as RecordClass);
  if (kind.name === 'enumeration') return [kind.signature ?? '', aConstantOf(kind.constants ?? [])];
  const standard = standardTypes[kind.name];
  if (!standard) throw new SerializationFailure(`An object of the kind ${kind.name} can't travel`);
  return standard;
}

const declaredTypes: Partial<Record<AnyKind['name'], string>> = {
  int: 'I',
  double: 'D',
  bool: 'Z',
  list: 'std.util.List',
};
/** How a call names the type of a parameter: lists by what they can do, not by how they are made. */
export const declaredSignature = (kind: AnyKind) => declaredTypes[kind.name] ?? wireType(kind)[0];

/** A record or list may be of a more special type than its declared one. An object literal has no type of its own. */
export function typeOf(value: unknown, kind: AnyKind): WireType {
  if (value instanceof RecordArrayList) return taggedList;
  const own = (value as object).constructor as RecordClass;
  return kind.type && own.signature ? recordType(own) : wireType(kind);
}

/** The kind of a value that is declared as `any`. */
export function kindByValue(value: unknown): AnyKind {
  switch (typeof value) {
    case 'string':
      return text;
    case 'boolean':
      return nullableBool;
    case 'number':
      if (!Number.isInteger(value)) return nullableDouble;
      return (value | 0) === value ? nullableInt : nullableLong;
  }
  if (value instanceof Date) return date;
  if (Array.isArray(value)) return list(any);
  if (value instanceof Map) return hashMap(any);
  const type = (value as object).constructor as RecordClass;
  if (!type.signature) throw new SerializationFailure(`A value of the type ${type.name} can't travel`);
  return kindOf(() => type);
}
