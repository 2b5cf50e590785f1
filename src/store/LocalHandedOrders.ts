import { date, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** An order that the phone was asked to pay. */
export class HandedOrderInfo extends JSONSerializableBean({
  /** A digest for each name of what it pays for: no plate or number stands here in plain text. */
  marks: list(string),
  time: date,
}) {}

/** The orders of all users for which money may have been taken, the oldest first. */
export class LocalHandedOrders extends JSONSerializableBean({
  orders: list(HandedOrderInfo),
}) {}

export const handedOrdersStore = store(LocalHandedOrders, 'LocalHandedOrders');
