import { date, record, text } from '../../rpc/record';

/** A shop that installs mirrors. */
export class MvrInstallPoint extends record('com.kavru.mobile.shared.model.hljs.MvrInstallPoint/197731509', {
  cityId: text,
  code: text,
  lastModified: date,
  latitude: text,
  /** The address. */
  locationName: text,
  longitude: text,
  name: text,
  optUser: text,
  phone: text,
  provinceId: text,
  updateTime: date,
  /** May hold several lines. */
  workTime: text,
}) {}
