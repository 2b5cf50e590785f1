/*
 * Whether a licence is registered is read once, when the view is built, and that answer steers the
 * rest. Without one, a tap on either tab does nothing, the card list is empty, the chat opens
 * under the registration prompt, and a refresh fetches the talk alone, provided checkReachable
 * agrees.
 */
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { dayLength } from '../../shared/util/chinaTime';
import { fineListParam } from '../violations/params';
import { ServingView } from './common/ServingView';
import { openAsUser } from './openAsUser';
import { hasLicence, registerPrompt } from './registerPrompt';

/** The console about the user's driving licence. Without a registered one it is only the talk with the police. */
export class SetupJszServingMainView extends ServingView {
  protected override readonly service = ServiceInfo.驾驶证;
  private readonly hasLicence = hasLicence();

  protected override tabs() {
    const query = () => {
      this.putParam(fineListParam, { of: 'licence' });
      openAsUser('SetupQueryViolationsView');
    };
    return [
      { label: '违法查询', onTap: () => this.hasLicence && query() },
      { label: '驾驶证信息', onTap: () => this.hasLicence && openAsUser('SetupQueryJszInfoView') },
    ];
  }

  protected override cardItems() {
    return this.hasLicence ? super.cardItems() : [];
  }

  protected override openChat() {
    if (!this.hasLicence) this.chat.setHead(registerPrompt);
    return super.openChat();
  }

  protected override oldestAdviceTime() {
    // The limit lies 180 days back from the current second. The milliseconds are cut off first, so
    // a call at 12:00:00.750 counts from 12:00:00.000.
    return new Date(Math.floor(Date.now() / 1000) * 1000 - 180 * dayLength);
  }

  override async refreshFromServer() {
    if (this.hasLicence) await super.refreshFromServer();
    else if (this.checkReachable()) await this.fetchTalk();
  }
}
