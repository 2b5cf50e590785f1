/*
 * Loads the user's vehicles when the screen opens and lists their plates in sorted order. The
 * loader redraws the screen through its callback, and `content` lets it decide when the list is
 * built.
 */
import { fetchedVehicles } from '../core/session/ownLists';
import { cellList } from '../core/ui/list/cellList';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PhoneView } from '../core/ui/view/PhoneView';
import { openVehicleReminders, sortVehiclesByPlate } from './reminders/remindedVehicles';

/** The plates of the user's vehicles; a tap opens the reminders of one. */
export class SetupCarPlateListView extends PhoneView {
  private readonly vehicles = fetchedVehicles(() => this.draw());

  override getTitle() {
    return '车牌号码';
  }

  override onLoad(): void {
    super.onLoad();
    this.vehicles.load();
  }

  protected override content() {
    return this.vehicles.show(() => {
      const vehicles = sortVehiclesByPlate();
      if (!vehicles.length) return noDataWidget('暂无车牌');
      // A vehicle without a plate keeps its row, with an empty text, and can still be tapped.
      return cellList(vehicles.map((vehicle) => [vehicle.hphm ?? '', () => openVehicleReminders(vehicle)]));
    });
  }
}
