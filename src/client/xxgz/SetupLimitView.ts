/*
 * Shows two tabs that live on one answer. A single query fills the road works list as a side
 * effect and returns the crossings, which a Fetched holds for drawing. A timer and the shell's
 * resume event replace that Fetched when the day changes. Opening a notice puts the whole list
 * aside as a parameter, and a view that finds it there shows it without waiting for the query.
 */
import './SetupLimitView.css';
import { html, nothing } from 'lit-html';
import { shell } from '../../platform/shell';
import { DateUtil } from '../../shared/util/DateUtil';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, ignore } from '../core/calls';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { shown } from '../core/ui/content';
import { mButton } from '../core/ui/form/mButton';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { segments } from '../core/ui/view/segments';
import { HomePlace, XxgzPlace } from '../places';
import { askLimits, checkLimitsAvailable } from './askLimits';
import { currentDay, findLimits } from './common/limits';
import { readCrossings } from './crossings';
import { icon } from './icons';
import { limitListParam } from './params';
import { RoadWorkList } from './RoadWorkList';

const tabs = ['桥梁限行', '施工管制'];
/**
 * An index into `tabs`, so it has to follow the order there.
 */
const worksTab = 1;

type Crossings = NonNullable<ReturnType<typeof readCrossings>>;

/** Today's restrictions at the river's crossings, and the road works of a district or of the whole city. */
export class SetupLimitView extends PhoneView {
  private tab = worksTab;
  private readonly kept = this.param(limitListParam);
  /**
   * A kept list is reused as an object, yet it too is given the new answer once the query
   * succeeds.
   */
  private readonly list = this.kept ?? new RoadWorkList({ offersAll: true, empty: '暂无信息', onOpen });
  /**
   * The day last asked for. It changes ten minutes after midnight: at 00:05 on the 2nd it is still
   * the 1st.
   */
  private day = currentDay();
  private crossings = this.newCrossings();

  override getTitle() {
    return '施工管制';
  }

  override init() {
    super.init();
    // With neither network nor kept answer the alert leads home, and neither query nor timer is
    // started.
    if (!checkLimitsAvailable(() => this.goTo(new HomePlace()))) return;
    this.crossings.load();
    const renew = () => {
      // Timer and resume both come here, so this ends nearly every call. The day is set before
      // loading, so one change of day starts one load.
      if (this.day === currentDay()) return;
      this.day = currentDay();
      // Yesterday's digits must not stand there while today's are on their way.
      this.crossings = this.newCrossings();
      this.crossings.load();
    };
    this.every(60_000, renew);
    this.atEnd(shell.listen('resume', renew));
  }

  protected override content() {
    return html`<div class="column limit_page">
      ${segments(tabs, this.tab, (tab) => this.select(tab))}
      <div class="panel">${this.panel()}</div>
    </div>`;
  }

  private panel() {
    // On the way back from a notice the list stands as it was left.
    if (this.tab === worksTab && this.kept) return this.list.element;
    // The works tab waits for the same Fetched, because its query is what fills the list.
    return this.crossings.show((crossings) => {
      if (this.tab === worksTab) return this.list.element;
      return crossings ? this.crossingsCard(crossings) : noDataWidget('暂无信息');
    });
  }

  private crossingsCard({ label, rows, notes }: Crossings) {
    return html`<div class="card limit_crossings">
        <h2>${icon.calendar}${label}</h2>
        <p class="heads"><span>限行路段</span><span>今日限号</span></p>
        ${rows.map(
          ({ name, digits, time }) =>
            html`<div class="crossing"><b>${name}</b><em>${digits}</em><small>${time && icon.clock}${time}</small></div>`,
        )}
        ${notes.length ? html`<p class="notes">${shown(notes.join('\n'))}</p>` : nothing}
      </div>
      ${mButton(html`${icon.search}尾号查询`, () => this.goTo(new XxgzPlace('SetupLimit2View')))}`;
  }

  private select(tab: number): void {
    if (tab === worksTab) AnalyticsUtil.trackEventChecked('限行管制', '点击', '限行管制-施工管制');
    this.tab = tab;
    this.draw();
  }

  private newCrossings() {
    return new Fetched(
      () => this.query(),
      () => this.draw(),
    );
  }

  private async query() {
    const today = DateUtil.formatDate(new Date());
    // The phone's own date serves where the server's can't be had.
    const call = MyShellEventManager.isOnline ? MyRPC.user().getCurrentDate().catch(ignore) : Promise.resolve(today);
    const now = await ask(call);
    // Plain undefined means that no answer came. The wrapped value at the end may itself hold
    // undefined, for an answer that says nothing of the crossings.
    if (!now) return;
    const date = now.value || today;
    // An answer kept for this date saves the request; askLimits keeps what it gets, so the next
    // query can find it here.
    const answer = findLimits(date) ?? (await askLimits(date));
    if (!answer) return;
    // Filled before the result is returned, so the list is up to date when the works tab is drawn
    // from it.
    this.list.show(answer);
    return { value: readCrossings(answer, date) };
  }
}

function onOpen(list: RoadWorkList): void {
  AnalyticsUtil.trackEventChecked('施工管制', '点击', '施工管制-管制详情');
  clientFactory.putParam(limitListParam, list);
}
