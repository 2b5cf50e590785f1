import { string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** The video of the points study: one for the phone, whoever uses it. */
export class LocalXxmfVideoInfo extends JSONSerializableBean({
  /** The file's name. Another name is another video. */
  name: string,
  size: string,
  /** A code of `VideoDownloadStatus`. */
  status: string,
  url: string,
}) {}

export const xxmfVideoStore = store(LocalXxmfVideoInfo, 'com.kavru.mobile.client.xxmf.local.LocalXxmfVideoInfo');
