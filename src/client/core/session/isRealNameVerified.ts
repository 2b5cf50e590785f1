import { UserStatus } from '../../../shared/_enum/UserStatus';
import { MySession } from '../MySession';

/** Whether the police have matched the logged-in user with a driving licence. */
export function isRealNameVerified(): boolean {
  return MySession.loginUser?.status === UserStatus.实名.code;
}
