/*
 * Queries the violations of one vehicle, either the one asked for or the user's current one.
 * Stored rows for the same plate bridge the wait; then list.load() fetches the server's answer and
 * hands it to keep(), which stores it for the next time. Subclasses reuse query() and override
 * keep() to store less or nothing.
 */
import { QuerySurveilRequest } from '../../../shared/model/QuerySurveilRequest';
import type { QuerySurveilResponseV2 } from '../../../shared/model/QuerySurveilResponseV2';
import type { CarAndJszInfo } from '../../../store/CarAndJszInfo';
import { HandlerUtil } from '../../core/HandlerUtil';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { HomePlace, TraffPlace } from '../../places';
import { loadCarAndJszInfo, saveCarAndJszInfo } from '../../traff/common/carAndJszInfo';
import { lastViolations } from '../lastViolations';
import { violationsFromHomeParam } from '../params';
import type { Column, Totals, ViolationList } from '../ViolationList';
import { Fines, offerRegistration } from './Fines';

/** What the police hold against a vehicle: the user's own, unless another one is asked for. */
export class VehicleFines extends Fines {
  override readonly columns: readonly Column[] = ['未处理违法', '电子警察扣分', '总金额'];
  override readonly countsUp: boolean = true;
  override readonly leadsToOtherCars: boolean = true;
  private readonly asked: QuerySurveilRequest | null;

  constructor(asked: QuerySurveilRequest | null = null) {
    super();
    this.asked = asked;
  }

  override get plate() {
    return this.asked?.hphm ?? super.plate;
  }

  async query(list: ViolationList): Promise<void> {
    const request = this.asked ?? ownRequest();
    if (!request) {
      offerRegistration('您尚未登记车辆,是否现在进行登记', HandlerUtil.placeForMissingVehicle(MySession.loginUser!));
      return;
    }
    const last = lastViolations.of(request.hphm);
    // Stored rows go only into an empty list. One that shows something already, such as the search
    // result that OtherCarFines puts there first, keeps it until the reply comes.
    if (last.traffRecords.length && !list.hasRows) list.showReply(last);
    await list.load(
      () => MyRPC.traff().queryTraffsV2(request),
      (totals, reply) => this.keep(request, totals, reply),
    );
  }

  leave(): void {
    const isFromHome = clientFactory.getParam(violationsFromHomeParam);
    clientFactory.goBackTo(isFromHome ? new HomePlace() : new TraffPlace('SetupClwzServiceView'));
  }

  /** A vehicle without violations comes without a reply. */
  protected keep(request: QuerySurveilRequest, totals: Totals, reply: QuerySurveilResponseV2 | null): void {
    // A missing reply is stored as an empty list, so rows from an earlier query don't come back at
    // the next start.
    lastViolations.keep(reply?.traffRecords ?? [], totals, reply?.cllx ?? null);
    keepForHome({ hphm: request.hphm, wfCount: totals.count }, reply);
  }
}

/** None when the user has no vehicle. */
function ownRequest(): QuerySurveilRequest | null {
  // The empty object stands in for a missing vehicle: hphm is then undefined and the result null,
  // which makes query() offer the registration.
  const { hphm, hpzl, clsbdh } = MySession.loginUser!.currentVehicle ?? {};
  return hphm ? new QuerySurveilRequest({ hphm, hpzl, clsbdh, enter: true }) : null;
}

export function keepForHome(figures: Partial<CarAndJszInfo>, reply: QuerySurveilResponseV2 | null): void {
  // Without a reply this is null, which Object.assign skips: the figures are still updated, but
  // yxqz and queryHphmDate keep their stored values.
  const news = reply && { yxqz: reply.yxqz, queryHphmDate: new Date() };
  saveCarAndJszInfo(Object.assign(loadCarAndJszInfo(), figures, news));
}
