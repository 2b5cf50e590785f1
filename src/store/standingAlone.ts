import type { Store } from './store';

/**
 * Some entries of a list also stand alone, in items that are named by bare numbers. Records of other
 * kinds and other users take the same names, so what is found there counts only if it has the
 * entry's `ids`; otherwise the list's own copy holds. Null where there is no such item.
 */
export function standingAlone<T>(entry: T, item: Store<T>, ...ids: (keyof T)[]): T | null {
  const found = item.get();
  return found && (ids.every((id) => found[id] !== null && found[id] === entry[id]) ? found : entry);
}
