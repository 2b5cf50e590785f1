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
  /** Null when there is none to show. */
  private activity: Activityinfo | null | undefined;

  override getTitle() {
    return '优惠活动';
  }

  protected override initForUser(): void {
    const listed = this.param(activityParam)?.activityInfo;
    if (listed) {
      this.loadUnderErrorPanel(
        () => MyRPC.insurance().getActivityinfoDetail(listed.id),
        (activity) => this.show(activity, '查询的数据为空'),
      );
    } else this.show(null, '发生错误');
  }

  override stop(): void {
    super.stop();
    this.putParam(backFromActivityParam, true);
  }

  protected override userContent() {
    if (this.activity === undefined) return this.standIn;
    if (!this.activity) return noDataWidget('暂无优惠活动');
    const { title, orgName, startDay, endDay, mediaInfo, contents } = this.activity;
    return html`<article class="card preferentialActivity selectable">
      <h2>${title}</h2>
      <p class="store">${orgName}</p>
      <p class="days">活动时间:${startDay}至${endDay}</p>
      ${mediaInfo ? html`<img src=${mediaInfo} alt="" />` : nothing}
      <p class="contents">${shown(contents)}</p>
    </article>`;
  }

  private show(activity: Activityinfo | null, ifMissing: string): void {
    this.activity = activity;
    this.draw();
    if (!activity) Dialogs.alert('提示', ifMissing);
  }
}
