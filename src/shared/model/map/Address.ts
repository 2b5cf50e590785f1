import { record, text } from '../../rpc/record';

/** The administrative area of a place on the map. */
export class Address extends record('com.kavru.mobile.shared.model.map.Address/3403167852', {
  city: text,
  district: text,
  province: text,
}) {
  /** The key under which the area's road conditions are kept. */
  override toString() {
    return [this.province, this.city, this.district].join('');
  }
}
