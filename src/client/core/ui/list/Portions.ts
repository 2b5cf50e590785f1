import './Portions.css';
import { html, nothing } from 'lit-html';
import { repeat } from 'lit-html/directives/repeat.js';
import type { ScrollPanel } from '../../../../platform/screen/ScrollPanel';

/** Rows; more than a screen holds. */
const portion = 20;
/** Fewer rows are laid out in no time. */
const manyRows = 50;
/** In px. Tells how many rows a list needs at most that opens where it was left. */
const lowestRow = 40;

interface PortionsOptions {
  readonly panel: ScrollPanel;
  /** The last rows are drawn first. */
  readonly fromEnd: boolean;
  readonly rowsClass: string | undefined;
  /** The reader comes near the rows that aren't drawn yet: the list has to draw again. */
  readonly onMore: () => void;
}

/** Keeps a long list as cheap as a short one: rows are drawn as the reader comes near, and laid out only in sight. */
export class Portions {
  private readonly options: PortionsOptions;
  /** Stands for the rows that aren't drawn. */
  private readonly rest = document.createElement('div');
  private readonly sight: IntersectionObserver;
  private readonly sizes = new ResizeObserver((rows) => rows.forEach(keepSize));
  private items: readonly unknown[] = [];
  private row: ((item: never) => unknown) | undefined;
  private drawn = 0;

  constructor(options: PortionsOptions) {
    this.options = options;
    const onSight: IntersectionObserverCallback = (entries) => {
      if (!entries.at(-1)!.isIntersecting) return;
      this.drawn = Math.min(this.items.length, this.drawn + portion);
      options.onMore();
    };
    this.sight = new IntersectionObserver(onSight, { root: options.panel.element, rootMargin: '100% 0px' });
  }

  get isWhole(): boolean {
    return this.drawn === this.items.length;
  }

  /** Without `row` the items are the rows, known by their place. */
  set<T>(items: readonly T[], row?: (item: T) => unknown): void {
    if (items.length !== this.items.length) {
      const needed = this.drawn || Math.ceil(this.options.panel.place / lowestRow);
      this.drawn = Math.min(items.length, needed + portion);
    }
    // A screen may add to its own array.
    this.items = [...items];
    this.row = row;
  }

  content() {
    const { items, row, drawn } = this;
    const { fromEnd, rowsClass = '' } = this.options;
    const first = fromEnd ? items.length - drawn : 0;
    const rows = repeat(
      items.slice(first, first + drawn),
      (item, at) => (row ? item : first + at),
      (item) => (row ? row(item as never) : item),
    );
    const rest = this.isWhole ? nothing : this.rest;
    return html`${fromEnd ? rest : nothing}<div class="Portions ${rowsClass}">${rows}</div>${fromEnd ? nothing : rest}`;
  }

  /** After `content` has been drawn. */
  watch(): void {
    this.sight.disconnect();
    this.sizes.disconnect();
    // Tells at once when the rest is still near.
    if (!this.isWhole) this.sight.observe(this.rest);
    if (this.drawn <= manyRows) return;
    for (const row of this.options.panel.content.querySelectorAll('.Portions > *')) this.sizes.observe(row);
  }
}

/**
 * Out of sight a row holds the room that it had. The browser would forget that while the list is off the
 * page, and the reader would come back to another row.
 */
function keepSize({ target, contentRect: { width, height } }: ResizeObserverEntry): void {
  if (height) (target as HTMLElement).style.containIntrinsicSize = `${width}px ${height}px`;
}
