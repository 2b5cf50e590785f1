/*
 * Splits the account's vehicles into own and followed ones and draws a section for each, with
 * buttons to add and delete. onLoad() and a login start the fetch through vehicles, which calls
 * draw() and hands the list to sections(). Totals come from another source: summaries that were
 * stored on the phone, joined to a vehicle by plate. Deleting asks first, then sends the id and
 * takes the returned user into the session.
 */
import './SetupCollectionVehListView.css';
import { html, nothing } from 'lit-html';
import type { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import type { VehicleSummary } from '../../../store/TraffSummary';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { send } from '../../core/calls';
import { LoginEvent } from '../../core/events';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { fetchedVehicles } from '../../core/session/ownLists';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { sectionTitle } from '../../core/ui/list/sectionTitle';
import { DateTimeUtil } from '../../core/util/DateTimeUtil';
import { present } from '../../core/util/present';
import { UserPlace } from '../../places';
import { TraffUtil } from '../../traff/common/TraffUtil';
import { icon } from '../icons';
import { MemberView } from '../MemberView';

type Section = '我的车' | '关注车';

/**
 * Limits the followed section alone: with four vehicles its two add buttons are shown, with five
 * they are gone.
 */
const mostFollowed = 5;
const count = (label: string) => AnalyticsUtil.trackEventChecked('我', 'onclick', label);

/** The vehicles of the account, with what the phone last heard of their fines. */
export class SetupCollectionVehListView extends MemberView {
  private readonly vehicles = fetchedVehicles(() => this.draw());
  /**
   * Read once when the view is built, so a summary stored later shows only in a new view.
   */
  private readonly summaries = TraffUtil.loadTraffSummary()?.summarys ?? [];
  /** One for both sections: a tap flips it, and only the section that was tapped follows. */
  private isDeleting = false;
  private readonly showsDelete: Record<Section, boolean> = { 我的车: false, 关注车: false };

  override getTitle() {
    return '我';
  }

  override init() {
    super.init();
    this.takeBack(() => this.goTo(new UserPlace()));
    // An event without a user loads nothing.
    this.on(LoginEvent, ({ user }) => user && this.vehicles.load());
  }

  override onLoad(): void {
    super.onLoad();
    this.vehicles.load();
  }

  protected override content() {
    return this.vehicles.show((vehicles) => this.sections(vehicles));
  }

  private sections(vehicles: readonly UUserVehicleInfo[]) {
    const own = vehicles.filter(TraffUtil.isOwnVehicle);
    // The remainder of the first filter, so a vehicle stands in exactly one section.
    const followed = vehicles.filter((vehicle) => !own.includes(vehicle));
    // Without own vehicles their section is dropped, while the followed one stays even when empty,
    // as it holds the add buttons.
    return html`${own.length ? this.section('我的车', own, false) : nothing}
    ${this.section('关注车', followed, followed.length < mostFollowed)}`;
  }

  private section(name: Section, vehicles: readonly UUserVehicleInfo[], mayAdd: boolean) {
    const showsDelete = this.showsDelete[name];
    const add = html`<button aria-label="添加" @click=${() => this.add('iOthercaradd')}>${icon.plus}</button><i></i>`;
    const tools = html`<div class="collectionVehList_tools">
      ${mayAdd ? add : nothing}
      <button aria-label="管理${name}" aria-pressed=${showsDelete} @click=${() => this.toggle(name)}>${icon.trash}</button>
    </div>`;
    const foot = html`<button class="add" @click=${() => this.add('iOthercaraddbtn')}>${icon.plus}添加收藏车辆</button>`;
    return html`${sectionTitle(name, { picture: 'images/user/03.png', end: tools })}
      <div class="card collectionVehList">
        ${vehicles.map((vehicle) => this.row(vehicle, showsDelete))}${mayAdd ? foot : nothing}
      </div>`;
  }

  private row(vehicle: UUserVehicleInfo, showsDelete: boolean) {
    const summary = this.summaries.find(({ hphm }) => hphm === vehicle.hphm);
    // The time gives way to the delete button; a vehicle without a summary has neither time nor
    // totals.
    const updated = !showsDelete && summary?.lastModified;
    return html`<div class="collectionVehList_row">
      <img src="images/user/carList/chetubiao.png" width="36" height="36" alt="" />
      <div>
        <h3 class=${summary ? 'known' : ''}>
          <span class="ellipsis">${vehicle.hphm}</span>
          ${updated ? html`<time>更新:${DateTimeUtil.formatMonthDayTime(updated)}</time>` : nothing}
        </h3>
        ${summary ? totals(summary) : nothing}
      </div>
      ${showsDelete ? html`<button @click=${() => this.confirmDelete(vehicle)}>删除</button>` : nothing}
    </div>`;
  }

  private toggle(name: Section): void {
    this.isDeleting = !this.isDeleting;
    this.showsDelete[name] = this.isDeleting;
    this.draw();
  }

  /**
   * The label tells the two add buttons apart in the counts; both open the same form.
   */
  private add(label: string): void {
    count(label);
    this.goTo(new UserPlace('SetupAddCarView'));
  }

  private confirmDelete({ id }: UUserVehicleInfo): void {
    Dialogs.confirm('系统提示', '确定删除？', () => {
      // Only a confirmed deletion is counted and sent; the tap that opens the dialog isn't.
      count('iMycardelete');
      send(() => MyRPC.traff().delUserVeh(id).then(present), {
        wait: '删除中...',
        about: id,
        keep: (user) => MySession.setLoginUser(user),
      });
    });
  }
}

/**
 * Here count is the number of fines and hides the module's function of that name. An amount of 0
 * leaves out the class owed.
 */
function totals({ count, score, amount }: VehicleSummary) {
  return html`<p>
    <span>罚单<b>${count}笔</b></span><span>总扣 <b>${score}分</b></span>
    <span>总金额 <b class=${amount ? 'owed' : ''}>${amount}元</b></span>
  </p>`;
}
