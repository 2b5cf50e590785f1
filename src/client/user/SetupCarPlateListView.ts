import { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import { MySession } from '../core/MySession';
import { cellList } from '../core/ui/list/cellList';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PhoneView } from '../core/ui/view/PhoneView';
import { UserPlace } from '../places';
import { carPlateDetailParam } from './params';

/** The plates of the user's vehicles; a tap opens the reminders of one. */
export class SetupCarPlateListView extends PhoneView {
  private readonly vehicles = MySession.loginUser?.vehicles ?? [];

  override getTitle() {
    return '车牌号码';
  }

  override init() {
    // The account's own list: other screens show the vehicles in the same order from here on.
    this.vehicles.sort((a, b) => (a.hphm! < b.hphm! ? -1 : 1));
    super.init();
  }

  protected override content() {
    if (!this.vehicles.length) return noDataWidget('暂无车牌');
    return cellList(this.vehicles.map((vehicle) => [vehicle.hphm ?? '', () => this.open(vehicle)]));
  }

  private open({ id, hphm }: UUserVehicleInfo): void {
    this.putParam(carPlateDetailParam, new UUserVehicleInfo({ id, hphm }));
    this.goTo(new UserPlace('SetupCarPlateDetailView'));
  }
}
