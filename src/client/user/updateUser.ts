import type { UUser } from '../../shared/model/UUser';
import { MySession } from '../core/MySession';

/** Takes over a change that the server has accepted without sending the account anew. */
export function updateUser(changes: Partial<UUser>): void {
  if (MySession.loginUser) MySession.setLoginUser(Object.assign(MySession.loginUser, changes));
}
