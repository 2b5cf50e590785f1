import { codeTable } from './codeTable';

/** The layout of a news card. */
export const NewsType = codeTable((code: number) => ({ code }), { 纯文本: [0], 纯图片: [1], 图文: [2] });
