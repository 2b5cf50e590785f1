/*
 * Lists the licence and the vehicles as rows that lead on to the screens with the switches;
 * nothing is switched here. onLoad() starts the fetch, and vehicles.show() decides when
 * vehicleCard() is drawn. A tap is counted first; the licence then opens by its place alone, while
 * a vehicle also travels as a parameter set by openVehicleReminders().
 */
import { html } from 'lit-html';
import type { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { MySession } from '../../core/MySession';
import { fetchedVehicles } from '../../core/session/ownLists';
import { sectionTitle } from '../../core/ui/list/sectionTitle';
import { UserPlace } from '../../places';
import { maskedLicenceNo } from '../common/masked';
import { MemberView } from '../MemberView';
import { menuCard } from '../menuCard';
import { openVehicleReminders, sortVehiclesByPlate } from './remindedVehicles';

/** The licence and the vehicles, each of which has its reminders. It opens by its address only. */
export class SetupReminderSettingView extends MemberView {
  private readonly vehicles = fetchedVehicles(() => this.draw());
  /**
   * Taken once when the view is built; a later change of the account doesn't reach this row.
   */
  private readonly licenceNo = MySession.loginUser?.licenceNo;

  override getTitle() {
    return '我';
  }

  override onLoad(): void {
    super.onLoad();
    this.vehicles.load();
  }

  protected override content() {
    const licence = { text: maskedLicenceNo(this.licenceNo), onTap: () => this.openLicence() };
    return html`${sectionTitle('驾驶证提醒', { picture: 'images/user/04.png' })}
    ${menuCard([this.licenceNo ? licence : { text: '无登记驾驶证号' }])}
    ${sectionTitle('车辆号码提醒', { picture: 'images/user/03.png' })}
    ${this.vehicles.show(() => this.vehicleCard())}`;
  }

  private vehicleCard() {
    // The rows come from the session's list, not from what show() passes. An empty list gives one
    // row without onTap, so it leads nowhere.
    const rows = sortVehiclesByPlate().map((vehicle) => ({
      text: vehicle.hphm ?? '',
      onTap: () => this.open(vehicle),
    }));
    return menuCard(rows.length ? rows : [{ text: '无收藏车辆号码' }]);
  }

  private openLicence(): void {
    AnalyticsUtil.trackEventChecked('我', 'onclick', '我_提醒设置_驾驶证提醒');
    this.goTo(new UserPlace('SetupDriveLicenseView'));
  }

  private open(vehicle: UUserVehicleInfo): void {
    AnalyticsUtil.trackEventChecked('我', 'onclick', '我_提醒设置_车牌号码提醒');
    openVehicleReminders(vehicle);
  }
}
