import './PullList.css';
import { html, nothing, render } from 'lit-html';
import { type Pull, ScrollPanel, stripHeight } from '../../../../platform/screen/ScrollPanel';
import type { Content } from '../content';
import { noDataWidget } from './noDataWidget';
import { Portions } from './Portions';
import { type PullState, pullStatePanel } from './pullStatePanel';

/** Whether there may be more of it; nothing after a failure, of which the user has been told. */
type Load = () => Promise<boolean | undefined>;

interface PullListOptions {
  /** Pulled down at the top: fetches what is new. */
  readonly refresh?: Load;
  /** Told when the user has let go for a `refresh`, which may begin later. */
  readonly onRefresh?: () => void;
  /** The end comes near: fetches the next page. The first one, too, if the list has no rows. */
  readonly more?: Load;
  /** For lists with the newest entry at the end. Pulled down at the top: puts earlier rows above. */
  readonly older?: Load;
  /** Pulled up at the end: fetches what is new there. */
  readonly newer?: Load;
  /** A list with `older` or `newer` does, unless it says otherwise. */
  readonly opensAtEnd?: boolean;
  /** As `newer`, with a text and a reach of its own. It has no say in where the list opens. */
  readonly pullUp?: { readonly load: Load; readonly text: string; readonly reach: number };
  /** A pull loads when it is longer than this, in px; longer than the strip is high unless said. */
  readonly reach?: number;
  /** In place of the time of the last update. */
  readonly pullText?: string;
  /** Said by a list without rows. */
  readonly empty?: Content;
  /** Said after the last page. */
  readonly end?: string;
  /** For the element that holds the rows. */
  readonly rowsClass?: string;
}

/** Time to read the strip. */
const reloadDelay = 2000;

/**
 * A list that is pulled to refresh and loads further pages. One load runs at a time; a page that
 * failed is offered again. However long the list is, it draws only the rows that the reader comes near.
 *
 *   list = new PullList({ more: () => this.loadPage(), end: '暂无更多交易记录!' });
 *
 *   content() { return html`${this.list.show(this.records, (record) => html`…`)}`; }
 *
 *   private async loadPage() {
 *     const found = await ask(MyRPC.user().getUserBusiness(this.records.length));
 *     if (!found) return;
 *     const page = found.value ?? [];
 *     this.records.push(...page);
 *     this.draw();
 *     return page.length > 0;
 *   }
 */
export class PullList {
  readonly panel: ScrollPanel;
  private readonly options: PullListOptions;
  /** Stands after the last row: once it is near, the next page loads. */
  private readonly mark = document.createElement('div');
  private readonly observer: IntersectionObserver;
  private readonly portions: Portions;
  private items: readonly unknown[] | null = null;
  private readonly pulls: Record<'top' | 'end', PullState> = { top: 'hint', end: 'hint' };
  private page: 'waiting' | 'loading' | 'failed' | 'ended';
  private updated = new Date();
  private lastLoad: Promise<unknown> = Promise.resolve();
  private isLoadingOlder = false;

  constructor(options: PullListOptions) {
    const { refresh, more, older, newer, pullUp, rowsClass } = options;
    this.options = options;
    this.page = more ? 'waiting' : 'ended';
    const top = refresh ? () => this.refresh(refresh) : older && (() => this.loadOlder(older));
    const { opensAtEnd = Boolean(older ?? newer) } = options;
    this.panel = new ScrollPanel({
      top: this.pull('top', top),
      end: this.pull('end', newer ?? pullUp?.load, pullUp?.reach),
      opensAtEnd,
    });
    const onMore = () => (opensAtEnd ? this.drawAbove() : this.draw());
    this.portions = new Portions({ panel: this.panel, fromEnd: opensAtEnd, rowsClass, onMore });
    const { element } = this.panel;
    element.classList.add('PullList');
    const onSight: IntersectionObserverCallback = (entries) => entries.at(-1)!.isIntersecting && this.loadPage();
    this.observer = new IntersectionObserver(onSight, { root: element, rootMargin: '0px 0px 300px' });
    if (more) this.observer.observe(this.mark);
  }

  /**
   * Draws a row for each item and gives the element to put in place. `null` waits for the first ones.
   * Without `row` the items are the rows.
   */
  show<T>(items: readonly T[] | null, row?: (item: T) => unknown): HTMLElement {
    this.items = items;
    this.portions.set(items ?? [], row);
    if (this.isLoadingOlder) this.drawAbove();
    else this.draw();
    return this.panel.element;
  }

  scrollToEnd(): void {
    this.panel.scrollToEnd();
  }

  /** One load at a time: each begins where the one before has ended. */
  private run(load: Load): ReturnType<Load> {
    const answer = this.lastLoad.then(load);
    this.lastLoad = answer.catch(() => {});
    return answer;
  }

  private pull(side: 'top' | 'end', load: Load | undefined, reach = this.options.reach): Pull | undefined {
    const show = (state: PullState) => {
      if (state === this.pulls[side]) return;
      this.pulls[side] = state;
      this.draw();
    };
    return (
      load && {
        reach,
        onPull: (loads) => show(loads ? 'release' : 'hint'),
        load: async () => {
          if (side === 'top') this.options.onRefresh?.();
          show('loading');
          await this.run(load).finally(() => show('hint'));
        },
      }
    );
  }

  private async refresh(load: Load): ReturnType<Load> {
    if (this.options.pullText === undefined) await new Promise((resolve) => setTimeout(resolve, reloadDelay));
    // A call that began now would count as the next screen's.
    if (!this.panel.element.isConnected) return;
    const answer = await load();
    if (answer === undefined) return;
    this.updated = new Date();
    if (this.options.more) this.setPage(answer);
    return answer;
  }

  private async loadOlder(load: Load): ReturnType<Load> {
    this.isLoadingOlder = true;
    const answer = await load().finally(() => {
      this.isLoadingOlder = false;
    });
    // A glimpse of what has come.
    this.panel.element.scrollBy({ top: -2 * stripHeight, behavior: 'smooth' });
    return answer;
  }

  private async loadPage(): Promise<void> {
    if (this.page === 'loading') return;
    this.page = 'loading';
    this.draw();
    let answer: boolean | undefined;
    try {
      answer = await this.run(this.options.more!);
    } finally {
      this.setPage(answer);
    }
  }

  private setPage(answer: boolean | undefined): void {
    this.page = answer === undefined ? 'failed' : answer ? 'waiting' : 'ended';
    this.draw();
    this.observer.unobserve(this.mark);
    // Tells at once when the mark is still near.
    if (answer) this.observer.observe(this.mark);
  }

  /** Rows come in above, and the reader stays where they are. */
  private drawAbove(): void {
    const { element } = this.panel;
    const toEnd = element.scrollHeight - element.scrollTop;
    this.draw();
    element.scrollTop = element.scrollHeight - toEnd;
  }

  private draw(): void {
    const { items, portions, pulls, options } = this;
    const end = html`${this.mark}${items?.length ? this.foot() : this.placeholder()}`;
    const { pullText = options.refresh ? this.updated : '' } = options;
    render(
      html`${pullStatePanel('top', pulls.top, pullText)}
        ${items?.length ? portions.content() : nothing}${portions.isWhole ? end : nothing}
        ${pullStatePanel('end', pulls.end, options.pullUp?.text ?? options.pullText ?? '')}`,
      this.panel.content,
    );
    portions.watch();
  }

  private foot() {
    if (this.page === 'failed') {
      return html`<button class="page" @click=${() => this.loadPage()}>加载失败，点此重试</button>`;
    }
    if (this.page === 'ended') return this.options.end ? html`<p class="page">${this.options.end}</p>` : nothing;
    // Far below the reader nothing is asked for yet, and nothing has to turn.
    return html`<p class="page"><i class="spinner" ?hidden=${this.page === 'waiting'}></i>加载中...</p>`;
  }

  private placeholder() {
    if (this.page === 'failed') return noDataWidget('加载失败', 'error', () => this.loadPage());
    if (this.page === 'ended' && this.items) return noDataWidget(this.options.empty ?? '暂无信息，请稍后刷新');
    return html`<div class="waiting" role="status" aria-label="加载中"><i class="spinner"></i></div>`;
  }
}
