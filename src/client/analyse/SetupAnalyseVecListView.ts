/*
 * Lists the user's vehicles and hands the chosen one to the analysis. The list is loaded on each
 * visit and drawn when it arrives; without vehicles a notice takes its place. A tap turns the
 * vehicle into a query request, stores it and opens the same screen that also serves licences.
 */
import { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import { fetchedVehicles } from '../core/session/ownLists';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { selectWidgetList } from '../core/ui/list/selectWidgetList';
import { PhoneView } from '../core/ui/view/PhoneView';
import { AnalysePlace } from '../places';
import { countTap } from './countTap';
import { jdcAnalyseParam } from './params';

/** The user chooses the vehicle whose past is analysed. */
export class SetupAnalyseVecListView extends PhoneView {
  private readonly vehicles = fetchedVehicles(() => this.draw());

  override getTitle() {
    return '违法分析';
  }

  override onLoad(): void {
    super.onLoad();
    this.vehicles.load();
  }

  protected override content() {
    const row = (vehicle: UUserVehicleInfo) => ({
      title: vehicle.hphm ?? '',
      text: `注册日期：${vehicle.ccdjrq ?? '-'}`,
      iconClass: 'wffx',
      onTap: () => this.open(vehicle),
    });
    return this.vehicles.show((vehicles) =>
      vehicles.length ? selectWidgetList(vehicles.map(row)) : noDataWidget('您还没收藏车辆！'),
    );
  }

  private open({ hphm, hpzl, ccdjrq }: UUserVehicleInfo): void {
    countTap('lswffxCarlist');
    // Only the first ten characters of ccdjrq go into the request: a text of the form yyyy-MM-dd
    // HH:mm:ss would become yyyy-MM-dd. A missing one becomes null.
    const request = new QuerySurveilRequest({ hphm, hpzl, ccdjrq: ccdjrq?.slice(0, 10) ?? null, enter: true });
    // False tells the next screen that the request is for a vehicle.
    this.putParam(jdcAnalyseParam, [false, request]);
    this.goTo(new AnalysePlace('SetupJdcAnalyseView'));
  }
}
