/*
 * Lists the user's orders and opens the view that fits the next step of the tapped one. Loading
 * takes up to two requests: the orders, then the state of the mirrors whose codes the user's own
 * orders carry. The rows pair an order with that state, and nextStepOf and stateText work on the
 * pair. The chosen order travels to the next view as a parameter.
 */
import './OrderListView.css';
import { html, nothing } from 'lit-html';
import type { OrderDetail } from '../../shared/model/hljs/OrderDetail';
import type { UUser } from '../../shared/model/UUser';
import { type Answer, ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { icon } from '../core/ui/icons';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { present } from '../core/util/present';
import { StringUtil } from '../core/util/StringUtil';
import { HljsPlace } from '../places';
import { checkedRows, isOwnOrder, nextStepOf, type OrderRow, stateText } from './orders';
import { activeOrderParam, foreignOrderParam, installOrderParam, showActiveCodeParam } from './params';

const wait = '请稍后！';

/** The view of each step, under which parameter it finds its order, and whether a code is to be shown. */
const steps = {
  foreign: ['SetupHljsBugMessageView', foreignOrderParam, true],
  install: ['OrderDetailAZView', installOrderParam, true],
  register: ['SetupHljsActiveView', activeOrderParam, true],
  code: ['SetupActiveCodeView', activeOrderParam, true],
  activated: ['SetupActiveCodeView', activeOrderParam, false],
} as const;

/** The user's mirrors and how far each has come; a tap leads to its next step. */
export class OrderListView extends PhoneView {
  /**
   * Read once when the view is built; the loader, the drawing and the tap all use this same user.
   */
  private readonly user = MySession.loginUser;
  /** Null for somebody who has bought nothing. */
  private readonly rows = new Fetched(
    () => this.query(this.user!),
    () => this.draw(),
  );

  override getTitle() {
    return '订单';
  }

  override init() {
    this.setBackText('互联驾驶');
    super.init();
    const hub = new HljsPlace('SetupHljsServiceView');
    this.takeBack(() => this.clientFactory.goBackTo(hub));
    // Both early exits leave the rows unloaded. The loader relies on this order, as it takes the
    // user for granted.
    if (!this.user) return this.showSessionTimeout();
    if (!this.checkOnline('网络不给力', 2000)) return this.goToAfterLoading(hub);
    this.rows.load();
  }

  protected override content() {
    // Somebody without a login sees an empty page beneath the notice about the session.
    if (!this.user) return nothing;
    return this.rows.show((rows) =>
      rows
        ? html`${rows.map((row) => this.orderRow(row))}`
        : noDataWidget('您尚未购买Movra后视镜\n请先关注“Movra”微信公众号完成购买。', 'no-order'),
    );
  }

  private orderRow(row: OrderRow) {
    const state = stateText(row);
    return html`<div class="card OrderList_card">
      <button @click=${() => this.open(row)}>
        <dl>
          <dt>订单状态</dt>
          <dd><b class=${state === '已激活' ? 'done' : ''}>${state}</b></dd>
          <dt>手机号码</dt>
          <dd class="ellipsis">${row.order.phone}</dd>
          <dt>车牌号码</dt>
          <dd class="ellipsis">${row.order.orderText}</dd>
        </dl>
        ${icon.chevronRight}
      </button>
    </div>`;
  }

  private open(row: OrderRow): void {
    const step = nextStepOf(row, this.user!);
    // Some rows have no next step; a tap on them does nothing.
    if (!step) return;
    // For example, activated gives SetupActiveCodeView, activeOrderParam and false: the same view
    // as code, but showing the way to unbind instead of the code.
    const [view, orderParam, showsCode] = steps[step];
    this.putParam(orderParam, row.order);
    // Written on every opening, true or false, so that no value from an earlier row remains.
    this.putParam(showActiveCodeParam, showsCode);
    this.goTo(new HljsPlace(view));
  }

  /**
   * Tells two empty outcomes apart: undefined when the request brought no answer, and a value of
   * null when the user has no orders, which draws the hint to buy one.
   */
  private async query(user: UUser): Promise<Answer<readonly OrderRow[] | null> | undefined> {
    const found = await ask(MyRPC.hljs().listHljsOrder(user.userId, user.phoneNo), { wait });
    if (!found?.value?.length) return found && { value: null };
    const orders = found.value;
    const own = orders.filter((order) => isOwnOrder(order, user));
    // Orders without a code drop out here, as there is nothing to check for them.
    const codes = own.map(({ deviceKey }) => deviceKey ?? '').filter((code) => StringUtil.isNotEmpty(code));
    // The orders of others are listed only beside a mirror that has its code.
    if (!codes.length) return { value: own.map((order) => ({ order, binding: null })) };
    // The user's own orders move to the front: with A and C own and B foreign, the list A, B, C
    // becomes A, C, B.
    return this.checkBindings([...own, ...orders.filter((order) => !own.includes(order))], codes);
  }

  /**
   * Asks for the state of all codes in one request, a map from code to user id, so a code that
   * occurs twice is asked for once.
   */
  private async checkBindings(orders: readonly OrderDetail[], codes: readonly string[]) {
    // Leaves the view once the user has dismissed the message.
    const giveUp = (text: string) => Dialogs.alert('系统提示', text, () => this.clientFactory.goBack());
    const request = new Map(codes.map((code) => [code, this.user!.userId]));
    const check = await ask(MyRPC.hljs().HljsCheckUnbunding(request).then(present), {
      wait,
      fail: () => giveUp('查询订单列表失败,请重试!'),
    });
    if (!check) return;
    const { rows, hasFailed } = checkedRows(orders, check.value);
    // The rows are handed on even so, and the list can stand behind the message until it is
    // dismissed.
    if (hasFailed) giveUp('查询失败,请重试!');
    return { value: rows };
  }
}
