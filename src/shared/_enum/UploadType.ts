import { codeTable } from './codeTable';

/** The road events that a user can report, with the icons of their button and of their markers. */
export const UploadType = codeTable(
  (code: number, icon: string, pressedIcon: string, ownMarker: string, marker: string) => ({
    code,
    icon,
    pressedIcon,
    ownMarker,
    marker,
  }),
  {
    拥堵: [
      3,
      'images/2.0/lsh/yongdu01.png',
      'images/2.0/lsh/yongdu02.png',
      'images/2.0/lsh/yongduB.png',
      'images/2.0/lsh/yongduA.png',
    ],
    施工: [
      0,
      'images/2.0/lsh/shigong01.png',
      'images/2.0/lsh/shigong02.png',
      'images/2.0/lsh/shigongB.png',
      'images/2.0/lsh/shigongA.png',
    ],
    违停: [
      4,
      'images/2.0/lsh/weiting01.png',
      'images/2.0/lsh/weiting02.png',
      'images/2.0/lsh/weitingB.png',
      'images/2.0/lsh/weitingA.png',
    ],
    事故: [
      2,
      'images/2.0/lsh/shigu01.png',
      'images/2.0/lsh/shigu02.png',
      'images/2.0/lsh/shiguC.png',
      'images/2.0/lsh/shiguA.png',
    ],
    语音: [
      7,
      'images/xclk/yuyin.png',
      'images/xclk/yuyin.png',
      'images/2.0/lsh/yuyinB.png',
      'images/2.0/lsh/yuyinB.png',
    ],
  },
);
