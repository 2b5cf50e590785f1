import type { UCardInfo } from '../../../shared/model/UCardInfo';
import type { UUser } from '../../../shared/model/UUser';
import type { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';

/*
 * The lists of the user's account that not every login brings along. Whoever shows or needs one asks for it
 * first; only a list that is missing costs a call. These are calls: they go into `ask` or `quietly`.
 */

export async function loadVehicles(): Promise<readonly UUserVehicleInfo[]> {
  const user = MySession.loginUser;
  if (!user) return [];
  const vehicles = user.vehicles ?? (await MyRPC.traff().getUserVehicleInfo(String(user.userId))) ?? [];
  newest(user).vehicles ??= vehicles;
  return vehicles;
}

export async function loadBankCards(): Promise<readonly UCardInfo[]> {
  const user = MySession.loginUser;
  if (!user) return [];
  const bankCards = user.bankCards ?? (await MyRPC.user().getUserCardInfo(String(user.userId))) ?? [];
  newest(user).bankCards ??= bankCards;
  return bankCards;
}

/** Another answer may have replaced the account meanwhile. */
function newest(user: UUser): UUser {
  return MySession.loginUser?.userId === user.userId ? MySession.loginUser : user;
}
