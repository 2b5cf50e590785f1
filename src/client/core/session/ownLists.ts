import type { UCardInfo } from '../../../shared/model/UCardInfo';
import type { UUser } from '../../../shared/model/UUser';
import type { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';

/*
 * The lists of the user's account that not every login brings along: one that isn't loaded yet is not empty. Only a
 * list that is missing costs a call.
 *
 *   this.drawAfter(loadBankCards());                             a screen that shows one
 *   const cards = await ask(loadBankCards(), { wait: true });    a tap that can't do without: says so when it doesn't come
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
