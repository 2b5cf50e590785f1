/*
 * Shows the violation codes of one kind of behaviour, page after page. The first page is asked for
 * in onLoad, later ones by pulling up or by the button at the end; all go through loadPage, which
 * adds what is new to the rows and draws. Without a handed-over law nothing is loaded or shown.
 */
import { html, nothing } from 'lit-html';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { PullList } from '../core/ui/list/PullList';
import { AnalyseView } from './AnalyseView';
import { groupBox } from './groupBox';
import { lawParam, type Row } from './params';
import { simpleInfoView } from './simpleInfoView';

const pageSize = 10;

/** What the law says of one kind of behaviour: each of its violation codes with fine and points. */
export class LawRegulation extends AnalyseView {
  private readonly law = this.handedOver(lawParam);
  private readonly rows: Row[] = [];
  private readonly list = new PullList({ pullUp: { load: () => this.loadPage(), text: '', reach: 70 } });

  override getTitle() {
    return '违法分析';
  }

  override onLoad(): void {
    super.onLoad();
    if (this.law) this.loadPage();
  }

  protected override content() {
    if (!this.law) return nothing;
    const more = html`<button class="page" @click=${() => this.loadPage()}>上拉加载更多</button>`;
    return html`${this.list.show([groupBox(...this.law), ...this.rows.map(regulation), more])}`;
  }

  /**
   * Gives undefined when the request failed, false when the page brought nothing new, and true
   * when rows were added.
   */
  private async loadPage(): Promise<boolean | undefined> {
    // Positions count from 1 and go on from the rows held: with none, "1" to "11" is asked for;
    // with 10, "11" to "21".
    const first = this.rows.length + 1;
    const found = await ask(MyRPC.analyse().queryWfxwDetail(this.law![0], String(first), String(first + pageSize)), {
      wait: '查询交通违法条例中...',
    });
    if (!found) return;
    // Pages may overlap: where one ends is the server's affair.
    const fresh = (found.value ?? []).filter((row) => !this.rows.some((held) => isSame(held, row)));
    this.rows.push(...fresh);
    this.draw();
    if (!fresh.length) MessageDialog.show('系统提示', '无更多信息！').setOkOnly(false, false).hideAfter(2500);
    return fresh.length > 0;
  }
}

/**
 * Rows are maps, so === would compare identity only. Equal size and equal text under every name of
 * the first make two rows the same, whatever the order of their entries.
 */
const isSame = (a: Row, b: Row) => a.size === b.size && [...a].every(([name, text]) => b.get(name) === text);

const regulation = (row: Row) =>
  simpleInfoView(
    `违法代码：${row.get('wfxw') ?? ''}`,
    html`<p>${row.get('wfnr')}</p><small>罚款${row.get('fkje_dut')}元、记${row.get('wfjfs')}分</small>`,
  );
