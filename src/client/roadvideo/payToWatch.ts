import { ExpType } from '../../shared/_enum/ExpType';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { ask, send } from '../core/calls';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { perUser } from '../core/session/perUser';
import { asGuest } from '../core/session/restoreLogin';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { UserPlace } from '../places';

export const networkTrouble = '你的网络好像有点问题,请重试!';

/** The server learns of a payment only by a call of its own, which may be late or lost. */
const payment = perUser(() => ({ day: null as Date | null }));
const hasPaidToday = () => payment.day !== null && DateTimeUtil.isSameDay(payment.day, new Date());

/** Runs `watch` for a user who has paid today, or pays now: once a day, with experience points. */
export async function payToWatch(watch: () => void): Promise<void> {
  if (!checkLogin()) return;
  const userId = String(MySession.getUserId());
  const paid = await ask(MyRPC.user().getVideoExp(userId), { wait: true, canBeTakenBack: true });
  if (!paid) return;
  if (paid.value || hasPaidToday()) watch();
  else {
    const question = '观看该路口视频将消耗5经验值，扣取成功后今天内可查看所有路口视频。';
    Dialogs.confirm('系统提示', question, () => pay(userId, watch));
  }
}

async function pay(userId: string, watch: () => void): Promise<void> {
  const takePoints = async () => ((await MyRPC.user().newExp(ExpType.WatchRoadVideo.name)) ?? -1) >= 0;
  const taken = await send(takePoints, {
    wait: true,
    about: pay,
    keep: (isTaken) => isTaken && MySession.loginUser && recordPayment(userId),
    fail: (failure) =>
      Dialogs.alert('系统提示', (failure instanceof WebTransException && failure.message) || networkTrouble),
  });
  if (!taken) return;
  if (!taken.value) Dialogs.alert('系统提示', '您的经验值不足于观看本次视频...');
  else if (checkLogin()) watch();
}

/** The points are gone by now: a payment that the server doesn't note would be asked for again after a restart. */
function recordPayment(userId: string): void {
  payment.day = new Date();
  const record = () => MyRPC.user().updateVideoExp(userId);
  send(() => record().catch(record), { about: recordPayment });
}

function checkLogin(): boolean {
  if (MySession.loginUser) return true;
  const logIn = () => clientFactory.placeController.goTo(new UserPlace('SetupLoginView'));
  asGuest(() => Dialogs.alert('系统提示', '登录超时,请重新登录...', logIn));
  return false;
}
