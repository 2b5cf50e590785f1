import { record, text } from '../rpc/record';

/** A place where vehicles are inspected. */
export class VehicleInspectionSiteInfo extends record(
  'com.kavru.mobile.shared.model.VehicleInspectionSiteInfo/1132434317',
  {
    address: text,
    /** The city or district under which the place is listed. */
    area: text,
    /** Longitude and latitude joined by ",". */
    lngLat: text,
    name: text,
    phone: text,
    /** The kinds of inspection. */
    testType: text,
    workTime: text,
  },
) {}
