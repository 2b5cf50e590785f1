import { any, record, text } from '../../rpc/record';

/** Part of the protocol; the app never sends it. */
export class RoadInfoPointsRequest extends record('com.kavru.mobile.shared.model.cb.RoadInfoPointsRequest/4161100928', {
  unset1: text,
  unset2: any,
  unset3: text,
}) {}
