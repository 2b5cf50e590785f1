/*
 * Tells the user that the photos of a case were accepted and what to do next, with the number of
 * the case. Below that stands a question about reasons to call the police, whose action dials 122.
 */
import { html } from 'lit-html';
import { dial } from '../core/ui/dial';
import { PhoneView } from '../core/ui/view/PhoneView';
import { policeQuestion } from '../location/common/accidentChecklist';
import { caseNotice } from '../location/common/caseNotice';
import { accidentIdParam } from './params';

/** The police have accepted the photos: the cars may be moved. */
export class SetupAccidentSuccessView extends PhoneView {
  private caseId: string | null = null;

  override getTitle() {
    return '取证审核通过';
  }

  override init(): void {
    // Read before super.init(), so that whatever that starts finds the id in place.
    this.caseId = this.requiredParam(accidentIdParam('SetupAccidentSuccessView'));
    super.init();
  }

  protected override content() {
    if (this.caseId === null) return '';
    const advice = '请先将车辆移到不妨碍交通的安全地点，等待系统推送定责结果。';
    return html`${caseNotice('success', '您的事故报案信息已审核通过', this.caseId, advice)}
    ${policeQuestion(['任意一方车辆有套牌嫌疑', '任意一方驾驶人有饮酒嫌疑'], () => dial('122'))}`;
  }
}
