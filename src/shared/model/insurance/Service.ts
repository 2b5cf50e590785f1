import { date, long, record, text } from '../../rpc/record';

/** A service that an organisation offers. */
export class Service extends record('com.kavru.mobile.shared.model.insurance.Service/3397269385', {
  id: long,
  lastModified: date,
  lastOpenAppTime: date,
  mediapath: text,
  unread5: text,
}) {}
