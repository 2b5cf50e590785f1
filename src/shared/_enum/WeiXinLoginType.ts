import { codeTable } from './codeTable';

/** What a login by the chat app is for. */
export const WeiXinLoginType = codeTable(
  (code: number) => ({ code }),
  { 登录: [1], 注册: [0] },
  (by) => ({ fromCode: by('code') }),
);
