import { date, record, text } from '../../rpc/record';

/** The quote request inside a chat message. */
export class InsurePriceReq extends record('com.kavru.mobile.shared.model.insurance.InsurePriceReq/3257349465', {
  carNo: text,
  carOwner: text,
  carOwnersex: text,
  unread4: text,
  unread5: text,
  lastModified: date,
  lastOpenAppTime: date,
}) {}
