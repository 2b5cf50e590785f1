/*
 * Turns the entries of `InspectionSiteEnum` into the records the app expects. The fields are
 * renamed on the way: `city` becomes `area`, `position` becomes `lngLat`, `vehicleKinds` becomes
 * `testType` and `hours` becomes `workTime`.
 */
import { InspectionSiteEnum } from '../../src/shared/_enum/InspectionSiteEnum';
import type { ClnjRemoteService } from '../../src/shared/ClnjRemoteService';
import { VehicleInspectionSiteInfo } from '../../src/shared/model/VehicleInspectionSiteInfo';
import type { Desk } from '../calls';

export const clnjDesk: Desk<typeof ClnjRemoteService> = () => ({
  getInspectionSites: () =>
    InspectionSiteEnum.values.map(
      ({ name, city, address, position, phone, vehicleKinds, hours }) =>
        new VehicleInspectionSiteInfo({
          name,
          address,
          phone,
          area: city,
          lngLat: position,
          testType: vehicleKinds,
          workTime: hours,
        }),
    ),
});
