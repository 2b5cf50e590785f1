/*
 * Offers login and registration under a drawn skyline, and is where the home screen sends a user
 * whose login could not be restored. Each button records the tap and then opens its own screen. If
 * a login still arrives while the user is here, the screen gives way to home.
 */
import './SetupPreLoginView.css';
import { html } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { LateLoginEvent } from '../core/events';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HomePlace, UserPlace } from '../places';
import { preLoginParam } from '../user/params';

/** The splash's own drawing: a picture in a file would cost a cheap phone 20 ms. */
const logo = document.querySelector('#welcome svg')!;

/** The first screen of a user who isn't logged in: login or registration. */
export class SetupPreLoginView extends PhoneView {
  /** A copy, since `logo` would keep a screen that it stood in. */
  private readonly logo = logo.cloneNode(true);

  constructor() {
    super();
    this.showHeader = false;
    // Without header and swipe, the screen itself offers no way back to a home screen that would
    // need a login.
    this.swipeBack = false;
  }

  override init(): void {
    super.init();
    this.on(LateLoginEvent, () => this.goToAfterSlide(new HomePlace()));
  }

  protected override content() {
    return html`<div class="preLogin">
      <div class="preLogin_logo">
        ${skyline}
        ${this.logo}
        <h1>${MobileConstants_.appName}</h1>
        <p>查违法、缴罚款、问交警<br />一辆车的事，一处办好</p>
      </div>
      <div class="preLogin_button">
        <button class="primary preLogin_button_login" @click=${() => this.login()}>登录</button>
        <button class="secondary preLogin_button_register" @click=${() => this.register()}>注册</button>
        <small>${MyNativeProxy.getVersionName()}</small>
      </div>
    </div>`;
  }

  private register(): void {
    AnalyticsUtil.trackEventChecked('登陆注册选择页', '点击', '登陆注册选择页-注册-(178)');
    this.goTo(new UserPlace('SetupUserRegisterView'));
  }

  private login(): void {
    AnalyticsUtil.trackEventChecked('登陆注册选择页', '点击', '登陆注册选择页-登陆-(177)');
    // Set before the change of screen, so that the login screen can already find it; the home
    // screen removes it again through its ended parameters.
    this.putParam(preLoginParam, true);
    this.goTo(new UserPlace('SetupLoginView'));
  }
}

/**
 * Stands below the class but is read only when content() runs, after the module has been
 * evaluated. With "slice" the drawing covers its whole box, and "YMax" keeps the road at the
 * bottom edge in sight while the rest may be cropped.
 */
const skyline = html`<svg
  class="preLogin_skyline"
  viewBox="0 0 390 300"
  preserveAspectRatio="xMidYMax slice"
  aria-hidden="true"
>
  <g fill="#fff" opacity=".16">
    <rect x="12" y="150" width="46" height="150" rx="4" />
    <rect x="66" y="110" width="38" height="190" rx="4" />
    <rect x="112" y="170" width="60" height="130" rx="4" />
    <rect x="182" y="70" width="34" height="230" rx="4" />
    <rect x="224" y="140" width="52" height="160" rx="4" />
    <rect x="286" y="100" width="40" height="200" rx="4" />
    <rect x="334" y="160" width="48" height="140" rx="4" />
  </g>
  <path d="M0 262C120 236 260 236 390 262V300H0Z" fill="#fff" opacity=".22" />
  <path d="M168 300L186 244h18L222 300Z" fill="#fff" opacity=".35" />
</svg>`;
