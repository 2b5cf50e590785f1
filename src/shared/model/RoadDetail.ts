import { nullableLong, record, text } from '../rpc/record';

/** A road on which illegal parking can be reported. */
export class RoadDetail extends record('com.kavru.mobile.shared.model.RoadDetail/1156660447', {
  unread1: text,
  code: text,
  unread3: text,
  id: nullableLong,
  name: text,
  unread6: nullableLong,
  unread7: nullableLong,
  unread8: nullableLong,
  unread9: text,
}) {}
