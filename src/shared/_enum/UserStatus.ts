import { codeTable } from './codeTable';

/** The states of an account. */
export const UserStatus = codeTable((code: number) => ({ code }), {
  未激活: [-1],
  已激活: [0],
  冻结: [1],
  销户: [2],
  /** The user's real name is verified. */
  实名: [3],
});
