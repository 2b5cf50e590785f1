import { codeTable } from './codeTable';

/** Whether an insurance record holds. */
export const IsValid = codeTable((code: string) => ({ code }), { 无效: ['0'], 有效: ['1'] });
