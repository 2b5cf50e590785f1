import { nullableInt, record, text } from '../rpc/record';

/** What the owner wrote about a shared video. */
export class UserVideoComment extends record('com.kavru.mobile.shared.model.UserVideoComment/1129538745', {
  content: text,
  unread2: nullableInt,
  unread3: text,
  unread4: nullableInt,
  unread5: nullableInt,
}) {}
