import { record, text } from '../rpc/record';

/** The mirror owner's licence photos. They travel only as a form, so the fields stand in posting order. */
export class HljsImgData extends record('com.kavru.mobile.shared.model.HljsImgData/1072', {
  UserId: text,
  /** A code of `ImgType`, as is `ImgType2`. */
  ImgType1: text,
  Img1: text,
  ImgType2: text,
  Img2: text,
}) {
  static readonly formFields = Object.keys(HljsImgData.fields);
}
