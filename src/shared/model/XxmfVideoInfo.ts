import { record, text } from '../rpc/record';

/** The video that a driver watches to earn points back. */
export class XxmfVideoInfo extends record('com.kavru.mobile.shared.model.XxmfVideoInfo/1891377022', {
  /** Another name is another video. */
  name: text,
  /** The size as a text to show. */
  size: text,
  url: text,
}) {}
