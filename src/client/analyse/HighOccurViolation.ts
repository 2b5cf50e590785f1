import './common/historyList.css';
import { html, nothing } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { cellList } from '../core/ui/list/cellList';
import { PhoneView } from '../core/ui/view/PhoneView';
import { AnalysePlace } from '../places';
import { countTap } from './countTap';
import { groupBox } from './groupBox';
import { highOccurMapParam, highOccurParam, type Row } from './params';

/** What drivers in the city were charged with most often in the last month. */
export class HighOccurViolation extends PhoneView {
  override getTitle() {
    return '高发违法分析';
  }

  override async onLoad(): Promise<void> {
    super.onLoad();
    if (this.param(highOccurParam)) return;
    const keep = (rows: readonly Row[] | null) => this.putParam(highOccurParam, rows);
    if (await ask(MyRPC.analyse().queryHighOccurTimes(), { wait: true, keep })) this.draw();
  }

  protected override content() {
    const cells = (this.param(highOccurParam) ?? []).map((row) => {
      const category = row.get('category') ?? '';
      const count = html`<small class="historyList_figures"><b>${row.get('counts')}</b>次</small>`;
      return [category, () => this.open(category), count] as const;
    });
    return html`${groupBox(`${MobileConstants_.cityName}交通违法多发点`, '30天内的数据')}
      ${cells.length ? cellList(cells) : nothing}`;
  }

  private open(category: string): void {
    countTap('历史违法分析_违法多发点地图');
    this.putParam(highOccurMapParam, category);
    this.goTo(new AnalysePlace('HighOccurMap'));
  }
}
