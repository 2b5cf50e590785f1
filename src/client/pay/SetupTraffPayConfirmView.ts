/*
 * Counts the tap on a violation's confirmation, then lets the parent submit it; an order that
 * costs nothing gets its own title.
 */
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { surveilDetailParam } from '../traff/params';
import type { PayConfirmRequest } from './params';
import { isZeroAmount, SetupPayConfirmView } from './SetupPayConfirmView';

/** The confirmation for a violation, which may cost nothing. */
export class SetupTraffPayConfirmView extends SetupPayConfirmView {
  override getTitle() {
    const { confirmation } = this;
    return confirmation && isZeroAmount(confirmation) ? '解档确认' : super.getTitle();
  }

  protected override submit(confirmation: PayConfirmRequest): void {
    // Without the parameter isLicence is undefined, and the tap counts as one from the vehicle's
    // list.
    const [isLicence] = this.param(surveilDetailParam) ?? [];
    if (isLicence) count('驾驶证业务', '驾驶证业务_驾驶证信息_违法列表_违法详情_驾驶证状态_支付确认_下一步');
    else count('交通违法', '交通违法_车辆列表_违法列表_违法详情_输入驾驶证_驾驶证状态_电子眼详情_支付确认_下一步');
    super.submit(confirmation);
  }
}

function count(category: string, label: string): void {
  AnalyticsUtil.trackEventChecked(category, 'onclick', label);
}
