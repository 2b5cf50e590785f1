import { int, record, text } from '../rpc/record';

/** One photo of an accident. */
export class ImgInfo extends record('com.kavru.mobile.shared.model.ImgInfo/1073', {
  /** A JPEG in Base64. */
  img: text,
  /** The photo's place in `accidentPhotos`, counted from 1. */
  index: int,
}) {
  /** The form in which a photo is posted. The server reads exactly this, the blank included. */
  override toString() {
    return `{"img":"${this.img}", "index":${this.index}}`;
  }
}

/** What each photo of an accident shows. */
export const accidentPhotos = [
  '车辆侧前方(含车牌、道路标线)',
  '车辆侧后方(含车牌、道路标线)',
  '车辆碰撞部位特写',
  '本方车辆行驶证与当事人驾驶证',
  '对方(乙)车辆行驶证与当事人驾驶证',
  '对方(丙)车辆行驶证与当事人驾驶证',
] as const;
