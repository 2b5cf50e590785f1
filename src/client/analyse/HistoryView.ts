import { nothing, type TemplateResult } from 'lit-html';
import { ask, ignore } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { perUser } from '../core/session/perUser';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { AnalysePlace } from '../places';
import { AnalyseView } from './AnalyseView';
import { type Group, historyList } from './common/historyList';
import { countTap } from './countTap';
import { type Subject, wfxwListParam } from './params';

/** The past doesn't change while the app runs: each subject is asked for once. */
export const newHistoryCache = () => perUser(() => ({ groups: new Map<string, readonly Group[]>() }));

/** The past violations of a licence or a vehicle, by kinds of behaviour. */
export abstract class HistoryView extends AnalyseView {
  protected abstract readonly subject: Subject | null;
  protected abstract readonly historyCache: ReturnType<typeof newHistoryCache>;
  /** Under which a tap on a group is counted. */
  protected abstract readonly groupLabel: string;
  private groups: readonly Group[] | 'failed' | undefined;

  override init(): void {
    if (this.subject) this.groups = this.historyCache.groups.get(keyOf(this.subject));
    super.init();
  }

  override onLoad(): void {
    super.onLoad();
    if (this.subject && !this.groups) this.query(this.subject);
  }

  protected history(): TemplateResult | typeof nothing {
    const { groups } = this;
    if (!groups) return nothing;
    if (groups === 'failed') return noDataWidget('查询失败', 'error', () => this.query(this.subject!));
    if (!groups.length) return noDataWidget('没有查询到历史违法数据!', 'good-news');
    return historyList(groups, (group) => this.open(group));
  }

  private open([, violations]: Group): void {
    countTap(this.groupLabel);
    if (!violations?.length) return;
    this.putParam(wfxwListParam, violations);
    this.goTo(new AnalysePlace('SetupWfxwListView'));
  }

  private async query(subject: Subject): Promise<void> {
    const found = await ask(fetchHistory(subject), {
      wait: true,
      keep: (reply) => reply && this.historyCache.groups.set(keyOf(subject), [...reply]),
      fail: ignore,
    });
    this.groups = found ? [...(found.value ?? [])] : 'failed';
    this.draw();
  }
}

/** A car and a motorcycle may have the same plate number. */
const keyOf = ([isLicence, request]: Subject) => (isLicence ? `${request.jszh}` : `${request.hphm} ${request.hpzl}`);

const fetchHistory = ([isLicence, request]: Subject) =>
  isLicence
    ? MyRPC.analyse().queryWfxwDetailByJszh(request.jszh)
    : MyRPC.analyse().queryWfxwDetailByHphm(request.hphm, request.hpzl, request.ccdjrq);
