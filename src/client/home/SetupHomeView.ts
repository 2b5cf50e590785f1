/*
 * Joins the user's vehicle card, the list of services and the tab bar into one screen, and redraws
 * it when login, network or news change. A known user is welcomed at once; for others the kept
 * login is restored first, and the welcome can then come through LoginEvent. Pulling the list
 * refreshes the card and, after a pause, asks for the cities, the services and the news in that
 * order. MySession.homeServicesStale links this reload with ServiceList.load(), which takes a flag
 * left standing as a reason to ask for everything anew.
 */
import './SetupHomeView.css';
import { html, nothing } from 'lit-html';
import { shell } from '../../platform/shell';
import { MobileConstants_ } from '../../settings';
import type { UUser } from '../../shared/model/UUser';
import { userInfoStore } from '../../store/LocalUserInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, quietly } from '../core/calls';
import { EndRoadLineEvent, LoginEvent, PaidEvent } from '../core/events';
import { HandlerUtil } from '../core/HandlerUtil';
import { handleFailure } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { saveAppServices } from '../core/session/appServices';
import { isLoginUnknown, restoreLogin } from '../core/session/restoreLogin';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { PullList } from '../core/ui/list/PullList';
import { PhoneView } from '../core/ui/view/PhoneView';
import { tabBar } from '../core/ui/view/tabBar';
import { fromQuickClaimParam } from '../location/params';
import { HelpPlace, HomePlace, LocationPlace, SettingPlace, TraffPlace, UserPlace, VersionPlace } from '../places';
import { jszInfoFromHomeParam } from '../traff/params';
import { backPageParam, loginChannelParam, preLoginParam, weixinAccessTokenParam } from '../user/params';
import { changeSizeParam } from '../version/params';
import { violationsFromHomeParam } from '../violations/params';
import { nextStepParam, questionParam } from '../xxmf/params';
import { icon } from './icons';
import { homeScrollParam } from './params';
import { ServiceList } from './ServiceList';
import { UserCard } from './UserCard';

/**
 * The least time between two full reloads by pulling, counted from ServiceList.refreshTime, which
 * the list also sets when it asks for badges by itself.
 */
const refreshPause = 20_000;

/** Whatever a task left for its next screen: at home every task has ended. */
const endedParams = [
  violationsFromHomeParam,
  jszInfoFromHomeParam,
  changeSizeParam,
  backPageParam,
  preLoginParam,
  nextStepParam,
  questionParam,
  fromQuickClaimParam,
  weixinAccessTokenParam,
  loginChannelParam,
  HelpPlace,
  SettingPlace,
  TraffPlace,
  UserPlace,
  VersionPlace,
  LocationPlace,
];

/** The app's first screen: the user's own vehicle, and the city's services with their news. */
export class SetupHomeView extends PhoneView {
  private readonly card = new UserCard();
  /**
   * The callback redraws the whole screen and not just the list, because content() and the count
   * in the tab bar both read its rows.
   */
  private readonly services = new ServiceList(() => this.draw());
  private readonly list = new PullList({ refresh: () => this.refresh(), reach: 50, pullText: '下拉刷新' });
  /**
   * Already resolved at first, so that remindOfLimits() can chain on it at any time; init() puts
   * the real loading in its place.
   */
  private loading = Promise.resolve();
  private isWelcomed = false;
  private isOffline = !MyShellEventManager.isOnline;
  /** Which showing of the dialog tells that the login could not be restored. */
  private failureShow = 0;

  constructor() {
    super();
    this.showBackButton = false;
    this.swipeBack = false;
    this.showsOffline = true;
  }

  override getTitle() {
    return html`服务${MySession.loginUser ? nothing : html`<span class="home_loggedOut">（未登录）</span>`}`;
  }

  override init(): void {
    // Must come before the loading, which looks up the kept services and asks the server by the
    // current city.
    pinCity();
    this.list.panel.place = this.param(homeScrollParam) ?? 0;
    // Runs without a pause up to its first await, so rows that the phone keeps are built before
    // super.init().
    this.loading = this.services.load();
    super.init();
    // What another screen has sent may be answered only now: a new plate, or even another user's login.
    const { term } = MySession;
    // Without a user only the card and the title change. With one, a changed term means a
    // different login than at init(), and a new home screen replaces this one.
    this.on(LoginEvent, ({ user }) => {
      this.card.refresh();
      this.draw();
      if (user && term !== MySession.term) this.goToAfterSlide(new HomePlace());
      else if (user && !this.isWelcomed) {
        // Forced, so that badges younger than five minutes don't keep a fresh login from asking
        // for news.
        this.services.render(true);
        this.welcome(user);
      } else if (user) {
        // Whoever comes back the next morning reads what has come since.
        this.services.render(false);
        this.remindOfLimits();
      }
    });
    this.on(PaidEvent, () => this.card.refresh());
    this.atEnd(shell.listen('resume', () => this.services.draw()));
  }

  override onLoad(): void {
    super.onLoad();
    this.clientFactory.removeParams(...endedParams);
    this.clientFactory.eventBus.fire(new EndRoadLineEvent());
    this.onNetwork(this);
    // Lets reloadServiceCities() find out after its waits whether this very screen is still the
    // one in use.
    MySession.homeView = this;
    this.atEnd(() => {
      MySession.homeView = null;
      this.putParam(homeScrollParam, this.list.panel.element.scrollTop);
    });
    if (MySession.loginUser) this.welcome(MySession.loginUser);
    else this.restoreLogin();
  }

  onOffline(): void {
    this.isOffline = true;
    this.draw();
  }

  onOnline(): void {
    this.isOffline = false;
    this.draw();
    // Hides only the dialog whose number restoreLogin() noted; one that was shown for another
    // reason stays.
    if (MessageDialog.isShowing(this.failureShow)) MessageDialog.hide();
    if (MySession.loginUser) this.card.refresh();
    else this.restoreLogin();
  }

  protected override content() {
    const { rows } = this.services;
    // Null rows mean that no answer has come yet and go on to the layout below. An empty array
    // means that loading ended with nothing to show, so the notice offers load() again.
    if (rows && !rows.length) {
      return html`${this.list.show([noDataWidget(MobileConstants_.networkFailText, 'offline', () => this.services.load())])}`;
    }
    const offline = html`<p class="home_offline">${icon.wifiOff}网络连接不可用</p>`;
    // Only the list scrolls: the vehicle stays in sight.
    return html`<div class="column">
      ${this.card.element} ${this.list.show(rows && [this.isOffline ? offline : nothing, this.services.element])}
    </div>`;
  }

  protected override footer() {
    return tabBar('服务', this.services.countNews());
  }

  private async restoreLogin(): Promise<void> {
    if (!userInfoStore.load()?.isRemembered()) return;
    const restored = await ask(restoreLogin(), {
      fail: (failure) => {
        // The screen says so already, and the login comes back with the network.
        if (!MyShellEventManager.isOnline) return;
        handleFailure(failure);
        // Read after handleFailure(), so that it is the number of the dialog which this failure
        // has brought up.
        this.failureShow = MessageDialog.showNumber;
      },
    });
    // Only an answer without a value leads to the choice of login or registration. With no answer
    // at all the user stays here, and onOnline() or a pull tries again.
    if (restored && !restored.value) this.goToAfterSlide(new HomePlace('SetupPreLoginView'));
  }

  private welcome(user: UUser): void {
    this.isWelcomed = true;
    if (!user.currentVehicle) this.goToAfterSlide(HandlerUtil.placeForMissingVehicle(user));
    const { cityName } = MobileConstants_;
    // The server's record follows the city that pinCity() has set; a user without a city is left
    // as they are.
    if (user.city && user.city !== cityName) quietly(MyRPC.user().modifyUserCity(cityName));
    this.remindOfLimits();
  }

  private remindOfLimits(): void {
    // Waits for the first loading, so that the reminder doesn't compete with the services for the
    // start.
    this.loading.then(() =>
      quietly(import('../xxgz/common/limitReminder'), ({ loadLimitReminder }) => loadLimitReminder()),
    );
  }

  private async refresh(): Promise<boolean> {
    AnalyticsUtil.trackEventChecked('首页', '下拉', '首页-下拉刷新-(148)');
    if (isLoginUnknown()) await this.restoreLogin();
    this.card.refresh();
    // With news asked for at 12:00:00, a pull at 12:00:15 refreshes only the card, and one at
    // 12:00:21 reloads all. A refreshTime of 0 lets the first pull through, and the stale flag
    // overrides the pause.
    if (MySession.homeServicesStale || Date.now() - this.services.refreshTime > refreshPause) {
      this.services.refreshTime = Date.now();
      await this.reloadServiceCities();
    }
    return true;
  }

  /** Asks for the cities, then for the services, and at last for all news, also when the others haven't come. */
  async reloadServiceCities(): Promise<void> {
    // True until the end: whoever leaves meanwhile hears of the news at the next visit.
    MySession.homeServicesStale = true;
    const cities = await quietly(MyRPC.user().getCitys());
    if (cities?.value?.length) {
      MySession.setCitys(cities.value);
      const city = MySession.getCurrentCity();
      // The city is held in a constant, so the answer is stored under the city it was asked for.
      await quietly(MyRPC.user().getAppServices(city), (services) => {
        if (!services) return;
        saveAppServices(city, services);
        MySession.appServicesFresh = true;
      });
    }
    // After leaving, homeView is null or a newer home screen, and the flag then belongs to that
    // screen's load().
    if (MySession.homeView !== this) return;
    MySession.homeServicesStale = false;
    this.services.render(true);
  }
}

/** The app serves one city, whatever an earlier version let the user choose. */
function pinCity(): void {
  const { cityName, regionCode } = MobileConstants_;
  MySession.setCurrentCity(cityName);
  MySession.setCitys([{ code: cityName, name: cityName, value: regionCode }]);
}
