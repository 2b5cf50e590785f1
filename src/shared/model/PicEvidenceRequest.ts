import { list, nullableInt, record, text } from '../rpc/record';
import { ImgInfo } from './ImgInfo';

/** The parties and photos of a minor accident. It is posted as a form, twice when there are licence photos. */
export class PicEvidenceRequest extends record('com.kavru.mobile.shared.model.PicEvidenceRequest/3654198731', {
  /** A code of `AC_Responsibility`; 0 when none was chosen. */
  aC_Responsibility1: nullableInt,
  aC_Responsibility2: nullableInt,
  acAreaId: text,
  /** How many parties have a name. */
  acCarNum: nullableInt,
  acDitrict: text,
  /** The server gives it in its answer to the first post. */
  acId: text,
  acLat: text,
  /** yyyy-MM-dd HH:mm:ss */
  acTime: text,
  aclng: text,
  imgInfoList: list(() => ImgInfo),
  insurerId1: nullableInt,
  insurerId2: nullableInt,
  insurerId3: nullableInt,
  /** "New" once the scene has been sent, whether or not an answer came. */
  isNew: text,
  source: text,
  uMobile1: text,
  uMobile2: text,
  uMobile3: text,
  uName1: text,
  uName2: text,
  uName3: text,
  userId: nullableInt,
}) {
  /** The names in the order in which a form gives them. */
  static readonly formFields: readonly (keyof PicEvidenceRequest)[] = [
    'acId',
    'acAreaId',
    'acLat',
    'aclng',
    'acCarNum',
    'uName1',
    'uMobile1',
    'insurerId1',
    'aC_Responsibility1',
    'uName2',
    'uMobile2',
    'insurerId2',
    'aC_Responsibility2',
    'uName3',
    'uMobile3',
    'insurerId3',
    'acTime',
    'source',
    'userId',
    'imgInfoList',
    'acDitrict',
    'isNew',
  ];
}
