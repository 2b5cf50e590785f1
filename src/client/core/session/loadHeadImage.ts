import { quietly } from '../calls';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';

/** The user's picture travels apart from the account, once in a login. `onLoaded` isn't called when it is known. */
export function loadHeadImage(onLoaded: () => void): void {
  const { loginUser } = MySession;
  if (!loginUser || loginUser.headImage || MySession.headImageLoaded) return;
  quietly(MyRPC.user().getUserHeadImage(String(loginUser.userId)), (image) => {
    if (!MySession.loginUser) return;
    MySession.headImageLoaded = true;
    // One that was uploaded meanwhile is newer.
    MySession.loginUser.headImage ||= image;
    onLoaded();
  });
}
