import './ScrollPanel.css';

/** The strip that a pull uncovers. */
export const stripHeight = 46;
/** A finger that moves less is tapping. */
const slop = 8;

export interface Pull {
  /** Pulled further than this, it loads: the strip's height unless said. */
  readonly reach?: number | undefined;
  /** Tells with each move whether letting go now would load. */
  onPull(loads: boolean): void;
  /** The strip stays uncovered until this is done. */
  load(): Promise<unknown>;
}

type Side = 'top' | 'end';
const outwards = { top: 1, end: -1 };

interface ScrollPanelOptions {
  /** Pulled down at the top. */
  readonly top?: Pull | undefined;
  /** Pulled up at the end. */
  readonly end?: Pull | undefined;
  /** The newest entry stands at the end: the panel opens there, and stays there while entries are added. */
  readonly opensAtEnd?: boolean;
}

/**
 * Scrolls as the browser does. From an end outwards the content follows the finger, heavier with each
 * step. The panel keeps its place while it is off the page.
 */
export class ScrollPanel {
  readonly element = document.createElement('div');
  /** Holds whatever scrolls. */
  readonly content = document.createElement('div');
  /** How far it is scrolled, also for a panel that isn't on the page yet. */
  place = 0;
  private readonly options: ScrollPanelOptions;
  private isAt: Record<Side, boolean> = { top: true, end: true };
  private isHidden = true;
  /** The content's, when the ends were found. */
  private height = 0;
  /** Where a finger came down, or began to pull. */
  private start: number | undefined;
  private pulledSide: Side | undefined;
  private distance = 0;
  private isLoading = false;

  constructor(options: ScrollPanelOptions = {}) {
    this.options = options;
    const { element, content } = this;
    element.className = 'ScrollPanel';
    element.classList.toggle('pullable', Boolean(options.top ?? options.end));
    content.className = 'scrolled';
    element.append(content);

    element.addEventListener('scroll', () => this.onScroll(), { passive: true });
    element.addEventListener('pointerdown', (event) => {
      if (event.isPrimary && !this.isLoading) this.start = event.clientY;
    });
    element.addEventListener('pointermove', (event) => this.onPointerMove(event));
    element.addEventListener('pointerup', () => this.letGo(true));
    element.addEventListener('pointercancel', () => this.letGo(false));
    // Browsers that can't be told by style which way is ours ask here, at the price of a slower start.
    if (!CSS.supports('touch-action', 'pan-down')) {
      element.addEventListener('touchmove', (event) => this.pulledSide && event.preventDefault(), { passive: false });
    }
    const observer = new ResizeObserver(() => this.onResize());
    observer.observe(element);
    observer.observe(content);
  }

  scrollToEnd(): void {
    this.isAt.end = true;
    this.element.scrollTo({ top: this.element.scrollHeight, behavior: 'smooth' });
  }

  private onScroll(): void {
    this.place = this.element.scrollTop;
    // The end has moved, not the reader: `onResize` follows.
    if (this.content.offsetHeight === this.height) this.findEnds();
  }

  private onResize(): void {
    const { element, options } = this;
    const wasHidden = this.isHidden;
    this.isHidden = !element.clientHeight;
    if (this.isHidden) return;
    if (options.opensAtEnd && this.isAt.end) element.scrollTop = element.scrollHeight;
    else if (wasHidden) element.scrollTop = this.place;
    this.findEnds();
  }

  private findEnds(): void {
    const { scrollTop, scrollHeight, clientHeight, style } = this.element;
    this.height = this.content.offsetHeight;
    this.isAt = { top: scrollTop <= 0, end: scrollTop + clientHeight >= scrollHeight - 1 };
    const pullsDown = this.isAt.top && this.options.top;
    const pullsUp = this.isAt.end && this.options.end;
    // Emptied first: a browser that doesn't know the next value keeps the last one.
    style.touchAction = '';
    style.touchAction = pullsDown && pullsUp ? 'pan-x' : pullsDown ? 'pan-x pan-down' : pullsUp ? 'pan-x pan-up' : '';
  }

  private onPointerMove({ clientY, pointerId }: PointerEvent): void {
    const { start, pulledSide, element, options } = this;
    if (start === undefined) return;
    const moved = clientY - start;
    if (pulledSide) {
      this.shift(pulledSide, heavier(Math.max(0, moved * outwards[pulledSide]), element.clientHeight));
      options[pulledSide]!.onPull(this.loadsFrom(pulledSide));
    } else if (Math.abs(moved) > slop) {
      const side = moved > 0 ? 'top' : 'end';
      const isPull = options[side] && this.isAt[side];
      this.start = isPull ? clientY : undefined;
      if (!isPull) return;
      this.pulledSide = side;
      // A mouse may leave the panel, and lets go without a click on a row.
      element.setPointerCapture(pointerId);
    }
  }

  private async letGo(mayLoad: boolean): Promise<void> {
    const { pulledSide } = this;
    this.start = undefined;
    this.pulledSide = undefined;
    if (!pulledSide) return;
    try {
      if (mayLoad && this.loadsFrom(pulledSide)) {
        this.isLoading = true;
        this.shift(pulledSide, stripHeight, true);
        await this.options[pulledSide]!.load();
      }
    } finally {
      this.isLoading = false;
      this.shift(pulledSide, 0, true);
    }
  }

  private loadsFrom(side: Side): boolean {
    return this.distance > (this.options[side]!.reach ?? stripHeight);
  }

  private shift(side: Side, distance: number, settles = false): void {
    const { element, content } = this;
    this.distance = distance;
    element.dataset.pulled = distance ? side : '';
    content.classList.toggle('settling', settles);
    content.style.transform = distance ? `translateY(${distance * outwards[side]}px)` : '';
  }
}

/** The content follows at half the finger's speed, then ever more slowly. */
function heavier(moved: number, height: number): number {
  return (moved * height) / (2 * height + moved);
}
