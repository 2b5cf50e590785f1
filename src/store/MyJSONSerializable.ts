import type { Codec } from './codec';
import { webStorage } from './webStorage';

/** Forgets every record, and whatever else the app keeps there. */
export function clearStorage(): void {
  webStorage('localStorage')?.clear();
}

/** The photos of what the user has begun, beside the rest of it. */
export const begunPhotosItem = 'bag.photos';

/**
 * What the server sends again, by how the items' names begin, and then what the user can take again; what is missed
 * least goes first. The photos of `MyUploadList` are those of reports that the road map shows for an hour.
 */
const replaceable = [
  'DeviceInfo.',
  'LkspInfo.',
  'GfwtAddressInfo.',
  'AllRoadInfo.',
  'InspectionSiteInfo.',
  'jszhzSiteInfo.',
  'EtcYywdInfo.',
  'FastClaimAddressInfos',
  'LocalMvrInstallPointInfo',
  'LocalNewsInfo.',
  'MyUploadList.',
  begunPhotosItem,
];

export const itemNames = (items: Storage, start: string) =>
  Array.from({ length: items.length }, (_, at) => items.key(at)!).filter((name) => name.startsWith(start));

/** On a full phone an item takes the room of what is missed less, and only as much as it needs. Throws when there is none. */
export function setItem(items: Storage, key: string, text: string): void {
  const rank = replaceable.findIndex((start) => key.startsWith(start));
  for (const start of rank < 0 ? replaceable : replaceable.slice(0, rank)) {
    try {
      items.setItem(key, text);
      return;
    } catch {
      for (const name of itemNames(items, start)) items.removeItem(name);
    }
  }
  items.setItem(key, text);
}

/** One item of the phone's storage, named after a record, a point and the text of a key record. */
export const MyJSONSerializable = {
  create<K>(keyCodec: Pick<Codec<K>, 'encode'>, recordName: string, keyRecord: K) {
    const itemKey = () => `${recordName}.${keyCodec.encode(keyRecord)}`;
    const text = () => webStorage('localStorage')?.getItem(itemKey()) ?? null;
    return {
      itemKey,
      text,

      /** Null where there is none; throws on a damaged text. */
      get<T>(valueCodec: Codec<T>): T | null {
        return valueCodec.decode(text());
      },

      /** Sets the record's time unless it has one. Throws when the storage is full. */
      put<T>(valueCodec: Codec<T>, record: T): void {
        const items = webStorage('localStorage');
        if (!items) return;
        const stamped = record as { lastModified?: Date | null };
        if (stamped.lastModified === null) stamped.lastModified = new Date();
        setItem(items, itemKey(), valueCodec.encode(record)!);
      },

      remove(): void {
        webStorage('localStorage')?.removeItem(itemKey());
      },
    };
  },
};
