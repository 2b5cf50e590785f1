import { codeTable } from './codeTable';

/** What a photo of the mirror shows, with its marker on the map. */
export const MvrEventType = codeTable(
  (code: number, marker: string) => ({ code, marker }),
  {
    拥堵: [3, 'images/2.0/lsh/yongduA.png'],
    违停: [4, 'images/2.0/lsh/weitingA.png'],
    美景: [8, 'images/2.0/lsh/mj.png'],
  },
  (by) => ({ fromCode: by('code') }),
);
