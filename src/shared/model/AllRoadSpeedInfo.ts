/*
 * Declares three records without methods; both lists hold `any`, so no declaration here ties their
 * items to the two classes below.
 */
import { any, date, list, nullableDouble, nullableInt, record, text } from '../rpc/record';

/** Speeds and events in an older form: the server may send it, no screen reads it. */
export class AllRoadSpeedInfo extends record('com.kavru.mobile.shared.model.AllRoadSpeedInfo/1859251633', {
  unread1: list(any),
  lastModified: date,
  unread3: list(any),
}) {}

/**
 * The three numbers can be null: check before calculating.
 */
export class RoadSpeedInfo extends record('com.kavru.mobile.shared.model.AllRoadSpeedInfo$RoadSpeedInfo/2272799949', {
  unread1: nullableDouble,
  unread2: text,
  unread3: nullableDouble,
  unread4: nullableDouble,
  unread5: text,
}) {}

/**
 * Has the same fields as `RoadEventInfo` under another type name, but no `getMapPoint`: `point`
 * stays plain text.
 */
export class RoadSpeedEventInfo extends record(
  'com.kavru.mobile.shared.model.AllRoadSpeedInfo$EventPointReleaseInfo/1064430979',
  {
    district: text,
    endTime: date,
    eventContent: text,
    eventId: text,
    eventName: text,
    picBaseUrl: text,
    picids: list(text),
    point: text,
    startTime: date,
    type: nullableInt,
  },
) {}
