import { date, nullableBool, record, text } from '../rpc/record';

/** A user's comment on a road event. */
export class EventPointComment extends record('com.kavru.mobile.shared.model.EventPointComment/3731985823', {
  available: nullableBool,
  content: text,
  /** See `keyOf`. */
  id: text,
  mobile: text,
  time: date,
  type: text,
  userId: text,
}) {
  constructor(values?: Partial<EventPointComment>) {
    super({ available: true, type: 'EventPointComment', ...values });
  }

  /** The server tells comments apart by this text. */
  static keyOf(eventId: string, userId: string, time: Date) {
    return `${eventId}_${userId}_${time.getTime()}`;
  }

  equals(other: EventPointComment | null) {
    return other?.id === this.id;
  }
}
