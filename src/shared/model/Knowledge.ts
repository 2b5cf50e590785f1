import { codeTable } from '../_enum/codeTable';
import { nullableInt, record, text } from '../rpc/record';

/** Where an entry stands among the others: at the bottom, as usual, or on top. */
export const SortStatus = codeTable((code: number) => ({ code }), { 置低: [0], 正常: [1], 置顶: [2] });

/** A question of the knowledge base with its answer. */
export class Knowledge extends record('com.kavru.mobile.shared.model.Knowledge/34909431', {
  answer: text,
  id: nullableInt,
  problem: text,
  unread4: nullableInt,
  /** A code of `SortStatus`. */
  sortStatus: nullableInt,
  /** The group under which the question is listed. */
  type: text,
}) {
  constructor(values?: Partial<Knowledge>) {
    super({ sortStatus: SortStatus.正常.code, ...values });
  }
}
