/*
 * Lists the city's violation categories with their counts and leads from each to its map. An
 * answer is kept in highOccurParam, so coming back from the map shows the same list without a new
 * request. The home screen sets that param to null before it opens this one, which makes a visit
 * from there ask again.
 */
import './common/historyList.css';
import { html } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { cellList } from '../core/ui/list/cellList';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { AnalysePlace } from '../places';
import { countTap } from './countTap';
import { groupBox } from './groupBox';
import { highOccurMapParam, highOccurParam, type Row } from './params';

/** What drivers in the city were charged with most often in the last month. */
export class HighOccurViolation extends PhoneView {
  private readonly rows = new Fetched<readonly Row[] | null>(
    () => this.query(),
    () => this.draw(),
    { known: this.param(highOccurParam) },
  );

  override getTitle() {
    return '高发违法分析';
  }

  override onLoad(): void {
    super.onLoad();
    // Rows known from the param are shown as they are; a request goes out only without them.
    if (!this.rows.isHere) this.rows.load();
  }

  protected override content() {
    return html`${groupBox(`${MobileConstants_.cityName}交通违法多发点`, '30天内的数据')}
      ${this.rows.show((rows) => (rows?.length ? cellList(rows.map((row) => this.cell(row))) : noDataWidget('暂无信息')))}`;
  }

  /**
   * The order in the tuple matters to cellList: the title, what a tap does, then the figures at
   * the end.
   */
  private cell(row: Row) {
    const category = row.get('category') ?? '';
    const count = html`<small class="historyList_figures"><b>${row.get('counts')}</b>次</small>`;
    return [category, () => this.open(category), count] as const;
  }

  private query() {
    return ask(MyRPC.analyse().queryHighOccurTimes(), {
      wait: true,
      keep: (rows) => this.putParam(highOccurParam, rows),
    });
  }

  private open(category: string): void {
    countTap('历史违法分析_违法多发点地图');
    // Has to come before goTo: HighOccurMap reads the category while it is being constructed, and
    // goes back if there is none.
    this.putParam(highOccurMapParam, category);
    this.goTo(new AnalysePlace('HighOccurMap'));
  }
}
