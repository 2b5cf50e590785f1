/*
 * Shows a single promotion in full, starting from the item found under activityParam. That item
 * supplies only the id; the text on the page comes from getActivityinfoDetail, which initForUser
 * starts and userContent draws. Stopping the screen sets backFromActivityParam.
 */
import './SetupPreferentialActivityView.css';
import { html, nothing } from 'lit-html';
import type { Activityinfo } from '../../shared/model/insurance/Activityinfo';
import { MyRPC } from '../core/MyRPC';
import { shown } from '../core/ui/content';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { MyInsuranceUserView } from './MyInsuranceUserView';
import { activityParam, backFromActivityParam } from './params';

/** One promotion of an account manager, in full. */
export class SetupPreferentialActivityView extends MyInsuranceUserView {
  private readonly listed = this.param(activityParam)?.activityInfo;
  /**
   * The `!` relies on load and show being reached only behind a check of listed, as initForUser
   * and userContent do.
   */
  private readonly activity = this.fetchUnderErrorPanel(() => MyRPC.insurance().getActivityinfoDetail(this.listed!.id));

  override getTitle() {
    return '优惠活动';
  }

  protected override async initForUser(): Promise<void> {
    // Without a listed item nothing is fetched and the first alert appears. A value of null alerts
    // about empty data, while an undefined result gets no alert here.
    const found = this.listed && (await this.activity.load());
    if (!this.listed) Dialogs.alert('提示', '发生错误');
    else if (found?.value === null) Dialogs.alert('提示', '查询的数据为空');
  }

  override stop(): void {
    super.stop();
    this.putParam(backFromActivityParam, true);
  }

  protected override userContent() {
    const none = noDataWidget('暂无优惠活动');
    return this.listed ? this.activity.show((activity) => (activity ? article(activity) : none)) : none;
  }
}

function article({ title, orgName, startDay, endDay, mediaInfo, contents }: Activityinfo) {
  return html`<article class="card preferentialActivity selectable">
    <h2>${title}</h2>
    <p class="store">${orgName}</p>
    <p class="days">活动时间:${startDay}至${endDay}</p>
    ${mediaInfo ? html`<img src=${mediaInfo} alt="" />` : nothing}
    <p class="contents">${shown(contents)}</p>
  </article>`;
}
