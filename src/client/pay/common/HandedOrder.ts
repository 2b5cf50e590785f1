import { deniesPayment, MobilePayResultResponse, OrderStatus } from '../../../shared/model/pay/MobilePayResultResponse';
import { Md5Util } from '../../../shared/rpc/Md5Util';
import { DateUtil } from '../../../shared/util/DateUtil';
import { HandedOrderInfo, handedOrdersStore, LocalHandedOrders } from '../../../store/LocalHandedOrders';
import type { Purchase } from './Purchase';

/** Banks settle within days; by then the server's lists tell the truth. */
const day = 24 * 3_600_000;
const keepTime = 30 * day;
const mostOrders = 100;

/** Read once, so that a change counts in this run also when the storage is full. */
let orders: HandedOrder[] | undefined;

/** Those of all users, the oldest first. */
export function handedOrders(): readonly HandedOrder[] {
  orders ??= (handedOrdersStore.load()?.orders ?? []).map((info) => new HandedOrder(info));
  return orders.filter(({ info }) => Date.now() - Number(info.time) < keepTime);
}

/** False when the phone has no room for them. */
function keep(kept: readonly HandedOrder[]): boolean {
  orders = kept.slice(-mostOrders);
  return handedOrdersStore.save(new LocalHandedOrders({ orders: orders.map(({ info }) => info) }));
}

/** A mark names no user: people who share a phone share a vehicle and its fines, too. */
const marksOf = ({ names }: Purchase) => names.map((name) => Md5Util.md5Hex(name));

const yearOf = (time: Date) => DateUtil.format('yyyy', time);

/** Whether the money for any of this is gone, or may be; null when nothing stands against an order. */
export function earlierPayment(purchase: Purchase): 'paid' | 'open' | null {
  const marks = marksOf(purchase);
  const thisYear = yearOf(new Date());
  /** A ticket that is known to be paid ends with its year. An open payment counts on: it may be for this year's. */
  const isOver = ({ state, info }: HandedOrder) =>
    purchase.isYearly === true && state === 'paid' && yearOf(info.time!) !== thisYear;
  const same = handedOrders().filter(
    (order) => order.info.marks.some((mark) => marks.includes(mark)) && !isOver(order),
  );
  return (['paid', 'open'] as const).find((state) => same.some((order) => order.state === state)) ?? null;
}

/** What the phone knows of an order that it was asked to pay. */
export class HandedOrder {
  readonly info: HandedOrderInfo;

  constructor(info: HandedOrderInfo) {
    this.info = info;
    // Earlier builds took each word that they didn't know for "not paid", and told the user so. Such an order is
    // open, and its end still to be told.
    if (this.state === 'open') info.isTold = false;
  }

  /**
   * The order counts from here on, since the page may be gone as soon as the phone takes over. Null when the phone has
   * no room to remember it: then it must not be paid, as after a reload nobody would ask before it is paid again.
   */
  static begin(purchase: Purchase, details: Partial<HandedOrderInfo> = {}): HandedOrder | null {
    const { isRepeatable = false } = purchase;
    const info = new HandedOrderInfo({ ...details, marks: marksOf(purchase), isRepeatable, time: new Date() });
    const order = new HandedOrder(info);
    const earlier = handedOrders();
    if (keep([...earlier, order])) return order;
    keep(earlier);
    return null;
  }

  /** Whether it is paid, or may be. Null asks for no question before the next one, as after a top-up that was told. */
  get state(): 'paid' | 'open' | null {
    const { orderStatus, outcome, isRepeatable, isTold } = this.info;
    if (orderStatus === OrderStatus.STATUS_SUCCEED.code) return isRepeatable && isTold ? null : 'paid';
    const isUnpaid =
      orderStatus === null
        ? deniesPayment(outcome ?? '')
        : new MobilePayResultResponse({ orderStatus }).isUnpaid(outcome);
    return isUnpaid ? null : 'open';
  }

  /**
   * False when the phone says nothing new. Of several words the one that may mean money counts, whatever the user has
   * been told before; and the server knows better than all of them.
   */
  hearPhone(outcome: string): boolean {
    const { outcome: earlier, orderStatus } = this.info;
    if (orderStatus !== null && orderStatus > OrderStatus.STATUS_INITIAL.code) return false;
    const isLess = deniesPayment(outcome) || earlier?.toLowerCase() === 'success';
    if (earlier !== null && (isLess || outcome === earlier)) return false;
    this.change({ outcome, isTold: false });
    return true;
  }

  /**
   * The server knows better than the phone. False when its answer settles nothing: until the phone has said a word, an
   * order that is open at the server is taken to be under way. After a day it counts as unpaid.
   */
  hearServer({ orderStatus }: MobilePayResultResponse): boolean {
    const { outcome, time, orderStatus: known } = this.info;
    const isUnderWay = outcome === null && Date.now() - Number(time) < day;
    if (orderStatus === OrderStatus.STATUS_INITIAL.code && isUnderWay) return false;
    // What the user has been told holds until the server says something else.
    if (orderStatus !== known) this.change({ orderStatus, isTold: false });
    return true;
  }

  /** The user has seen what is known. Of an order that is still open there is more to come. */
  markTold(): void {
    if (this.state !== 'open') this.change({ isTold: true });
  }

  /** The phone never got it. */
  forget(): void {
    keep(handedOrders().filter((order) => order !== this));
  }

  private change(values: Partial<HandedOrderInfo>): void {
    Object.assign(this.info, values);
    keep(handedOrders());
  }
}
