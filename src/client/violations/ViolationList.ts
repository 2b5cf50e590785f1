import './ViolationList.css';
import { html, nothing, render } from 'lit-html';
import { guard } from 'lit-html/directives/guard.js';
import { isMovraEdition } from '../../settings';
import { isPenalised, numberOf, type TraffRecord } from '../../shared/model/TraffRecords';
import type { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { DateUtil } from '../../shared/util/DateUtil';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { checkLoginEnded } from '../core/MyAsyncCallback';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { shown } from '../core/ui/content';
import { Toast } from '../core/ui/dialog/Toast';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PullList } from '../core/ui/list/PullList';
import { finesOf } from './lists/finesOf';
import { MovraStatusBar } from './MovraStatusBar';
import type { FinesOf } from './params';
import { QueryProgress } from './QueryProgress';
import { ViolationsDetailPanel } from './ViolationsDetailPanel';

/** What violations come to; the money in fen. */
export interface Totals {
  readonly count: number;
  readonly points: number;
  readonly money: number;
}

/** A caption above the rows. */
export type Column = '姓名' | '未处理违法' | '电子警察扣分' | '总金额';

interface Reply {
  readonly traffRecords: readonly TraffRecord[] | null;
  readonly cllx?: string | null;
  /** When the police were asked. */
  readonly cxsj?: Date | null;
}

const offline = '网络连接不给力';

/**
 * Violations under their sum. The list outlives its screen: coming back shows it as it was left, and an
 * answer that comes late still finds it.
 */
export class ViolationList {
  readonly about: FinesOf | null;
  readonly fines;
  readonly element: HTMLElement;
  readonly summaryBar = document.createElement('dl');
  readonly statusBar: MovraStatusBar | null;
  /** Asks the server again. The screen that shows the list sets it. */
  refresh: () => Promise<void> = async () => {};
  hasRows = false;
  /** The vehicle's type: a payment needs it. */
  cllx: string | null = null;
  private readonly panel: PullList;
  private totals: Totals | null = null;
  private day: string | null = null;
  private name: string | null = null;
  private latest: Promise<unknown> | undefined;

  constructor(about: FinesOf | null) {
    this.about = about;
    this.fines = finesOf(about);
    this.statusBar = isMovraEdition && this.fines.countsUp ? new MovraStatusBar(() => this.refresh()) : null;
    const refresh = () => {
      AnalyticsUtil.trackEventChecked('车辆违法查询', '下拉', '车辆违法查询-下拉刷新-(148)');
      return this.refresh().then(() => true);
    };
    this.panel = new PullList({
      rowsClass: 'ViolationList_rows',
      ...(this.statusBar && { refresh, pullText: '松开可以刷新' }),
    });
    this.element = this.panel.show([nothing]);
    this.summaryBar.className = 'ViolationList_summary';
    this.drawSummary();
  }

  /**
   * Shows what a call brings, and tells every failure in place of the rows, an ended login, too: to the list it is
   * an answer. `keep` gets what the violations come to; there is no reply where the server refuses to list none.
   */
  async load<T extends Reply>(
    call: () => Promise<T | null>,
    keep: (totals: Totals, reply: T | null) => void,
  ): Promise<void> {
    if (!MyShellEventManager.isOnline) {
      Toast.make(offline, 3000).show();
      this.showError(offline, 'offline');
      return;
    }
    if (!this.statusBar || !this.hasRows) this.showWaiting();
    const query = this.withProgress(call());
    this.latest = query;
    await ask(query, {
      wait: !this.statusBar,
      keep: ({ reply, failure }) => {
        // An older answer may still show what has been paid since.
        if (this.latest !== query) return;
        const totals = reply ? this.showReply(reply) : this.showFailure(failure);
        if (totals) keep(totals, reply);
      },
    });
  }

  showReply({ traffRecords, cxsj, cllx = null }: Reply): Totals {
    this.statusBar?.showUpdated(cxsj ?? new Date());
    return this.showRecords(traffRecords ?? [], cllx);
  }

  showRecords(records: readonly TraffRecord[], cllx: string | null): Totals {
    this.cllx = cllx;
    this.day = records[0]?.day ?? DateUtil.today();
    this.hasRows = records.length > 0;
    // The sum says that there are none: the list has nothing to add.
    this.panel.show(records.length ? this.rowsOf(records) : [nothing]);
    this.totals = totalsOf(records);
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

  /** Late fees grow overnight. */
  get isOfEarlierDay(): boolean {
    return this.day !== null && this.day !== DateUtil.today();
  }

  get hasName(): boolean {
    return this.name !== null;
  }

  /** Whose licence it is. */
  setName(name: string): void {
    this.name = name;
    this.drawSummary();
  }

  private drawSummary(): void {
    const { name, totals } = this;
    const texts = {
      姓名: name,
      未处理违法: totals && `${totals.count}笔`,
      电子警察扣分: totals && `${totals.points}分`,
      总金额: totals && `${MoneyUtil.formatFenAsWholeYuan(totals.money)}元`,
    };
    const column = (caption: Column) =>
      html`<div><dt>${caption}</dt><dd class="ellipsis">${texts[caption] ?? '--'}</dd></div>`;
    render(this.fines.columns.map(column), this.summaryBar);
  }

  private showWaiting(): void {
    this.hasRows = false;
    this.panel.show(null);
  }

  private showNoViolations(): Totals {
    this.statusBar?.showUpdated(new Date());
    const totals = this.showRecords([], null);
    this.panel.show([noDataWidget(html`<b>${this.fines.none.text}</b>`, 'good-news')]);
    return totals;
  }

  /** Gives the totals when the failure only says that there are no violations. */
  private showFailure(failure: unknown): Totals | null {
    const told = failure instanceof WebTransException ? failure : null;
    if (told?.code?.includes(this.fines.none.code)) return this.showNoViolations();
    this.statusBar?.showFailure();
    this.showError(told?.message || '查询失败，请重试。', 'error', () => {
      if (!checkLoginEnded(failure)) this.refresh();
    });
    return null;
  }

  /** Violations that are shown already stay. */
  private showError(text: string, picture: 'error' | 'offline', retry = () => void this.refresh()): void {
    if (!this.hasRows) this.panel.show([noDataWidget(text, picture, retry)]);
  }

  private async withProgress<T>(call: Promise<T | null>) {
    const progress = this.fines.countsUp ? new QueryProgress((percent) => this.statusBar?.showProgress(percent)) : null;
    const outcome = await call.then(
      (reply) => ({ reply, failure: null }),
      (failure: unknown) => ({ reply: null, failure }),
    );
    await progress?.finish();
    return outcome;
  }

  /** A row is made once, when it is first drawn: it knows whether it is unfolded. */
  private rowsOf(violations: readonly (TraffRecord | WfxwDetailInfo)[]) {
    return violations.map((violation, at) =>
      guard([violation], () => new ViolationsDetailPanel(violation, this, at === 0).element),
    );
  }
}

/** The points of a decision are on a licence already: they don't count again. */
function totalsOf(records: readonly TraffRecord[]): Totals {
  const charging = records.filter((record) => !isPenalised(record));
  return {
    count: records.length,
    points: charging.reduce((sum, { wfjfs }) => sum + numberOf(wfjfs), 0),
    money: records.reduce((sum, record) => sum + record.payAmount(), 0),
  };
}
