/*
 * Fills the list of stations from the stored server list, the stations built into the app or a
 * fresh answer. `init` shows stored or built-in stations at once; `load` runs when nothing was
 * stored and replaces the built-in ones when the answer comes.
 */
import { InspectionSiteEnum } from '../../shared/_enum/InspectionSiteEnum';
import type { VehicleInspectionSiteInfo } from '../../shared/model/VehicleInspectionSiteInfo';
import { loadInspectionSites, saveInspectionSites } from '../../store/InspectionSiteInfo';
import { ask, ignore } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { SiteListView, toInspectionSite } from './common/SiteListView';

/** The inspection stations: those that came with the app, until the server's list is there. That one holds for a day. */
export class SetupVehicleInspectionSiteView extends SiteListView {
  protected override readonly service = 'clnj';
  protected override readonly heading = '年检点';

  override getTitle() {
    return '年检地点';
  }

  override init() {
    super.init();
    const kept = loadInspectionSites();
    this.showSites(kept ?? InspectionSiteEnum.values.map(toInspectionSite));
    if (!kept) this.load();
  }

  private async load(): Promise<void> {
    const call = MyRPC.clnj()
      .getInspectionSites()
      .then((sites) => sites?.map(fromServer));
    // A null answer is neither saved nor shown, and after a failed call the built-in stations
    // stay.
    const found = await ask(call, { keep: (sites) => sites && saveInspectionSites(sites), fail: ignore });
    if (found?.value) this.showSites(found.value);
  }
}

/**
 * Renames the server's fields, such as `area` to `city` and `lngLat` to `position`, so that its
 * stations go through the same conversion as the built-in ones.
 */
const fromServer = ({ name, area, address, lngLat, phone, workTime, testType }: VehicleInspectionSiteInfo) =>
  toInspectionSite({ name, city: area, address, position: lngLat, phone, hours: workTime, vehicleKinds: testType });
