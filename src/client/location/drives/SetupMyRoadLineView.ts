/*
 * Shows the user's finished drives, opens one and deletes them. `query` fetches the first few
 * lines and sets off `loadAll`, which puts the whole list under `myRoadLinesParam` without drawing
 * it. From then on `allLines` gives that list instead of the first few, and a pull or a deletion
 * brings it to the screen through `show`. A list already kept there when the screen opens is shown
 * without a query.
 */
import { html } from 'lit-html';
import type { MyRoadLineInfo } from '../../../shared/model/cb/MyRoadLineInfo';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { ask, ignore, send } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { PullList } from '../../core/ui/list/PullList';
import { Fetched } from '../../core/ui/view/Fetched';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { LocationPlace, UserPlace } from '../../places';
import { myRoadLinesParam, roadLineParam } from '../params';
import { RoadLineSwitchPanel } from './RoadLineSwitchPanel';
import { finishedLines, readLines } from './roadLines';

const noNetwork = '网络不给力，请稍后再试!';

/** The user's recorded drives. The first few come at once; the whole list follows, and a pull shows it. */
export class SetupMyRoadLineView extends PhoneView {
  protected override swipeBack = false;
  private readonly userId = String(MySession.getUserId());
  private readonly list = new PullList({
    pullUp: { load: () => this.showMore().then(() => true), text: '更多路线', reach: 55 },
    empty: '您还没记录过路线数据！',
  });
  /**
   * Keyed by the line object, so a redraw keeps a row with its swipe state and doesn't look up its
   * streets again.
   */
  private readonly rows = new WeakMap<MyRoadLineInfo, RoadLineSwitchPanel>();
  /** The whole list may have left the server before a line was deleted. */
  private readonly deleted = new Set<string | null>();
  private readonly answer = new Fetched(
    () => this.query(),
    () => this.draw(),
    { known: this.param(myRoadLinesParam), failedText: noNetwork, offlineText: noNetwork },
  );
  private lines: readonly MyRoadLineInfo[] = [];
  /**
   * Unfiltered, unlike `lines`, so that `showMore` can compare its length with that of the whole
   * list.
   */
  private firstLines: readonly MyRoadLineInfo[] = [];
  private hasNoMore = false;
  private mayLoadMore = true;

  override getTitle() {
    return '我的路线';
  }

  override init(): void {
    super.init();
    this.takeBack(() => this.goTo(new LocationPlace('SetupRoadSpeedView')));
    if (!MySession.loginUser) this.goToAfterLoading(new UserPlace('SetupLoginView'));
    else if (this.answer.isHere) this.show(this.allLines);
    else this.answer.load();
  }

  protected override content() {
    return this.answer.show(() => html`${this.list.show(this.lines, (line) => this.rowOf(line).element)}`);
  }

  private rowOf(line: MyRoadLineInfo): RoadLineSwitchPanel {
    const remove = () => Dialogs.confirm('系统提示', '确定删除？', () => this.remove(line));
    if (!this.rows.has(line))
      this.rows.set(line, new RoadLineSwitchPanel(line, { open: () => this.open(line), remove }));
    return this.rows.get(line)!;
  }

  private open(line: MyRoadLineInfo): void {
    AnalyticsUtil.trackEventChecked('行车路况', 'onclick', '行车路况-我的路线详情');
    this.putParam(roadLineParam, line);
    this.goTo(new LocationPlace('SetupRoadLineDetailView'));
  }

  private async remove({ lineName }: MyRoadLineInfo): Promise<void> {
    const removed = await send(() => MyRPC.road().DelRoadLineInfo(lineName, this.userId), {
      wait: true,
      about: lineName,
      // The name is noted before the list is stored, since `keepAll` filters by it. A whole list
      // that arrives later passes the same filter, so the deleted line doesn't come back.
      keep: () => {
        this.deleted.add(lineName);
        this.keepAll(this.allLines);
      },
    });
    if (removed) this.show(this.allLines);
  }

  private async query() {
    const first = await ask(MyRPC.road().getMyRoadLineInfo(this.userId), { wait: true, fail: ignore });
    if (!first) return;
    this.firstLines = readLines(first.value);
    this.lines = finishedLines(this.firstLines);
    // Not awaited: the first lines needn't wait for the whole list.
    this.loadAll();
    return first;
  }

  private async loadAll(): Promise<void> {
    const all = await ask(MyRPC.road().getMyAllRoadLineInfo(this.userId), {
      keep: (lines) => lines && this.keepAll(readLines(lines)),
    });
    // Only an answer of null says that there is nothing more. No answer at all leaves this false,
    // and `showMore` then speaks of the network.
    this.hasNoMore = all?.value === null;
  }

  private async showMore(): Promise<void> {
    if (!this.mayLoadMore) return;
    if (this.hasNoMore) {
      this.mayLoadMore = false;
      // Said once: `mayLoadMore` is false from here on, and further pulls do nothing.
      Dialogs.alert('系统提示', '没有更多的路线!');
    } else if (this.allLines.length !== this.firstLines.length) {
      this.mayLoadMore = false;
      // With 5 first lines and 12 in the whole list, the lengths differ and all 12 go through
      // `show`.
      this.show(this.allLines);
    } else {
      // Equal lengths are taken to mean that the whole list hasn't come. `mayLoadMore` stays true,
      // so a later pull tries again.
      await new Promise<void>((resolve) => this.after(2000, resolve));
      Dialogs.alert('系统提示', noNetwork);
    }
  }

  private get allLines(): readonly MyRoadLineInfo[] {
    return this.param(myRoadLinesParam) ?? this.firstLines;
  }

  private keepAll(lines: readonly MyRoadLineInfo[]): void {
    const left = lines.filter(({ lineName }) => !this.deleted.has(lineName));
    this.putParam(myRoadLinesParam, left);
  }

  private show(lines: readonly MyRoadLineInfo[]): void {
    this.lines = finishedLines(lines);
    this.draw();
  }
}
