import './SetupVersionView.css';
import { html, nothing } from 'lit-html';
import { userInfoStore } from '../../store/LocalUserInfo';
import { WebVersion, webVersionStore } from '../../store/WebVersion';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { MyNativeProxy } from '../core/MyNativeProxy';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HomePlace, VersionPlace } from '../places';
import { car, chat, fines, roads, skyline } from './drawings';
import { changeSizeParam, openedFromAppParam } from './params';

const pages = [
  { title: '查违法、缴罚款', text: '不用排队，手机上一次办好', drawing: fines },
  { title: '堵不堵，先看一眼', text: '实时路况、施工管制、路口画面', drawing: roads },
  { title: '有事，随时问交警', text: '年检、审验、新的违法，都会提醒您', drawing: chat },
];

/** In px: the end of a slide is slow. */
const nearlyThere = 10;

/** The guide: three pages to swipe that tell what the app does. */
export class SetupVersionView extends PhoneView {
  /** The app has just started, and nobody has touched the guide yet. */
  private isStarting = this.param(changeSizeParam) === true;
  /** At a start the parameter is one that a dropped page has left behind. */
  private readonly isFromApp = !this.isStarting && this.param(openedFromAppParam) !== null;
  /** These phones never show the guide at a start. */
  private readonly isPassing = MyNativeProxy.isMiDevice() && !this.isFromApp;
  private isFinished = false;

  constructor() {
    super();
    this.showHeader = false;
    this.swipeBack = false;
  }

  override init(): void {
    if (MyNativeProxy.isMiDevice()) this.endStart();
    super.init();
    if (this.isPassing) this.after(350, () => this.pass());
    if (!this.isStarting) countGuide();
    if (!this.isFromApp) this.onBack(() => this.finish());
  }

  override stop(): void {
    super.stop();
    this.clientFactory.removeParams(VersionPlace);
  }

  protected override content() {
    if (this.isPassing) return html`<div class="version_ground"></div>`;
    const onTouch = () => {
      if (!this.isStarting) return;
      this.endStart();
      countGuide();
    };
    return html`<div class="version_guide version_ground" @pointerdown=${onTouch} @scroll=${onTouch}>
        ${pages.map((page, at) => this.page(page, at))}
        <div class="version_car">${car}</div>
      </div>
      ${this.isStarting ? nothing : html`<button class="version_skip" @click=${() => this.finish()}>跳过</button>`}`;
  }

  private page({ title, text, drawing }: (typeof pages)[number], at: number) {
    const isLast = at === pages.length - 1;
    return html`<section class="version_page${at + 1}" @click=${(event: Event) => this.leadOn(event, isLast)}>
      <h1>${title}</h1>
      <p>${text}</p>
      <div class="version_drawing" aria-hidden="true">${drawing}</div>
      ${isLast ? html`<button class="version_end">开始使用</button>` : nothing}
      <footer class="version_road">
        ${skyline}
        <div class="version_dots">${pages.map((_, dot) => html`<i class=${dot === at ? 'current' : ''}></i>`)}</div>
        <img src="images/guide/maker.svg" width="183" height="10" alt="" />
      </footer>
    </section>`;
  }

  /** A mouse can't swipe. Its double click must not reach the page that is just moving in. */
  private leadOn({ currentTarget }: Event, isLast: boolean): void {
    const page = currentTarget as HTMLElement;
    const guide = page.parentElement!;
    if (Math.abs(guide.scrollLeft - page.offsetLeft) > nearlyThere) return;
    if (isLast) this.finish();
    else guide.scrollTo({ left: page.offsetLeft + page.offsetWidth, behavior: 'smooth' });
  }

  private endStart(): void {
    this.isStarting = false;
    this.clientFactory.removeParams(changeSizeParam);
    this.draw();
  }

  private pass(): void {
    this.goToStart();
    rememberVersion();
  }

  /** A new version shows the guide to users who are logged in, too. */
  private goToStart(): void {
    this.goTo(new HomePlace(userInfoStore.load()?.isRemembered() ? 'SetupHomeView' : 'SetupPreLoginView'));
  }

  private finish(): void {
    if (this.isFinished) return;
    this.isFinished = true;
    if (this.isFromApp) this.clientFactory.goBack();
    else this.goToStart();
    rememberVersion();
  }
}

/** At a start the guide counts once somebody touches it. */
function countGuide(): void {
  AnalyticsUtil.trackEventChecked('我', 'onclick', 'iHelpFunction');
}

function rememberVersion(): void {
  webVersionStore.save(new WebVersion({ version: MyNativeProxy.getVersionCode() }));
}
