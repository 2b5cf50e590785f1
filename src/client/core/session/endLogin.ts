import { forgetLogin } from '../../../store/LocalUserInfo';
import { webStorage } from '../../../store/webStorage';

const item = 'endsLogin';

/**
 * Makes the call that ends the login at the server, and notes that first: a user who closes the app meanwhile must not
 * be logged in at the next start. When the server refuses, the user stays logged in.
 */
export async function endLogin<T>(call: () => Promise<T>): Promise<T> {
  const storage = webStorage('localStorage');
  try {
    storage?.setItem(item, '1');
  } catch (error) {
    console.warn(error);
  }
  try {
    return await call();
  } finally {
    // A page that is being left fails its calls as well, but runs no timer any more.
    setTimeout(() => storage?.removeItem(item));
  }
}

/** At a start: forgets whom an earlier page was logging out. */
export function finishLogout(): boolean {
  const storage = webStorage('localStorage');
  if (!storage?.getItem(item)) return false;
  forgetLogin('account');
  storage.removeItem(item);
  return true;
}
