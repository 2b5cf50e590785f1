import { date, nullableDouble, nullableInt, record } from '../../rpc/record';

/** A road event that the user marked while recording a line. */
export class MyEventPointInfo extends record('com.kavru.mobile.shared.model.cb.MyEventPointInfo/2541942951', {
  lastModified: date,
  lat: nullableDouble,
  lng: nullableDouble,
  type: nullableInt,
}) {}
