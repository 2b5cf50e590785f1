import { forgetLogin } from '../../store/LocalUserInfo';
import { type CallOptions, ignore, send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { clearPhone } from '../core/session/clearPhone';
import { endLogin } from '../core/session/endLogin';
import { leaveUploads } from '../core/uploads';
import { passwordDigest } from './AccountFormView';

/*
 * Both lead on from whatever screen is shown when the answer comes: that one still shows the former user.
 */

/** Who is refused stays logged in. `forgotten` is what the phone doesn't remember of the user afterwards. */
export function logOut(forgotten: 'account' | null, leadOn: () => void): void {
  const unLogin = () =>
    send(() => endLogin(() => MyRPC.user().unLogin()), {
      wait: '退出登录中...',
      about: logOut,
      changesUser: true,
      keep() {
        leavePhone(forgotten);
        leadOn();
      },
    });
  leaveUploads(unLogin);
}

export function cancelAccount(password: string, leadOn: () => void, options: Omit<CallOptions<void>, 'keep'>): void {
  const userId = String(MySession.getUserId());
  const cancel = async () => {
    await MyRPC.user().cancelAccount(userId, passwordDigest(password));
    // The account is gone: nobody stays logged in with it.
    await MyRPC.user().unLogin().catch(ignore);
  };
  const begin = () =>
    send(() => endLogin(cancel), {
      ...options,
      changesUser: true,
      keep() {
        leavePhone(null);
        clearPhone({ keepsGuide: true });
        leadOn();
      },
    });
  leaveUploads(begin);
}

function leavePhone(forgotten: 'account' | null): void {
  MySession.logOut();
  if (forgotten) forgetLogin(forgotten);
}
