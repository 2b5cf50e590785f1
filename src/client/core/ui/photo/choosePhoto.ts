import { AnalyticsUtil } from '../../AnalyticsUtil';
import { ask } from '../../calls';
import { MyShellEventManager } from '../../MyShellEventManager';
import { showActionSheet } from '../dialog/actionSheet';
import { Toast } from '../dialog/Toast';
import { getPicture, showLoading } from './takePhoto';

interface PhotoChoice {
  /** What the sheet calls the phone's album. */
  readonly libraryText: string;
  readonly quality: number;
  /** Whether the camera's photo is turned upright. */
  readonly correctsCamera: boolean;
}

/** Offers camera and album for a photo to upload. `onPhoto` gets the Base64 text of a JPEG while the screen is there. */
export function choosePhoto({ libraryText, quality, correctsCamera }: PhotoChoice, onPhoto: (photo: string) => void) {
  const tell = (text: string) => Toast.make(text, 3000).show();
  const take = async (source: 'camera' | 'library') => {
    const isCamera = source === 'camera';
    AnalyticsUtil.trackEventChecked('个人信息', '点击', isCamera ? '照相' : '相册');
    if (!MyShellEventManager.isOnline) return tell('网络连接不给力');
    const options = { source, quality, maxWidth: 1280, maxHeight: 960, correctOrientation: isCamera && correctsCamera };
    const taken = await ask(getPicture(options), { wait: showLoading, fail: () => tell('获取图片失败,请重试') });
    if (taken) onPhoto(taken.value);
  };
  showActionSheet([
    { text: '拍照', onTap: () => take('camera') },
    { text: libraryText, onTap: () => take('library') },
  ]);
}
