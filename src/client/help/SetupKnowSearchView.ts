/*
 * Loads the knowledge base once for the region and splits it into four categories on the phone.
 * `query` fetches the entries, `select` turns those of one category into widgets, and `list` draws
 * them, so a change of tab needs no request. Searching and giving advice lead to screens of their
 * own.
 */
import { html } from 'lit-html';
import type { Knowledge } from '../../shared/model/Knowledge';
import { ask } from '../core/calls';
import { HandlerUtil } from '../core/HandlerUtil';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { countNewServices } from '../core/session/badges';
import { searchEntry } from '../core/ui/form/searchBox';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { segments } from '../core/ui/view/segments';
import { tabBar } from '../core/ui/view/tabBar';
import { HelpPlace } from '../places';
import { type QuestionWidget, questionList } from './common/QuestionWidget';
import { countTap } from './countTap';
import { knowledgeWidget } from './knowledgeWidget';

const notLoaded = '数据加载不成功，请稍后再来。';
const categories = ['产品操作', '常见问题', '业务范围', '交易问题'];

/** The third tab: what the desk is often asked, by category. */
export class SetupKnowSearchView extends PhoneView {
  protected override showBackButton = false;
  protected override swipeBack = false;
  /**
   * Loading starts in `init`, not here. Being offline and a failed request are given the same
   * text.
   */
  private readonly entries = new Fetched(
    () => this.query(),
    () => this.draw(),
    { failedText: notLoaded, offlineText: notLoaded },
  );
  private tab = 0;
  private widgets: readonly QuestionWidget[] = [];

  override getTitle() {
    return '知道';
  }

  override init() {
    super.init();
    this.setRightButtonText('意见反馈', () => {
      HandlerUtil.enterService();
      this.goTo(new HelpPlace('SetupKnowServiceView'));
    });
    this.entries.load();
  }

  protected override content() {
    // The tabs can be tapped before the entries are there. The choice is remembered, and the list
    // fills once they arrive.
    return html`${searchEntry('搜索', () => this.openSearch())}
      ${segments(categories, this.tab, (tab) => this.select(tab, this.entries.value))}
      ${this.entries.show(() => this.list())}`;
  }

  protected override footer() {
    return tabBar('知道', countNewServices());
  }

  private list() {
    return this.widgets.length ? questionList(this.widgets) : noDataWidget('该分类下暂无内容');
  }

  private openSearch(): void {
    countTap('搜索页-(111)');
    this.goTo(new HelpPlace('SetupKnowSearchResultView'));
  }

  /**
   * Without entries, as before loading or after a failure, the list becomes empty.
   */
  private select(tab: number, entries: readonly Knowledge[] = []): void {
    this.tab = tab;
    this.widgets = entries
      .filter(({ type }) => type === categories[tab])
      .map((entry) => knowledgeWidget(entry, () => countTap(`${entry.id}-(110)`)));
    this.draw();
  }

  private async query() {
    // Offline, no request is made, and the result is undefined as no answer was had.
    if (!MyShellEventManager.isOnline) return;
    const call = MyRPC.knowledge().queryProblem('', MySession.getCurrentRegionCode());
    const found = await ask(call.then((entries) => entries ?? []));
    // The answer is passed on directly, since `entries` can't hold it before this method has
    // returned. `this.tab` is read after the wait and so respects a tab chosen meanwhile.
    this.select(this.tab, found?.value);
    return found;
  }
}
