/*
 * Gets a photo from the camera or the library, scaled to at most 1280 by 960, and files it with
 * its source under headPhotoParam. The boolean tells callers whether they may open the editor.
 */
import { ask } from '../../core/calls';
import { clientFactory } from '../../core/MyFactoryImpl';
import { Toast } from '../../core/ui/dialog/Toast';
import { getPicture, showLoading } from '../../core/ui/photo/takePhoto';
import { headPhotoParam } from '../params';

export const offlineText = '网络连接不给力';
export const tellNoPhoto = () => Toast.make('获取图片失败,请重试', 3000).show();

/** Files a photo for the head picture's editor. False without one, and for whoever has left the screen. */
export async function takeHeadPhoto(isFromCamera: boolean, onFailure?: () => void): Promise<boolean> {
  const photo = getPicture({
    source: isFromCamera ? 'camera' : 'library',
    quality: 70,
    maxWidth: 1280,
    maxHeight: 960,
    correctOrientation: isFromCamera,
    asFile: true,
  });
  // The caller's step runs first and the toast is shown after it.
  const fail = () => {
    onFailure?.();
    tellNoPhoto();
  };
  const taken = await ask(photo, { wait: showLoading, fail });
  if (taken) clientFactory.putParam(headPhotoParam, [isFromCamera, taken.value]);
  return taken !== undefined;
}
