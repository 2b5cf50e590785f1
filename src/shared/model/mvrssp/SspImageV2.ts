import { record } from '../../rpc/record';
import { SspImage } from './SspImage';
import { SspImageV3 } from './SspImageV3';

/** A snapshot of the mirror, second form: the server may send it, no screen reads it. */
export class SspImageV2 extends record(
  'com.kavru.mobile.shared.model.mvrssp.SspImageV2/1805425592',
  SspImageV3.fields,
  SspImage,
) {}
