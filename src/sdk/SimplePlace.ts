/** A screen to go to: a feature and one of its views. Two objects are two places, even for the same screen. */
export abstract class SimplePlace<View extends string = string> {
  readonly view: View;

  constructor(view: View) {
    this.view = view;
  }

  /** The feature's name in history tokens. */
  abstract readonly prefix: string;
  /** Deeper screens have higher levels: it decides from which side a screen slides in. */
  abstract readonly level: number;

  get token(): string {
    return `${this.prefix}:${this.view}`;
  }

  /** Places are compared by this text, and crash reports carry it. */
  abstract toString(): string;
}
