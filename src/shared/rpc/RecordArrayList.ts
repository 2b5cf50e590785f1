/** The list that several services answer with. */
export class RecordArrayList<T = unknown> extends Array<T> {
  tag: string | null = null;

  /** What is filtered or mapped is a plain list again: not every service takes this type back. */
  static override get [Symbol.species]() {
    return Array;
  }
}
