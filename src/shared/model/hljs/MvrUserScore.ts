import { date, nullableInt, record, text } from '../../rpc/record';

/** The user's rating of an order. */
export class MvrUserScore extends record('com.kavru.mobile.shared.model.hljs.MvrUserScore/1356655215', {
  comment: text,
  unread2: text,
  unread3: nullableInt,
  /** One to five stars. */
  score: nullableInt,
  unread5: date,
}) {}
