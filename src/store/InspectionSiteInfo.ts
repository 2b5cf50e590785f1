import { dayLength } from '../shared/util/chinaTime';
import { date, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** A vehicle inspection station or a licence office, ready to be shown. */
export class InspectionSite extends JSONSerializableBean({
  /** The city. */
  area: string,
  /** Markup. */
  content: string,
  title: string,
  lastModified: date,
}) {}

class InspectionSiteInfo extends JSONSerializableBean({
  lastModified: date,
  sites: list(InspectionSite),
}) {}

const inspectionStore = store(InspectionSiteInfo, 'InspectionSiteInfo');
const licenceOfficeStore = store(InspectionSiteInfo, 'jszhzSiteInfo');

/** Null when the built-in table has to serve. A clock that ran ahead makes no list old. */
function freshSites(info: InspectionSiteInfo | null): InspectionSite[] | null {
  if (!info?.lastModified || !info.sites.length) return null;
  return Date.now() - info.lastModified.getTime() <= dayLength ? info.sites : null;
}

export const loadInspectionSites = () => freshSites(inspectionStore.load());
export const loadLicenceOffices = () => freshSites(licenceOfficeStore.load());

export function saveInspectionSites(sites: InspectionSite[]): void {
  inspectionStore.save(new InspectionSiteInfo({ sites }));
}
