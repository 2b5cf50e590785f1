import { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import { MySession } from '../core/MySession';
import { loadVehicles } from '../core/session/ownLists';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { selectWidgetList } from '../core/ui/list/selectWidgetList';
import { PhoneView } from '../core/ui/view/PhoneView';
import { AnalysePlace } from '../places';
import { countTap } from './countTap';
import { jdcAnalyseParam } from './params';

/** The user chooses the vehicle whose past is analysed. */
export class SetupAnalyseVecListView extends PhoneView {
  override getTitle() {
    return '违法分析';
  }

  override onLoad(): void {
    super.onLoad();
    this.drawAfter(loadVehicles());
  }

  protected override content() {
    const vehicles = MySession.loginUser?.vehicles ?? [];
    if (!vehicles.length) return noDataWidget('您还没收藏车辆！');
    return selectWidgetList(
      vehicles.map((vehicle) => ({
        title: vehicle.hphm ?? '',
        text: `注册日期：${vehicle.ccdjrq ?? '-'}`,
        iconClass: 'wffx',
        onTap: () => this.open(vehicle),
      })),
    );
  }

  private open({ hphm, hpzl, ccdjrq }: UUserVehicleInfo): void {
    countTap('lswffxCarlist');
    const request = new QuerySurveilRequest({ hphm, hpzl, ccdjrq: ccdjrq?.slice(0, 10) ?? null, enter: true });
    this.putParam(jdcAnalyseParam, [false, request]);
    this.goTo(new AnalysePlace('SetupJdcAnalyseView'));
  }
}
