import type { TemplateResult } from 'lit-html';
import { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import type { VehicleSummary } from '../../store/TraffSummary';
import { send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { fetchedVehicles } from '../core/session/ownLists';
import { PhoneView } from '../core/ui/view/PhoneView';
import { present } from '../core/util/present';
import { TraffPlace, UserPlace } from '../places';
import { TraffUtil } from './common/TraffUtil';
import { addVehParam, surveilListParam, surveilListScreenParam, vehicleQueryParam } from './params';

/** Shows the vehicles of the account with what their last queries found. */
export abstract class VehiclesView extends PhoneView {
  private readonly summaries = TraffUtil.loadTraffSummary()?.summarys ?? [];
  private readonly fetched = fetchedVehicles(() => this.draw());

  override onLoad(): void {
    super.onLoad();
    if (!MySession.loginUser) this.goToAfterLoading(new UserPlace('SetupLoginView'));
    else this.fetched.load();
  }

  protected override content() {
    return this.fetched.show((vehicles) =>
      this.vehicleList(TraffUtil.ownVehiclesFirst(MySession.loginUser?.vehicles ?? vehicles)),
    );
  }

  /** The user's own stand first. */
  protected abstract vehicleList(vehicles: readonly UUserVehicleInfo[]): TemplateResult;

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

  /** How many vehicles are left. Nothing when that isn't known, or the screen has been left. */
  protected async deleteVehicle({ id }: UUserVehicleInfo, wait: string): Promise<number | undefined> {
    const deleted = await send(() => MyRPC.traff().delUserVeh(id).then(present), {
      wait,
      about: id,
      keep: (user) => MySession.setLoginUser(user),
    });
    return deleted && (await this.fetched.load())?.value.length;
  }
}
