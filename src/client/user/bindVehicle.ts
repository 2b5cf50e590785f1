import { MobileConstants_ } from '../../settings';
import { QuerySurveilRequest } from '../../shared/model/QuerySurveilRequest';
import type { UUser } from '../../shared/model/UUser';
import { LocalUserInfo, rememberLogin } from '../../store/LocalUserInfo';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { present } from '../core/util/present';
import type { VehicleData } from '../traff/common/VehicleFormView';
import { tellRefusalOr } from './tellRefusalOr';

/** Makes a vehicle the user's own, and gives the account as it is then. */
export function bindVehicle({ hphm, hpzl, clsbdh }: VehicleData, city?: string): Promise<UUser> {
  const request = new QuerySurveilRequest({
    hphm,
    hpzl,
    clsbdh,
    collect: true,
    MobileSource: MobileConstants_.appName,
    ...(city && { Ciyt: city }),
  });
  return MyRPC.traff().addUserVeh(request).then(present);
}

/** From the first own vehicle on, the phone remembers the user. */
export function keepFirstVehicle(user: UUser): void {
  MySession.setLoginUser(user);
  if (MySession.loginUser) rememberLogin(user, new LocalUserInfo());
}

export const tellBindingFailure = tellRefusalOr('车辆信息输入有误', '系统提示');
