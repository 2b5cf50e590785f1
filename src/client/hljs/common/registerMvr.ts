import type { HljsRegisterData } from '../../../shared/model/HljsRegisterData';
import { MyRPC } from '../../core/MyRPC';

/** Saves the owner's data. The call has an order of its own, which is not the record's. */
export const registerMvr = (data: HljsRegisterData) =>
  MyRPC.hljs().registerMvr(
    data.orderInfo,
    data.userId,
    data.ownerName,
    data.otherDriverName,
    data.otherDriverPhone,
    data.insurerCode,
    data.insurerName,
    data.otherDriverLicenceNo,
    data.otherDriverArchiveNo,
    data.ownerLicenceNo,
    data.ownerArchiveNo,
    data.phone,
    data.unset8,
    data.unset1,
    data.vin,
  );
