import { html } from 'lit-html';
import { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { MySession } from '../../core/MySession';
import { UserPlace } from '../../places';
import { MemberView } from '../MemberView';
import { maskedLicenceNo } from '../masked';
import { menuCard } from '../menuCard';
import { carPlateDetailParam } from '../params';
import { sectionTitle } from '../sectionTitle';

/** The licence and the vehicles, each of which has its reminders. It opens by its address only. */
export class SetupReminderSettingView extends MemberView {
  private readonly licenceNo = MySession.loginUser?.licenceNo;
  private readonly vehicles = MySession.loginUser?.vehicles ?? [];

  override getTitle() {
    return '我';
  }

  override init() {
    // The account's own list: other screens show the vehicles in the same order from here on.
    this.vehicles.sort((a, b) => (a.hphm! < b.hphm! ? -1 : 1));
    super.init();
  }

  protected override content() {
    const licence = { text: maskedLicenceNo(this.licenceNo), onTap: () => this.openLicence() };
    const vehicles = this.vehicles.map((vehicle) => ({ text: vehicle.hphm ?? '', onTap: () => this.open(vehicle) }));
    return html`${sectionTitle('驾驶证提醒', 'images/user/04.png')}
    ${menuCard([this.licenceNo ? licence : { text: '无登记驾驶证号' }])}
    ${sectionTitle('车辆号码提醒', 'images/user/03.png')}
    ${menuCard(vehicles.length ? vehicles : [{ text: '无收藏车辆号码' }])}`;
  }

  private openLicence(): void {
    AnalyticsUtil.trackEventChecked('我', 'onclick', '我_提醒设置_驾驶证提醒');
    this.goTo(new UserPlace('SetupDriveLicenseView'));
  }

  private open({ id, hphm }: UUserVehicleInfo): void {
    AnalyticsUtil.trackEventChecked('我', 'onclick', '我_提醒设置_车牌号码提醒');
    this.putParam(carPlateDetailParam, new UUserVehicleInfo({ id, hphm }));
    this.goTo(new UserPlace('SetupCarPlateDetailView'));
  }
}
