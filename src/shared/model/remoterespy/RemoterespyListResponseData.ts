import { list, record } from '../../rpc/record';
import { RemoterespyListDetail } from './RemoterespyListDetail';

/** The user's accidents whose responsibility is decided remotely. */
export class RemoterespyListResponseData extends record(
  'com.kavru.mobile.shared.model.remoterespy.RemoterespyListResponseData/464866178',
  {
    listDetail: list(() => RemoterespyListDetail),
  },
) {}
