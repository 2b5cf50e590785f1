import { HljsImgData } from '../model/HljsImgData';
import { PicEvidenceRequest } from '../model/PicEvidenceRequest';
import { RemoterespyPhotoRequestData } from '../model/remoterespy/RemoterespyPhotoRequestData';
import { SspUploadDataRequest } from '../model/SspUploadDataRequest';
import { UploadRequest } from '../model/UploadRequest';
import { XcjlUploadRequest } from '../model/XcjlUploadRequest';

/** Photos and reports travel as forms: where on the server each record is posted. */
export const uploads = {
  'lnvjmobile/uploaddata': UploadRequest,
  'accident/uploadData': PicEvidenceRequest,
  'Remote/uploadData': RemoterespyPhotoRequestData,
  'ssp/uploadData': SspUploadDataRequest,
  'Hljs/uploadData': HljsImgData,
  'lnvjmobile/xcjlUploadImage': XcjlUploadRequest,
};
export type UploadPath = keyof typeof uploads;
export type Upload<P extends UploadPath> = InstanceType<(typeof uploads)[P]>;

/** What a record doesn't have is left out; an empty text is sent. */
export function formBody<P extends UploadPath>(path: P, record: Upload<P>): string {
  const values = record as unknown as Record<string, unknown>;
  return uploads[path].formFields
    .filter((name) => values[name] != null)
    .map((name) => `${name}=${encodeURIComponent(formText(values[name])).replace(/%20/g, '+')}`)
    .join('&');
}

/** Records in a list have a text form of their own. */
const formText = (value: unknown) => (Array.isArray(value) ? `[${value.join(', ')}]` : String(value));
