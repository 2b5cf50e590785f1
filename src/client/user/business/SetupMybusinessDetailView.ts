/*
 * Shows one transaction that the list has handed over, and lets the user delete it. The parameter
 * carries the record together with the list's own `BusinessRecords`, so a deletion here also takes
 * the row out of the list without loading it again.
 */
import './SetupMybusinessDetailView.css';
import { html, nothing } from 'lit-html';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { send } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { mButton } from '../../core/ui/form/mButton';
import { detailCard } from '../../core/ui/list/detailCard';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { UserPlace } from '../../places';
import { icon } from '../icons';
import { businessDetailParam } from '../params';
import { describe, outcomeOf, timeOf } from './transaction';

/**
 * The keys are the outcomes that `outcomeOf` gives; they also serve as CSS classes of the heading.
 */
const outcomeLines = {
  paid: html`${icon.circleCheck}交易成功`,
  confirming: html`${icon.clock}交易确认中，将在24小时内完成交易！`,
  failed: html`${icon.circleX}交易失败`,
};

const listPlace = () => new UserPlace('SetupMybusinessView');

/** One transaction with what it was for. */
export class SetupMybusinessDetailView extends PhoneView {
  private readonly userId = MySession.getUserId();
  /**
   * Without the parameter there is nothing to show: the user is sent to the list, and `content`
   * draws nothing in the meantime.
   */
  private readonly opened = this.requiredParam(businessDetailParam, () => this.goTo(listPlace()));

  override getTitle() {
    return '交易记录详情';
  }

  override init() {
    this.setBackText('交易记录');
    super.init();
  }

  protected override content() {
    if (!this.opened) return nothing;
    const { record } = this.opened;
    // Undefined for a status that isn't among the known codes; the heading is then left out.
    const outcome = outcomeOf(record);
    // The amount may bring its own unit. For a total of 12345, the pre-order branch of `describe`
    // gives "123.45元", which must not get a ￥ in front; the other branches give it without 元.
    const { amount, lines } = describe(record);
    return html`<section class="card mybusinessDetail">
        <p class="selectable">订单号：${record.orderNo}</p>
        ${outcome ? html`<h2 class=${outcome}>${outcomeLines[outcome]}</h2>` : nothing}
      </section>
      ${detailCard(lines)}
      ${detailCard([
        [
          '交易金额',
          html`<span class="mybusinessDetail_amount">${amount.endsWith('元') ? '' : '￥ '}<b>${amount}</b></span>`,
        ],
        ['交易时间', timeOf(record)],
      ])}
      ${mButton('删除', () => Dialogs.confirm('系统提示', '确认要删除该条记录?', () => this.delete()), 'delete')}`;
  }

  private async delete(): Promise<void> {
    // The button that leads here is drawn only when `opened` is there.
    const { record, list } = this.opened!;
    AnalyticsUtil.trackEventChecked('我', '点击', '我-交易记录-删除');
    const deleted = await send(() => MyRPC.user().delUserBusinessRecord(String(this.userId), record.orderNo), {
      wait: '正在删除记录',
      // Changes the shared records and calls their `onRemoved`, so the list is right even if this
      // screen was left before the answer.
      keep: () => list.remove([record.orderNo]),
    });
    if (deleted) this.clientFactory.goBackTo(listPlace());
  }
}
