import type { UUserVehicleInfo } from '../../shared/model/UUserVehicleInfo';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';

/** The vehicles of the logged-in user; not every login brings them along. A call: it goes into `ask` or `quietly`. */
export async function loadVehicles(): Promise<readonly UUserVehicleInfo[]> {
  const user = MySession.loginUser!;
  user.vehicles ??= await MyRPC.traff().getUserVehicleInfo(String(user.userId));
  return user.vehicles ?? [];
}
