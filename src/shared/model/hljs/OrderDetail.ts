import { nullableBool, nullableInt, record, text } from '../../rpc/record';

/** An order of a mirror. */
export class OrderDetail extends record('com.kavru.mobile.shared.model.hljs.OrderDetail/172222392', {
  /** The mirror's activation code; empty until the user fetched it. */
  deviceKey: text,
  /** "01": the activation code was fetched; "02": activated. */
  activationState: text,
  /** "-1" stands for "其他", here and in `carBrandCode`. */
  carModelCode: text,
  carBrandCode: text,
  /** The plate number. */
  orderText: text,
  /** The order's number. */
  orderRef: text,
  /** True for a mirror that needs no shop: it goes straight to activation. */
  orderFlag: nullableBool,
  /** The shop that installs the mirror. */
  outletCode: text,
  /** "01": installed. */
  state: text,
  unread10: text,
  phone: text,
  userId: nullableInt,
  buyerName: text,
}) {}
