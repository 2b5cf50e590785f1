import { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import type { VehicleSummary } from '../../store/TraffSummary';
import { ask, ignore, send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { loadVehicles } from '../core/session/ownLists';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PhoneView } from '../core/ui/view/PhoneView';
import { waitingPanel } from '../core/ui/view/waitingPanel';
import { present } from '../core/util/present';
import { TraffPlace, UserPlace } from '../places';
import { TraffUtil } from './common/TraffUtil';
import { addVehParam, surveilListParam, surveilListScreenParam, vehicleQueryParam } from './params';

/** Shows the vehicles of the account with what their last queries found. */
export abstract class VehiclesView extends PhoneView {
  private readonly summaries = TraffUtil.loadTraffSummary()?.summarys ?? [];
  private hasFailed = false;

  override onLoad(): void {
    super.onLoad();
    if (!MySession.loginUser) this.goToAfterLoading(new UserPlace('SetupLoginView'));
    else if (!this.vehicles) this.load();
  }

  /** The user's own first; none until they are known. */
  protected get vehicles(): readonly UUserVehicleInfo[] | null {
    const vehicles = MySession.loginUser?.vehicles;
    return vehicles ? TraffUtil.ownVehiclesFirst(vehicles) : null;
  }

  /** Stands in place of vehicles that aren't known. */
  protected missing() {
    return this.hasFailed ? noDataWidget('加载失败', 'error', () => this.load()) : waitingPanel;
  }

  protected summaryOf({ hphm }: UUserVehicleInfo): VehicleSummary | undefined {
    return this.summaries.find((summary) => summary.hphm === hphm);
  }

  protected openViolations({ hphm, hpzl, ccdjrq, clsbdh }: UUserVehicleInfo): void {
    const vehicle = { hphm, hpzl, ccdjrq: ccdjrq?.slice(0, 10) || null, clsbdh: clsbdh || null };
    this.putParam(addVehParam, null);
    this.putParam(vehicleQueryParam, new QuerySurveilRequest({ ...vehicle, enter: true }));
    this.putParam(surveilListParam, null);
    this.putParam(surveilListScreenParam, null);
    this.goTo(new TraffPlace('SetupSurveilListView'));
  }

  protected addVehicle(): void {
    this.putParam(addVehParam, true);
    this.goTo(new TraffPlace('SetupAddVehView'));
  }

  /** Whether the vehicle is gone, and the screen still there. */
  protected async deleteVehicle({ id }: UUserVehicleInfo, wait: string): Promise<boolean> {
    const deleted = await send(() => MyRPC.traff().delUserVeh(id).then(present), {
      wait,
      about: id,
      keep: (user) => MySession.setLoginUser(user),
    });
    if (!deleted) return false;
    await this.load();
    return true;
  }

  private async load(): Promise<void> {
    if (!this.checkLogin()) return;
    this.hasFailed = !(await ask(loadVehicles(), { fail: ignore }));
    this.draw();
  }
}
