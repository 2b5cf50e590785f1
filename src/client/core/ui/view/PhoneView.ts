import './HeaderPanel.css';
import { html, nothing, render, type TemplateResult } from 'lit-html';
import type { SimplePlace } from '../../../../sdk/SimplePlace';
import type { SimpleView } from '../../../../sdk/SimpleView';
import { HomePlace, placeFromToken, UserPlace } from '../../../places';
import { afterLoginParam, preLoginParam } from '../../../user/params';
import { AnalyticsUtil } from '../../AnalyticsUtil';
import { ask, beginVisit, endVisit, ignore } from '../../calls';
import { LoginEvent, ScreenEvent } from '../../events';
import { clientFactory } from '../../MyFactoryImpl';
import { MySession } from '../../MySession';
import { type BackHandler, MyShellEventManager, type NetworkListener } from '../../MyShellEventManager';
import type { Param } from '../../params';
import { asGuest, isLoginUnknown, restoreLogin } from '../../session/restoreLogin';
import { type Content, shown } from '../content';
import { MessageDialog } from '../dialog/MessageDialog';
import { Toast } from '../dialog/Toast';
import { closeKeyboard } from './closeKeyboard';
import { leadByEnter } from './enterKey';
import { Fetched } from './Fetched';
import { HeaderBackTouchPanel } from './HeaderBackTouchPanel';
import { watchTaps } from './lastTap';
import { onSwipeRight } from './swipe';

/**
 * The base of every screen. A screen gives its title and its content and is driven in this order:
 * constructor, `createPage`, `init`, shown, `onLoad`, and when its place is left `stop`, `release`.
 *
 * `draw()` shows the fields as they are now; nothing redraws by itself. What a screen starts through
 * `listen`, `on`, `onNetwork`, `after`, `every` and `onBack` ends with it, at once if it has been left.
 */
export abstract class PhoneView implements SimpleView {
  protected readonly clientFactory = clientFactory;
  readonly backPanel = new HeaderBackTouchPanel();
  /** Off for screens that draw their own top. */
  protected showHeader = true;
  protected showBackButton = true;
  protected showBackText = true;
  /** The screen itself says that there is no network. */
  protected showsOffline = false;
  /** Off where a finger moves sideways for another reason: maps, photos, the guide. */
  protected swipeBack = true;
  /** True from the moment the screen is shown until it is left. */
  isActive = false;

  private readonly mainPanel = document.createElement('div');
  private readonly endings: (() => void)[] = [];
  private isStopped = false;
  private readonly term = MySession.term;
  /** The screen is left after its user has gone: what it files now would become the next user's. */
  private isOfFormerUser = false;
  private backText = '返回';
  private titleWidget: Content | null = null;
  private rightWidget: TemplateResult | typeof nothing = nothing;
  /** Which showing of the dialog tells that the login has ended. */
  private timeoutShow = 0;
  private isOpening = true;
  /** Stands in place of the content while nobody can say who the user is. */
  private awaitedUser: Fetched<unknown> | undefined;

  getTitle(): Content {
    return '';
  }

  createPage(): HTMLElement {
    this.mainPanel.className = 'screen layout_background_color';
    if (this.swipeBack) onSwipeRight(this.mainPanel, () => this.backPanel.goBack());
    leadByEnter(this.mainPanel);
    beginVisit(watchTaps(this.mainPanel));
    return this.mainPanel;
  }

  init(): void {
    MessageDialog.hide();
    closeKeyboard();
    const place = this.clientFactory.placeController.where;
    if (place) AnalyticsUtil.trackPageview(place.prefix, place.view);
    this.draw();
  }

  onLoad(): void {
    this.isActive = true;
    queueMicrotask(() => {
      this.isOpening = false;
    });
    const { token } = this.clientFactory.placeController.where!;
    this.clientFactory.eventBus.fire(new ScreenEvent(token, this.mainPanel, () => this.fileInput()));
    if (!MyShellEventManager.isOnline && !this.showsOffline) Toast.make('网络不给力', 3500).show();
  }

  stop(): void {
    this.isActive = false;
    this.isStopped = true;
    this.isOfFormerUser = this.term !== MySession.term;
    this.fileInput();
    endVisit();
    closeKeyboard();
    for (const end of this.endings.splice(0).reverse()) end();
  }

  release(): void {}

  /** Files what was typed, for when the screen opens again: it is left, or the phone may drop the page. */
  protected fileInput(): void {}

  /** Whether the user comes back to this screen: it is shown, or left for one that only helps to fill it in. */
  protected comesBack(helper: string): boolean {
    return !this.isStopped || this.clientFactory.placeController.where?.view === helper;
  }

  /** What stands below the header; it scrolls when it is long. */
  protected content(): Content | typeof nothing {
    return nothing;
  }

  /** What stays at the foot of the screen: a tab bar, a button bar. */
  protected footer(): TemplateResult | typeof nothing {
    return nothing;
  }

  protected draw(): void {
    render(
      html`${this.showHeader ? this.headerPanel() : nothing}
        <main>${this.awaitedUser ? this.awaitedUser.show(() => nothing) : this.content()}</main>
        ${this.footer()}`,
      this.mainPanel,
    );
  }

  /**
   * Draws anew once the call has brought what the screen shows of the account, and whenever the account has changed.
   * After a failure the screen stays as it is.
   */
  protected drawAfter(load: () => Promise<unknown>): void {
    const show = async () => {
      if (await ask(load(), { fail: ignore })) this.draw();
    };
    this.on(LoginEvent, ({ user }) => user && show());
    show();
  }

  private headerPanel() {
    const back = html`<button class="back" aria-label="返回" @click=${() => this.backPanel.goBack()}>
      <i class="HeaderPanel_back"></i>${this.showBackText ? html`<span>${this.backText}</span>` : nothing}
    </button>`;
    return html`<header class="HeaderPanel">
      <div class="left">${this.showBackButton ? back : nothing}</div>
      <h1 class="HeaderTitle">${shown(this.titleWidget ?? this.getTitle())}</h1>
      <div class="right">${this.headerRight()}</div>
    </header>`;
  }

  protected setBackText(text: string): void {
    this.backText = text;
  }

  protected setTitleWidget(widget: Content): void {
    this.titleWidget = widget;
    this.draw();
  }

  protected setHeaderRightWidget(widget: TemplateResult | typeof nothing): void {
    this.rightWidget = widget;
    this.draw();
  }

  protected setRightButtonText(text: string, onTap: () => void): void {
    this.setHeaderRightWidget(headerKey(text, onTap));
  }

  /** For a screen whose key follows from what it shows. */
  protected headerRight(): TemplateResult | typeof nothing {
    return this.rightWidget;
  }

  protected goTo(place: SimplePlace): void {
    this.clientFactory.placeController.goTo(place);
  }

  protected param<T>(param: Param<T>): T | null {
    return this.clientFactory.getParam(param);
  }

  /** For what counts for one visit. A reload doesn't end the visit. */
  protected takeParam<T>(param: Param<T>): T | null {
    return this.clientFactory.takeParam(param);
  }

  /** What the screen before has to hand over. Opened without it, by its address or a reload, the screen leads on. */
  protected requiredParam<T>(param: Param<T>, leadOn = () => this.backPanel.goBack()): T | null {
    const value = this.param(param);
    // In `init` the slide hasn't begun yet.
    if (value === null) this.after(0, () => this.afterSlide(leadOn));
    return value;
  }

  protected putParam<T>(param: Param<T>, value: T | null): void {
    this.clientFactory.putParam(param, this.isOfFormerUser && !param.outlivesUser ? null : value);
  }

  /** Whether the phone is online; if not, says so. */
  protected checkOnline(text = '网络不给力', duration = 3000): boolean {
    if (!MyShellEventManager.isOnline) Toast.make(text, duration).show();
    return MyShellEventManager.isOnline;
  }

  /** Whether a user is logged in; if not, offers the way to the login. */
  protected checkLogin(): boolean {
    if (!MySession.loginUser && !MessageDialog.isShowing(this.timeoutShow)) this.showSessionTimeout();
    return MySession.loginUser !== null;
  }

  protected showSessionTimeout(): void {
    this.turnAway(() => {
      this.timeoutShow = MessageDialog.show('系统提示', '登陆超时，请重新登陆!')
        .setButtons(true, false)
        .setOkHandler(() => this.goTo(new UserPlace('SetupLoginView'))).showNumber;
    });
  }

  /**
   * Leads a guest on. A user who may well be logged in stays: a screen that has just opened offers another try, and
   * begins anew with the login.
   */
  protected turnAway(leadOn: () => void): void {
    if (!this.isOpening || !isLoginUnknown()) asGuest(leadOn);
    else if (!this.awaitedUser) this.awaitUser(leadOn);
  }

  private awaitUser(leadOn: () => void): void {
    const query = async () => {
      // Not `ignore`: nobody is known yet, and each try has to tell a login that has ended.
      const answer = await ask(restoreLogin(), { fail() {} });
      if (!answer || MySession.loginUser) return answer;
      leadOn();
      // A user who closes that question finds the offer of another try, which asks it again.
      return undefined;
    };
    this.on(LoginEvent, ({ user }) => user && this.openAnew());
    this.awaitedUser = new Fetched<unknown>(query, () => this.draw());
    this.awaitedUser.load();
  }

  /** For a screen that can't stay: it gives up its history entry. After a login it opens again. */
  protected goToAfterLoading(place: SimplePlace): void {
    const { token } = this.clientFactory.placeController.where!;
    const leave = () =>
      this.leaveAfterLoading('信息加载中...', () => {
        if (place.view === 'SetupLoginView') this.putParam(afterLoginParam, () => this.goTo(placeFromToken(token)!));
        this.clientFactory.passOver(() => this.goTo(place));
      });
    if (place.view === 'SetupLoginView') this.turnAway(leave);
    else leave();
  }

  /** For what only a new screen can show, such as another user. */
  protected openAnew(): void {
    if (!this.isStopped) this.clientFactory.openAnew();
  }

  protected goToAfterSlide(place: SimplePlace): void {
    this.afterSlide(() => this.goTo(place));
  }

  /**
   * Sends the user on from a screen that has just opened, in `onLoad` or later, once it stands still. The next
   * place takes its history entry: back to it would only lead on again. A detour that comes back is a plain `goTo`.
   */
  protected async afterSlide(leave: () => void): Promise<void> {
    const slides = this.mainPanel.parentElement?.getAnimations() ?? [];
    await Promise.allSettled(slides.map(({ finished }) => finished));
    if (!this.isStopped) this.clientFactory.passOver(leave);
  }

  protected goBackAfterLoading(leadsHome = false): void {
    this.leaveAfterLoading('界面加载中...', () => {
      if (leadsHome || this.param(preLoginParam) !== null) this.goTo(new HomePlace());
      else if (!this.clientFactory.goBack()) this.clientFactory.passOver(() => this.goTo(new HomePlace()));
    });
  }

  private leaveAfterLoading(message: string, leave: () => void): void {
    MessageDialog.show('提示', message);
    this.after(1200, () => {
      MessageDialog.hide();
      leave();
    });
  }

  /** Listens until the screen is left. */
  protected listen<T>(
    target: {
      addEventListener(type: string, listener: (event: T) => void): void;
      removeEventListener(type: string, listener: (event: T) => void): void;
    },
    type: string,
    listener: (event: T) => void,
  ): void {
    target.addEventListener(type, listener);
    this.atEnd(() => target.removeEventListener(type, listener));
  }

  /** Hears an event of the app until the screen is left. */
  protected on<E>(type: abstract new (...args: never[]) => E, handler: (event: E) => void): void {
    this.atEnd(this.clientFactory.eventBus.addHandler(type, handler));
  }

  protected onNetwork(listener: NetworkListener): void {
    MyShellEventManager.addNetworkListener(listener);
    this.atEnd(() => MyShellEventManager.removeNetworkListener(listener));
  }

  protected after(ms: number, action: () => void): void {
    const timer = setTimeout(action, ms);
    this.atEnd(() => clearTimeout(timer));
  }

  /** Runs the action every `ms`, first after `ms`, for as long as it doesn't answer false. */
  protected every(ms: number, action: () => unknown): void {
    const timer = setInterval(() => {
      if (action() === false) clearInterval(timer);
    }, ms);
    this.atEnd(() => clearInterval(timer));
  }

  /** Takes the back key for as long as the screen is shown. */
  protected onBack(onBackButtonPressed: () => void): void {
    const handler: BackHandler = { onBackButtonPressed };
    MyShellEventManager.addBackHandler(handler);
    this.atEnd(() => MyShellEventManager.removeBackHandler(handler));
  }

  /** The header's button, a swipe and the back key all do this in place of a step back. */
  protected takeBack(action: () => void): void {
    this.backPanel.action = action;
    this.onBack(action);
  }

  protected atEnd(end: () => void): void {
    if (this.isStopped) end();
    else this.endings.push(end);
  }
}

export const headerKey = (text: string, onTap: () => void) =>
  html`<button class="header_rightButton" @click=${onTap}>${text}</button>`;
