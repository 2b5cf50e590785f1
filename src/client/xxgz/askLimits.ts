import { WebTransException } from '../../shared/rpc/WebTransException';
import { limitStore } from '../../store/LimitInfos';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { keepLimits } from './common/limits';

/** Whether there is a network or a kept answer; if not, says so, and then leaves. */
export function checkLimitsAvailable(leave: () => void): boolean {
  if (MyShellEventManager.isOnline || limitStore(MySession.getCurrentCity()).load()) return true;
  Dialogs.alert('系统提示', '请检查您的网络连接后重试...', leave);
  return false;
}

/** Asks for the restrictions of a date and keeps them. Gives nothing after a failure, of which the user has been told. */
export async function askLimits(date: string, onRefusal?: () => void): Promise<readonly string[] | undefined> {
  const found = await ask(MyRPC.user().getVehicleLimitLine2(date, MySession.getCurrentCity()), {
    wait: true,
    keep: (answer) => answer && keepLimits(date, answer),
    fail(failure) {
      if (failure instanceof WebTransException) {
        Dialogs.alert('限行管制', failure.message ?? '');
        onRefusal?.();
      } else {
        Dialogs.alert('系统提示', '你的网络好像有点问题,请重试!');
      }
    },
  });
  return found && (found.value ?? []);
}
