/*
 * Lists the user's payments, loading them page by page and filtering them by tab on the client.
 * The loaded records live in a `BusinessRecords` that travels to the detail screen and back, so
 * pages, scroll position and deletions survive the visit. A tap opens a record, or selects it
 * while the list is being edited.
 */
import './SetupMybusinessView.css';
import { html } from 'lit-html';
import type { VOlinePay } from '../../../shared/VOlinePay';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { ask, send } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { perUser } from '../../core/session/perUser';
import { PullList } from '../../core/ui/list/PullList';
import { segments } from '../../core/ui/view/segments';
import { UserPlace } from '../../places';
import { EditableListView } from '../EditableListView';
import { businessDetailParam, businessResetParam } from '../params';
import { BusinessRecords } from './BusinessRecords';
import { businessTitleView } from './businessTitleView';

/** Each with the codes of the states that it lets through. */
const tabs = [
  { text: '全部', filter: '00,90,92,10,13' },
  { text: '交易完成', filter: '00' },
  { text: '交易确认中', filter: '90,92' },
  { text: '交易失败', filter: '10,13' },
];
const tabTexts = tabs.map(({ text }) => text);
const endText = '暂无更多交易记录!';

/**
 * Kept outside the view, so a new view opens on the tab chosen last, unless `businessResetParam`
 * asks for the first.
 */
const chosen = perUser(() => ({ tab: 0 }));

/** What the user has paid, page by page. The tabs choose among what has been loaded. */
export class SetupMybusinessView extends EditableListView<VOlinePay> {
  private readonly userId = MySession.getUserId();
  /**
   * Coming back from the detail, the view takes up the same records. This has to be read before
   * `init` clears the parameter.
   */
  private readonly records = this.param(businessDetailParam)?.list ?? new BusinessRecords();
  /**
   * Built after `userId` and `records`, which decide whether there is anything to load: without a
   * user, or with all pages there, the list gets no `more`.
   */
  private readonly list = new PullList({
    ...(this.userId !== null && !this.records.isWhole && { more: () => this.loadPage() }),
    empty: endText,
    end: endText,
  });

  override getTitle() {
    return '交易记录';
  }

  override init() {
    if (this.param(businessResetParam)) chosen.tab = 0;
    this.putParam(businessResetParam, null);
    this.putParam(businessDetailParam, null);
    this.list.panel.place = this.records.place;
    // The records can outlive a view, so each new view puts its own callback in place of the
    // former one.
    this.records.onRemoved = () => this.setEditing(false);
    super.init();
  }

  override onLoad() {
    super.onLoad();
    if (this.userId === null) this.goToAfterLoading(new UserPlace('SetupLoginView'));
  }

  protected override content() {
    const row = (record: VOlinePay) => businessTitleView(record, () => this.tap(record), this.isSelected(record));
    return html`<div class="column mybusiness_list">
      ${segments(tabTexts, chosen.tab, (tab) => this.choose(tab))}${this.list.show(this.items(), row)}
    </div>`;
  }

  protected override items() {
    // `filter` is plain text, so this is a substring test: "90" is found in "90,92". A record
    // without a status appears under no tab, not even the first.
    return this.records.loaded.filter(({ status }) => status !== null && tabs[chosen.tab]!.filter.includes(status));
  }

  protected override delete(selected: readonly VOlinePay[]): void {
    AnalyticsUtil.trackEventChecked('我', '点击', '我-交易记录-删除-(135)');
    const orderNos = selected.map(({ orderNo }) => orderNo ?? '');
    send(() => MyRPC.user().userdelbusinesslist(String(this.userId), orderNos), {
      wait: '正在删除记录',
      keep: () => this.records.remove(orderNos),
    });
  }

  private async loadPage(): Promise<boolean | undefined> {
    const { records } = this;
    // Counts all loaded records, not just those the tab shows: with 20 loaded and 3 visible, it
    // asks from 20.
    const found = await ask(MyRPC.user().getUserBusiness(records.loaded.length));
    if (!found) return;
    const page = found.value ?? [];
    records.loaded = [...records.loaded, ...page];
    // Only an empty page marks the end. A page of 5 after 20 makes 25 and leaves the list open;
    // the next request, from 25, finds nothing and closes it.
    records.isWhole = !page.length;
    this.draw();
    return !records.isWhole;
  }

  private choose(tab: number): void {
    chosen.tab = tab;
    this.setEditing(false);
    this.list.panel.element.scrollTop = 0;
  }

  private tap(record: VOlinePay): void {
    if (this.isEditing) {
      this.toggle(record);
      return;
    }
    // Stored before leaving, because the view that is built on return reads it in `init`.
    this.records.place = this.list.panel.element.scrollTop;
    this.putParam(businessDetailParam, { record, list: this.records });
    this.goTo(new UserPlace('SetupMybusinessDetailView'));
  }
}
