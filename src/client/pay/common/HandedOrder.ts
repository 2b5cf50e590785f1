import { type MobilePayResultResponse, OrderStatus } from '../../../shared/model/pay/MobilePayResultResponse';
import { Md5Util } from '../../../shared/rpc/Md5Util';
import { HandedOrderInfo, handedOrdersStore, LocalHandedOrders } from '../../../store/LocalHandedOrders';
import type { Purchase } from './Purchase';

/** Banks settle within days; by then the server's lists tell the truth. */
const keepTime = 30 * 24 * 3_600_000;
const mostOrders = 100;

/** Read once, so that it holds in this run also when the storage is full. */
let orders: HandedOrderInfo[] | undefined;

function recentOrders(): HandedOrderInfo[] {
  orders ??= handedOrdersStore.load()?.orders ?? [];
  return orders.filter(({ time }) => Date.now() - Number(time) < keepTime);
}

/** The phone's, not a user's: those who share a phone share a vehicle and its fines, too. */
const marksOf = ({ names }: Purchase) => names.map((name) => Md5Util.md5Hex(name));

/** Whether the phone was asked to pay for any of this, and the money may be gone. */
export function mayBePaid(purchase: Purchase): boolean {
  const marks = marksOf(purchase);
  return recentOrders().some((order) => order.marks.some((mark) => marks.includes(mark)));
}

/**
 * An order that the phone is asked to pay. It counts as paid from the start, since the page may never hear of
 * it again, and until the phone or the server says otherwise.
 */
export class HandedOrder {
  /** The phone's word, once it has come. */
  outcome: string | null = null;
  private readonly info: HandedOrderInfo;
  private readonly isRepeatable: boolean;

  constructor(purchase: Purchase) {
    this.info = new HandedOrderInfo({ marks: marksOf(purchase), time: new Date() });
    this.isRepeatable = purchase.isRepeatable;
    this.setCounting(true);
  }

  hearPhone(outcome: string): void {
    this.outcome = outcome;
    if (/^(cancel|fail)$/i.test(outcome)) this.setCounting(false);
  }

  /** The server knows better than the phone. */
  hearServer(result: MobilePayResultResponse): void {
    const isDone = this.isRepeatable && result.orderStatus === OrderStatus.STATUS_SUCCEED.code;
    this.setCounting(!isDone && !result.isUnpaid(this.outcome));
  }

  private setCounting(isCounting: boolean): void {
    const others = recentOrders().filter((order) => order !== this.info);
    orders = isCounting ? [...others, this.info].slice(-mostOrders) : others;
    handedOrdersStore.save(new LocalHandedOrders({ orders }));
  }
}
