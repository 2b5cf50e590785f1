import { nullableInt, record, text } from '../rpc/record';

/** How many claims there are: the server may send it, the app reads none of it. */
export class ClaimCountsResponseData extends record('com.kavru.mobile.shared.model.ClaimCountsResponseData/160043622', {
  unread1: nullableInt,
  unread2: text,
  unread3: text,
  unread4: text,
}) {}
