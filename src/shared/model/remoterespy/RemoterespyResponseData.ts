import { list, record } from '../../rpc/record';
import { AcDetail } from './AcDetail';
import { AcInfo } from './AcInfo';

/** One accident with its photos. */
export class RemoterespyResponseData extends record(
  'com.kavru.mobile.shared.model.remoterespy.RemoterespyResponseData/3726231405',
  {
    acDetail: list(() => AcDetail),
    acInfo: () => AcInfo,
  },
) {}
