/**
 * How a value travels. One kind serves both directions: the app writes a request with it and the
 * server reads it, and the other way round for a reply.
 *
 * "Plain" kinds (`int`, `long`, `double`, `bool`) are never null and travel as bare tokens; the
 * `nullable…` kinds, dates, lists, maps and records travel as objects that name their type.
 */
export interface Kind<T> {
  readonly name:
    | 'text'
    | 'int'
    | 'long'
    | 'double'
    | 'bool'
    | 'nullableInt'
    | 'nullableLong'
    | 'nullableDouble'
    | 'nullableBool'
    | 'date'
    | 'bigDecimal'
    | 'list'
    | 'textArray'
    | 'byteArray'
    | 'hashMap'
    | 'treeMap'
    | 'record'
    | 'enumeration'
    | 'any';
  /** What a new record holds in such a field. */
  readonly empty: T;
  /** The kind of a list's elements, or of a map's values; a function, since records refer to one another. */
  readonly of?: () => Kind<unknown>;
  /** The kind of a map's keys, where they aren't texts. */
  readonly keys?: Kind<unknown>;
  /** The class of a record. */
  readonly type?: () => RecordClass;
  /** An enumeration's type name with its number, and its constants in the order of their positions. */
  readonly signature?: string;
  readonly constants?: readonly string[];
}

function plain<T>(name: Kind<T>['name'], empty: T): Kind<T> {
  return { name, empty };
}

export const text = plain<string | null>('text', null);
export const int = plain('int', 0);
export const long = plain('long', 0);
export const double = plain('double', 0);
export const bool = plain('bool', false);
export const nullableInt = plain<number | null>('nullableInt', null);
export const nullableLong = plain<number | null>('nullableLong', null);
export const nullableDouble = plain<number | null>('nullableDouble', null);
export const nullableBool = plain<boolean | null>('nullableBool', null);
export const date = plain<Date | null>('date', null);
/** A decimal number as its text: money that must not be rounded. */
export const bigDecimal = plain<string | null>('bigDecimal', null);
export const byteArray = plain<number[] | null>('byteArray', null);
/** A value whose type only the sender knows. */
export const any = plain<unknown>('any', null);

/** Constants that travel as their position: `enumeration('….JszRequest$JszType/386', ['me', 'other'])`. */
export function enumeration<const N extends readonly string[]>(signature: string, constants: N) {
  const kind: Kind<N[number] | null> = { name: 'enumeration', empty: null, signature, constants };
  return kind;
}

/** What may stand where a kind is asked for: a kind, or a function that gives a record class. */
export type KindLike<T = unknown> = Kind<T> | (() => RecordClass<T>);
export type ValueOf<K> = K extends Kind<infer T> ? T : K extends () => RecordClass<infer T> ? T | null : never;
/** An element of a list or map: the app's lists never hold null. */
type ElementOf<K> = NonNullable<ValueOf<K>>;

export function kindOf<T>(like: KindLike<T>): Kind<T | null> {
  return typeof like === 'function' ? { name: 'record', empty: null, type: like } : (like as Kind<T | null>);
}

function holding<T>(name: Kind<T>['name'], element: KindLike): Kind<T | null> {
  return { name, empty: null, of: () => kindOf(element) };
}

/** `list(() => Fine)`, `list(text)`, `list(nullableInt)`. */
export const list = <K extends KindLike>(element: K) => holding<ElementOf<K>[]>('list', element);
/** A hash map from texts to values. */
export const hashMap = <V extends KindLike>(value: V) => holding<Map<string, ValueOf<V>>>('hashMap', value);
/** A sorted map from texts to values, or from the given kind of keys: `treeMap(text, nullableInt)`. */
export const treeMap = <V extends KindLike, K extends Kind<unknown> = typeof text>(value: V, keys?: K) => ({
  ...holding<Map<ElementOf<K>, ValueOf<V>>>('treeMap', value),
  keys,
});

type Fields = Readonly<Record<string, KindLike>>;
type FieldValues<F extends Fields> = { -readonly [N in keyof F]: ValueOf<F[N]> };

/** Own fields hide inherited ones of the same name. Without such names the parent's methods stay methods. */
type Extending<P, Own> = [keyof P & keyof Own] extends [never] ? P & Own : Omit<P, keyof Own> & Own;

export interface RecordClass<T = unknown> {
  /** A new record with its fields empty, then with the given ones set. */
  new (values?: Partial<T>): T;
  /** The type's name and the number agreed with the server. */
  readonly signature: string;
  /** The own fields in the order in which they travel. */
  readonly fields: Fields;
  /** The record that this one extends: its fields travel after the own ones. */
  readonly parent?: RecordClass;
}

/**
 * Declares a record that travels between app and server: its class, its type, its empty values
 * and both directions of its text. Fields stand in the order in which they travel: never sort them.
 *
 *   export class Fine extends record('com.kavru.mobile.shared.model.Fine/123', {
 *     amount: int,
 *     place: text,
 *   }) {}
 */
export function record<F extends Fields>(signature: string, fields: F): RecordClass<FieldValues<F>>;
export function record<F extends Fields, P>(
  signature: string,
  fields: F,
  parent: RecordClass<P>,
): RecordClass<Extending<P, FieldValues<F>>>;
export function record(signature: string, fields: Fields, parent?: RecordClass): RecordClass {
  const own = Object.entries(fields).map(([name, like]) => [name, kindOf(like).empty] as const);
  const Base = (parent ?? Object) as new (values?: object) => Record<string, unknown>;
  return class extends Base {
    static readonly signature = signature;
    static readonly fields = fields;
    static readonly parent = parent;
    constructor(values?: object) {
      super();
      for (const [name, empty] of own) this[name] = empty;
      if (values) Object.assign(this, values);
    }
  } as unknown as RecordClass;
}
