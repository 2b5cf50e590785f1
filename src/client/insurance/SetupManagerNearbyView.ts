/*
 * Finds managers around the phone's address and keeps the last result on the phone, so the list
 * can be drawn before the search ends. A search goes through refresh, Fetched and findNearby:
 * network, position and login are checked, then the server is asked and a filled answer replaces
 * managers and the stored copy. The user's own manager is left out both when saving and when
 * drawing, as the bound manager may change or become known in between.
 */
import './SetupManagerNearbyView.css';
import { html } from 'lit-html';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import { loadInsureusers, saveInsureusers } from '../../store/LocalInsureusers';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { param } from '../core/params';
import { searchEntry } from '../core/ui/form/searchBox';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PullList } from '../core/ui/list/PullList';
import { Fetched } from '../core/ui/view/Fetched';
import { InsurancePlace } from '../places';
import { MyInsuranceUserView } from './MyInsuranceUserView';
import { managerInfoWidget } from './managerInfoWidget';
import { tell } from './notices';
import { findPlace, locate } from './position';

/** How far the list was scrolled. */
const scrollParam = param<number>('scrollTime', 'SetupManagerNearbyView');

const isOther = ({ id }: Insureuser) => id !== MySession.accountManager?.id;

/** The account managers near the phone, except the user's own. The last ones found stand there at once. */
export class SetupManagerNearbyView extends MyInsuranceUserView {
  private managers = loadInsureusers();
  /** Only an answer tells that nobody is near. */
  private readonly search = new Fetched(
    () => this.findNearby(),
    () => this.draw(),
  );
  private readonly list = new PullList({
    refresh: () => this.refresh(),
    reach: 65,
    pullText: '',
    rowsClass: 'managerNearby_rows',
  });

  override getTitle() {
    return '附近';
  }

  override init(): void {
    this.setBackText('车辆保险');
    this.list.panel.place = this.param(scrollParam) ?? 0;
    super.init();
  }

  protected override initForUser(): void {
    // isOther depends on the session's manager, so the rows are filtered again once that is known.
    // The search doesn't wait for it.
    this.withAccountManager(() => this.draw());
    this.refresh();
  }

  protected override fileInput(): void {
    this.putParam(scrollParam, this.list.panel.place);
  }

  protected override userContent() {
    return html`<div class="column">
      ${searchEntry('通过手机号码查找客户经理', () => this.openQuery())}
      ${this.rows()}
    </div>`;
  }

  private rows(): HTMLElement {
    const others = this.managers?.filter(isOther) ?? [];
    if (others.length) return this.list.show(others, managerInfoWidget);
    // With no rows, the search's own state fills the list as its single item, so the list can
    // still be pulled.
    return this.list.show([this.search.show(() => noDataWidget('暂未找到附近的客户经理，下拉可以刷新'))]);
  }

  private async refresh(): Promise<boolean> {
    // A pull during a search starts no second one.
    if (!this.search.isLoading) await this.search.load();
    return false;
  }

  private async findNearby() {
    const place = this.checkOnline() && (await locate(findPlace()));
    // Nothing is returned here or after a failed request: without an answer it would be unproven
    // that nobody is near.
    if (!place || !this.checkLogin()) return;
    const found = await ask(MyRPC.insurance().getInsureUserList(this.userId, place.address, place.lng, place.lat), {
      fail: () => tell('网络不给力', 2000),
    });
    if (!found) return;
    const others = found.value?.filter(isOther) ?? [];
    if (!others.length && !this.managers?.length) tell('无搜索结果');
    // The raw answer is tested, not others: an empty answer keeps the earlier managers, while one
    // that holds just the user's own clears them.
    if (found.value?.length) {
      this.managers = others;
      saveInsureusers(others);
    }
    return found;
  }

  private openQuery(): void {
    AnalyticsUtil.trackEventChecked('附近', '点击', '搜索');
    this.goTo(new InsurancePlace('SetupManagerQueryView'));
  }
}
