import type { Icon } from '../../../platform/map';
import { codeTable } from '../../../shared/_enum/codeTable';

/** What can happen on a road, with its marker when others have reported it and when the user has. */
export const EventType = codeTable(
  (code: number, marker: string, ownMarker: string) => ({ code, marker, ownMarker }),
  {
    施工: [0, 'images/2.0/lsh/shigongA.png', 'images/2.0/lsh/shigongB.png'],
    管制: [1, 'images/xclk/gzh.png', 'images/xclk/gzh.png'],
    事故: [2, 'images/2.0/lsh/shiguA.png', 'images/2.0/lsh/shiguC.png'],
    拥堵: [3, 'images/2.0/lsh/yongduA.png', 'images/2.0/lsh/yongduB.png'],
    违停: [4, 'images/2.0/lsh/weitingA.png', 'images/2.0/lsh/weitingB.png'],
    突发: [6, 'images/xclk/tufa01.png', 'images/xclk/tufa01.png'],
    语音: [7, 'images/2.0/lsh/yuyinB.png', 'images/2.0/lsh/yuyinB.png'],
  },
  (by) => ({ byCode: by('code') }),
);

/** Further out the map shows no events. */
export const eventZoom = 12;

/** Its lower right corner lies on the place. */
export const eventIcon = (image: string): Icon => ({ image, width: 35, height: 35, anchor: { x: 35, y: 35 } });
