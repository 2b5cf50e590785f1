import { QuerySurveilRequest } from '../../../shared/model/QuerySurveilRequest';
import type { QuerySurveilResponseV2 } from '../../../shared/model/QuerySurveilResponseV2';
import type { UUser } from '../../../shared/model/UUser';
import { MoneyUtil } from '../../../shared/util/MoneyUtil';
import { HandlerUtil } from '../../core/HandlerUtil';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { cllxParam } from '../../pay/params';
import { HomePlace, TraffPlace } from '../../places';
import { TraffUtil } from '../../traff/common/TraffUtil';
import { fineListParam, violationsFromHomeParam } from '../params';
import type { Totals, ViolationList } from '../ViolationList';
import { Fines, offerRegistration, type Summary } from './Fines';

export const noneOfVehicle = { code: 'L-TT01', text: '亲，您的车辆没有违法' };

/** What the police hold against a vehicle. */
export abstract class VehicleFines extends Fines {
  /** None when the user has no vehicle. */
  protected abstract requestOf(user: UUser): QuerySurveilRequest | null;

  /** A vehicle without violations comes without a reply. */
  protected keep(_request: QuerySurveilRequest, _totals: Totals, _reply: QuerySurveilResponseV2 | null): void {}

  leave(): void {
    const isFromHome = clientFactory.getParam(violationsFromHomeParam);
    clientFactory.goBackTo(isFromHome ? new HomePlace() : new TraffPlace('SetupClwzServiceView'));
  }

  async query(list: ViolationList): Promise<void> {
    const user = MySession.loginUser!;
    const request = this.requestOf(user);
    if (!request) {
      offerRegistration('您尚未登记车辆,是否现在进行登记', HandlerUtil.placeForMissingVehicle(user));
      return;
    }
    await list.load(
      () => MyRPC.traff().queryTraffsV2(request),
      noneOfVehicle,
      (totals, reply) => {
        // Meanwhile the user may have opened another vehicle's violations: their payment needs that one's type.
        const isOpen = clientFactory.getParam(fineListParam) === list.about;
        if (reply && isOpen) clientFactory.putParam(cllxParam, reply.cllx);
        this.keep(request, totals, reply);
      },
    );
  }

  override summary(totals: Totals | null): Summary {
    return [
      ['未处理违法', totals && `${totals.count}笔`],
      ['电子警察扣分', totals && `${totals.points}分`],
      ['总金额', totals && `${MoneyUtil.formatFenAsWholeYuan(totals.money)}元`],
    ];
  }
}

export const ownPlate = () => MySession.loginUser?.currentVehicle?.hphm ?? null;

export function ownRequest({ currentVehicle }: UUser): QuerySurveilRequest | null {
  if (!currentVehicle) return null;
  const { hphm, hpzl, clsbdh } = currentVehicle;
  return new QuerySurveilRequest({ hphm, hpzl, clsbdh, enter: true });
}

/** The home screen shows how many violations the vehicle has. */
export function keepForHome(
  { hphm }: QuerySurveilRequest,
  { count }: Totals,
  reply: QuerySurveilResponseV2 | null,
  more: { readonly clsbdh?: string | null } = {},
): void {
  const news = reply && { yxqz: reply.yxqz, queryHphmDate: new Date() };
  TraffUtil.saveCarAndJszInfo(Object.assign(TraffUtil.loadCarAndJszInfo(), { hphm, wfCount: count }, more, news));
}
