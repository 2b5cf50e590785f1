import { record, text } from '../rpc/record';

/** Three photos from the scene. They travel only as a form, so the fields stand in posting order. */
export class XcjlUploadRequest extends record('com.kavru.mobile.shared.model.XcjlUploadRequest/1071', {
  carNo: text,
  carType: text,
  phoneNo: text,
  /** yyyy-MM-dd HH:mm:ss */
  uploadTime: text,
  imei: text,
  sourceType: text,
  pic1: text,
  pic2: text,
  pic3: text,
}) {
  static readonly formFields = Object.keys(XcjlUploadRequest.fields);
}
