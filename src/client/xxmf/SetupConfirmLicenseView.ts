/*
 * Shows the licence registered with the account and lets the user continue with it to the choice
 * of a vehicle. Without a user nothing is drawn, and without a licence only a notice to register
 * one. Continuing passes through login, real-name verification and the server's consent, and stops
 * at the first that is lacking.
 */
import './SetupConfirmLicenseView.css';
import { html, nothing } from 'lit-html';
import type { UUser } from '../../shared/model/UUser';
import { isRealNameVerified } from '../core/session/isRealNameVerified';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { formNote } from '../core/ui/form/formNote';
import { mButton } from '../core/ui/form/mButton';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { StringUtil } from '../core/util/StringUtil';
import { XxmfPlace } from '../places';
import { countTap } from './countTap';
import { licenceMayStudy } from './eligibility';
import { StudyStepView } from './StudyStepView';
import { helpLink, stepHead } from './studyParts';

/**
 * Joined with line breaks into a single note, so the order here is the order on the screen.
 */
const tips = [
  '提示：',
  '1.仅支持Vessa市在籍驾驶证；',
  '2.驾驶员一个记分周期内累计未满12分，且只可参加一次“学习减分”活动(可处理记分为3分、2分、1分的违法一次，不可累加)；',
  '3.驾驶员需实名认证，办理银行卡的身份证与驾驶员身份证号码需一致。',
];

/** Shows the licence that takes part, and asks the server whether it may. */
export class SetupConfirmLicenseView extends StudyStepView {
  override getTitle() {
    return '确认驾驶证';
  }

  protected override content() {
    const { user } = this;
    if (!user) return nothing;
    // This branch has no button, so goOn is reached only with a licence number.
    if (StringUtil.isEmpty(user.licenceNo)) {
      return noDataWidget('您尚未登记驾驶证，请进入“我”-“驾驶证”先登记驾驶证，然后再参与减分活动。', 'no-licence');
    }
    return html`${stepHead('驾驶证', '参与减分活动，默认采用本账号登记的驾驶证：')}
      <div class="card confirmLicense">
        <dl><dt>驾驶证号</dt><dd>${user.licenceNo}</dd></dl>
        ${helpLink('如何实名认证', () => this.explain())}
      </div>
      ${mButton('知道了，继续', () => this.goOn(user))}${formNote(tips.join('\n'))}`;
  }

  private explain(): void {
    countTap('如何实名认证-(181)');
    this.goTo(new XxmfPlace('SetupHowTobeRealNameView'));
  }

  /**
   * The tap is counted even if a check then fails. The server is asked last, so an unverified user
   * causes no request.
   */
  private async goOn({ licenceNo, archiveNo }: UUser): Promise<void> {
    countTap('确认驾驶证-(80)');
    if (!this.checkLogin()) return;
    if (!isRealNameVerified()) Dialogs.alert('', '您的驾驶证未进行实名验证,请实名验证后再进行办理');
    else if (await licenceMayStudy(licenceNo, archiveNo)) this.goTo(new XxmfPlace('SetupXxmfSelectCarView'));
  }
}
