/*
 * Explains real-name verification in two help cards and offers a way to the nearby terminals. A
 * logged-in user goes straight to the map. A guest is sent to the login first, with the map's
 * opener filed under afterLoginParam as the step to follow.
 */
import { html } from 'lit-html';
import { ServiceInfo } from '../../../shared/_enum/ServiceInfo';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MySession } from '../../core/MySession';
import { isRealNameVerified } from '../../core/session/isRealNameVerified';
import { mButton } from '../../core/ui/form/mButton';
import { asksForGpsParam, nearbyTerminalsParam } from '../../location/params';
import { LocationPlace, UserPlace } from '../../places';
import { helpCard } from '../helpCard';
import { MemberView } from '../MemberView';
import { afterLoginParam } from '../params';

/** What a verified real name is good for, and where to get it. */
export class SetupRealNameMessageView extends MemberView {
  protected override readonly guestWay = [new UserPlace(), 250] as const;

  override getTitle() {
    return isRealNameVerified() ? '已实名' : '未实名';
  }

  override init() {
    this.setBackText('个人信息');
    super.init();
    this.onBack(() => this.goTo(new UserPlace('SetupUserSettingView')));
  }

  protected override content() {
    return html`${helpCard('成为实名用户有什么好处？', '成为实名用户后，允许办理非本人名下的车辆的交通违法。')}
    ${helpCard('如何成为实名用户？', '可以携带本人身份证、银行卡，通过“Tresko”自助终端进行实名验证。')}
    ${mButton('查找附近Tresko终端的位置', () => this.findTerminals())}`;
  }

  private findTerminals(): void {
    AnalyticsUtil.trackEventChecked('我', '点击', '我-个人信息-状态-查找附近的终端-(122)');
    if (MySession.loginUser) {
      openTerminalMap();
      return;
    }
    // The function itself is filed, not its result, and that happens before the move so that the
    // login screen can find it.
    this.putParam(afterLoginParam, openTerminalMap);
    this.goTo(new UserPlace('SetupLoginView'));
  }
}

/**
 * This stands outside the class and uses clientFactory instead of a view, because it is also
 * handed over as a bare function and has no view of its own to rely on then. Both parameters are
 * put before the move to the map screen that they are meant for.
 */
function openTerminalMap(): void {
  clientFactory.putParam(asksForGpsParam, true);
  clientFactory.putParam(nearbyTerminalsParam, ServiceInfo.附近终端.code);
  clientFactory.placeController.goTo(new LocationPlace('SetupRoadSpeedView'));
}
