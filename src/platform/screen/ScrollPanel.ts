import './ScrollPanel.css';

/** The strip that a pull uncovers. Pulled further than this, it loads. */
export const stripHeight = 46;
/** A finger that moves less is tapping. */
const slop = 8;

export interface Pull {
  /** Tells with each move whether letting go now would load. */
  onPull(loads: boolean): void;
  /** The strip stays uncovered until this is done. */
  load(): Promise<unknown>;
}

interface ScrollPanelOptions {
  /** Pulled down at the top. */
  readonly top?: Pull | undefined;
  /** Pulled up at the end. */
  readonly end?: Pull | undefined;
  /** The newest entry stands at the end: the panel opens there, and stays there while entries are added. */
  readonly opensAtEnd?: boolean;
}

/**
 * Scrolls as the browser does. At its ends the content follows the finger on, heavier with each step.
 * It keeps its place while it is off the page.
 */
export class ScrollPanel {
  readonly element = document.createElement('div');
  /** Holds whatever scrolls. */
  readonly content = document.createElement('div');
  private readonly options: ScrollPanelOptions;
  private place = 0;
  private isAtTop = true;
  private isAtEnd = true;
  private isHidden = true;
  private isLoading = false;
  /** Where the pull began: none before the finger has moved, and none without a finger. */
  private touch: { readonly y: number; readonly start?: number } | undefined;
  /** Positive at the top, negative at the end. */
  private pulled = 0;

  constructor(options: ScrollPanelOptions = {}) {
    this.options = options;
    const { element, content } = this;
    element.className = 'ScrollPanel';
    element.classList.toggle('pullable', Boolean(options.top ?? options.end));
    content.className = 'scrolled';
    element.append(content);
    element.addEventListener('scroll', () => this.onScroll(), { passive: true });
    element.addEventListener('pointerdown', ({ isPrimary, clientY }) => {
      if (isPrimary && !this.isLoading) this.touch = { y: clientY };
    });
    element.addEventListener('pointermove', (event) => this.onPointerMove(event));
    element.addEventListener('pointerup', () => this.letGo(true));
    element.addEventListener('pointercancel', () => this.letGo(false));
    if (!CSS.supports('touch-action', 'pan-down')) {
      element.addEventListener('touchmove', (event) => this.pulled && event.preventDefault(), { passive: false });
    }
    const observer = new ResizeObserver(() => this.onResize());
    observer.observe(element);
    observer.observe(content);
  }

  /** `Infinity` is the end. */
  scrollTo(top: number, isSmooth = false): void {
    const { element } = this;
    this.place = Math.min(top, element.scrollHeight);
    this.isAtEnd = top === Number.POSITIVE_INFINITY;
    element.scrollTo({ top: this.place, behavior: isSmooth ? 'smooth' : 'instant' });
  }

  private onScroll(): void {
    this.place = this.element.scrollTop;
    this.findEnds();
  }

  private onResize(): void {
    const { element, options } = this;
    const wasHidden = this.isHidden;
    this.isHidden = !element.clientHeight;
    if (this.isHidden) return;
    if (options.opensAtEnd && this.isAtEnd) element.scrollTop = element.scrollHeight;
    else if (wasHidden) element.scrollTop = this.place;
    this.findEnds();
  }

  /** The browser scrolls by itself, except from an end outwards: that movement is ours. */
  private findEnds(): void {
    const { scrollTop, scrollHeight, clientHeight, style } = this.element;
    this.isAtTop = scrollTop <= 0;
    this.isAtEnd = scrollTop + clientHeight >= scrollHeight - 1;
    const pullsDown = this.isAtTop && this.options.top;
    const pullsUp = this.isAtEnd && this.options.end;
    style.touchAction = pullsDown && pullsUp ? 'pan-x' : pullsDown ? 'pan-x pan-down' : pullsUp ? 'pan-x pan-up' : '';
  }

  private onPointerMove({ clientY, pointerId }: PointerEvent): void {
    const { touch, element } = this;
    if (!touch) return;
    if (touch.start === undefined) {
      if (Math.abs(clientY - touch.y) < slop) return;
      this.touch = { ...touch, start: clientY };
      return;
    }
    const moved = clientY - touch.start;
    const pull = moved > 0 ? this.isAtTop && this.options.top : this.isAtEnd && this.options.end;
    this.shift(pull ? heavier(moved, element.clientHeight) : 0);
    if (!pull) return;
    // A mouse that leaves the panel still pulls, and lets go without a click on a row.
    element.setPointerCapture(pointerId);
    pull.onPull(Math.abs(this.pulled) > stripHeight);
  }

  private async letGo(mayLoad: boolean): Promise<void> {
    const { pulled, options } = this;
    this.touch = undefined;
    if (!pulled) return;
    const pull = pulled > 0 ? options.top! : options.end!;
    if (mayLoad && Math.abs(pulled) > stripHeight) {
      this.isLoading = true;
      this.shift(Math.sign(pulled) * stripHeight, true);
      try {
        await pull.load();
      } finally {
        this.isLoading = false;
      }
    }
    this.shift(0, true);
  }

  private shift(pulled: number, settles = false): void {
    this.pulled = pulled;
    this.element.dataset.pulled = pulled > 0 ? 'top' : pulled < 0 ? 'end' : '';
    this.content.classList.toggle('settling', settles);
    this.content.style.transform = pulled ? `translateY(${pulled}px)` : '';
  }
}

/** The content follows at half the finger's speed, then ever more slowly. */
function heavier(moved: number, height: number): number {
  return (moved * height) / (2 * height + Math.abs(moved));
}
