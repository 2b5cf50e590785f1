import { codeTable } from './codeTable';

/** The sex of an insurance customer. */
export const UserSex = codeTable((code: string) => ({ code }), { 未知: ['0'], 男性: ['1'], 女性: ['2'] });
