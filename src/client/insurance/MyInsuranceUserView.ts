import type { nothing, TemplateResult } from 'lit-html';
import { ask } from '../core/calls';
import { LoginEvent } from '../core/events';
import { handleFailure } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { offlineUserId } from '../core/session/offlineUserId';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PhoneView } from '../core/ui/view/PhoneView';
import { waitingPanel } from '../core/ui/view/waitingPanel';
import { ErrorPanel } from './ErrorPanel';
import { weakNetwork } from './notices';

/** The base of the insurance screens. They need a user, and the first one that can asks who looks after that user. */
export abstract class MyInsuranceUserView extends PhoneView {
  /** Stays for the visit: a login that ends doesn't empty the screen under its dialog. */
  private readonly visitor = MySession.loginUser;
  private managerRequest: Promise<unknown> | undefined;
  /** What stands in place of the content that `loadUnderErrorPanel` hasn't brought yet. */
  protected standIn: TemplateResult = waitingPanel;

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

  /** Fetches what the screen can't do without, and offers another try until it has come. */
  protected async loadUnderErrorPanel<T>(call: () => Promise<T>, show: (value: T) => void): Promise<void> {
    const retry = () => this.checkLogin() && this.loadUnderErrorPanel(call, show);
    const fail = () => void ErrorPanel.show(retry);
    this.standIn = waitingPanel;
    this.draw();
    const answer = MyShellEventManager.isOnline ? await ask(call(), { fail }) : fail();
    if (answer) return show(answer.value);
    // An ended login brings no panel.
    this.standIn = noDataWidget('加载失败', 'error', retry);
    this.draw();
  }

  protected onManagerFailure(failure: unknown): void {
    handleFailure(failure);
  }

  protected override checkOnline(text = weakNetwork, duration = 3000): boolean {
    return super.checkOnline(text, duration);
  }
}
