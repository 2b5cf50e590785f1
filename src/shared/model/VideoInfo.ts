import { nullableInt, record, text } from '../rpc/record';

/** A report video of the user's mirror, with its download state on this phone. */
export class VideoInfo extends record('com.kavru.mobile.shared.model.VideoInfo/511585023', {
  carNo: text,
  carType: text,
  /** "1" once the file is on this phone, "0" before. */
  downloadStatus: text,
  /** Stands for the video in shared links. */
  encryptId: text,
  id: nullableInt,
  imei: text,
  localSourcePath: text,
  /** "1" once the file is on this phone, "0" before. */
  picDownloadStatus: text,
  picturePath: text,
  picturePhonePath: text,
  /** Download progress, as in "45%". */
  ptc: text,
  sourcePath: text,
  sourceType: nullableInt,
  status: nullableInt,
  /** yyyy-MM-dd HH:mm:ss */
  uploadTime: text,
}) {}
