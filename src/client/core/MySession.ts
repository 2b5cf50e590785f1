import { MobileConstants_ } from '../../settings';
import type { AppService } from '../../shared/model/AppService';
import type { Dictionary } from '../../shared/model/Dictionary';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import type { UUser } from '../../shared/model/UUser';
import { CityInfo, citysStore, LocalCitys } from '../../store/LocalCitys';
import { forgetLogin, userInfoStore } from '../../store/LocalUserInfo';
import { LoginEvent } from './events';
import { clientFactory } from './MyFactoryImpl';
import { MyNativeProxy } from './MyNativeProxy';
import { resetPerUser } from './session/perUser';

type City = Pick<Dictionary, 'code' | 'name' | 'value'>;

/** A login is often followed by the choice of a city: the push service hears of both at once. */
const pushAliasDelay = 1500;

/** What the session knows of one user: for the next one every field begins anew. New fields belong here. */
class UserSession {
  /** The screen was opened by a tap on a pushed message, which its list doesn't hold yet. */
  openedFromPush = false;
  /** In this login. */
  headImageLoaded = false;
  /** Today's driving restriction was added to the reminders in this login. */
  limitRemindStored = false;

  /** The insurance agent who looks after the user; none is an answer, too, once it is loaded. */
  accountManager: Insureuser | null = null;
  accountManagerLoaded = false;
  /** Where the user is, for insurance quotes; empty when nobody could tell. */
  insuranceAddress: string | null = null;

  /** How far each user has come with the study that wins licence points back. */
  readonly xxmfStudyStates = new Map<string, string>();
}

/** The fields that stand here outlive a user: they say who it is, or they are the city's. */
class Session extends UserSession {
  /** Set through `logIn`, `setLoginUser` and `logOut` only. */
  loginUser: UUser | null = null;
  /** Counts the changes of the user: an answer belongs to the term in which it was asked for. */
  term = 0;
  private lastUserId: number | null = null;
  private currentCity: string | null = null;
  private cityList: readonly City[] = [];

  /** What was fetched in this run, by the names of the cities; see `session/appServices.ts`. */
  appServicesByCity: ReadonlyMap<string, readonly AppService[]> = new Map();
  /** The stored services are today's and hold the current city. */
  appServicesFresh = false;
  /** The home screen has to fetch cities and services again. */
  homeServicesStale = false;
  /** The home screen while it is shown. */
  homeView: { reloadServiceCities(): void } | null = null;

  /** The server has accepted a login, or knows the remembered one. */
  logIn(user: UUser): void {
    this.forgetOtherUser(user);
    this.announce(user);
  }

  /** The account as it is now; none when the login has ended. A late answer doesn't bring an ended login back. */
  setLoginUser(user: UUser | null): void {
    const known = this.loginUser;
    // The picture travels apart from the account, and isn't asked for again in this login.
    if (user && this.headImageLoaded && user.userId === known?.userId) user.headImage ??= known.headImage;
    if (!user) this.announce(null);
    else if (known) this.logIn(user);
  }

  private announce(user: UUser | null): void {
    this.loginUser = user;
    this.registerForPush();
    clientFactory.eventBus.fire(new LoginEvent(user));
  }

  /** The user leaves on purpose. A login that has merely ended keeps what was begun, for when the same user is back. */
  logOut(): void {
    this.term++;
    this.lastUserId = null;
    this.forgetUser();
    this.setLoginUser(null);
  }

  /**
   * The id of the user whose work the parameters hold; null for a guest. At a start that is the user whom the phone
   * will log in by itself. A user whom the gesture lock has logged out no longer counts, though the phone knows the id.
   */
  get workerId(): number | null {
    const info = userInfoStore.load();
    return this.lastUserId ?? (info?.isRemembered() ? info.userid : null);
  }

  /** An earlier page has left this user's work. False when another user has the phone by now. */
  takeOverWork(userId: number | null): boolean {
    if ((this.workerId ?? userId) !== userId) return false;
    this.lastUserId = userId;
    return true;
  }

  private forgetOtherUser({ userId }: UUser): void {
    const lastUserId = this.workerId;
    if (userId !== lastUserId) this.term++;
    // What a guest has begun goes on after the login.
    if (lastUserId !== null && lastUserId !== userId) this.forgetUser();
    // Not every login is remembered: after the end of this one the screens would show the earlier user's data again.
    if ((userInfoStore.load()?.userid ?? userId) !== userId) forgetLogin('account');
    this.lastUserId = userId;
  }

  private forgetUser(): void {
    clientFactory.removeParamsOfUser();
    Object.assign(this, new UserSession());
    resetPerUser();
  }

  /** `orRemembered` falls back on who used the app last. */
  getUserId(orRemembered = false): number | null {
    if (this.loginUser) return this.loginUser.userId;
    return orRemembered ? (userInfoStore.load()?.userid ?? null) : null;
  }

  getCurrentCity(): string | null {
    return this.currentCity ?? citysStore.load()?.city ?? this.loginUser?.city ?? null;
  }

  setCurrentCity(city: string | null): void {
    this.currentCity = city;
    citysStore.save(Object.assign(citysStore.load() ?? new LocalCitys(), { city }));
    this.registerForPush();
  }

  /** The cities that this run has fetched, else those of an earlier one. */
  getCitys(): readonly City[] {
    if (this.cityList.length) return this.cityList;
    const stored = citysStore.load()?.cityList ?? [];
    return stored.map(({ name, value }) => ({ code: name, name, value }));
  }

  setCitys(cities: readonly City[]): void {
    this.cityList = cities;
    const cityList = cities.map(({ code, name, value }) => new CityInfo({ name: code, type: name, value }));
    citysStore.save(Object.assign(citysStore.load() ?? new LocalCitys(), { cityList }));
  }

  /** The app's own region until the cities were fetched in this run. */
  getCurrentRegionCode(): string {
    const city = this.getCurrentCity();
    return this.cityList.find(({ code }) => code === city)?.value ?? MobileConstants_.regionCode;
  }

  setAccountManager(manager: Insureuser | null): void {
    this.accountManager = manager;
    this.accountManagerLoaded = true;
  }

  private registerForPush(): void {
    if (!this.loginUser) return;
    setTimeout(() => {
      if (!this.loginUser) return;
      const tags = `${this.getCurrentCity() ?? ''},${this.getCurrentRegionCode()}`;
      MyNativeProxy.setPushAlias(String(this.loginUser.userId), tags);
    }, pushAliasDelay);
  }
}

/** Who is logged in and where, and what screens of different features know of each other in this run. */
export const MySession = new Session();
