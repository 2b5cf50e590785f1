/*
 * Looks up and completes registrations that the world holds by serial number. An entry may exist
 * before it is registered; having a registrationId is what marks it as done. The lookups and the
 * registration share one list, so a change is seen at once.
 */
import { DictResponseData } from '../../src/shared/model/DictResponseData';
import { RuwMsg } from '../../src/shared/model/RuwMsg';
import type { RuwRegisterRemoteService } from '../../src/shared/RuwRegisterRemoteService';
import type { Desk } from '../calls';
import { insurerEntries } from '../data/insurers';

export const ruwrgDesk: Desk<typeof RuwRegisterRemoteService> = ({ world }) => {
  const { registrations } = world;
  const find = (serialNo: string | null) => registrations.find((entry) => entry.serialNo === serialNo);

  return {
    loadRuwMsg: (_userId, phoneNo, plateNo) =>
      registrations.find((entry) => entry.phoneNo === phoneNo && entry.plateNo === plateNo) ?? null,
    // An unknown serial number gives a blank message here, while loadRuwMsgByImei answers null,
    // also for an entry not yet registered.
    checkRuwMsgByImei: (serialNo) => find(serialNo) ?? new RuwMsg(),
    loadRuwMsgByImei(serialNo) {
      const known = find(serialNo);
      return known?.registrationId ? known : null;
    },
    loadRuwDictResponseData: () => new DictResponseData({ resultCode: 0, dicts: insurerEntries }),
    registerRuw(registrationId, userId, phoneNo, serialNo, licenceNo, archiveNo, ownerName, plateNo, ...rest) {
      // The entry's own serial number is left out, so a device can register again with its own
      // phone and plate.
      const others = registrations.filter((entry) => entry.registrationId && entry.serialNo !== serialNo);
      const hasPhone = others.some((entry) => entry.phoneNo === phoneNo);
      const hasPlate = others.some((entry) => entry.plateNo === plateNo);
      // Phone and plate both taken give -200, the phone alone -201, the plate alone -202.
      if (hasPhone || hasPlate) return hasPhone && hasPlate ? -200 : hasPhone ? -201 : -202;
      const known = find(serialNo);
      if (!known) return null;
      const [, plateType, otherDriverName, otherDriverPhone, otherDriverLicenceNo, otherDriverArchiveNo, insurerCode] =
        rest;
      const insurerName = insurerEntries.find(({ value }) => value === insurerCode)?.name ?? null;
      const owner = { userId, phoneNo, licenceNo, archiveNo, ownerName, plateNo, plateType };
      const other = { otherDriverName, otherDriverPhone, otherDriverLicenceNo, otherDriverArchiveNo };
      // A given id is kept. Otherwise it follows from the position, 90003 for the third entry, so
      // the list must keep its order.
      const id = registrationId ?? 90001 + registrations.indexOf(known);
      Object.assign(known, { ...owner, ...other, insurerCode, insurerName, registrationId: id });
      return id;
    },
  };
};
