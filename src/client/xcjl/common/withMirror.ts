import type { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import { quietly } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';

/**
 * The vehicle with the key of its mirror. One that was activated since the login is missing in the account that the
 * phone holds, so that is fetched anew.
 */
export async function withMirror(vehicle: UUserVehicleInfo): Promise<UUserVehicleInfo> {
  if (vehicle.mirrorKey !== null) return vehicle;
  await quietly(MyRPC.user().current(), (account) => account && MySession.setLoginUser(account));
  const current = MySession.loginUser?.currentVehicle;
  return current?.hphm === vehicle.hphm ? current : vehicle;
}
