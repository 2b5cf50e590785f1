import { ServiceConButton } from '../../shared/_enum/ServiceConEnum';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { type ServiceButton, ServiceConsultingView } from '../core/chat/ServiceConsultingView';
import { MySession } from '../core/MySession';
import { offlineUserId } from '../core/session/offlineUserId';
import { XcjlPlace } from '../places';
import { getNewParam } from './params';

/** The chat about the mirror's records; it leads to its photos and videos. */
export class SetupXcjlServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.行车记录;
  protected override readonly preparations = new Map([
    [ServiceConButton.随手拍, () => this.putParam(getNewParam, true)],
  ]);

  /** After a start without a network nobody can log in, but downloaded videos still play. */
  protected override openService(button: ServiceButton): void {
    const isOfflineUser = !MySession.loginUser && offlineUserId() !== null;
    if (isOfflineUser && button === ServiceConButton.行车视频) this.goTo(new XcjlPlace('SetupBaspNewMainView'));
    else super.openService(button);
  }
}
