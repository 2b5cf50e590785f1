/*
 * Lists the violations of one group in two tabs, below the group's name and a shortened
 * explanation. The violations are handed over and split once, at construction; `onLoad` then asks
 * the server for the explanation and draws again after the answer. A tap on a row or on the link
 * puts a parameter for the next screen and then goes there.
 */
import './SetupWfxwListView.css';
import { html, nothing } from 'lit-html';
import type { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { PullList } from '../core/ui/list/PullList';
import { segments } from '../core/ui/view/segments';
import { StringUtil } from '../core/util/StringUtil';
import { AnalysePlace } from '../places';
import { traffRecordView } from '../traff/common/traffRecordView';
import { AnalyseView } from './AnalyseView';
import { countTap } from './countTap';
import { groupBox } from './groupBox';
import { lawParam, vecDetailParam, wfxwListParam } from './params';
import { costOf, isCamera, shortExplanation } from './texts';

/** The past violations of one kind of behaviour: those that a camera saw, and the others. */
export class SetupWfxwListView extends AnalyseView {
  private readonly violations = this.handedOver(wfxwListParam);
  /**
   * The violations belong to one group, so the first one names it; an empty list leaves the title
   * blank.
   */
  private readonly groupName = this.violations?.[0]?.groupName ?? '';
  /**
   * The order true, false matches the labels in `content`: tab 0 holds what `isCamera` accepts,
   * tab 1 the rest. It reads `violations`, so it has to be initialised after that field.
   */
  private readonly tabs = [true, false].map((byCamera) => ({
    violations: this.violations?.filter((violation) => isCamera(violation) === byCamera) ?? [],
    list: new PullList({ empty: '没有查询到历史违法数据!' }),
  }));
  private tab = 0;
  private explanation: string | null = null;

  override getTitle() {
    return this.groupName;
  }

  override async onLoad(): Promise<void> {
    super.onLoad();
    if (!this.violations) return;
    const found = await ask(MyRPC.analyse().queryWfxwExplanation(this.groupName));
    // Stays null without an answer, a row or a text; `shortExplanation` turns that into an empty
    // text.
    this.explanation = found?.value?.[0]?.get('explanation') ?? null;
    this.draw();
  }

  protected override content() {
    if (!this.violations) return nothing;
    const { violations, list } = this.tabs[this.tab];
    const link = html`<button @click=${() => this.openLaw()}>详细..</button>`;
    return html`<div class="column wfxwList">
      ${groupBox(this.groupName, shortExplanation(this.explanation), link)}
      ${segments(['电子警察', '已确认违法'], this.tab, (tab) => this.showTab(tab))}
      ${list.show(violations, (violation) => this.row(violation))}
    </div>`;
  }

  private row(violation: WfxwDetailInfo) {
    return traffRecordView({
      time: StringUtil.truncateTo16(violation.time),
      place: violation.place,
      behaviour: violation.summary,
      summary: costOf(violation),
      arrow: 'chevronRight',
      onTap: () => this.open(violation),
    });
  }

  private showTab(tab: number): void {
    this.tab = tab;
    this.draw();
  }

  private open(violation: WfxwDetailInfo): void {
    countTap('历史违法分析_历史违法详情');
    this.putParam(vecDetailParam, violation);
    this.goTo(new AnalysePlace('SetupVecDetailView'));
  }

  private openLaw(): void {
    countTap('历史违法分析_违法类型详情');
    // Hands on the full explanation, not the shortened one from the box; it is null if the server
    // hasn't answered yet.
    this.putParam(lawParam, [this.groupName, this.explanation]);
    this.goTo(new AnalysePlace('LawRegulation'));
  }
}
