import type { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';

/**
 * The vehicle with the key of its mirror. One that was activated since the login is missing in the account that the
 * phone holds, so that is fetched anew: without an answer nobody knows whether there is a mirror.
 */
export async function withMirror(vehicle: UUserVehicleInfo): Promise<UUserVehicleInfo> {
  if (vehicle.mirrorKey !== null) return vehicle;
  const account = await MyRPC.user().current();
  if (account?.userId === MySession.getUserId()) MySession.setLoginUser(account);
  const current = MySession.loginUser?.currentVehicle;
  return current?.hphm === vehicle.hphm ? current : vehicle;
}
