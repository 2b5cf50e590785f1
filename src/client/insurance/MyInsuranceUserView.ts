import type { nothing, TemplateResult } from 'lit-html';
import { ask } from '../core/calls';
import { LoginEvent } from '../core/events';
import { handleFailure } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { offlineUserId } from '../core/session/offlineUserId';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { ErrorPanel } from './ErrorPanel';
import { weakNetwork } from './notices';

/** The base of the insurance screens. They need a user, and the first one that can asks who looks after that user. */
export abstract class MyInsuranceUserView extends PhoneView {
  /** Stays for the visit: a login that ends doesn't empty the screen under its dialog. */
  private readonly visitor = MySession.loginUser;
  private managerRequest: Promise<unknown> | undefined;

  protected get userId(): number {
    return this.visitor!.userId!;
  }

  override init(): void {
    super.init();
    if (!this.visitor) {
      this.on(LoginEvent, ({ user }) => user && this.openAnew());
      this.checkLogin();
      return;
    }
    this.loadAccountManager();
    this.initForUser();
    this.draw();
  }

  protected abstract initForUser(): void;

  protected override content() {
    if (this.visitor) return this.userContent();
    return offlineUserId() === null ? noDataWidget('登录后即可使用车险服务') : noDataWidget(weakNetwork, 'offline');
  }

  protected abstract userContent(): TemplateResult | typeof nothing;

  /** Ends when the session knows the user's manager, or can't learn it now. */
  protected async loadAccountManager(): Promise<void> {
    if (MySession.accountManagerLoaded || !MyShellEventManager.isOnline) return;
    this.managerRequest ??= ask(MyRPC.insurance().getInsureUserInfo(this.userId), {
      keep: (manager) => MySession.setAccountManager(manager),
      fail: (failure) => this.onManagerFailure(failure),
    });
    await this.managerRequest;
    this.managerRequest = undefined;
  }

  /** Goes on once the manager is known or can't be, unless the screen has been left by then. */
  protected async withAccountManager(action: () => unknown): Promise<void> {
    if (await ask(this.loadAccountManager())) await action();
  }

  /** What the screen can't do without. A panel over the screen, too, offers another try. */
  protected fetchUnderErrorPanel<T>(call: () => Promise<T>): Fetched<T> {
    const query = async () => {
      if (!this.checkLogin()) return;
      const fail = () => void ErrorPanel.show(() => fetched.load());
      return MyShellEventManager.isOnline ? ask(call(), { fail }) : fail();
    };
    const fetched = new Fetched(query, () => this.draw());
    return fetched;
  }

  protected onManagerFailure(failure: unknown): void {
    handleFailure(failure);
  }

  protected override checkOnline(text = weakNetwork, duration = 3000): boolean {
    return super.checkOnline(text, duration);
  }
}
