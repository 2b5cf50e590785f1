import { any, record, text } from '../../rpc/record';

/** Part of the protocol; the app never sends it. */
export class CollectPointsRequest24 extends record(
  'com.kavru.mobile.shared.model.cb.CollectPointsRequest24/2365397126',
  {
    unset1: text,
    unset2: text,
    unset3: any,
  },
) {}
