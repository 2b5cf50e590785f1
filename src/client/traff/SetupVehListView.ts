import './SetupVehListView.css';
import { html, nothing } from 'lit-html';
import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import { MoneyUtil } from '../../shared/util/MoneyUtil';
import type { VehicleSummary } from '../../store/TraffSummary';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { PayDoneEvent } from '../core/events';
import { clientFactory } from '../core/MyFactoryImpl';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { icon } from '../core/ui/icons';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { HomePlace, TraffPlace } from '../places';
import { TraffUtil } from './common/TraffUtil';
import { figureHead, ownMark } from './figureHead';
import { longPress } from './longPress';
import { violationListParam } from './params';
import { VehiclesView } from './VehiclesView';

/** The finger that has pressed long must not open the vehicle as well. */
const tapBlockTime = 800;

/** The account's vehicles as a list: a tap opens the violations, a long press offers to delete. */
export class SetupVehListView extends VehiclesView {
  private pressed: UUserVehicleInfo | null = null;
  private tapBlocks = 0;

  override getTitle() {
    return '交通违法';
  }

  override init(): void {
    super.init();
    this.setRightButtonText('添加车辆', () => {
      count('jtwfAdd');
      this.addVehicle();
    });
    this.onBack(() => this.goTo(new HomePlace()));
    PayDoneEvent.register(onPayDone);
  }

  protected vehicleList(vehicles: readonly UUserVehicleInfo[]) {
    if (!vehicles.length) return noDataWidget('您还没有收藏车辆');
    return html`<div class="vehList" @scroll=${() => this.pressed && this.offerDelete(null)}>
      ${vehicles.map((vehicle) => this.row(vehicle))}
    </div>`;
  }

  private row(vehicle: UUserVehicleInfo) {
    const summary = this.summaryOf(vehicle);
    const plate = html`${vehicle.hphm}${TraffUtil.isOwnVehicle(vehicle) ? ownMark : nothing}`;
    const updated =
      summary?.lastModified && html`<time>更新:${DateTimeUtil.formatMonthDayTime(summary.lastModified)}</time>`;
    const deleteKey = html`<button class="delete" @click=${() => this.confirmDelete(vehicle)}>删除</button>`;
    return html`<div class="card flush vehList_row">
      <button class="vehicle" @pointerdown=${longPress(() => this.onLongPress(vehicle))} @click=${() => this.open(vehicle)}>
        ${figureHead('vehicle', plate, `注册日期 : ${vehicle.ccdjrq ?? ''}`, icon.chevronRight)}
        <span class="totals">${summary ? totals(summary) : '未查询'}${updated}</span>
      </button>
      ${vehicle === this.pressed ? deleteKey : nothing}
    </div>`;
  }

  private open(vehicle: UUserVehicleInfo): void {
    if (this.tapBlocks) return;
    count('jtwfChk');
    this.openViolations(vehicle);
  }

  private onLongPress(vehicle: UUserVehicleInfo): void {
    this.tapBlocks++;
    this.after(tapBlockTime, () => this.tapBlocks--);
    this.offerDelete(vehicle);
  }

  private offerDelete(vehicle: UUserVehicleInfo | null): void {
    this.pressed = vehicle;
    this.draw();
  }

  private confirmDelete(vehicle: UUserVehicleInfo): void {
    count('jtwfDelete');
    Dialogs.confirm('系统提示', '确定删除？', () => this.deleteVehicle(vehicle, '收藏车辆删除中...'));
  }
}

function totals({ count, score, amount }: VehicleSummary) {
  return html`<span class=${count ? 'owed' : ''}>
    <span>未处理共 <b>${count}</b> 笔</span> <span>总扣 <b>${score}</b> 分</span>
    <span>总金额 <b>${MoneyUtil.formatYuan(amount)}</b> 元</span>
  </span>`;
}

function count(label: string): void {
  AnalyticsUtil.trackEventChecked('交通违法', 'onclick', label);
}

function onPayDone(): void {
  PayDoneEvent.unregister();
  clientFactory.putParam(violationListParam, null);
  clientFactory.goBackTo(new TraffPlace('SetupViolationListView'));
}
