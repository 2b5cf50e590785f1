import { date, nullableDouble, record } from '../rpc/record';

/** One position on a recorded line. */
export class LinePoint extends record('com.kavru.mobile.shared.model.LinePoint/1214861334', {
  /** Metres. */
  accuracy: nullableDouble,
  altitude: nullableDouble,
  altitudeAccuracy: nullableDouble,
  heading: nullableDouble,
  lastModified: date,
  latitude: nullableDouble,
  longitude: nullableDouble,
  speed: nullableDouble,
  timestamp: date,
}) {}
