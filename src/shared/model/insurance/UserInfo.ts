import { any, date, list, nullableInt, record, text } from '../../rpc/record';
import { CarInfo } from './CarInfo';

/** The user as told to the insurance service when an account manager is bound. */
export class UserInfo extends record('com.kavru.mobile.shared.model.insurance.UserInfo/154103279', {
  address: text,
  ageRange: text,
  birthday: text,
  cars: list(() => CarInfo),
  createTime: date,
  id: nullableInt,
  insureUid: nullableInt,
  lastModified: date,
  lastOpenAppTime: date,
  name: text,
  sex: any,
  updateTime: date,
}) {}
