import './ViolationList.css';
import { html, nothing, render } from 'lit-html';
import { guard } from 'lit-html/directives/guard.js';
import { PanelType } from '../../shared/_enum/PanelType';
import { numberOf, type TraffRecord } from '../../shared/model/TraffRecords';
import type { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { shown } from '../core/ui/content';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PullList } from '../core/ui/list/PullList';
import { ViolationsDetailPanel } from './ViolationsDetailPanel';
import { isPenalised } from './violationTexts';

/** What violations come to; the money in fen. */
export interface Totals {
  readonly count: number;
  readonly points: number;
  readonly money: number;
}

/**
 * Violations under their sum. The list outlives its screen: coming back shows it as it was left, and an
 * answer that comes late still finds it.
 */
export class ViolationList {
  readonly element: HTMLElement;
  readonly summaryBar = document.createElement('dl');
  /** Asks the server again. The screen that shows the list sets it. */
  refresh: () => Promise<void> = async () => {};
  hasRows = false;
  private readonly panelKind: string;
  private readonly panel: PullList;
  private totals: Totals | null = null;
  private name: string | null = null;

  /** `panelKind` is a code of `PanelType`. */
  constructor(panelKind: string, canPull: boolean) {
    this.panelKind = panelKind;
    const refresh = () => {
      AnalyticsUtil.trackEventChecked('车辆违法查询', '下拉', '车辆违法查询-下拉刷新-(148)');
      return this.refresh().then(() => true);
    };
    this.panel = new PullList({
      rowsClass: 'ViolationList_rows',
      ...(canPull && { refresh, pullText: '松开可以刷新' }),
    });
    this.element = this.panel.show([nothing]);
    this.summaryBar.className = 'ViolationList_summary';
    this.drawSummary();
  }

  get hasName(): boolean {
    return this.name !== null;
  }

  /** Whose licence it is. */
  setName(name: string): void {
    this.name = name;
    this.drawSummary();
  }

  showWaiting(): void {
    this.hasRows = false;
    this.panel.show(null);
  }

  showRecords(records: readonly TraffRecord[]): Totals {
    this.hasRows = records.length > 0;
    this.panel.show(this.rowsOf(records));
    this.totals = totalsOf(records, this.panelKind);
    this.drawSummary();
    return this.totals;
  }

  /** Past violations of one kind. Gives what puts the explanation of the kind above them. */
  showHistory(violations: readonly WfxwDetailInfo[]): (explanation: string) => void {
    const rows = this.rowsOf(violations);
    const explain = (explanation: string) => {
      const about = html`<header class="ViolationList_about">
        <h2>${violations[0]?.groupName}</h2>
        <p>${shown(explanation)}</p>
      </header>`;
      this.panel.show([about, ...rows]);
    };
    explain('');
    return explain;
  }

  showNoViolations(text: string): Totals {
    const totals = this.showRecords([]);
    this.panel.show([noDataWidget(html`<b>${text}</b>`, 'good-news')]);
    return totals;
  }

  /** Violations that are shown already stay. */
  showError(text: string, picture: 'error' | 'offline' = 'error', retry = () => void this.refresh()): void {
    if (!this.hasRows) this.panel.show([noDataWidget(text, picture, retry)]);
  }

  /** A row is made once, when it is first drawn: it knows whether it is unfolded. */
  private rowsOf(violations: readonly (TraffRecord | WfxwDetailInfo)[]) {
    return violations.map((violation, at) =>
      guard([violation], () => new ViolationsDetailPanel(violation, this.panelKind, this, at === 0).element),
    );
  }

  private drawSummary(): void {
    const { totals, panelKind } = this;
    const isLicence = panelKind === PanelType.驾驶证违章.code;
    const points = ['电子警察扣分', totals && `${totals.points}分`];
    const columns = [
      ...(isLicence ? [['姓名', this.name]] : []),
      ['未处理违法', totals && `${totals.count}笔`],
      ...(isLicence ? [] : [points]),
      ['总金额', totals && `${MoneyUtil.formatFenAsWholeYuan(totals.money)}元`],
    ];
    render(
      columns.map(([caption, value]) => html`<div><dt>${caption}</dt><dd class="ellipsis">${value ?? '--'}</dd></div>`),
      this.summaryBar,
    );
  }
}

/** The points of a decision are on a licence already: a vehicle's don't count them again. */
function totalsOf(records: readonly TraffRecord[], panelKind: string): Totals {
  const isLicence = panelKind === PanelType.驾驶证违章.code;
  const charging = records.filter((record) => isLicence || !isPenalised(record));
  return {
    count: records.length,
    points: charging.reduce((sum, { wfjfs }) => sum + numberOf(wfjfs), 0),
    money: records.reduce((sum, record) => sum + record.payAmount(), 0),
  };
}
