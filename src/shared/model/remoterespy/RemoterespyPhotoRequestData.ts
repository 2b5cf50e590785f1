import { list, record, text } from '../../rpc/record';
import { AcDetail } from './AcDetail';

/** Photos taken again after the first ones were refused. They are posted as a form. */
export class RemoterespyPhotoRequestData extends record(
  'com.kavru.mobile.shared.model.remoterespy.RemoterespyPhotoRequestData/1174338636',
  {
    acAreaId: text,
    acDetail: list(() => AcDetail),
    acId: text,
  },
) {
  /** The names in the order in which a form gives them. */
  static readonly formFields: readonly (keyof RemoterespyPhotoRequestData)[] = ['acId', 'acAreaId', 'acDetail'];
}
