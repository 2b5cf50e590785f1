import { uploads } from '../../../shared/rpc/forms';
import { type Kind, kindOf, type RecordClass } from '../../../shared/rpc/record';
import { argumentKinds, replyKind, type Service } from '../../../shared/rpc/service';
import { services } from '../../../shared/rpc/services';
import { otherRecords } from '../../../shared/rpc/types';
import { placeFromToken } from '../../places';
import { type Ref, type Row, rowKinds, type Written } from './writeValues';

/** Every record that travels, by its signature. */
function recordClasses(): ReadonlyMap<string, RecordClass> {
  const classes = new Map<string, RecordClass>();
  const learn = (type: RecordClass) => {
    if (classes.has(type.signature)) return;
    classes.set(type.signature, type);
    for (const like of Object.values(type.fields)) learnKind(kindOf(like));
    if (type.parent) learn(type.parent);
  };
  const learnKind = (kind: Kind<unknown>) => {
    if (kind.of) learnKind(kind.of());
    if (kind.type) learn(kind.type());
  };
  for (const service of Object.values(services) as readonly Service[]) {
    for (const method of Object.values(service.methods)) {
      for (const kind of [...argumentKinds(method), replyKind(method)]) if (kind) learnKind(kind);
    }
  }
  for (const type of [...otherRecords, ...Object.values(uploads)]) learn(type);
  return classes;
}

/** A full phone has dropped it. */
class LostPhoto extends Error {}

const isLostPhoto = (reason: unknown) => reason instanceof LostPhoto;

/**
 * Gives the values in their order; null where one was left out or holds a record that nobody knows. A photo that is lost
 * leaves its field empty in a record that travels, else its place in a list.
 */
export function readValues({ rows, refs, photos }: Written): unknown[] {
  const classes = recordClasses();
  const made = new Map<number, unknown>();

  /** Null for what can't be read; nobody else may get what was left half made. */
  function readOrNull(ref: Ref, isExpected: (reason: unknown) => boolean): unknown {
    const known = made.size;
    try {
      return valueAt(ref);
    } catch (reason) {
      for (const row of [...made.keys()].slice(known)) made.delete(row);
      if (!isExpected(reason)) throw reason;
      return null;
    }
  }

  function valueAt(ref: Ref): unknown {
    if (!Array.isArray(ref)) return ref;
    const [row] = ref as readonly [number];
    if (row < 0) return photoAt(-row - 1);
    if (!made.has(row)) make(row, rows[row]!);
    return made.get(row);
  }

  function photoAt(at: number): string {
    const photo = photos?.[at];
    if (photo === undefined) throw new LostPhoto();
    return photo;
  }

  function make(row: number, [kind, contents]: Row): void {
    const keep = <T>(value: T): T => {
      made.set(row, value);
      return value;
    };
    if (kind === rowKinds.date) {
      // An invalid date was written without a number.
      keep(new Date((contents as number | null) ?? Number.NaN));
    } else if (kind === rowKinds.place) {
      keep(placeFromToken(contents as string));
    } else if (kind === rowKinds.list) {
      const list = keep<unknown[]>([]);
      for (const item of contents as Ref[]) list.push(readOrNull(item, isLostPhoto));
    } else if (kind === rowKinds.map) {
      const map = keep(new Map());
      for (const [key, value] of contents as [Ref, Ref][]) map.set(valueAt(key), valueAt(value));
    } else {
      const type = kind === rowKinds.plain ? Object : classes.get(kind);
      if (!type) throw new Error(`Nobody knows the record ${kind}`);
      // A field that a newer build has added gets its empty value.
      const record = keep(new type() as Record<string, unknown>);
      const read = type === Object ? valueAt : (field: Ref) => readOrNull(field, isLostPhoto);
      for (const [name, field] of Object.entries(contents as Record<string, Ref>)) record[name] = read(field);
    }
  }

  return refs.map((ref) =>
    readOrNull(ref, (reason) => {
      console.warn(reason);
      return true;
    }),
  );
}
