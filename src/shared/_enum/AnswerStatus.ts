import { codeTable } from './codeTable';

/** The state of an answer in the points study. */
export const AnswerStatus = codeTable((code: number) => ({ code }), {
  未选择: [0],
  已选择: [1],
  答对: [2],
  答错: [3],
  下一步: [4],
});
