import { ServiceConButton } from '../../shared/_enum/ServiceConEnum';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { claimTypeParam } from '../claim/params';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ServiceConsultingView } from '../core/chat/ServiceConsultingView';
import { beginReport } from '../location/common/beginReport';
import { fromQuickClaimParam } from '../location/params';

/** The chat of the quick-claim service: what the police say about the user's cases, and the way to a new one. */
export class SetupYcdzServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.快撤快赔;
  protected override readonly preparations = new Map([
    [ServiceConButton.快撤理赔点, () => this.putParam(claimTypeParam, '3')],
    [ServiceConButton.事故报案, () => this.putParam(fromQuickClaimParam, true)],
  ]);

  /** The screens of a case lead here, whichever service was opened last. */
  protected override get serviceCode(): string {
    return this.service.code;
  }

  override init(): void {
    this.putParam(fromQuickClaimParam, null);
    super.init();
  }

  protected override leadTo(place: string): void {
    const open = () => super.leadTo(place);
    if (place === ServiceConButton.事故报案.place) beginReport(open);
    else open();
  }

  protected override sendAdvice(text: string): Promise<void> {
    // The tap is counted here, and the sending once more below.
    AnalyticsUtil.trackEventChecked('快撤快赔', '点击', '快撤快赔-意见反馈-(6)');
    return super.sendAdvice(text);
  }
}
