import { type BeanClass, type Codec, codec, codecOf, type KeysOf } from './codec';
import { LocalCityKey } from './LocalCityKey';
import { MyJSONSerializable } from './MyJSONSerializable';

const emptyTexts = new WeakMap<object, string | null>();

/** The usual key is the text of an empty record. It is made once: a long chat reads hundreds of items of one kind. */
function emptyText<T>(codec: Codec<T>): string | null {
  if (!emptyTexts.has(codec)) emptyTexts.set(codec, codec.encode(new codec.type()));
  return emptyTexts.get(codec)!;
}

/** By the item's name: what `loadLong` has read, and from which text. */
const longRecords = new Map<string, { readonly text: string | null; readonly record: unknown }>();

/** A record that the phone keeps, in its item. */
export class Store<T> {
  private readonly codec: Codec<T>;
  private readonly name: string;
  private readonly item: ReturnType<typeof MyJSONSerializable.create>;

  constructor(
    codec: Codec<T>,
    name: string,
    item = MyJSONSerializable.create({ encode: () => emptyText(codec) }, name, null),
  ) {
    this.codec = codec;
    this.name = name;
    this.item = item;
  }

  /** The same record, with one item for each key: a `LocalCityKey` or another record. */
  of(key: Partial<LocalCityKey>): Store<T>;
  of<K>(key: Partial<K>, type: BeanClass<K>): Store<T>;
  of(key: object, type: BeanClass<object> = LocalCityKey): Store<T> {
    return new Store(this.codec, this.name, MyJSONSerializable.create(codecOf(type), this.name, key));
  }

  /**
   * Gives the record, or null where there is none. A damaged item is removed and counts as none.
   * `complete` adds what stands in items of its own; its failure damages the record as well.
   */
  load(complete?: (record: T) => void): T | null {
    try {
      const record = this.get();
      if (record) complete?.(record);
      return record;
    } catch {
      // The error quotes the text, which may hold a login key: it must not be logged.
      console.warn(`The stored ${this.name} was damaged and has been removed`);
      this.remove();
      return null;
    }
  }

  /**
   * `load` for a record with hundreds of messages, which home and the chats ask for again and again: its text is read
   * only when it has changed. Each caller gets lists of its own, but their entries are shared: replace, never change one.
   */
  loadLong(complete?: (record: T) => void): T | null {
    const [name, text] = [this.item.itemKey(), this.item.text()];
    if (longRecords.get(name)?.text !== text) {
      longRecords.set(name, { text, record: text === null ? null : this.load(complete) });
    }
    const record = longRecords.get(name)!.record as T | null;
    return record && this.copyOf(record);
  }

  /**
   * `save` for what `loadLong` reads, together with what stands in items of its own. Where the storage is full,
   * this run goes on with the whole record.
   */
  saveLong(record: T, saveParts = () => true): boolean {
    const isSaved = this.save(record) && saveParts();
    if (!isSaved) longRecords.set(this.item.itemKey(), { text: this.item.text(), record: this.copyOf(record) });
    return isSaved;
  }

  private copyOf(record: T): T {
    const fields = Object.entries(record as object).map(([field, value]) => [
      field,
      Array.isArray(value) ? [...value] : value,
    ]);
    return Object.assign(new this.codec.type() as object, Object.fromEntries(fields)) as T;
  }

  /** Gives false when the storage is full: the screen goes on with what it has. */
  save(record: T): boolean {
    // The same text may come with other items of its own.
    longRecords.delete(this.item.itemKey());
    try {
      this.item.put(this.codec, record);
      return true;
    } catch (error) {
      if (error instanceof DOMException) return false;
      throw error;
    }
  }

  /** Like `load`, but a damaged item stays and throws. */
  get(): T | null {
    return this.item.get(this.codec);
  }

  remove(): void {
    this.item.remove();
  }
}

/**
 * Names the item in which the phone keeps a record.
 *
 *   export const citysStore = store(LocalCitys, 'LocalCitys');
 *   export const lastQueryStore = store(FineQuery, 'FineQuery', { hphm: string, count: plainInt });
 *
 *   const citys = citysStore.load() ?? new LocalCitys();
 */
export function store<T>(record: BeanClass<T> | Codec<T>, name: string): Store<T>;
export function store<T>(type: new () => T, name: string, keys: KeysOf<T>): Store<T>;
export function store<T>(record: (new () => T) | Codec<T>, name: string, keys?: KeysOf<T>): Store<T> {
  return new Store(keys ? codec(record as new () => T, keys) : codecOf(record as BeanClass<T>), name);
}
