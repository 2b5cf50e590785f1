/*
 * Leads the user into recording a drive, with checks on the way. A recording that already runs
 * sends the user straight to the road map; otherwise network, GPS and login are checked in that
 * order before `record` begins one. The position watch starts as soon as the screen loads, so a
 * position may already be there when `record` needs it. The way to the earlier drives goes through
 * the login too if nobody is logged in.
 */
import './SetupJlxcExplainView.css';
import { html } from 'lit-html';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { ask } from '../../core/calls';
import { MySession } from '../../core/MySession';
import { MyShellEventManager } from '../../core/MyShellEventManager';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { mButton } from '../../core/ui/form/mButton';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { LocationPlace, UserPlace } from '../../places';
import { afterLoginParam } from '../../user/params';
import { checkGps } from '../checkGps';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { myRoadLinesParam } from '../params';

/** Shows what a recorded drive is, starts one, and leads to the earlier ones. */
export class SetupJlxcExplainView extends PhoneView {
  override getTitle() {
    return '记录路线';
  }

  override init(): void {
    super.init();
    this.takeBack(() => this.openMap());
    this.setRightButtonText('历史路线', () => this.openHistory());
  }

  override onLoad(): void {
    super.onLoad();
    if (MyLocationInfo.recording) this.after(500, () => this.openMap());
    MyLocationInfo.startWatch();
  }

  protected override content() {
    const label = html`<img src="images/xclk/zhishi1.png" width="15" height="15" alt="" />开始记录`;
    return html`<img class="jlxcExplain" src="images/xclk/picture1.png" width="348" height="289" alt="" />
      ${mButton(label, () => this.start())}`;
  }

  private openHistory(): void {
    AnalyticsUtil.trackEventChecked('行车路况', '点击', '行车路况-记录路线-历史路线');
    // Clears the kept list, which the next screen would otherwise take as its known answer instead
    // of asking the server.
    this.putParam(myRoadLinesParam, null);
    const openList = () => this.goTo(new LocationPlace('SetupMyRoadLineView'));
    if (MySession.loginUser) openList();
    else this.logIn(openList);
  }

  private start(): void {
    if (MyLocationInfo.recording) this.openMap();
    else if (!MyShellEventManager.isOnline) Dialogs.alert('系统提示', '网络不给力，请检查您的网络');
    else if (!checkGps('请打开GPS,记录路线需要知道您的精确位置')) {
      AnalyticsUtil.trackEventChecked('记录路线', '点击', '开始记录-GPSOFF');
    } else {
      AnalyticsUtil.trackEventChecked('行车路况', '点击', '行车路况-记录路线-开始记录-GPSON');
      // After a login only the map opens; this callback doesn't begin a recording.
      if (MySession.loginUser) this.record();
      else this.logIn(() => this.openMap());
    }
  }

  private async record(): Promise<void> {
    // A recording needs a position to start from, so without one the user waits for a fix first.
    if (!MyLocationInfo.whereNow()) {
      const fail = () => Dialogs.alert('系统提示', '定位超时，请稍后重试');
      const located = await ask(MyLocationInfo.locate(), { wait: '路线起始位置上传中...', canBeTakenBack: true, fail });
      // Checked again because a recording may have begun during the wait; without a position
      // nothing is started either.
      if (!located || MyLocationInfo.recording) return;
    }
    MyLocationInfo.startRoadLineRecording();
    this.openMap();
  }

  private logIn(goOn: () => void): void {
    this.putParam(afterLoginParam, goOn);
    this.goTo(new UserPlace('SetupLoginView'));
  }

  private openMap(): void {
    this.goTo(new LocationPlace('SetupRoadSpeedView'));
  }
}
