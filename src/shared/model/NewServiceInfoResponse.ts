import { list, nullableInt, record, text } from '../rpc/record';

/** What is new about one service since the last time. */
export class NewServiceInfoResponse extends record('com.kavru.mobile.shared.model.NewServiceInfoResponse/1254796723', {
  city: text,
  counts: nullableInt,
  /** The latest message. */
  msg: text,
  /** The new messages' ids. */
  pushIds: list(nullableInt),
  pushTime: text,
  service: text,
}) {
  /**
   * The service's badge, when the phone still keeps a count of earlier news. Those that it awaits are news to the
   * server each time, and count once.
   */
  countsWith(stored: number | null, awaited = 0): number | null {
    return this.counts === null ? stored : (stored ?? 0) + Math.max(0, this.counts - awaited);
  }

  /** The messages to mark as read later: the new ones, then those that the phone keeps. */
  pushIdsWith(stored: readonly number[]): number[] {
    return [...new Set([...(this.pushIds ?? []), ...stored])];
  }
}
