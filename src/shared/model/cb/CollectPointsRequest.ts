import { date, list, nullableDouble, record, text } from '../../rpc/record';

/** Asks for the road events along a recorded line. */
export class CollectPointsRequest extends record('com.kavru.mobile.shared.model.cb.CollectPointsRequest/819788780', {
  appName: text,
  points: list(() => Point),
}) {}

/** A sample point of the line: only its time and place are set. */
export class Point extends record('com.kavru.mobile.shared.model.cb.CollectPointsRequest$Point/1229671793', {
  accuracy: nullableDouble,
  altitude: nullableDouble,
  altitudeAccuracy: nullableDouble,
  /** When the line began. */
  dateTime: date,
  heading: nullableDouble,
  latitude: nullableDouble,
  longitude: nullableDouble,
  speed: nullableDouble,
}) {}
