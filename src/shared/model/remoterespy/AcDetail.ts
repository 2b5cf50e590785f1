import { nullableInt, record, text } from '../../rpc/record';

/** One photo of an accident. */
export class AcDetail extends record('com.kavru.mobile.shared.model.remoterespy.AcDetail/1647575397', {
  detailId: nullableInt,
  /** A JPEG in Base64. */
  img: text,
  /** 2 marks a refused photo. */
  isVerfiyPass: nullableInt,
  /** A number of `PicMark`. */
  markLabel: nullableInt,
}) {
  /** The form in which a photo is posted. The server reads exactly this: nothing is escaped, and no photo is "null". */
  override toString() {
    const { detailId, markLabel, img, isVerfiyPass } = this;
    return `{"detailId":${detailId},"markLabel":${markLabel},"img":"${img}","isVerfiyPass":${isVerfiyPass}}`;
  }
}
