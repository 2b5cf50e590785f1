import { userInfoStore } from '../../../store/LocalUserInfo';
import { MyShellEventManager } from '../MyShellEventManager';

/** The user whom the phone would log in by itself if it had a network; null while it has one. */
export function offlineUserId(): number | null {
  const info = MyShellEventManager.isOnline ? null : userInfoStore.load();
  return info?.isRemembered() ? info.userid : null;
}
