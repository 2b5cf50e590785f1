import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { PhoneView } from '../core/ui/view/PhoneView';

/** The base of the insurance screens: the first one that can asks who looks after the user. */
export abstract class MyInsuranceUserView extends PhoneView {
  override init(): void {
    super.init();
    this.loadAccountManager();
  }

  private loadAccountManager(): void {
    const { accountManagerLoaded, loginUser } = MySession;
    if (accountManagerLoaded || !MyShellEventManager.isOnline || !loginUser) return;
    ask(MyRPC.insurance().getInsureUserInfo(loginUser.userId), {
      keep: (manager) => MySession.setAccountManager(manager),
    });
  }
}
