/*
 * Fills the site list of its base class with the offices, from the store or from the built-in
 * enum.
 */
import { JszhzSiteEnum } from '../../shared/_enum/JszhzSiteEnum';
import { loadLicenceOffices } from '../../store/InspectionSiteInfo';
import { SiteListView, toInspectionSite } from '../clnj/common/SiteListView';

/** The offices that renew licences. */
export class SetupManagementSiteView extends SiteListView {
  protected override readonly service = 'jszhz';
  protected override readonly heading = '换证点';

  override getTitle() {
    return '办理地点';
  }

  override init() {
    super.init();
    // `??` falls back only on null or undefined: a stored list that is empty stays empty.
    this.showSites(loadLicenceOffices() ?? JszhzSiteEnum.values.map(toInspectionSite));
  }
}
