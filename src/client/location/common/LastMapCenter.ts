/*
 * Stores one map centre and reads it back. Callers that need a point in any case use loadOrCity(),
 * which falls back to the centre from the settings.
 */
import type { Point } from '../../../platform/map';
import { MobileConstants_ } from '../../../settings';
import { date, double } from '../../../store/codec';
import { JSONSerializableBean } from '../../../store/JSONSerializableBean';
import { store } from '../../../store/store';

/** Where a map was when the user last left it: the next one opens there. */
export class LastMapCenter extends JSONSerializableBean({ lat: double, lng: double, lastModified: date }) {
  static load(): Point | null {
    const { lng = null, lat = null } = centerStore.load() ?? {};
    // Compared with null, since a coordinate of 0 is a valid place.
    return lng === null || lat === null ? null : { lng, lat };
  }

  static loadOrCity(): Point {
    return LastMapCenter.load() ?? { lng: Number(MobileConstants_.centerLng), lat: Number(MobileConstants_.centerLat) };
  }

  static save({ lng, lat }: Point): void {
    centerStore.save(new LastMapCenter({ lng, lat }));
  }
}

/**
 * Stands below the class because it needs it at once; the static methods read it only when called.
 */
const centerStore = store(LastMapCenter, 'LastMapCenter');
