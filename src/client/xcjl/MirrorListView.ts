import './MirrorListView.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { PullList } from '../core/ui/list/PullList';
import { PhoneView } from '../core/ui/view/PhoneView';

/** What the mirror has sent, the newest first. A pull down fetches newer entries, a pull up older ones. */
export abstract class MirrorListView extends PhoneView {
  protected readonly list = new PullList({
    refresh: () => this.onPull(true).then(() => true),
    pullText: '下拉刷新',
    reach: 50,
    pullUp: { load: () => this.onPull(false).then(() => true), text: '上拉刷新', reach: 55 },
  });
  /** A fetch that no pull asks for is on its way, or begins once the screen stands. */
  protected abstract isRefreshing: boolean;

  /** Whether entries have come. They are stored and drawn by then. */
  protected abstract fetchEntries(newer: boolean): Promise<boolean>;

  /** Gives `list` its rows. */
  protected abstract showRows(): HTMLElement;

  protected override content() {
    const strip = html`<p class="MirrorList_strip" role="status"><i class="spinner"></i>下拉刷新</p>`;
    return html`${this.showRows()}${this.isRefreshing ? strip : nothing}`;
  }

  /** In place of rows, once no fetch may bring any. */
  protected showNone(notice: TemplateResult): HTMLElement {
    return this.list.show([this.isRefreshing ? nothing : notice]);
  }

  protected async refresh(): Promise<void> {
    this.isRefreshing = true;
    this.draw();
    await this.fetchEntries(true);
    this.isRefreshing = false;
    this.draw();
  }

  protected async onPull(newer: boolean): Promise<void> {
    if (this.isRefreshing || !this.isActive) return;
    if ((await this.fetchEntries(newer)) && !newer) this.list.scrollToEnd();
  }
}
