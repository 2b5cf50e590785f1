import { nullableInt, record, text } from '../../rpc/record';

/** The last position that the mirror reported. */
export class HsjLastPointResp extends record('com.kavru.mobile.shared.model.wzcx.HsjLastPointResp/2973754616', {
  unread1: nullableInt,
  unread2: text,
  unread3: text,
  unread4: nullableInt,
  /** Millionths of a degree, as is `gpsLng`. */
  gpsLat: text,
  gpsLng: text,
  unread7: nullableInt,
  unread8: text,
  unread9: nullableInt,
}) {}
