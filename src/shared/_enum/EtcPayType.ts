import { codeTable } from './codeTable';

/** What is paid for a toll card. */
export const EtcPayType = codeTable(
  (code: number) => ({ code }),
  { 定额票缴纳: [3], 按次缴纳预存: [0], 购买年优惠票: [2] },
  (by) => ({ fromCode: by('code') }),
);
