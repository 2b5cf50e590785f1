/** What the activity manager does with a screen, in this order; each visit of a place makes a new one. */
export interface SimpleView {
  /** What the display shows. */
  createPage(): HTMLElement;
  init(): void;
  /** Runs once the page is on the display. */
  onLoad(): void;
  stop(): void;
  release(): void;
}

/** The two panels between which screens slide. */
export interface Display {
  /** Puts the page into a panel, in place of what was there. */
  show(page: HTMLElement, inFirst: boolean): void;
  /** Slides that panel in and the other one out, empties the other one and tells the end once. */
  animate(transition: Transition, toFirst: boolean, onEnd: () => void): void;
}

export type Transition = 'SLIDE' | 'SLIDE_REVERSE' | 'SLIDE_UP' | 'SLIDE_UP_REVERSE';
