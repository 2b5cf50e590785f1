import { html } from 'lit-html';
import { PanelType } from '../../shared/_enum/PanelType';
import { ServiceConButton } from '../../shared/_enum/ServiceConEnum';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ButtomBarWidget } from '../core/chat/ButtomBarWidget';
import { ServiceConsultingView } from '../core/chat/ServiceConsultingView';
import { fineListParam, punishBookPanelParam } from '../violations/params';
import { jszInfoFromHomeParam } from './params';
import { hasLicence, registerPrompt } from './registerPrompt';

/** The chat about the user's driving licence. Until one is registered, its pushed messages stay unseen and unread. */
export class SetupJszServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.驾驶证;
  private readonly hasLicence = hasLicence();
  protected override readonly showsPushMessages = this.hasLicence;
  protected override readonly preparations = new Map([
    [ServiceConButton.违法查询1, () => this.putParam(fineListParam, { of: 'licence' })],
    [ServiceConButton.驾驶证信息, () => this.putParam(jszInfoFromHomeParam, null)],
    [ServiceConButton.决定书缴款, () => this.putParam(punishBookPanelParam, PanelType.驾驶证违章.code)],
  ]);

  protected override initChat() {
    this.chat.setHead(this.hasLicence ? undefined : registerPrompt);
    super.initChat();
  }

  protected override greet() {
    if (this.hasLicence) super.greet();
  }

  protected override buildServiceBar() {
    if (this.hasLicence) return super.buildServiceBar();
    const { name } = this.service;
    // The chat outlives the screen: registered by then, the user is prompted no more.
    const onTap = () => this.chat.say(() => (hasLicence() ? html`` : registerPrompt()));
    const buttons = ['违法查询', '驾驶证信息'].map((label) => ({ label, onTap }));
    return new ButtomBarWidget(buttons, (text) => {
      // Once for the tap, and once more when the advice leaves.
      AnalyticsUtil.trackEventChecked(name, '点击', `${name}-意见反馈-(6)`);
      this.sendAdvice(text);
    });
  }
}
