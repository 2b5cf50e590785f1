import { any, date, list, nullableInt, record, text } from '../rpc/record';
import { MapPoint } from './cb/MapPoint';

/** A released road event in an older form: the server may send it, no screen reads it. */
export class EventPointReleaseInfo extends record('com.kavru.mobile.shared.model.EventPointReleaseInfo/151251022', {
  city: text,
  unread2: text,
  eType: nullableInt,
  unread4: date,
  unread5: text,
  unread6: text,
  unread7: text,
  lastModified: date,
  unread9: text,
  unread10: text,
  unread11: list(any),
  point: () => MapPoint,
  unread13: text,
  unread14: date,
  type: text,
}) {
  constructor(values?: Partial<EventPointReleaseInfo>) {
    super({ type: 'EventPointReleaseInfo', ...values });
  }
}
