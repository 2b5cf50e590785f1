import { codeTable } from './codeTable';

/** How fresh licence data must be: as the server holds it, or of today. */
export const JszInfoEffectivenessEnum = codeTable((code: string) => ({ code }), {
  Kavru数据: ['Kavru'],
  当天Kavru数据: ['Today'],
});
