import { date, int, list, plainBoolean, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** An order that the phone was asked to pay, with what it takes to ask for its end and to tell it. */
export class HandedOrderInfo extends JSONSerializableBean({
  /** A digest for each name of what it pays for: no plate or number stands here in plain text. */
  marks: list(string),
  /** Once it is known to be paid, the next one is another thing. */
  isRepeatable: plainBoolean,
  time: date,
  userId: int,
  bizName: string,
  orderNo: string,
  orderTime: string,
  payType: string,
  /** The phone's word on how it ended. */
  outcome: string,
  /** The server's: a code of `OrderStatus`. */
  orderStatus: int,
  /** The user has seen what these two say. When one of them changes, there is something new to tell. */
  isTold: plainBoolean,
}) {}

/** The last orders of all users, the oldest first. */
export class LocalHandedOrders extends JSONSerializableBean({
  orders: list(HandedOrderInfo),
}) {}

export const handedOrdersStore = store(LocalHandedOrders, 'LocalHandedOrders');
