import { date, int, record, text } from '../../rpc/record';

/** The quote of an account manager. */
export class InsurePriceResp extends record('com.kavru.mobile.shared.model.insurance.InsurePriceResp/243160760', {
  carNo: text,
  carType: text,
  createTime: text,
  id: text,
  imageUrl: text,
  insureName: text,
  insurePhone: text,
  insureUid: int,
  isClientApply: text,
  /** Only quotes with "1" are listed. */
  isValid: text,
  /** One item a line. */
  items: text,
  lastModified: date,
  lastOpenAppTime: date,
  /** One remark a line. */
  mark: text,
  totalMoney: text,
  updateTime: text,
  userId: int,
}) {}
