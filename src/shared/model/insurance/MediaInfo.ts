import { byteArray, date, record, text } from '../../rpc/record';

/** Says what kind of picture goes with a chat message; the picture itself travels beside it. */
export class MediaInfo extends record('com.kavru.mobile.shared.model.insurance.MediaInfo/1960739504', {
  data: byteArray,
  format: text,
  lastModified: date,
  lastOpenAppTime: date,
}) {}
