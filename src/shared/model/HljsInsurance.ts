import { int, record, text } from '../rpc/record';

/** An insurer offered when a mirror is registered. */
export class HljsInsurance extends record('com.kavru.mobile.shared.model.HljsInsurance/2441092194', {
  name: text,
  unread2: text,
  unread3: text,
  unread4: int,
  code: text,
}) {}
