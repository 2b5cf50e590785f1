import { codeTable } from './codeTable';

/** The kinds of messages in a chat with an insurance manager. */
export const ChatType = codeTable((code: string) => ({ code }), {
  文字: ['0'],
  图片: ['1'],
  车险询价: ['2'],
  车险报价: ['3'],
});
