import { record, text } from '../../rpc/record';

/** One accident in the user's list. */
export class RemoterespyListDetail extends record(
  'com.kavru.mobile.shared.model.remoterespy.RemoterespyListDetail/2459300565',
  {
    acId: text,
    acLat: text,
    /** A code of `AcStatus`. */
    acStatus: text,
    acTime: text,
    aclng: text,
  },
) {}
