/*
 * Sends the typed words to the knowledge base and lists the answers under the search box. A search
 * first closes the keyboard and waits, then asks the server. `current` marks the latest search
 * through both delays, and together with `found` it decides what `content` draws.
 */
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MTextBox } from '../core/ui/form/MTextBox';
import { searchBox, searchHint } from '../core/ui/form/searchBox';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { closeKeyboard } from '../core/ui/view/closeKeyboard';
import { PhoneView } from '../core/ui/view/PhoneView';
import { type QuestionWidget, questionList } from './common/QuestionWidget';
import { countTap } from './countTap';
import { knowledgeWidget } from './knowledgeWidget';

/** Time for the keyboard to go and to hand over the word that it was composing. */
const keyboardTime = 1000;

/** Searches the knowledge base. */
export class SetupKnowSearchResultView extends PhoneView {
  private readonly box = new MTextBox({
    title: '搜索内容',
    placeholder: '请输入搜索的内容',
    // Emptying the box, or leaving only blanks in it, drops the results and any search under way.
    onInput: () => this.words() || this.clear(),
  });
  /** Null before a search. */
  private found: readonly QuestionWidget[] | null = null;
  /** The search that is under way: the answer to an earlier one isn't wanted any more. */
  private current: symbol | null = null;

  override getTitle() {
    return searchBox(this.box, () => this.onSearch());
  }

  override init() {
    this.setBackText('知道');
    super.init();
    this.setRightButtonText('搜索', () => this.onSearch());
  }

  override onLoad() {
    super.onLoad();
    // The keyboard would jolt the screen while it slides.
    this.after(400, () => this.found || this.current || this.box.setFocus());
  }

  protected override content() {
    // Checked first, so that a new search hides the results of the one before.
    if (this.current) return searchHint('搜索中...', true);
    if (!this.found) return searchHint('输入关键词，如“缴款”“驾驶证”');
    return this.found.length ? questionList(this.found) : noDataWidget('对不起，无搜索结果', 'not-found');
  }

  private onSearch(): void {
    countTap('搜索页-搜索-(112)');
    countTap(`搜索页-搜索-[${this.box.getText()}]-(113)`);
    if (!this.words()) {
      Dialogs.alert('', '搜索内容不能为空');
      return;
    }
    closeKeyboard();
    // Each symbol is unique, even for the same words. A second tap within the wait replaces it, so
    // the first timer finds another one and sends nothing.
    const search = Symbol();
    this.current = search;
    this.draw();
    this.after(keyboardTime, () => search === this.current && this.search(search));
  }

  private async search(search: symbol): Promise<void> {
    // The words are read only now, after the wait, so that they include what the keyboard handed
    // over late.
    const answer = await ask(MyRPC.knowledge().queryProblem(this.words(), MySession.getCurrentRegionCode()));
    if (search !== this.current) return;
    this.current = null;
    // After a failure the earlier results come back, or the hint if there were none. An answer of
    // null counts as no results.
    if (answer) this.found = (answer.value ?? []).map((entry) => knowledgeWidget(entry));
    this.draw();
  }

  private clear(): void {
    this.found = null;
    // Without this, a waiting timer or a late answer would fill the screen again.
    this.current = null;
    this.draw();
  }

  private words(): string {
    return this.box.getText().trim();
  }
}
