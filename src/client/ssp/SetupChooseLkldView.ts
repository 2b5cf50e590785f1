/*
 * Searches for roads by name and writes the chosen one into current.report, the state shared with
 * the report screen. The title's search box and the key on the right both start search(), which
 * stores the roads and draws them as rows. A tap on a row stores that road and returns to the
 * report; the way back returns there without changing it.
 */
import { html } from 'lit-html';
import type { RoadDetail } from '../../shared/model/RoadDetail';
import { RoadRequestData } from '../../shared/model/RoadRequestData';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { MTextBox } from '../core/ui/form/MTextBox';
import { searchBox } from '../core/ui/form/searchBox';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PullList } from '../core/ui/list/PullList';
import { selectItem } from '../core/ui/list/selectItem';
import { PhoneView } from '../core/ui/view/PhoneView';
import { StringUtil } from '../core/util/StringUtil';
import { CameraPlace } from '../places';
import { current } from './report';

const hint = '请输入路段名称';

/** Finds the road of the report by its name. */
export class SetupChooseLkldView extends PhoneView {
  protected override swipeBack = false;
  protected override showBackText = false;
  private readonly keyword = new MTextBox({ title: '路段名称', placeholder: hint });
  private readonly list = new PullList({ rowsClass: 'card' });
  /**
   * Undefined before the first answer, when the hint is shown. An empty array means that a search
   * found nothing, which has its own message.
   */
  private roads: readonly RoadDetail[] | undefined;
  /**
   * The newest request, by which search() recognises answers that come too late.
   */
  private lastRequest: RoadRequestData | undefined;

  override getTitle() {
    return searchBox(this.keyword, () => this.search());
  }

  override init() {
    super.init();
    this.setRightButtonText('搜索', () => this.search());
    this.takeBack(() => this.toReport());
  }

  protected override content() {
    if (!this.roads) return noDataWidget(hint, 'search');
    if (!this.roads.length) return noDataWidget('对不起，无搜索结果', 'not-found');
    // The report keeps the id as text, so both sides are compared as strings: 42 matches '42'.
    const row = (road: RoadDetail) =>
      selectItem(`${road.code ?? ''} ${road.name ?? ''}`, String(road.id) === current.report.road?.id, () =>
        this.choose(road),
      );
    return html`${this.list.show(this.roads, row)}`;
  }

  private async search(): Promise<void> {
    if (!this.checkOnline()) return;
    const keyword = this.keyword.getText().trim();
    if (!keyword) return Dialogs.alert('', '搜索内容不能为空');
    if (!this.checkLogin()) return;
    // The assertion counts on checkLogin() having just returned true, so the two have to stay
    // together.
    const { phoneNo: mobile, userId } = MySession.loginUser!;
    const request = new RoadRequestData({ keyword, mobile, userId });
    this.lastRequest = request;
    const found = await ask(MyRPC.ssp().getRoadDetails(request, MySession.getCurrentRegionCode()), { wait: true });
    // Compares the objects, not the keywords: if a second search starts before the first is
    // answered, the first answer is dropped even for the same word. A request without an answer
    // leaves the earlier rows standing.
    if (!found || request !== this.lastRequest) return;
    this.roads = found.value ?? [];
    this.draw();
  }

  private choose({ name, id, code }: RoadDetail): void {
    // A missing id has to become an empty string before String() sees it, since String(null) would
    // give 'null' and pass as filled in.
    const road = { name: StringUtil.trimToEmpty(name), id: String(id ?? ''), code: code ?? '' };
    // A road counts only with name, id and code all present. One with a name and id 42 but no code
    // is stored as null, which also replaces a road chosen before.
    current.report.road = Object.values(road).every(Boolean) ? road : null;
    this.toReport();
  }

  private toReport(): void {
    this.clientFactory.goBackTo(new CameraPlace('SetupPwtView'));
  }
}
