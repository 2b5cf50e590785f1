import { date, nullableBool, nullableDouble, nullableInt, record, text } from '../../rpc/record';

/** A price inquiry for car insurance, as the saved list keeps it. */
export class InsurePrice extends record('com.kavru.mobile.shared.model.insurance.InsurePrice/1241688807', {
  carNo: text,
  carType: text,
  carUid: nullableInt,
  createTime: date,
  id: nullableInt,
  insureName: text,
  insurePhone: text,
  insureUid: nullableInt,
  isClientApply: nullableBool,
  isValid: nullableBool,
  items: text,
  lastModified: date,
  lastOpenAppTime: date,
  mark: text,
  totalMoney: nullableDouble,
  type: text,
  updateTime: date,
}) {
  constructor(values?: Partial<InsurePrice>) {
    super({ type: 'InsurePriceInfo', ...values });
  }
}
