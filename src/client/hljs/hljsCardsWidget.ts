import type { OrderDetail } from '../../shared/model/hljs/OrderDetail';
import { MySession } from '../core/MySession';
import { detailCard } from '../core/ui/list/detailCard';
import { StringUtil } from '../core/util/StringUtil';

export const buyerNameOf = ({ buyerName }: OrderDetail) =>
  StringUtil.isEmpty(buyerName) ? (MySession.loginUser?.nickname ?? null) : buyerName;

/** What the buyer shows at the shop to get the mirror. */
export const hljsCardsWidget = (order: OrderDetail) =>
  detailCard([
    ['手机号码', order.phone],
    ['车牌号码', order.orderText],
    ['用户姓名', buyerNameOf(order)],
  ]);
