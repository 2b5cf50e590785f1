/*
 * Shows each vehicle of the account as a card in a pager, with its type, registration, inspection
 * date and open violations, and below it links to inspection sites and fees. What the cards say
 * about violations and inspection comes from a summary, which a vehicle may lack; those parts are
 * then left out. Adding, querying and deleting go through the methods of the base view, and taps
 * and swipes are counted on the way.
 */
import './SetupJdcView.css';
import { html, nothing } from 'lit-html';
import { PlainHpzl } from '../../shared/_enum/Hpzl';
import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import { DateUtil } from '../../shared/util/DateUtil';
import type { VehicleSummary } from '../../store/TraffSummary';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { mButton } from '../core/ui/form/mButton';
import { Pager } from '../core/ui/view/Pager';
import { TraffPlace } from '../places';
import { TraffUtil } from './common/TraffUtil';
import { inspectionDays } from './dayCounts';
import { figureHead, headKey, ownMark } from './figureHead';
import { icon } from './icons';
import { optionWidgetList } from './optionWidgetList';
import { VehiclesView } from './VehiclesView';

/** The account's vehicles as cards to swipe through, and what there is to know about their inspection. */
export class SetupJdcView extends VehiclesView {
  /**
   * Sideways swipes turn the cards on this screen.
   */
  protected override swipeBack = false;
  /**
   * A higher page number counts as a move to the right: from page 0 to 1 gives the first label,
   * from 1 to 0 the second.
   */
  private readonly pager = new Pager((page, former) =>
    count(page > former ? 'jdcCardRightsilde' : 'jdcCardLeftsilde', 'silde'),
  );

  override getTitle() {
    return '机动车业务';
  }

  protected vehicleList(vehicles: readonly UUserVehicleInfo[]) {
    const option = (title: string, text: string, iconClass: string, label: string, place: TraffPlaceView) => {
      const onTap = () => {
        count(label);
        this.goTo(new TraffPlace(place));
      };
      return { title, text, iconClass, onTap };
    };
    return html`${this.pager.show(vehicles.map((vehicle) => this.card(vehicle)))}
      ${optionWidgetList([
        option('年检点位置', '机动车年检检验点位置', 'traff_jdc_ysd', 'jdcAnnualloaction', 'SetupExaminedAddrView'),
        option('年检收费标准', '预约年检工位及收费标准', 'traff_jdc_sf', 'jdcCharge', 'SetupRateStandardView'),
      ])}`;
  }

  private card(vehicle: UUserVehicleInfo) {
    const { hphm, hpzl, ccdjrq } = vehicle;
    // May be undefined. The card then has no violations line, and inspection works with null in
    // place of a date.
    const summary = this.summaryOf(vehicle);
    const add = () => {
      count('jdcAdd');
      this.addVehicle();
    };
    const query = () => {
      count('jdcIllegalchk');
      this.openViolations(vehicle);
    };
    // The method of this class runs after the user has confirmed, so a cancelled deletion isn't
    // counted either.
    const remove = () => Dialogs.confirm('系统提示', '确定删除？', () => this.remove(vehicle));
    const keys = [headKey('添加车辆', icon.plus, add), headKey('删除车辆', icon.trash, remove)];
    return html`<section class="card jdc_card">
      ${figureHead('vehicle', html`${hphm}${TraffUtil.isOwnVehicle(vehicle) ? ownMark : nothing}`, '', keys)}
      <dl>
        <dt>车辆类型 : </dt><dd>${PlainHpzl.fromCode(hpzl)?.name ?? hpzl}</dd>
        <dt>注册日期 : </dt><dd>${ccdjrq}</dd>
        ${inspection(summary)}
      </dl>
      ${summary ? violations(summary) : nothing}
      ${mButton(html`${icon.search}交通违法查询`, query)}
    </section>`;
  }

  private async remove(vehicle: UUserVehicleInfo): Promise<void> {
    count('jdcDelete');
    // The comparison is strict on purpose of the outcome: a result of undefined or null, unlike 0,
    // keeps the user on this screen.
    if ((await this.deleteVehicle(vehicle, '删除中...')) === 0) this.goTo(new TraffPlace('SetupAddVehView'));
  }
}

/**
 * Limits the options to these two screens, so a misspelt name fails when the code is compiled.
 */
type TraffPlaceView = 'SetupExaminedAddrView' | 'SetupRateStandardView';

function inspection(summary: VehicleSummary | undefined) {
  // Takes the current time at each drawing, so the days are right again after a redraw on a later
  // day. Without a result there is no row at all.
  const due = inspectionDays(summary?.yxqz ?? null, new Date());
  if (!due) return nothing;
  return html`<dt>${due.isOverdue ? '年检过期' : '年检到期'} : </dt>
    <dd class=${due.isOverdue ? 'overdue' : ''}>
      ${due.days}天<img src="images/traff/jdc/clock.png" width="12" height="11" alt="" />
    </dd>`;
}

/**
 * Inside this function count is the number from the summary and hides the counting function below.
 */
function violations({ count, score, lastModified }: VehicleSummary) {
  return html`<p class="violations"><span>未处理的交通违法</span><span>共<b>${count}</b>笔, 总扣<b>${score}</b>分</span></p>
    ${lastModified ? html`<time>查询日期:${DateUtil.formatDate(lastModified)}</time>` : nothing}`;
}

/**
 * Taps use the default action; the pager passes its own for swipes.
 */
function count(label: string, action = 'onclick'): void {
  AnalyticsUtil.trackEventChecked('机动车业务', action, label);
}
