import { codeTable } from './codeTable';

/** The review of a reported photo. */
export const JBStatus = codeTable((colour: string) => ({ colour }), {
  待审核: ['#c9a100'],
  审核通过: ['#00811b'],
  不通过: ['#d90000'],
});
