import { int, record, text } from '../rpc/record';

/** A city in which the service runs. */
export class Dictionary extends record('com.kavru.mobile.shared.model.Dictionary/2822632982', {
  /** What the current city is compared with. */
  code: text,
  unread2: text,
  /** The name to show. */
  name: text,
  unread4: int,
  /** The region code. */
  value: text,
}) {}
