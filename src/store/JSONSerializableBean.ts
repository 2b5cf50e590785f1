import type { BeanClass, Keys, Kind } from './codec';

type ValuesOf<K extends Keys> = { -readonly [N in keyof K]: K[N] extends Kind<infer T, never> ? T : never };

/**
 * Declares a record that only the phone keeps: its class, its type, its empty values and its text.
 * Where it has a `lastModified`, the first write sets it.
 *
 *   export class LocalCitys extends JSONSerializableBean({
 *     city: string,
 *     lastModified: date,
 *     cityList: list(CityInfo),
 *   }) {}
 */
export function JSONSerializableBean<K extends Keys>(keys: K): BeanClass<ValuesOf<K>> {
  return class {
    static readonly keys = keys;
    constructor(values?: object) {
      const empty = Object.entries(keys).map(([name, kind]) => [name, kind.read(undefined)]);
      Object.assign(this, Object.fromEntries(empty), values);
    }
  } as unknown as BeanClass<ValuesOf<K>>;
}
