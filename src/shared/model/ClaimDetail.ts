import { nullableDouble, nullableInt, record, text } from '../rpc/record';

/** A place near the user that settles small accidents quickly. */
export class ClaimDetail extends record('com.kavru.mobile.shared.model.ClaimDetail/4035823044', {
  code: nullableInt,
  latitude: nullableDouble,
  longitude: nullableDouble,
  name: text,
  /** The address. */
  placeName: text,
  telNo: text,
}) {}
