import { nullableInt, nullableLong, record, text } from '../rpc/record';

/** What is registered for a mirror: owner, insurer and a second driver. */
export class RuwMsg extends record('com.kavru.mobile.shared.model.RuwMsg/2376739858', {
  archiveNo: text,
  plateNo: text,
  plateType: text,
  ownerName: text,
  /** Set when the mirror is registered. */
  registrationId: nullableLong,
  /** The mirror's serial number; blank when it was wrong. */
  serialNo: text,
  insurerCode: text,
  insurerName: text,
  licenceNo: text,
  otherDriverArchiveNo: text,
  otherDriverName: text,
  otherDriverLicenceNo: text,
  otherDriverPhone: text,
  phoneNo: text,
  userId: nullableInt,
  unread16: nullableLong,
}) {}
