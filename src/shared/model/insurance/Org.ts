import { any, date, list, long, nullableDouble, record, text } from '../../rpc/record';
import { Service } from './Service';

/** The organisation that an account manager belongs to. */
export class Org extends record('com.kavru.mobile.shared.model.insurance.Org/1030415344', {
  address: text,
  contents: text,
  createtime: date,
  id: long,
  isEntity: text,
  isValid: text,
  lastModified: date,
  lastOpenAppTime: date,
  latitude: nullableDouble,
  longitude: nullableDouble,
  unread11: list(any),
  unread12: list(any),
  mediapaths: text,
  name: text,
  services: list(() => Service),
  updatetime: date,
}) {}
