import './Pager.css';
import { html, nothing, render } from 'lit-html';
import type { Content } from '../content';

/** More dots than these can't be counted at a glance, and don't fit a small phone. */
const mostDots = 10;

/**
 * Pages side by side, to swipe through one at a time, with dots below them. A screen with a pager switches
 * `swipeBack` off.
 *
 *   private readonly pager = new Pager((page, former) => this.onTurn(page, former));
 *   content() { return html`${this.pager.show(this.cards.map(cardOf))}`; }
 */
export class Pager {
  readonly element = document.createElement('div');
  private readonly strip = document.createElement('div');
  private readonly dots = document.createElement('div');
  private readonly onTurn?: (page: number, former: number) => void;
  private count = 0;
  private current = 0;

  /** `onTurn` hears when a finger has brought another page to the middle. */
  constructor(onTurn?: (page: number, former: number) => void) {
    this.onTurn = onTurn;
    this.element.className = 'Pager';
    this.strip.className = 'Pager_strip';
    this.dots.className = 'Pager_dots';
    this.element.append(this.strip, this.dots);
    this.strip.addEventListener('scroll', () => this.follow(), { passive: true });
  }

  get page(): number {
    return this.current;
  }

  /** Draws the pages and stays on the same one, or on the last if that is gone. */
  show(pages: readonly Content[]): HTMLElement {
    this.count = pages.length;
    this.current = this.within(this.current);
    render(
      pages.map((page) => html`<div class="Pager_page">${page}</div>`),
      this.strip,
    );
    this.drawDots();
    return this.element;
  }

  /** Jumps to a page. The pager must be on the screen: it also forgets its position while it is hidden. */
  turnTo(page: number): void {
    this.current = this.within(page);
    this.strip.scrollLeft = this.current * this.strip.clientWidth;
    this.drawDots();
  }

  private follow(): void {
    const { scrollLeft, clientWidth } = this.strip;
    const former = this.current;
    if (clientWidth) this.current = this.within(Math.round(scrollLeft / clientWidth));
    if (this.current === former) return;
    this.drawDots();
    this.onTurn?.(this.current, former);
  }

  private within(page: number): number {
    return Math.max(0, Math.min(page, this.count - 1));
  }

  private drawDots(): void {
    const { count, current } = this;
    const dots = Array.from({ length: count }, (_, at) => html`<i class=${at === current ? 'current' : ''}></i>`);
    render(count < 2 ? nothing : count > mostDots ? `${current + 1} / ${count}` : dots, this.dots);
  }
}
