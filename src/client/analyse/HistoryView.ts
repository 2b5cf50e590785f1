/*
 * Loads and lists the past violations of one subject, for subclasses that supply the subject, a
 * cache and a label. init looks in the cache, onLoad asks the server only if nothing was there,
 * and query stores a new answer for the next visit. Subclasses place the list by calling history()
 * in their content. Each of them makes its own cache at module level, so it outlives the single
 * screen.
 */
import { nothing } from 'lit-html';
import { ask, ignore } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { perUser } from '../core/session/perUser';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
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
  /**
   * Stays undefined when no subject was handed over; onLoad then asks for nothing and history()
   * shows nothing.
   */
  private groups: Fetched<readonly Group[] | null> | undefined;

  /**
   * The subject and the cache are fields of the subclass, which get their values only after this
   * class's constructor has ended. A field initializer here would read undefined, so the setup
   * waits for init.
   */
  override init(): void {
    const { subject } = this;
    if (subject) {
      const known = this.historyCache.groups.get(keyOf(subject));
      this.groups = new Fetched(
        () => this.query(subject),
        () => this.draw(),
        { known, failedText: '查询失败' },
      );
    }
    super.init();
  }

  override onLoad(): void {
    super.onLoad();
    if (this.groups && !this.groups.isHere) this.groups.load();
  }

  protected history() {
    const list = (groups: readonly Group[] | null) =>
      groups?.length
        ? historyList(groups, (group) => this.open(group))
        : noDataWidget('没有查询到历史违法数据!', 'good-news');
    return this.groups?.show(list) ?? nothing;
  }

  /**
   * The tap is counted even for a group without violations, but only a group that has some opens
   * the next screen.
   */
  private open([, violations]: Group): void {
    countTap(this.groupLabel);
    if (!violations?.length) return;
    this.putParam(wfxwListParam, violations);
    this.goTo(new AnalysePlace('SetupWfxwListView'));
  }

  /**
   * A null answer isn't cached, so the next visit asks again; an empty list is cached like any
   * other.
   */
  private query(subject: Subject) {
    return ask(
      fetchHistory(subject).then((groups) => groups && [...groups]),
      { wait: true, keep: (groups) => groups && this.historyCache.groups.set(keyOf(subject), groups), fail: ignore },
    );
  }
}

/** A car and a motorcycle may have the same plate number. */
const keyOf = ([isLicence, request]: Subject) => (isLicence ? `${request.jszh}` : `${request.hphm} ${request.hpzl}`);

/**
 * The first element of the pair tells which kind of request the second is, so testing it also
 * narrows the type of request.
 */
const fetchHistory = ([isLicence, request]: Subject) =>
  isLicence
    ? MyRPC.analyse().queryWfxwDetailByJszh(request.jszh)
    : MyRPC.analyse().queryWfxwDetailByHphm(request.hphm, request.hpzl, request.ccdjrq);
