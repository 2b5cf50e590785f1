import { nullableInt, record, text } from '../rpc/record';

/** A road that the user saved as a row of cameras. */
export class URoadLineInfo extends record('com.kavru.mobile.shared.model.URoadLineInfo/3138208954', {
  id: nullableInt,
  name: text,
  /** The key with which its cameras are asked for. */
  roads: text,
  unread4: nullableInt,
}) {}
