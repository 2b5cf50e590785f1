import { date, nullableInt, record, text } from '../rpc/record';

/** A reply of the police to a user's advice. */
export class AdviseComment extends record('com.kavru.mobile.shared.model.AdviseComment/3658995811', {
  adviseId: nullableInt,
  commentId: nullableInt,
  commentText: text,
  operatTime: date,
  showStatus: nullableInt,
  /** The state of the advice after this reply. */
  status: nullableInt,
  /** Who replied. */
  username: text,
}) {}
