import { record, text } from '../rpc/record';

/** Whom the mirror belongs to, who else drives, and who insures the car. */
export class HljsRegisterData extends record('com.kavru.mobile.shared.model.HljsRegisterData/2889119282', {
  unset1: text,
  /** The last characters of the vehicle identification number. */
  vin: text,
  otherDriverArchiveNo: text,
  ownerArchiveNo: text,
  ownerLicenceNo: text,
  phone: text,
  ownerName: text,
  unset8: text,
  insurerCode: text,
  insurerName: text,
  otherDriverLicenceNo: text,
  /** The number of the mirror's order. */
  orderInfo: text,
  otherDriverPhone: text,
  otherDriverName: text,
  userId: text,
}) {}
