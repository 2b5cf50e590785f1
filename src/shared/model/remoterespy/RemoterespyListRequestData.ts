import { nullableInt, record, text } from '../../rpc/record';

/** Asks for the user's accidents whose responsibility is decided remotely. */
export class RemoterespyListRequestData extends record(
  'com.kavru.mobile.shared.model.remoterespy.RemoterespyListRequestData/150059422',
  {
    acAreaId: text,
    source: text,
    userId: nullableInt,
  },
) {}
