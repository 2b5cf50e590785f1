/*
 * Draws the user's own tab: a profile card, rows for records and reminders, and the way to the
 * about screen. The drawing reads the login from the session each time, and a LoginEvent draws it
 * again. Most rows go through asUser, which hands the current user to the row's action or sends a
 * guest to the login. Some actions first load a list and choose the next screen by what it holds.
 */
import './SetupRealNameUserView.css';
import { html, nothing } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { ServiceInfo } from '../../../shared/_enum/ServiceInfo';
import type { UUser } from '../../../shared/model/UUser';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { ask } from '../../core/calls';
import { userHeadImage } from '../../core/chat/headImage';
import { LoginEvent } from '../../core/events';
import { MySession } from '../../core/MySession';
import { getAppServicesByCity } from '../../core/session/appServices';
import { countNewServices } from '../../core/session/badges';
import { isRealNameVerified } from '../../core/session/isRealNameVerified';
import { loadHeadImage } from '../../core/session/loadHeadImage';
import { loadBankCards, loadVehicles } from '../../core/session/ownLists';
import { asGuest } from '../../core/session/restoreLogin';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { PhoneView } from '../../core/ui/view/PhoneView';
import { tabBar } from '../../core/ui/view/tabBar';
import { HomePlace, SettingPlace, UserPlace } from '../../places';
import { maskedLicenceNo } from '../common/masked';
import { icon } from '../icons';
import { type MenuRow, menuCard } from '../menuCard';
import { businessDetailParam, businessResetParam } from '../params';
import { openVehicleReminders } from '../reminders/remindedVehicles';

const count = (label: string) => AnalyticsUtil.trackEventChecked('我', '点击', label);

/** The fourth tab: who is logged in, and the ways to all that is the user's own. */
export class SetupRealNameUserView extends PhoneView {
  constructor() {
    super();
    // The header's back button and the swipe are switched off for this tab, while init still gives
    // the back action a target, the home screen.
    this.showBackButton = false;
    this.swipeBack = false;
  }

  override getTitle() {
    return '我';
  }

  override init() {
    super.init();
    this.onBack(() => this.goTo(new HomePlace()));
    loadHeadImage(() => this.draw());
    // A change may be answered late. After a long pause the account comes anew, without its picture.
    this.on(LoginEvent, () => {
      this.draw();
      loadHeadImage(() => this.draw());
    });
  }

  protected override content() {
    // A guest sees no profile card, but the record rows stay and lead to the login when tapped.
    const user = MySession.loginUser;
    const about = { text: `关于${MobileConstants_.appName}`, icon: icon.infoCircle, onTap: () => this.openAbout() };
    return html`<div class="realNameUser">
      ${user ? this.userCard(user) : nothing} ${menuCard(this.recordRows(user))} ${menuCard(this.reminderRows())}
      ${menuCard([about])}
    </div>`;
  }

  protected override footer() {
    return tabBar('我', countNewServices());
  }

  private userCard({ nickname, phoneNo }: UUser) {
    const state = isRealNameVerified()
      ? html`<em class="verified">${icon.shieldCheck}已实名验证</em>`
      : html`<em>未实名</em>`;
    return html`<button class="realNameUser_card" @click=${() => this.openProfile()}>
      ${userHeadImage(64)}
      <span><b class="ellipsis">${nickname}</b><small>${phoneNo}</small>${state}</span>
      ${icon.chevronRight}
    </button>`;
  }

  /**
   * The card tip has three outcomes. A user with two cards gets "2张", and a guest without a worker
   * id gets "0张", since an empty array is truthy. If the user has no bankCards yet, or only the
   * worker id is there, cards is undefined and the row shows no tip.
   */
  private recordRows(user: UUser | null): MenuRow[] {
    // The tap is counted inside asUser, so only once a user is there; reminderRows counts before
    // that check and includes guests. The user passed to open is the one at the time of the tap,
    // not the one the rows were drawn with.
    const tap = (label: string, open: (user: UUser) => void) => () =>
      this.asUser((user) => {
        count(label);
        open(user);
      });
    // Not every login brings them along: none isn't known yet. A guest has none.
    const cards = user || MySession.workerId !== null ? user?.bankCards : [];
    return [
      {
        text: '车辆',
        icon: icon.car,
        tip: user?.currentVehicle?.hphm,
        onTap: tap('我-车辆-(126)', () => this.openVehicle()),
      },
      {
        text: '驾驶证',
        icon: icon.id,
        tip: maskedLicenceNo(user?.licenceNo),
        onTap: tap('我-驾驶证-(128)', (user) => this.openLicence(user)),
      },
      {
        text: '银行卡',
        icon: icon.creditCard,
        tip: cards && `${cards.length}张`,
        onTap: tap('我-银行卡-(130)', () => this.openCards()),
      },
      { text: '交易记录', icon: icon.receipt, onTap: tap('我-交易记录-(134)', () => this.openBusiness()) },
    ];
  }

  /** Only for the services that the city offers. */
  private reminderRows(): MenuRow[] {
    const tap = (label: string, open: (user: UUser) => void) => () => {
      count(label);
      this.asUser(open);
    };
    // Each row carries its service beside the menu fields, just for the filter below.
    const rows = [
      {
        service: ServiceInfo.车辆违章,
        text: '车辆违法提醒设置',
        icon: icon.alertCircle,
        onTap: tap('我-车辆违法设置-(136)', (user) => this.openVehicleReminder(user)),
      },
      {
        service: ServiceInfo.驾驶证,
        text: '驾驶证提醒设置',
        icon: icon.bell,
        onTap: tap('我-驾驶证设置-(137)', (user) => this.openLicenceReminder(user)),
      },
      {
        service: ServiceInfo.车辆保险,
        text: '车辆保险',
        icon: icon.umbrella,
        onTap: tap('我-车辆保险设置-(138)', () => this.goTo(new UserPlace('SetupClbxRemindView'))),
      },
    ];
    // A city without an entry gives an empty list, and then none of the three rows remains.
    // Otherwise a row stays if its service code appears among the city's codes.
    const offered = getAppServicesByCity().get(MySession.getCurrentCity() ?? '') ?? [];
    return rows.filter(({ service }) => offered.some(({ serviceCode }) => serviceCode === service.code));
  }

  /** A guest comes to the login. One that hasn't come yet is asked for first, and the tap still counts. */
  private asUser(open: (user: UUser) => void): void {
    const { loginUser } = MySession;
    const tryAgain = () => this.asUser(open);
    // This repeats the tap only if a login is there by then, whereas tryAgain goes through the
    // whole check anew. Both keep the same open action, so the user still lands where the tap
    // pointed.
    const stay = () => MySession.loginUser && tryAgain();
    if (loginUser) open(loginUser);
    else asGuest(() => this.goTo(new UserPlace('SetupLoginView')), { stay, tryAgain });
  }

  private openProfile(): void {
    count('我-个人信息-(114)');
    this.goTo(new UserPlace('SetupUserSettingView'));
  }

  private async openVehicle(): Promise<void> {
    // The vehicles are loaded before the screen opens, and without an answer the user stays on
    // this tab.
    if (await ask(loadVehicles(), { wait: true, canBeTakenBack: true }))
      this.goTo(new UserPlace('SetupEditRegisterCarView'));
  }

  private openLicence({ licenceNo }: UUser): void {
    // An account with a licence number goes to the screen for changing it, one without to the
    // screen for entering it.
    this.goTo(new UserPlace(licenceNo ? 'SetupModifyDabmView' : 'SetupModifyLicenseAndArchivesView'));
  }

  private async openCards(): Promise<void> {
    const cards = await ask(loadBankCards(), { wait: true, canBeTakenBack: true });
    // The answer is wrapped in an object, so an empty list still counts as an answer: no cards
    // opens the form to add one, one or more open the list. Without an answer nothing opens.
    if (cards) this.goTo(new UserPlace(cards.value.length ? 'SetupCardListView' : 'SetupAddCardView'));
  }

  private openBusiness(): void {
    // Both parameters are set before the move, the reset one to true and the detail one to null,
    // so no detail from an earlier visit is left for the list to find.
    this.putParam(businessResetParam, true);
    this.putParam(businessDetailParam, null);
    this.goTo(new UserPlace('SetupMybusinessView'));
  }

  private openVehicleReminder({ currentVehicle }: UUser): void {
    // The reminder screen is opened for one given vehicle, so an account without a current vehicle
    // gets an alert instead.
    if (currentVehicle) openVehicleReminders(currentVehicle, 'SetupClwzRemindView');
    else Dialogs.alert('系统提示', '您未绑定车辆号码！');
  }

  private openLicenceReminder({ licenceNo }: UUser): void {
    if (licenceNo) this.goTo(new UserPlace('SetupJszRemindView'));
    else Dialogs.alert('系统提示', '您未绑定驾驶证！');
  }

  private openAbout(): void {
    count('我-关于-(141)');
    this.goTo(new SettingPlace('SetupSettingHomeView'));
  }
}
