import { HljsStatus, UnbundResult } from '../../shared/_enum/MyEnum';
import type { OrderDetail } from '../../shared/model/hljs/OrderDetail';
import type { UnbundResp } from '../../shared/model/hljs/UnbundResp';
import type { UUser } from '../../shared/model/UUser';

/* How far an order has come: bought, installed, its code fetched, activated. The server moves it on. */

type Buyer = Pick<UUser, 'userId' | 'phoneNo'>;

/** An order as the list shows it. */
export interface OrderRow {
  readonly order: OrderDetail;
  /** What the server says of the mirror with the order's code; none when it wasn't asked or doesn't know. */
  readonly binding: string | null;
}

const notYet = (state: string | null) => state === null || state === '00';

export const isOwnOrder = (order: OrderDetail, { userId, phoneNo }: Buyer) =>
  order.userId === userId || order.phone === phoneNo;

/** The mirror waits at a shop. */
export const needsInstallation = (order: OrderDetail) => notYet(order.state) && !order.orderFlag;

/** The rows up to the first order whose check has failed, and whether one has. */
export function checkedRows(orders: readonly OrderDetail[], { data, result }: UnbundResp) {
  const rows: OrderRow[] = [];
  for (const order of orders) {
    const binding = data?.get(order.deviceKey ?? '') ?? null;
    if (binding !== null && String(result) === UnbundResult.查询解绑失败.code) return { rows, hasFailed: true };
    rows.push({ order, binding: String(result) === UnbundResult.查询解绑成功.code ? binding : null });
  }
  return { rows, hasFailed: false };
}

export function stateText({ order, binding }: OrderRow): string {
  if ((binding !== null && binding !== HljsStatus.绑定.code) || order.activationState === '01') return '已获得激活码';
  if (order.activationState === '02') return '已激活';
  return order.state === '01' ? '已安装' : '已购买';
}

/** Where a tap on the order leads; nowhere in a state that the app doesn't know. */
export function nextStepOf({ order, binding }: OrderRow, buyer: Buyer) {
  if (!isOwnOrder(order, buyer)) return 'foreign';
  if (binding === HljsStatus.解绑.code) return 'code';
  if (needsInstallation(order)) return 'install';
  if (notYet(order.activationState)) return 'register';
  if (order.activationState === '01') return 'code';
  return order.activationState === '02' ? 'activated' : null;
}
