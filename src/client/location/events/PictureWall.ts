/*
 * Shows an event's pictures as pages of a pager, with arrows and a page counter below. `show`
 * builds the pages, opens the overlay and goes to the first one. The pager counts pages from 0,
 * while the counter, the arrows and `setPage` count from 1.
 */
import './PictureWall.css';
import { html, render } from 'lit-html';
import { Overlay } from '../../core/ui/dialog/Overlay';
import { Pager } from '../../core/ui/view/Pager';

const mostPictures = 9;

/** An event's pictures on black, one beside the other. A tap on any of them closes it. */
export class PictureWall extends Overlay {
  private readonly pager = new Pager(() => this.draw());
  private total = 0;

  constructor() {
    super('PictureWall');
    this.pager.element.addEventListener('click', () => this.hide());
  }

  show(pictures: readonly string[]): void {
    // Pictures after the ninth are dropped, and the counter goes by what is left: twelve addresses
    // give nine pages and `1/9`.
    const pages = pictures.slice(0, mostPictures).map((address) => html`<img src=${address} alt="照片" />`);
    this.total = pages.length;
    this.pager.show(pages);
    this.showContent(this.wall());
    this.setPage(1);
  }

  private draw(): void {
    render(this.wall(), this.element);
  }

  private wall() {
    const page = this.pager.page + 1;
    // `to` is the page the arrow leads to, counted from 1. On page 1 of 3 the left arrow leads to
    // 0 and is disabled, the right one leads to 2 and works.
    const arrow = (label: string, image: string, to: number) => html`<button aria-label=${label}
      ?disabled=${to < 1 || to > this.total} @click=${() => this.setPage(to)}>
      <img src="images/2.0/core/${image}.png" height="24" alt="" />
    </button>`;
    return html`${this.pager.element}
      <nav class="PictureWall_switcher">
        ${arrow('上一张', 'jiantouzuo', page - 1)}
        <span>&nbsp;${page}/${this.total}&nbsp;</span>
        ${arrow('下一张', 'jiantouyou', page + 1)}
      </nav>`;
  }

  private setPage(page: number): void {
    this.pager.turnTo(page - 1);
    this.draw();
  }
}
