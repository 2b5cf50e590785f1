import './SetupQueryWfdmView.css';
import { html } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import type { Wfxw } from '../../shared/model/Wfxw';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { Toast } from '../core/ui/dialog/Toast';
import { searchHint } from '../core/ui/form/searchBox';
import { detailCard } from '../core/ui/list/detailCard';
import { PhoneView } from '../core/ui/view/PhoneView';
import { SearchPanel } from './SearchPanel';

const shortestCode = 4;

/** Says what a violation code stands for, and what it costs. */
export class SetupQueryWfdmView extends PhoneView {
  private readonly panel = new SearchPanel({ maxLength: 6, onSearch: () => this.query() });
  private offence: Wfxw | null = null;
  /** The search that is under way. */
  private search: Promise<unknown> | null = null;

  override getTitle() {
    return '违法代码查询';
  }

  protected override content() {
    const { panel, offence, search } = this;
    const answer = offence ? result(offence) : searchHint('输入违法代码，查询记分和罚款');
    return html`<div class="queryWfdm">${panel.element}${search ? searchHint('查询中...', true) : answer}</div>`;
  }

  private async query(): Promise<void> {
    if (!this.checkOnline(MobileConstants_.networkFailText)) return;
    const code = this.panel.textBox.getText().trim();
    if (code.length < shortestCode) return tell('请输入完整的违法代码');
    AnalyticsUtil.trackEventChecked('车辆违章', '点击', '车辆违法-违法代码查询-查询-(189)');
    const search = MyRPC.traff().queryWfdm(code);
    this.search = search;
    this.draw();
    const found = await ask(search, { about: this });
    if (search !== this.search) return;
    this.search = null;
    // After a mistyped code the earlier answer is there again.
    this.offence = found?.value ?? this.offence;
    this.draw();
    if (found && !found.value) tell('请输入正确的违法代码');
  }
}

function tell(text: string): void {
  Toast.make(text, 3000).show();
}

/** This fine is in yuan. */
function result({ id, wfnr, wfgd, fltw, wfjfs, fkje }: Wfxw) {
  return detailCard([
    ['违法代码', id?.wfxw ?? null],
    ['违法行为', wfnr],
    ['违反条例', wfgd],
    ['处罚依据', fltw],
    ['记分', `${wfjfs}分`],
    ['罚款金额', `${fkje}元`],
  ]);
}
