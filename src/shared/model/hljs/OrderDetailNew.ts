import { nullableBool, nullableInt, record, text } from '../../rpc/record';

/** A newer form of an order: the server may send it, no screen reads it. */
export class OrderDetailNew extends record('com.kavru.mobile.shared.model.hljs.OrderDetailNew/2358114311', {
  unread1: text,
  unread2: text,
  unread3: text,
  unread4: text,
  unread5: text,
  unread6: nullableInt,
  unread7: text,
  unread8: nullableBool,
  unread9: text,
  unread10: text,
  unread11: text,
  unread12: text,
  unread13: nullableInt,
  unread14: text,
}) {}
