import { record, text } from '../../rpc/record';

/** Asks for one accident. */
export class RemoterespyRequestData extends record(
  'com.kavru.mobile.shared.model.remoterespy.RemoterespyRequestData/3034067959',
  {
    unset1: text,
    acId: text,
  },
) {}
