import type { UCardInfo } from '../../../shared/model/UCardInfo';
import type { UUser } from '../../../shared/model/UUser';
import type { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import { ask, ignore } from '../calls';
import { refusalCode } from '../MyAsyncCallback';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { Fetched } from '../ui/view/Fetched';

/*
 * The lists of the user's account that not every login brings along: one that hasn't come yet is not empty. Only a
 * list that is missing costs a call. The loads are calls: they go into `ask` or `quietly`.
 *
 *   private readonly cards = fetchedBankCards(() => this.draw());   for a screen that shows a list
 *   await ask(loadBankCards(), { wait: true })                      for a tap that can't do without: a failure is told
 */

export async function loadVehicles(): Promise<readonly UUserVehicleInfo[]> {
  const user = MySession.loginUser;
  if (!user) return [];
  const vehicles = user.vehicles ?? (await MyRPC.traff().getUserVehicleInfo(String(user.userId)));
  newest(user).vehicles ??= vehicles;
  return vehicles ?? [];
}

export async function loadBankCards(): Promise<readonly UCardInfo[]> {
  const user = MySession.loginUser;
  if (!user) return [];
  const bankCards = user.bankCards ?? (await MyRPC.user().getUserCardInfo(String(user.userId)));
  newest(user).bankCards ??= bankCards;
  return bankCards ?? [];
}

/** For the failure of a change: without an answer it may have arrived, and whoever needs the cards asks the server. */
export function forgetBankCards(failure: unknown): never {
  const { loginUser } = MySession;
  if (loginUser && refusalCode(failure) === null) {
    loginUser.bankCards = null;
    MySession.setLoginUser(loginUser);
  }
  throw failure;
}

export const fetchedVehicles = (draw: () => void) => fetchedList(loadVehicles, draw, MySession.loginUser?.vehicles);

export const fetchedBankCards = (draw: () => void) => fetchedList(loadBankCards, draw, MySession.loginUser?.bankCards);

function fetchedList<T>(load: () => Promise<readonly T[]>, draw: () => void, known?: readonly T[] | null) {
  // Of somebody whose login has ended nothing is known: that isn't an empty list.
  const query = async () => (MySession.loginUser ? ask(load(), { fail: ignore }) : undefined);
  return new Fetched(query, draw, { known });
}

/** Another answer may have replaced the account meanwhile. */
function newest(user: UUser): UUser {
  return MySession.loginUser?.userId === user.userId ? MySession.loginUser : user;
}
