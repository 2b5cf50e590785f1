import type { MobilePayRequest } from '../../shared/model/pay/MobilePayRequest';
import { TraffPlace } from '../places';
import { punishBookRecordParam, surveilDetailParam } from '../traff/params';
import { decisionParam, violationsFromHomeParam, violationsPayParam } from '../violations/params';
import { PayResultView } from './common/PayResultView';
import { forgetFineLists } from './common/tellPaid';
import { paidFromParam } from './params';

/** How the payment of a violation ended. */
export class SetupPaySucceedView extends PayResultView {
  override init(): void {
    super.init();
    // Whatever comes of it: an order that is still open today may be paid tomorrow.
    forgetFineLists();
  }

  override stop(): void {
    super.stop();
    this.clientFactory.removeParams(violationsFromHomeParam, paidFromParam);
  }

  protected override onPaid(_request: MobilePayRequest): void {
    // The browser's history may lead to a form again: it has nothing to pay any more.
    for (const param of [violationsPayParam, punishBookRecordParam, decisionParam]) this.putParam(param, null);
    this.putParam(surveilDetailParam, null);
  }

  /** Back to where the violation was found. */
  protected override leave(): void {
    this.clientFactory.goBackTo(this.param(paidFromParam) ?? new TraffPlace('SetupQueryViolationsView'));
  }
}
