import { any, record, text } from '../../rpc/record';

/** Part of the protocol; the app never sends it. */
export class RoadInfoPointsWithLineNameRequest extends record(
  'com.kavru.mobile.shared.model.cb.RoadInfoPointsWithLineNameRequest/3006987070',
  {
    unset1: text,
    unset2: text,
    unset3: any,
  },
) {}
