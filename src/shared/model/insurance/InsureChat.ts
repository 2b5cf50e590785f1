import { date, int, record, text } from '../../rpc/record';
import { InsurePriceReq } from './InsurePriceReq';
import { InsurePriceResp } from './InsurePriceResp';

/** One message between the user and an account manager. */
export class InsureChat extends record('com.kavru.mobile.shared.model.insurance.InsureChat/2527502874', {
  carNo: text,
  carOwner: text,
  carOwnersex: text,
  /** A code of `ChatType`: text, picture, quote request or quote. */
  chattype: text,
  contents: text,
  createtime: text,
  format: text,
  fromUid: int,
  id: text,
  insurePriceReq: () => InsurePriceReq,
  insurePriceResp: () => InsurePriceResp,
  insureUid: int,
  isStartClient: text,
  /** "0" hides the message. */
  isValid: text,
  items: text,
  lastModified: date,
  lastOpenAppTime: date,
  mark: text,
  /** The address of a picture message's picture. */
  mediaInfo: text,
  toUid: int,
  totalMoney: text,
  updateTime: text,
}) {}
