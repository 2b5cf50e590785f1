import type { Codec } from './codec';
import { webStorage } from './webStorage';

/** Forgets every record, and whatever else the app keeps there. */
export function clearStorage(): void {
  webStorage('localStorage')?.clear();
}

/**
 * What the server sends again, by how the items' names begin; what is missed least goes first. The photos are those
 * of reports that the road map shows for an hour.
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
];

/** On a full phone an item takes the room of what can be replaced, and only as much as it needs. */
function setItem(items: Storage, key: string, text: string): void {
  const isReplaceable = replaceable.some((start) => key.startsWith(start));
  for (const start of isReplaceable ? [] : replaceable) {
    try {
      items.setItem(key, text);
      return;
    } catch {
      const keys = Array.from({ length: items.length }, (_, at) => items.key(at)!);
      for (const other of keys) if (other.startsWith(start)) items.removeItem(other);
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
