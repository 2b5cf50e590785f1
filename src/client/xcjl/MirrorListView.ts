import './MirrorListView.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { PullList } from '../core/ui/list/PullList';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';

/** What the mirror has sent, the newest first. A pull down fetches newer entries, a pull up older ones. */
export abstract class MirrorListView extends PhoneView {
  protected readonly list = new PullList({
    refresh: () => this.onPull(true).then(() => true),
    pullText: '下拉刷新',
    reach: 50,
    pullUp: { load: () => this.onPull(false).then(() => true), text: '上拉刷新', reach: 55 },
  });
  /** The fetch that no pull asks for. Only its answer tells that there are no entries. */
  protected readonly news = new Fetched(
    async () => {
      const hasCome = await this.fetchEntries(true);
      return hasCome === undefined ? undefined : { value: hasCome };
    },
    () => this.draw(),
  );

  /** Whether entries have come, which are stored and drawn by then; nothing after a failure. */
  protected abstract fetchEntries(newer: boolean): Promise<boolean | undefined>;

  /** Gives `list` its rows; nothing without any. */
  protected abstract showRows(): HTMLElement | undefined;

  /** Says that there are no entries. */
  protected abstract none(): TemplateResult;

  protected override content() {
    const rows = this.showRows();
    if (!rows) return html`${this.list.show([this.news.show(() => this.none())])}`;
    const strip = html`<p class="MirrorList_strip" role="status"><i class="spinner"></i>下拉刷新</p>`;
    return html`${rows}${this.news.isLoading ? strip : nothing}`;
  }

  protected async onPull(newer: boolean): Promise<void> {
    if (this.news.isLoading || !this.isActive) return;
    if ((await this.fetchEntries(newer)) && !newer) this.list.scrollToEnd();
  }
}
