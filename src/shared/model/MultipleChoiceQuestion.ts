import { list, nullableInt, record, text } from '../rpc/record';

export class Option extends record('com.kavru.mobile.shared.model.MultipleChoiceQuestion$Option/2046343624', {
  content: text,
  key: text,
}) {}

/** A question of the quiz that earns points back. */
export class MultipleChoiceQuestion extends record('com.kavru.mobile.shared.model.MultipleChoiceQuestion/3878260872', {
  /** The right option's key. */
  answer: text,
  id: nullableInt,
  options: list(() => Option),
  question: text,
}) {}
