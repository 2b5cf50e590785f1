import { record, text } from '../rpc/record';

/** What is registered for a licence: tells whether a violation may be paid with it. */
export class JszInfo extends record('com.kavru.mobile.shared.model.JszInfo/1425436791', {
  phoneNo: text,
  /** Bank card numbers joined by "~". */
  cardNos: text,
}) {}
