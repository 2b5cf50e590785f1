import { nullableInt, record, text } from '../rpc/record';

/** Searches the roads on which illegal parking can be reported. */
export class RoadRequestData extends record('com.kavru.mobile.shared.model.RoadRequestData/3250032431', {
  keyword: text,
  mobile: text,
  userId: nullableInt,
}) {}
