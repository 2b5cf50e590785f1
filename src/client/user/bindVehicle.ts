import { MobileConstants_ } from '../../settings';
import { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import type { UUser } from '../../shared/model/UUser';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { checkLoginEnded } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { present } from '../core/util/present';
import type { VehicleData } from '../traff/common/VehicleFormView';

/** Makes a vehicle the user's own, and gives the account as it is then. After a failure the user has been told. */
export function bindVehicle({ hphm, hpzl, clsbdh }: VehicleData, city?: string): Promise<UUser | undefined> {
  const request = new QuerySurveilRequest({
    hphm,
    hpzl,
    clsbdh,
    collect: true,
    MobileSource: MobileConstants_.appName,
    ...(city && { Ciyt: city }),
  });
  const mistake = '车辆信息输入有误';
  return MyRPC.traff()
    .addUserVeh(request)
    .then(present)
    .catch((failure) =>
      tellFailure(failure, failure instanceof WebTransException ? (failure.message ?? mistake) : mistake),
    );
}

/** The screen's own text, unless the login has ended: then only a new login helps, and it is offered. */
export function tellFailure(failure: unknown, text: string): undefined {
  if (!checkLoginEnded(failure)) Dialogs.alert('系统提示', text);
}
