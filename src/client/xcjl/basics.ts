/*
 * Gives the mirror screens their shared helpers: handles for files in one folder, the counting of
 * taps, and short notices about network and storage.
 */
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { Toast } from '../core/ui/dialog/Toast';
import { fileFailureTexts, PhoneFile } from './common/PhoneFile';

/** Videos, their posters and the small photos share one folder. */
export const mirrorFile = (name: string) => new PhoneFile('kavruDownload', name);

/**
 * The label gets a prefix: "报案视频-播放" is counted as "行车记录-报案视频-播放".
 */
export const countTap = (label: string) => AnalyticsUtil.trackEventChecked('行车记录', '点击', `行车记录-${label}`);

export const tellBadNetwork = () => Toast.make('网络不给力', 3000).show();

/**
 * Takes the result of a save: true stays silent, false shows the notice about space.
 */
export function tellIfFull(isSaved: boolean): void {
  if (!isSaved) Toast.make(fileFailureTexts.space!, 3000).show();
}
